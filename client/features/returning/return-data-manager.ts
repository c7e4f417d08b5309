import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { GAMETYPE } from '#core/game/game-type';
import { player } from '#core/player/player';
import { ResStruct } from '#core/res-config';
import { events } from '#engine';
import { ActMaster } from '#live/act/act-master';
import { GameTypeChangeEvent } from '#live/game-type-base';
import {
  C2LS_BackFlowDrawMap,
  C2LS_BackFlowDrawMapsInfo,
  C2LS_ViewedBackFlowSkin,
  type DrawMapInfo,
  EDrawMapType,
  LS2C_BackFlowDrawMap_Ack,
  LS2C_BackFlowDrawMapsInfo_Ack,
  LS2C_ViewedBackFlowSkin_Ack,
} from '#messages/activity';
import { type Answer, ask } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { ItemType } from '#schema/items';
import { EReturnType } from '#schema/returning';
import { type Opened, openDialog, PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';
import type { Reward } from '#ui/reward/keepers';
import type { ReturnManager } from './returning.api';

export interface WelcomeData {
  /** Called when the player has seen the welcome to its end. */
  closeCb(): void;
}

export interface LevelSelectData {
  /** Draws at once. */
  quickSelect: boolean;
  /** Called when the player leaves without playing. */
  cancelCb?: (() => void) | undefined;
}

const FOLDER = 'pop-dialog/dialog-return-player/prefab';

export const popCfg = {
  welcome: new ResStruct<WelcomeData>(`${FOLDER}/dialog-return-welcome`),
  levelSelect: new ResStruct<LevelSelectData>(`${FOLDER}/dialog-return-level-select`),
};

export const BEGIN_BUTTON = `${FOLDER}/return-player-begin-btn`;

/** The actions that are reported to the analytics. */
export enum ReturnReportUserAction {
  None = 0,
  Login = 1,
  Welcome = 2,
  GetReward = 3,
}

enum ReturnLevelAction {
  None = 0,
  SelectSucc = 1,
  StartLevel = 2,
  UseProp = 3,
}

enum ReturnLevelStatus {
  None = 0,
  Win = 1,
  Fail = 2,
}

/** Knows whether this is a returning player, and the state of the lottery of levels. */
export class ReturnDataManager implements ReturnManager {
  static readonly instance = new ReturnDataManager();

  /** The levels on the reel. */
  maps: readonly DrawMapInfo[] = [];
  selectMap: DrawMapInfo | undefined;
  leftSelectTimes = 0;
  private readonly lotteries = new UpToDate();

  get isReturnPlayer(): boolean {
    return player.back_flow_type > EReturnType.Normal;
  }

  get isGM(): boolean {
    return player.back_flow_type === EReturnType.GM;
  }

  /** The costume that the welcome brings. 0 means that there is no welcome. */
  get returnSkin(): number {
    return player.back_flow_skin;
  }

  private get gift(): Reward[] {
    return [{ ItemId: this.returnSkin, ItemType: ItemType.skin, ItemCount: 1 }];
  }

  get isCdMap(): boolean {
    return this.selectMap?.type === EDrawMapType.EDrawMapTypeCountdown;
  }

  // ---------------------------------------------------------------- the server

  /** Tells the server about the welcome, for which it grants the costume. Returns undefined without an answer. */
  async reqReturnWelcomeAnimStatus(): Promise<boolean | undefined> {
    const { gift, returnSkin } = this;
    if (returnSkin === 0) return false;
    const coming = ask('logic', new C2LS_ViewedBackFlowSkin(), LS2C_ViewedBackFlowSkin_Ack);
    const { ack, failure } = await claim(coming, () => gift);
    return ack ? true : failure.kind === 'refused' ? false : undefined;
  }

  /** Fetches the state of the lottery. */
  reqReturnLevelSelectMap(): Promise<Answer<LS2C_BackFlowDrawMapsInfo_Ack>> {
    return this.lotteries.ask(
      () => ask('logic', new C2LS_BackFlowDrawMapsInfo(), LS2C_BackFlowDrawMapsInfo_Ack),
      ({ ack }) => {
        this.maps = ack.maps;
        this.leftSelectTimes = ack.leftDrawNum;
        this.selectMap = ack.currentMap;
      },
    );
  }

  /** Draws a level. */
  async reqSelectMap(): Promise<boolean> {
    const { ack, failure } = await ask('logic', new C2LS_BackFlowDrawMap(), LS2C_BackFlowDrawMap_Ack, {
      toasts: { NotEnough: '选关次数不足', else: '选关失败，请稍后重试' },
    });
    this.lotteries.changed();
    if (ack) {
      this.leftSelectTimes = ack.leftDrawNum;
      this.selectMap = ack.currentMap;
      this.reportLevel({ action: ReturnLevelAction.SelectSucc });
    } else if (failure.ack?.code === LS2C_BackFlowDrawMap_Ack.AckCode.NotEnough) {
      this.forgetLottery();
      PopManagerNew.instance.close(popCfg.levelSelect);
    }
    return ack !== undefined;
  }

  /** There is nothing to draw or to win any more. */
  forgetLottery(): void {
    this.leftSelectTimes = 0;
    this.selectMap = undefined;
  }

  // ---------------------------------------------------------------- the dialogs

  /**
   * Shows the welcome, its costume, and the lottery if the player is still in the hall. A dialog that can't be loaded
   * is left out. Resolves when the last one has closed, or when the welcome was cut off.
   */
  async openReturnWelcomeAnim(): Promise<void> {
    const { gift } = this;
    let isOver = false;
    const closeCb = (): void => {
      isOver = true;
    };
    await openDialog(popCfg.welcome, { closeCb }, { inTurn: true, onLost: closeCb }).closed;
    if (!isOver) return;
    this.reportUserAction(ReturnReportUserAction.GetReward);
    await ItemDataManager.instance.showBooked(gift);
    const isAway = ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN;
    if (this.selectMap || !this.isReturnPlayer || isAway) return;
    await this.openReturnLevelSelect()?.closed;
  }

  openReturnLevelSelect(quickSelect = false, cancelCb?: () => void): Opened | undefined {
    if (this.isGM || !this.selectMap) return openDialog(popCfg.levelSelect, { quickSelect, cancelCb });
    tell('你已经选过关了');
    cancelCb?.();
    return undefined;
  }

  // ---------------------------------------------------------------- the level

  startReturnLevel(): void {
    // Emitted first, so that nothing else pops up when the dialogs close.
    GameTypeChangeEvent.emit(GAMETYPE.GAME_ReturnLevel);
    PopManagerNew.instance.closeAll();
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAME_ReturnLevel);
    this.reportLevel({ action: ReturnLevelAction.StartLevel });
  }

  finishReturnLevel(): void {
    this.reportLevel({ status: ReturnLevelStatus.Win });
    this.selectMap = undefined;
  }

  reportFail(): void {
    this.reportLevel({ status: ReturnLevelStatus.Fail });
  }

  reportUseProp(): void {
    this.reportLevel({ action: ReturnLevelAction.UseProp });
  }

  reportUserAction(action = ReturnReportUserAction.None): void {
    reportTACommon('reflux_user', { action });
  }

  private reportLevel(what: { action: ReturnLevelAction } | { status: ReturnLevelStatus }): void {
    reportTACommon('reflux_level', { mapId: this.selectMap?.id ?? 0, ...what });
  }
}
