/*
 * Composes three round views that introduce the guild: friends at a table, a growing planet with a
 * list of tasks, and games with gifts. All three count from the same middle and are handed to
 * `porthole` as one string. Their order of drawing sets the depth, with figures in front placed
 * last and lower down.
 */
import { box, colours, emojiAt, outlined, type Pictures, piped } from '../../drawing';
import { at, curve, oval, patch, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';
import { blossomTree, roundTable, teaHouse } from '../../planet/garden';
import { homeWorld, sprout } from '../../planet/home';
import { lantern, many, rays, ringed, star, tones } from '../../planet/pen';
import { hill, porthole } from '../../planet/porthole';
import { parked } from '../../toys/ufo';

const { cream, coral, sun, mint, lilac, sky } = colours;

/** A mibo that stands on x, y. */
function mibo(x: number, y: number, colour: string, looks: Parameters<typeof portrait>[1], height = 150): string {
  // x is the middle of the figure and y its lower edge: at y 186 with height 160 the portrait
  // starts at 26.
  const { width, svg } = portrait(colour, looks, height);
  return at(x - width / 2, y - height, svg);
}

/**
 * The lanterns hang on the cord: its curve passes y -150 in the middle and about -156 at 110 to
 * either side. The mibo in the middle comes before the table, which hides its lower part.
 */
const friends =
  at(-196, 96, blossomTree(), -12) +
  at(200, 92, teaHouse(), 12, 0.9) +
  hill(mint) +
  curve('M-280,-190Q0,-110 280,-190', cream, 3) +
  [coral, sun, lilac]
    .map((colour, index) => at((index - 1) * 110, index === 1 ? -150 : -156, lantern(colour)))
    .join('') +
  mibo(0, 104, sun, { looks: 'happy', says: 'laugh' }) +
  at(0, 172, roundTable(), 0, 1.05) +
  mibo(-142, 186, tones.pink, { mark: 'heart' }, 160) +
  mibo(142, 186, sky, { looks: 'shining', says: 'laugh' }, 160);

const list =
  box(-80, -100, 160, 200, 18, outlined(cream)) +
  shape(oval(0, -100, 11), coral, 4) +
  many(3, (index) => {
    // The lines lie at -50, 4 and 58. The first two are ticked, the last has a star.
    const y = index * 54 - 50;
    const mark = index < 2 ? piped(`M-58,${y}l9,10l16,-22`, mint, 6, 3) : shape(star(-46, y, 17), sun, 3.5);
    return mark + curve(`M-14,${y}H${56 - index * 10}`, colours.edge, 11);
  });

const growing =
  at(112, 20, rays(0, 240) + at(0, -108, sprout()) + homeWorld('beaming'), 6, 0.92) +
  at(-150, -50, list, -8, 0.95) +
  [
    [-44, -140, 17],
    [6, -164, 22],
    [216, -130, 15],
  ]
    .map(([x, y, size]) => shape(star(x!, y!, size!), sun, 4))
    .join('') +
  mibo(-92, 200, tones.pink, { looks: 'happy', says: 'laugh' }, 150);

/**
 * The cone of light starts at y -90, and the ship is drawn after it to cover its upper end.
 */
const games =
  at(200, -140, ringed(30, tones.pink, sun)) +
  hill(lilac) +
  patch('M-30,-90H30L130,140A130,30 0 0 1 -130,140z', tones.glow, 0.55) +
  at(0, -104, parked, -5, 0.56) +
  emojiAt('puzzle-piece', -72, -34, 74) +
  emojiAt('game-die', 8, -14, 70) +
  emojiAt('wrapped-gift', -52, 52, 104) +
  mibo(-186, 184, mint, { looks: 'shining', says: 'round' }, 160) +
  mibo(186, 184, sun, { looks: 'shining', says: 'laugh', mark: 'star' }, 160);

/** The three pages that introduce the guild. */
export const pictures: Pictures = {
  'planet-guide/0': porthole(friends),
  'planet-guide/1': porthole(growing),
  'planet-guide/2': porthole(games),
};
