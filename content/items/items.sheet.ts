/*
 * Lays the items' pictures and names out on a prefab, in list order, seven to a row.
 */
import { Label, Node, prefab } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { items } from './items';

/** Every item with its name. */
export default prefab(() => {
  const sheet = new Node('items');
  for (const [index, { icon, name }] of items.entries()) {
    // Index 9 is column 2, row 1: x -104, y 440.
    const x = ((index % 7) - 3) * 104;
    const y = 590 - Math.floor(index / 7) * 150;
    picture(sheet, `item/image/${icon}`, { x, y });
    sheet.addChild(new Node({ x, y: y - 64, tint: colours.ink })).add(Label, { text: name, size: 18 });
  }
  return sheet;
}, 'items');
