/*
 * Builds the dialog for choosing a wording: a column without rows, a blank ticket as preview, and
 * a send button. The number of rows depends on the player's role, so none are made here; the
 * script calls `makeItem` once for each wording that it offers.
 */
import { Layout, Node, prefab } from '#engine';
import { button, dialog, row, text, tickBox } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogOfferSend, OfferSendItem } from './dialog-offer-send';
import { draft } from './draft';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-offer-send', '发送喊话', 660, 900);
  text(panel, '选择广播内容', texts.body, { y: 340 });
  const choices = panel.addChild(new Node({ name: 'choices', width: 590, anchorY: 1, y: 298 }));
  choices.add(Layout, { flow: 'column', spacingY: 8 });
  const makeItem = (): OfferSendItem => {
    const line = row(choices, 590, 90, { name: 'choice' });
    const label = text(line, '', texts.line, { x: -196, y: 3, anchorX: 0 });
    return line.add(OfferSendItem, { label, mark: tickBox(line, { x: -244, y: 3 }).mark });
  };
  const parts = {
    makeItem,
    preview: draft(panel, -190),
    sendBtn: button(panel, '发送', { y: -352, width: 320 }).button,
  };
  return node.add(DialogOfferSend, { popNode: panel, closeBtnArray: [close], ...parts }).node;
}, 'planet-offer');
