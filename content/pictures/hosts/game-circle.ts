/*
 * Paints an evening garden once and uses it for two pictures: the whole scene with a party in it,
 * and a strip of the same garden without guests. Parts are strings of SVG joined from back to
 * front, so sky, hills, lawn, trees and lanterns must keep their order. A third picture is a plain
 * emoji of a cake.
 */
import { times, twinkles, wash } from '../../backdrops';
import { colours, emoji, type Pictures } from '../../drawing';
import { at, curve, INK, inside, light, oval, patch, rounded, scallops, shade, shape } from '../../mascot/pen';
import { bush, villager } from '../../outdoors';
import { blossom, glow, lantern } from '../../planet/pen';

const { white, cream, mint, mintEdge, coral, sun, lilac, haze, dawn } = colours;
const [WIDTH, HEIGHT] = [636, 980];
/**
 * The string of lanterns also bends towards this x, halfway between its ends at -20 and 656. That
 * keeps x along the curve at 676 * part - 20 and the sag at 292 * part * (1 - part), so the
 * lantern at 0.5 hangs at 318, 177. Moving an end or the control point means working out both
 * formulas again.
 */
const MIDDLE = WIDTH / 2;
const frame = rounded(3, 3, WIDTH - 6, HEIGHT - 6, 37);

const tree = (x: number, foot: number, size: number): string =>
  at(
    x,
    foot,
    patch(oval(0, 0, 70, 12), INK, 0.16) +
      shape('M-20,4Q-10,-60 -14,-130H14Q10,-60 20,4z', '#B9805A', 4) +
      bush(0, -210, 112, 96, '#7CC4A4') +
      patch(scallops(-34, -240, 40, 26, 8), light('#7CC4A4', 0.25)) +
      patch(scallops(36, -196, 30, 18, 8), light('#7CC4A4', 0.18)),
    0,
    size,
  );

/** Lanterns on a string that sags between two trees. */
const lights =
  curve(`M-20,104Q${MIDDLE},250 656,104`, INK, 4) +
  [0.12, 0.31, 0.5, 0.69, 0.88]
    .map((part, index) =>
      at(676 * part - 20, 104 + 292 * part * (1 - part), lantern([coral, sun, lilac, mint, coral][index]!)),
    )
    .join('');

/**
 * Nine scallops of 49 carry the hem from 98 to 539, which matches the top's reach of 220 on both
 * sides of 318. The eight folds start at 146, a unit left of where the scallops join.
 */
const [TOP, HEM] = [736, 800];
const table =
  patch(oval(MIDDLE, HEM + 16, 250, 26), INK, 0.16) +
  shape(`M98,${TOP}V${HEM}${times(9, () => 'q25,23 49,0')}V${TOP}z`, coral, 5) +
  times(8, (index) => curve(`M${146 + index * 49},${TOP + 30}V${HEM - 6}`, shade(coral, 0.2), 4)) +
  shape(oval(MIDDLE, TOP, 220, 38), cream, 5) +
  `<g stroke-dasharray="12 10">${curve(oval(MIDDLE, TOP, 200, 29), coral, 3.5)}</g>`;

const garden =
  wash('evening', WIDTH, 470, [lilac, haze, '#FFD9D0', dawn]) +
  twinkles(WIDTH, 210, 14) +
  glow(MIDDLE, 430, 330, 190, '#FFF3C4', 0.8) +
  patch('M0,380Q110,290 240,366T470,348Q560,300 636,352V560H0z', '#D8C4EE') +
  patch('M0,430Q140,366 300,424T636,404V560H0z', '#B7DDD0') +
  shape(`M-20,470Q${MIDDLE},430 ${WIDTH + 20},470V1000H-20z`, mint, 4) +
  patch(oval(MIDDLE, 800, 318, 150), light(mint, 0.35)) +
  tree(34, 520, 1.05) +
  tree(604, 516, 1.1) +
  lights +
  [
    [40, 610, white],
    [598, 640, sun],
    [27, 902, lilac],
    [610, 906, white],
  ]
    .map(([x, y, colour]) => at(x as number, y as number, blossom(colour as string), 0, 1.3))
    .join('') +
  [
    [92, 560],
    [548, 574],
  ]
    .map(([x, y]) => at(x!, y!, curve('M-11,-8L-5,0M0,-14V0M11,-8L5,0', mintEdge, 5)))
    .join('') +
  bush(10, 984, 84, 44) +
  bush(626, 984, 84, 44);

/** The part of the garden where the party is. Its guests stay within the frame. */
const [FROM, TO] = [560, 870];
/**
 * The sides stop at 6 because the frame's outline, 5 wide around x 3, reaches 5.5. The clip uses
 * the garden's own coordinates, so it is applied before the shift by -FROM that brings 560 to 0
 * and 870 to the strip's full height of 310.
 */
const lawn = `M6,${FROM}H${WIDTH - 6}V${TO}H6z`;
const party = inside(
  lawn,
  villager(150, 716, 132, sun, 'happy', 'laugh') +
    villager(486, 716, 132, lilac, 'shining', 'smile') +
    table +
    villager(60, 846, 172, '#A9DFF8', 'wink', 'cat') +
    villager(576, 846, 172, '#FFC4D6', 'happy', 'smile'),
);

/** The garden where the circle meets, for its pages on the community's board. */
export const pictures: Pictures = {
  'game-circle/garden': { width: WIDTH, height: HEIGHT, svg: inside(frame, garden + party) + curve(frame, INK, 5) },
  'game-circle/lawn': { width: WIDTH, height: TO - FROM, svg: at(0, -FROM, inside(lawn, garden)) },
  'game-circle/cake': emoji('birthday-cake', 126),
};
