/*
 * Draws the layers of a night street as ready strings of SVG: sky, far houses, paving, a garland,
 * and a stall in two halves. The back and the front of the stall share one foot at 0, 0, so both
 * go to the same place with the cook between them. Varied details come from `scatter`, fed with
 * indexes and seeds. The seed of a house is its place in the list, so reordering the houses also
 * repaints them.
 */
import { colours } from '../drawing';
import { plainLettering } from '../lettering';
import { at, curve, mix, oval, patch, shape } from '../mascot/pen';
import { glow, lantern, many, scatter, sparkle, tones } from '../planet/pen';
import { awning, market, rect, steamers } from './pen';

const { ink, white, cream, edge, sun, coral, mint, lilac, night } = colours;
const { lacquer, lacquerEdge, timber, timberEdge, dusk } = market;

/** Stars and a moon, over 750 × 420. */
export const stars =
  many(46, (each) => {
    const [x, y] = [10 + scatter(each, 1) * 730, 12 + scatter(each, 2) * 396];
    // Every fifth star, from the first on, is a sparkle: 10 of the 46.
    return patch(each % 5 ? oval(x, y, 1.4 + scatter(each, 3) * 1.6) : sparkle(x, y, 9), white, 0.8);
  }) +
  glow(586, 226, 92, 92, tones.glow, 0.4) +
  shape('M592,186A42,42 0 1 0 628,242A36,36 0 0 1 592,186z', tones.glow, 4);

/** A house of the far side of the street, whose foot is at 0, 0. */
function house(half: number, height: number, seed: number): string {
  const eaves = (y: number) =>
    shape(
      `M${-half - 22},${y - 10}Q${-half + 8},${y - 8} ${-half + 22},${y - 44}H${half - 22}Q${half - 8},${y - 8} ${half + 22},${y - 10}Q${half + 10},${y + 8} ${half - 10},${y + 8}H${-half + 10}Q${-half - 10},${y + 8} ${-half - 22},${y - 10}z`,
      dusk,
      4,
    );
  const pane = (each: number) => {
    // Even panes stand left, odd ones right, and each pair lies 78 below the last.
    const [x, y] = [(each % 2 ? 0.42 : -0.42) * half, -height + 34 + Math.floor(each / 2) * 78];
    const paper = scatter(each, seed) > 0.25 ? mix(sun, night, 0.15) : dusk;
    return shape(rect(x - 16, y, 32, 42, 6), paper, 3.5) + curve(`M${x},${y}v42M${x - 16},${y + 21}h32`, ink, 2.5);
  };
  const wall = shape(rect(-half, -height, 2 * half, height), mix(night, dusk, scatter(seed, 4) * 0.5), 4);
  // Two panes for each full 84 of height, which keeps the rows clear of the foot: 250 gives two
  // rows, and 330 gives three that end 98 above it.
  return wall + many(2 * Math.floor(height / 84), pane) + eaves(-height);
}

/** The far side of the street, 750 wide, on y = 0. */
export const houses = [
  [-190, 70, 250],
  [90, 66, 300],
  [-50, 74, 190],
  [-325, 72, 330],
  [212, 64, 200],
  [335, 68, 280],
]
  .map(([x, half, height], seed) => at(x!, 0, house(half!, height!, seed)))
  .join('');

/** Paving stones that grow towards the player, over 750 × 760. */
export const paving = many(9, (row) => {
  // Size grows evenly, the distance between rows ever faster: row 0 is 24 high at 14, row 8 is 88
  // high at 596.4.
  const [width, height, y] = [74 + row * 13, 24 + row * 8, 14 + row * 36 + row * row * 4.6];
  const stone = (each: number) => {
    // Odd rows move left by half a stone, so the joints are staggered. The -20 lets the rows begin
    // beyond the edge.
    const x = (each - (row % 2) / 2) * (width + 14) - 20;
    return patch(rect(x, y, width, height, height * 0.42), white, 0.03 + scatter(each, row) * 0.07);
  };
  return many(10, stone);
});

/** Lanterns on a string across 750, from 0, 0. */
export const garland =
  curve('M-4,6Q375,130 754,6', edge, 3) +
  many(7, (each) => {
    const part = (each + 0.5) / 7;
    // Hangs the lantern at the string's own height: the control point lies 124 below the ends,
    // which gives 2 * 124 * part * (1 - part). The middle one is at 68.
    return at(750 * part, 6 + 248 * part * (1 - part), lantern([coral, sun, mint, lilac][each % 4]!));
  });

/** The name of a dish, written downwards. */
function plaque(x: number, turn: number, colour: string, dish: string): string {
  // Spreading takes whole characters. The board is 104 high and has room for two signs, at 32 and
  // 72.
  const signs = [...dish].map((sign, row) => at(-16, 32 + row * 40, plainLettering(sign, 32))).join('');
  return at(x, -492, curve('M0,-30V0', ink, 3) + shape(rect(-23, 0, 46, 104, 6), colour, 4) + signs, turn);
}

/** What lies behind the cook: posts, a lit wall and the day's dishes. The stall's foot is at 0, 0. */
export const stallBack =
  shape(rect(-290, -620, 580, 440), '#F7B777', 5) +
  patch(rect(-288, -618, 576, 150), timberEdge, 0.25) +
  curve(
    many(7, (each) => `M${-216 + each * 72},-616V-182`),
    '#E59C66',
    4,
  ) +
  glow(0, -330, 270, 200, tones.glow, 0.95) +
  plaque(-226, 3, cream, '肉包') +
  plaque(-172, -2, edge, '豆沙') +
  plaque(172, 2, edge, '菜包') +
  plaque(226, -3, cream, '花卷') +
  shape(rect(-316, -640, 30, 640, 6) + rect(286, -640, 30, 640, 6), timber, 5) +
  at(0, -650, awning(716, 104, 9));

/** The counter with its cloth and steamers, and the empty plate of a guest who waits there. */
export const stallFront =
  patch(oval(0, 0, 360, 24), market.deep, 0.5) +
  shape(rect(-318, -176, 636, 176, 8), timber, 5) +
  curve('M-314,-118H314M-314,-60H314', timberEdge, 4) +
  shape('M-226,-176H226V-34Q113,-14 0,-24Q-113,-14 -226,-34z', lacquer, 5) +
  curve('M-208,-150V-48Q-104,-32 0,-41Q104,-32 208,-48V-150', sun, 4) +
  patch(rect(-223, -174, 446, 24), lacquerEdge) +
  shape('M-322,-218H322L340,-184H-340z', tones.wood, 5) +
  shape(rect(-342, -186, 684, 26, 8), tones.woodEdge, 5) +
  at(-208, -196, steamers(3, 'lid')) +
  at(208, -196, steamers(2, 'buns')) +
  shape(oval(0, -203, 62, 13), white, 4) +
  curve(oval(0, -204, 38, 6), colours.sky, 3) +
  curve('M62,-194l52,-18M68,-190l52,-14', ink, 8) +
  curve('M62,-194l52,-18M68,-190l52,-14', coral, 3);
