/*
 * Lays out the dialog that advertises a game: four pictures in one place, an award of 300 planet
 * coins and a button, all handed to ZandorCpsPop.
 */
import { prefab } from '#engine';
import { ItemId } from '#schema/items';
import { itemIcon } from '#ui/item/item-views';
import { button, dialog, picture, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { ZandorCpsPop } from './zandor-cps-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-zandor-cps', '新游推荐', 605, 800);
  // ZandorCpsPop compares the position in this list with the type, so picture 2 must stay at index
  // 2.
  const bgList = [0, 1, 2, 3].map(
    (type) => picture(panel, `zandor-cps/${type}`, { name: `game-${type}`, y: 116 }).node,
  );
  const award = well(panel, 280, 96, { name: 'award', y: -152 });
  itemIcon(award, 72, { x: -66 }).init({ id: ItemId.PlanetCoin });
  text(award, 'x300', texts.heading, { x: 36 });
  const btn = button(panel, '前往体验', { size: 'large', y: -292 }).button;
  return node.add(ZandorCpsPop, { popNode: panel, closeBtnArray: [close], btn, bgList }).node;
}, 'zandor-cps');
