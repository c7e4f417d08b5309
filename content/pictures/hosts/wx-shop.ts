/*
 * Draws a shop's cabinet with its keeper, a cushion, a gem and the gifts. Later markup covers
 * earlier markup in SVG, so the order of the parts decides what stands in front. The item drawings
 * are looked up once, while the module loads, and are then placed, turned and scaled into gifts of
 * one common size.
 */
import { ItemId } from '#schema/items';
import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../../drawing';
import { secret, star, thing, tile } from '../../items/drawings';
import { GREEN, gem } from '../../items/gem';
import { items } from '../../items/items';
import { at, inside, light, oval, patch, shade, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { white, sun, sunEdge, lilac, lilacEdge, coral } = colours;
const [WOOD, VELVET] = ['#5FBF98', '#2F7F6C'];

const sparkle = (x: number, y: number, radius: number) => star(x, y, radius, outlined(sun, 4));

function cabinet(): Drawing {
  const roof = 'M14 330V270q0 -34 34 -34H130C170 160 530 160 570 236H652q34 0 34 34V330z';
  const glass = 'M56 334H644q14 0 14 14V1086q0 14 -14 14H56q-14 0 -14 -14V348q0 -14 14 -14z';
  // Two sets of diagonals, 70 apart, cross to make the quilt. At the top the falling lines start
  // from x = -800 to 810, and at the bottom the others end on that same range, so both sets cover
  // the glass from 42 to 658. What runs over is clipped.
  const quilt = Array.from({ length: 24 }, (_, line) => `M${line * 70 - 800} 330l800 800M${line * 70} 330l-800 800`);
  const keeper = at(34, 22, portrait('#C9B8F5', { looks: 'happy', says: 'laugh' }, 250).svg, -6);
  const crown =
    at(350, 108, gem(GREEN, 3.4), 0, 1.9) + at(492, 178, gem(coral, 6), 18, 0.62) + at(556, 206, gem(sun, 7), 32, 0.5);
  // The feet start at y = 1170, but the base drawn after them reaches down to 1192, so their upper
  // 22 units are hidden.
  const feet = [70, 550].map((x) => box(x, 1170, 80, 46, 18, outlined(sunEdge)));
  const studs = [62, 638].flatMap((x) => [284, 1144].map((y) => disc(x, y, 10, outlined(sun, 4))));
  return {
    width: 700,
    height: 1220,
    svg: [
      keeper,
      ...feet,
      box(18, 300, 664, 850, 20, outlined(WOOD)),
      shape(glass, VELVET, 5),
      inside(glass, stroke(quilt.join(''), light(VELVET, 0.12), 3)),
      box(4, 1112, 692, 80, 24, outlined(shade(WOOD, 0.25))),
      box(4, 1108, 692, 72, 24, outlined(WOOD)),
      shape(roof, WOOD, 5),
      stroke('M142 250C184 184 516 184 558 250', light(WOOD, 0.55), 8),
      box(4, 314, 692, 22, 11, outlined(sun)),
      crown,
      ...studs,
      sparkle(478, 52, 22),
      sparkle(540, 108, 13),
    ].join(''),
  };
}

/**
 * The same oval twice, 7 units apart: the lower, darker one shows as the cushion's thick edge.
 */
const cushion: Drawing = {
  width: 160,
  height: 146,
  svg:
    box(2, 2, 156, 142, 24, `fill="${light(GREEN, 0.72)}"`) +
    shape(oval(80, 120, 66, 18), lilacEdge, 4) +
    shape(oval(80, 113, 66, 17), lilac, 4) +
    patch(oval(80, 113, 44, 8), lilacEdge, 0.6),
};

/**
 * An id that is missing from the items throws here, as soon as the module loads.
 */
const look = (id: ItemId): string => items.find((item) => item.id === id)!.svg;
const [coin, propCard] = [look(ItemId.PlanetCoin), look(ItemId.AdCard)];

/** An item's drawing with its middle at x, y. */
const put = (svg: string, x: number, y: number, scale: number, turn = 0) => at(x, y, at(-50, -50, svg), turn, scale);
const gift = (...parts: string[]): Drawing => ({ width: 150, height: 130, svg: parts.join('') });

/** The jeweller's cabinet, and the gifts in it. */
export const pictures: Pictures = {
  'wx-shop/cabinet': cabinet(),
  'wx-shop/cushion': cushion,
  'wx-shop/gem': { width: 52, height: 52, svg: at(26, 26, gem(GREEN, 8), 0, 0.48) },
  'wx-shop/AdCardAndCoin': gift(put(propCard, 60, 58, 1, -6), put(coin, 112, 84, 0.6), put(coin, 84, 96, 0.56, -20)),
  'wx-shop/AdCardAndBlock': gift(
    put(propCard, 56, 58, 0.96, -6),
    put(tile(thing('strawberry', 52, 50, 44)), 104, 84, 0.76, 10),
  ),
  'wx-shop/RandomMibo': gift(
    at(20, 0, portrait('#FFB8D2', { says: 'round' }, 118).svg),
    put(secret(), 122, 36, 0.9, 14),
  ),
  'wx-shop/Coin': gift(
    put(coin, 75, 46, 0.7, 8),
    put(coin, 46, 86, 0.68, -14),
    put(coin, 104, 86, 0.68, 16),
    star(124, 28, 13, outlined(white, 3)),
  ),
};
