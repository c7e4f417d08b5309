/*
 * Draws the pieces of a gift's unpacking: a forest glade as the backdrop, a bow, an arrow, a glow,
 * a cushion, some emoji, and five phones with different screens. Each screen is a string of shapes
 * built first and then handed to phone with a point and a colour. The point lies on the control
 * that its screen is about, so moving a button means moving that point as well.
 */
import { beams, wash } from '../../backdrops';
import { box, colours, disc, emoji, emojiAt, outlined, type Pictures, piped, stroke } from '../../drawing';
import { presentBox } from '../../mascot/body';
import { at, curve, inside, light, mirrored, oval, patch, rounded, shade, shape } from '../../mascot/pen';
import { bush } from '../../outdoors';
import { bunting } from '../../race/pen';
import { appIcon, blurb, phone } from '../../toys/phone';

const { white, cream, coral, coralEdge, sun, mint, lilac, sky, dawn, night, alarm } = colours;

const lines = (x: number, rows: number[], width: number) => rows.map((y) => blurb(x, y, width)).join('');
const sidebar =
  box(0, 0, 160, 400, 0, `fill="${white}"`) +
  stroke('M160 0V400', colours.ink, 3) +
  disc(48, 68, 18, outlined(mint, 3)) +
  lines(76, [56, 74], 66) +
  lines(32, [112, 290, 316, 342], 108) +
  appIcon(62, 186, 28) +
  disc(124, 186, 20, outlined(sky, 3));
/**
 * The yellow button spans 56 to 164 and 262 to 312. Its middle is 110, 287, the point given to
 * phone for this screen.
 */
const feed =
  appIcon(110, 130, 56) +
  box(34, 214, 152, 124, 18, outlined(white, 3.5)) +
  blurb(52, 232, 116) +
  box(56, 262, 108, 50, 25, outlined(sun, 3.5)) +
  emojiAt('bell', 92, 268, 38);
const follow =
  box(0, 0, 220, 112, 0, `fill="${sky}"`) +
  appIcon(110, 112, 42) +
  blurb(66, 168, 88) +
  box(46, 198, 128, 48, 24, outlined(coral, 3.5)) +
  stroke('M110 210V234M98 222H122', white, 6) +
  [24, 84, 144].map((x) => box(x, 290, 52, 90, 8, `fill="${lilac}"`)).join('');
/**
 * Places fill three columns and two rows: place 4 is column 1 of row 1, which gives x 86 and y
 * 156. The list stays an array until record joins it.
 */
const tiles = ['strawberry', 'carrot', 'star', 'star', 'strawberry', 'mushroom'].map((name, place) => {
  const [x, y] = [32 + (place % 3) * 54, 96 + Math.floor(place / 3) * 60];
  return box(x, y, 48, 52, 10, outlined(cream, 3)) + emojiAt(name, x + 7, y + 8, 34);
});
const record =
  disc(42, 58, 9, `fill="${alarm}"`) +
  blurb(60, 52, 48, white) +
  tiles.join('') +
  disc(110, 280, 24, outlined(alarm, 4));
/**
 * Rows are 78 apart, so place 2 starts at y 204. The emoji, the line of text and the button then
 * share a middle near 229.
 */
const friends = ['cat-face', 'frog', 'panda', 'fox']
  .map((name, place) => {
    const y = 48 + place * 78;
    return emojiAt(name, 26, y, 50) + blurb(84, y + 20, 44) + box(140, y + 9, 52, 32, 16, outlined(mint, 3));
  })
  .join('');

/**
 * Only the left half of the bow is drawn, starting at the knot's point 0,0, so that mirrored can
 * supply the right half. The knot is painted last and hides where the loops and tails meet.
 */
const loop =
  shape('M0,0C-20,-56 -84,-56 -80,-14C-78,18 -30,16 0,0z', coral, 5) +
  patch('M-12,-4C-30,-30 -56,-30 -54,-12z', coralEdge);
const tail = shape('M-4,4L-52,62L-28,60L-20,82L8,10z', coral, 5);
/** Where a parcel is unpacked: the phone stands on the left, and the prize on the stump, in the light. */
const frame = rounded(2, 2, 596, 456, 28);
/**
 * The top edge runs straight from 372 to 528 at y 388. The pale oval painted after it, 79 to each
 * side of 450, covers that edge and makes the cut face.
 */
const STUMP = 'M372,388L360,440Q450,462 540,440L528,388z';
/**
 * The shadow at 130, 436 has nothing standing on it here: the glade leaves that place empty for
 * the phone.
 */
const glade =
  wash('gift-sky', 600, 340, [sky, '#DCD6FF', dawn]) +
  beams(450, 240, 12, 640, 0.3) +
  patch('M0,300Q110,220 250,280T600,250V460H0z', '#B2DFD2') +
  bush(18, 330, 60, 44) +
  bush(588, 322, 50, 44) +
  shape('M-20,346Q300,312 620,346V480H-20z', mint, 4) +
  bunting(232, 598, 18, 23, 6) +
  patch(oval(130, 436, 122, 12), colours.ink, 0.16) +
  patch(oval(450, 444, 120, 12), colours.ink, 0.16) +
  at(340, 428, presentBox(sun, coral), 0, 0.36) +
  at(566, 416, presentBox(coral, white), 0, 0.5) +
  shape(STUMP, '#B9805A', 4) +
  curve('M400,408L394,436M450,412V442M500,408L506,436', '#8F6248', 4) +
  shape(oval(450, 388, 79, 15), '#F0CDA0', 4);

/**
 * The glow stacks three discs of opacity .42, so it grows stronger inwards: .42 in the outer ring,
 * about .66 where two overlap, and about .80 in the middle where all three do.
 */
export const pictures: Pictures = {
  'host-gifts/paper': { width: 600, height: 460, svg: inside(frame, glade) + curve(frame, colours.ink, 4) },
  'host-gifts/bow': {
    width: 176,
    height: 150,
    svg: at(88, 58, tail + mirrored(tail) + loop + mirrored(loop) + shape(oval(0, 0, 17), light(coral, 0.2), 5)),
  },
  'host-gifts/arrow': { width: 64, height: 60, svg: piped('M12 30H50M34 12L52 30L34 48', sun, 11) },
  'host-gifts/glow': {
    width: 280,
    height: 280,
    svg: [138, 108, 78].map((radius) => disc(140, 140, radius, `fill="${cream}" opacity=".42"`)).join(''),
  },
  'host-gifts/cushion': {
    width: 240,
    height: 84,
    svg:
      shape('M22,22Q120,-8 218,22Q232,42 218,62Q120,94 22,62Q8,42 22,22z', lilac) +
      patch('M26,52Q120,76 214,52L214,60Q120,88 26,60z', shade(lilac, 0.3)) +
      [14, 226].map((x) => disc(x, 42, 11, outlined(sun, 4))).join(''),
  },
  'host-gifts/phone-sidebar': phone(sidebar, [62, 186], night),
  'host-gifts/phone-feed': phone(feed, [110, 287], night),
  'host-gifts/phone-follow': phone(follow, [110, 222], white),
  'host-gifts/phone-record': phone(record, [110, 280], sky),
  'host-gifts/phone-friends': phone(friends, [150, 152], white),
  'host-gifts/clapper': emoji('clapper-board', 190),
  'host-gifts/gift': emoji('wrapped-gift', 84),
  'host-gifts/friendship-gold': {
    width: 220,
    height: 210,
    svg: emojiAt('money-bag', 20, 0, 190) + emojiAt('coin', 0, 128, 80) + emojiAt('red-heart', 146, 136, 72),
  },
};
