/*
 * Runs the props around the board, from getting one to using it. A tap uses a prop that the player
 * owns; otherwise it opens an offer, whose callback leads to a shared card or an ad, and success
 * there ends in `grant`. The saved user data holds what is owned and `miboMark` what was used in
 * this game, and `refresh` copies both to the buttons. `initGameUi` has to run before the board
 * reports that it is ready, because that event hands out the props that were paid for.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { PayState } from '#core/player/pay-state';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getUserData, saveUserData } from '#core/save/save';
import { Audio } from '#core/sound/audio';
import { isSharedMapOption } from '#core/switches/base-config';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { type Label, type Node, tween } from '#engine';
import { share } from '#host/sdk';
import { PropType } from '#rules/operation';
import { PopManagerNew, type UiButton } from '#ui/dialog';
import { AdSource, AdState, Ads, WXPolicyState } from '../../ads/ads.api';
import { ChessboardInitEnd } from '../board/board-events';
import type { GameBoard } from '../board/game-board';
import { GameUi } from '../game-ui';
import type { GameUiItemBtn } from './game-ui-item-btn';
import { flyProp } from './prop-fly';
import type { GetPropData } from './prop-offer';
import { type PropKind, propKinds, props } from './props';
import { ShareDataManager } from './share-data-manager';

/** How far below its place the row of props waits. */
const HIDDEN = 260;

/** What stands around the board: three props, the level, and the way to the settings. */
export class GameUiLayer extends GameUi {
  board!: GameBoard;
  /** Opens the settings. */
  openSettings!: () => void;
  setUpBtn!: UiButton;
  levelLabel!: Label;
  dateLabel!: Label;
  /** Holds the props and slides away with them. */
  row!: Node;
  buttons!: Record<PropKind, GameUiItemBtn>;
  /** Holds the props that fly to their buttons. */
  gifts!: Node;
  /** Adds the picture of a prop in the middle of the screen. */
  picture!: (parent: Node, prop: PropKind) => Node;

  /** The buttons are sliding away. */
  private isMoving = false;
  /** The player paid for all props, and gets them when the board is ready. */
  private useItem = false;

  override initGameUi(useItem: boolean): void {
    // Only noted here. `onChessboardInit` gives the props, and `itemFromAdCard` clears the mark,
    // so another board event in the same game gives nothing more.
    this.useItem = useItem;
    Object.assign(GameManager.instance.miboMark, {
      resurgenceCount: 0,
      propRemoveCount: 0,
      propCancelCount: 0,
      propRandomCount: 0,
    });
    // Props don't carry over into the next game. `refresh` reads these counts and those in
    // `miboMark`, so it comes after both resets.
    saveUserData({ ...getUserData(), prop_remove: 0, prop_cancel: 0, prop_random: 0 });
    this.refresh();
    this.setUpBtn.node.active = true;
    this.isMoving = false;
    this.row.y = -HIDDEN;
    tween(this.row).to(0.4, { y: 0 }, { easing: 'backOut' }).start();
  }

  override setLevelStage(level: number): void {
    // Levels count from 0 here and from 1 on the label: level 0 reads "第 1 关".
    GameManager.instance.blacksInfo.levelID = level;
    this.levelLabel.text = `第 ${level + 1} 关`;
    this.dateLabel.text = DateManager.instance.getDateString();
  }

  override removeGameUiBtn(): void {
    // Stops taps from the first moment of the slide. It stays set until `initGameUi` starts the
    // next game.
    this.isMoving = true;
    // The game is over: there is nothing to give up any more.
    this.setUpBtn.node.active = false;
    tween(this.row).to(0.4, { y: -HIDDEN }, { easing: 'quadIn' }).start();
  }

  protected override onLoad(): void {
    // The buttons must be assigned before the component loads. `openSettings` is looked up only at
    // the tap, so it may follow later.
    for (const prop of propKinds) this.buttons[prop].button.onClick(() => this.tapProp(prop), 2000);
    this.setUpBtn.onClick(() => this.openSettings(), 2000);
    void ShareDataManager.instance.getServerShareCount();
  }

  protected override onEnable(): void {
    ChessboardInitEnd.on(this.onChessboardInit, this);
  }

  protected override onDisable(): void {
    ChessboardInitEnd.off(this.onChessboardInit, this);
    // What is still on its way was for this game.
    this.unscheduleAll();
    this.gifts.destroyChildren();
  }

  private refresh(): void {
    for (const prop of propKinds) {
      // Both are keys, `owned` into the saved user data and `used` into `miboMark`.
      const { owned, used } = props[prop];
      this.buttons[prop].setData(getUserData()[owned], GameManager.instance.miboMark[used]);
    }
  }

  private tapProp(prop: PropKind): void {
    if (this.isMoving) return;
    const { owned, used, apply, sound, useless } = props[prop];
    // Comes before the look at what is owned, so that nobody is offered a prop that they can't use
    // any more in this game.
    if (this.buttons[prop].isUsedUp) {
      tell(I18n.instance.trans('toast_pass_once'));
      return;
    }
    if (getUserData()[owned] === 0) {
      this.offer(prop);
      return;
    }
    // Those that are to be moved out must lie still.
    if (prop === PropType.remove && this.board.firstThreeBlockNonStopCount > 0) return;
    // A false result means that the prop did nothing. Returning here keeps it in the player's
    // hands and leaves the count of uses as it was.
    if (!apply(this.board)) {
      if (useless) tell(I18n.instance.trans(useless));
      return;
    }
    Audio.playAudioMusic(`audio/sound/${sound}.mp3`);
    // Must come before `setOwned`, whose refresh shows this count on the button.
    GameManager.instance.miboMark[used]++;
    this.setOwned(prop, 0);
  }

  private setOwned(prop: PropKind, count: number): void {
    // Sets the number and doesn't add to it: a grant of 1 to a player who has 1 leaves 1.
    saveUserData({ ...getUserData(), [props[prop].owned]: count });
    this.refresh();
  }

  // ---------------------------------------------------------------- getting one

  private offer(prop: PropKind): void {
    PopManagerNew.instance.open<GetPropData>(ResConfig.getPropPop, {
      showPopData: { popType: prop, freeCallBack: () => this.obtain(prop) },
    });
  }

  private obtain(prop: PropKind): void {
    const shares = ShareDataManager.instance;
    const mayShare = shares.isCanShareGetProp() && !PayState.instance.adFree;
    // With no chances left and the map option off, the way is an ad. A player with `adFree` goes
    // there too, however many chances are left.
    if (mayShare && (shares.chances(prop) > 0 || isSharedMapOption())) this.share(prop);
    else this.watch(prop);
  }

  private watch(prop: PropKind): void {
    const ads = use(Ads);
    if (!ads) return;
    const count = (desc: string): void =>
      reportTACommon('item_get', { item_id: prop, desc, game_type: GameManager.instance.gameType });
    count('看广告获得道具开始');
    ads.watchAdV2({
      source: AdSource.getProp,
      source_extra: { action: ads.gameReportAction, desc: prop },
      selfHandleFallback: true,
      success: () => {
        count('看广告获得道具成功');
        this.grant(prop);
      },
      fail: (state) => {
        // In these two cases sharing takes the place of the ad, even if `obtain` had ruled it out.
        // After any other failure the player gets nothing.
        const canShare = state === AdState.AdToShare || state === AdState.NoAd;
        count(canShare ? '看广告获得道具转分享' : '看广告获得道具失败');
        if (canShare) this.share(prop);
      },
    });
  }

  private share(prop: PropKind): void {
    use(Ads)?.reportShareActionBehavior(WXPolicyState.Click);
    const grant = (): void => this.grant(prop);
    // Douyin doesn't tell whether a card was really shared.
    if (isPlatform(Platform.tt)) {
      // Both outcomes give the prop, and neither is counted by `setShareCount`.
      share(grant, grant);
      return;
    }
    share(
      () => {
        grant();
        ShareDataManager.instance.setShareCount(prop);
        reportShared(prop);
      },
      () => tell(I18n.instance.trans('toast_sharing_failed')),
    );
  }

  private grant(prop: PropKind): void {
    PopManagerNew.instance.close(ResConfig.getPropPop);
    // An ad or a shared card may end after the game was left. The dialog is closed even then, but
    // a prop would belong to no game.
    if (!this.isRunning) return;
    tell(I18n.instance.trans(props[prop].claimed));
    // Saved before the flight, so the prop is owned even if `onDisable` destroys the picture on
    // its way.
    this.setOwned(prop, 1);
    this.fly(prop);
  }

  private fly(prop: PropKind, done = (): void => {}): void {
    flyProp(this.picture(this.gifts, prop), this.buttons[prop].node, done);
  }

  // ---------------------------------------------------------------- the board is ready

  private onChessboardInit(hasColorChange: boolean, hasGold: boolean): void {
    if (this.useItem) this.itemFromAdCard();
    // Each guide opens once per player: its setting goes from 0 to 1 as it opens. A board with
    // both kinds of block can open both.
    if (hasColorChange && userSetting.change_block_guide === 0) {
      void setUserSetting('change_block_guide', 1);
      PopManagerNew.instance.open(ResConfig.blockChangeHelpPop);
    }
    if (hasGold && userSetting.ufo_guide === 0) {
      void setUserSetting('ufo_guide', 1);
      PopManagerNew.instance.open(ResConfig.goldBlockHelpPop);
    }
  }

  private itemFromAdCard(): void {
    this.useItem = false;
    tell('强势开局，获得三个道具');
    for (const [order, prop] of propKinds.entries()) {
      // The flights start after 0.4, 0.7 and 1 second. Unlike in `grant`, each prop is owned only
      // when its flight is done, so leaving the game earlier forfeits it.
      this.scheduleOnce(() => this.fly(prop, () => this.setOwned(prop, 1)), 0.4 + 0.3 * order);
    }
  }
}

/** The makers count who got a prop by sharing. */
function reportShared(prop: PropKind): void {
  const { gameType } = GameManager.instance;
  const told = { [props[prop].report]: 1 };
  // At most one of the two is sent, since a game has one type. Other types send nothing.
  if (gameType === GAMETYPE.GAMEDAILY) reportTACommon('regular_level', told);
  if (gameType === GAMETYPE.GAME_WORLD) reportTACommon('big_world_level', told);
}
