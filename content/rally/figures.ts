/*
 * Builds two animated skeletons for the tug of war, the pulling figure and the bubble with an
 * ingot, out of SVG strings and functions of time. Each move takes one part of its loop and
 * derives the whole stance from it, mostly through `swing`, so hands, feet and body stay in step.
 * The figure gets both crews' looks and both sides' moves at once, while the bubble's slots and
 * skin are generated from one record of drawings. `rope` and `crews` are shared with the scenery,
 * which draws the same ropes and dresses its own figures from them.
 */
import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { player } from '../mascot/mascot';
import type { Move, Stance } from '../mascot/motion';
import { at, curve, INK } from '../mascot/pen';
import { between, dropped, loop, once, run, swing } from '../mascot/steps';
import * as wear from '../mascot/wear';
import { glint } from '../shop/wares';
import { film } from '../toys/film';
import { bubble, ingot } from './treasures';

/**
 * The middle of three strokes: at width 15 the ink beneath is 26.25 wide, so about 5.6 of it shows
 * on either side.
 */
export const ROPE = '#F3D9A4';

/** A rope along a path, with its twists. */
export const rope = (path: string, width: number): string =>
  curve(path, INK, width * 1.75) +
  curve(path, ROPE, width) +
  `<path d="${path}" fill="none" stroke="#C99A62" stroke-width="${width}" stroke-dasharray="${width * 0.4} ${width}"/>`;

const belt = { waist: rope('M-76,-66Q0,-18 76,-66', 15) };

/** Defenders have the rope before them in both hands, raiders drag it over their shoulders. */
const grips: Record<1 | 2, (heave: number) => Stance> = {
  // The hands trade height around 48: a heave of 1 raises them to 56 and 40, and -1 swaps the two.
  1: (heave) => ({ left: { raise: 48 + heave * 8, inward: 10 }, right: { raise: 48 - heave * 8, inward: 10 } }),
  2: (heave) => ({
    left: { raise: -50, inward: 34, up: heave * 9 },
    right: { raise: -50, inward: 34, up: heave * -9 },
  }),
};

/** The stronger side stamps on. */
const walking = (side: 1 | 2, isFed: boolean): Move =>
  loop(isFed ? 0.6 : 0.8, (part) => {
    // The sign of `step` picks the foot and its size sets the bounce: at -0.5 the left foot stays
    // down, the right rises by 9 and the body by 4.
    const step = swing(part);
    return {
      ...grips[side](step),
      size: isFed ? 1.14 + Math.abs(step) * 0.04 : 1,
      up: Math.abs(step) * 8,
      tall: 0.96 + Math.abs(step) * 0.08,
      roll: step * 6,
      leftFoot: { up: Math.max(0, step) * 18 },
      rightFoot: { up: Math.max(0, -step) * 18 },
      eyes: isFed ? 'shining' : 'happy',
      mouth: 'laugh',
      rightMark: isFed && between(part, 0, 0.5) ? 'star' : null,
      leftMark: isFed && between(part, 0.5, 1) ? 'star' : null,
    };
  });

/** The weaker one digs its heels in, and trembles. */
const straining = (side: 1 | 2, isFed: boolean): Move =>
  loop(0.8, (part) => ({
    ...grips[side](swing(part, 4) * 0.3),
    size: isFed ? 1.14 : 1,
    x: swing(part, 6) * 3,
    tall: 0.88 + swing(part) * 0.025,
    leftFoot: { forward: -22, turn: 28 },
    rightFoot: { forward: 22, turn: -28 },
    eyes: 'tight',
    mouth: 'wavy',
    rightMark: between(part, 0.1, 0.7) ? (isFed ? 'steam' : 'sweat') : null,
  }));

/**
 * Both sides' records are spread into one object for `puller`, so the side must be in each key, or
 * the second would overwrite the first.
 */
const movesOf = (side: 1 | 2): Record<string, Move> => ({
  [`Walk${side}`]: walking(side, false),
  [`Mushroom${side}`]: walking(side, true),
  [`Stop${side}`]: straining(side, false),
  [`MushroomStop${side}`]: straining(side, true),
  [`Drop${side}`]: once(0.6, (part) => dropped(part, 520, 0.33)),
  // A mibo that falls into the crowd and joins it.
  [`Drop${side}EX`]: once(0.2, (part) => ({ ...dropped(part, 460, 1), size: 0.75, shadow: false })),
  [`Run${side}`]: loop(0.5, (part) => ({
    ...run(part, { step: 6, lift: 24, bounce: 22, lean: 0 }),
    look: 0,
    lookUp: side === 1 ? -0.6 : 1,
    left: { raise: 60 },
    right: { raise: 60 },
    eyes: 'shining',
    mouth: 'laugh',
  })),
});

export const crews = {
  defend: { fluff: colours.mint, wears: [belt, wear.hardHat(colours.sun, true)] },
  attack: { fluff: colours.coral, wears: [belt, wear.headband(colours.nightEdge, true)] },
};

export const puller: Skeleton = player('mibo-rally/spine/puller', crews, { ...movesOf(1), ...movesOf(2) });

/**
 * These keys name the slots and skin parts, and the joints too, but those are listed by hand: a
 * new key needs a joint of the same name.
 */
const parts = {
  ropes: rope('M-46,14L-22,4M22,-4L46,-14', 6),
  bubble: bubble(36),
  ingot: at(0, 0, ingot('', 7), 0, 0.54),
  spark: glint(24, -28, 20),
};

/** An ingot in its bubble, tugged to and fro. */
export const entrance: Skeleton = {
  path: 'mibo-rally/spine/entrance',
  joints: [
    { name: 'root', x: 0, y: 0 },
    { name: 'bubble', parent: 'root', x: 0, y: 0 },
    { name: 'ropes', parent: 'bubble', x: 0, y: 0 },
    { name: 'ingot', parent: 'bubble', x: 0, y: 0 },
    { name: 'spark', parent: 'bubble', x: 24, y: -28 },
  ],
  slots: Object.fromEntries(Object.keys(parts).map((name) => [name, { joint: name, shows: name }])),
  skins: [
    {
      name: 'default',
      page: 'entrance',
      parts: Object.entries(parts).map(([name, svg]) => ({ slot: name, name, svg })),
    },
  ],
  animations: {
    idle: film(2, {
      // Width and height change by opposite amounts, such as 1.04 and 0.96, so the bubble wobbles
      // without seeming to grow.
      bubble: (moment) => ({
        x: swing(moment) * 4,
        wide: 1 + swing(moment, 2) * 0.04,
        tall: 1 - swing(moment, 2) * 0.04,
      }),
      ingot: (moment) => ({ angle: swing(moment, 1, -0.15) * 10 }),
      // The negative half is cut to 0, so the spark vanishes for a while instead of being turned
      // over by a negative scale.
      spark: (moment) => ({ scale: Math.max(0, swing(moment, 2)) }),
    }),
  },
  view: { left: -60, top: -50, right: 60, bottom: 50 },
  sharpness: 2,
};
