/*
 * Draws the parts of a toy slot machine and the cards it can show. The cards reuse drawings from
 * elsewhere, such as daily blocks, the countdown bomb and the UFO, by shifting each so that its
 * middle lies at 0, 0 and then turning and scaling it into a scene. A scene clips its contents to
 * one window shape, so they may run past the edge.
 */
import { dailyFaces } from '../../blocks/faces';
import { box, colours, type Drawing, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { star } from '../../items/drawings';
import { marks } from '../../mascot/looks';
import { at, curve, inside, oval, patch, shape } from '../../mascot/pen';
import { bulb, lever, machine, SIGN_LAMPS } from '../../returning/machine';
import { parked } from '../../toys/ufo';
import { back } from '../blocks/block';
import { pictures as fuse } from './fuse';

const { ink, white, cream, edge, sun, sunEdge, coral, mint, mintEdge, lilac, lilacEdge, sky, night, nightEdge } =
  colours;

/**
 * Moves a drawing's middle to 0, 0, so that a later turn or scale happens about its centre and not
 * its corner.
 */
const middled = ({ width, height, svg }: Drawing): string => at(-width / 2, -height / 2, svg);

/**
 * The face sits 10 above the middle of the block's back. The ground holds the two colours handed
 * to that back.
 */
const tile = (face: string, ground: [string, string] = [cream, edge]): string =>
  middled(back(...ground)) + at(0, -10, face);
const faceOf = (type: number): string => middled(dailyFaces[type]!);
/**
 * Recolours the mark by replacing the ink colour wherever it occurs in the SVG text, so it works
 * only while the mark is drawn in that very ink.
 */
const question = (size: number, colour: string): string => at(-2, 0, marks.question.replaceAll(ink, colour), 0, size);
const twinkle = (x: number, y: number, size = 9): string => star(x, y, size, `fill="${white}"`);

/**
 * It measures 168 by 176 around 0, 0. With half of the 4 wide line on each side that is 172 by
 * 180, which just fits the card's 174 by 182.
 */
const WINDOW = 'M-62 -88H62q22 0 22 22V66q0 22 -22 22H-62q-22 0 -22 -22V-66q0 -22 22 -22z';

/** The picture on a card: a scene around 0, 0 on a colour. */
const scene = (ground: string, svg: string): Drawing => ({
  width: 174,
  height: 182,
  svg: at(87, 91, patch(WINDOW, ground) + inside(WINDOW, svg) + stroke(WINDOW, ink, 4)),
});

/**
 * Whole rings around a point near the window's foot; the clip leaves the arch. Radii shrink by 17
 * while the lines are 18 wide, so no gap shows between colours.
 */
const rainbow = [coral, sun, mint, sky]
  .map((colour, index) => curve(oval(0, 74, 138 - index * 17), colour, 18))
  .join('');
/**
 * The x position also serves as the angle, so coins side by side don't show their stars at the
 * same tilt.
 */
const coin = (x: number, y: number, size: number): string =>
  at(
    x,
    y,
    shape(oval(0, 4, 24), sunEdge, 4) + shape(oval(0, 0, 24), sun, 4) + star(0, 0, 13, `fill="${sunEdge}"`),
    x,
    size,
  );

/**
 * Turn 0 lights the lamps with even index and turn 1 the odd ones, so swapping the two pictures
 * makes the lights alternate.
 */
const lamps = (turn: number): Drawing => ({
  width: 570,
  height: 180,
  svg: at(285, 90, SIGN_LAMPS.map(([x, y], index) => bulb(x, y, index % 2 === turn)).join('')),
});

/**
 * Each drum is 176 wide and they stand 188 apart, which leaves 12 between them. The sand strip at
 * the foot is inset by 3 to stay off the outline.
 */
const drum = (x: number, colour: string, mark: string): string =>
  box(x - 88, -146, 176, 292, 26, outlined(cream, 5)) +
  patch(`M${x - 85} 104H${x + 85}V120q0 23 -23 23H${x - 62}q-23 0 -23 -23z`, colours.sand) +
  at(x, 0, shape(oval(0, 0, 62), colour, 5) + question(2, white)) +
  star(x, -104, 15, `fill="${mark}"`) +
  star(x, 104, 15, `fill="${mark}"`);

/**
 * The upper one points down; a half turn about 0, 0 gives the lower one, pointing up.
 */
const pointer = shape('M-24 -186H24L0 -150z', sun, 5);

/** The toy slot machine at which returning players draw their levels. */
export const pictures: Pictures = {
  'lottery/machine': { width: 700, height: 880, svg: at(336, 440, machine) },
  'lottery/lever': { width: 72, height: 244, svg: at(36, 229, lever) },
  'lottery/bulbs-1': lamps(0),
  'lottery/bulbs-2': lamps(1),
  /** What it stands on. */
  'lottery/stage': {
    width: 750,
    height: 150,
    svg: shape('M5 56V84a370 60 0 0 0 740 0V56z', mintEdge, 6) + shape(oval(375, 56, 370, 52), mint, 6),
  },
  /** What the window shows before the draw. */
  'lottery/shutter': {
    width: 580,
    height: 320,
    svg: at(290, 160, drum(-188, lilacEdge, lilac) + drum(0, coral, sun) + drum(188, mintEdge, mint)),
  },
  'lottery/pointers': { width: 60, height: 384, svg: at(30, 192, pointer + at(0, 0, pointer, 180)) },
  'lottery/card': {
    ...slab({ width: 204, height: 286, radius: 28, face: cream, edge, thick: 10 }),
    borders: undefined,
  },
  'lottery/unknown': scene(lilacEdge, question(2.4, white)),
  'lottery/colours': scene(
    colours.haze,
    rainbow +
      at(-36, 22, tile(faceOf(1)), -12, 0.56) +
      at(36, 26, tile(faceOf(2)), 12, 0.56) +
      piped('M-26 -30Q0 -56 26 -30m2 -16l-2 16l-16 -2', white, 6, 3),
  ),
  'lottery/ufo': scene(
    night,
    twinkle(-60, -62) +
      twinkle(62, 30, 7) +
      twinkle(-62, 44, 6) +
      patch('M-18 -8H18L52 90H-52z', '#FFF3B8', 0.8) +
      at(2, 52, tile(faceOf(3), ['#FFE7A3', sunEdge]), 12, 0.42) +
      at(0, -14, parked, -6, 0.38),
  ),
  'lottery/fuse': scene(
    '#FFD9C7',
    piped('M4 -20Q4 -52 36 -52', sun, 5, 3) +
      at(0, 24, middled(fuse['fuse/bomb']!), -8, 0.6) +
      at(44, -54, middled(fuse['fuse/flame']!), 0, 0.72) +
      twinkle(-52, -54),
  ),
  'lottery/hidden': scene(
    sky,
    at(-40, -24, tile(question(1.7, lilac), [nightEdge, ink]), -14, 0.54) +
      at(42, -18, tile(question(1.7, lilac), [nightEdge, ink]), 14, 0.54) +
      at(0, 30, tile(question(1.7, coral)), 0, 0.66),
  ),
  'lottery/coins': scene(
    mint,
    at(0, -18, tile(faceOf(24)), -6, 0.7) +
      coin(-58, 60, 0.95) +
      coin(56, 58, 1) +
      coin(-20, 66, 1) +
      coin(20, 72, 0.95) +
      coin(62, -56, 0.55) +
      twinkle(-62, -56),
  ),
};
