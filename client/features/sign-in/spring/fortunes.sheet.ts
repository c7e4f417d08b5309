/*
 * Lays out all fortune pictures in rows of five, with the frames below, to compare them at a
 * glance.
 */
import { Node, prefab } from '#engine';
import { picture } from '#ui/kit';

const paths = Array.from({ length: 31 }, (_, index) => `pop-dialog/dialog-spring-sign/bless/${index + 1}`);

/** The pictures of all fortunes, and their three frames. */
export default prefab(
  () => {
    const sheet = new Node('fortunes');
    for (const [index, path] of paths.entries())
      picture(sheet, path, { x: ((index % 5) - 2) * 148, y: 570 - Math.floor(index / 5) * 150, scale: 0.43 });
    for (const rank of [1, 2, 3]) picture(sheet, `fortune/frame${rank}`, { x: rank * 190 - 310, y: -430, scale: 0.38 });
    return sheet;
  },
  'fortune',
  ...paths.map((_, index) => `fortune${index + 1}`),
);
