/*
 * Builds the table of what a random chest may hold, with the count and the chance of each thing.
 * The rows come from the static randomChest list, so nothing is requested, and the plain closeable
 * dialog is enough: the cross and the confirm button both just close it.
 */
import { prefab } from '#engine';
import { randomChest } from '#schema/packages';
import { UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { itemIcon } from '#ui/item/item-views';
import { button, dialog, fill, text, well } from '#ui/kit';
import { colours, texts } from '#ui/theme';

const PITCH = 60;
const COLUMNS = { 奖品名称: -170, 奖品数量: 36, 获得概率: 196 };

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-random-gift-notice', '随机宝箱', 660, 1000);
  // One row more than there are entries, for the headings, and 24 of margin.
  const table = well(panel, 590, (randomChest.length + 1) * PITCH + 24, { y: 40 });
  // Centres the rows around 0. With 5 entries the headings are at 150 and the last row is at 150 -
  // 5 * 60 = -150.
  const top = (randomChest.length * PITCH) / 2;
  for (const [words, x] of Object.entries(COLUMNS)) text(table, words, texts.link, { x, y: top });
  for (const [index, { id, count, percent }] of randomChest.entries()) {
    const y = top - (index + 1) * PITCH;
    if (index % 2 === 0) fill(table, colours.cream, { y, width: 560, height: PITCH });
    itemIcon(table, 48, { x: -240, y }).init({ id });
    text(table, ItemDataManager.instance.getItemOnceCf(id)?.itemName ?? '', texts.line, { x: -202, y, anchorX: 0 });
    text(table, `${count}`, texts.line, { x: COLUMNS.奖品数量, y });
    text(table, `${percent}%`, texts.line, { x: COLUMNS.获得概率, y });
  }
  const sure = button(panel, '确定', { name: 'confirm', y: -408 }).button;
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close, sure] }).node;
});
