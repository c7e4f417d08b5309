import { GetRaceRushActResItemsEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { checkBackFlowFirstDay } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { EActEntranceContainerType, EActPriority, EActSceneType, EActState, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { DynamicAct } from '#live/act/dynamic-act';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { ItemType } from '#schema/items';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Returning } from '../returning/returning.api';
import { ERaceCarActivityMask, RaceCarDataMgr } from './race-car-data-mgr';
import { ENTRANCE, GAS_ICON, popRes, raceView } from './race-car-res';

const data = RaceCarDataMgr.instance;

/** The car race's sticker in the hall, and its welcome. */
export class RaceCarMainAct extends DynamicAct {
  readonly actType = EActType.RaceCar;
  readonly activityType = EActivityType.RaceCarActivity;
  override readonly entranceShowInPre = true;
  override readonly entranceShowInSettle = true;
  override readonly eventConfigs = [this.event(EActPriority.RaceCarWelcome, '拉力赛开始弹窗')];
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopRight, 11)];
  /** On their first day, returning players see nothing of the race until they have fuel. */
  private isGetResItem = false;

  override initAct(): Promise<void> {
    GetRaceRushActResItemsEvent.on(this.onGetResItem, this);
    return super.initAct();
  }

  override updateActState(scene: EActSceneType): EActState {
    return scene === EActSceneType.MainScene ? this.actState : EActState.Inactive;
  }

  override async onClickEntrance(): Promise<boolean> {
    if (this.status === EActivityStatus.Pre) openDialog(popRes.welcomePop);
    else if (this.status === EActivityStatus.Effective) NavigateToGameTypeEvent.emit(raceView);
    else if (this.status === EActivityStatus.Settle) return this.enterSettlement();
    return true;
  }

  protected override onActInfoStatusToPre(): void {
    this.lookForFuel();
  }

  protected override onActInfoStatusToEffective(): void {
    this.lookForFuel();
    if (!data.checkShowWelcome()) return;
    this.popUp(EActPriority.RaceCarWelcome, popRes.welcomePop, () => {
      if (this.status !== EActivityStatus.Effective) return null;
      data.setShowWelcome(true);
      return this.isGetResItem ? {} : null;
    });
  }

  protected override onActInfoStatusToSettle(): void {
    this.lookForFuel();
  }

  protected override getEntranceBlockState(): boolean {
    return !this.isGetResItem;
  }

  private lookForFuel(): void {
    const isJustBack = use(Returning)?.isReturnPlayer && checkBackFlowFirstDay();
    this.isGetResItem = !isJustBack || !!data.activityMask?.getValueAt(ERaceCarActivityMask.isReturnPlayerGetResItem);
  }

  private onGetResItem(ids: readonly number[]): void {
    if (!ids.some((id) => ItemDataManager.instance.getItemOnceCf(id)?.itemType === ItemType.raceCarFuel)) return;
    this.isGetResItem = true;
    if (use(Returning)?.isReturnPlayer)
      data.activityMask?.changeMaskValueAt(true, ERaceCarActivityMask.isReturnPlayerGetResItem);
    const itemIconUrls = Array<string>(5).fill(GAS_ICON);
    ActMaster.instance.addFlyItemParam({ sceneType: EActSceneType.MainScene, actType: this.actType, itemIconUrls });
  }

  /** The close may have given the player a lane that the last room hadn't: so it is asked for anew. */
  private async enterSettlement(): Promise<boolean> {
    if (!data.getRoomInfo()) tell('正在获得活动信息，请稍后');
    try {
      await data.reqRoomInfo();
    } catch {
      tell('获取活动信息失败，请稍后重试');
      return false;
    }
    // The player may have gone elsewhere meanwhile.
    if (ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN) return false;
    const own = data.getRoomInfo()?.runWays.find(({ user }) => user?.userId === getUserData().userID);
    if (own?.user?.score) NavigateToGameTypeEvent.emit(raceView);
    else openDialog(ResConfig.activitySettle);
    return true;
  }
}
