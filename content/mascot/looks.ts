/*
 * Holds the SVG for what changes on a mibo's face, and for the marks, tears and shadow. The keys
 * become the names of parts in the skeleton, and the timelines of a movement switch between them
 * by these names. Eyes and mouths are drawn where they sit on the face, marks around the origin,
 * to be moved beside the head later.
 */
import type { Eyes, Mark, Mouth } from './motion';
import { curve, INK, light, mirrored, oval, patch, scallops, shape, stroke } from './pen';

/**
 * Not for open eyes: mirroring would put their lights on opposite sides.
 */
const both = (right: string) => right + mirrored(right);

/** One eye; its lights are on the same side in both. */
const openEye = (x: number, pupil = 1) =>
  patch(oval(x, -110, 11, 14.5), INK) +
  patch(oval(x, -103, 7, 5.5), '#8A6AA0', 0.75) +
  patch(oval(x + 4, -115.5, 4.4 * pupil, 5 * pupil), '#FFFFFF') +
  patch(oval(x - 4, -104, 2.4 * pupil), '#FFFFFF');

const arch = curve('M14,-106Q25,-121 36,-106', INK, 6);
/**
 * Used unmirrored in `wink`, so that only the right eye shuts.
 */
const tightEye = curve('M35,-118L17,-109L35,-100', INK, 6);
/**
 * The factor changes the lights alone: at 0.9 the large one shrinks from 4.4 by 5 to 3.96 by 4.5.
 */
const sadEye = (x: number) => openEye(x, 0.9);

export const eyes: Record<Eyes, string> = {
  open: openEye(25) + openEye(-25),
  closed: both(curve('M14,-108Q25,-98 36,-108', INK, 6)),
  happy: both(arch),
  tight: both(tightEye),
  sad: sadEye(25) + sadEye(-25) + both(curve('M14,-133Q25,-134 35,-127', INK, 5)),
  wink: openEye(-25) + tightEye,
  sleepy: both(curve('M13,-110H37', INK, 6) + patch('M15,-110H35Q34,-99 25,-99T15,-110z', INK)),
  shining:
    openEye(25, 1.25) +
    openEye(-25, 1.25) +
    patch(oval(28, -101, 2.4), '#FFFFFF') +
    patch(oval(-22, -101, 2.4), '#FFFFFF'),
};

/**
 * `question` is no `Mouth` that a stance can ask for. It is shown while a mibo is hidden, and its
 * slot is then left untinted, so the sign stays pale on the dark shape.
 */
export const mouths: Record<Mouth | 'question', string> = {
  smile: curve('M-8,-95Q0,-86 8,-95', INK, 5),
  laugh:
    shape('M-12,-97Q0,-92 12,-97Q12,-78 0,-78T-12,-97z', '#B8485F', 5) +
    patch('M-6,-84Q0,-89 6,-84Q4,-80.5 0,-80.5T-6,-84z', '#FF9AA5'),
  sad: curve('M-9,-86Q0,-96 9,-86', INK, 5),
  wavy: shape('M-13,-88Q-7,-96 0,-91T13,-90Q13,-78 0,-79T-13,-88z', '#B8485F', 5),
  round: shape(oval(0, -89, 5.5, 6.5), '#B8485F', 5),
  cat: curve('M-11,-95Q-10,-87 -5,-87T0,-94Q0,-87 5,-87T11,-95', INK, 5),
  // On the dark outline of a mibo that nobody knows yet.
  question:
    curve('M-17,-124C-17,-146 19,-146 19,-123C19,-108 1,-110 1,-95', '#FFF8E8', 12) +
    patch(oval(1, -74, 7.5), '#FFF8E8'),
};

const starPath = 'M0,-20L6,-6.8L20,-5.5L9.5,4L12.5,18L0,10.8L-12.5,18L-9.5,4L-20,-5.5L-6,-6.8z';

/** Small things beside the head, around 0, 0. */
export const marks: Record<Mark, string> = {
  question: curve('M-9,-9C-9,-24 13,-24 13,-8C13,2 1,1 1,11', INK, 8) + patch(oval(1, 23, 4.5), INK),
  star: shape(starPath, '#FFD95E', 5),
  heart:
    shape('M0,17C-28,-2 -17,-25 0,-10C17,-25 28,-2 0,17z', '#FF7F98', 5) + curve('M-11,-9q1,-4 5,-4', '#FFFFFF', 4),
  note: curve('M-6,14V-16L14,-20V9', INK, 6) + patch(oval(-12, 14, 8, 6.5), INK) + patch(oval(8, 9, 8, 6.5), INK),
  sweat: shape('M0,-16C9,-3 11,3 8,10C4,16 -4,16 -8,10C-11,3 -9,-3 0,-16z', '#9FDDFB', 5),
  sigh: shape(scallops(0, 0, 15, 10, 7), '#FFFFFF', 5),
  steam: curve('M-12,14Q-20,5 -12,-3T-12,-20M6,14Q-2,5 6,-3T6,-20', '#FFFFFF', 7),
};

/**
 * The outline is scaled too: at 0.8 it is 4 wide, not 5.
 */
const drop = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M0,-16C9,-3 11,3 8,10C4,16 -4,16 -8,10C-11,3 -9,-3 0,-16z" fill="#9FDDFB" ${stroke(INK, 5)}/>${patch(oval(-2, 7, 2.5), light('#9FDDFB', 0.8))}</g>`;

export const tears = drop(47, -88, 0.8) + drop(-47, -88, 0.8);

/**
 * It stays on the ground in a jump and only shrinks: 130 units up, it has half its size.
 */
export const shadow = patch(oval(0, -4, 74, 13), INK, 0.17);
