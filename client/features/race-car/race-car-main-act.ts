/*
 * Connects the race to the hall: it places the entrance, decides what a tap on it opens, and pops
 * up the welcome when the race becomes effective. A tap follows the status: the welcome before the
 * start, the road while the race runs, the settlement afterwards. The room and the memory of the
 * welcome live in the shared `RaceCarDataMgr`, so this class keeps no state of its own about them.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { EActEntranceContainerType, EActPriority, EActSceneType, EActState, EActType } from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { watchPlace } from '#live/watch-place';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { ItemType } from '#schema/items';
import { openDialog } from '#ui/dialog';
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
  protected override readonly firstThings = {
    type: ItemType.raceCarFuel,
    icon: GAS_ICON,
    count: 5,
    bit: ERaceCarActivityMask.isReturnPlayerGetResItem,
    mask: () => data.activityMask,
  };

  /**
   * The act's own state counts only in the main scene; in any other scene the act is inactive.
   */
  override updateActState(scene: EActSceneType): EActState {
    return scene === EActSceneType.MainScene ? this.actState : EActState.Inactive;
  }

  override async onClickEntrance(): Promise<boolean> {
    if (this.status === EActivityStatus.Pre) openDialog(popRes.welcomePop);
    else if (this.status === EActivityStatus.Effective) NavigateToGameTypeEvent.emit(raceView);
    else if (this.status === EActivityStatus.Settle) return this.enterSettlement();
    return true;
  }

  protected override onActInfoStatusToEffective(): void {
    if (!data.checkShowWelcome()) return;
    this.popUp(EActPriority.RaceCarWelcome, popRes.welcomePop, () => {
      // Checked again here, since the status can change between the request and this callback. The
      // welcome is marked as shown only past this point.
      if (this.status !== EActivityStatus.Effective) return null;
      data.setShowWelcome(true);
      return this.isGetResItem ? {} : null;
    });
  }

  /** When the race closed, unclaimed fuel may have given the player a lane. So this fetches the room anew. */
  private async enterSettlement(): Promise<boolean> {
    // Taken before the wait, so that a player who has moved on meanwhile isn't pulled to another
    // view.
    const isStillHere = watchPlace();
    // With a room already at hand the refresh runs without this toast.
    if (!data.getRoomInfo()) tell('正在获得活动信息，请稍后');
    try {
      await data.reqRoomInfo();
    } catch {
      tell('获取活动信息失败，请稍后重试');
      return false;
    }
    if (!isStillHere()) return false;
    const own = data.getRoomInfo()?.runWays.find(({ user }) => user?.userId === getUserData().userID);
    // A lane with a score of 180 leads to the road. No lane, or a score of 0, leads to the dialog.
    if (own?.user?.score) NavigateToGameTypeEvent.emit(raceView);
    else openDialog(ResConfig.activitySettle);
    return true;
  }
}
