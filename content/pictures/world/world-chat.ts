/*
 * Draws the layers of the chat's window and the small pieces that go with it, all once, when the
 * module loads. Sky and village take their outline from the same frame, so their sides and lower
 * corners agree. Within a drawing, later fragments cover earlier ones, which gives the depth. The
 * glow does the same with twelve nested boxes, each fainter than the next one inward, so the light
 * gathers towards the middle.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, inside, light, oval, patch, scallops, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';
import { sparkle, tones } from '../../planet/pen';

const { ink, white, cream, haze, sun, sunEdge, coral, mint, lilac, lilacEdge, night, nightEdge } = colours;
const [WIDTH, HEIGHT] = [730, 1170];

/** The window's shape, for a picture of some height that ends at its lower edge. */
const frame = (height: number): string =>
  `M3 ${height - HEIGHT + 90}q0 -50 50 -50H${WIDTH - 53}q50 0 50 50V${height - 53}q0 50 -50 50H53q-50 0 -50 -50z`;

/**
 * The remainders keep x below 730 and y from 60 to below 1000. Nothing is random, so each run
 * gives the same stars: index 3 lands at 101.9, 399.3.
 */
function sky(): Drawing {
  // Scattered by two strides that never meet.
  const stars = Array.from({ length: 110 }, (_, index) =>
    disc(
      (index * 277.3) % WIDTH,
      60 + ((index * index * 37.7) % 940),
      1.4 + (index % 3) * 0.8,
      `fill="${cream}" opacity="${0.25 + (index % 4) * 0.14}"`,
    ),
  );
  // Three strokes on one path add up to a soft edge: the outer band has an opacity of 0.05, the
  // middle, where all three overlap, about 0.14.
  const milkyWay = [220, 150, 80].map(
    (width) => `<g opacity=".05">${stroke('M-60 860Q330 700 420 440T800 110', haze, width)}</g>`,
  );
  // The opacity is on the group, so the ball doesn't shine through its ring.
  const planet = `<g opacity=".4">${at(610, 700, patch(oval(0, 0, 40), coral) + stroke('M-38 -10C-92 16 -40 30 8 16S92 -22 36 -18', sun, 6), -12)}</g>`;
  // The id must match the url in the patch below. With x2 at 0 and y2 at 1 the colours run
  // straight down.
  const paint = `<linearGradient id="night" x2="0" y2="1"><stop stop-color="${tones.deep}"/><stop offset=".6" stop-color="${nightEdge}"/><stop offset=".9" stop-color="${lilacEdge}"/></linearGradient>`;
  // The outline comes last, to cover the edge where the contents are cut off.
  return {
    width: WIDTH,
    height: HEIGHT,
    svg:
      paint +
      patch(frame(HEIGHT), 'url(#night)') +
      inside(frame(HEIGHT), milkyWay.join('') + stars.join('') + planet) +
      stroke(frame(HEIGHT), ink, 6),
  };
}

/** A round house with a light in its window, and its door at 0, 0. */
const house = (wall: string, roof: string): string =>
  shape('M-20 6V-20H20V6z', wall, 4) +
  shape('M-28 -18Q-24 -48 0 -50Q24 -48 28 -18z', roof, 4) +
  box(-7, -13, 14, 14, 5, outlined(sun, 3));

/**
 * The crown reaches down to about -10 and the trunk up to -14, so the crown, drawn second, hides
 * the trunk's end.
 */
const tree = stroke('M0 6V-14', ink, 5) + shape(scallops(0, -24, 12, 14, 7), mint, 4);

/** Hills in which people are still awake. Messages rise from behind them. */
function village(): Drawing {
  // With this height the frame's top lies at -890, far above the drawing, so only its sides and
  // lower corners shape the hills.
  const height = 240;
  // The order is the depth: the far hill, the houses and trees on it, then the near hill and its
  // patches.
  const hills =
    shape(`M-10 50Q90 26 220 48T470 46T740 42V${height}H-10z`, night, 5) +
    at(590, 62, house(cream, coral), 0, 0.9) +
    at(646, 60, tree, 0, 0.9) +
    at(686, 70, house(haze, mint), 0, 0.75) +
    at(250, 78, tree, 0, 0.8) +
    at(470, 76, house(haze, lilac), 0, 0.7) +
    shape(`M-10 92Q140 62 360 88T740 84V${height}H-10z`, lilac, 5) +
    [90, 330, 560].map((x, index) => patch(oval(x, [112, 220, 108][index]!, 44, 7), lilacEdge, 0.5)).join('');
  // This path stays open at the top, as a closed frame would draw no edge there either but this
  // one starts at the hills: the sides begin at 48 and 42.
  return {
    width: WIDTH,
    height,
    svg: inside(frame(height), hills) + stroke(`M3 48V${height - 53}q0 50 50 50H${WIDTH - 53}q50 0 50 -50V42`, ink, 6),
  };
}

/** The clouds into which messages rise at the top. */
function clouds(): Drawing {
  // Middle and radii of each cloud, mirrored around x 370. The shift by 5 below brings that to
  // 375, the middle of the drawing.
  const puffs = [
    [64, 104, 52, 40],
    [190, 96, 92, 48],
    [370, 92, 120, 50],
    [550, 96, 92, 48],
    [676, 104, 52, 40],
  ] as const;
  // Wider clouds get more bumps, so that these stay alike in size: a radius of 52 gives 8, one of
  // 120 gives 15.
  const bank = (paint: (path: string) => string) =>
    puffs.map(([x, y, rx, ry]) => paint(scallops(x, y, rx, ry, Math.round(rx / 9) + 2))).join('');
  // All outlines are drawn before any filling, so the fillings hide the lines between neighbours
  // and one bank remains. The last layer sits 7 higher and leaves a lilac rim below.
  return {
    width: 750,
    height: 170,
    svg: at(
      5,
      0,
      bank((path) => shape(path, ink, 10)) +
        bank((path) => patch(path, lilac)) +
        at(
          0,
          -7,
          bank((path) => patch(path, haze)),
          0,
          1,
        ),
    ),
  };
}

/** A moon with a mibo that has fallen asleep in it. */
const moon: Drawing = {
  width: 190,
  height: 180,
  svg:
    at(58, 22, portrait('#FFC4D6', { looks: 'closed', says: 'cat' }, 124).svg, -8) +
    shape('M66 14A82 82 0 1 0 176 112Q140 146 92 126Q34 92 66 14z', sun, 5) +
    stroke('M26 74Q22 104 40 130', light(sun, 0.6), 7) +
    patch(oval(78, 150, 9, 6), sunEdge) +
    patch(oval(112, 156, 6, 4), sunEdge),
};

/** The light around a bubble. */
const glow: Drawing = {
  width: 100,
  height: 100,
  borders: [48, 48, 48, 48],
  svg: Array.from({ length: 12 }, (_, ring) =>
    box(
      ring * 2,
      ring * 2,
      100 - ring * 4,
      100 - ring * 4,
      46 - ring * 2,
      `fill="${light(sun, 0.4)}" opacity="${0.012 + ring * 0.006}"`,
    ),
  ).join(''),
};

export const pictures: Pictures = {
  'world-chat/sky': sky(),
  'world-chat/village': village(),
  'world-chat/clouds': clouds(),
  'world-chat/moon': moon,
  'world-chat/glow': glow,
  'world-chat/sparkle': {
    width: 34,
    height: 34,
    svg: at(17, 17, patch(sparkle(0, 0, 17), sun) + patch(sparkle(0, 0, 9), white)),
  },
  'world-chat/slip': slab({ width: 44, height: 36, radius: 17, face: tones.deep, line: 0 }),
};
