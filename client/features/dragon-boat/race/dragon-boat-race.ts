/*
 * Loads a dragon boat room and replays its scores as vehicles moving along a track. `init` fetches
 * the room, `prepare` picks what to replay, `buildCourse` places the vehicles and the end line,
 * and `startGame` sets them off. During the match the late update ranks them, keeps the camera on
 * the player's vehicle and calls `finishMatch` when it arrives. A settled room then goes on to the
 * settlement, while an unsettled one leaves the track open for dragging. `matchState` decides
 * which taps and updates have an effect.
 */
import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { throttleify } from '#core/calls';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { Component, type Node, tween } from '#engine';
import { sortBoatsData } from '#live/guild-race/race-record';
import { playWith, type RaceShell } from '#live/guild-race/race-shell';
import type { RaceTrack } from '#live/guild-race/race-track';
import { totalOf } from '#live/guild-race/score-split';
import { openDialog } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { CheckFlyItemToCollectionIconEvent } from '../../hall/hall.api';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { Planet } from '../../planet/planet.api';
import type { DragonBoatRacePlayerItem } from '../boat/rower';
import type { TeamVehicle } from '../boat/team-vehicle';
import { DragonBoatFullTipPop, type RaceData, soundPath } from '../dialogs';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import { DragonBoatBaseConfig as config, PRIMARY_BOAT_WIDTH } from '../room/base-config';
import { DragonBoatRaceData } from '../room/race-data';
import { calcSumDistance } from '../room/race-utils';
import type { DragonBoatActivityData, DragonBoatBoatData } from '../room/room-model';
import { closeRace, onTouchTeamInfoBtn, type RaceControls } from './race-controls';
import { MARKER_WIDTH, type RaceSettlement } from './race-settlement';
import { type DragonBoatRaceFloatManager, type DragonBoatRaceWave, orderAt } from './scenery';

/**
 * A race that has no gain to show goes from `init` straight to `finish`. The state stays at
 * `before-init` when the activity is over and no replay is left.
 */
export type MatchState = 'before-init' | 'init' | 'ready' | 'match' | 'finish' | 'quit';

const race = DragonBoatDataMgr.instance;
const calmly = throttleify();

/**
 * The 0 is the result for an empty list, where `Math.max` alone would give -Infinity and spoil the
 * subtraction in `prepare`.
 */
const maxScoreOf = (boats: readonly DragonBoatBoatData[]): number =>
  Math.max(0, ...boats.map((boat) => totalOf(boat.playerList)));
/** By how much the camera looks further back for a longer vehicle. */
const offsetOf = (boat: TeamVehicle): number => (boat.getBoatWidth() - PRIMARY_BOAT_WIDTH) / 2;

/** Replays a room as a race, from its opening to the finish. Its themes differ in vehicles and sounds. */
export abstract class DragonBoatRace extends Component {
  shell!: RaceShell;
  camera!: RaceTrack;
  controls!: RaceControls;
  settlement!: RaceSettlement;
  waveComp!: DragonBoatRaceWave;
  floatMgr!: DragonBoatRaceFloatManager;
  readyLine!: Node;
  endLineNode!: Node;
  endFragNode!: Node;
  startEffectSpine!: Spine;

  activityIsSettle = false;
  activityData: DragonBoatActivityData | undefined;
  /** The vehicles by lane, from the lowest. */
  boats: TeamVehicle[] = [];
  curMaxSumMoveDistance = 0;

  private matchState: MatchState = 'before-init';
  private readonly dataMgr = new DragonBoatRaceData();
  /** The boats as the player saw them last, by lane. With them only the gain is raced. */
  private recorded: DragonBoatBoatData[] | null = null;
  /** The vehicles in the order of their places at this moment. */
  private toolDistanceRankArr: TeamVehicle[] = [];
  private curMatchTurn = 0;
  private wasJumpBtnHidden = false;

  /** Adds a vehicle of the theme to the track. */
  protected abstract readonly addVehicle: (track: Node) => TeamVehicle;

  get curBoatsData(): DragonBoatBoatData[] {
    return this.activityData?.boats ?? [];
  }

  get ownBoat(): TeamVehicle {
    // The middle lane is taken as the player's: index 1 of three. Before `buildCourse` fills the
    // list this is undefined in spite of its type.
    return this.boats[Math.floor(this.boats.length / 2)]!;
  }

  get selfOffset(): number {
    return offsetOf(this.ownBoat);
  }

  getMatchState(): MatchState {
    return this.matchState;
  }

  async init({ roomInfo }: RaceData = {}): Promise<void> {
    if (this.matchState !== 'before-init') return;
    this.activityIsSettle = race.activityIsSettle();
    reportTACommon('dragon_click', { action: 3 });
    if (this.activityIsSettle && !this.claimLastReplay()) return;
    this.shell.conceal();
    this.matchState = 'init';
    const room = await this.dataMgr.fetchDragonBoatRaceData(roomInfo);
    // The fetch takes time, and the race may have been closed meanwhile. This check comes first
    // because the other branches open dialogs or touch nodes.
    if (!this.isValid) Log.Warn('赛龙舟:节点无效了');
    else if (room === 'no-seat') this.showFullTip();
    else if (!room) this.showRoomInfoError('活动数据无效');
    else if (!this.prepare(room)) this.showRoomInfoError('房间无玩家');
    else {
      this.buildCourse();
      await this.shell.reveal();
      this.enter();
      void this.startGame();
    }
  }

  showRoomInfoError(text = '活动数据出错啦，正在修复哦～'): void {
    tell(text);
    reportFatalError({ payload: '赛龙舟:房间信息错误' });
    closeRace();
  }

  /** Moves the camera at once, without an animation. */
  moveCameraTo(x: number): void {
    this.camera.jumpTo(config.userBoatOffsetInScreen - x);
  }

  protected enter(): void {
    this.shell.enter();
  }

  protected override onLoad(): void {
    this.node.on('touchend', () => calmly(() => this.showJumpBtn()), this);
    this.controls.onSkip = () => this.onTouchJumpBtn();
    this.controls.onLeaveForGame = () => this.shell.showHall();
  }

  protected override onLateUpdate(): void {
    if (this.matchState === 'match') {
      this.rankByPlace();
      this.camera.track.x = this.focusOn(this.ownBoat);
      this.curMatchTurn = this.boats[0]!.getCurTurn();
      this.judgeHideJumpBtn();
      // Only the player's vehicle ends the match; the others may still be on their way.
      // `finishMatch` changes the state before it first waits, so the next frame doesn't call it
      // again.
      if (this.ownBoat.getIsArrive()) void this.finishMatch();
    }
    this.camera.moveLayers();
  }

  protected override onDestroy(): void {
    this.matchState = 'quit';
    if (this.activityData?.isSettlement) race.cleanYesterdayRoomInfo();
    CheckFlyItemToCollectionIconEvent.emit();
  }

  // ---------------------------------------------------------------- the opening

  private get raceTurnAmount(): number {
    return this.recorded ? 1 : config.raceTurnAmount;
  }

  /** When the activity is over, its last day is replayed once. After that only the rewards show. */
  private claimLastReplay(): boolean {
    // Runs before the room is fetched. `init` goes on only after true; after false the track is
    // hidden and the rewards are open.
    this.controls.showEnded();
    if (!race.roomSettleIsOver && race.getRoomInfo()?.isSettlement) {
      race.signRoomSettleIsOver();
      return true;
    }
    this.camera.track.active = false;
    this.controls.showBottomNode(true);
    openDialog(race.resConfig.DragonBoatAwardPop, { activityIsSettle: true });
    return false;
  }

  private showFullTip(): void {
    Log.Warn('赛龙舟:船满了');
    openDialog(DragonBoatFullTipPop);
    closeRace();
  }

  /** Chooses the replay, and records the room for the next one. False when the player is in no boat. */
  private prepare(room: DragonBoatActivityData): boolean {
    const { dataMgr, controls } = this;
    this.activityData = room;
    if (!this.activityIsSettle) controls.setActivityTime(room.activtyEndTime);
    // Must be read before `recordBoatsData` below stores the new room, or the room would be
    // compared with itself.
    this.recorded = dataMgr.recordFor(room);
    if (!sortBoatsData(room.boats)) return false;
    if (room.isSettlement) {
      dataMgr.removeBoatsRecordData();
      // The player may have new zongzi, and may have been removed from their guild.
      void use(Planet)?.reqPlanetStatus();
      race.reqDragonRacePlayerInfo().catch((error) => Log.Warn('赛龙舟:刷新失败', error));
    } else dataMgr.recordBoatsData(room);
    // The second argument is the difference between the best scores. With 120 now and 90 recorded
    // it is 30; without a record the empty list counts as 0 and it is 120.
    dataMgr.calcBaseConfig(this.raceTurnAmount, maxScoreOf(room.boats) - maxScoreOf(this.recorded ?? []));
    controls.setMainButtonInfo(room.isSettlement);
    // The recorded boats need the same order, because `addBoat` pairs both lists by lane.
    return !this.recorded || sortBoatsData(this.recorded);
  }

  private buildCourse(): void {
    this.boats = this.curBoatsData.map((boat, lane) => this.addBoat(boat, lane));
    // A copy, because `rankByPlace` reorders it while `boats` has to stay in lane order.
    this.toolDistanceRankArr = [...this.boats];
    this.ownBoat.rankCard.teamInfoBtnNode = this.controls.buttons.teamInfo.node;
    this.curMaxSumMoveDistance = Math.max(...this.boats.map((boat) => boat.getSumMoveDistance()));
    const { isSettlement } = this.activityData!;
    // Needs the steps above: each marker takes its y from a vehicle and its x from the longest
    // distance.
    if (isSettlement) this.settlement.cloneRewardNode();
    this.waveComp.initWave();
    this.floatMgr.init(this.curMaxSumMoveDistance);
    // While the day runs, the line is where a full boat would be if all had won.
    const { maxPlayersAmountInOneBoat, maxScoreOnePlayer, raceTurnAmount: turns } = config;
    // An equal share for each turn. If a boat held 10 players with 6 points each and there were 3
    // turns, this would be [20, 20, 20].
    const perfect = Array.from({ length: turns }, () => (maxPlayersAmountInOneBoat * maxScoreOnePlayer) / turns);
    const length = isSettlement ? this.curMaxSumMoveDistance : calcSumDistance(perfect);
    // Apart from half a boat, the line is 160 - 20 = 140 beyond the length. In a settled room the
    // markers are 160 + 100 = 260 beyond it, so they stand 120 past the line.
    this.endLineNode.x = this.endFragNode.x = length + PRIMARY_BOAT_WIDTH / 2 + MARKER_WIDTH - 20;
    this.camera.jumpTo(this.focusOn(this.ownBoat));
  }

  private addBoat(data: DragonBoatBoatData, lane: number): TeamVehicle {
    const boat = this.addVehicle(this.camera.track);
    // Turns the lane into -1, 0 or 1, and adding 1 gives the index of its y. Of three lanes, lane
    // 0 gets `belowBoatY` and lane 2 `aboveBoatY`.
    const side = Math.sign(lane - Math.floor(this.curBoatsData.length / 2));
    const y = [config.belowBoatY, config.middleBoatY, config.aboveBoatY][side + 1]!;
    boat.node.set({ y, zIndex: orderAt(y) });
    boat.crew.onTouchPlayer = (rower) => this.onTouchPlayer(rower);
    boat.rankCard.button.onClick(() => this.onTouchCardBtn(boat));
    boat.likeBtn.onClick(onTouchTeamInfoBtn);
    const recorded = this.recorded?.[lane];
    boat.initBoat(data, recorded);
    boat.updateRank((recorded ?? data).rank);
    // Without a record the vehicle starts further back, and `lineUp` rolls it to x 0.
    if (!recorded) boat.node.x += offsetOf(boat) - config.boatShowX;
    return boat;
  }

  /** The track's x at which a vehicle is in the middle. */
  private focusOn(boat: TeamVehicle): number {
    // The track moves left as the vehicle gets ahead. At x 500 with an offset of 40 the result is
    // `userBoatOffsetInScreen` - 460.
    return config.userBoatOffsetInScreen + offsetOf(boat) - boat.node.x;
  }

  // ---------------------------------------------------------------- the race

  private async startGame(): Promise<void> {
    const { boats, recorded, readyLine } = this;
    const hasGain = boats.some((boat) => boat.getRealScore() > boat.getCurScore());
    // Only a full race animates the crews getting in. In a race with a record, or with nothing to
    // show, they are in place at once.
    if (recorded || !hasGain) for (const boat of boats) boat.immediatelyReady();
    if (!hasGain) {
      for (const boat of boats) boat.finishWithNoMove();
      await this.finishMatch();
      return;
    }
    this.matchState = 'ready';
    readyLine.active = !recorded;
    if (recorded) await this.wait(config.maxWaitDurationWhenExistRecord);
    else await this.lineUp();

    // From here on the late update ranks, follows and checks for arrival, and a tap can bring up
    // the skip button.
    this.matchState = 'match';
    tween(readyLine).to(0.3, { opacity: 0 }).set({ active: false }).start();
    if (!recorded) void playWith(this, soundPath('match_start'));
    const turn = recorded ? config.falseOnceMoveDuration : config.runtimeSetting.onceMoveDuration;
    for (const boat of boats) boat.startMatch(turn, this.activityData!.isSettlement, this.raceTurnAmount);
  }

  /** The crews get in and roll to the start, and the camera has a look at the end. */
  private async lineUp(): Promise<void> {
    const { boats, camera, startEffectSpine: effect } = this;
    // Goes on when all crews are ready, but not before `maxWaitDuration` has passed.
    await Promise.all([...boats.map((boat) => boat.ready()), this.wait(config.maxWaitDuration)]);
    const start = config.userBoatOffsetInScreen + this.selfOffset;
    await camera.moveTo(start, 0.5);
    await this.wait(0.5);
    // Takes back the shift from `addBoat`. These tweens aren't awaited; the wait below lasts the
    // same second.
    for (const { node } of boats) tween(node).to(1, { x: 0 }, { easing: 'sineOut' }).start();
    await this.wait(1);
    await camera.moveTo(-this.endLineNode.x, 1, 'sineInOut');
    await this.wait(0.5);
    await camera.moveTo(start, 0.5, 'sineIn');
    await this.wait(0.5);
    effect.node.active = true;
    effect.play('start');
    await this.wait(1);
    effect.node.destroy();
  }

  /** Updates the places on the cards. Vehicles that are level keep their order. */
  private rankByPlace(): void {
    // Compares neighbours 0-1, 1-2 and 0-1 again, which is enough to sort three vehicles. With x
    // values 10, 20, 30 the list becomes 20, 10, 30, then 20, 30, 10, then 30, 20, 10. With fewer
    // vehicles a missing neighbour is skipped.
    const ranking = this.toolDistanceRankArr;
    for (let step = 0; step < 3; step++) {
      const at = step % 2;
      const ahead = ranking[at]!;
      const behind = ranking[at + 1];
      if (!behind || ahead.node.x >= behind.node.x) continue;
      ranking[at] = behind;
      ranking[at + 1] = ahead;
    }
    for (let rank = 0; rank < ranking.length; rank++) ranking[rank]!.updateRank(rank);
  }

  private async finishMatch(): Promise<void> {
    const { boats, controls } = this;
    this.matchState = 'finish';
    for (const boat of boats) boat.finishMatch();
    if (this.activityData!.isSettlement) {
      void playWith(this, soundPath('match_finish'));
      // Resolves when the handing out of rewards starts, not when it ends, so the speed lines
      // below go off without waiting for it.
      await this.settlement.excuteSettlement();
    } else {
      controls.showBottomNode();
      controls.showRedTag();
      this.ownBoat.showTeamInfoBtn();
      const last = boats.reduce((one, other) => (other.node.x < one.node.x ? other : one));
      // Dragging reaches from the end line back to the vehicle that is last.
      this.camera.allowDrag(-this.endLineNode.x, this.focusOn(last));
    }
    this.ownBoat.speedLineEffect.node.active = false;
  }

  // ---------------------------------------------------------------- taps

  private showJumpBtn(): void {
    if (this.matchState === 'match' && !this.recorded && this.curMatchTurn < this.raceTurnAmount)
      this.controls.showJumpBtn();
  }

  private judgeHideJumpBtn(): void {
    // With 5 turns the button goes when the count reaches 3. The flag lets this happen once,
    // though the count may stay the same for many frames.
    if (this.wasJumpBtnHidden || this.curMatchTurn !== this.raceTurnAmount - 2) return;
    this.wasJumpBtnHidden = true;
    this.controls.hideJumpBtn();
  }

  /** Ends the race for all vehicles. The next frame finds them there, and calls `finishMatch`. */
  private onTouchJumpBtn(): void {
    this.controls.jumpBtnNode.active = false;
    if (this.matchState !== 'match') return;
    if (this.activityData!.isSettlement) this.settlement.skip();
    else {
      for (const boat of this.boats) boat.immediatelyToFinishPos(false, this.curMaxSumMoveDistance);
      // Comes after the loop, because it reads the x that the vehicle has just been given.
      this.moveCameraTo(this.ownBoat.node.x);
    }
  }

  private onTouchCardBtn(boat: TeamVehicle): void {
    // In a settled room the settlement moves the camera itself, so card taps are ignored there, as
    // they are before the finish.
    if (this.matchState === 'finish' && !this.activityData!.isSettlement) this.camera.moveTo(this.focusOn(boat), 0.5);
  }

  private onTouchPlayer(rower: DragonBoatRacePlayerItem): void {
    const { userID: uid } = rower.getPlayerInfo();
    if (this.matchState === 'finish' && uid) use(PersonalInfo)?.showInfo({ uid });
  }
}
