/*
 * Draws the birthday's preview poster and the parts of its dialogs, and exports them under
 * 'theme/image/' keys. The poster's scene is one string painted from back to front: wall, table,
 * balloons, awning, cake and finally the two friends. The roof and counter pieces share the width
 * HALF and count from the top left corner, while the framed pieces count from a middle.
 */
import { box, colours, disc, outlined, type Pictures, slab } from '../../drawing';
import { framed, poster } from '../../frames';
import type { Eyes } from '../../mascot/motion';
import { at, INK, oval, patch, shape } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import {
  awning,
  balloons,
  bunting,
  candle,
  dollop,
  pastry,
  SUGARS,
  stacked,
  strawberry,
  stripes,
} from '../../pastry/pen';
import { many } from '../../planet/pen';
import { thingAt, twice } from '../../sign-in/pen';

const { pink, rose, sponge, biscuit } = pastry;
const { white, mint, lilac, sun, coral } = colours;

/**
 * Tiers are listed from the widest at the bottom upwards. The result holds the drawing and the
 * height of its top, which the candles need.
 */
const cake = stacked([
  { half: 120, height: 80, colour: sponge, glaze: pink, rim: 'berries' },
  { half: 88, height: 70, colour: rose, rim: 'hearts' },
  { half: 58, height: 52, colour: mint },
]);

/**
 * The candles stand at -28, 0 and 28 and start from cake.top, so they follow when a tier's height
 * changes.
 */
const party =
  stripes(280, -210, 330, '#FFDDE4') +
  box(-290, 110, 580, 110, 0, outlined('#BFE8D6', 4.5)) +
  at(-205, 110, balloons([coral, sun, mint]), 0, 0.8) +
  at(205, 110, balloons([lilac, rose, sun]), 0, 0.8) +
  awning(280, -214, 34) +
  at(0, 156, cake.svg + many(3, (index) => candle(index * 28 - 28, cake.top + 2, 40, SUGARS[index]!))) +
  miboAt(-196, 196, 180, pink) +
  miboAt(196, 196, 180, lilac, 'shining');

/** Half of the shop's front above and below the rewards. Only tall phones show it. */
const HALF = 376;
/**
 * The bunting spans 0 to 376 exactly. The awning is centred at 470 with half a width of 470, so it
 * begins at the left edge but runs on past the right one to 940.
 */
const roof = at(HALF / 2, 0, bunting(HALF / 2, 152, 30)) + at(HALF * 1.25, 0, awning(HALF * 1.25, -10, 144));
/**
 * Sweets stand 92 apart, at 50, 142, 234 and 326, so four fit and a fifth at 418 would fall
 * outside. Each shadow goes under its sweet, and the counter comes after them all. Nine scallops
 * of 47 run from -10 to 413, past the picture's edge at 376.
 */
const counter = (sweets: readonly string[]): string =>
  sweets
    .map((sweet, index) => patch(oval(50 + index * 92, 92, 34, 7), INK, 0.16) + thingAt(sweet, 50 + index * 92, 54, 76))
    .join('') +
  box(-10, 88, HALF + 20, 190, 0, outlined(sponge, 5)) +
  shape(`M-10,86${many(9, () => 'v26a23.5,22 0 0 0 47,0v-26')}z`, white, 4.5);

/** A baker with one of the prizes. */
const baker = (colour: string, looks: Eyes, sweet: string): string =>
  miboAt(58, 128, 126, colour, looks) + thingAt(sweet, 104, 92, 50);

/** The preview and the rewards of the pastry shop's birthday. */
export const pictures: Pictures = {
  'theme/image/poster': poster(party),
  'theme/image/curtain': { ...framed(380, 40, stripes(190, -20, 40, '#FFC9D6')), borders: [0, 4, 0, 4] },
  'theme/image/topping': framed(
    300,
    110,
    twice(dollop(112, 44, 1.3) + strawberry(62, 20, 1.3, 14)) + candle(0, 46, 56, mint),
  ),
  'theme/image/biscuit': slab({
    width: 250,
    height: 104,
    radius: 30,
    face: sponge,
    edge: biscuit,
    thick: 9,
    detail: many(4, (index) => patch(oval(22 + (index % 2) * 206, 24 + Math.floor(index / 2) * 47, 4), biscuit)),
  }),
  'theme/image/track': framed(584, 36, box(-288, -14, 576, 28, 14, outlined(white, 5))),
  'theme/image/roof': { width: HALF, height: 236, svg: roof },
  'theme/image/counter-0': { width: HALF, height: 260, svg: counter(['cupcake', 'doughnut', 'shortcake', 'custard']) },
  'theme/image/counter-1': { width: HALF, height: 260, svg: counter(['pie', 'soft-ice-cream', 'croissant', 'cookie']) },
  'theme/image/baker-0': { width: 136, height: 132, svg: baker('#A9DFF8', 'happy', 'cupcake') },
  'theme/image/baker-1': { width: 136, height: 132, svg: baker('#C9B8F5', 'shining', 'doughnut') },
  /** White, so that the game can tint it. */
  'theme/image/mark': framed(44, 44, disc(0, 0, 18, outlined(white, 4.5))),
  'theme/image/berry': framed(60, 70, strawberry(0, 2, 1.4)),
};
