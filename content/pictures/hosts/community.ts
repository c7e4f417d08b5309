/*
 * Draws a notice board in parts (roof, leg, board, notes) and three phone screens. Each screen is
 * a string of SVG passed to `phone` together with a point that repeats the place of something on
 * it: 62, 160 is the first app icon of the search, and 110, 236 the middle of the follow button.
 * Move the two together.
 */
import { box, colours, disc, emojiAt, outlined, type Pictures, slab, stroke } from '../../drawing';
import { poster } from '../../images/posters';
import { at, curve, inside, patch } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';
import { appIcon, blurb, phone } from '../../toys/phone';

const { cream, sand, white, coral, coralEdge, mint, sun, sky, lilac, edge, ink } = colours;
const [WOOD, DARK_WOOD, CORK] = ['#E2A876', '#B9805A', '#D9B98C'];

/**
 * Serves three times: as the coral face, as the shape that cuts the shingles, and as the outline,
 * drawn last so that they don't cover it.
 */
const roof = 'M70,6H660L726,84Q726,96 712,96H18Q4,96 4,84z';
/**
 * Fifteen arcs of 52 make 780, more than the roof's width, so the second row can start 26 later,
 * half an arc, and still reach both sides.
 */
const shingles = [34, 62]
  .map((y, row) => stroke(`M${row * 26 - 20},${y}${'a26,20 0 0 0 52,0'.repeat(15)}`, coralEdge, 4))
  .join('');

/**
 * `y` is the middle of the row. The knob's centre is 16 from either end of the track, the radius
 * of its round ends: 126 + 16 = 142 for off, 188 - 16 = 172 for on.
 */
const toggle = (y: number, isOn: boolean) =>
  blurb(30, y - 6, 76) +
  box(126, y - 16, 62, 32, 16, outlined(isOn ? mint : edge, 3)) +
  disc(isOn ? 172 : 142, y, 12, outlined(white, 3));
const search =
  box(28, 52, 164, 42, 21, outlined(white, 3)) +
  emojiAt('magnifying-glass-tilted-left', 36, 58, 30) +
  blurb(74, 68, 84) +
  appIcon(62, 160, 26) +
  blurb(102, 154, 80) +
  [250, 310].map((y) => disc(56, y, 20, `fill="${lilac}"`) + blurb(90, y - 6, 90)).join('');
const follow =
  appIcon(110, 110, 44) +
  blurb(66, 172, 88) +
  box(46, 212, 128, 48, 24, outlined(mint, 3.5)) +
  stroke('M110 224V248M98 236H122', white, 6);

export const pictures: Pictures = {
  'community/board': slab({
    width: 140,
    height: 140,
    radius: 34,
    face: WOOD,
    edge: DARK_WOOD,
    thick: 12,
    detail: box(20, 20, 100, 88, 16, outlined(CORK, 3)),
  }),
  'community/roof': { width: 730, height: 100, svg: patch(roof, coral) + inside(roof, shingles) + curve(roof, ink, 5) },
  'community/leg': { width: 56, height: 260, svg: box(3, -20, 50, 300, 8, outlined(DARK_WOOD)) },
  'community/note': slab({ width: 60, height: 60, radius: 12, face: cream, edge: sand, thick: 6, line: 4 }),
  'community/post': poster(
    sky,
    at(60, 50, portrait(sun, {}, 150).svg) +
      emojiAt('trophy', 220, 70, 110) +
      emojiAt('thumbs-up', 350, 36, 70) +
      emojiAt('red-heart', 404, 100, 54),
  ),
  'community/phone-permission': phone(toggle(84, true) + toggle(184, true) + toggle(320, false), [158, 184], white),
  'community/phone-search': phone(search, [62, 160]),
  'community/phone-follow': phone(follow, [110, 236], white),
};
