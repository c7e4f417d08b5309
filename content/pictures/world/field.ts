/*
 * Draws the landscape of the hall and the things that stand on it. One cosine curve gives the
 * height of the ground, and the horizon, the rails and the pickets all follow it, so they fit
 * together when laid over each other. Signs, planets and crests are drawn around 0 0 and centred
 * or moved afterwards. The pictures are split into two exports, and the later one takes its planet
 * numbers from the order of the list, starting at 1.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { at, curve, inside, light, oval, patch, scallops, shade, shape } from '../../mascot/pen';
import { globe, ring, sparkle } from '../../toys/home';

const { ink, white, cream, coral, sun, sunEdge, mint, lilac } = colours;
const WOOD = '#E9B98A';
const WOOD_EDGE = '#C98F5E';
const PINK = '#FFB3C7';

const drawing = (width: number, height: number, svg: string): Drawing => ({ width, height, svg });
/** Drawn around its middle. */
const centred = (width: number, height: number, svg: string) => drawing(width, height, at(width / 2, height / 2, svg));

/** From the top down. The last colour is reached at the horizon, and goes on behind the land. */
function heaven(...stops: string[]): Drawing {
  // Spreads the colours evenly over the upper 60 percent: three of them land at 0, 0.3 and 0.6,
  // four at 0, 0.2, 0.4 and 0.6. It takes at least two, as a single one would divide by zero.
  const rows = stops.map((stop, row) => `<stop offset="${(0.6 * row) / (stops.length - 1)}" stop-color="${stop}"/>`);
  const gradient = `<linearGradient id="sky" x2="0" y2="1">${rows.join('')}</linearGradient>`;
  // The colours change only from top to bottom, so a strip 12 wide is enough, with borders of 4
  // that leave a middle column of 4.
  return { ...drawing(12, 370, gradient + box(0, 0, 12, 370, 0, 'fill="url(#sky)"')), borders: [4, 0, 4, 0] };
}

/** Two rows of hills with trees. Both ends are alike, so that the pages join. */
function hills(far: string, near: string): Drawing {
  // Trees take the colour of the near hills and are drawn between the two rows, so that the near
  // row covers the feet of those that stand low.
  const tree = (x: number, y: number, size: number) =>
    at(x, y, curve('M0,8V-14', shade(near, 0.2), 5) + patch(scallops(0, -26, 15, 17, 7), near), 0, size);
  // The far row begins and ends at 52 and the near one at 84, with level handles on both sides, so
  // the join between two pages has neither a step nor a kink.
  return drawing(
    750,
    170,
    patch('M0,52C50,52 80,14 150,14S260,78 375,78S520,4 610,4S700,52 750,52V170H0z', far) +
      tree(196, 86, 1) +
      tree(228, 94, 0.7) +
      tree(548, 88, 1.1) +
      tree(62, 72, 0.8) +
      tree(690, 74, 0.8) +
      patch('M0,84C40,84 60,68 110,68S260,110 375,110S570,70 640,70S710,84 750,84V170H0z', near),
  );
}

/** How far the horizon lies below its highest point, at a distance from the middle of the screen. */
const fall = (x: number): number => 31 * (1 - Math.cos((x / 375) * Math.PI));
/**
 * A line of 53 points, 15 apart, that runs from -15 to 765 and so leaves the picture of 750 at
 * both ends. A greater lift puts it lower: with 28 it is at 28 in the middle and at 90 by the edge
 * of the screen, where fall gives 62. It stays an open path, and the horizon adds its own lower
 * edge to close it.
 */
const along = (lift: number): string =>
  Array.from({ length: 53 }, (_, step) => -390 + step * 15)
    .map((x, step) => `${step ? 'L' : 'M'}${x + 375},${(lift + fall(x)).toFixed(1)}`)
    .join('');

/**
 * The foot follows the ground, 62 below its highest point. The tilt follows the slope: none in the
 * middle and at the edges of the screen, and 5 degrees outwards halfway between, where the ground
 * is steepest.
 */
const picket = (x: number) =>
  at(x + 375, 62 + fall(x), shape('M-9,0V-42L0,-53L9,-42V0Q0,3 -9,0z', cream, 3.5), Math.sin((x / 375) * Math.PI) * 5);
/**
 * The rails come first and lie behind the pickets, which stand 50 apart from -350 to 350.
 */
const fence =
  piped(along(28), cream, 6, 3) +
  piped(along(48), cream, 6, 3) +
  Array.from({ length: 15 }, (_, place) => picket(place * 50 - 350)).join('');

const garland = Array.from({ length: 7 }, (_, place) => {
  const x = 22 + place * 36;
  // Close to the height of the cord in the finished picture, which is 260 wide and hangs to 36 in
  // the middle, as 6 + 30 does here. The cord and this line must change together.
  const sag = 6 + 30 * Math.sin((Math.PI * x) / 260);
  // Pennants left of the middle at 130 turn one way and those to the right the other, by up to
  // about 15 degrees.
  return at(x, sag, shape('M-12,0H12L0,25z', [coral, sun, mint, lilac][place % 4]!, 3), (130 - x) / 7);
});

/** A sign on a post, whose foot is in the middle of the lower edge and whose face has its middle 100 above that. */
function board(face: string, edge: string, crest = ''): Drawing {
  // The foot of the post is at 90, 203, where the shadow lies. The crest is joined after the post
  // but before the frame, so that the frame covers its base and it seems to rise from behind.
  const post = patch(oval(90, 203, 26, 6), ink, 0.16) + box(80, 150, 20, 54, 5, outlined(WOOD_EDGE, 4));
  const frame = box(9, 46, 162, 128, 26, outlined(edge, 4.5)) + box(9, 38, 162, 128, 26, outlined(face, 4.5));
  const paper = box(17, 80, 146, 78, 18, `fill="${cream}"`);
  return drawing(180, 210, post + at(90, 40, crest) + frame + paper);
}
/**
 * Like the star and the leaves, it stands on a base near 0 and grows upwards, as board needs to
 * set it on the upper edge.
 */
const crown =
  shape('M-24,2L-29,-28L-13,-16L0,-35L13,-16L29,-28L24,2z', sun, 4.5) + disc(0, -13, 4.5, `fill="${coral}"`);
const star = shape('M0,-33L7,-20L22,-18L11,-7L14,8H-14L-11,-7L-22,-18L-7,-20z', white, 4.5);
const leaves =
  shape('M0,2C2,-16 12,-26 27,-24C25,-8 14,1 0,2z', '#B5E86E', 4) +
  shape('M0,2C-2,-16 -12,-26 -27,-24C-25,-8 -14,1 0,2z', '#8FD99A', 4);

/** The name on an arrow, and the place on a plank below it. */
const signpost =
  patch(oval(210, 372, 60, 9), ink, 0.16) +
  box(194, 4, 32, 370, 9, outlined(WOOD_EDGE)) +
  shape('M26,38H372L412,100L372,162H26Q8,162 8,144V56Q8,38 26,38z', WOOD_EDGE, 5) +
  shape('M26,28H372L412,90L372,152H26Q8,152 8,134V46Q8,28 26,28z', WOOD, 5) +
  box(26, 44, 340, 92, 16, `fill="${cream}"`) +
  disc(384, 90, 5, `fill="${WOOD_EDGE}"`) +
  at(
    210,
    232,
    box(-150, -46, 300, 108, 16, outlined(WOOD_EDGE)) +
      box(-150, -54, 300, 108, 16, outlined(WOOD)) +
      [-130, 130].map((x) => disc(x, -34, 4.5, `fill="${WOOD_EDGE}"`)).join(''),
  );

/**
 * The markings are laid out around 0 0 for globes with a radius of 27 to 29, and have to stay
 * within that.
 */
const continents = shape(scallops(-14, -11, 13, 10, 5), '#B5E86E', 3) + shape(scallops(14, 14, 12, 9, 5), '#B5E86E', 3);
const stripes = (colour: string) => curve('M-34,-14Q0,-4 34,-16M-34,8Q0,18 34,6', colour, 7);
const spots = (colour: string) =>
  [oval(-11, -10, 7), oval(12, 2, 5), oval(-4, 15, 4)].map((spot) => patch(spot, colour)).join('');
/** The planets of the best guilds. */
const guildPlanets = [
  ring(41, 11, coral, 'back', 4) + globe(27, sun) + ring(41, 11, coral, 'front', 4),
  globe(29, '#8FC7FF', continents),
  globe(29, coral, stripes(light(coral))),
  globe(28, lilac, spots(shade(lilac, 0.3))) + at(30, -24, globe(8, cream)),
  at(0, -25, leaves, 0, 0.55) + globe(27, mint, spots(light(mint))),
];

/**
 * The point is at 0, 31 and the round head has its middle at 0, -8, which is where the inner
 * drawing belongs.
 */
const pin = (inner: string, colour: string) =>
  shape('M0,31C-9,18 -22,8 -22,-8A22,22 0 0 1 22,-8C22,8 9,18 0,31z', colour, 4) + inner;
/**
 * All houses end at 28, so they share the ground whatever their height: a top of -8 makes one 36
 * tall, a top of -28 one of 56. The two marks for windows hang from the top.
 */
const house = (x: number, top: number, width: number, colour: string) =>
  box(x, top, width, 28 - top, 4, outlined(colour, 4)) + stroke(`M${x + width / 2},${top + 10}v2m0,9v2`, cream, 6);

/** The signs on the meadow's controls. */
const signs = {
  province:
    shape('M-31,27L-11,-14L1,6L12,-6L31,27z', mint, 4) +
    curve('M-11,-14V-31', ink, 4) +
    shape('M-11,-31L9,-25L-11,-18z', coral, 3.5),
  city: house(-30, -8, 22, coral) + house(8, -14, 22, sun) + house(-12, -28, 24, lilac),
  nation: globe(28, '#8FC7FF', continents),
  self: pin(disc(0, -8, 14, `fill="${cream}"`) + stroke('M-6,-11v2M6,-11v2M-3,-3Q0,0 3,-3', ink, 3.5), coral),
  top: piped('M-20,-25H20', sun, 5) + shape('M0,-14L22,10H9V29H-9V10H-22z', white, 4),
};

/** Bushes, some in bloom. In the middle they reach up behind the start button. */
function hedge(): Drawing {
  // The order of xs is the order of painting, and every second bush stands 10 lower. That is why
  // the middle row lists 518 before 422: the inner pair comes out equally low, and each of them
  // lies over its outer neighbour.
  const bushes = (xs: number[], y: number, colour: string) =>
    xs.map((x, place) => shape(scallops(x, y + 10 * (place % 2), 74, 54, 11), colour, 4)).join('');
  const blossom = (x: number, y: number, colour: string) =>
    patch(scallops(x, y, 7, 7, 5), colour) + disc(x, y, 3, `fill="${sun}"`);
  // The height alternates between 150 and 172, and every third blossom, from the first on, is
  // pink.
  const blossoms = [30, 96, 172, 232, 372, 516, 580, 660, 722].map((x, place) =>
    blossom(x, 150 + 22 * (place % 2), place % 3 ? cream : PINK),
  );
  // From back to front, each row lower than the one before. The last is shifted by about half of
  // the 125 between bushes, so that it fills the gaps in the row behind. The blossoms go over all
  // three.
  const rows = [
    bushes([232, 328, 518, 422], 60, '#4C9F86'),
    bushes([0, 125, 250, 375, 500, 625, 750], 132, '#58AE92'),
    bushes([62, 187, 312, 437, 562, 687], 180, colours.mintEdge),
  ];
  return drawing(750, 190, [...rows, ...blossoms].join(''));
}

/** A little sign that points down the lawn, with room for a word above its arrow. */
const waymark =
  patch(oval(66, 125, 24, 5), ink, 0.16) +
  box(58, 90, 16, 36, 5, outlined(WOOD_EDGE, 4)) +
  [WOOD_EDGE, WOOD]
    .map((colour, layer) => at(0, 7 - 7 * layer, shape('M18,3H114Q129,3 129,18V66L66,98L3,66V18Q3,3 18,3z', colour, 4)))
    .join('') +
  box(12, 12, 108, 42, 11, `fill="${cream}"`) +
  piped('M50,66L66,77L82,66', coral, 7, 3);

/**
 * The foot is at 0 and the neck at -34, where the picture draws the string that ties it.
 */
const sack = 'M-20,-34C-30,-16 -30,-2 -24,0H24C30,-2 30,-16 20,-34L24,-46H-24z';

/** The land of the hall, and what stands on it. What is white gets its colour from the hour of the day. */
export const pictures: Pictures = {
  'field/sky-night': heaven('#3F3770', '#564A8E', '#8573C9'),
  'field/sky-dusk': heaven('#7F70CC', '#A99BEB', '#E2BEEB', '#FFD9C2'),
  'field/sky-noon': heaven('#93CEFF', '#BDE3FF', '#F0FAFF'),
  'field/hills-dusk': hills('#C4A9E6', '#9C8FD9'),
  'field/hills-noon': hills('#B9E6DE', '#8FD3B4'),
  'field/horizon': drawing(750, 76, patch(`${along(4)}V76H-15z`, white) + stroke(along(4), ink, 4.5)),
  'field/fence': drawing(750, 132, fence),
  'field/garland': drawing(260, 68, stroke('M0,4Q130,68 260,4', ink, 3) + garland.join('')),
  'field/moon': centred(70, 70, shape('M-4,-28A28,28 0 1 0 28,8A22,22 0 0 1 -4,-28z', light(sun, 0.4), 4)),
  'field/sun': centred(
    130,
    130,
    patch(scallops(0, 0, 54, 54, 12), light(sun, 0.55)) + disc(0, 0, 38, outlined(sun, 4)),
  ),
  'field/sparkle': centred(24, 24, sparkle(11, white)),
  'field/plank': slab({ width: 80, height: 62, radius: 16, face: cream, edge: WOOD, thick: 7, line: 4 }),
  'field/signpost': drawing(420, 384, signpost),
  'field/lawn': centred(420, 420, patch(scallops(0, 0, 198, 198, 28, 0, 1.5), white)),
  'field/hedge': hedge(),
  'field/waymark': drawing(132, 132, waymark),
  'field/edge': drawing(
    24,
    300,
    inside('M0,0H24V300H0z', patch(oval(0, 150, 23, 149), white, 0.6) + patch(oval(0, 150, 12, 120), PINK, 0.5)),
  ),
  'field/grass-1': centred(60, 44, curve('M-16,16Q-18,2 -24,-4M-2,16Q-2,-4 -5,-16M12,16Q14,0 23,-8', white, 6.5)),
  'field/grass-2': centred(
    60,
    44,
    curve('M0,17V0M-18,17q-1,-6 -5,-9M18,17q1,-6 5,-9', white, 5.5) +
      patch(oval(0, -12, 7) + oval(-8, -3, 7) + oval(8, -3, 7), white),
  ),
  ...Object.fromEntries(Object.entries(signs).map(([name, svg]) => [`field/${name}`, centred(72, 72, svg)])),
};

/** What only the flocks need. It has an atlas of its own, so that the hall's first picture uploads fewer pixels. */
export const later: Pictures = {
  'field/fertiliser': drawing(
    64,
    54,
    at(32, 50, shape(sack, cream, 4) + curve('M-20,-34H20', ink, 4) + at(0, -9, leaves, 0, 0.55)),
  ),
  'field/rim': drawing(
    40,
    40,
    `<g fill="none">${disc(20, 20, 17.5, `stroke="${ink}" stroke-width="5"`)}${disc(20, 20, 16.2, `stroke="${white}" stroke-width="2.8"`)}</g>`,
  ),
  'field/board-1': board(sun, sunEdge, crown),
  'field/board-2': board('#DDE4F7', '#AAB6DC', star),
  'field/board-3': board('#FFB995', '#E08F68', leaves),
  'field/board': board(WOOD, WOOD_EDGE),
  ...Object.fromEntries(guildPlanets.map((svg, place) => [`field/planet-${place + 1}`, centred(96, 88, svg)])),
};
