/*
 * Builds the dialog that asks a winner to share to their WeChat status, and hands its buttons and
 * mibo to DialogChallengeSuccShare.
 */
import { prefab } from '#engine';
import { button, dialog, text, textButton } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { DialogChallengeSuccShare } from './dialog-challenge-succ-share';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-challenge-succ-share', '分享到状态！', 605, 680);
  const mibo = miboFigure(panel, { y: 10, scale: 0.78 });
  const words = '你的操作如此丝滑，分享到你的微信状态，让大家看到你的骚操作。';
  text(panel, words, texts.line, { name: 'words', y: -48, width: 480, wrap: true });
  const shareBtn = button(panel, '分享状态', { name: 'share', size: 'large', y: -210 });
  const refuse = textButton(panel, '不,谢谢', { name: 'refuse', y: -400 });
  // The refusal is a close button like the cross, so both leave by the same way and count as the
  // same step.
  node.add(DialogChallengeSuccShare, { popNode: panel, closeBtnArray: [close, refuse.button], shareBtn, mibo });
  return node;
});
