/*
 * Lays out the dialog for the guild's group code: a description, a fainter line for the expiry,
 * and buttons to view and to upload. Both labels start blank for DialogGroupQrcodePop to fill.
 */
import { prefab } from '#engine';
import { button, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { DialogGroupQrcodePop } from './qr-code-dialogs';
import { qrCodeFrame } from './qr-code-frame';

export default prefab(() => {
  const { node, panel, close, buttons } = qrCodeFrame('dialog-group-qrcode-pop', 660);
  return node.add(DialogGroupQrcodePop, {
    popNode: panel,
    closeBtnArray: [close],
    descLabel: text(panel, '', texts.line, { y: -76 }),
    expiryLabel: text(panel, '', faded(texts.note), { y: -130 }),
    revealBtn: button(buttons, '查看', { paint: 'lilac' }).button,
    confirmBtn: button(buttons, '上传').button,
  }).node;
}, 'planet-info');
