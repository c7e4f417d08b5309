/*
 * Builds the dialog with the code that players scan to pay in WeChat. The sprite starts without a
 * picture, and the component's `init` fills it for each order.
 */
import { Node, prefab, Sprite } from '#engine';
import { dialog, picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { DialogQrCodePay } from './dialog-qr-code-pay';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-qr-code-pay', '购买星球币', 605, 740);
  picture(panel, 'pay/scanner', { y: 50 });
  const code = panel
    .addChild(new Node({ name: 'code', y: 50, width: 370, height: 370 }))
    .add(Sprite, { autoSize: false });
  text(panel, '请用手机微信扫码支付', texts.body, { y: -218 });
  const note = faded(texts.note);
  // It wraps because `init` may put the end date in front of this text.
  const expiry = text(panel, '超时自动过期', note, { name: 'expiry', y: -290, width: 500, wrap: true });
  return node.add(DialogQrCodePay, { popNode: panel, closeBtnArray: [close], code, expiry }).node;
}, 'pay');
