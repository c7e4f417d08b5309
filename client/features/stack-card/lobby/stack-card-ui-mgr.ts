/*
 * Wires the lobby's buttons, loads today's game info and moves the lobby and the game layer across
 * the screen. A visit begins in `enterScene`, which puts the lobby in the middle and requests the
 * info; the answer sets `isLoadedInfo` and the price, then `setGameInfo` refreshes the start
 * button and the countdown. A tap on start only emits an event, while `enterGame` does the slide.
 * When the countdown ends, the info is requested again.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { SubContextShowType } from '#core/player/friend-ranking';
import { isUniversalMaskTrue, setUniversalMaskValue, UniversalMaskE } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { timeLeftText } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { Component, DESIGN, type Label, type Node, stage, stopTweens, tween } from '#engine';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { StartPrice } from '#ui/start-price';
import { colours } from '#ui/theme';
import { Shop } from '../../shop/shop.api';
import { StackCardQuitGameEvent, StackCardStartGameEvent } from '../stack-card-config';
import { LimitFreeCode, StackCardDataMgr } from '../stack-card-data-mgr';

const data = StackCardDataMgr.instance;
const easing = 'quartOut';

/** The x at which a node as wide as the lobby is just outside the screen. */
const offScreen = (): number => (stage.visible.width + DESIGN.width) / 2;

/** Shows the lobby, and slides from there to the game and back. */
export class StackCardUiMgr extends Component {
  /** The lobby and the game slide. The controls of each stay in the screen's corners. */
  moveUINode!: Node;
  gameLayerAnimBox!: Node;
  lobbyControls!: Node;
  gameControls!: Node;
  setUpBtn!: UiButton;
  exitBtn!: UiButton;
  rankBtn!: UiButton;
  addPlanetCoinBtn!: UiButton;
  startBtn!: StartPrice;
  timeNode!: Node;
  timeTxt!: Label;

  /**
   * Stays false until the first answer arrives. Until then the price is hidden and a tap on start
   * asks for the info again instead of starting a game.
   */
  private isLoadedInfo = false;

  protected override onLoad(): void {
    const { startBtn } = this;
    this.setUpBtn.onClick(() => StackCardQuitGameEvent.emit(true), SECOND);
    this.exitBtn.onClick(() => StackCardQuitGameEvent.emit(), SECOND);
    this.rankBtn.onClick(() => this.showRank(), 2 * SECOND);
    // On `Platform.xhs` the left side is true, so the tap ends there and the shop is not opened.
    this.addPlanetCoinBtn.onClick(() => isPlatform(Platform.xhs) || use(Shop)?.popAddPlanetCoinPop());
    startBtn.start.button.onClick(() => this.onStartTap(), SECOND);
    startBtn.isFree = () => data.isInLimitFreeTime;
    startBtn.onShow = (isFree) => {
      startBtn.priceBox.active = !isFree && this.isLoadedInfo;
      // The faded label is only a sign: `onStartTap` still takes the tap and tells the player to
      // come back tomorrow.
      if (!isFree && data.todayIsPassed) startBtn.start.label.node.tint = colours.faded;
    };
    const hasRanking = GameModelDataManager.instance.getActivityServerInfo('stack_card_rank_open');
    this.rankBtn.node.active = isPlatform(Platform.wx) && Boolean(hasRanking);
    // What follows this return runs only while the flag is unset, so set-up that every visit needs
    // belongs above it.
    if (isUniversalMaskTrue(UniversalMaskE.StackCardNew)) return;
    void setUniversalMaskValue(UniversalMaskE.StackCardNew, true);
    RedDotManager.instance.setRedDotCount('game,planet,planetGameChoice,planetStackCard', 0);
  }

  protected override onStart(): void {
    this.enterScene();
  }

  enterScene(): void {
    // A slide still running from `enterGame` would go on moving the lobby after the reset below,
    // and its last step would hide it.
    for (const node of [this.moveUINode, this.gameLayerAnimBox]) stopTweens(node);
    // With a visible width of 900 and a design width of 750, x is 825: the screen ends at 450, and
    // half the layer's width, 375, comes on top.
    this.gameLayerAnimBox.set({ active: false, x: offScreen() });
    this.moveUINode.set({ active: true, x: 0 });
    this.showControls(false);
    this.getGameInfo();
  }

  enterGame(): void {
    this.showControls(true);
    this.nextAnim();
    // The lobby is switched off only after the slide, so it stays in view while the game layer
    // comes in from the other side.
    tween(this.moveUINode).to(1, { x: -offScreen() }, { easing }).set({ active: false }).start();
  }

  /**
   * Puts the game layer back outside the screen first, so a repeated call slides it in anew
   * without touching the lobby.
   */
  nextAnim(): void {
    this.gameLayerAnimBox.set({ active: true, x: offScreen() });
    tween(this.gameLayerAnimBox).to(1, { x: 0 }, { easing }).start();
  }

  /** Players who have won today see how long it is until tomorrow. */
  setGameInfo(): void {
    this.startBtn.show();
    this.timeNode.active = data.todayIsPassed;
    // Hour 24 rolls over to 0:00 of the next day, so 21:30 today gives the coming midnight. The
    // division turns milliseconds into seconds.
    const midnight = new Date(DateManager.instance.serverTime).setHours(24, 0, 0, 0) / 1000;
    if (data.todayIsPassed) countdown(this.timeTxt, midnight, { format: timeLeftText, onEnd: () => this.startDay() });
  }

  /** On a new day the player may win again. */
  private startDay(): void {
    this.timeNode.active = false;
    // The answer runs `setGameInfo` again, which brings the countdown back if the data still says
    // that today is passed.
    this.scheduleOnce(this.getGameInfo, 2);
  }

  private getGameInfo(): void {
    void data.reqGetStackCardGameInfo(() => {
      // The answer can arrive after the lobby has been destroyed, when its label and button can no
      // longer be updated.
      if (!this.isValid) return;
      // Set before `setGameInfo` shows the button, because `onShow` reads it to decide whether the
      // price box appears.
      this.isLoadedInfo = true;
      this.startBtn.price = data.costCoin;
      this.setGameInfo();
    });
  }

  private onStartTap(): void {
    if (!this.isLoadedInfo) {
      tell('基础数据缺失，请稍后重试');
      this.getGameInfo();
    } else if (data.todayIsPassed) tell('今日已过关,明天再来吧!');
    else {
      StackCardStartGameEvent.emit();
      data.trackLimitFreeActCode(LimitFreeCode.start);
    }
  }

  private showControls(isInGame: boolean): void {
    this.lobbyControls.active = !isInGame;
    this.gameControls.active = isInGame;
  }

  private showRank(): void {
    const words = { parseText: '上岸 x 次', title: '好友上岸榜' };
    const showType = SubContextShowType.stackCardRank;
    openDialog(ResConfig.miboRankPop, { ...words, showType, isOnlyFriend: true, score: 0, isJudgeOld: true });
  }
}
