/*
 * Draws a cork wall in a wooden frame, with the sheet, the blank poster and the pins that go on
 * it. The wall is one large drawing, while the pins share a function that takes only a colour.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { poster } from '../../images/posters';
import { at, light, oval, patch, shade } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { ink, white, coral, mint, haze, sand } = colours;
const [WOOD, CORK] = ['#C98F5E', '#EBC08A'];

function wall(): Drawing {
  const [width, height] = [680, 1050];
  // The golden angle spreads the grains evenly, without rows.
  const grains = Array.from({ length: 260 }, (_, index) => {
    // The remainder of 1 keeps the fraction, which is spread over the cork: grain 1 lies at about
    // 409, 759.
    const [x, y] = [46 + ((index * 0.618034) % 1) * 588, 46 + ((index * 0.754878) % 1) * 944];
    const colour = index % 3 ? shade(CORK, 0.16) : light(CORK, 0.45);
    return at(x, y, patch(oval(0, 0, 3 + (index % 4), 2.5), colour), index * 47);
  });
  // Two nails on each side, in the wood left and right of the cork.
  const nails = [22, width - 22].flatMap((x) => [40, 998].map((y) => disc(x, y, 4.5, `fill="${ink}"`)));
  const grain = stroke('M16 120V380M16 640V760M664 220V330M664 560V880M120 1020H300M420 1020H540', light(WOOD, 0.3), 5);
  const cork = box(30, 30, 620, 977, 16, outlined(CORK)) + box(33, 33, 614, 14, 7, `fill="${ink}" opacity=".1"`);
  // The cork must come first, or it would cover its grains.
  const detail = cork + grains.join('') + grain + nails.join('');
  const frame = slab({ width, height, radius: 40, face: WOOD, edge: '#A9703F', thick: 13, detail });
  // The wall has no borders for stretching, which would distort its grains and nails.
  return { ...frame, borders: undefined };
}

/**
 * The darker disc lies 12 below the head and gives the pin its height; the shadow falls to the
 * right.
 */
const pin = (colour: string): Drawing => ({
  width: 48,
  height: 54,
  svg:
    patch(oval(27, 42, 16, 8), ink, 0.18) +
    disc(24, 30, 16, outlined(shade(colour), 4)) +
    disc(24, 18, 14, outlined(colour, 4)) +
    disc(19, 14, 3.5, `fill="${white}"`),
});

/** The wall of announcements. The posters' own pictures lie on the static host: see `images/`. */
export const pictures: Pictures = {
  'board/wall': wall(),
  'board/sheet': slab({ width: 48, height: 54, radius: 10, face: white, edge: sand, thick: 6, line: 4 }),
  'board/blank': poster(haze, at(185, 40, portrait(colours.cream, { looks: 'sleepy', says: 'round' }, 150).svg)),
  'board/pin-coral': pin(coral),
  'board/pin-mint': pin(mint),
};
