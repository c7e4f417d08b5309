/*
 * Builds the dialog that shows a finished post once more before it is sent. The script writes the
 * post onto the blank ticket from `draft`. The dialog's own close button and 取消 are handed over
 * together as closing buttons, which leaves 发送 with a handler of its own.
 */
import { prefab } from '#engine';
import { PlanetOfferCfg } from '#schema/planet-offer';
import { button, dialog, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { DialogOfferSendConfirm } from './dialog-offer-send-confirm';
import { draft } from './draft';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-offer-send-confirm', '确定吗', 660, 560);
  text(panel, '确定发送这条内容吗?', texts.body, { y: 166 });
  const words = draft(panel, 36);
  const tip = `(※每${PlanetOfferCfg.SendHourGap}小时只能发送一条)`;
  text(panel, tip, faded(texts.note), { y: -84 });
  const closeBtnArray = [close, button(panel, '取消', { paint: 'white', x: -142, y: -184 }).button];
  const sendBtn = button(panel, '发送', { x: 142, y: -184 }).button;
  return node.add(DialogOfferSendConfirm, { popNode: panel, closeBtnArray, words, sendBtn }).node;
}, 'planet-offer');
