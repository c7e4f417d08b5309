/*
 * Draws the tower of cake tiers and the scenery behind a theme level's board. The tiers, including
 * the top one, share HEIGHT, so they stay equally high. Shop and terrace are framed with a last
 * number of 0 and drawn downwards from there, and both paint their icing edge over the parts
 * behind it. Shelves, tiles, bursts and berries are placed by index, so their layout is the same
 * each time.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { framed } from '../../frames';
import { at, curve, oval, patch, scallops, shape } from '../../mascot/pen';
import {
  awning,
  bunting,
  candle,
  dollop,
  pastry,
  SUGARS,
  sprinkles,
  strawberry,
  stripes,
  type Tier,
  tier,
} from '../../pastry/pen';
import { many } from '../../planet/pen';
import { glint } from '../../shop/wares';
import { gradient, thingAt, twice } from '../../sign-in/pen';

const { icing, pink, rose, sponge, biscuit, cocoa } = pastry;
const { white, mint, lilac, sun } = colours;

/** The height of each tier. */
const HEIGHT = 141;
/**
 * The height is left out because it is added when the pictures are made. The position in the list
 * becomes the number in the key, from 'theme/image/tier-0' to 'theme/image/tier-2'.
 */
const tiers: Omit<Tier, 'height'>[] = [
  { half: 235, colour: sponge, glaze: pink, rim: 'berries' },
  { half: 205, colour: pink, rim: 'hearts' },
  { half: 205, colour: mint, glaze: cocoa, rim: 'pearls' },
];

/**
 * Narrower than the other tiers, 175 to a side against 205 and 235. The dollops come before the
 * strawberries that sit on them.
 */
const top =
  tier(-45, { half: 175, height: HEIGHT, colour: lilac, rim: 'berries' }) +
  twice(dollop(152, -42, 1.2) + strawberry(152, -88, 1.05, 10)) +
  candle(0, -52, 130, rose);

/**
 * Read three at a time by the shelves, so the order decides which sweets stand together.
 */
const sweets = [
  'cupcake',
  'doughnut',
  'shortcake',
  'custard',
  'lollipop',
  'pie',
  'soft-ice-cream',
  'croissant',
  'candy',
];
/**
 * Expects a row counted from 0. The goods are painted first, so the board covers their lower edge.
 */
const shelf = (row: number): string => {
  // Gives 400, 620 and 840 for the three rows, all above the counter at 1040.
  const y = 400 + row * 220;
  // Row 2 with index 1 takes sweet 7, the croissant, and puts it at x 0. The remainder lets a
  // fourth row start over with the cupcake instead of running off the list.
  const goods = many(3, (index) => thingAt(sweets[(row * 3 + index) % sweets.length]!, index * 250 - 250, y - 42, 92));
  return `<g opacity=".55">${goods}${box(-390, y, 780, 18, 0, outlined(biscuit, 4))}</g>`;
};

/** From its roof at 0 down to its floor. */
const shop =
  stripes(380, 60, 1340, '#FFDDE4') +
  many(3, shelf) +
  box(-390, 1040, 780, 400, 0, outlined('#BFE8D6', 5)) +
  many(24, (index) =>
    box(
      (index % 6) * 152 - 418 + (Math.floor(index / 6) % 2) * 76,
      1043 + Math.floor(index / 6) * 90,
      76,
      90,
      0,
      'fill="#E4F6EC"',
    ),
  ) +
  awning(380, 60, 70) +
  shape(`M-400,40${many(8, () => 'a52,34 0 0 1 100,0')}V76H-400z`, icing, 5);

/**
 * Draws one ray to the right and turns it 12 times by 30 degrees. With a radius of 84 the line
 * runs from 37.8 to 67.2 and the dot sits at 84, so the whole firework scales with the radius,
 * except the line's width and the dot.
 */
const burst = (x: number, y: number, radius: number, colour: string): string =>
  at(
    x,
    y,
    many(12, (ray) =>
      at(0, 0, curve(`M${radius * 0.45},0H${radius * 0.8}`, colour, 6) + patch(oval(radius, 0, 5), white), ray * 30),
    ),
  );

/**
 * Eight arcs of 140 run from -560 to 560, just past the picture's edges at -550 and 550, so the
 * ends of the outline stay hidden. The strawberries lean left and right in turn.
 */
const terrace =
  shape(`M-560,60${many(8, () => 'a76,52 0 0 1 140,0')}V660H-560z`, icing, 5) +
  sprinkles(0, 300, 520, 210, 90) +
  many(7, (index) => strawberry(index * 140 - 420, 42, 1.1, index % 2 ? 12 : -12));

/** What lies behind the board of a theme level. */
export const pictures: Pictures = {
  ...Object.fromEntries(
    tiers.map((look, index) => [`theme/image/tier-${index}`, framed(480, 230, tier(-70, { ...look, height: HEIGHT }))]),
  ),
  'theme/image/top': framed(370, 460, top),
  'theme/image/stand': framed(
    560,
    520,
    shape('M-44,100Q-20,300 -60,420Q-170,440 -170,480Q0,530 170,480Q170,440 60,420Q20,300 44,100z', lilac, 5) +
      shape(oval(0, 112, 272, 46), colours.lilacEdge, 5) +
      shape(oval(0, 100, 272, 46), white, 5),
    0,
  ),
  'theme/image/shop': framed(752, 1400, shop, 0),
  'theme/image/sky': gradient([0, '#9C86DB'], [0.5, '#E9C4F0'], [1, '#FFE9D6']),
  'theme/image/fireworks': framed(
    750,
    900,
    burst(-260, -250, 84, sun) +
      burst(270, -130, 70, pink) +
      burst(-290, 90, 52, white) +
      burst(280, 200, 56, mint) +
      many(10, (index) =>
        glint(
          (index % 2 ? 1 : -1) * (215 + ((index * 53) % 130)),
          index * 80 - 390,
          24 + (index % 3) * 8,
          SUGARS[index % 5],
        ),
      ) +
      bunting(380, -420, 40),
  ),
  'theme/image/terrace': framed(1100, 640, terrace, 0),
  'theme/image/puff': framed(64, 64, patch(scallops(0, 0, 24, 24, 7), white)),
};
