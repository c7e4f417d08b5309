/*
 * Lays out the dialog in which a player types the coordinates of a place to travel to, and shows
 * what the journey costs. The layout does nothing by itself: boxes and buttons are passed to the
 * dialog's component at the end.
 */
import { type Node, prefab } from '#engine';
import { ItemId } from '#schema/items';
import { uiItem } from '#ui/item/item-views';
import { button, dialog, input, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogMiboWorldMove } from './dialog-mibo-world-move';

/** The longest coordinate that players can type. No place on the map needs more digits, and a message holds these. */
const DIGITS = 8;

function coordinate(ticket: Node, name: string, words: string, y: number) {
  text(ticket, words, texts.line, { x: -244, y, anchorX: 0 });
  // `Object.assign` returns the box itself, so the caller gets the real input with its limit set.
  return Object.assign(input(ticket, '点击输入', { name, x: 106, y, width: 280 }), { maxLength: DIGITS });
}

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-mibo-world-move', '传送', 640, 790);
  const ticket = picture(panel, 'world-dialogs/ticket', { name: 'ticket', y: 56 }).node;
  uiItem(ticket, 84, ItemId.WorldMoveCard, { name: 'cards', x: 198, y: 164 }).showX = true;
  text(ticket, '请在下方输入坐标', texts.body, { y: 24 });
  const xEdit = coordinate(ticket, 'x-edit', '输入横坐标:', -66);
  const yEdit = coordinate(ticket, 'y-edit', '输入纵坐标:', -168);
  const go = button(panel, '传送', { name: 'go', size: 'large', paint: 'mint', width: 420, y: -288 });
  // Moves the word to the left, to make room for the card and the "-1" beside it.
  go.label.node.x = -70;
  // Only the item's own count is made invisible. The picture stays, and the text below states the
  // price.
  uiItem(go.node, 64, ItemId.WorldMoveCard, { x: 52, y: 6 }).countLabel.node.opacity = 0;
  text(go.node, '-1', texts.tab, { x: 112, y: 4 });
  return node.add(DialogMiboWorldMove, { popNode: panel, closeBtn: close, moveBtn: go.button, xEdit, yEdit }).node;
}, 'world-dialogs');
