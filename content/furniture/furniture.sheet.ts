/*
 * Lays out every piece of furniture as an icon on one sheet, six to a row, with its name 74 lower
 * on y.
 */
import { Label, Node, prefab } from '#engine';
import { fill, picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { files } from '../tables/planet-furniture';

const pieces = files!['data/gd_planet_furniture_data.json'] as { res: string; name: string }[];

/** Every piece of furniture with its name. */
export default prefab(() => {
  const sheet = new Node('furniture');
  fill(sheet, colours.sky, { width: 750, height: 1624 });
  for (const [index, { res, name }] of pieces.entries()) {
    // Centres six columns on x 0: index 0 gives -310, index 5 gives 310.
    const x = ((index % 6) - 2.5) * 124;
    const y = 580 - Math.floor(index / 6) * 162;
    picture(sheet, `planet-furniture/icon/${res}`, { x, y, scale: 0.78 });
    sheet.addChild(new Node({ x, y: y - 74, tint: colours.ink })).add(Label, { text: name, size: 20 });
  }
  return sheet;
}, 'planet-furniture-icons');
