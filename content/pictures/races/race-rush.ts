/*
 * Draws a clay lane on a lawn and the small pieces that go with it, such as a trail, a finish and
 * a bubble. Most pieces are drawn around the point (0, 0) and then put in the middle of a picture
 * of a given size, while those that have borders or plain stripes start at the upper left corner.
 */
import { colours, type Pictures, slab } from '../../drawing';
import { at, curve, inside, light, oval, patch, rounded, shape } from '../../mascot/pen';
import { centred, many, scatter, sparkle, tones } from '../../planet/pen';
import { chequers } from '../../race/pen';

const { ink, white, cream, mint, mintEdge, sun, lilac, coral } = colours;

/**
 * Serves three times: to cut the scenery, as its sky, and as the ink outline on top. With half the
 * line it reaches 349.5 to each side, just within the 350 that a picture 700 wide allows. The mint
 * shape behind it ends 4 units lower and shows as a thick lower edge.
 */
const CARD = rounded(-347, -87, 694, 170, 30);
/**
 * The radius is half the height of 46, which makes the ends fully round. The lane leaves 25 units
 * of the card free at both ends.
 */
const LANE = rounded(-322, -17, 644, 46, 23);

/** A clay lane on a lawn, under a pale sky. */
const field =
  shape(rounded(-347, -81, 694, 168, 30), mintEdge, 5) +
  inside(
    CARD,
    patch(CARD, '#E4F3FF') +
      many(5, (cloud) => patch(oval(-290 + 150 * cloud, -60 + 14 * scatter(cloud, 1), 38, 11), white)) +
      many(12, (bush) => patch(oval(-340 + 62 * bush, -16, 44, 16 + 12 * scatter(bush, 2)), light(mint, 0.35))) +
      patch('M-350,-18H350V90H-350z', light(mint, 0.15)) +
      many(9, (tuft) => curve(`M${-190 + 62 * tuft},${52 + 18 * scatter(tuft, 3)}l4,-8l4,8l4,-8l4,8`, mintEdge, 3)),
  ) +
  shape(LANE, '#F09163', 4.5) +
  many(3, (quarter) => curve(`M${-145 + 145 * quarter},-8v28`, light('#F09163', 0.7), 3)) +
  curve(CARD, ink, 5);

/** The bar at the end of a daily game. */
export const pictures: Pictures = {
  'race-rush/field': centred(700, 180, field),
  'race-rush/trail': {
    width: 34,
    height: 30,
    svg: patch(rounded(0, 0, 34, 30, 15), sun),
    borders: [16, 14, 16, 14],
  },
  'race-rush/finish': { width: 20, height: 40, svg: chequers(10, 4) },
  'race-rush/stem': { width: 6, height: 20, svg: patch('M0,0h6v20h-6z', ink) },
  'race-rush/bubble': centred(
    88,
    88,
    shape(oval(0, 0, 40), cream, 5.5) + curve('M-30,-8A31,31 0 0 1 -12,-28', white, 5),
  ),
  'race-rush/secret': slab({
    ...{ width: 54, height: 60, radius: 11, face: lilac, edge: colours.lilacEdge, thick: 7, line: 4 },
    detail: at(27, 26, curve('M-8,-7C-8,-18 9,-18 9,-7C9,0 0,-1 0,5', white, 6) + patch(oval(0, 15, 3.8), white)),
  }),
  'race-rush/got': centred(44, 44, shape(oval(0, 0, 19), tones.leafEdge, 4) + curve('M-9,0L-3,7L9,-7', white, 5.5)),
  'race-rush/spark': centred(40, 40, shape(sparkle(0, 0, 17), sun, 2.5)),
  'race-rush/watch': centred(
    44,
    50,
    shape('M-6,-22h12v9h-12z', coral, 3.5) + shape(oval(0, 3, 18), white, 4) + curve('M0,-7V3L7,8', coral, 4),
  ),
};
