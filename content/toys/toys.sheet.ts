/*
 * Loads three skeletons and sets out their animations in a grid, one playing figure for each
 * animation.
 */
import { assets, Node, prefab, Skeleton, SkeletonData } from '#engine';

const all = await Promise.all(
  ['match/prop-show', 'match/gold-guide', 'match/ufo'].map((path) => assets.load(path, SkeletonData)),
);

/** Every movement of the figures that aren't mibos. */
export default prefab(() => {
  const sheet = new Node('toys');
  const shown = all.flatMap((data) => data.animationNames.map((play) => ({ data, play })));
  shown.forEach(({ data, play }, index) => {
    // The columns lie at -185 and 185. Index 3 is on the right in the second row, at 560 - 220 =
    // 340.
    const place = { x: ((index % 2) - 0.5) * 370, y: 560 - Math.floor(index / 2) * 220, scale: 0.8 };
    sheet.addChild(new Node(place)).add(Skeleton, { data }).play(play, 0);
  });
  return sheet;
});
