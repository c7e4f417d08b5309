/*
 * Lays out the question that comes before automatic removal is switched on, and hands its buttons
 * to `DialogAutoKickOutConfirm`.
 */
import { prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogAutoKickOutConfirm } from './dialog-auto-kick-out-confirm';

const BODY = '星球优化，开启后将会自动把15天及以上未登录星球的玩家踢出星球。';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-auto-kick-out-confirm', '星球优化', 605, 610);
  picture(panel, 'confirm/ufo', { y: 130 });
  text(panel, BODY, texts.line, { y: -62, width: 500, wrap: true, align: 'left' });
  // Refusing is the same as closing: this button joins the cross in `closeBtnArray` and never
  // reaches the callback.
  const cancel = button(panel, '取消', { width: 240, paint: 'white', x: -130, y: -212 }).button;
  const confirmBtn = button(panel, '确认开启', { width: 240, x: 130, y: -212 }).button;
  return node.add(DialogAutoKickOutConfirm, { popNode: panel, closeBtnArray: [close, cancel], confirmBtn }).node;
}, 'confirm');
