/*
 * Draws the mibo of the welcome as strings of SVG, all built once when the module loads. A pose is
 * plain data, which the actor function turns into a figure by stacking body parts from back to
 * front. The list at the end sets these figures among shadows, marks and friends. Its order is the
 * order of the story, so a pose is known by its index.
 */
import { colours } from '../drawing';
import { blush, face, fluff, foot, hand, leaf, stem } from '../mascot/body';
import { eyes, marks, mouths, shadow, tears } from '../mascot/looks';
import type { Eyes, Mark, Mouth } from '../mascot/motion';
import { at, curve, INK, mirrored, mix, oval, patch, shape } from '../mascot/pen';

/**
 * The colour of an actor whose pose names none. The first four poses use the pale mix instead, and
 * the fifth, where it looks up, is the first in full pink.
 */
const PINK = '#FFC3D6';
/** Waiting has made it pale. */
const PALE = mix(PINK, colours.sky, 0.45);

/**
 * Only the eyes and the mouth must be given; the actor fills in a neutral value for the rest. In
 * the pairs, index 0 is the left side and index 1 the right.
 */
interface Pose {
  colour?: string;
  looks: Eyes;
  says: Mouth;
  /** Where the face has turned to. */
  gaze?: [x: number, y: number];
  /** In degrees, left and right: how far the leaves hang, and how far the hands are raised. */
  droop?: [number, number];
  /**
   * Above 0 a hand goes up, below 0 it goes down or inwards: 118 in the leap, -72 around the
   * heart.
   */
  raise?: [number, number];
  sits?: boolean;
  cries?: boolean;
  /** Below 1 it slumps, above it stretches. */
  tall?: number;
  /** What it holds, behind its hands. */
  holds?: string;
}

/**
 * SVG turns clockwise for positive degrees. The point x, y stays where it is, so it has to be the
 * joint of the part.
 */
const turned = (svg: string, degrees: number, x: number, y: number): string =>
  `<g transform="rotate(${degrees} ${x} ${y})">${svg}</g>`;

/** A mibo that acts, with its feet at 0, 0. */
function actor(pose: Pose): string {
  const { colour = PINK, looks, says, gaze = [0, 0], droop = [0, 0], raise = [0, 0], sits, cries, tall = 1 } = pose;
  // A part is drawn for the right side, and side 0 is flipped over to the left. The flip reverses
  // its turn as well, so equal numbers for both sides give a symmetrical pose.
  const both = (draw: (side: number) => string): string => mirrored(draw(0)) + draw(1);
  const features = blush + mirrored(blush) + mouths[says] + eyes[looks] + (cries ? tears : '');
  // Painted from back to front: leaves and standing feet go behind the fluff, and a held thing
  // goes before the body but behind the hands. The face moves half as far as the features, which
  // makes the head seem round: a gaze of -18, 2 shifts the face by -9, 1 and the features by -18,
  // 2.
  const body =
    stem +
    both((side) => turned(leaf(side ? '#B5E86E' : '#8FD99A'), droop[side]!, 0, -240)) +
    (sits ? '' : both(() => foot())) +
    fluff(colour) +
    at(gaze[0] / 2, gaze[1] / 2, face()) +
    at(...gaze, features) +
    (pose.holds ?? '') +
    both((side) => turned(hand(colour), -raise[side]!, 76, -112));
  // What it loses in height it gains in width: tall 0.92 gives a width of 1.043. The scaling
  // starts from 0, 0, so the feet stay on the ground.
  const stretched = `<g transform="scale(${(1 / Math.sqrt(tall)).toFixed(3)} ${tall})">${body}</g>`;
  // When it sits, the body sinks by 20 and the feet are added afterwards, in front of it and
  // outside the scaling, so slumping does not squash them.
  return sits ? at(0, 20, stretched) + both(() => at(26, 2, turned(foot(), -24, 34, -14))) : stretched;
}

const mark = (name: Mark, x: number, y: number, turn = 0, size = 1): string => at(x, y, marks[name], turn, size);
/** Light, for it stands before the night. */
const question = (x: number, turn: number): string =>
  at(x, -200, marks.question.replaceAll(INK, colours.cream), turn, 1.3);
const surprise = at(104, -222, shape('M-9 -34H9L5 6H-5z', colours.sun, 5) + shape(oval(0, 20, 7), colours.sun, 5), 14);
/**
 * Each ray is a dash from 128 to 152 units away from a centre at 0, -128, swung around that
 * centre. The angles leave a gap above the head.
 */
const rays = [-62, -38, 38, 62].map((turn) => at(0, -128, curve('M0 -128V-152', colours.white, 7), turn)).join('');

/** Others that have waited, by their places, sizes, colours and faces. */
const flock = (
  [
    [-152, -34, 0.42, '#A8E6C6', 'wink'],
    [156, -36, 0.42, '#FFDB7E', 'shining'],
    [-186, 2, 0.46, '#A9DFF7', 'happy'],
    [188, 2, 0.46, colours.lilac, 'happy'],
  ] as const
)
  .map(([x, y, size, colour, looks]) =>
    at(x, y, actor({ colour, looks, says: 'laugh', raise: [100, 100] }), x / 30, size),
  )
  .join('');

/**
 * The heart is enlarged 2.5 times and its line with it, so the line is thinned first: 2.4 becomes
 * 6, where 5 would become 12.5. This relies on the exact text of the attribute, and only its first
 * occurrence is replaced.
 */
const heart = at(0, -44, marks.heart.replace('stroke-width="5"', 'stroke-width="2.4"'), 0, 2.5);

/** The welcome, pose by pose: it waits, hears something, looks up, sees who has come, and bursts with joy. */
export const poses: readonly string[] = [
  shadow +
    actor({
      colour: PALE,
      looks: 'closed',
      says: 'sad',
      gaze: [-8, 14],
      droop: [78, 84],
      raise: [-22, -22],
      sits: true,
      tall: 0.92,
    }) +
    mark('sigh', -116, -66, 0, 1.2),
  shadow +
    actor({
      colour: PALE,
      looks: 'sad',
      says: 'sad',
      gaze: [-6, 12],
      droop: [70, 76],
      raise: [-16, -16],
      sits: true,
      cries: true,
      tall: 0.94,
    }),
  shadow +
    actor({ colour: PALE, looks: 'open', says: 'round', gaze: [-18, 2], droop: [-14, 72], sits: true }) +
    question(-112, -14),
  shadow +
    actor({ colour: PALE, looks: 'open', says: 'round', gaze: [18, 2], droop: [60, -14], sits: true }) +
    question(112, 14),
  shadow +
    actor({ looks: 'open', says: 'round', gaze: [0, -10], droop: [-24, -24], raise: [40, 40], tall: 1.06 }) +
    surprise,
  shadow +
    actor({ looks: 'shining', says: 'wavy', droop: [-8, -8], raise: [-58, -58], cries: true, tall: 0.96 }) +
    rays,
  at(
    0,
    -24,
    actor({ looks: 'tight', says: 'laugh', droop: [-26, -26], raise: [118, 118], cries: true, tall: 1.04 }),
    -5,
  ) +
    mark('star', -158, -196, -20, 1.4) +
    mark('star', 160, -232, 16, 1.1) +
    mark('heart', 168, -104, 18, 1.3) +
    mark('heart', -150, -76, -18) +
    mark('sweat', -104, -262, 140) +
    mark('sweat', 92, -274, 216),
  flock +
    actor({ looks: 'happy', says: 'laugh', droop: [-10, -10], raise: [64, 64] }) +
    mark('note', 126, -236, 10, 1.2),
  actor({ looks: 'wink', says: 'cat', gaze: [0, -10], droop: [-18, 6], raise: [-72, -72], holds: heart }) +
    mark('heart', -140, -214, -16, 1.3) +
    mark('heart', 146, -170, 14, 1.6) +
    mark('heart', 118, -262, 8, 0.9) +
    mark('heart', -160, -110, -10, 0.9),
  at(-118, 0, actor({ looks: 'shining', says: 'laugh', gaze: [12, -2], droop: [-12, -20], raise: [10, 96] }), 5, 0.8) +
    patch(oval(-118, 8, 56, 6), INK, 0.12),
];
