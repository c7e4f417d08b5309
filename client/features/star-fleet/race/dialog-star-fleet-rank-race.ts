/*
 * Runs the race dialog from loading to free browsing. Opening fetches the room and the segment
 * tables, compares the room with the record on the device, builds one performer per fleet and
 * reveals the screen. The replay then goes through Ready and Match to Finish, or straight to
 * Finish if no score has changed. The match state is the gate for nearly all input: camera moves,
 * zoom and player taps work only in Finish. New points fetch the room again, and from Finish they
 * start another replay with the same steps.
 */
import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { DESIGN, type Node, type Particles, stage, tween } from '#engine';
import { sortBoatsData } from '#live/guild-race/race-record';
import { playWith, type RaceShell } from '#live/guild-race/race-shell';
import type { RaceTrack } from '#live/guild-race/race-track';
import { ESpaceshipTaskType } from '#messages/star-fleet';
import { TOP_SEGMENT } from '#schema/star-fleet';
import { btnEx } from '#ui/button/btn-ex';
import { openDialog, UiDialog } from '#ui/dialog';
import { lateSpinner } from '#ui/loading/spinner';
import type { Spine } from '#ui/mascot/spine';
import type { Reward } from '#ui/reward/keepers';
import { CheckFlyItemToCollectionIconEvent } from '../../hall/hall.api';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { onSlotExitEvent } from '../../planet-wheel/planet-wheel.api';
import { StarFleetDataManager } from '../data-manager';
import { type RaceData, StarFleetFullTipPop, StarFleetRankChangePop, StarFleetRewardPop } from '../dialogs';
import {
  StarFleetChangeDetailStateEvent,
  StarFleetMoveCameraEvent,
  StarFleetScoreRewardUpdateEvent,
  StarFleetScoreUpdateEvent,
  StarFleetSpeedLineEffectEvent,
  StarFleetTouchPlayerEvent,
  StarFleetTouchTeamInfoCardEvent,
} from '../events';
import { StarFleetRankDataManager } from '../rank-data-manager';
import type { StarFleetRankRewardComp } from '../rewards/reward-bar';
import type { StarFleetFleetInfo, StarFleetRoomInfo } from '../room';
import { StarFleetRankFleetCrewItem } from '../ships/crew-item';
import { fleetItem } from '../ships/fleet-item';
import { miniFleet } from '../ships/mini-fleet';
import { StarFleetRankRaceFleetPerformer as Performer } from '../ships/performer';
import { rankCard } from '../ships/rank-card';
import { StarFleetBaseConfig as config, StarFleetSegType } from './base-config';
import { HEIGHT, type StarFleetCourse } from './course';
import type { StarFleetDetailZoom } from './detail-zoom';
import type { StarFleetRaceRecord, StarFleetRankFleetDataComp } from './fleet-data-comp';
import { soundPath } from './parts';
import type { StarFleetRaceBars } from './race-bars';

/**
 * The order of the values matters: reward updates are let through by the comparison `matchState >
 * Init`.
 */
export enum StarFleetRaceState {
  BeforeInit = 0,
  /** The race waits for the room's data, or sets up its fleets. */
  Init = 1,
  Ready = 2,
  Match = 3,
  Finish = 4,
  Quit = 5,
}

const { BeforeInit, Init, Ready, Match, Finish, Quit } = StarFleetRaceState;
const league = StarFleetRankDataManager.instance;

/** Seconds to wait for the tables. Until they are here the player sees nothing of the race. */
const PATIENCE = 10;
/** Units a second at which the camera returns to the player's fleet. */
const RETURN_SPEED = 5000;

/**
 * Farthest first, so the index in the sorted list plus one is the place.
 */
const byDistance = (one: Performer, other: Performer): number => other.getPositionInTrack() - one.getPositionInTrack();

/** Replays how far the fleets of the player's room have come, and then lets the player look around. */
export class DialogStarFleetRankRace extends UiDialog<RaceData> {
  shell!: RaceShell;
  camera!: RaceTrack;
  course!: StarFleetCourse;
  bars!: StarFleetRaceBars;
  zoom!: StarFleetDetailZoom;
  fleetDataComp!: StarFleetRankFleetDataComp;
  rewardComp!: StarFleetRankRewardComp;
  boatsContainer!: Node;
  startEffectSpine!: Spine;
  speedLineEffect!: Particles;

  matchState = BeforeInit;
  activityData!: StarFleetRoomInfo;
  /** The fleets in the order of their lanes, from the top. */
  fleetPerformers: Performer[] = [];
  selfFleetPerformer: Performer | undefined;

  /** The room as the player saw it last. With such a record only the gain since then is raced. */
  private activityRecordData: StarFleetRaceRecord | null = null;
  /** The same fleets in the order of their places at this moment. */
  private toolPerformers: Performer[] = [];
  private activityIsSettle = false;
  private segRankType = StarFleetSegType.Normal;
  /** Units of the track per point. */
  private scale = 1;
  private windowHalfWidth = DESIGN.width / 2;

  override init({ roomInfo }: RaceData): void {
    // `open` leaves BeforeInit before its first await, so a second call can't open the race twice.
    if (this.matchState === BeforeInit) void this.open(roomInfo);
  }

  protected override onLoad(): void {
    const { width, height } = stage.visible;
    this.windowHalfWidth = width / 2;
    this.bars.topMenuNode.y = height < HEIGHT ? -50 : 0;
    this.bars.onBack = () => this.close();
    this.bars.onSkip = () => void this.finishMatch();

    StarFleetSpeedLineEffectEvent.on(this.showSpeedLines, this);
    StarFleetTouchTeamInfoCardEvent.on((fleet) => this.lookAt(this.sightOf(fleet.get(Performer)!), 0.5), this);
    StarFleetTouchPlayerEvent.on(this.onTouchPlayer, this);
    StarFleetMoveCameraEvent.on(this.lookAt, this);
    StarFleetScoreRewardUpdateEvent.on(() => this.matchState > Init && this.refreshRewards(), this);
    StarFleetChangeDetailStateEvent.on((show, fleet) => {
      if (this.matchState === Finish) this.zoom.changeFleetDetailState(show, fleet?.node.get(Performer) ?? undefined);
    }, this);
    StarFleetScoreUpdateEvent.on(this.onAddScoreByFinishTask, this);
    onSlotExitEvent.on(this.onSlotExit, this);
  }

  protected override onLateUpdate(): void {
    const own = this.selfFleetPerformer;
    // There is no own fleet until the ships are built, and until then nothing can be followed.
    if (!own) return;
    // This comes first because it moves the camera. Layers and floating rewards then use the new
    // position in the same frame.
    if (this.matchState === Match) this.followMatch(own);
    this.camera.moveLayers();
    this.rewardComp.adjustFloatingRewardItem(-this.camera.track.x);
  }

  protected override onDestroy(): void {
    this.matchState = Quit;
    CheckFlyItemToCollectionIconEvent.emit();
  }

  // ---------------------------------------------------------------- the opening

  /** In the race's own units, which are smaller on short phones. */
  private get screenWidth(): number {
    // With a half width of 375 and a node scale of 0.8 this gives 750 / 0.8 = 937.5 units.
    return (2 * this.windowHalfWidth) / this.node.scale;
  }

  private async open(given?: StarFleetRoomInfo): Promise<void> {
    const { bars } = this;
    this.activityIsSettle = league.activityIsSettle();
    this.shell.conceal();
    this.matchState = Init;
    const spinner = this.holder && lateSpinner(this.holder);
    const room = given ?? (await this.fetchRoom());
    // `fetchRoom` has already told the player and closed the dialog.
    if (!room) return;
    this.activityData = room;
    if (this.activityIsSettle) bars.showEnded();
    else bars.setActivityTime();

    const segments = await this.wait(league.getSegPointRewardMap(), PATIENCE);
    spinner?.destroy();
    const segment = segments?.get(room.selfStartSegRank)?.segConf;
    if (!segments || !segment) return this.showRoomInfoError('无法获取段位配置');
    bars.titleLabel.text = `${segment.rankName}赛场`;
    this.segRankType = segment.rankLevel === TOP_SEGMENT ? StarFleetSegType.Legend : StarFleetSegType.Normal;
    // If the line were 10000 units long and the segment's highest score 5000, each point would be
    // worth 2 units.
    this.scale = config.trackLineLength / segment.highPoint;

    // Must come before the ships are built: it settles the order of the fleets and the record, and
    // `addFleet` reads both by lane. Its success also means that the room has the player's fleet,
    // so `fleets[0]` and the own performer exist below.
    if (!this.prepareMoveConfig()) return;
    bars.rankLevel = room.fleets[0]!.rankLevel;
    this.course.initEndLinePos(this.segRankType, this.screenWidth);
    this.initBoatsData();
    this.cameraFocusToSelfFleet();
    this.rewardComp.screenWidth = this.screenWidth;
    this.rewardComp.initRewards(this.scale, segments, room.selfStartSegRank);
    this.refreshRewards();
    await this.shell.reveal();
    this.shell.enter();
    // Not awaited, so the score is reported without waiting for the replay to end.
    void this.startGame();
    this.reportScore();
  }

  /** Closes the race if there is no room. */
  private async fetchRoom(): Promise<StarFleetRoomInfo | undefined> {
    await this.wait(league.reqStarFleetRankRaceRoomData());
    const room = league.getRoomInfo();
    if (league.getIsNoSeat()) {
      openDialog(StarFleetFullTipPop);
      this.close();
    } else if (!room) this.showRoomInfoError('活动数据无效');
    return room;
  }

  private showRoomInfoError(text: string): void {
    tell(text);
    reportFatalError({ payload: `飞船赛:${text}` });
    this.close();
  }

  /** Chooses the replay, and records the room at once, so that a replay that the player skips isn't shown again. */
  private prepareMoveConfig(): boolean {
    const { activityData: room, fleetDataComp: data } = this;
    let hasOwnFleet = sortBoatsData(room.fleets);
    if (hasOwnFleet) {
      // Read before the new room is written under the same key further down, or the replay would
      // compare the room with itself.
      const kept = data.getRecordBoatsData();
      const record = data.judgeValidOfRecord(room, kept) ? kept : null;
      if (record) data.completionRecordData(room, record);
      // Runs after the missing fleets were added, and sorts the record like the room, because both
      // are later read with the same lane index.
      hasOwnFleet = !record || sortBoatsData(record.fleetss);
      this.activityRecordData = record;
      data.recordBoatsData(data.convertToRecordData(room));
      // A replay from a record has one stage, a full race `raceTurnAmount` of them. With 6 seconds
      // a stage and a launch of 1 second, three stages last at most 19 seconds and one stage 7.
      data.calcMaxMoveDuration(record ? 1 : config.raceTurnAmount);
    }
    if (!hasOwnFleet) this.showRoomInfoError('房间无玩家');
    return hasOwnFleet;
  }

  private initBoatsData(): void {
    this.boatsContainer.destroyChildren();
    this.fleetPerformers = this.activityData.fleets.map((fleet, lane) => this.addFleet(fleet, lane));
    // A copy, because `followMatch` sorts this list in place while the other must keep the order
    // of the lanes.
    this.toolPerformers = [...this.fleetPerformers];
    this.zoom.performers = this.fleetPerformers;
    this.selfFleetPerformer = this.fleetPerformers.find(({ isUserBoat }) => isUserBoat);
    // The own fleet is certain here, since `prepareMoveConfig` turns away rooms without it.
    this.course.bgNode.y = this.selfFleetPerformer!.node.y;
  }

  private addFleet(fleet: StarFleetFleetInfo, lane: number): Performer {
    const { segRankType: layout } = this;
    const isLegend = layout === StarFleetSegType.Legend;
    const { centerY, trackHeight } = config.displayConf[layout];
    const view = (isLegend ? miniFleet : fleetItem)(this.boatsContainer);
    view.node.name = `fleet_${fleet.id}`;
    // Lanes run downwards around `centerY`. With four fleets and a track height of 200, lane 0 is
    // at +400 and lane 3 at -200. The legend layout shifts all by one lane: with ten fleets and a
    // height of 100 they run from +400 to -500.
    view.node.y = centerY - (lane + Number(isLegend) - Math.floor(this.activityData.fleets.length / 2)) * trackHeight;
    const performer = view.node.add(Performer);
    performer.initPerformer(layout, this.scale, view, fleet, this.activityRecordData?.fleetss[lane]);
    performer.setRankCard(rankCard(view.rankCardContainer, this.screenWidth), this.camera.track);
    return performer;
  }

  private reportScore(): void {
    // The day is stored on the device, so opening the race again on the same day reports nothing.
    if (this.fleetDataComp.isTodayReportedScore()) return;
    this.fleetDataComp.setTodayScoreReported();
    reportTACommon('airship', { score: this.selfFleetPerformer!.getFinalScore() });
  }

  // ---------------------------------------------------------------- the replay

  private async startGame(): Promise<void> {
    const { fleetPerformers: fleets, activityRecordData: record, activityIsSettle: isSettle } = this;
    const hasChange = fleets.some((fleet) => fleet.checkScoreModified());
    // The start line belongs to the full race only. Its opacity is set back because an earlier
    // line-up may have faded it out.
    this.course.readyLineNode.set({ active: hasChange && !record, opacity: 255 });
    // Only a full race shows the crews getting in, so in the other cases the ships are made ready
    // at once.
    if (record || !hasChange) for (const fleet of fleets) fleet.immediatelyReady();
    // Without new points there is nothing to replay: the camera jumps to the own fleet and the
    // race counts as finished.
    if (!hasChange) {
      this.cameraFocusToSelfFleet(0);
      return this.finishMatch();
    }
    this.matchState = Ready;
    if (record) {
      await this.wait(config.maxWaitDurationWhenExistRecord);
      await this.cameraFocusToSelfFleet(0.5);
    } else await this.lineUp();

    this.matchState = Match;
    const stageTime = record ? config.falseOnceMoveDuration : config.runtimeSetting.onceMoveDuration;
    for (const fleet of fleets) fleet.startPerform(stageTime, isSettle);
    // A replay of the gain in a running week gets no skip button; full races and settled weeks do.
    if (!record || isSettle) this.bars.showJumpBtn();
  }

  /** The crews get in, and the ships glide to the start. */
  private async lineUp(): Promise<void> {
    const { fleetPerformers: fleets, startEffectSpine: effect } = this;
    // Waits for the slower of the two: all crews aboard, or the fixed delay. A quick load
    // therefore doesn't shorten the opening.
    await this.wait(
      Promise.all([...fleets.map((fleet) => fleet.checkFleetReady()), this.wait(config.maxWaitDuration)]),
    );
    await this.camera.moveTo(0, 0.5);
    await this.wait(0.5);
    for (const fleet of fleets) fleet.moveFleetToStartPosition();
    await this.wait(1);
    void playWith(this, soundPath('match_start'));
    await this.wait(2);
    effect.node.active = true;
    effect.play('8Start');
    // Otherwise the camera would jump when it begins to follow the fleet.
    this.cameraFocusToSelfFleet(1);
    await this.wait(1);
    effect.node.active = false;
    // Not awaited, so the line fades while the ships are already under way.
    tween(this.course.readyLineNode).to(0.3, { opacity: 0 }).set({ active: false }).start();
  }

  private followMatch(own: Performer): void {
    // Sorted again in each frame, so the rank cards change at the moment one ship passes another.
    const ranking = this.toolPerformers.sort(byDistance);
    for (let place = 0; place < ranking.length; place++) ranking[place]!.updateRank(place + 1);
    this.cameraFocusToSelfFleet(0);
    // `finishMatch` sets Finish before it first waits, so the next frame doesn't come here and
    // finish a second time.
    if (ranking.every((fleet) => fleet.getIsArrived())) void this.finishMatch();
    else this.rewardComp.updateScore(Math.round(own.getCurScore()));
  }

  /**
   * Reached when all ships have arrived, when the player skips, or when there was nothing to race.
   * Each ship is therefore put at its end position first, wherever it is now. In a settled week
   * the change of segment is shown before the countdown, and dragging is allowed only after that.
   */
  private async finishMatch(): Promise<void> {
    this.matchState = Finish;
    for (const fleet of this.fleetPerformers) fleet.immediatelyFinish(this.activityIsSettle);
    this.speedLineEffect.node.active = false;
    this.refreshRewards();
    this.bars.showSideUINode();
    if (this.activityIsSettle) await this.wait(0.6);
    this.cameraFocusToSelfFleet(0.8);
    if (this.activityIsSettle) {
      await this.showSegChangePerform();
      this.bars.showNextRaceCd();
    }
    // Dragging reaches at least the end of the line, and farther if a ship is beyond it. With a
    // line of 10000, no ship past it and a half width of 375, the track may move between -10375
    // and 0.
    const farthest = Math.max(config.trackLineLength, ...this.fleetPerformers.map((fleet) => this.sightOf(fleet)));
    this.camera.allowDrag(-farthest - this.windowHalfWidth, 0);
  }

  /** Shows once a week in which segment the fleet races next, and then its chest. */
  private async showSegChangePerform(): Promise<void> {
    const { startSegRank: rank, settleSegRank: nextRank, isShowRankChange } = this.activityData.segSettledInfo;
    // The flag says that the change was shown already, so neither the dialog nor the chest comes
    // again.
    if (isShowRankChange) return;
    const { closed } = openDialog(StarFleetRankChangePop, { rank, nextRank });
    // Sent while the dialog is still open, so the settlement doesn't depend on the player closing
    // it.
    void league.reqStarFleetRankChangeSettle();
    await this.wait(closed);
    await this.wait(0.5);
    openDialog(StarFleetRewardPop);
  }

  private showSpeedLines(): void {
    this.speedLineEffect.node.active = true;
    this.speedLineEffect.restart();
  }

  private refreshRewards(): void {
    const own = this.selfFleetPerformer;
    if (!own) {
      reportFatalError({ payload: `selfFleetPerformer is null, activityData: ${JSON.stringify(this.activityData)}` });
      return;
    }
    // The manager notes claims in its newest room, which may be newer than the one on the screen.
    const newest = league.getRoomInfo();
    // The newest room counts only if it belongs to the same activity; otherwise the claims of the
    // room on screen are used.
    const { claimedPointRewards } = newest?.actId === this.activityData.actId ? newest : this.activityData;
    this.rewardComp.refreshState(Math.round(own.getCurScore()), claimedPointRewards);
  }

  // ---------------------------------------------------------------- new points

  private onSlotExit(prizes: readonly Reward[]): void {
    const task = StarFleetDataManager.instance.myTask;
    // Only an unfinished wheel task matters here. One that is already full can't be completed
    // again by this spin.
    if (task?.TaskType !== ESpaceshipTaskType.ESpaceshipWheel || task.Progress >= task.MaxProgress) return;
    // Only prizes of the task's own item count. With progress 8 of 10 and a win of 3, 11 reaches
    // the goal and the room is fetched again.
    const won = prizes.reduce((sum, { ItemId, ItemCount }) => sum + (ItemId === task.ItemId ? ItemCount : 0), 0);
    if (task.Progress + won >= task.MaxProgress) void this.onAddScoreByFinishTask();
  }

  private async onAddScoreByFinishTask(): Promise<void> {
    const room = await this.fetchRoom();
    if (!room) return;
    this.activityData = room;
    // In other states the newer room is only kept, so a replay that is under way isn't started
    // over.
    if (this.matchState === Finish) await this.onScoreChange();
  }

  private async onScoreChange(): Promise<void> {
    if (!this.prepareMoveConfig()) return;
    // Init locks zoom, camera moves and player taps while the ships are updated, and holds back
    // reward events.
    this.matchState = Init;
    this.zoom.reset();
    this.updateFleets();
    this.bars.hideSideUINode(true);
    this.camera.forbidDrag();
    this.refreshRewards();
    // The track's x is the negative of what it shows, so the sum is the distance to the ship. From
    // -3000 to a ship at 8000 it is 5000, which takes 1 second; short ways take at least 0.2.
    const way = Math.abs(this.camera.track.x + this.selfFleetPerformer!.getFleetNodePosX());
    await this.cameraFocusToSelfFleet(Math.max(0.2, way / RETURN_SPEED));
    await this.startGame();
  }

  /** Builds new ships only if the room has other fleets than before. */
  private updateFleets(): void {
    const { fleets } = this.activityData;
    const { fleetPerformers: shown } = this;
    // Compares lane by lane, so the same fleets in another order also count as different. The
    // length is checked first, so `shown[lane]` exists.
    const isSame = (fleet: StarFleetFleetInfo, lane: number): boolean =>
      fleet.id === shown[lane]!.fleetData.id && fleet.fleetId === shown[lane]!.fleetData.fleetId;
    if (fleets.length === shown.length && fleets.every(isSame)) {
      for (const [lane, fleet] of fleets.entries())
        shown[lane]!.updateDataAndRecord(fleet, this.activityRecordData?.fleetss[lane]);
    } else this.initBoatsData();
  }

  // ---------------------------------------------------------------- the camera

  /** The camera's x at which a fleet's tail is at the left edge. */
  private sightOf(fleet: Performer): number {
    // With the ship at 5000, a body offset of 300 and a half width of 375, this is 5075. The left
    // edge then shows 4700, the ship's tail.
    return fleet.getFleetNodePosX() - fleet.getBodyOffset() + this.windowHalfWidth;
  }

  /**
   * Zero seconds means a jump with no promise to wait for, as `followMatch` needs in each frame.
   * In the legend layout the middle of the screen lies one body offset ahead of the ship's node,
   * not half a screen ahead of its tail.
   */
  private cameraFocusToSelfFleet(seconds = 0.2): PromiseLike<unknown> | undefined {
    const own = this.selfFleetPerformer!;
    const isLegend = this.segRankType === StarFleetSegType.Legend;
    const x = isLegend ? own.getFleetNodePosX() + own.getBodyOffset() : this.sightOf(own);
    if (seconds > 0) return this.camera.moveTo(-x, seconds);
    this.camera.jumpTo(-x);
    return undefined;
  }

  private lookAt(x: number, seconds: number): void {
    // Before Finish the replay steers the camera itself, so requests from cards and events are
    // dropped.
    if (this.matchState === Finish) this.camera.moveTo(-x, seconds);
  }

  private onTouchPlayer(member: Node): void {
    btnEx();
    const uid = member.get(StarFleetRankFleetCrewItem)?.getPlayerInfo().userID;
    if (this.matchState === Finish && uid) use(PersonalInfo)?.showInfo({ uid });
  }
}
