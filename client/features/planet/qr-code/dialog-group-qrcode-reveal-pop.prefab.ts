/*
 * Lays out the dialog that tells a member what to type in the customer service chat to receive the
 * group's code. The text to type goes into the framed label between the two fixed lines, and
 * cancelling counts as closing.
 */
import { prefab } from '#engine';
import { button, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogGroupQrcodeRevealPop } from './qr-code-dialogs';
import { qrCodeFrame } from './qr-code-frame';

export default prefab(() => {
  const { node, panel, close, buttons } = qrCodeFrame('dialog-group-qrcode-reveal-pop', 770);
  text(panel, '在客服会话中输入', texts.line, { y: -10 });
  const descLabel = text(well(panel, 440, 84, { y: -88 }), '', texts.heading);
  text(panel, '即可获取球长上传的群二维码', texts.line, { y: -168 });
  const closeBtnArray = [close, button(buttons, '取消', { paint: 'white' }).button];
  const confirmBtn = button(buttons, '确定').button;
  return node.add(DialogGroupQrcodeRevealPop, { popNode: panel, closeBtnArray, descLabel, confirmBtn }).node;
}, 'planet-info');
