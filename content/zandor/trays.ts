import { type FaceName, faceOnTile } from '../blocks/faces';
import { box, colours, type Drawing, outlined, piped, slab } from '../drawing';
import { at, curve, light, shade } from '../mascot/pen';
import { back } from '../pictures/blocks/block';
import { tones } from '../planet/pen';

const FLOOR = '#A9774C';

/** A wooden tray with mitred corners. Its floor is 15 from its edges, and 23 from the lower one. */
export function tray(width: number, height: number): Drawing {
  const [right, low] = [width - 14, height - 22];
  const mitres = `M7,7L15,15M${width - 7},7L${right},15M7,${height - 17}L15,${low}M${width - 7},${height - 17}L${right},${low}`;
  const detail =
    curve(`M28,8H${width - 28}`, light(tones.wood, 0.6), 3) +
    curve(mitres, tones.woodEdge, 3) +
    box(14, 14, width - 28, height - 36, 8, outlined(FLOOR, 3)) +
    box(15.5, 15.5, width - 31, 9, 4, `fill="${shade(FLOOR, 0.3)}"`);
  const { svg } = slab({
    width,
    height,
    radius: 20,
    face: tones.wood,
    edge: tones.woodEdge,
    thick: 10,
    line: 4,
    detail,
  });
  return { width, height, svg, borders: [30, 30, 30, 40] };
}

const rows: (FaceName | '')[][] = [
  ['cat', '', '', 'strawberry', 'star'],
  ['rainbow', 'strawberry', 'melon', 'doughnut', 'tulip'],
];

const CELL = 91;

/** The game in one picture, around 0, 0: a strawberry is about to slide over its like. */
export function sampleTray(): string {
  const tiles = rows.flatMap((row, y) =>
    row.map((name, x) =>
      name ? at(13 + x * CELL, 16 + y * CELL, back(colours.cream, colours.edge).svg + faceOnTile(name), 0, 0.8) : '',
    ),
  );
  const arrow = piped('M262,62H146M172,38L146,62L172,86', colours.sun, 13);
  return at(-243, -120, tray(486, 240).svg + tiles.join('') + arrow);
}
