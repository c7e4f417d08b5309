/*
 * Draws two tables, their seats and the coins as strings of SVG, painted from back to front. Both
 * tables are built on the same `table` and go into frames with the same numbers, so one can take
 * the other's place without a shift. What lies on them is placed around 0, 0, the middle of the
 * top.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { at, curve, light, oval, patch, shade, shape } from '../../mascot/pen';
import { around, centred, many, tones } from '../../planet/pen';

const { ink, white, cream, sand, sun, sunEdge, coral, coralEdge, mint, mintEdge, lilac } = colours;

/** A square that lies on its corner, seen from above and before: so wide and deep to each side, with round corners. */
function lozenge(wide: number, deep: number, y = 0): string {
  // The rounding begins 12 % along each edge, and the true corner serves as the curve's control
  // point, so the curve runs smoothly into both edges. It stops short of that corner by half of
  // the cut: with a depth of 202, z is 24.24 and the outline's top lies at about -190.
  const [x, z] = [wide * 0.12, deep * 0.12];
  return (
    `M${-x},${y - deep + z}Q0,${y - deep} ${x},${y - deep + z}L${wide - x},${y - z}Q${wide},${y} ${wide - x},${y + z}` +
    `L${x},${y + deep - z}Q0,${y + deep} ${-x},${y + deep - z}L${x - wide},${y + z}Q${-wide},${y} ${x - wide},${y - z}z`
  );
}

/**
 * The shadow, the legs, the darker side 18 lower, the rim, then the top. The side hides most of
 * the legs: at x = 206 its edge is at about 61, and the legs end at 72.
 */
const table = (rim: string, top: string): string =>
  patch(lozenge(268, 208, 40), ink, 0.18) +
  [-206, 206].map((x) => box(x - 11, 20, 22, 52, 6, outlined(tones.woodEdge, 4))).join('') +
  shape(lozenge(262, 202, 18), shade(rim, 0.3), 5) +
  shape(lozenge(262, 202), rim, 5) +
  shape(lozenge(232, 178), top, 3.5);

/**
 * The green back is drawn first and ends 6 below the cream face, which shows as the tile's
 * thickness.
 */
const tile = (mark: string): string =>
  box(-12, -13, 24, 32, 5, outlined(mintEdge, 3)) + box(-12, -18, 24, 31, 5, outlined(cream, 3)) + mark;
const marks = [
  curve('M-6,-7H6V1H-6zM0,-12V8', coralEdge, 2.5),
  curve(oval(0, -3, 6), colours.lilacEdge, 3),
  curve('M-5,-11V6M5,-11V6M0,-11V6', tones.leafEdge, 2.5),
];

/**
 * Three tiles stand in a row with marks 0, 1, 2. The two before them count backwards, with marks 2
 * and 1, and are turned by -14 and 16 degrees.
 */
const mahjong =
  table(tones.wood, '#74C2A0') +
  curve(lozenge(120, 92), light(mint, 0.4), 3) +
  many(3, (index) => at((index - 1) * 29, -22, tile(marks[index]!))) +
  many(2, (index) => at(index * 40 - 22, 22, tile(marks[2 - index]!), index * 30 - 14));

const bun = (x: number, y: number): string =>
  at(
    x,
    y,
    shape('M-19,6C-22,-10 -8,-16 0,-20C8,-16 22,-10 19,6Q0,15 -19,6z', white, 3) +
      curve('M0,-17L-7,-6M0,-17V-5M0,-17L7,-6', colours.edge, 2),
  );

/**
 * The buns go from the farthest, at y = -10, to the nearest, at 14, so that each covers those
 * behind it.
 */
const steamer =
  shape('M-62,0V22A62,34 0 0 0 62,22V0z', tones.woodEdge, 4) +
  curve('M-62,11A62,34 0 0 0 62,11', ink, 2) +
  shape(oval(0, 0, 62, 34), tones.wood, 4) +
  shape(oval(0, 1, 52, 26), sand, 2.5) +
  bun(0, -10) +
  bun(-27, 4) +
  bun(27, 4) +
  bun(0, 14) +
  curve('M-18,-42q-8,-9 0,-18t0,-16M18,-42q-8,-9 0,-18t0,-16', white, 4);

/** The table of the eating contest, under a checked cloth. */
const fennix =
  table(coral, cream) +
  many(49, (index) => {
    // Column and row from -3 to 3, with 0 in the middle. They run along the table's slanting
    // edges: index 6, with along 3 and across -3, lands at x = 6 * 29.5 = 177 and y = 0.
    const [along, across] = [(index % 7) - 3, Math.floor(index / 7) - 3];
    // Leaving out the odd ones gives a check only because a row has seven squares, an odd number.
    // With an even number the colours would line up in stripes.
    return index % 2
      ? ''
      : at(
          (along - across) * 29.5,
          (along + across) * 22.6,
          patch('M0,-22.6L29.5,0L0,22.6L-29.5,0z', tones.pink, 0.55),
        );
  }) +
  at(0, -4, steamer);

const chair =
  box(-27, -58, 54, 50, 12, outlined(tones.woodEdge, 3.5)) +
  box(-19, -50, 38, 30, 8, `fill="${mint}"`) +
  shape('M-24,2v16h8V6M24,2v16h-8V6', tones.woodEdge, 3) +
  shape(oval(0, -2, 30, 13), mint, 3.5);
const stool =
  shape('M-25,-2V8A25,12 0 0 0 25,8V-2z', coralEdge, 3.5) +
  shape(oval(0, -2, 28, 13), coral, 3.5) +
  patch(oval(0, -3, 15, 6), light(coral, 0.4));

/** A coin of a column. It is thin, for a column can have sixty. */
const coin = (face: string, edge: string) =>
  centred(
    38,
    24,
    shape('M-16,-2V2A16,7 0 0 0 16,2V-2z', edge, 1.3) +
      shape(oval(0, -2, 16, 7), face, 1.3) +
      curve(oval(0, -2, 9, 3.5), edge, 1.5),
  );

/** The two tables of the weekly task, each with its seats, and the coins that count a member's games. */
export const pictures: Pictures = {
  'planet-team-table/mahjong': around(540, 460, 270, 206, mahjong),
  'planet-team-table/fennix': around(540, 460, 270, 206, fennix),
  'planet-team-table/mahjong-seat': centred(68, 124, chair),
  'planet-team-table/fennix-seat': centred(64, 48, stool),
  'planet-team-table/base': coin(lilac, colours.lilacEdge),
  'planet-team-table/coin-0': coin(sun, sunEdge),
  'planet-team-table/coin-1': coin(light(sun, 0.45), sun),
  'planet-team-table/coin-2': coin(sun, '#F59E5B'),
};
