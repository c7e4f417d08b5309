import { box, colours, emojiAt, outlined, type Pictures } from '../../drawing';
import { at, curve, inside, light, oval, patch, rounded, shade, shape } from '../../mascot/pen';
import { blossom, centred, globe, glow, many, ringed, scatter, sparkle, star, tones } from '../../planet/pen';

const { white, cream, coral, sun, mint, lilac, sky, ink } = colours;

/** What lies on a little planet, in a lighter or darker shade of it. */
const grounds = {
  craters: (colour: string) => patch(oval(12, -2, 8) + oval(-14, 8, 5) + oval(4, 20, 4), shade(colour, 0.26)),
  stripes: (colour: string) => curve('M-40,-8Q0,4 40,-14M-40,14Q0,26 40,6', light(colour, 0.55), 7),
  icing: () => patch('M-40,-40H40V-10q-8,14 -16,0q-8,18 -16,2q-8,12 -16,-2q-8,16 -16,0q-8,10 -16,0z', cream),
  seas: () => patch('M-34,-2q14,-14 22,2t-8,18q-14,0 -14,-20zM8,-16q20,-6 24,10t-12,12q-6,-12 -12,-22z', '#8FD3F4'),
};

/** The planets in the list: each has a colour, a ground, and something that stands on it. */
const little = [
  [mint, 'seas', 'house-with-garden'],
  [tones.pink, 'icing', 'strawberry'],
  [sun, 'craters', 'cactus'],
  [sky, 'icing', 'snowman-without-snow'],
  [lilac, 'stripes', 'rocket'],
  [coral, 'stripes', 'teapot'],
  [tones.leaf, 'craters', 'mushroom'],
  [tones.wood, 'seas', 'palm-tree'],
  [tones.leaf, 'stripes', 'sunflower'],
  [lilac, 'icing', 'castle'],
  [coral, 'craters', 'tent'],
  [sky, 'stripes', 'sailboat'],
  [sun, 'icing', 'ferris-wheel'],
  [tones.pink, 'craters', 'cherry-blossom'],
  [mint, 'stripes', 'evergreen-tree'],
  [tones.wood, 'craters', 'volcano'],
  [lilac, 'seas', 'umbrella'],
] as const;

const WIDTH = 630;

/** A window into the night, with what stands before its stars. 0, 0 is the middle of its lower edge. */
function porthole(height: number, view: string) {
  const frame = rounded(3, 3, WIDTH - 6, height - 6, 29);
  const night =
    `<linearGradient id="night" x2="0" y2="1"><stop offset="0" stop-color="${tones.deep}"/>` +
    `<stop offset="1" stop-color="#8566B8"/></linearGradient>${box(0, 0, WIDTH, height, 0, 'fill="url(#night)"')}`;
  const stars = many(44, (index) => {
    const [x, y, size] = [WIDTH * scatter(index, 3), height * scatter(index, 4), scatter(index, 5)];
    return patch(index % 8 ? oval(x, y, 1 + 1.5 * size) : sparkle(x, y, 7 + 6 * size), white, 0.45 + 0.5 * size);
  });
  return {
    width: WIDTH,
    height,
    svg: inside(frame, night + stars + at(WIDTH / 2, height, view)) + curve(frame, ink, 5),
  };
}

/** The top of a planet that is much larger than the window. */
const hill = (x: number, rise: number, colour: string): string =>
  shape(oval(x, 420 - rise, 470, 420), colour, 5) +
  patch(
    oval(x - 130, 58 - rise, 34, 10) + oval(x + 40, 70 - rise, 24, 7) + oval(x + 170, 76 - rise, 30, 9),
    shade(colour, 0.2),
  );

/** A bare planet, with the flag on which its founder writes its name. */
const newborn =
  glow(0, -90, 340, 190, '#FF9FD0', 0.5) +
  at(-236, -300, ringed(30, tones.pink, sun)) +
  hill(0, 104, mint) +
  patch(oval(-120, -76, 62, 12) + oval(-6, -84, 20, 6), shade(mint, 0.28)) +
  shape('M-6,-318H280L254,-272L280,-226H-6z', cream, 5) +
  curve('M8,-308H256M8,-236H256', coral, 4) +
  box(-13, -330, 14, 248, 7, outlined(tones.wood, 4)) +
  shape(star(-6, -342, 20), sun, 4) +
  at(96, -62, blossom(tones.pink), 0, 1.3) +
  at(214, -28, blossom(white), 20, 1.1) +
  at(-226, -22, blossom(sun), 10, 1.1);

const telescope =
  curve('M0,0L-42,104M0,0L42,104M0,0V96', ink, 15) +
  curve('M0,0L-42,104M0,0L42,104M0,0V96', tones.wood, 7) +
  at(
    0,
    -14,
    box(-104, -11, 40, 22, 6, outlined(sun, 4)) +
      box(-70, -21, 96, 42, 9, outlined(cream, 4)) +
      box(14, -29, 84, 58, 10, outlined(coral, 4)) +
      box(90, -35, 22, 70, 9, outlined(sun, 4)) +
      curve('M26,-16H76', light(coral, 0.6), 5),
    -28,
  ) +
  shape(oval(0, 2, 13), lilac, 4);

/** A lookout, from which a far planet is in sight. */
const lookout =
  glow(190, -370, 150, 130, tones.glow, 0.4) +
  at(190, -370, ringed(54, sun, tones.pink, grounds.stripes(sun))) +
  at(-200, -420, globe(26, sky, grounds.craters(sky))) +
  at(236, -196, globe(18, coral)) +
  hill(-70, 110, lilac) +
  patch(oval(-30, -82, 66, 12) + oval(-186, -76, 56, 11), shade(lilac, 0.28)) +
  at(-30, -186, telescope);

/** The piece of sky in which a guild's planet is seen. */
const sight = (): string => {
  const frame = rounded(-60, -49, 120, 98, 16);
  const night = `<linearGradient id="sight" x2="0" y2="1"><stop stop-color="${tones.deep}"/><stop offset="1" stop-color="#8E6CC4"/></linearGradient>`;
  const stars = many(14, (index) =>
    patch(
      index % 5
        ? oval(120 * scatter(index, 8) - 60, 98 * scatter(index, 9) - 49, 1.6)
        : sparkle(120 * scatter(index, 8) - 60, 70 * scatter(index, 9) - 45, 7),
      white,
      0.85,
    ),
  );
  return (
    night +
    inside(frame, patch(frame, 'url(#sight)') + glow(0, 8, 62, 50, '#FFB8E0', 0.75) + stars) +
    curve(frame, ink, 4)
  );
};

/** What the dialog shows in which players find or found a guild. */
export const pictures: Pictures = {
  ...Object.fromEntries(
    little.map(([colour, ground, thing], index) => [
      `planet-join/little-${index}`,
      centred(84, 112, at(0, 18, globe(34, colour, grounds[ground](colour), 3.5)) + emojiAt(thing, -25, -54, 50)),
    ]),
  ),
  'planet-join/sight': centred(126, 104, sight()),
  'planet-join/newborn': porthole(380, newborn),
  'planet-join/lookout': porthole(560, lookout),
};
