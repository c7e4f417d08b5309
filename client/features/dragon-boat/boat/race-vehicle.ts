import { throttleify } from '#core/calls';
import { Log } from '#core/log';
import { assets, Component, Node, Particles, stopTweens, timers, tween } from '#engine';
import { CrewScore } from '#live/guild-race/crew-score';
import { hasOwnUser } from '#live/guild-race/race-record';
import { playWith } from '#live/guild-race/race-shell';
import { splitIntegerIntoParts, totalOf } from '#live/guild-race/score-split';
import { rivalsDelay, whenCrewIsReady } from '#live/guild-race/seated-mibo';
import { btnEx } from '#ui/button/btn-ex';
import { openDialog } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { DragonBoatRankPop, soundPath } from '../dialogs';
import { figure } from '../figure';
import { DragonBoatBaseConfig as config } from '../room/base-config';
import { calcCurDistance, calcSumDistance } from '../room/race-utils';
import type { DragonBoatBoatData } from '../room/room-model';
import { type BoatCrew, boatCrew } from './crew';
import type { DragonBoatRacePlayerItem } from './rower';

const calmly = throttleify();
/** The speed of the wheels while a vehicle rolls to a line. */
const ROLLING = 0.3;

export function checkBoat(boat: DragonBoatBoatData | undefined): asserts boat {
  if (!boat) throw new TypeError('龙舟数据错误！');
}

/** Replays a team's score turn by turn: its points move the vehicle. Subclasses give the vehicle its looks. */
export abstract class RaceVehicle extends Component {
  crew!: BoatCrew;
  crewScore!: CrewScore;
  boatEffect!: Spine;
  speedLineEffect!: Particles;
  touchZone!: Node;

  protected curBoatData: DragonBoatBoatData | undefined;
  protected isUserBoat = false;
  protected curTurnRank = 0;
  protected canMove = false;
  private score = 0;
  private curTurnScore = 0;
  private fragmentScoreArray: number[] = [];
  /** Where the replay begins, and how long its way is. */
  private lastDistance = 0;
  private moveDistance = 0;
  private onceMoveDuration = config.runtimeSetting.onceMoveDuration;
  private isSettlement = false;
  private raceTurnAmount = 0;
  private isArrive = false;
  private curTime = 0;
  private accumulateTime = 0;
  private turnIndex = -1;

  abstract getBoatWidth(): number;
  /** Lays the body out and seats the crew. */
  protected abstract build(boat: DragonBoatBoatData): void;
  /** The name of the sound for a turn. `shares` are the points of each rower in it. */
  protected abstract dashSound(shares: readonly number[]): string;
  /** With 0 the wheels stand still. */
  protected setWheelSpeed(_speed: number): void {}
  /** The vehicle sets off at a pace, or with 0 comes to a halt. */
  protected setRunning(_pace: number): void {}

  protected override onLoad(): void {
    this.touchZone.on('touchend', this.onTouchBoat, this);
  }

  /** `recorded` is the boat as the player saw it last. With it only the gain is raced. */
  initBoat(boat: DragonBoatBoatData | undefined, recorded?: DragonBoatBoatData): void {
    checkBoat(boat);
    this.curBoatData = boat;
    this.isUserBoat = hasOwnUser(boat);
    this.score = totalOf(boat.playerList);
    this.curTurnScore = totalOf(recorded?.playerList);
    this.fragmentScoreArray = splitIntegerIntoParts(
      this.score - this.curTurnScore,
      recorded ? 1 : config.raceTurnAmount,
    );
    this.node.x = this.lastDistance = recorded ? calcSumDistance([this.curTurnScore]) : 0;
    this.moveDistance = calcSumDistance(this.fragmentScoreArray);
    this.crewScore.begin(this.curTurnScore, boat.playerList, recorded?.playerList);
    this.build(boat);
  }

  getSumMoveDistance(): number {
    return this.moveDistance;
  }

  isUserInBoat(): boolean {
    return this.isUserBoat;
  }

  getIsArrive(): boolean {
    return this.isArrive;
  }

  getCurTurn(): number {
    return Math.max(this.turnIndex, 0);
  }

  getCurScore(): number {
    return this.curTurnScore;
  }

  getRealScore(): number {
    return this.score;
  }

  getRealRank(): number {
    if (!this.curBoatData) Log.Error('没有curBoatData,肯定是个BUG');
    return this.curBoatData?.rank ?? 0;
  }

  getPlayerArr(): readonly DragonBoatRacePlayerItem[] {
    return this.crew.allPlayersArr;
  }

  updateRank(rank: number): void {
    this.curTurnRank = rank;
  }

  /** Waits for the costumes, but not for long. The player's own crew is seen first. */
  async ready(): Promise<void> {
    await whenCrewIsReady(this, this.crew.allPlayersArr);
    if (this.isUserBoat) this.playPlayersDisappearAni();
    else this.scheduleOnce(() => this.playPlayersDisappearAni(), rivalsDelay(config.maxPlayersAmountInOneBoat));
  }

  immediatelyReady(): void {
    this.crew.showAtOnce();
  }

  async moveToReadyPos(): Promise<void> {
    await this.rollTo(0, 1, 0.5);
  }

  startMatch(onceMoveDuration: number, isSettlement: boolean, raceTurnAmount: number): void {
    Object.assign(this, { onceMoveDuration, isSettlement, raceTurnAmount, canMove: true });
    this.setRunning(1);
  }

  move(seconds: number): void {
    if (!this.canMove || this.isArrive) return;
    const { maxMoveDuration } = config.runtimeSetting;
    this.judgeDash(seconds);
    this.curTime = Math.min(this.curTime + seconds, maxMoveDuration);
    const before = this.node.x;
    this.node.x = this.lastDistance + calcCurDistance(this.fragmentScoreArray, this.curTime);
    this.setWheelSpeed((this.node.x - before) / 10);
    if (this.curTime < maxMoveDuration) return;
    this.arrive();
    this.crew.each((member) => (this.hasWon ? member.playCheerAni() : this.relax(member)));
  }

  finishMatch(): void {
    this.updateRank(this.getRealRank());
  }

  finishWithNoMove(): void {
    this.isArrive = true;
  }

  /** In a settled room, all vehicles but the winner's roll on to the line. Returns how many seconds that takes. */
  keepMovingToFinishLine(x: number): number {
    if (this.getRealRank() === 0) {
      // The winner is at the line already, unless no team has any points.
      this.node.x = x;
      return 0;
    }
    const seconds = this.onceMoveDuration * (x > 0 ? 1 - this.moveDistance / x : 0) + 0.5;
    void this.rollTo(x, seconds, 1).then(() => this.crew.each((member) => member.idle()));
    return seconds;
  }

  /** Skips the rest of the race. In a settled room the vehicle goes to the line at `x`. Returns the vehicle's x. */
  immediatelyToFinishPos(isSettlement: boolean, x: number): number {
    timers.cancelAll(this);
    stopTweens(this.node);
    this.isSettlement = isSettlement;
    this.curTurnScore = this.score;
    this.crewScore.endAt(this.score);
    this.node.x = isSettlement ? x : this.lastDistance + this.moveDistance;
    this.arrive();
    this.crew.each((member) =>
      this.hasWon ? member.playCheerAni() : isSettlement ? member.idle() : member.slowRowing(),
    );
    this.updateRank(this.getRealRank());
    return this.node.x;
  }

  playWinEffect(): void {
    this.playEffect('6Eff2', 0);
  }

  onTouchBoat(): void {
    calmly(() => {
      if (!this.isArrive) return;
      btnEx();
      openDialog(DragonBoatRankPop, { teamId: this.curBoatData?.id });
    });
  }

  protected playPlayersDisappearAni(): void {
    this.crew.playPlayersDisappearAni(this.isUserBoat);
  }

  /** What rowers do when they have arrived and haven't won. */
  protected relax(member: DragonBoatRacePlayerItem): void {
    member.idle();
  }

  private get hasWon(): boolean {
    return this.isSettlement && this.getRealRank() === 0;
  }

  private arrive(): void {
    this.isArrive = true;
    this.canMove = false;
    this.halt();
    if (this.hasWon) this.playWinEffect();
  }

  private halt(): void {
    this.setWheelSpeed(0);
    this.setRunning(0);
  }

  private async rollTo(x: number, seconds: number, pace: number): Promise<void> {
    this.setWheelSpeed(ROLLING);
    this.setRunning(pace);
    await tween(this.node).to(seconds, { x }, { easing: 'sineOut' }).start();
    this.halt();
  }

  private judgeDash(seconds: number): void {
    this.accumulateTime += seconds;
    const isDue = this.turnIndex < 0 || this.accumulateTime > this.onceMoveDuration;
    if (!isDue || this.turnIndex >= this.raceTurnAmount) return;
    this.accumulateTime = 0;
    const part = this.fragmentScoreArray[++this.turnIndex] ?? 0;
    if (part > 0) this.dash(part);
    const isLast = this.raceTurnAmount !== 1 && this.turnIndex === this.raceTurnAmount - 1;
    if (isLast && part <= config.hardAniThreshold) this.playEffect('6Eff1', 1);
  }

  private dash(part: number): void {
    this.curTurnScore += part;
    const shares = this.crewScore.dash(part, this.onceMoveDuration);
    this.crew.each((member, seat) => {
      if (!shares[seat]) member.stopRush();
      else if (this.turnIndex === 0) member.rush(config.frame);
    });
    if (!this.isUserBoat) return;
    const sound = (): void => {
      if (!this.isArrive) void playWith(this, soundPath(this.dashSound(shares)));
    };
    sound();
    this.schedule(sound, 1, 3);
    this.speedLineEffect.node.active = true;
    this.speedLineEffect.restart();
  }

  private playEffect(name: string, times: number): void {
    this.boatEffect.node.active = true;
    this.boatEffect.play(name, times);
  }
}

/** Builds a vehicle. `addBody` adds its body, and all other parts are the same for every vehicle. */
export function vehicleParts<Body>(node: Node, addBody: () => Body) {
  const touchZone = node.addChild(new Node({ name: 'touch-zone', x: 60, y: 100, width: 720, height: 200 }));
  const body = addBody();
  const crew = boatCrew(node);
  const boatEffect = figure(node, 'effect', { y: 142, active: false });
  const lines = node.addChild(
    new Node({ name: 'speed-lines', x: 520, y: 100, width: 100, height: 240, active: false }),
  );
  const speedLineEffect = lines.add(Particles, {
    picture: assets.picture('dragon-boat/streak'),
    count: 24,
    duration: 2.4,
    life: 0.7,
    direction: 180,
    speed: [700, 1000],
    startSize: [80, 150],
    endSize: 60,
  });
  return { touchZone, crew, boatEffect, speedLineEffect, crewScore: node.add(CrewScore), ...body };
}
