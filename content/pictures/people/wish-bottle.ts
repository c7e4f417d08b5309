/*
 * Draws the pieces of a night scene on the water, each as a picture of its own: sky, sea, moon,
 * island, jetty, waves and small signs. Larger drawings are composed as strings first and then
 * given a size in the exported record. `crests`, `moon` and `island` are exported as bare strings,
 * without a size, because another picture places them itself.
 */
import { box, colours, disc, emoji, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, curve, oval, patch, shape } from '../../mascot/pen';
import { bottle } from '../../toys/drift-bottle';
import { sparkle } from '../../toys/home';

const { cream, sand, edge, coral, sun, white, haze, ink } = colours;
const WOOD = '#E2A876';

/** A narrow strip of colours that run into each other, to be stretched. */
const gradient = (...stops: string[]) => ({
  width: 16,
  height: 256,
  svg:
    `<linearGradient id="g" x2="0" y2="1">${stops.map((colour, place) => `<stop offset="${place / (stops.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient>` +
    box(0, 0, 16, 256, 0, 'fill="url(#g)"'),
});

/**
 * Each repeat is 96 wide and returns to its starting height, so nine make 864, the width of the
 * wave picture, and both ends lie at y 30. The path stays open: it can be stroked as a crest line,
 * or closed with a lower edge and filled as water.
 */
export const crests = `M0,30${'q24,-34 48,-8q22,22 48,8'.repeat(9)}`;

/**
 * The outer arc, radius 56, has its centre close to 100,100, which is where the halo discs of the
 * moon picture are centred. Moving the crescent means moving them too.
 */
export const moon =
  shape('M112,46A56,56 0 1 0 154,118A46,46 0 0 1 112,46z', '#FFE9A8', 5) +
  curve('M66,104q7,8 14,0M84,126q8,6 15,-1', ink, 4) +
  patch(oval(66, 120, 7, 5), coral, 0.6);

/**
 * The hill comes first so that the tower stands in front of it, and the pale disc precedes the
 * lamp so that its light lies behind.
 */
export const island =
  shape('M6,150Q40,104 110,108Q190,100 226,150z', '#564A8E', 4) +
  shape('M96,112L104,44H128L136,112z', cream, 4) +
  patch('M102,70H130L132,88H100z', coral) +
  disc(116, 34, 32, `fill="${sun}" opacity=".3"`) +
  box(105, 24, 22, 20, 3, outlined(sun, 4)) +
  shape('M99,25L116,7L133,25z', coral, 4) +
  shape(oval(166, 104, 16, 18), '#6DBFA2', 4);

/**
 * The deck is drawn over the tops of the posts. It starts at -20, outside the picture, so its
 * rounded left end is cut off and the jetty seems to come in from the side.
 */
const jetty =
  [30, 170]
    .map((x) => box(x, 150, 28, 110, 8, outlined('#B9805A')) + curve(`M${x - 14},256q28,14 56,0`, haze, 5))
    .join('') +
  box(-20, 130, 262, 36, 10, outlined(WOOD)) +
  stroke('M50 134V162M116 134V162M182 134V162', ink, 3) +
  stroke('M22 130V20Q22 8 36 8H52V22', ink, 7) +
  disc(52, 48, 40, `fill="${sun}" opacity=".25"`) +
  box(36, 24, 32, 44, 12, outlined(sun, 4));

/**
 * Gradients need at least two stops, since offsets divide by the count less one: five stops fall
 * at 0, 0.25, 0.5, 0.75 and 1. The buoy's circle is about 352 round, so dashes of 44 give four
 * coral and four cream parts.
 */
export const pictures: Pictures = {
  'wish-bottle/sky': gradient('#3F3577', '#6F61AA', '#B78FD0', '#FFB9A8', '#FFE0B0'),
  'wish-bottle/sea': gradient('#A58BD8', '#6E61BC', '#5A4FA8', '#463C8C', '#3A3175'),
  'wish-bottle/moon': {
    width: 200,
    height: 200,
    svg:
      disc(100, 100, 98, `fill="${cream}" opacity=".1"`) + disc(100, 100, 76, `fill="${cream}" opacity=".14"`) + moon,
  },
  'wish-bottle/cloud': {
    width: 240,
    height: 64,
    svg: patch('M22,62a20,20 0 0 1 8,-38a36,26 0 0 1 66,-6a34,24 0 0 1 62,8a40,20 0 0 1 62,36z', '#FFD9D0', 0.6),
  },
  'wish-bottle/island': { width: 232, height: 152, svg: island },
  'wish-bottle/jetty': { width: 246, height: 270, svg: jetty },
  'wish-bottle/star': { width: 40, height: 40, svg: at(20, 20, sparkle(19, white)) },
  'wish-bottle/glint': { width: 90, height: 8, svg: box(0, 0, 90, 8, 4, `fill="${white}"`) },
  'wish-bottle/wave': {
    width: 864,
    height: 90,
    svg: `<path d="${crests}V90H0z" fill="#3A3175"/>${curve(crests, '#9C86DB', 6)}`,
  },
  'wish-bottle/bottle': { width: 150, height: 170, svg: at(70, 96, bottle, 22, 0.44) },
  'wish-bottle/quill': emoji('writing-hand', 84),
  'wish-bottle/rod': emoji('fishing-pole', 84),
  'wish-bottle/basket': emoji('basket', 84),
  'wish-bottle/heart': emoji('red-heart', 34),
  'wish-bottle/buoy': {
    width: 140,
    height: 140,
    svg:
      disc(70, 70, 66, outlined(cream)) +
      `<circle cx="70" cy="70" r="56" fill="none" stroke="${coral}" stroke-width="16" stroke-dasharray="44 44"/>` +
      disc(70, 70, 47, outlined(haze, 4)),
  },
  'wish-bottle/bin': {
    width: 64,
    height: 64,
    svg:
      shape('M16,22H48L45,56H19z', white, 4) +
      stroke('M27 31V47M37 31V47M26 14V8H38V14', ink, 4) +
      box(10, 14, 44, 9, 4, outlined(coral, 4)),
  },
  'wish-bottle/rule': { width: 64, height: 4, svg: box(0, 0, 64, 4, 0, `fill="${edge}"`) },
  'wish-bottle/slip': slab({ width: 80, height: 80, radius: 18, face: cream, edge: sand, thick: 6, line: 4 }),
  'wish-bottle/seal': emoji('glowing-star', 60),
};
