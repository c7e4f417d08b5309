/*
 * Draws six kinds of firework and moves them all by the same two-second script. The pairs of
 * wreaths in `blooms` become parts numbered from 0, and `burst` picks one pair by its number, so
 * `outer0` belongs to the animation `4Fireworks1`. Drawings count y downwards, which puts the sky
 * at -HEIGHT, while the moves handed to `film` count it upwards.
 */
import type { Part, Skeleton } from '../build/skeleton';
import { colours, piped } from '../drawing';
import { at, oval, shape } from '../mascot/pen';
import { flight, through } from '../mascot/steps';
import { heartPath, starPath } from '../mascot/wear/tailor';
import { glow, many, sparkle, tones } from '../planet/pen';
import { film } from './film';

const { white, sun, coral, mint, lilac, sky } = colours;

const SECONDS = 2;
/** How high it climbs, and the moments at which it sets out and bursts. */
const HEIGHT = 260;
const [STARTS, BURSTS] = [0.1, 0.4];

/**
 * The wreath is drawn around the burst point, where its joint stands too, so growing and turning
 * leave its middle in place. `start` is in degrees: ten sparkles stand 36 apart, and a start of 18
 * sets ten streaks halfway between them.
 */
const ring = (count: number, svg: string, start = 0): string =>
  at(
    0,
    -HEIGHT,
    many(count, (index) => at(0, 0, svg, start + (index * 360) / count)),
  );
const streak = (from: number, to: number, colour: string) => piped(`M0,${-from}V${-to}`, colour, 7, 2.5);
const pearl = (reach: number, size: number, colour: string) => shape(oval(0, -reach, size), colour, 2.5);
const charm = (path: string, reach: number, colour: string) => at(0, -reach, shape(path, colour, 3), 0, 0.9);
const petal = (from: number, to: number, colour: string) =>
  shape(`M0,${-from}Q18,${12 - to} 0,${-to}Q-18,${12 - to} 0,${-from}z`, colour, 3);

/** The outer and the inner wreath of each kind of burst. */
const blooms = [
  [ring(14, streak(66, 98, coral) + pearl(114, 5, sun)), ring(7, streak(22, 48, sun), 13)],
  [ring(9, charm(starPath, 104, sun) + streak(60, 78, white)), ring(9, pearl(44, 8, sky), 20)],
  [ring(12, petal(56, 116, mint)), ring(6, petal(12, 50, white), 15)],
  [ring(8, charm(heartPath, 102, tones.pink) + pearl(68, 5, white)), ring(8, streak(20, 46, coral), 22)],
  [ring(18, pearl(110, 7, lilac)) + ring(12, pearl(80, 6, sky), 15), ring(6, charm(starPath, 40, white))],
  [
    ring(10, shape(sparkle(0, -98, 22), tones.glow, 3)) + ring(10, streak(62, 84, coral), 18),
    ring(5, charm(heartPath, 36, coral)),
  ],
] as const;

/**
 * All six outer wreaths share one slot, and so do the inner ones; an animation therefore has to
 * name the drawing it wants through `shows`.
 */
const parts: Part[] = [
  { slot: 'flash', name: 'flash', svg: glow(0, -HEIGHT, 120, 120, tones.glow, 0.9) },
  { slot: 'shell', name: 'shell', svg: shape('M0,-14Q12,0 0,26Q-12,0 0,-14z', tones.glow, 3) },
  ...blooms.flatMap(([outer, inner], index) => [
    { slot: 'outer', name: `outer${index}`, svg: outer },
    { slot: 'inner', name: `inner${index}`, svg: inner },
  ]),
];

/** Quick at first, then ever slower. */
const eased = (moment: number, from: number, to: number): number =>
  1 - (1 - Math.min(1, Math.max(0, (moment - from) / (to - from)))) ** 3;

/**
 * Until `from` the scale is 0, which hides the wreath although its alpha is already 1. It is
 * full-grown 0.35 later, at 0.75 for the outer one, but goes on turning to the end.
 */
const wreath = (name: string, from: number, turn: number) => (moment: number) => ({
  shows: name,
  scale: eased(moment, from, from + 0.35),
  angle: turn * eased(moment, from, 1),
  y: through([0.65, 0], [1, -26])(moment),
  alpha: through([0.75, 1], [0.98, 0])(moment),
});

/**
 * Moments run from 0 to 1 but events are timed in seconds, hence 0.4 * 2 = 0.8.
 */
const burst = (index: number) => ({
  ...film(SECONDS, {
    // The climb is eased to end 0.08 after the burst, so the shell is still rising, at about 258
    // of 260, when it vanishes.
    shell: (moment) => ({
      shows: 'shell',
      y: HEIGHT * eased(moment, STARTS, BURSTS + 0.08),
      alpha: Number(moment > STARTS && moment < BURSTS),
    }),
    flash: (moment) => ({ shows: 'flash', alpha: flight(moment, BURSTS - 0.03, BURSTS + 0.25), scale: 1.2 }),
    outer: wreath(`outer${index}`, BURSTS, 12),
    inner: wreath(`inner${index}`, BURSTS + 0.06, -24),
  }),
  events: [{ time: BURSTS * SECONDS, name: 'Fireworks' }],
});

const names = ['flash', 'shell', 'outer', 'inner'];

/** A firework that climbs from 0, 0 and bursts, in six ways. */
export const firework: Skeleton = {
  path: 'mibo-move/spine/Fireworks',
  joints: names.map((name) => ({ name, x: 0, y: name === 'shell' ? 0 : -HEIGHT })),
  slots: Object.fromEntries(names.map((name) => [name, { joint: name, shows: null }])),
  skins: [{ name: 'default', page: 'Fireworks', parts }],
  animations: Object.fromEntries(blooms.map((_, index) => [`4Fireworks${index + 1}`, burst(index)])),
  events: ['Fireworks'],
  view: { left: -130, top: -HEIGHT - 130, right: 130, bottom: 40 },
};
