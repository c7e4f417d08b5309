/*
 * Builds the dialog that lists the chance of each prize of the wheel. The words are fixed text, so
 * they have to be changed together with the wheel's weights; the five chances add up to 100%.
 */
import { prefab } from '#engine';
import { ItemId } from '#schema/items';
import { UiDialogCloseable } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { dialog, text, well } from '#ui/kit';
import { texts } from '#ui/theme';

const LINE = 76;
/** The chance of each prize: the sum of its weights in the wheel's table. */
const CHANCES = [
  [ItemId.PlanetCoin, '星球币：13.10%'],
  [160001, '萝卜 ：19.50%'],
  [160002, '铃铛 ：22.50%'],
  [160003, '咪波毛 ：34.40%'],
  [160004, '奶瓶 ：10.50%'],
] as const;

export default prefab(() => {
  const { node, panel, close, veil } = dialog('dialog-planet-slot-rule', '概率公示', 605, 620);
  text(panel, '轮盘中物品获得概率分别为：', texts.line, { y: 196 });
  const table = well(panel, 480, 5 * LINE + 30, { y: -54 });
  for (const [index, [id, words]] of CHANCES.entries()) {
    // Centres five rows: y runs from 152 through 0 to -152. Another row needs a new middle index
    // and a higher well.
    const y = (2 - index) * LINE;
    itemIcon(table, 62, { x: -160, y }).init({ id });
    text(table, words, texts.body, { anchorX: 1, x: 190, y });
  }
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close], veil }).node;
});
