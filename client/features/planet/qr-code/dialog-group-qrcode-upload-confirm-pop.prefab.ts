/*
 * Lays out the confirmation before a group code is uploaded, with one blank description and one
 * button. The cross is the way to back out, as there is no cancel button.
 */
import { prefab } from '#engine';
import { button, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogGroupQrcodeUploadConfirmPop } from './qr-code-dialogs';
import { qrCodeFrame } from './qr-code-frame';

export default prefab(() => {
  const { node, panel, close, buttons } = qrCodeFrame('dialog-group-qrcode-upload-confirm-pop', 660);
  return node.add(DialogGroupQrcodeUploadConfirmPop, {
    popNode: panel,
    closeBtnArray: [close],
    descLabel: text(panel, '', texts.body, { y: -96 }),
    confirmBtn: button(buttons, '确 定').button,
  }).node;
}, 'planet-info');
