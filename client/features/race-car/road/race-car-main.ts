/*
 * Runs the race screen from loading the room to browsing the result. init() fetches the room and
 * startGame() makes a runner for each lane; then a countdown, the flying fuel or nothing at all
 * comes before the end, depending on what was shown before and what was earned. onUpdate() moves
 * the karts each frame, and doFinishRun() opens the buttons and saves what was shown. currentState
 * links these steps: delayed callbacks and touches check it, since the player can leave at any
 * moment.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { MODULETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { TestMode } from '#core/test-mode';
import { events, type Label, type Node, type Point, type Touch, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GameTypeBase } from '#live/game-type-base';
import type { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import type { RaceCarRunWayInfo } from '#messages/race-car';
import { fuelOf, sortRunways } from '#rules/race-car';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog, UiButton } from '#ui/dialog';
import type { FlyItemsManager } from '#ui/fly/fly-items-manager';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { openRules } from '../dialogs/open-rules';
import { RaceCarDataMgr, type RoomInfo } from '../race-car-data-mgr';
import { Click, popRes, raceView, reportClick } from '../race-car-res';
import type { RaceCarMainProgressManager } from '../strip/race-car-main-progress-manager';
import { crownOneself } from './crown';
import { exhaust } from './exhaust';
import { type Kart, kart } from './kart';
import { gridPlace, laneY, RaceCarConfig } from './race-car-config';
import { RaceCarRunner } from './race-car-runner';
import { playSound, type RaceMood } from './race-sounds';
import type { Road } from './road';
import { getRecordRoomInfo, recordRoomInfo } from './room-cache';

/**
 * The usual path is ready, init, running, end. A player without a room or without fuel goes from
 * init straight to end, and close() leads to exit from any other state.
 */
export enum RaceCarViewState {
  invalid,
  ready,
  init,
  running,
  end,
  exit,
}

const { running, end } = RaceCarViewState;
const SCALE = RaceCarConfig.run.scaleOfScoreToDistance;
const data = RaceCarDataMgr.instance;
const activities = ActivityDataMgr.instance;
const isOwn = ({ user }: RaceCarRunWayInfo): boolean => user?.userId === getUserData().userID;
const apart = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/** The road with a room's karts. They race from where this device showed them last to where they are now. */
export class RaceCarMain extends GameTypeBase {
  static readonly mainRes = raceView.mainRes;

  /**
   * The fields from here to rankLabel are filled by the prefab, under the same names.
   */
  road!: Road;
  mood!: RaceMood;
  carContainer!: Node;
  headContainer!: Node;
  smokeContainer!: Node;
  touchZoonNode!: Node;
  /** Paints one line of the starting grid. */
  readLine!: (at: Point) => void;
  selfTipNode!: Node;
  firstPlaceTipNode!: Node;
  bottomUINode!: Node;
  progressMgr!: RaceCarMainProgressManager;
  timeCalcComp!: GameTypeTimeCalc;
  flyItemsMgr!: FlyItemsManager;
  startSpine!: Spine;
  headAtlasMgr!: HeadAtlasDialogBase;
  startBtn!: UiButton;
  rankBtn!: UiButton;
  exitBtn!: UiButton;
  jumpBtn!: UiButton;
  ruleBtn!: UiButton;
  rankLabel!: Label;

  currentState = RaceCarViewState.ready;
  /**
   * In the order of the lanes from top to bottom, with the player in the middle. It stays empty
   * when there is no room.
   */
  playerArray: RaceCarRunner[] = [];
  /**
   * Unset while playerArray is empty, so check that before reading it.
   */
  selfPlayer!: RaceCarRunner;
  /**
   * Counts from 0 for the leader, and is -1 until a room with lanes has been ranked.
   */
  private selfRankIndex = -1;
  private currentRoomInfo!: RoomInfo;
  private readonly isTestMode = TestMode.isTest;

  protected override onLoad(): void {
    this.startBtn.onClick(() => this.onTouchStartGameBtn(), SECOND);
    this.rankBtn.onClick(() => this.onTouchRankBtn(), SECOND);
    this.ruleBtn.onClick(openRules, SECOND);
    this.exitBtn.onClick(() => this.close(), SECOND);
    this.jumpBtn.onClick(() => this.onTouchJumpBtn(), SECOND);
    const zone = this.touchZoonNode;
    zone.on('touchstart', () => this.road.hold(), this);
    // Dragging works only after the run, because during it the camera follows the player's kart.
    zone.on('touchmove', ({ delta }) => this.currentState === end && this.road.drag(delta), this);
    zone.on('touchend', this.onTouchEnd, this);
    zone.on('touchcancel', this.onTouchEnd, this);
    // Comes back in startGame() once there is a room with lanes to rank.
    this.rankBtn.node.active = false;
    if (!this.isTestMode) this.timeCalcComp.startCountDown(data.activityType);
  }

  /** A test scene brings its own room. */
  async init(testRoom?: unknown): Promise<void> {
    // A second call does nothing, whether the first is still loading or has ended.
    if (this.currentState !== RaceCarViewState.ready) return;
    this.currentState = RaceCarViewState.init;
    try {
      await this.wait(this.isTestMode ? data.loadCfg() : data.reqRoomInfo());
      // The player may have closed the screen while the room was loading. Without this check the
      // race would start on a screen that is being left.
      if (this.currentState !== RaceCarViewState.init) return;
      this.startGame(this.isTestMode ? (testRoom as RoomInfo) : data.getRoomInfo());
    } catch (error) {
      // Errors thrown by startGame() for a broken room end up here too, so they also lead back
      // out.
      this.close();
      Log.Error('进入拉力赛失败', error);
      tell((error as Error).message);
    }
  }

  close(): void {
    if (this.currentState === RaceCarViewState.exit) return;
    this.currentState = RaceCarViewState.exit;
    // Drops the countdown and the planned finish. doFinishRun() does not check the state, and
    // would set it from exit back to end.
    this.unscheduleAll();
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON));
  }

  protected override onUpdate(seconds: number): void {
    // The end counts as well: slower karts are still arriving, and the road can be dragged.
    if (this.currentState !== running && this.currentState !== end) return;
    if (this.playerArray.length === 0) return;
    try {
      for (const runner of this.playerArray) runner.advance(seconds);
      // Read after all runners have advanced, so that the camera shows this frame's position.
      // After the run the camera is left to the player's drags.
      if (this.currentState === running) this.road.camera.distance = this.selfPlayer.currentDistance;
      this.place();
    } catch (error) {
      Log.Error('RaceCarUpdateErr', error);
    }
  }

  /**
   * Puts runners and road where the camera's distance now demands, so set the camera before
   * calling it.
   */
  private place(): void {
    for (const runner of this.playerArray) runner.place();
    this.road.place();
    // Units back to points of fuel: 3000 units are 100 points.
    const fuel = this.selfPlayer.currentDistance / SCALE;
    this.progressMgr.updateCurrentDistance(this.road.camera.distance, fuel, SCALE, this.currentState === end);
  }

  // ---------------------------------------------------------------- before the run

  private startGame(room: RoomInfo | undefined): void {
    if (!room) throw new Error('数据错误！没有比赛信息');
    this.currentRoomInfo = room;
    this.road.end = data.maxScore * SCALE;
    this.startBtn.node.active = activities.checkActivityOpen(data.activityType);
    if (room.runWays.length === 0) {
      this.waitAlone();
      return;
    }
    // Sorts a copy, as the room's own list is read again later.
    const lanes = [...room.runWays].sort((a, b) => a.index - b.index);
    const [own, middle] = [lanes.findIndex(isOwn), lanes.length >> 1];
    if (own < 0) throw new Error('数据错误！找不到玩家自己');
    // Swaps the player into the middle, where the grid keeps slot 9. In a room of five with the
    // player first, places 0 and 2 change over and the rest stay.
    [lanes[own], lanes[middle]] = [lanes[middle]!, lanes[own]!];
    this.rankBtn.node.active = true;
    this.selfRankIndex = sortRunways(lanes).findIndex(isOwn);
    this.rankLabel.text = `第${this.selfRankIndex + 1}名`;

    // Without a record of this room the karts line up on the grid; with one they stand where they
    // were last shown.
    const shown = this.isTestMode ? undefined : getRecordRoomInfo();
    this.playerArray = lanes.map((lane, place) => this.addRunner(lane, place, lanes.length, shown));
    const self = this.playerArray[middle]!;
    this.selfPlayer = self;
    self.smoke = exhaust(this.smokeContainer);
    self.headNode.addChild(this.selfTipNode).set({ active: true, x: 0, y: 0 });
    this.mood.hasEngines = true;
    this.road.camera.distance = self.currentDistance;
    // onUpdate() places nothing before the run, so the first picture has to be laid out here.
    this.place();

    if (self.targetDistance <= 0) {
      Log.Info('玩家还没有得分');
      // There is no way to drive, so the run is left out, and startRun() with it.
      this.scheduleOnce(this.doFinishRun);
    } else if (shown) this.scheduleOnce(this.refuel, 0.5);
    else this.countDown();
  }

  /** Without fuel the player has no room yet. */
  private waitAlone(): void {
    Log.Warn('还没有比赛房间');
    // The buttons answer only in this state. onUpdate() stays idle, since there are no runners.
    this.currentState = end;
    slideIn(this.bottomUINode, 0.5);
    openDialog(popRes.taskPop, { closeTarget: this.startBtn.node });
    const { avatar, userID: uid } = getUserData();
    const { head } = this.addKart('own', avatar, true);
    head.y = 81;
    // The bubble needs its own click, because onTouchEnd() looks for bubbles among the runners and
    // there are none.
    head.add(UiButton).onClick(() => uid && use(PersonalInfo)?.showInfo({ uid }), SECOND);
  }

  private addKart(costume: number | 'own', avatar: string, isSelf: boolean): Kart {
    const car = kart(this.carContainer, this.headContainer, costume, isSelf);
    this.headAtlasMgr.setAvatar(car.face, avatar);
    return car;
  }

  private addRunner(lane: RaceCarRunWayInfo, place: number, lanes: number, shown?: Map<string, number>): RaceCarRunner {
    const { userId, skin, avatar } = lane.user!;
    const car = this.addKart(skin, avatar, isOwn(lane));
    const y = laneY(place, lanes);
    // Someone missing from the record starts at 0.
    let start = { x: (shown?.get(userId) ?? 0) * SCALE, y };
    if (!shown) {
      // In a full table the player's slot 9 gives x 0, while slot 0 lies 270 ahead. Rooms larger
      // than the table use the place itself as the slot.
      start = gridPlace(RaceCarConfig.layout.readyIndexConfig[lanes]?.[place] ?? place);
      this.readLine({ x: start.x + 70, y: start.y });
      // The player's kart pops in first, the others from top to bottom: place 0 after 0.55
      // seconds, place 4 after 0.75.
      const timing = { delay: isOwn(lane) ? 0.1 : 0.05 * (place + 1) + 0.5, seconds: 0.2 };
      popIn(car.node, { ...timing, easing: 'elasticOut' });
      popIn(car.head, { ...timing, easing: 'linear' });
    }
    car.node.y = start.y;
    const target = fuelOf(lane) * SCALE;
    // Nobody starts beyond their target. A kart at 270 on the grid with 5 points of fuel has a
    // target of 150, and begins there.
    return new RaceCarRunner(lane.index, Math.min(start.x, target), target, car, y, this.road.camera);
  }

  private countDown(): void {
    // Leaves time for the karts to pop in. With five, the sound comes after 1 second, the light
    // after 3 and the start after 3.9.
    const ready = 0.1 * this.playerArray.length + 0.5;
    this.scheduleOnce(() => playSound('ready'), ready);
    this.scheduleOnce(() => {
      this.startSpine.node.active = true;
      this.startSpine.play('8Start');
    }, ready + 2);
    this.scheduleOnce(() => this.startRun(), ready + 2.9);
  }

  /** The fuel that the player has earned since the last visit flies into the car. */
  private refuel(): void {
    const { playerNode: car, headNode, primaryDistance, targetDistance } = this.selfPlayer;
    // Less than half a point rounds to nothing, and then there is no fuel to show and the run ends
    // at once.
    if (Math.round((targetDistance - primaryDistance) / SCALE) <= 0) {
      this.startRun(true);
      return;
    }
    let isQuiet = false;
    // Plays at most one clink in 0.1 seconds, however fast the items come, and tells whether it
    // did.
    const clink = (): boolean => {
      if (isQuiet || this.currentState !== RaceCarViewState.init) return false;
      isQuiet = true;
      this.scheduleOnce(() => {
        isQuiet = false;
      }, 0.1);
      playSound('get-fuel');
      return true;
    };
    this.flyItemsMgr.flyItems({
      amount: 20,
      targetPosNode: headNode,
      eachShowCb: clink,
      // The kart bounces only together with a sound, so that its short tweens do not pile up.
      eachCb: () => clink() && tween(car).to(0.05, { scale: 1.5 }).to(0.05, { scale: 1 }).start(),
      // If the screen was closed meanwhile, startRun() sees that the state is no longer init and
      // does nothing.
      finishCb: () => this.startRun(),
    });
  }

  // ---------------------------------------------------------------- the run

  private startRun(isSkipped = false): void {
    if (this.currentState !== RaceCarViewState.init) return;
    this.startSpine.node.active = false;
    this.currentState = running;
    // Only the word goes; the ring stays around the player's bubble.
    this.selfTipNode.find('label')!.active = false;
    if (this.playerArray.some((each) => each.targetDistance > each.primaryDistance)) playSound('start');
    if (isSkipped) this.doFinishRun();
    else {
      // Planned by the method itself and not by an arrow function, so that onTouchJumpBtn() can
      // unschedule it.
      this.scheduleOnce(this.doFinishRun, this.selfPlayer.drive.sumDuration + 0.5);
      this.scheduleOnce(this.offerSkip, 2);
    }
  }

  /**
   * Comes 2 seconds into the run, or earlier at the end of any touch. The check for an active
   * button keeps it from sliding in twice.
   */
  private offerSkip(): void {
    if (this.currentState === running && !this.jumpBtn.node.active) slideIn(this.jumpBtn.node, 0.3);
  }

  private onTouchJumpBtn(): void {
    if (this.currentState !== running) return;
    // Otherwise the planned finish would come as well, and repeat the rewards, the crown and the
    // dialogs.
    this.unschedule(this.doFinishRun);
    for (const runner of this.playerArray) runner.finish();
    this.doFinishRun();
  }

  /** The player's car has arrived. Others may still be on their way. */
  private doFinishRun(): void {
    const room = this.currentRoomInfo;
    this.jumpBtn.node.active = false;
    this.currentState = end;
    // From now on onUpdate() no longer moves the camera, so it gets its last position here.
    this.road.camera.distance = this.selfPlayer.currentDistance;
    slideIn(this.bottomUINode, 0.5);
    this.progressMgr.tryShowPreReward(true);
    // Saved only at the end, so after leaving in mid-run the next visit does not take this run as
    // shown.
    if (!this.isTestMode) recordRoomInfo(room);
    const [first] = sortRunways(room.runWays);
    // Matched by the lane's index, because the swap in startGame() means that places and indexes
    // can differ.
    const leader = this.playerArray.find(({ index }) => index === first!.index)!;
    leader.headNode.addChild(this.firstPlaceTipNode).set({ active: true, x: 0, y: 10 });
    if (this.selfRankIndex === 0) crownOneself(this.firstPlaceTipNode);
    // Needed again for a player without fuel, who never passes through startRun().
    this.selfTipNode.find('label')!.active = false;
    if (!room.isSettlement && activities.checkActivitySettle(data.activityType))
      openDialog(popRes.settlePop, { atlasMgr: this.headAtlasMgr });
  }

  // ---------------------------------------------------------------- after the run

  private onTouchEnd({ point, start }: Touch): void {
    this.offerSkip();
    if (this.currentState !== end) return;
    // A touch that ends 20 or more from its start is a drag, and anything shorter a tap.
    if (apart(point, start) >= 20) {
      this.road.fling();
      return;
    }
    // The bubbles' positions are relative to their container, so the tap has to be as well.
    const tap = this.headContainer.toLocal(point);
    // 25 is half the width of a bubble.
    const runner = this.playerArray.find(({ headNode }) => apart(headNode, tap) < 25);
    const fid = this.currentRoomInfo.runWays.find(({ index }) => index === runner?.index)?.user?.friendId;
    // The bubble of a kart outside the screen leads the camera to that kart; any other opens its
    // driver's profile.
    if (runner?.isPlayerOutScreen) this.road.glideTo(runner.currentDistance);
    else if (fid) use(PersonalInfo)?.showInfo({ fid });
  }

  private onTouchStartGameBtn(): void {
    if (this.currentState !== end) return;
    // The button was shown on entering, but the event can end while the screen is open.
    if (!activities.isStillOpen(data.activityType)) {
      tell('活动已结束');
      return;
    }
    reportClick(Click.Missions);
    openDialog(popRes.taskPop);
  }

  private onTouchRankBtn(): void {
    if (this.currentState !== end) return;
    reportClick(Click.Ranking);
    openDialog(popRes.rankPop);
  }
}

/** Slides buttons in from below the screen. */
function slideIn(node: Node, seconds: number): void {
  // Expects a node that waits below its resting place at y 0, as the prefab sets it up.
  node.active = true;
  tween(node).to(seconds, { y: 0 }, { easing: 'sineOut' }).start();
}
