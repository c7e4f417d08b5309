import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { getHostAppId, isInsideQQ } from '#host/sdk';
import { EActEntranceContainerType, EActState, EActType } from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { Invite } from '../invite/invite.api';

export const QQ_ENTRANCE = 'pop-dialog/dialog-share-award/prefab/qq-share-award-btn';

/** Shows the entrance to players inside QQ, while the invitation runs. */
export class QqShareAct extends DynamicAct {
  readonly actType = EActType.QqShareAct;
  readonly activityType = EActivityType.QQInviteActivity;
  override readonly entranceConfigs = [this.entrance(QQ_ENTRANCE, EActEntranceContainerType.TopLeft, 22)];

  override getRemainTimeStr(): string {
    return '';
  }

  override onClickEntrance(): void {
    openDialog(ResConfig.shareAwardPop);
  }

  protected override onActInfoStatusToEffective(): void {
    reportTACommon('invitation', { award: getHostAppId() });
    if (isInsideQQ()) void use(Invite)?.reqInviteInfo();
  }

  protected override getActCurState(): EActState {
    const isOn = this.status === EActivityStatus.Pre || (this.status === EActivityStatus.Effective && isInsideQQ());
    return isOn ? super.getActCurState() : EActState.Inactive;
  }
}
