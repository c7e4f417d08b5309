/*
 * Moves one fleet along the track and keeps its rank card in step. The order of calls is
 * `initPerformer`, `setRankCard`, then `checkFleetReady` or `immediatelyReady`, and `startPerform`
 * for the flight; later data comes through `updateDataAndRecord`, followed by `startPerform`
 * again. In flight, each frame advances the calculator, turns the score reached so far into the
 * node's x, and launches the next dash of points when its time has come. `record` holds the score
 * from which the flight starts, and `isArrived` ends the frame work.
 */
import { AudioManager } from '#core/sound/audio-manager';
import { Component, type Node, type Playing, tween } from '#engine';
import { CrewScore } from '#live/guild-race/crew-score';
import { hasOwnUser } from '#live/guild-race/race-record';
import { playWith } from '#live/guild-race/race-shell';
import { splitIntegerIntoParts } from '#live/guild-race/score-split';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { StarFleetChangeDetailStateEvent, StarFleetSpeedLineEffectEvent } from '../events';
import { StarFleetBaseConfig as config, StarFleetSegType } from '../race/base-config';
import type { StarFleetFleetRecord } from '../race/fleet-data-comp';
import { soundPath } from '../race/parts';
import type { StarFleetFleetInfo } from '../room';
import type { StarFleetView } from './fleet-view';
import { StarFleetRaceMoveCalculator } from './move-calculator';
import type { StarFleetRankCard } from './rank-card';

const TAKEOFF = soundPath('takeoff');

/** Flies one fleet to its score, stage by stage, while the points of its crew fly into its card. */
export class StarFleetRankRaceFleetPerformer extends Component {
  /** Runs after the race has moved its camera. Otherwise the cards at the screen's edge would lag behind. */
  static override readonly order = 1;

  fleetData!: StarFleetFleetInfo;
  isUserBoat = false;
  view!: StarFleetView;
  rankCard!: StarFleetRankCard;

  private record: StarFleetFleetRecord | undefined;
  private layout = StarFleetSegType.Normal;
  /** Units of the track per point. */
  private scale = 1;
  /**
   * Created once in `initPerformer` and kept for later rooms; `startPerform` gives it the new
   * crew.
   */
  private crewScore!: CrewScore;
  /**
   * Null from `place` until `startPerform`. Meanwhile the ship rests at its recorded score and
   * `onUpdate` does nothing.
   */
  private calculator: StarFleetRaceMoveCalculator | null = null;
  /** The points of the stages that are still to come. */
  private dashes: number[] = [];
  private stageTime = 0;
  private sinceDash = 0;
  private isArrived = false;
  private isSettle = false;
  private fading: Playing | undefined;

  initPerformer(
    layout: StarFleetSegType,
    scale: number,
    view: StarFleetView,
    fleet: StarFleetFleetInfo,
    record?: StarFleetFleetRecord,
  ): void {
    Object.assign(this, { layout, scale, view, isUserBoat: hasOwnUser(fleet) });
    this.crewScore = this.node.add(CrewScore, {
      // The view is asked anew on each call, because `initBoat` may have changed the number of
      // seats.
      hasSeat: (seat) => seat < view.getAvatarArr().length,
      onLaunch: (seat) => this.launchScore(view.getAvatarArr()[seat]!),
    });
    if (layout === StarFleetSegType.Legend)
      this.node.add(UiButton, { defaultAnim: false }).onClick(() => this.onTouchFleet(), 2 * SECOND);
    this.place(fleet, record);
    this.hover();
  }

  setRankCard(card: StarFleetRankCard, fleetContainer: Node): void {
    const { id, planetId, planetName } = this.fleetData;
    this.rankCard = card;
    card.showTeam(this.isUserBoat, planetId, planetName);
    card.setContainer(this.node, fleetContainer, this.layout);
    card.scoreEffect.init(config.maxPlayersAmountInOneBoat);
    // Without a record the fleets are ranked by id: id 0 shows as rank 1 with no points.
    this.showOnCard(this.record ?? { rank: id + 1, totalScore: 0 });
  }

  /** Takes the fleet's data from a new room. The race calls `startPerform` next. */
  updateDataAndRecord(fleet: StarFleetFleetInfo, record?: StarFleetFleetRecord): void {
    this.place(fleet, record);
    this.showOnCard(record ?? fleet);
  }

  checkFleetReady(): Promise<void> {
    return this.view.ready(() => this.showRankCard());
  }

  immediatelyReady(): void {
    this.view.immediatelyReady();
    this.showRankCard();
  }

  moveFleetToStartPosition(): void {
    tween(this.node).to(1, { x: 0 }, { easing: 'sineOut' }).start();
  }

  /**
   * A fleet without a record counts as modified as soon as it has points. A total of 0 never does.
   */
  checkScoreModified(): boolean {
    const { totalScore } = this.fleetData;
    return totalScore > 0 && totalScore !== this.record?.totalScore;
  }

  startPerform(stageTime: number, isSettle: boolean): void {
    const { fleetData, record, initialScore } = this;
    const gain = fleetData.totalScore - initialScore;
    // An infinite wait makes the first dash start on the next frame instead of after a whole
    // stage.
    Object.assign(this, { stageTime, isSettle, isArrived: false, sinceDash: Number.POSITIVE_INFINITY });
    // With a record, the whole gain is one stage, or none if nothing was gained; then the fleet
    // arrives on the next frame. From 100 to 160 is a single dash of 60. Without a record, the
    // total is split over the race's turns.
    this.dashes = record ? [gain].filter((score) => score > 0) : splitIntegerIntoParts(gain, config.raceTurnAmount);
    // The stages are copied from `dashes` now, since `onUpdate` empties that array during the
    // flight.
    this.calculator = new StarFleetRaceMoveCalculator(
      this.dashes.map((distance) => ({ totalTime: stageTime, distance })),
    );
    this.crewScore.begin(initialScore, fleetData.playerList, record?.playerList);
    if (this.dashes.length > 0) this.view.changeFleetTailEffect(true);
  }

  immediatelyFinish(isSettle: boolean): void {
    const { fleetData, view } = this;
    // Must come first: once arrived, `getCurScore` gives the final score, which
    // `getPositionInTrack` needs below to find the end position.
    this.arrive();
    view.immediatelyToFinishPos(isSettle);
    view.changeFleetTailEffect(false);
    this.node.x = this.getPositionInTrack();
    this.calculator?.immediateFinish();
    this.crewScore.endAt(fleetData.totalScore);
    this.showOnCard(fleetData);
  }

  updateRank(rank: number): void {
    this.rankCard.updateRank(rank);
  }

  showRankCard(): void {
    this.rankCard.playShowAni();
  }

  hideRankCard(): void {
    this.rankCard.playHideAni();
  }

  showSelf(seconds = 0.2): void {
    this.fadeTo(255, seconds);
  }

  hideSelf(seconds = 0.2): void {
    this.fadeTo(0, seconds);
  }

  getIsArrived(): boolean {
    return this.isArrived;
  }

  /**
   * Halfway through a single stage from 100 to 160 this gives 100 + 30 = 130. With a scale of 2
   * the ship is then at x 260.
   */
  getCurScore(): number {
    return this.isArrived ? this.getFinalScore() : this.initialScore + (this.calculator?.getPosition() ?? 0);
  }

  getFinalScore(): number {
    return this.fleetData.totalScore;
  }

  getPositionInTrack(): number {
    return this.scale * this.getCurScore();
  }

  getStageIdx(): number {
    return this.calculator?.getStageIndex() ?? 0;
  }

  getFleetNodePosX(): number {
    return this.node.x;
  }

  getBodyOffset(): number {
    return this.view.getBoatOffset();
  }

  /**
   * The node is at the nose, so the centre lies half a length behind: at x 600 with a length of
   * 400 it is 400.
   */
  getFleetCenterPosX(): number {
    return this.node.x - this.getBodyOffset() / 2;
  }

  protected override onUpdate(seconds: number): void {
    const { calculator, crewScore, rankCard } = this;
    if (this.isArrived || !calculator) return;
    if (crewScore.rise()) {
      rankCard.playFloatAni();
      rankCard.updateScore(crewScore.curActScore);
    }
    this.sinceDash += seconds;
    if (this.sinceDash > this.stageTime && this.dashes.length > 0) this.dash(this.dashes.shift()!);
    calculator.update(seconds);
    this.node.x = this.getPositionInTrack();
    if (!calculator.getIsArrived()) return;
    this.arrive();
    this.view.playArriveAni(this.isSettle);
  }

  /**
   * Goes on after arrival, because the card must still follow when the camera moves. `setRankCard`
   * must have run before the first frame.
   */
  protected override onLateUpdate(): void {
    this.rankCard.proxyLateUpdate();
  }

  private get initialScore(): number {
    return this.record?.totalScore ?? 0;
  }

  private place(fleet: StarFleetFleetInfo, record?: StarFleetFleetRecord): void {
    Object.assign(this, { fleetData: fleet, record, calculator: null, isArrived: false });
    this.view.initBoat(fleet, this.isUserBoat);
    // The recorded score gives the place on the track. A fleet without a record waits at
    // `boatShowX` until `moveFleetToStartPosition` brings it to 0.
    this.node.x = record ? this.getPositionInTrack() : config.displayConf[this.layout].boatShowX;
  }

  /** Each fleet begins at a height of its own, so that they don't all hover alike. */
  private hover(): void {
    const { waveMoveY: height, waveMoveDuration: seconds } = config.displayConf[this.layout];
    const body = this.view.getFleetNode();
    // Lies between -1 and 1. With a height of 10, a duration of 2 and a share of -0.5, the ship
    // starts at -5, takes 1 second to reach 0, and then swings between 0 and 10.
    const share = Math.random() * 2 - 1;
    const evenly = { easing: 'sineInOut' } as const;
    body.y = share * height;
    tween(body)
      .to(Math.abs(share) * seconds, { y: 0 }, { easing: 'sineOut' })
      .forever(tween(body).to(seconds, { y: height }, evenly).to(seconds, { y: 0 }, evenly))
      .start();
  }

  private dash(score: number): void {
    this.sinceDash = 0;
    // A part without points still takes up its stage time, but has no sound, speed lines or flying
    // points.
    if (score === 0) return;
    this.crewScore.dash(score, this.stageTime);
    if (!this.isUserBoat) return;
    void playWith(this, TAKEOFF);
    StarFleetSpeedLineEffectEvent.emit();
  }

  private launchScore(face: Node): void {
    const { scoreEffect } = this.rankCard;
    scoreEffect.spawnAFlyScore(scoreEffect.placeOf(face));
  }

  private arrive(): void {
    this.isArrived = true;
    if (this.isUserBoat) AudioManager.stopSoundByName(TAKEOFF);
  }

  private showOnCard({ rank, totalScore }: { rank: number; totalScore: number }): void {
    this.rankCard.updateRank(rank);
    this.rankCard.updateScore(totalScore);
  }

  private fadeTo(opacity: number, seconds: number): void {
    // Stops a fade that is still running, or `showSelf` and `hideSelf` would pull the opacity both
    // ways.
    this.fading?.stop();
    this.fading = tween(this.node).to(seconds, { opacity }).start();
  }

  private onTouchFleet(): void {
    if (this.isArrived) StarFleetChangeDetailStateEvent.emit(true, this);
  }
}
