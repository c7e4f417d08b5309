/*
 * Builds two skeletons for the hall: a planet that floats and blinks, and a ship with a tail of
 * stars that circles it. The planet's parts hang on one root, so moving that moves them all. The
 * lap is computed once in `orbit`, and `onSide` shows a part for just one half of it, which lets
 * the near and the far half be played as separate animations.
 */
import type { Joint, Part, Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { leaf, stem } from '../mascot/body';
import { at, curve, INK, inside, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { swing } from '../mascot/steps';
import { film, type Stand } from './film';
import { parked } from './ufo';

/** What turns in the sky over the hall: the little planet, and the UFO that circles it. */

const { cream, coral, sun, mint, lilac, white } = colours;

/** A ball with craters, lit from the upper left. */
export function globe(radius: number, colour: string, surface = ''): string {
  const ball = oval(0, 0, radius);
  // The lit patch is as large as the ball but lies up and to the left, by about 7 and 9 for a
  // radius of 62, which leaves a dark crescent at the lower right.
  const lit = patch(oval(-radius * 0.12, -radius * 0.14, radius), colour);
  return patch(ball, shade(colour, 0.28)) + inside(ball, lit + surface) + curve(ball, INK, 4.5);
}

/** The half of a ring that lies before a ball, or behind it. */
export function ring(wide: number, high: number, colour: string, side: 'front' | 'back', width = 9): string {
  // Both arcs run from left to right; the sweep flag 0 takes the front one below the middle, and 1
  // takes the back one above it.
  const path = `M${-wide},0A${wide},${high} 0 0 ${side === 'front' ? 0 : 1} ${wide},0`;
  // The ink is 8 wider than the colour laid over it, so 4 of it shows along either edge.
  const line = (paint: string, thick: number) =>
    `<path d="${path}" fill="none" stroke="${paint}" stroke-width="${thick}"/>`;
  const ends = side === 'front' ? curve(path, colour, width) : '';
  return at(0, 0, line(INK, width + 8) + line(colour, width) + ends, -14);
}

/**
 * The star reaches 10 from its middle, so dividing by 10 makes `size` its reach.
 */
export const sparkle = (size: number, colour: string): string =>
  at(0, 0, patch('M0,-10Q1.5,-1.5 10,0Q1.5,1.5 0,10Q-1.5,1.5 -10,0Q-1.5,-1.5 0,-10z', colour), 0, size / 10);

const PINK = '#FFB3C7';
const craters = [oval(-34, -30, 11, 8), oval(30, -38, 7, 5), oval(8, 48, 12, 7)].map((each) =>
  patch(each, shade(PINK, 0.16)),
);
const cheeks = patch(oval(-31, 1, 8, 5), coral, 0.7) + patch(oval(31, 1, 8, 5), coral, 0.7);
const smile = curve('M-6,-2Q0,5 6,-2', INK, 4);
const eye = (x: number) => patch(oval(x, -11, 5, 6.5), INK) + patch(oval(x + 1.5, -13.5, 1.8), white);
/**
 * It is set 60 above the ball's middle and then turned around that middle, so the angle slides it
 * along the surface. Its foot lies inside the radius of 62, where the ball, drawn later, covers
 * it.
 */
const cottage = at(
  0,
  0,
  at(
    0,
    -60,
    shape('M-12,4V-16H12V4z', cream, 4) + shape('M-17,-15L0,-31L17,-15z', coral, 4) + patch(oval(0, -5, 4), sun),
  ),
  42,
);
const flag = (turn: number, colour: string) =>
  at(0, 0, curve('M0,-60V-92', INK, 4) + shape('M0,-92L-21,-85L0,-76z', colour, 3.5), turn);

/**
 * The order is that of the slots: the halves of the ring enclose the ball, and the sprout comes
 * before the ball, which hides its foot.
 */
const drawings = {
  glow: patch(oval(0, 0, 104), white, 0.12) + patch(oval(0, 0, 84), white, 0.16),
  behind: ring(104, 27, sun, 'back'),
  sprout: at(0, 20, stem + mirrored(leaf('#8FD99A')) + leaf('#B5E86E'), 0, 0.42),
  ball: cottage + globe(62, PINK, craters.join('') + cheeks + smile),
  eyes: eye(-19) + eye(19),
  before: ring(104, 27, sun, 'front'),
};
const names = Object.keys(drawings);

const onOwnJoints = (parts: string[]) => Object.fromEntries(parts.map((name) => [name, { joint: name, shows: name }]));
const part = (name: string, svg: string): Part => ({ slot: name, name, svg });

/** It floats and blinks. In the skin "feast" it has put out flags. */
export const homePlanet: Skeleton = {
  path: 'hall/home-planet',
  joints: [
    { name: 'root', x: 0, y: 0 },
    ...names.map((name): Joint => ({ name, parent: 'root', x: 0, y: { sprout: -60, eyes: -11 }[name] ?? 0 })),
  ],
  slots: onOwnJoints(names),
  skins: [
    { name: 'default', page: 'home-planet', parts: Object.entries(drawings).map(([name, svg]) => part(name, svg)) },
    { name: 'feast', page: 'home-planet', parts: [part('ball', flag(-34, mint) + flag(-58, lilac) + drawings.ball)] },
  ],
  animations: {
    Home_Planet: film(5, {
      root: (moment) => ({ y: swing(moment) * 5, angle: swing(moment, 1, 0.25) * 4 }),
      glow: (moment) => ({ scale: 1 + swing(moment, 2) * 0.05 }),
      sprout: (moment) => ({ angle: swing(moment, 2) * 9 }),
      // At 120 steps for five seconds, three steps around 0.7 fall within 0.015, so the eyes are
      // shut for about an eighth of a second. Their joint is level with them, so they close
      // towards their own middle.
      eyes: (moment) => ({ tall: Math.abs(moment - 0.7) < 0.015 ? 0.15 : 1 }),
    }),
  },
  view: { left: -130, top: -130, right: 130, bottom: 120 },
  sharpness: 1.5,
};

const LAP = 9;

/** The first half of a lap lies before the planet, the second behind it. */
function orbit(moment: number): Stand {
  const [across, near] = [Math.cos(2 * Math.PI * moment), swing(moment)];
  // The lap starts at the left, at x -172 and y -26, and is at the right, 172 and 26, halfway
  // through. The nearer it is, the lower and larger it gets: 1.02 where `near` is 1.
  return { x: -across * 172, y: -near * 52 - across * 26, scale: 0.82 + near * 0.2, angle: -near * 10 };
}
const onSide =
  (side: 0 | 1, lag = 0) =>
  (moment: number): Stand => {
    // Adding 1 keeps the remainder positive while the lag exceeds the moment: 0.02 with a lag of
    // 0.05 gives 0.97, the end of the previous lap, which counts as side 1.
    const part = (moment - lag + 1) % 1;
    return { ...orbit(part), alpha: Number(Math.floor(part * 2) === side) };
  };

/** Stars that follow the ship: three on each side of the planet, and each side is a skin. */
const sides = ['front', 'back'] as const;
const tail = sides.map((side) => [1, 2, 3].map((place) => `${side}${place}`));
/**
 * The stars trail the ship by 0.05, 0.08 and 0.11 of a lap, or 0.45 to 0.99 seconds. `at` is the
 * place in the tail here and hides the imported function.
 */
const stars = tail.flatMap((names, side) => names.map((name, at) => [name, onSide(side as 0 | 1, 0.05 + at * 0.03)]));

/** The hall shows it twice: before the planet ("Home1UFO") and behind it ("Home1UFO2"), each for half a lap. */
export const homeUfo: Skeleton = {
  path: 'hall/home-ufo',
  joints: [
    { name: 'root', x: 0, y: 0 },
    ...['ship', ...tail.flat()].map((name) => ({ name, parent: 'root', x: 0, y: 0 })),
  ],
  slots: onOwnJoints([...tail.flat(), 'ship']),
  skins: [
    { name: 'default', page: 'home-ufo', parts: [] },
    { name: 'ship', page: 'home-ufo', parts: [part('ship', at(0, 0, parked, 0, 0.3))] },
    ...sides.map((name, side) => ({
      name,
      page: 'home-ufo',
      parts: tail[side]!.map((star, place) => part(star, sparkle(11 - place * 2, place % 2 ? white : light(sun, 0.3)))),
    })),
  ],
  animations: {
    Home1UFO: film(LAP, { ship: onSide(0) }),
    Home1UFO2: film(LAP, { ship: onSide(1) }),
    Home1Particle: {
      ...film(LAP, Object.fromEntries(stars)),
      events: [
        { time: 0.05, name: 'Lay1' },
        { time: LAP / 2, name: 'Lay2' },
      ],
    },
  },
  events: ['Lay1', 'Lay2'],
  view: { left: -60, top: -60, right: 60, bottom: 30 },
  sharpness: 2,
};
