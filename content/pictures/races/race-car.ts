/*
 * Builds the pictures of a car race as strings of SVG. Small helpers return either a bare string
 * or a whole drawing with its width and height, and the table at the end files the results under
 * their paths. The two large scenes are made by joining strings. SVG paints in order, so what is
 * joined later covers what came before: sky first, then peaks, then snow, then the things in
 * front.
 */
import { times, twinkles, wash } from '../../backdrops';
import { box, colours, type Drawing, emoji, outlined, type Pictures } from '../../drawing';
import { at, curve, INK, inside, oval, patch, shape } from '../../mascot/pen';
import { ASPHALT, bank, DRIFT, dusk, fir, lamp, peak, SNOW, snowman } from '../../race-car/winter';

const { cream, coral, sun, sunEdge, mint, mintEdge, lilac, white } = colours;

const rounded = (width: number, height: number): string =>
  `M30,3H${width - 30}q27,0 27,27V${height - 30}q0,27 -27,27H30q-27,0 -27,-27V30q0,-27 27,-27z`;

/**
 * The scene is cut to the rounded outline first. The ink line comes last and covers the cut edge.
 */
const framed = (width: number, height: number, svg: string): Drawing => ({
  width,
  height,
  svg: inside(rounded(width, height), svg) + curve(rounded(width, height), INK, 5),
});

/**
 * The peak in the middle comes last in the list, so it stands in front of the two at the sides,
 * larger and darker. At a width of 570 they stand at x = 68.4, 490.2 and 285.
 */
const range = (y: number, width: number): string =>
  [0.12, 0.86, 0.5]
    .map((part, index) => at(width * part, y, peak(380, 150 + 12 * index, index < 2 ? '#B49BE0' : '#9886D8')))
    .join('');

/**
 * Each flag brings its own piece of string, 52 long at steps of 48, so the pieces overlap and look
 * like one cord.
 */
const bunting = (width: number, y: number): string =>
  times(Math.ceil(width / 48), (index) => {
    const x = 24 + index * 48;
    // Half a sine wave lets the cord hang lowest in the middle: at width 660 and y = 8 it reaches
    // 42 there, but only about 12 at the first flag.
    const sag = y + 34 * Math.sin((x / width) * Math.PI);
    // The turn follows the slope of the cord, from about 9 degrees through 0 to −9. The 9 suits a
    // width of 660, where the sine is about that steep at its ends.
    return at(
      x,
      sag,
      curve('M-26,0H26', INK, 3) + shape('M-17,0H17L0,32z', [coral, sun, mint, lilac][index % 4]!, 3),
      9 * Math.cos((x / width) * Math.PI),
    );
  });

/**
 * The bands start 15 apart, which is their own width, and end only 5 apart. Each covers part of
 * the one before, so the rainbow narrows to the right.
 */
const rainbow = [coral, sun, mint, lilac]
  .map((colour, index) => curve(`M-20,${338 + 15 * index}Q110,${320 + 17 * index} 230,${352 + 5 * index}`, colour, 15))
  .join('');

/**
 * x is the middle of the block, and the height is reckoned from top so that each block ends at y =
 * 440. Blocks 206 apart stand side by side, as at 124, 330 and 536.
 */
const step = (x: number, top: number, paint: string): string =>
  box(x - 103, top, 206, 440 - top, 14, outlined(paint)) +
  box(x - 95, top + 7, 190, 12, 6, `fill="${white}" opacity=".6"`);

/**
 * The arc is the larger part of a circle around (32, 30.25), which leaves room for the line at the
 * top and the sides. The tip is at y = 69.
 */
const pin = (paint: string): Drawing => ({
  width: 64,
  height: 72,
  svg: shape('M32,69L21,56A28,28 0 1 1 43,56z', paint, 3.5),
});

/**
 * Solid for the inner 30% of the radius, then fading to nothing at the rim: at size 128 that is
 * 19.2 of 64. The gradient's id is fixed, so two of these in one SVG would share a paint.
 */
const soft = (size: number, colour: string): Drawing => ({
  width: size,
  height: size,
  svg: `<radialGradient id="soft"><stop offset=".3" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>${patch(oval(size / 2, size / 2, size / 2), 'url(#soft)')}`,
});

/** Waving bands that narrow towards the kart on their right, and fade far behind it. */
const trail: Drawing = {
  width: 360,
  height: 96,
  svg: [coral, '#FFB36B', sun, '#9BE58F', '#7FD4F0', '#B79BFF']
    .map((colour, index) => {
      // Gives the heights of a curve's four points, spread around y = 48. Edge 0 runs from 3 on
      // the left to 39 on the right, and edge 6.1 from 94.5 to 57.3. Here `at` is the number of
      // the point and hides the imported function.
      const edge = (band: number) => [0, -9, 9, 0].map((wave, at) => 48 + wave + (band - 3) * [15, 13, 11, 3][at]!);
      // The extra 0.1 slips each band a little under the next one, so no gap shows between them.
      const [top, bottom] = [edge(index), edge(index + 1.1)];
      // Runs along the top from left to right, then back along the bottom, whose points are
      // therefore taken in reverse.
      const band = `M0,${top[0]}C120,${top[1]} 250,${top[2]} 360,${top[3]}V${bottom[3]}C250,${bottom[2]} 120,${bottom[1]} 0,${bottom[0]}z`;
      const fading = `<stop stop-color="${colour}" stop-opacity="0"/><stop offset=".4" stop-color="${colour}"/>`;
      // All six gradients are in one SVG, so each needs an id of its own.
      return `<linearGradient id="band${index}">${fading}</linearGradient>${patch(band, `url(#band${index})`)}`;
    })
    .join(''),
};

/**
 * The key becomes the end of the picture's path, as in game-daily, and the value is the name of
 * the emoji drawn for it.
 */
const games = {
  daily: 'carrot',
  world: 'compass',
  zandor: 'gem-stone',
  mahjong: 'mahjong-red-dragon',
  fennix: 'dumpling',
  pool: 'ring-buoy',
};

/** What the road and the dialogs of the car race share, and what only the dialogs have. */
export const pictures: Pictures = {
  'race-car/image/pin-own': pin(sun),
  'race-car/image/pin-other': pin(cream),
  'race-car/image/crown': emoji('crown', 56),
  'race-car/image/puff': soft(48, white),
  'race-car/image/trail': trail,
  'race-car/image/glow': soft(128, '#FFF3A8'),
  'race-car/image/charge': {
    width: 40,
    height: 20,
    svg: inside(
      'M8,0H32q8,0 8,10t-8,10H8q-8,0 -8,-10t8,-10z',
      wash('charge', 40, 20, ['#D6FFB0', '#82E06A', '#58C27A']),
    ),
    borders: [10, 0, 10, 0],
  },
  'race-car/image/slip': {
    width: 48,
    height: 40,
    svg: box(0, 0, 48, 40, 18, `fill="${white}"`),
    borders: [20, 0, 20, 0],
  },
  'race-car/image/step': {
    width: 28,
    height: 50,
    svg: curve('M14,4V34', INK, 5) + shape('M14,32L24,46H4z', sunEdge, 3.5),
  },
  ...Object.fromEntries(Object.entries(games).map(([game, name]) => [`race-car/image/game-${game}`, emoji(name, 88)])),
  'race-car/image/poster': framed(
    570,
    430,
    dusk(570, 280) +
      twinkles(570, 150, 16) +
      range(280, 570) +
      at(50, 268, fir(mintEdge), 0, 0.7) +
      at(520, 268, fir(mint), 0, 0.8) +
      bank(570, 268, 300, SNOW, 5) +
      at(440, 282, lamp, 0, 0.8) +
      box(0, 288, 570, 150, 0, `fill="${ASPHALT}"`) +
      curve('M0,288H570', INK, 4) +
      times(32, (index) =>
        box(510 + (index % 3) * 14, 290 + Math.floor(index / 3) * 14, 14, 14, 0, `fill="${index % 2 ? INK : white}"`),
      ) +
      rainbow,
  ),
  'race-car/image/ceremony': framed(
    660,
    910,
    dusk(660, 400) +
      twinkles(660, 200, 20) +
      range(400, 660) +
      bunting(660, 8) +
      bank(660, 396, 910, SNOW, 6) +
      [560, 714]
        .map((y) => patch(`M0,${y + 44}Q330,${y + 14} 660,${y + 44}V${y + 130}Q330,${y + 100} 0,${y + 130}z`, DRIFT))
        .join('') +
      step(124, 247, '#D9E0F5') +
      step(536, 269, '#F2BE94') +
      step(330, 209, sun) +
      at(36, 552, fir(mintEdge), 0, 0.62) +
      at(628, 552, snowman, 0, 0.66),
  ),
};
