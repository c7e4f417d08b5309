import { beams, times, wash } from '../../backdrops';
import { type FaceName, faceOnTile } from '../../blocks/faces';
import { colours, type Pictures } from '../../drawing';
import { at, curve, INK, inside, light, mirrored, oval, patch, rounded, shade, shape } from '../../mascot/pen';
import { bush, lavender, villager } from '../../outdoors';
import { glow, scatter } from '../../planet/pen';
import { back } from '../blocks/block';

const { cream, sun, lilac, lilacEdge, haze, dawn, sky } = colours;
const [WIDTH, HEIGHT] = [573, 752];
const MIDDLE = WIDTH / 2;

const tile = back(cream, colours.edge).svg;
/** Tiles on top of each other, the lowest first. Their foot stands on 0, 0. */
const tower = (...faces: FaceName[]): string =>
  patch(oval(0, 2, 56, 12), INK, 0.18) +
  faces
    .map((face, index) => at(-43 + 7 * (scatter(index, 3) - 0.5), -96 - index * 92, tile + faceOnTile(face), 0, 0.72))
    .join('');

/** The players who have won already: a flock that grows smaller towards the horizon. */
const flock = [
  [150, 272, 58, '#A9DFF8'],
  [214, 262, 54, '#FFD98A'],
  [268, 258, 52, '#FFC4D6'],
  [318, 258, 52, '#B8E8C8'],
  [372, 262, 54, '#C9B8F5'],
  [426, 272, 58, '#FFB79E'],
  [132, 318, 88, '#FFC4D6'],
  [198, 306, 82, '#B8E8C8'],
  [376, 306, 82, '#FFD98A'],
  [441, 318, 88, '#A9DFF8'],
] as const;
const looks = ['happy', 'open', 'shining', 'wink'] as const;

/** A cloth between the towers, with room for a line of words. */
const cloth =
  curve('M92,84L118,92M481,84L455,92', INK, 6) +
  shape('M112,82Q286,96 461,82V156Q286,172 112,156z', shade(sun, 0.14), 5) +
  shape('M112,82Q286,96 461,82V148Q286,163 112,148z', '#FFF0B8', 5) +
  curve('M126,95Q286,108 447,95M126,137Q286,151 447,137', sun, 4);

const garden =
  bush(-6, 742, 74, 40) +
  at(34, 708, lavender(26, -8)) +
  at(58, 716, lavender(16, 6)) +
  bush(66, 756, 56, 32, '#9AD8BC') +
  at(16, 470, lavender(22, -6)) +
  at(40, 476, lavender(12, 8)) +
  bush(14, 486, 38, 20);

/** The path from the flock to the player's feet. */
const way = 'M190,276Q286,258 383,276Q420,470 520,752H53Q153,470 190,276z';
const paving = times(6, (row) => curve(`M0,${330 + row * row * 14 + row * 10}H${WIDTH}`, '#F4E2C8', 4 + row));

const scene =
  wash('dawn', WIDTH, 330, [sky, haze, dawn]) +
  beams(MIDDLE, 262, 14, 520, 0.34) +
  glow(MIDDLE, 250, 220, 170, '#FFF3C4', 0.95) +
  patch('M0,250Q80,200 170,246T340,244Q460,190 573,240V400H0z', '#D6D0FA') +
  patch('M0,274Q120,236 240,268T573,256V400H0z', '#BFE3DC') +
  shape('M-20,300Q286,238 593,300V800H-20z', lilac, 4) +
  times(9, (index) =>
    curve(
      `M${MIDDLE + (index - 4) * 46},${268 + Math.abs(index - 4) * 3}L${MIDDLE + (index - 4) * 210},752`,
      light(lilacEdge, 0.42),
      8,
    ),
  ) +
  inside(way, patch(way, '#FFF3E2') + paving) +
  flock.map(([x, y, size, colour], index) => villager(x, y + 26, size, colour, looks[index % 4])).join('') +
  at(64, 436, tower('strawberry', 'star', 'rocket', 'tulip')) +
  at(509, 436, tower('melon', 'doughnut', 'cat', 'strawberry')) +
  cloth +
  garden +
  at(WIDTH, 0, mirrored(garden));

const frame = rounded(2.5, 2.5, WIDTH - 5, HEIGHT - 5, 34);

/** The gate to the day's game, for the dialog that invites to it. */
export const pictures: Pictures = {
  'match-start/gate': { width: WIDTH, height: HEIGHT, svg: inside(frame, scene) + curve(frame, INK, 5) },
};
