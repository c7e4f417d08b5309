/*
 * Draws the pictures of a space scene as SVG: planets, stars, rank badges, a podium and strips for
 * bars and backgrounds. Shape makers such as star, ringed and planet return SVG text around 0, 0,
 * and centred, wash or spaceWindow give such text a size and make it a Drawing. Text that comes
 * later is painted over what came before, so the order of each sum decides what covers what. The
 * results are gathered in scenery, which is built once, when the module loads.
 */
import { box, colours, type Drawing, disc, outlined, slab, stroke } from '../drawing';
import { lettering } from '../lettering';
import { at, curve, inside, light, oval, patch, shade, shape } from '../mascot/pen';
import { sparkle } from '../toys/home';

const { sun, sunEdge, coral, mint, sky, lilac, lilacEdge, white, cream, night, nightEdge, ink } = colours;
export const PINK = '#FFB3C7';
export const DEEP = '#372C6B';

/** The part of a drawing that begins at a left and an upper edge. */
export const around = (left: number, top: number, width: number, height: number, svg: string): Drawing => ({
  width,
  height,
  svg: at(-left, -top, svg),
});

/**
 * Moves the origin to the middle of the picture, so a shape around 0, 0 needs no offsets. Whatever
 * reaches further than half the width or height falls outside the picture.
 */
export const centred = (width: number, height: number, svg: string): Drawing =>
  around(-width / 2, -height / 2, width, height, svg);

/** A chubby star with five points, around 0, 0. */
export function star(radius: number, fill: string, line = 4): string {
  // Tips and notches alternate every 36 degrees, starting at the top. With radius 22 the first tip
  // is 0.0,-22.0 and the first notch, at 0.56 of the radius, is 7.2,-10.0.
  const points = Array.from({ length: 10 }, (_, index) => {
    const [reach, angle] = [radius * (index % 2 ? 0.56 : 1), (index * Math.PI) / 5];
    return `${(reach * Math.sin(angle)).toFixed(1)},${(-reach * Math.cos(angle)).toFixed(1)}`;
  });
  return shape(`M${points.join('L')}z`, fill, line);
}

/** A ring around 0, 0 whose far half lies behind what it is given. */
export function ringed(svg: string, reach: number, colour: string, turn = -16): string {
  // Both halves run from left to right; sweep 1 takes the upper arc and sweep 0 the lower. The ink
  // line is 7 wider than the coloured one above it, which leaves an edge of 3.5 on either side.
  // Only the ring is turned, not what it surrounds.
  const half = (sweep: number) => {
    const arc = `M${-reach},0A${reach},${reach * 0.26} 0 0 ${sweep} ${reach},0`;
    return at(0, 0, curve(arc, ink, reach * 0.09 + 7) + curve(arc, colour, reach * 0.09), turn);
  };
  // The upper half comes first and is covered by the body, the lower half comes last and crosses
  // in front of it.
  return half(1) + svg + half(0);
}

/**
 * Patterns for a ball of radius 100, whatever size the planet has in the end. A new key here
 * becomes a valid surface for planet.
 */
const surfaces = {
  craters: (colour: string) =>
    [oval(-38, -26, 20, 16), oval(34, -48, 12, 9), oval(20, 36, 26, 20), oval(-52, 44, 10, 8)]
      .map((each) => patch(each, shade(colour, 0.18)))
      .join(''),
  // The waves start at -110, beyond the edge of the ball, so their ends are cut off when planet
  // clips them.
  bands: (colour: string) =>
    [-52, 0, 52].map((y) => curve(`M-110,${y}q55,26 110,4t110,-4`, light(colour, 0.45), 20)).join(''),
};

/** Around 0, 0. */
export function planet(radius: number, colour: string, surface: keyof typeof surfaces): string {
  const ball = oval(0, 0, 100);
  // The second circle has radius 104 and its centre at -18,-18, so the part of the ball that it
  // misses is a crescent at the lower right.
  const dusk = patch(`${oval(0, 0, 130)}M-122,-18a104,104 0 1 1 208,0a104,104 0 1 1 -208,0z`, night, 0.3);
  const face = patch(ball, colour) + inside(ball, surfaces[surface](colour) + dusk);
  // The outline is divided by the same factor that scales the ball, so it is 4 wide on a planet of
  // any size: for radius 78 it is 5.13 before scaling, and 5.13 × 0.78 is 4.
  return at(0, 0, face + curve(ball, ink, 400 / radius), 0, radius / 100);
}

/** Stars all over an area that begins at 0, 0, always the same ones. */
export const starField = (width: number, height: number, count: number): string =>
  Array.from({ length: count }, (_, index) => {
    // Each step adds a fixed fraction and keeps the remainder, which spreads the stars without
    // chance. In an area of 600 by 290 the first lands on 78, 89.9 and the second near 531, 255.
    const [x, y] = [((index * 0.7549 + 0.13) % 1) * width, ((index * 0.5698 + 0.31) % 1) * height];
    // Every fourth star is a sparkle, in turn white and yellow, and the rest are faint dots. Of 36
    // stars, 9 are sparkles.
    return index % 4
      ? disc(x, y, 1.5 + (index % 3), `fill="${white}" opacity=".6"`)
      : at(x, y, sparkle(8 + (index % 3) * 3, index % 8 ? sun : white));
  }).join('');

/**
 * Runs from top to bottom with evenly spaced stops: four of them stand at 0, 1/3, 2/3 and 1. It
 * needs at least two, since a single one would divide 0 by 0. A fill finds its gradient by id, so
 * gradients that differ need different ids.
 */
const fade = (id: string, stops: readonly (readonly [colour: string, opacity: number])[]): string =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops
    .map(
      ([colour, opacity], index) =>
        `<stop offset="${index / (stops.length - 1)}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('')}</linearGradient>`;

/** To be stretched sideways. */
const wash = (id: string, height: number, stops: Parameters<typeof fade>[1], over = ''): Drawing => ({
  width: 16,
  height,
  svg: fade(id, stops) + box(0, 0, 16, height, 0, `fill="url(#${id})"`) + over,
  borders: [4, 0, 4, 0],
});

/** A window on space, for the top of a dialog. */
export function spaceWindow(width: number, height: number, scene: string): Drawing {
  // The path keeps 3 away from each edge, so that the outline of 5, half of which lies outside the
  // path, is not cut off by the picture.
  const frame = `M32,3H${width - 32}q29,0 29,29V${height - 32}q0,29 -29,29H32q-29,0 -29,-29V32q0,-29 29,-29z`;
  const dark =
    fade('window', [
      [DEEP, 1],
      [night, 1],
    ]) + patch(frame, 'url(#window)');
  // The outline comes last and covers the clipped edges of stars and scene.
  return { width, height, svg: dark + inside(frame, starField(width, height, 36) + scene) + curve(frame, ink, 5) };
}

/**
 * In the order of the places: first, second, third. The podium takes its second and third colours
 * from here too.
 */
const metals = [sun, '#E4E9F7', '#F0B088'];

/** The first three places are winged medals; the others plain moons. */
function badge(rank: number): Drawing {
  // Undefined from rank 4 on; that alone drops the wings, shrinks the face from 22 to 20 and picks
  // the plain colour.
  const metal = metals[rank - 1];
  // Drawn for the right side and flipped for the left. Its inner end, at x 14, disappears under
  // the face, which is painted later.
  const wing = shape('M14,-12Q26,-20 31,-17Q33,-2 28,2Q26,14 14,14z', white, 3);
  const wings = metal ? `${wing}<g transform="scale(-1 1)">${wing}</g>` : '';
  const face = shape(oval(0, 0, metal ? 22 : 20), metal ?? lilacEdge, 3.5);
  return centred(68, 52, wings + face + lettering(`${rank}`, { size: 29, fill: white, width: 28 }));
}

/**
 * One square for each row, alternately at x 4 and 19. The 14 rows of 15 fill the ready line's
 * height of 210 exactly.
 */
const checks = (rows: number): string =>
  Array.from({ length: rows }, (_, row) => box(4 + (row % 2) * 15, row * 15, 15, 15, 0, `fill="${ink}"`)).join('');

/**
 * Here x is the middle of the block. The block is 140 high and reaches below the podium's window,
 * from 196 to 336 where the window ends at 290, so its lower edge is clipped away.
 */
const podium = (x: number, top: number, colour: string, rank: number): string =>
  box(x - 92, top, 184, 140, 16, outlined(colour, 4.5)) +
  curve(`M${x - 72},${top + 12}h36`, light(colour, 0.65), 5) +
  at(x, top + 32, lettering(`第${rank}名`, { size: 30, fill: white }));

/**
 * The keys are the names of the pictures. A ringed planet needs room for its ring, not just its
 * ball: planet-0 has radius 78, but its ring reaches about 135 to each side, hence the width of
 * 280.
 */
export const scenery: Record<string, Drawing> = {
  sky: wash('space', 256, [
    [DEEP, 1],
    [nightEdge, 1],
    [night, 1],
    ['#9478C4', 1],
  ]),
  lane: wash(
    'lane',
    36,
    [
      [lilac, 0],
      [lilac, 0.55],
      [lilac, 0],
    ],
    box(0, 16.5, 16, 3, 0, 'fill="#EBDFFF"'),
  ),
  'own-lane': wash('own', 64, [
    ['#FF9DF0', 0.4],
    ['#FF9DF0', 0.08],
    ['#FF9DF0', 0.4],
  ]),
  'ready-line': {
    width: 38,
    height: 210,
    svg: box(0, 0, 38, 210, 0, `fill="${ink}"`) + box(4, 0, 30, 210, 0, `fill="${cream}"`) + checks(14),
  },
  twinkle: centred(32, 32, sparkle(15, white)),
  streak: { width: 160, height: 6, svg: patch('M0,3L150,0a3,3 0 0 1 0,6z', white) },
  'planet-0': centred(280, 190, ringed(planet(78, PINK, 'bands'), 126, sun)),
  'planet-1': centred(190, 190, planet(90, mint, 'craters')),
  'planet-2': centred(130, 130, planet(60, sun, 'craters')),
  'planet-3': centred(190, 130, ringed(planet(48, sky, 'bands'), 82, PINK, 18)),
  'planet-4': centred(90, 90, planet(38, coral, 'bands')),
  score: centred(48, 48, at(0, 2, star(22, sun, 3.5) + curve('M-5,-5l4,-7', white, 3))),
  ...Object.fromEntries(Array.from({ length: 10 }, (_, index) => [`badge-${index + 1}`, badge(index + 1)])),
  bar: wash(
    'bar',
    36,
    [
      [ink, 1],
      [ink, 1],
    ],
    box(0, 5, 16, 26, 0, `fill="${DEEP}"`),
  ),
  'bar-fill': wash(
    'fill',
    26,
    [
      [sun, 1],
      [sun, 1],
      [sunEdge, 1],
    ],
    box(0, 4, 16, 4, 0, `fill="${light(sun, 0.6)}"`),
  ),
  pod: slab({ width: 104, height: 104, radius: 30, face: cream }),
  pin: centred(
    36,
    72,
    curve('M0,-18V34', ink, 10) + curve('M0,-18V34', lilac, 3) + shape(oval(0, -18, 14), white, 4.5),
  ),
  'pod-arrow': centred(128, 112, shape('M-28,-38L-61,0L-28,38z', sun, 4.5)),
  console: slab({ width: 120, height: 120, radius: 44, face: lilacEdge, detail: stroke('M44,14H76', lilac, 6) }),
  podium: spaceWindow(
    600,
    290,
    at(548, 44, planet(26, PINK, 'bands')) +
      patch('M260,0h80l70,290H190z', white, 0.1) +
      [podium(108, 218, metals[1]!, 2), podium(492, 230, metals[2]!, 3), podium(300, 196, sun, 1)].join(''),
  ),
  hall: spaceWindow(620, 230, box(-10, 196, 640, 50, 0, outlined(lilacEdge, 4.5)) + curve('M20,208H600', lilac, 5)),
  alcove: {
    width: 132,
    height: 184,
    svg: shape('M3,166V66a63,63 0 0 1 126,0V166q0,15 -15,15H18q-15,0 -15,-15z', white, 5),
  },
  'alcove-light': {
    width: 132,
    height: 184,
    svg: curve('M11,170V66a55,55 0 0 1 110,0V170', sun, 5) + patch('M52,14h28l34,124H18z', sun, 0.25),
  },
};
