/*
 * Draws the sky that the guild's screens share, with its planets, and the signboard. The helpers
 * return strings of SVG, and the list at the end gives each its size. In the stardust one scatter
 * value sets both size and brightness, so larger specks are also brighter; its cube keeps large
 * ones rare, as a value of 0.5 gives a radius of 1.2 and a value of 1 gives 2.6.
 */
import { box, colours, outlined, type Pictures, slab } from '../../drawing';
import { at, curve, light, oval, patch, shade, shape } from '../../mascot/pen';
import { blossom, centred, globe, glow, many, ringed, scatter, sparkle, star, tones } from '../../planet/pen';
import { parked } from '../../toys/ufo';

const { white, coral, sun, mint, lilac, sky } = colours;

/**
 * Runs from top to bottom, so the picture can be a strip 12 wide. The box that is filled with it
 * finds it by its id, and the two must stay in the same picture.
 */
const night =
  `<linearGradient id="night" x2="0" y2="1"><stop offset="0" stop-color="${tones.deep}"/>` +
  `<stop offset=".55" stop-color="#51489C"/><stop offset="1" stop-color="#8566B8"/></linearGradient>`;

/** Coloured mist along the milky way. It is soft, so the game may draw it much larger. */
const mist = at(
  0,
  0,
  glow(0, 0, 190, 56, '#B99CFF', 0.5) +
    glow(-70, 12, 90, 44, '#FF9FD0', 0.45) +
    glow(80, -10, 90, 40, '#8FE3FF', 0.4) +
    glow(0, 0, 110, 18, '#FFE9D6', 0.35),
);

/**
 * Spots in a darker tone of the planet's own colour. Each is x, y and radius, counted from the
 * planet's middle, so they have to be chosen to fit its size.
 */
const craters = (colour: string, ...holes: [number, number, number][]): string =>
  holes.map(([x, y, size]) => patch(oval(x, y, size), shade(colour, 0.24))).join('');

/**
 * The gradient goes from left to right: the tail is invisible at its thin end and brightest where
 * the star covers its wide end.
 */
const comet =
  `<linearGradient id="tail"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="${tones.glow}"/></linearGradient>` +
  `<path d="M-88,0L68,-8V8z" fill="url(#tail)"/>${patch(star(70, 0, 16), tones.glow)}`;

/** Three planks in a frame, with a sprig of blossom at two corners. */
function signboard(): string {
  const grain = 'M40,58h46M330,50h60M52,112h26M372,106h34M150,160h50';
  // Each x is paired with each y, which makes four nails. 28 and 412 lie equally far from the two
  // sides of the 440 wide sign.
  const nails = [28, 412].flatMap((x) => [38, 152].map((y) => patch(oval(x, y, 4), shade(tones.woodEdge, 0.35))));
  // One leaf points right and one down from 0, 0, and the blossom covers the joint. Turned by 90
  // degrees for the right corner, they point down and left, so they follow the sign's edges there
  // too.
  const sprig =
    shape('M0,0Q14,-20 38,-8Q22,10 0,0z', tones.leaf, 3) +
    shape('M0,0Q-16,16 -6,38Q12,22 0,0z', tones.leaf, 3) +
    at(2, 2, blossom(tones.pink), 0, 1.2);
  // The dark box ends at 180 and the planks at 170, which shows as the sign's thickness.
  return (
    box(8, 22, 424, 158, 26, outlined(tones.woodEdge)) +
    box(8, 14, 424, 156, 26, outlined(tones.wood)) +
    curve('M12,78H428M12,120H428', tones.woodEdge, 3) +
    curve(grain, light(tones.wood, 0.4), 3) +
    nails.join('') +
    at(20, 20, sprig) +
    at(420, 20, sprig, 90)
  );
}

/** What all of the guild's screens share: the galaxy in which they float, and its signboard. */
export const pictures: Pictures = {
  'planet/night': {
    width: 12,
    height: 120,
    svg: night + box(0, 0, 12, 120, 0, 'fill="url(#night)"'),
    borders: [4, 4, 4, 4],
  },
  'planet/mist': centred(384, 128, mist),
  'planet/stardust': {
    width: 376,
    height: 406,
    svg: many(46, (index) =>
      patch(
        oval(6 + 364 * scatter(index, 0), 6 + 394 * scatter(index, 1), 1 + 1.6 * scatter(index, 2) ** 3),
        white,
        0.35 + 0.6 * scatter(index, 2),
      ),
    ),
  },
  'planet/sparkle': centred(40, 40, patch(sparkle(0, 0, 19), white)),
  'planet/star': centred(56, 56, shape(star(0, 2, 24), sun, 4) + curve('M-7,-3L-1,-12', white, 3)),
  'planet/comet': centred(180, 40, comet),
  'planet/ringed': centred(170, 110, ringed(44, tones.pink, sun, craters(tones.pink, [16, -18, 8], [-14, -6, 5]))),
  'planet/moon': centred(76, 76, globe(34, mint, craters(mint, [10, -10, 8], [-10, 12, 6], [14, 16, 4]))),
  'planet/striped': centred(
    116,
    116,
    globe(54, coral, curve('M-60,-12Q0,6 60,-24M-60,22Q0,40 60,8', light(coral, 0.45), 11)),
  ),
  'planet/pebble': centred(48, 48, globe(20, sky, craters(sky, [6, 2, 5]), 3.5)),
  'planet/saucer': centred(136, 100, at(0, 26, parked, 0, 0.43)),
  'planet/signboard': { width: 440, height: 184, svg: signboard() },
  'planet/level-plate': slab({
    width: 56,
    height: 46,
    radius: 19,
    face: lilac,
    edge: colours.lilacEdge,
    thick: 4,
    line: 4,
  }),
};
