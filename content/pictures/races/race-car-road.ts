/*
 * Draws the winter road of the car race in layers, from sky and mountains to verges, firs and
 * signs. Long strips go through `tile`, which repeats their content one width to the left and
 * right, so whatever crosses an end appears again at the other. Their parts must therefore fit the
 * tile's width exactly. Rows of things are set on a common ground line by `all`.
 */
import { times, twinkles, wash } from '../../backdrops';
import { box, colours, type Drawing, outlined, type Pictures } from '../../drawing';
import { at, curve, INK, oval, patch, shape } from '../../mascot/pen';
import { ASPHALT, bank, DRIFT, dusk, fir, lamp, peak, SNOW, snowman } from '../../race-car/winter';

const { cream, coral, sun, mint, mintEdge, white } = colours;

/** A tile that is laid end to end: what leaves it on one side comes in on the other. */
const tile = (width: number, height: number, svg: string): Drawing => ({
  // Two units of overlap hide the seam.
  width: width + 2,
  height,
  svg: [-width, 0, width].map((x) => at(x, 0, svg)).join(''),
});

/** The verge beyond the road. The kerb is drawn last, else the next tile's snow would lie on its end. */
function farVerge(snow: Drawing): Drawing {
  // The kerb is laid at 0 and again at 1000, because the tile is 1002 wide and its last two units
  // need covering too. The copy keeps the size of `snow`.
  return { ...snow, svg: snow.svg + at(0, 0, kerb(136)) + at(1000, 0, kerb(136)) };
}

/**
 * All things in a row stand on the same `y`, and later ones cover earlier ones. That is why the
 * paler mountains are listed before the darker ones.
 */
const all = (y: number, things: [x: number, svg: string, scale?: number][]): string =>
  things.map(([x, svg, scale]) => at(x, y, svg, 0, scale)).join('');

/**
 * Joined to a figure before scaling, so it grows along with it: at 1.2 it reaches 72 to each side.
 */
const shadow = patch(oval(0, 0, 60, 9), '#C9C4F2');

/**
 * Twenty stones of 50 fill the 1000 of a tile. Their number must stay even, so that the white last
 * stone is followed by a coral one at the seam.
 */
const kerb = (y: number): string =>
  times(20, (index) => box(index * 50, y, 50, 16, 0, `fill="${index % 2 ? white : coral}"`)) +
  curve(`M0,${y}H1000M0,${y + 16}H1000`, INK, 3.5);

/**
 * Sixteen bulbs form a square, four to a side. `index >> 2` is the side, from 0 to 3, and turns it
 * by a quarter each time.
 */
const bulbs = (paint: string): string =>
  times(16, (index) => {
    // Gives -66, -33, 0 and 33, leaving out 66, since that corner belongs to the next side's first
    // bulb. Index 5 gives -33 on side 1 and lands at 146,47.
    const along = (index % 4) * 33 - 66;
    return at(80, 80, shape(oval(along, -66, 7), paint, 3), 90 * (index >> 2));
  });

/**
 * The last peak, at 1010, lies beyond its tile and comes in at 10 through the repeated copy.
 * Dashes are 130 long with gaps of 120, also across the seam: the last ends at 920, and the next
 * begins 40 into the following tile. The chequers alternate by plain index because a row has three
 * squares; an even number would produce stripes.
 */
export const pictures: Pictures = {
  'race-car/image/sky': { width: 16, height: 320, svg: dusk(16, 320), borders: [4, 0, 4, 0] },
  'race-car/image/stars': { width: 750, height: 300, svg: twinkles(750, 300, 26) },
  'race-car/image/mountains': tile(
    1000,
    300,
    all(300, [
      [140, peak(520, 250, '#B49BE0')],
      [560, peak(600, 285, '#B49BE0')],
      [860, peak(440, 215, '#B49BE0')],
      [350, peak(420, 180, '#9886D8')],
      [740, peak(380, 160, '#9886D8')],
      [1010, peak(400, 175, '#9886D8')],
    ]),
  ),
  'race-car/image/asphalt': {
    width: 16,
    height: 64,
    svg: wash('road', 16, 64, ['#7B6BB5', ASPHALT, '#594D90']),
    borders: [4, 0, 4, 0],
  },
  'race-car/image/dashes': tile(
    1000,
    10,
    times(4, (index) => box(index * 250 + 40, 1, 130, 8, 4, `fill="${cream}" opacity=".35"`)),
  ),
  'race-car/image/far-verge': farVerge(
    tile(
      1000,
      170,
      all(96, [
        [60, fir('#7FB9B0', 4), 0.55],
        [130, fir('#8CC7B4', 4), 0.42],
        [430, fir('#7FB9B0', 4), 0.62],
        [690, fir('#8CC7B4', 4), 0.46],
        [760, fir('#7FB9B0', 4), 0.58],
      ]) +
        bank(1000, 98, 140, SNOW) +
        all(112, [
          [280, lamp, 0.76],
          [900, lamp, 0.76],
        ]),
    ),
  ),
  'race-car/image/near-verge': tile(1000, 80, kerb(2) + bank(1000, 36, 80, DRIFT, 5)),
  'race-car/image/firs': tile(
    1600,
    200,
    all(184, [
      [110, shadow + fir(mintEdge), 1.2],
      [210, shadow + fir(mint), 0.9],
      [520, shadow + snowman, 1.1],
      [850, shadow + fir(mint), 1.15],
      [1180, shadow + fir(mintEdge), 0.85],
      [1270, shadow + fir(mint), 1.2],
    ]),
  ),
  'race-car/image/chequers': {
    width: 54,
    height: 720,
    svg: times(120, (index) =>
      box((index % 3) * 18, Math.floor(index / 3) * 18, 18, 18, 0, `fill="${index % 2 ? INK : white}"`),
    ),
  },
  'race-car/image/start-line': { width: 40, height: 64, svg: curve('M6,5H34V59H6', cream, 6) },
  'race-car/image/flake': {
    width: 24,
    height: 24,
    svg: patch(oval(12, 12, 11), white, 0.4) + patch(oval(12, 12, 7), white),
  },
  'race-car/image/own-ring': {
    width: 72,
    height: 72,
    svg: curve(oval(36, 36, 30), INK, 10) + curve(oval(36, 36, 30), sun, 5),
  },
  'race-car/image/signpost': {
    width: 160,
    height: 260,
    svg:
      box(70, 150, 20, 104, 6, outlined('#D9A877', 4)) +
      box(6, 20, 148, 148, 26, outlined(colours.lilacEdge)) +
      shape('M14,30Q18,6 50,11Q80,0 110,11Q144,6 146,30Q128,22 110,24Q80,18 50,24Q30,22 14,30z', SNOW, 4),
  },
  'race-car/image/lamps': { width: 160, height: 160, svg: bulbs(white) },
  'race-car/image/earlier': {
    width: 136,
    height: 124,
    svg: shape('M24,42V26Q24,4 46,4H110Q132,4 132,26V96Q132,118 110,118H46Q24,118 24,96V78L4,60z', sun, 5),
  },
};
