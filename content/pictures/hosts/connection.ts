/*
 * Builds the single picture of a sad mibo with a pulled cable, its plug at one end and the socket
 * out of reach. Each part is drawn around an origin of its own and then set into the 480 by 280
 * scene with at. Later strings paint over earlier ones, so their order matters: the cable crosses
 * the mibo, the plug covers the cable's end, and the hand lies over the cable.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { hand } from '../../mascot/body';
import { at, curve, INK, light, oval, patch, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const FUR = '#A9DFF8';
const { coral, coralEdge, cream, edge, lilac, lilacEdge, mint, sun, white } = colours;

/**
 * The path is stroked twice, 17 wide in ink and then 8 wide in colour, which leaves a rim of 4.5
 * on either side.
 */
const cable = (path: string, colour: string) => curve(path, INK, 17) + curve(path, colour, 8);

/** Points right, with its cable's end at 0, 0. */
const plug =
  [-17, 5].map((y) => box(52, y, 42, 12, 6, outlined(sun))).join('') +
  shape('M0,-10H10Q14,-28 36,-28H58V28H36Q14,28 10,10H0z', coral, 5) +
  box(54, -33, 15, 66, 7, outlined(coralEdge)) +
  curve('M24,-12Q28,-18 42,-18', light(coral, 0.7), 5);

/** A socket on a little post, which is as surprised as the mibo. Its foot is at 0, 0. */
const socket =
  box(-11, -60, 22, 58, 5, outlined(edge)) +
  box(-46, -150, 92, 104, 26, outlined(lilacEdge)) +
  box(-46, -158, 92, 102, 26, outlined(lilac)) +
  shape(oval(0, -107, 31), cream, 5) +
  [-16, 7].map((x) => box(x, -123, 9, 21, 4.5, `fill="${INK}"`)).join('') +
  patch(oval(0, -91, 5, 6), INK);

const spark = shape('M4,-22L-13,4H-1L-5,23L14,-5H2z', sun, 4.5);
const tuft = curve('M-8,0L-12,-11M0,0V-15M8,0L12,-11', colours.mintEdge, 5);

/**
 * T mirrors the control point before it, so 14,216 becomes 466,216 and the mound stays symmetric
 * about x 240.
 */
const ground =
  shape('M14,246Q14,216 240,216T466,246Q466,275 240,275T14,246z', mint, 5) + at(424, 254, tuft) + at(318, 258, tuft);

const mibo = portrait(FUR, { looks: 'sad', says: 'wavy', mark: 'sweat' }, 250);

export const pictures: Pictures = {
  'connection/unplugged': {
    width: 480,
    height: 280,
    svg:
      ground +
      patch(oval(140, 247, 66, 11), INK, 0.15) +
      patch(oval(396, 238, 30, 7), INK, 0.15) +
      at(396, 240, socket) +
      at(30, 4, mibo.svg) +
      cable('M222,176C200,200 222,246 256,244S270,212 246,228S170,268 110,258S58,248 46,240', white) +
      at(218, 176, plug, -20) +
      at(139, 249, hand(FUR), 0, 250 / 290) +
      at(322, 92, spark, -12) +
      at(330, 188, spark, 150, 0.7) +
      curve('M284,96L276,80M352,62L360,48', INK, 5),
  },
};
