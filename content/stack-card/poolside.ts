/*
 * Draws the scenery around the pool: the floor and edges of the water, and the net, parasol,
 * towel, ball and palm that go with it. Those with a `width` and `height` are complete drawings,
 * while the others are bare SVG around 0, 0 that `centred` can give a frame. Round things are made
 * from one piece turned about the middle, with a small cap over the point where the pieces meet.
 */
import { box, colours, type Drawing, outlined } from '../drawing';
import { at, curve, inside, oval, patch, shape } from '../mascot/pen';

const { white, coral, sun, cream, ink } = colours;
const SHADOW = '#C98F6B';

/** A drawing whose 0, 0 is its middle. */
export const centred = (width: number, height: number, svg: string, scale = 1): Drawing => ({
  width,
  height,
  svg: at(width / 2, height / 2, svg, 0, scale),
});

/**
 * Joins the pieces without a separator, which suits both whole elements and stretches of one path.
 */
const times = (count: number, piece: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => piece(index)).join('');

/** The tiles on the bottom, under a net of light. */
export function floor(width: number, height: number): Drawing {
  // All lines form a single path, one every 50 from the left and the top. A width of 120 gives
  // three upright lines, at 0, 50 and 100.
  const tiles =
    times(Math.ceil(width / 50), (column) => `M${column * 50},0V${height}`) +
    times(Math.ceil(height / 50), (row) => `M0,${row * 50}H${width}`);
  // A wave is one arc of 90 and nine more that `t` continues by mirroring the bend, so it is 900
  // long. It starts between 40 and 149 left of the edge, and so reaches at least to x 751; a wider
  // floor would need more arcs.
  const waves = times(Math.ceil(height / 90), (row) => {
    // The remainders make neighbouring rows differ without chance, so the same size gives the same
    // picture. The bends of the first four rows are 26, 44, 38 and 32, and then they repeat.
    const bend = 26 + ((row * 7) % 4) * 6;
    return `M${-40 - ((row * 53) % 110)},${40 + row * 92}q45,${-bend} 90,0${'t90,0'.repeat(9)}`;
  });
  // The fill of the box below finds this gradient by its id, so the two names must stay alike.
  const water = `<linearGradient id="water" x2="0" y2="1"><stop stop-color="#45CFE0"/><stop offset="1" stop-color="#7CEBE4"/></linearGradient>`;
  return {
    width,
    height,
    svg: `${water}${box(0, 0, width, height, 0, 'fill="url(#water)"')}<g opacity=".2">${curve(tiles, '#1F9BC0', 3)}</g><g opacity=".26">${curve(waves, white, 9)}</g>`,
  };
}

/** The stone edge, 22 wide around the water. */
export const rim: Drawing = {
  width: 120,
  height: 120,
  borders: [48, 48, 48, 48],
  svg:
    box(13, 13, 94, 94, 24, `fill="none" stroke="${ink}" stroke-width="26"`) +
    box(13, 13, 94, 94, 24, `fill="none" stroke="${white}" stroke-width="17"`),
};

/** The board from which players scoop. Its top lies over the water. */
export const platform: Drawing = {
  width: 214,
  height: 150,
  borders: [60, 70, 60, 20],
  svg:
    box(14, 16, 200, 200, 44, `fill="${SHADOW}" opacity=".35"`) +
    box(13, 3, 188, 200, 44, outlined(colours.sky)) +
    box(33, 22, 148, 200, 28, `fill="${white}" opacity=".55"`),
};

/** A landing net around 0, 0, its handle to the lower edge. */
export const spoon: string =
  shape('M-13,70H13V190a13,13 0 0 1 -26,0z', sun, 5) +
  shape('M-17,140H17V192a17,17 0 0 1 -34,0z', coral, 5) +
  shape(oval(0, 0, 88), sun, 5) +
  shape(oval(0, 0, 74), cream, 4) +
  inside(
    oval(0, 0, 72),
    curve(
      times(11, (index) => `M${index * 30 - 230},-80l160,160M${index * 30 - 70},-80l-160,160`),
      colours.edge,
      3,
    ),
  );

/**
 * Eight wedges, 45 degrees apart. Each is 50 to either side at a height of 120, a little over 45
 * degrees, so no gap opens between them.
 */
const canopy = (colour: (index: number) => string, outline: number) =>
  times(8, (index) => at(0, 0, shape('M0,0L-50,-120Q0,-112 50,-120z', colour(index), outline), index * 45));

/**
 * The shadow is shifted and painted first. White and coral alternate all the way round because the
 * number of wedges is even.
 */
export const parasol: string =
  at(12, 14, patch(oval(0, 0, 124), SHADOW, 0.35)) +
  canopy((index) => (index % 2 ? white : coral), 5) +
  shape(oval(0, 0, 11), sun, 5);

/**
 * Used for the fill and again for the outline, which is painted after the stripes so that it
 * covers their ends.
 */
const TOWEL = 'M-58,-104H58V104H-58z';
/**
 * The stripes start at -91, -39, 13 and 65 and are 26 high, which leaves 26 of white between them
 * and 13 at both ends.
 */
export const towel: string =
  patch(TOWEL, white) +
  times(4, (index) => patch(`M-58,${index * 52 - 91}h116v26h-116z`, colours.lilacEdge)) +
  `<path d="${TOWEL}" ${outlined('none')}/>` +
  at(0, -30, curve('M-8,-2h16', ink, 5) + shape(oval(-22, 0, 17, 14) + oval(22, 0, 17, 14), sun, 5), -14);

/**
 * The six panels meet at -8, -8 instead of the middle, which makes the ball look turned. They
 * reach 60 from there, far enough to fill the circle of radius 40 on its far side, and `inside`
 * cuts off the rest. The outline comes afterwards, so that the panels don't cover its inner half.
 */
export const beachBall: string =
  at(6, 8, patch(oval(0, 0, 42), SHADOW, 0.35)) +
  inside(
    oval(0, 0, 40),
    times(6, (index) =>
      at(-8, -8, patch('M0,0L-35,-60H35z', [coral, white, sun, white, '#5CC8FF', white][index]!), index * 60),
    ),
  ) +
  shape(oval(0, 0, 40), 'none', 5) +
  shape(oval(-8, -8, 7), white, 3.5);

/**
 * Grows upwards from 0, 0, so that turning it about that point fans the leaves out from the trunk.
 */
const leaf = (green: string) =>
  shape('M0,0C-52,-36 -40,-104 14,-126C44,-84 40,-36 0,0z', green, 5) + curve('M0,-14Q-6,-64 10,-106', '#2F9648', 4);
/**
 * The darker leaves lie behind at 55, 145, 235 and 325 degrees. The lighter ones, slightly
 * smaller, start at 10 and so fall halfway between them. The brown ovals come last and hide the
 * point where all stems meet.
 */
export const palm: string =
  times(4, (index) => at(0, 0, leaf('#4DB374'), index * 90 + 55)) +
  times(4, (index) => at(0, 0, leaf('#7FD68C'), index * 90 + 10, 0.92)) +
  shape(oval(-11, 3, 14) + oval(12, 7, 14) + oval(2, -13, 14), '#A9714B', 4);
