/*
 * Runs the controls over the map: it shows the player's place and tiles, switches between play
 * button and hint, and passes taps and events on to dialogs, the server or the manager. The
 * manager calls init first, and registerUI once there is a connection; clear undoes both.
 * Listeners set up in onLoad read the connection when an event comes, so they can exist before the
 * login. Position events feed the labels at once, but the banner waits until a first visitor has
 * closed the help.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { GameManager } from '#core/game/game-manager';
import { Log } from '#core/log';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getDayEndTime, getWorldEat } from '#core/save/items';
import { Audio } from '#core/sound/audio';
import { getWorldMode, WorldModel } from '#core/switches/base-config';
import { timeLeftText } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, type Node, type RichText } from '#engine';
import type { AchieveNewTitleNtfInfo, GiftData } from '#messages/world';
import type { Net } from '#net/socket/net';
import { WorldDynamicRedType, type WorldReward } from '#schema/world';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import type { Spine } from '#ui/mascot/spine';
import {
  EventCheckAchievementSkin,
  EventEliminateRed,
  EventNewTitleUpdate,
  EventReqRed,
  EventWorldPosUpdated,
  EventWorldTouchMainBegin,
  type WorldPosInfo,
} from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { BUTTON_FIGURE } from '../entrance/main-world-btn';
import type { MiboMoveBubble } from '../map/mibo-move-bubble';
import { checkAchievementSkin, hearCollectAwards } from './collect-awards';
import type { GiftFlight } from './gift-flight';
import { eliminateRed, hearRedDots, sendRedNet } from './red-dots';

const data = MiboWorldDataManager.instance;

/** What the bar at the bottom says while the player stands on a tile without a gift to play for. */
export enum Hint {
  findGift = 0,
  findPlayer = 2,
}

/** The controls over the map. The present state decides what the play button does. */
export class MiboMoveUiLayer extends Component {
  backBtn!: UiButton;
  helpBtn!: UiButton;
  rankBtn!: UiButton;
  moveBtn!: UiButton;
  myGiftBtn!: UiButton;
  playGame!: Button;
  playTip!: Node;
  bottomLabel!: Label;
  timeNode!: Node;
  timeTxt!: Label;
  posTxt!: RichText;
  eatTxt!: Label;
  ceShiLabel!: Label;
  UFOSp!: Spine;
  miboMoveBubble!: MiboMoveBubble;
  flight!: GiftFlight;
  /** While true, the buttons for help, play and back ignore taps. */
  lockOp = false;

  /**
   * Set between init and clear. The back button does nothing without it.
   */
  private _mgr: { exit(): void } | undefined;
  private _net: Net | undefined;
  /**
   * The name of the latest region, kept so that the banner can show it once the help is closed.
   */
  private _currentRegion = '';
  /** True once the help of a first visit is closed. Only then the banner shows. */
  private _isInit = false;
  private _playEnable = false;

  get beginLabel(): Label {
    return this.playGame.label;
  }

  /** None before the login. */
  get net(): Net | undefined {
    return this._net;
  }

  get playEnable(): boolean {
    return this._playEnable;
  }

  init(mgr: { exit(): void }): void {
    this._mgr = mgr;
    this.posTxt.text = '获取中';
    this.eatTxt.text = '-';
    // Neither hint nor play button fits while the place is still unknown. The next setPlayEnable
    // brings one of them back.
    this.playTip.active = false;
    EventWorldPosUpdated.on(this.onPosUpdated, this);
  }

  /**
   * Messages are unhooked while the connection is still at hand. Dropping it afterwards lets a
   * later registerUI hook up a new one. The listeners from onLoad stay.
   */
  clear(): void {
    this._net?.offMsgByCaller(this);
    this._mgr = undefined;
    this._net = undefined;
    this.lockOp = false;
    this.flight.stop();
    EventWorldPosUpdated.off(this.onPosUpdated, this);
  }

  registerUI(net: Net): void {
    // A second call would hook up the same messages and the same tap again.
    if (this._net) return;
    this._net = net;
    this.myGiftBtn.onClick(() => openDialog(ResConfig.worldDynamicPop, { net }));
    hearCollectAwards(net, this);
    hearRedDots(net, this);
    sendRedNet(net);
  }

  /** The countdown runs to the end of the day. */
  setPlayEnable(enabled: boolean, withCountdown = false): void {
    // Button and hint exclude each other, and the slip with the time needs both arguments: (true)
    // shows the button alone, (true, true) adds the slip, and (false, true) shows just the hint.
    this._playEnable = enabled;
    this.playTip.active = !enabled;
    this.playGame.node.active = enabled;
    this.timeNode.active = enabled && withCountdown;
    // The span left of the day is added to the server's present time, because the countdown wants
    // the moment at which it ends.
    const dayEnd = DateManager.instance.serverSeconds + getDayEndTime();
    countdown(this.timeTxt, dayEnd, { format: timeLeftText, endText: timeLeftText(0) });
  }

  /**
   * `letters` is the tint of the label, whose outline is taken off as well.
   */
  paintPlay(paint: 'ink' | 'white', letters: number): void {
    paintButton(this.playGame, paint, 'large');
    Object.assign(this.beginLabel, { outline: null }).node.tint = letters;
  }

  setBottomText(hint = Hint.findGift): void {
    this.bottomLabel.text = hint === Hint.findPlayer ? '找到玩家后开始帮助' : '找到奖励后开始挑战';
  }

  playFateGift(gift: GiftData, display: Node, reward: WorldReward | null | undefined, done: () => void): void {
    void this.flight.play(gift, display, reward, done);
  }

  protected override onLoad(): void {
    // The lock is looked up at the tap, not when the button is wired, so setting lockOp works at
    // once in both directions.
    const unlessLocked = (button: UiButton, act: () => void) => button.onClick(() => this.lockOp || act());
    unlessLocked(this.helpBtn, () => openDialog(ResConfig.worldHelpPop));
    unlessLocked(this.playGame.button, () => {
      GameManager.instance.gameStart();
      EventWorldTouchMainBegin.emit(false);
    });
    unlessLocked(this.backBtn, () => {
      reportTACommon('world_click', { action: 2 });
      this._mgr?.exit();
    });
    // The dialog takes `net` from this object: the login may come while the dialog is open.
    this.moveBtn.onClick(() => openDialog(data.resConfig.move, this));

    // These handlers look up `_net` anew for every event. Before the login it is undefined, and
    // the functions that they call then send nothing.
    EventReqRed.on((kind) => sendRedNet(this._net, kind), this);
    EventEliminateRed.on((kind) => eliminateRed(this._net, kind), this);
    EventCheckAchievementSkin.on(() => checkAchievementSkin(this._net), this);
    EventNewTitleUpdate.on(this.makeNewTitle, this);
    // What counts as today's tiles changes with the day, even if the player stands still.
    OnDayPassedEvent.on(this.countTiles, this);

    this.scheduleOnce(this.checkFirstVisit, 0.5);
    this.ceShiLabel.node.active = isPlatform(Platform.web);
    this.setBottomText();
    this.UFOSp.node.active = getWorldMode() === WorldModel.UFO;
    // Leaves onLoad early without the saucer, so set-up that all modes need has to stand above
    // this line.
    if (!this.UFOSp.node.active) return;
    void this.UFOSp.loadSpine(BUTTON_FIGURE);
    this.UFOSp.play('10Button3', 0);
  }

  protected override onEnable(): void {
    Audio.stopBGM();
    this.timeNode.active = false;
  }

  /**
   * A player who has seen the help starts at once. For others the dialog comes first, and `back`
   * runs when it closes or is lost, so the banner can't stay blocked.
   */
  private checkFirstVisit(): void {
    const back = () => {
      this._isInit = true;
      // The dialog may outlive the map, so the bubble is checked before use. It gets the region
      // that position events have stored meanwhile.
      if (this.miboMoveBubble.isValid) this.miboMoveBubble.init(this._currentRegion);
    };
    if (userSetting.world_help) back();
    else openDialog(ResConfig.worldHelpPop, { back }, { onLost: back, onSeen: () => setUserSetting('world_help', 1) });
  }

  private onPosUpdated({ maxY, curX, curY, areaId }: WorldPosInfo): void {
    this._currentRegion = data.getMapAreaMap(areaId)?.area ?? '';
    this.ceShiLabel.text = `坐标 ${curX},${curY}`;
    // The row is counted from the other end for players: with maxY 100 and curY 30 this text shows
    // 70, while the raw label above shows 30. An unknown area leaves the name empty.
    this.posTxt.text = `${this._currentRegion}<color=#ffff00> ( ${curX} , ${maxY - curY} )</c>`;
    this.countTiles();
    if (this._isInit) this.miboMoveBubble.init(this._currentRegion);
  }

  /** Shows how many tiles the player has visited today. */
  private countTiles(): void {
    this.eatTxt.text = `${getWorldEat().length}`;
  }

  private makeNewTitle({ titleData }: AchieveNewTitleNtfInfo): void {
    const net = this._net;
    if (!net) Log.Info(' net 还没有准备好 ');
    // Without a connection the title isn't announced here, since the dialog needs one.
    if (!net || !titleData) return;
    openDialog(ResConfig.worldGetAchievementPop, { net, info: titleData });
    // Comes back to this object's own listener, which asks the server for the red dots of the
    // titles page.
    EventReqRed.emit(WorldDynamicRedType.title);
  }
}
