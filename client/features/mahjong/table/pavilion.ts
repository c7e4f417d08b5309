/*
 * Builds the backdrop and the table as two siblings under one parent, and gives both back.
 * Positions count from the middle, so a sign places whatever comes in pairs. Only the lanterns get
 * a movement here. `TABLE_Y` is also the height of the playing stage's layers, which keeps the
 * wreath in line with them.
 */
import { Node } from '#engine';
import { fill, picture } from '#ui/kit';
import { swing } from '#ui/motion';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { colours } from '#ui/theme';

/** The middle of the felt, seen from the middle of the screen. */
export const TABLE_Y = 20;

const STARS = [
  [-250, 590],
  [-150, 548],
  [-64, 604],
  [70, 575],
  [128, 612],
  [262, 600],
] as const;

/** A pavilion on a spring night, and the table in it. They need the atlas `mahjong-table`. */
export function pavilion(parent: Node): { scenery: Node; table: Node } {
  const scenery = parent.addChild(new Node({ name: 'pavilion', width: 750, height: 1624 }));
  scenery.add(BgAdapter);
  picture(scenery, 'ui/sky-night', { width: 758, height: 520, y: 380, anchorY: 0 });
  for (const [x, y] of STARS) picture(scenery, 'ui/star', { x, y, width: 7, height: 7, tint: colours.cream });
  picture(scenery, 'mahjong/moon', { x: 196, y: 552 });
  // Reaches from 420 down to -820. The sky starts at 380, so the two overlap by 40 and leave no
  // gap.
  fill(scenery, colours.nightEdge, { width: 758, height: 1240, y: 420, anchorY: 1 });
  picture(scenery, 'mahjong/railing', { y: 452 });
  for (const side of [-1, 1]) {
    for (const y of [-612, -212, 188]) picture(scenery, 'mahjong/floor', { x: side * 190, y });
    picture(scenery, 'mahjong/bough', { x: side * 226, y: side < 0 ? 566 : 612, scaleX: -side });
    picture(scenery, 'mahjong/pillar', { x: side * 360, y: 380, height: 300, anchorY: 0 });
    picture(scenery, 'mahjong/plinth', { x: side * 360, y: 384 });
    // The anchor at its top makes it swing about the point where it hangs.
    const lantern = picture(scenery, 'mahjong/lantern', { x: side * 298, y: 600, anchorY: 1 }).node;
    fill(lantern, colours.ink, { width: 4, height: 60, anchorY: 0, y: -4 });
    // Gives 1.9 on the left and 2.5 on the right, so the lanterns don't keep step.
    swing(lantern, 2.2 + 0.3 * side, { angle: 3 }, { angle: -3 });
  }
  picture(scenery, 'mahjong/eaves', { y: 818, anchorY: 1 });

  const table = picture(parent, 'mahjong/table', { name: 'felt', width: 756, height: 1000, y: -48 }).node;
  // A child of the table, whose own y is -48: 20 + 48 = 68 puts it at `TABLE_Y`.
  picture(table, 'mahjong/wreath', { y: TABLE_Y - table.y });
  return { scenery, table };
}
