/*
 * Gives the keyframes for an item's own parts and for the slip with the time. Helpers build lists
 * of keys, each with a time, a value and sometimes an easing, and an item clip lays them over a
 * shared resting pose.
 */
import type { Clip } from '#engine';

type Moves = Clip['nodes'];

/** The parts of an item that an empty track folds away. */
export const ITEM_PARTS = ['item-ani-pic-1', 'item-ani-pic-2', 'bubble', 'item-pic', 'bubble-decoration'];

/** How all parts are unless a clip moves them. So no clip depends on the one before it. */
const atRest: Moves = {
  'item-ani-pic-1': { scale: [[0, 1]], opacity: [[0, 0]] },
  'item-ani-pic-2': { scale: [[0, 1]], opacity: [[0, 0]] },
  bubble: { scaleX: [[0, 1]], scaleY: [[0, 1]] },
  'item-pic': { scale: [[0, 1]], y: [[0, 0]], angle: [[0, 0]], active: [[0, true]] },
  'bubble-decoration': { scale: [[0, 1]] },
  'item-pic-big': { angle: [[0, 0]], active: [[0, false]] },
};

/**
 * Works property by property: keys in `moves` replace the resting ones, the rest stay. In
 * 'battle-item-battle', 'item-pic' keeps scale 1 and angle 0, and only `active` turns false. A
 * part that `atRest` lacks is dropped, so a new part must be added there too.
 */
const itemClip = (seconds: number, loop: boolean, moves: Moves): Clip => ({
  seconds,
  loop,
  nodes: Object.fromEntries(Object.entries(atRest).map(([part, rest]) => [part, { ...rest, ...moves[part] }])),
});

/** Moves there and back in this many seconds. */
const sway = (seconds: number, from: number, to: number) =>
  [
    [0, from],
    [seconds / 2, to, 'sineInOut'],
    [seconds, from, 'sineInOut'],
  ] as const;

const grow = (from: number, to: number) =>
  [
    [0, 0],
    [from, 0],
    [to, 1, 'backOut'],
  ] as const;

const burst = (seconds: number): Moves[string] => ({
  scale: [
    [0, 0.5],
    [seconds, 1.5, 'quadOut'],
  ],
  opacity: [
    [0, 255],
    [seconds, 0, 'quadIn'],
  ],
});

/**
 * The swap comes at 0.15, halfway through the 0.3 seconds of 'battle-item-idle-to-rally', when the
 * bubble is squeezed most. Played backwards, the clip brings the small picture back.
 */
const switches = (from: boolean): Moves[string] => ({
  active: [
    [0, from],
    [0.15, !from],
  ],
});

export const itemClips = {
  'battle-item-refresh': itemClip(0.6, false, {
    'item-ani-pic-1': burst(0.5),
    'item-pic': { scale: grow(0.05, 0.35) },
    bubble: { scaleX: grow(0.2, 0.5), scaleY: grow(0.25, 0.6) },
    'bubble-decoration': { scale: grow(0.4, 0.6) },
  }),
  'battle-item-idle': itemClip(2.6, true, {
    'item-pic': { y: sway(2.6, 0, 7), angle: sway(2.6, 0, 5) },
    bubble: { scaleX: sway(2.6, 1, 1.04), scaleY: sway(2.6, 1, 0.97) },
  }),
  'battle-item-idle-to-rally': itemClip(0.3, false, {
    'item-ani-pic-2': burst(0.3),
    bubble: { scaleX: sway(0.3, 1, 0.85), scaleY: sway(0.3, 1, 1.22) },
    'item-pic': switches(true),
    'item-pic-big': switches(false),
  }),
  'battle-item-battle': itemClip(0.5, true, {
    bubble: { scaleX: sway(0.5, 1, 0.96), scaleY: sway(0.5, 1, 1.07) },
    'item-pic': { active: [[0, false]] },
    'item-pic-big': { active: [[0, true]], angle: sway(0.5, -3, 3) },
  }),
};

/**
 * The fade ends at opacity 0, so `toggleTimeDisplay` has to set 255 before the slip can be seen
 * again.
 */
export const trackClips = {
  'battle-item-hide-aid': {
    seconds: 0.25,
    nodes: {
      'move-node-list/time': {
        opacity: [
          [0, 255],
          [0.25, 0],
        ],
      },
    },
  },
} satisfies Record<string, Clip>;
