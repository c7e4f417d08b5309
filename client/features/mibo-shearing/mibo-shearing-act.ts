import {
  type ActEventConfig,
  EActEntranceContainerType,
  EActPriority,
  EActSceneType,
  EActState,
  EActType,
} from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { DynamicAct } from '#live/act/dynamic-act';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { MiboShearingDataManager } from './mibo-shearing-data-manager';
import { ENTRANCE, resConfig, TITLE } from './shearing-config';

const data = MiboShearingDataManager.instance;

/** The hunt's sticker, and the hand that points at it once. */
export class MiboShearingAct extends DynamicAct {
  readonly actType = EActType.MiboShearing;
  readonly activityType = EActivityType.ShearingActivity;
  override readonly actSwitchKey = 'mibo_shearing_open';
  override readonly eventConfigs = [this.event(EActPriority.MiboShearing, TITLE)];
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopRight, 21)];

  override enterScene(): void {
    this.checkFocusGuideEvent();
  }

  override onClickEntrance(): boolean {
    if (this.actState !== EActState.Active) return false;
    openDialog(resConfig.MiboShearingMain);
    return true;
  }

  override async onFocus(event: ActEventConfig): Promise<void> {
    data.setHaveGuide();
    data.event.showGuide.emit();
    this.onUnFocus(event);
  }

  /** Asks for the hand when the player comes back to the hall, and not at the game's start. */
  checkFocusGuideEvent(): void {
    const isBack = ActMaster.instance.getSceneEnterCount(EActSceneType.MainScene) >= 2;
    if (isBack && data.hasEntrance && this.actState === EActState.Active && !data.checkHaveGuide())
      this.requestFocus(EActPriority.MiboShearing);
  }

  protected override getActCurState(): EActState {
    return this.status === EActivityStatus.Effective ? EActState.Active : EActState.Inactive;
  }

  protected override onActInfoStatusToEffective(): void {
    data.event.loadBtnFinish.off(this.checkFocusGuideEvent, this);
    data.event.loadBtnFinish.on(this.checkFocusGuideEvent, this);
    // The daily game's progress bar needs this to show where players win scissors.
    void ActivityDataMgr.instance.reqActivityInfo(this.activityType);
  }
}
