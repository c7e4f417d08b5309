/*
 * Draws the guild's task board and what hangs on it, as strings of SVG that are painted in the
 * order in which they are joined. Small things are drawn around 0, 0 and get their size from
 * `centred`; the board and the newcomer's scene count from their top left corner, so their numbers
 * must agree with the width and height given beside them in the list. A dial and its fill are two
 * pictures of the same size that lie on each other: the fill's ring has the radius 77, midway
 * between the dial's 62 and 92.
 */
import { twinkles, wash } from '../../backdrops';
import { box, colours, emoji, emojiAt, outlined, type Pictures, slab } from '../../drawing';
import { at, curve, inside, light, oval, patch, rounded, shade, shape } from '../../mascot/pen';
import { villager } from '../../outdoors';
import { around, blossom, centred, glow, many, ringed, scatter, star, tones } from '../../planet/pen';

const { ink, white, cream, sand, sun, sunEdge, coral, mint, lilac, lilacEdge, sky } = colours;
const CORK = '#DDB07C';

/** The cork board in its wooden frame. */
function board(width: number, height: number): string {
  // One crumb of cork. Place and radii each ask `scatter` with another second number, so that they
  // don't go up and down together. For values from 0 to 1 the crumbs stay on the cork: on a board
  // of 704 by 1112 they lie between 40 and 664 across and 40 and 1062 down, while the cork ends at
  // 680 and 1076.
  const crumb = (index: number): string => {
    const [x, y] = [40 + scatter(index, 1) * (width - 80), 40 + scatter(index, 2) * (height - 90)];
    const tone = index % 3 ? '#C6945E' : light(CORK, 0.45);
    return at(x, y, patch(oval(0, 0, 2 + 4 * scatter(index, 3), 1.5 + 1.5 * scatter(index, 4)), tone, 0.7), index * 47);
  };
  const screw = (x: number, y: number): string => shape(oval(x, y, 5), sun, 2.5);
  return (
    box(3, 13, width - 6, height - 16, 34, outlined(tones.woodEdge, 6)) +
    box(3, 3, width - 6, height - 18, 34, outlined('#F6D9A8', 6)) +
    box(24, 24, width - 48, height - 60, 16, outlined(CORK, 4)) +
    box(26, 26, width - 52, 10, 5, `fill="${ink}" opacity=".12"`) +
    many(620, crumb) +
    [18, width - 18].map((x) => screw(x, 22) + screw(x, height - 34)).join('')
  );
}

/** Stars on a string that sags between two nails. */
function garland(): string {
  // How far the string hangs down at x, so that a star's thread begins on it. It follows the curve
  // drawn below to within one unit: both give 34 in the middle, and at x = 304, the last star,
  // this gives 9.8 and the curve 10.5. Change the two together.
  const sag = (x: number): number => 34 * (1 - (x / 360) ** 2);
  // Nine stars, 76 apart, with index 4 in the middle. Even ones are large, hang lower and are all
  // yellow, as each second entry of the paints is `sun`; the small ones between them bring the
  // other colours. The tilt turns thread and star together.
  const hanging = (index: number): string => {
    const x = (index - 4) * 76;
    const drop = index % 2 ? 20 : 30;
    const paint = [sun, tones.pink, sun, mint, sun, sky][index % 6]!;
    const shown = glow(0, drop, 34, 34, tones.glow, 0.5) + curve(`M0,0V${drop}`, cream, 2.5);
    return at(x, sag(x), shown + shape(star(0, drop, index % 2 ? 15 : 20), paint, 3.5), (scatter(index, 5) - 0.5) * 16);
  };
  return curve('M-376,-2Q0,70 376,-2', cream, 3.5) + many(9, hanging);
}

/**
 * The bright star is a fifth smaller than the dark one and sits a little higher, so more of the
 * dark edge shows below and the star looks thick. At size 21 it measures 16.8 and is raised by
 * 1.26.
 */
const fatStar = (size: number, line: number): string =>
  shape(star(0, 0, size), sunEdge, line) +
  patch(star(0, -size * 0.06, size * 0.8), sun) +
  curve(`M${-size * 0.3},${-size * 0.2}L${-size * 0.12},${-size * 0.46}`, white, line * 0.8);

/**
 * From the cork upwards: a shadow towards the lower right, the darker foot, the head 5 higher, and
 * its shine.
 */
const pin = (colour: string) =>
  centred(
    40,
    44,
    patch(oval(4, 9, 13, 9), ink, 0.25) +
      shape(oval(0, 2, 13), shade(colour), 3.5) +
      shape(oval(0, -3, 10), colour, 3) +
      patch(oval(-3, -6, 3), white, 0.8),
  );

/** A sheet with a dog-ear, and its shadow. */
function paper(width: number, height: number, colour: string) {
  // Half the width and half the height, as the sheet lies around 0, 0, and the size of the
  // dog-ear.
  const [x, y, ear] = [width / 2, height / 2, 30];
  // Clockwise from the top left, with three corners rounded by 10 and the lower right one cut off.
  // On the card of 288 by 360 the cut goes from 144,150 to 114,180.
  const sheet = `M${10 - x},${-y}H${x - 10}q10,0 10,10V${y - ear}L${x - ear},${y}H${10 - x}q-10,0 -10,-10V${10 - y}q0,-10 10,-10z`;
  // The flap lies inside the sheet and shares the two ends of the cut, so it has to use the same
  // `ear`.
  const fold = shape(`M${x},${y - ear}h${8 - ear}q-8,0 -8,8V${y}z`, shade(colour, 0.14), 3.5);
  // The shadow reaches 5 further to the right and 7 further down than the sheet. The picture has 8
  // and 10 to spare on each side, which holds it.
  return centred(width + 16, height + 20, at(5, 7, patch(sheet, ink, 0.22)) + shape(sheet, colour, 4) + fold);
}

/**
 * Card and face are turned separately by the same -6 degrees around 0, 0, so the face stays
 * straight on its card. The pin isn't turned; -9,-92 is about where the turn takes the card's
 * point 0,-92.
 */
const snoozing =
  at(0, 0, box(-80, -96, 160, 192, 12, outlined(cream)), -6) +
  at(
    0,
    0,
    curve('M-46,-8q14,14 28,0M18,-8q14,14 28,0', ink, 6) +
      shape(oval(0, 28, 8, 10), coral, 4) +
      patch(oval(-50, 18, 13, 8) + oval(50, 18, 13, 8), coral, 0.5),
    -6,
  ) +
  shape(oval(-9, -92, 12), coral, 4) +
  curve('M92,-70h22l-22,24h22M116,-112h16l-16,18h16', lilacEdge, 6);

/**
 * Set in by 2.5, half of the frame's line of 5, so that the line ends at the edge of the 520 by
 * 280 picture. The shape first cuts the scene and is then drawn again as its frame, outside the
 * cut, which would halve the line.
 */
const outlook = rounded(2.5, 2.5, 515, 275, 26);
/** The first evening on another planet: the old one is a day's flight away. */
const newcomer =
  inside(
    outlook,
    wash('evening', 520, 280, ['#4A3F8E', '#7A68BE', '#D9A9D6']) +
      twinkles(520, 150, 16) +
      at(92, 76, ringed(32, coral, sun)) +
      `<g stroke-dasharray="2 14">${curve('M146,62Q290,6 372,96', cream, 5)}</g>` +
      at(388, 128, emojiAt('rocket', -30, -30, 60), 84) +
      patch(oval(260, 420, 420, 220), shade(mint, 0.25)) +
      shape(oval(260, 452, 470, 232), mint, 4) +
      glow(176, 244, 120, 60, tones.glow, 0.6) +
      patch(oval(98, 250, 70, 9), ink, 0.16) +
      emojiAt('tent', 40, 146, 116) +
      villager(262, 258, 156, sky, 'sleepy', 'smile') +
      patch(oval(352, 254, 34, 7), ink, 0.16) +
      emojiAt('luggage', 314, 180, 78) +
      many(3, (index) => at(432 + index * 30, 252 - (index % 2) * 14, blossom([white, sun, lilac][index]!), 0, 1.1)),
  ) + curve(outlook, ink, 5);

/** The board of the guild's tasks, and what is pinned to it. */
export const pictures: Pictures = {
  'planet-task/board': { width: 704, height: 1112, svg: board(704, 1112) },
  'planet-task/garland': around(760, 110, 380, 8, garland()),
  /** White, so that it takes a colour. */
  'planet-task/card': paper(288, 360, white),
  'planet-task/note': paper(616, 356, cream),
  'planet-task/dark-button': slab({ width: 150, height: 66, radius: 27, face: ink, thick: 6 }),
  'planet-task/patch': {
    width: 40,
    height: 40,
    svg: box(0, 0, 40, 40, 14, `fill="${white}"`),
    borders: [16, 16, 16, 16],
  },
  ...Object.fromEntries([coral, mint, lilac, sky].map((colour, index) => [`planet-task/pin-${index}`, pin(colour)])),
  'planet-task/star': centred(46, 46, at(0, 1, fatStar(21, 3.5))),
  'planet-task/big-star': centred(96, 96, at(0, 3, fatStar(44, 5))),
  'planet-task/stamp': centred(
    168,
    62,
    box(-81, -28, 162, 56, 12, `fill="none" stroke="${colours.mintEdge}" stroke-width="5"`) +
      box(-74, -21, 148, 42, 7, `fill="${mint}" opacity=".45"`),
  ),
  'planet-task/knob': centred(56, 56, shape(oval(0, 0, 25), white, 4.5)),
  'planet-task/rule': centred(
    80,
    80,
    shape(oval(0, 3, 34), sunEdge, 5) +
      shape(oval(0, -2, 34), sun, 5) +
      curve('M-11,-11C-11,-25 12,-25 12,-11C12,-3 0,-3 0,5', ink, 7) +
      patch(oval(0, 17, 4.5), ink),
  ),
  'planet-task/snoozing': centred(280, 240, snoozing),
  'planet-task/newcomer': { width: 520, height: 280, svg: newcomer },
  'planet-task/dial': centred(190, 190, shape(oval(0, 0, 92), colours.plum, 5) + shape(oval(0, 0, 62), sand, 5)),
  'planet-task/dial-fill': centred(190, 190, curve(oval(0, 0, 77), sun, 24)),
  'planet-task/photo-frame': {
    width: 80,
    height: 80,
    svg:
      box(8, 8, 64, 64, 8, `fill="none" stroke="${ink}" stroke-width="16"`) +
      box(8, 8, 64, 64, 8, `fill="none" stroke="${white}" stroke-width="8"`),
    borders: [24, 24, 24, 24],
  },
  'planet-task/game-1': emoji('puzzle-piece', 60),
  'planet-task/game-2': emoji('globe-showing-asia-australia', 60),
  'planet-task/game-3': emoji('link', 60),
  'planet-task/game-4': emoji('mahjong-red-dragon', 60),
  'planet-task/game-5': emoji('dumpling', 60),
  'planet-task/game-6': emoji('ring-buoy', 60),
};
