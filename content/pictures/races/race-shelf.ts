/*
 * Draws a shed with a trophy shelf in its upper half and a carrot bed below, and the small pieces
 * shown with them. The shelf and the garden are strings in the same coordinates as the wall, so
 * they can be joined without moving them, and the wall's shape cuts off whatever sticks out.
 * Within each string the order counts: things in front come later and hide the feet of those
 * behind.
 */
import { colours, emojiAt, type Pictures, slab } from '../../drawing';
import { at, curve, inside, light, oval, patch, rounded, shade, shape } from '../../mascot/pen';
import { around, centred, glow, many, scatter, sparkle, tones } from '../../planet/pen';
import { both, bunting, CARROT, carrot, greens } from '../../race/pen';

const { ink, white, cream, mint, lilac, sun, coral, night } = colours;
/**
 * The furrow and the dark line around each planted carrot are shades of this colour, so they
 * change along with the bed.
 */
const SOIL = '#A9714F';

/**
 * Both the cut and the ink outline use this shape. The panel behind it lies 14 lower, down to y =
 * 504, and with half its line it reaches 507 of the 508 that the picture has below its origin.
 */
const WALL = rounded(-342, -500, 684, 990, 44);
/**
 * An arch 360 wide: straight sides up from y = −40, then half an ellipse whose top is at −190 −
 * 152 = −342.
 */
const NICHE = 'M-180,-40V-190A180,152 0 0 1 180,-190V-40z';

/**
 * The origin is the upper edge of the ribbon, where the medal hangs. The disc comes after the
 * ribbon and covers its tip.
 */
const medal = (colour: string): string =>
  shape('M-15,0L0,50L15,0z', colour, 4) + shape(oval(0, 60, 19), sun, 4) + patch(sparkle(0, 60, 11), cream);

/**
 * The dark niche is the wooden one shrunk towards its foot: moved up to the origin, scaled by
 * 0.925 and moved back. So it stays on y = −40 while its width goes from 360 to 333, which leaves
 * a wooden rim of 13.5 at each side. The board comes after the niche and the brackets and covers
 * where they meet it.
 */
const shelf =
  shape(NICHE, tones.wood, 6) +
  at(0, -40, at(0, 40, shape(NICHE, night, 5.5)), 0, 0.925) +
  glow(0, -170, 160, 150, tones.glow, 0.75) +
  at(-262, -268, medal(coral)) +
  at(262, -268, medal(colours.lilacEdge)) +
  emojiAt('potted-plant', -308, -138, 100) +
  emojiAt('running-shoe', 206, -126, 96) +
  both(shape('M232,-16V40Q262,26 276,-16z', tones.woodEdge, 5)) +
  shape(rounded(-318, -44, 636, 32, 10), tones.wood, 5.5) +
  curve('M-290,-30H-210M200,-26H260', tones.woodEdge, 3);

/** One of the bed's carrots, up to its shoulders in the soil. */
const planted =
  at(0, -10, greens(3.5)) +
  shape('M-14,4C-15,-16 15,-16 14,4z', CARROT, 3.5) +
  curve('M-20,5Q0,9 20,5', shade(SOIL, 0.4), 5);

/**
 * The soil is painted after the fence and hides the feet of its boards, which are 40 wide with
 * gaps of 7. The eleven carrots stand 61 apart, from −305 to 305, and every other one is 8 lower,
 * so the row looks less stiff.
 */
const garden =
  many(9, (bush) => shape(oval(-340 + 85 * bush, 190, 60, 48 + 16 * scatter(bush, 3)), tones.leaf, 4.5)) +
  many(15, (board) => shape(`M${-352 + 47 * board},320V176l20,-18l20,18V320z`, cream, 4)) +
  shape('M-350,292Q-175,280 0,290T350,288V500H-350z', SOIL, 5) +
  many(40, (crumb) => patch(oval(-330 + 660 * scatter(crumb, 5), 305 + 150 * scatter(crumb, 6), 5, 3), ink, 0.16)) +
  many(11, (index) => at(-305 + 61 * index, 436 + 8 * (index % 2), planted)) +
  shape('M-350,456H350V500H-350z', tones.wood, 5);

/** The trophy's foot stands at y = −40. */
const shed =
  shape(rounded(-342, -486, 684, 990, 44), tones.woodEdge, 6) +
  inside(
    WALL,
    patch(WALL, light(lilac, 0.5)) +
      many(9, (stripe) => patch(`M${-324 + 76 * stripe},-500h38V300h-38z`, light(lilac, 0.68))) +
      bunting(-350, -180, -478, 14, 4) +
      bunting(180, 350, -478, 14, 4) +
      shelf +
      garden,
  ) +
  curve(WALL, ink, 6);

/**
 * The carrots come first, so that the basket hides their lower parts, and the rim last, over the
 * upper edge of the basket.
 */
const basket =
  at(-16, -16, carrot(), -22, 0.72) +
  at(16, -18, carrot(), 20, 0.72) +
  shape('M-40,-8H40L33,34Q32,40 25,40H-25Q-32,40 -33,34z', tones.wood, 4.5) +
  shape(rounded(-45, -14, 90, 14, 7), tones.woodEdge, 4.5);

/** The season: a trophy shelf above a carrot bed. */
export const pictures: Pictures = {
  'race-shelf/shed': around(690, 1016, 345, 508, shed),
  'race-shelf/basket': centred(98, 100, basket),
  'race-shelf/furrow': slab({ width: 60, height: 32, radius: 13, face: shade(SOIL, 0.55), line: 4 }),
  'race-shelf/growth': {
    width: 24,
    height: 22,
    svg: patch(rounded(0, 0, 24, 22, 10), CARROT) + patch('M8,4h8v4h-8z', light(CARROT)),
    borders: [10, 10, 10, 10],
  },
  /** A sign in the bed; its stake ends at the picture's lower edge. */
  'race-shelf/sign': centred(
    96,
    150,
    shape('M-6,0h12V70h-12z', tones.woodEdge, 4) +
      shape(rounded(-45, -72, 90, 96, 16), tones.wood, 4.5) +
      patch(rounded(-38, -65, 76, 82, 11), white, 0.75),
  ),
  'race-shelf/got': centred(44, 44, shape(oval(0, 0, 19), mint, 4) + curve('M-9,0L-3,7L9,-7', ink, 5)),
  'race-shelf/star': centred(60, 60, shape(sparkle(0, 0, 26), sun, 4)),
};
