/*
 * Makes one icon of 160 by 160 for each table, ornament and floor, and for the voucher and the
 * sign for removing. The list pairs a name with its SVG, and the last step centres the SVG and
 * adds the path. Numbers start at 1 and follow the order of the furniture lists, as they do for
 * the full pictures, so the two stay in step.
 */
import { colours, type Pictures, piped } from '../../drawing';
import { type Floor, floors } from '../../furniture/floors';
import { ornaments } from '../../furniture/ornaments';
import { line, painted, rect, solid } from '../../furniture/pen';
import { tables } from '../../furniture/tables';
import { at, oval } from '../../mascot/pen';
import { centred, star } from '../../planet/pen';

const { white, cream, coral, coralEdge, sun, sunEdge, edge } = colours;

/** A square of the floor, as thick as a tile. */
function swatch({ svg, sample: [x, y, size] }: Floor): string {
  const scale = 128 / size;
  // Brings the sample's corner to that of the tile's face: for x 100, y 50 and size 64 the scale
  // is 2, the shift is -264, -168, and the corner lands on -64, -68.
  const cut = at(-64 - x * scale, -68 - y * scale, svg, 0, scale);
  return solid(rect(-64, -58, 128, 128, 20), edge) + painted(rect(-64, -68, 128, 128, 20), white, cut);
}

const voucher = at(
  0,
  0,
  solid('M-68,-42H68V-13a13,13 0 0 0 0,26V42H-68V13a13,13 0 0 0 0,-26z', sun, 6) +
    line('M34,-30v10M34,-5v10M34,20v10', sunEdge, 5) +
    solid(rect(-32, -26, 44, 36, 12), coral, 4.5) +
    solid('M-42,-6h13V6H9V-6H22V24H-42z', coralEdge, 4.5) +
    solid(star(50, -25, 7), cream, 0),
  -12,
);

const icons: [string, string][] = [
  ...tables.map((table, index): [string, string] => [`Tab_${index + 1}`, at(0, 46, table, 0, 0.88)]),
  ...ornaments.map((ornament, index): [string, string] => [`Orn_${index + 1}`, at(0, 58, ornament, 0, 0.88)]),
  ...floors.map((floor, index): [string, string] => [`Flo_${index + 1}`, swatch(floor)]),
  ['remove', piped(`${oval(0, 0, 44)}M-31,-31L31,31`, coral, 12)],
  ['voucher', voucher],
];

/** The furniture in lists and dialogs, and the voucher that buys it. */
export const pictures: Pictures = Object.fromEntries(
  icons.map(([res, svg]) => [`planet-furniture/icon/${res}`, centred(160, 160, svg)]),
);
