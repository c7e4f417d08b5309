/*
 * Puts the partner's button into the hall and queues its dialog as a greeting while the player
 * hasn't seen it. The button itself never marks the greeting as seen; the dialog does that when it
 * is shown during the event.
 */
import { MainBtnBase } from '#live/button/main-btn-base';
import { mainBtnPrefab } from '#live/entrance/sticker';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { EActivityStatus } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { closeTakeaway } from '../linkage-dialogs';
import { popRes, reportTakeaway, TakeawayAction } from '../linkage-res';
import { LinkageTaskMgr } from '../linkage-task-mgr';

const key = popRes.takeaway.activiy;

/** The partner's button in the hall. */
class LinkageTakeawayLaunchBtn extends MainBtnBase {
  override isShowInPre = true;
  protected override _activityType = LinkageTaskMgr.LinkageTakeawayType;

  protected override checkOpen(): boolean {
    return LinkageTaskMgr.instance.enableAcivity();
  }

  protected override btnClick(): void {
    reportTakeaway(TakeawayAction.Entrance);
    openDialog(key);
  }

  protected override doOpen(): void {
    const greetings = MainAutoPopShowQueueMgr.instance;
    greetings.isTakeawayLinkagePop = LinkageTaskMgr.instance.needPopJumpTakeaway();
    // doOpen may run more than once, and the check of the key keeps the greeting from being queued
    // twice.
    if (!greetings.isTakeawayLinkagePop || greetings.hasFunc(key)) return;
    // The mask was read above, when the greeting was queued; it isn't tested again when its turn
    // comes.
    greetings.addFunc({ key, func: () => openDialog(key, {}, { inTurn: true }) });
  }

  protected override onStatusChange(status: EActivityStatus): void {
    // The dialogs stand apart from the button and have to be closed on their own when the run
    // settles.
    if (status === EActivityStatus.Settle) closeTakeaway();
  }
}

export default mainBtnPrefab(
  LinkageTakeawayLaunchBtn,
  { name: '外卖红包', picture: 'takeaway/entrance', paint: 'sun' },
  'takeaway-entrance',
);
