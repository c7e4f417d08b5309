/*
 * Draws a sheet of the camps in three columns, each big sign with a dressed figure 210 below it.
 */
import { Node, prefab } from '#engine';
import { CAMPS, costumeOfCamp } from '#schema/zodiac';
import { fill, picture } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { colours } from '#ui/theme';
import { iconPath } from './zodiac-icons';

/** Each sign above the costume of its camp. */
export default prefab(() => {
  const node = new Node('signs');
  fill(node, colours.cream, { width: 750, height: 1624 });
  for (const camp of CAMPS) {
    // Columns lie 245 apart and rows 328. Camp 5 falls in the middle column of the second row, at
    // x 0 and y 207.
    const [x, y] = [((camp - 1) % 3) * 245 - 245, 535 - Math.floor((camp - 1) / 3) * 328];
    picture(node, iconPath('big', camp), { x, y, scale: 0.56 });
    miboFigure(node, { x, y: y - 210, scale: 0.42 }).wear(costumeOfCamp(camp));
  }
  return node;
}, 'zodiac-signs');
