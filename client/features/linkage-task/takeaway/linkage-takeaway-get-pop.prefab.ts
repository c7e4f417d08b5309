/*
 * Builds the gift dialog for the partner's red packet and reports two moments of it: its loading
 * and the tap that takes the packet. The prefab function makes the views and hands the light and
 * both buttons to the component. There `onLoad` wires the taps, and `init` starts the sound, the
 * light and the pop-in of the buttons.
 */
import { Audio } from '#core/sound/audio';
import { prefab } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import { picture, text, textButton } from '#ui/kit';
import { popIn } from '#ui/motion';
import { floating, GIFT_ATLAS, gift } from '#ui/reward/gift-views';
import type { Light } from '#ui/reward/light';
import { texts } from '#ui/theme';
import { reportTakeaway, TakeawayAction } from '../linkage-res';
import { LinkageTaskMgr } from '../linkage-task-mgr';

/** Shows the partner's red packet as a gift. Players take it in the partner's app. */
class LinkageTakeawayGetPop extends UiDialog {
  bgFlashSP!: Light;
  sureBtn!: UiButton;
  closeBtn!: UiButton;

  protected override onLoad(): void {
    reportTakeaway(TakeawayAction.RedPacket);
    this.sureBtn.onClick(() => {
      // The report goes out before the jump, and the dialog closes without waiting for the jump to
      // succeed.
      reportTakeaway(TakeawayAction.TakeRedPacket);
      LinkageTaskMgr.instance.jumpTakeaway();
      this.close();
    }, SECOND);
    this.closeBtn.onClick(() => this.close(), SECOND);
  }

  override init(): void {
    Audio.playAudioMusic('audio/sound/Unlock_Tufflo.mp3');
    this.bgFlashSP.shine();
    popIn(this.sureBtn.node, { delay: 1, seconds: 0.5, easing: 'elasticOut' });
    // Starts 0.2 seconds after the other button, so the way back settles last, at 1.2 + 0.5 = 1.7
    // seconds.
    popIn(this.closeBtn.node, { delay: 1.2, seconds: 0.5, easing: 'elasticOut' });
  }
}

export default prefab(
  () => {
    const { node, light, confirm } = gift('dialog-takeaway-linkage-get-pop', '获得奖励');
    picture(floating(node, 130), 'takeaway/packet');
    text(node, '咪波外卖红包', texts.title, { y: -168 });
    confirm.label.text = '前往领取';
    confirm.node.y = -340;
    const closeBtn = textButton(node, '返回', { y: -480 }).button;
    return node.add(LinkageTakeawayGetPop, { bgFlashSP: light, sureBtn: confirm.button, closeBtn }).node;
  },
  GIFT_ATLAS,
  'takeaway',
);
