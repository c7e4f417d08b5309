import { throttlingRun } from '#core/calls';
import { tell } from '#core/events/tell';
import { GameManager } from '#core/game/game-manager';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import type { NoData } from '#core/res-config';
import { ResConfig, type ResStruct } from '#core/res-config';
import { getUserData, saveUserData } from '#core/save/save';
import { Audio } from '#core/sound/audio';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, type Node, stopTweens, tween } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import { propPrefab } from '#ui/fly/prop-prefab';
import { ChessboardInitEnd } from '../board/board-events';
import { freeCallBackFunc } from './earn-prop';
import type { GameUiItemBtn } from './game-ui-item-btn';
import { type PropKind, propKinds, props } from './props';

/** How far below its place the row of props waits. */
const HIDDEN = 260;

/** What stands around the board: three props, the level, and the way to the settings. */
export abstract class GameUiLayerBase extends Component {
  setUpBtn!: UiButton;
  levelSign!: Node;
  levelLabel!: Label;
  dateLabel!: Label;
  /** Holds the props and slides away with them. */
  row!: Node;
  buttons!: Record<PropKind, GameUiItemBtn>;
  /** Holds the props that fly to their buttons. */
  gifts!: Node;

  /** The buttons are sliding away. */
  protected isMoving = false;
  /** The player paid for all props, and gets them when the board is ready. */
  private useItem = false;

  /** Called when a game begins. With `useItem` the player paid an ad card, and gets all props. */
  initGameUi(useItem: boolean): void {
    this.dropGifts();
    this.useItem = useItem;
    Object.assign(GameManager.instance.miboMark, {
      resurgenceCount: 0,
      propRemoveCount: 0,
      propCancelCount: 0,
      propRandomCount: 0,
    });
    saveUserData({ ...getUserData(), prop_remove: 0, prop_cancel: 0, prop_random: 0 });
    this.setGameLayerUiData();
    this.setUpBtn.node.active = true;
    this.levelSign.active = true;
    this.isMoving = false;
    stopTweens(this.row);
    this.row.y = -HIDDEN;
    tween(this.row).to(0.4, { y: 0 }, { easing: 'backOut' }).start();
  }

  /** A level begins: 0 is the first. */
  setLevelStage(level: number): void {
    GameManager.instance.blacksInfo.levelID = level;
    this.levelLabel.text = I18n.instance.trans('第 {0} 关', level + 1);
    this.dateLabel.text = DateManager.instance.getDateString();
  }

  /** Called when the game is won. Takes the props away. */
  removeGameUiBtn(): void {
    this.isMoving = true;
    // The settings offer to give up the game, which is over.
    this.setUpBtn.node.active = false;
    this.levelSign.active = false;
    tween(this.row).to(0.4, { y: -HIDDEN }, { easing: 'quadIn' }).start();
  }

  /** Opens the settings. */
  protected abstract setUpEndFunc(): void;

  /** Uses a prop that the player has. Subclasses call `propUsed` when that has worked. */
  protected abstract useProp(prop: PropKind): unknown;

  protected override onLoad(): void {
    for (const prop of propKinds) {
      const tap = throttlingRun(() => this.tapProp(prop), 2 * SECOND);
      // A tap on a locked button starts no pause.
      this.buttons[prop].button.onClick(() => this.isLocked(prop) || tap());
    }
    this.setUpBtn.onClick(() => this.setUpEndFunc(), 2 * SECOND);
  }

  protected override onEnable(): void {
    ChessboardInitEnd.on(this.onChessboardInit, this);
  }

  protected override onDisable(): void {
    ChessboardInitEnd.off(this.onChessboardInit, this);
    this.dropGifts();
  }

  /** Removes props that are still flying, because they were for the last game. */
  private dropGifts(): void {
    this.unscheduleAll();
    this.gifts.destroyChildren();
  }

  private setGameLayerUiData(): void {
    for (const prop of propKinds) {
      const { owned, used } = props[prop];
      this.buttons[prop].setData(getUserData()[owned], GameManager.instance.miboMark[used]);
    }
  }

  /** Whether the prop's button does nothing now. */
  protected isLocked(_prop: PropKind): boolean {
    return this.isMoving;
  }

  private tapProp(prop: PropKind): void {
    if (this.buttons[prop].isUsedUp) tell(I18n.instance.trans('toast_pass_once'));
    else if (getUserData()[props[prop].owned] === 0) this.showPropPop(prop);
    else this.useProp(prop);
  }

  protected propUsed(prop: PropKind): void {
    Audio.playAudioMusic(`audio/sound/${props[prop].sound}.mp3`);
    this.countUse(prop);
  }

  protected countUse(prop: PropKind): void {
    GameManager.instance.miboMark[props[prop].used]++;
    this.setOwned(prop, 0);
  }

  private setOwned(prop: PropKind, count: number): void {
    saveUserData({ ...getUserData(), [props[prop].owned]: count });
    this.setGameLayerUiData();
  }

  // ---------------------------------------------------------------- getting a prop

  protected showPropPop(prop: PropKind): void {
    openDialog(ResConfig.getPropPop, {
      popType: prop,
      freeCallBack: (isPaid) => freeCallBackFunc(prop, () => this.showTipPop(prop), isPaid),
    });
  }

  private showTipPop(prop: PropKind): void {
    PopManagerNew.instance.close(ResConfig.getPropPop);
    if (!this.isRunning) return;
    tell(I18n.instance.trans(props[prop].claimed));
    this.setOwned(prop, 1);
    this.fly(prop);
  }

  private fly(prop: PropKind, done?: () => void): void {
    propPrefab(this.gifts, { y: -60 }).showWithType(prop, this.buttons[prop].node, done);
  }

  // ---------------------------------------------------------------- the board is ready

  private onChessboardInit(hasColorChange: boolean, hasGold: boolean): void {
    if (this.useItem) this.itemFromAdCard();
    if (hasColorChange) this.explain(ResConfig.blockChangeHelpPop, 'change_block_guide');
    if (hasGold) this.explain(ResConfig.goldBlockHelpPop, 'ufo_guide');
  }

  /** Explains special blocks, unless the player has seen it before. Lets the banner of a new level pass first. */
  private explain(help: ResStruct<NoData>, setting: 'change_block_guide' | 'ufo_guide'): void {
    if (userSetting[setting] !== 0) return;
    const { instance } = PopManagerNew;
    if (instance.isPopExist(ResConfig.nextLevelPop)) this.scheduleOnce(() => this.explain(help, setting), 0.1);
    else openDialog(help, {}, { onSeen: () => setUserSetting(setting, 1) });
  }

  private itemFromAdCard(): void {
    this.useItem = false;
    tell('强势开局，获得三个道具');
    for (const [order, prop] of propKinds.entries()) {
      this.scheduleOnce(() => this.fly(prop, () => this.setOwned(prop, 1)), 0.4 + 0.3 * order);
    }
  }
}
