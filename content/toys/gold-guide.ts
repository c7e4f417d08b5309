/*
 * Shows in short scenes how a golden tile is tapped for its charge, how the UFO flies in, and how
 * it beams up three tiles. One table, `drawings`, yields the joints, slots and parts, so a picture
 * added there exists in every scene. `scene` hides whatever it isn't given and passes the rest to
 * `film`.
 */
import { type FaceName, faceOnTile } from '../blocks/faces';
import type { Joint, Part, Skeleton, Slot } from '../build/skeleton';
import { emojiAt } from '../drawing';
import { at } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { pictures as blocks } from '../pictures/blocks/block';
import { film, type Stand } from './film';
import { parked } from './ufo';

/** Everything stands around the middle of a stage of 240 by 170. */
const tileAt = (x: number, y: number, back: string, face: FaceName, size: number): string =>
  at(x - 60 * size, y - 58 * size, blocks[`block/daily/${back}`]!.svg + faceOnTile(face), 0, size);

/**
 * The tile, its charge and its frame are all drawn at this scale; they fit together only while
 * they share it.
 */
const GOLD = 0.92;
/** The charge of a golden tile, at its right edge. */
const charge = { left: 33 * GOLD, top: -52 * GOLD };
const TRIPLE = [-64, 0, 64];

/**
 * `x` and `y` place the joint, around which a part scales and turns; `svg` is drawn in stage
 * coordinates, not from the joint. The charge has its joint 81 * 0.92 = 74.52 below its top, so a
 * smaller `tall` drains it downwards. The order of the entries is also the order of the slots.
 */
const drawings: Record<string, { x: number; y: number; svg: string }> = {
  beam: { x: 0, y: -40, svg: '<path d="M-22,-40H22L96,74H-96z" fill="#FFF3A8" fill-opacity=".8"/>' },
  ...Object.fromEntries(
    TRIPLE.map((x, index) => [`tile${index}`, { x, y: 46, svg: tileAt(x, 46, 'block_bg', 'strawberry', 0.5) }]),
  ),
  ufo: { x: 0, y: -34, svg: at(0, -34, parked, 0, 0.42) },
  gold: { x: 0, y: 0, svg: tileAt(0, 0, 'block_bg_gold', 'doughnut', GOLD) },
  power: {
    x: charge.left,
    y: charge.top + 81 * GOLD,
    svg: at(charge.left, charge.top, blocks['block/daily/gold_pro']!.svg, 0, GOLD),
  },
  frame: { x: 0, y: 0, svg: at(charge.left, charge.top, blocks['block/daily/gold_line']!.svg, 0, GOLD) },
  bolt: { x: 0, y: 0, svg: emojiAt('high-voltage', -30, -30, 60) },
  hand: { x: 40, y: 60, svg: emojiAt('backhand-index-pointing-up', 6, 14, 64) },
};

const joints: Joint[] = Object.entries(drawings).map(([name, { x, y }]) => ({ name, x, y }));
const slots: Record<string, Slot> = Object.fromEntries(joints.map(({ name }) => [name, { joint: name, shows: name }]));
const parts: Part[] = Object.entries(drawings).map(([name, { svg }]) => ({ slot: name, name, svg }));

/**
 * A part named in a scene replaces this stand entirely, so it is visible even if it gives no
 * alpha.
 */
const none = (): Stand => ({ alpha: 0 });
/** What isn't named in a scene isn't seen. */
const scene = (seconds: number, seen: Record<string, (moment: number) => Stand>): object =>
  film(seconds, { ...Object.fromEntries(joints.map(({ name }) => [name, none])), ...seen });

/** Three tiles rise into the beam and burst. */
const lifted =
  (index: number, from: number) =>
  (moment: number): Stand => ({
    y: through([from, -30], [from + 0.3, 16])(moment) + swing(moment, 2, index / 3) * 3,
    scale: through([from, 0], [from + 0.14, 1], [0.84, 1], [0.9, 1.25], [0.96, 0])(moment),
  });

/**
 * The tiles set out one after another but burst together from 0.84. Their scale is 0 at both ends,
 * so the same moves serve the scene and its loop.
 */
const visit = {
  beam: (moment: number): Stand => ({ wide: 1 + 0.05 * swing(moment, 3), alpha: 0.9 }),
  ufo: (moment: number): Stand => ({ y: swing(moment) * 4 }),
  tile0: lifted(0, 0.08),
  tile1: lifted(1, 0.16),
  tile2: lifted(2, 0.24),
};

/** What golden tiles are for, in three scenes. */
export const goldGuide: Skeleton = {
  path: 'match/gold-guide',
  joints,
  slots,
  skins: [{ name: 'default', page: 'gold-guide', parts }],
  animations: {
    '1Change_Guide1': scene(2.4, {
      gold: (moment) => ({ scale: 1 + 0.14 * flight(moment, 0.56, 0.72) }),
      // Half the charge is gone by 0.5; the other half waits for the finger, which arrives at
      // 0.54, and drains from 0.62, just as the bolt starts to grow.
      power: (moment) => ({ tall: through([0.08, 1], [0.5, 0.5], [0.62, 0.5], [0.7, 0])(moment) }),
      // `film` takes 58 steps for 2.4 seconds, so the frame is last seen at step 38 and gone at
      // step 39.
      frame: (moment) => ({ alpha: moment < 0.66 ? 1 : 0 }),
      hand: (moment) => ({
        x: through([0.3, 60], [0.54, 0], [0.72, 0], [0.84, 60])(moment),
        y: through([0.3, -60], [0.54, 0], [0.72, 0], [0.84, -60])(moment),
        alpha: through([0.3, 0], [0.4, 1], [0.74, 1], [0.84, 0])(moment),
      }),
      bolt: (moment) => ({
        scale: through([0.62, 0], [0.78, 1.35], [0.9, 1.1], [1, 1.1])(moment),
        y: through([0.62, 0], [0.8, 10])(moment),
        alpha: moment < 0.62 ? 0 : 1,
      }),
    }),
    '1Change_Guide2': scene(2, {
      // It comes from the upper left, overshoots the middle by 14 and settles back.
      ufo: (moment) => ({
        x: through([0.1, -150], [0.6, 14], [0.78, -4], [1, 0])(moment),
        y: through([0.1, 70], [0.5, -22], [0.76, -12], [1, -16])(moment),
        angle: through([0.1, -24], [0.5, -12], [0.72, 8], [1, 0])(moment),
        scale: 1.25,
        alpha: through([0.1, 0], [0.2, 1])(moment),
      }),
      // `Math.max` drops the shrinking half of the swing, so the bolt only pulses outwards from
      // 0.9.
      bolt: (moment) => ({
        y: -56,
        scale: through([0, 0], [0.12, 1.1], [0.2, 0.9])(moment) * (1 + 0.1 * Math.max(0, swing(moment, 4))),
      }),
    }),
    '1Change_Guide3': scene(2.4, visit),
    '1Change_Guide3Loop': scene(2.4, visit),
  },
  view: { left: -180, top: -130, right: 180, bottom: 130 },
};
