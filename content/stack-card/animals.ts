/*
 * Draws twelve animals from a few shared pieces and puts them together as a resting portrait or a
 * rolled-up ball. An `Animal` holds its head as finished SVG, while eyes and paws stay apart so
 * that they can change or move on their own. `eyesOf` and `pawAt` fill in the defaults for animals
 * that don't set these. Symmetric pieces are given for the right side and doubled by `both`. Later
 * pieces cover earlier ones, so the order within a head matters.
 */
import { colours } from '../drawing';
import { at, curve, INK, mirrored, oval, patch, scallops, shape } from '../mascot/pen';

/** Everything is drawn around the middle of a swim ring, which is 144 wide. */
export interface Animal {
  /**
   * Colours the usual paw and the body of the ball. The heads repeat their colours as literals, so
   * a new fur has to be changed there too. For the panda it is the dark of the ears, not the white
   * of the face.
   */
  fur: string;
  /** Without the eyes. */
  head: string;
  /** The place of the right eye, and its colour. */
  eye?: [x: number, y: number, colour?: string];
  /** Around 0, 0. */
  paw?: string;
}

const LINE = 5;
const PINK = '#FFB3C1';
const BROWN = '#A9714B';
const { white, cream } = colours;

const part = (path: string, fill: string) => shape(path, fill, LINE);
const line = (path: string, colour = INK, width = 3.5) => curve(path, colour, width);
/**
 * Give it the right half only. A piece that crosses the middle would be painted twice, with the
 * mirrored copy on top.
 */
const both = (svg: string) => svg + mirrored(svg);
const skull = (fur: string, rx = 38, ry = 33) => part(oval(0, -6, rx, ry), fur);
const cheeks = both(patch(oval(25, 4, 6.5, 4.5), '#FF7F8E', 0.55));
/**
 * The mouth is half a curve from 0, 3 to 8, 8, and its mirror image meets it under the nose.
 */
const muzzle = patch(oval(0, 1, 4.5, 3.5), INK) + both(line('M0,3q1,8 8,5'));
const pawOf = (fur: string) => part(oval(0, 0, 12, 11), fur) + both(line('M3.5,4v5', INK, 2.5));

/**
 * A star of 28 points around 0, -12, a fourteenth of a half turn apart, with reaches of 53 and 40
 * in turn. Point 0 is `0.0,-65.0` at the top and point 7 is `40.0,-12.0` on the right. The number
 * of points must stay even, or two tips would meet where the path closes, and the divisor must
 * stay half of it.
 */
const mane = `M${Array.from({ length: 28 }, (_, point) => {
  const [angle, reach] = [(point * Math.PI) / 14, point % 2 ? 40 : 53];
  return `${(reach * Math.sin(angle)).toFixed(1)},${(-12 - reach * Math.cos(angle)).toFixed(1)}`;
}).join('L')}z`;
/**
 * One side only, as an open path. The deer strokes it first 14 wide in ink and then 6 wide in
 * cream, which leaves an edge of 4 on both sides and no lines where the branches fork.
 */
const antler = 'M15,-34L24,-58L21,-76M23,-56L41,-63L46,-76M33,-60L35,-73';

const cat: Animal = {
  fur: '#FFB866',
  head:
    both(part('M8,-34L35,-62Q41,-38 36,-18z', '#FFB866') + patch('M20,-37L32,-50L33,-30z', PINK)) +
    skull('#FFB866') +
    line('M0,-35v10M-10,-34l2,8M10,-34l-2,8', '#D9822B', 4) +
    both(line('M28,0l19,-3M28,7l18,4', INK, 3)) +
    muzzle,
};

const rabbit: Animal = {
  fur: white,
  head:
    both(at(17, -58, part(oval(0, 0, 12, 30), white) + patch(oval(0, 0, 5, 20), PINK), 9)) +
    skull(white, 35, 32) +
    cheeks +
    shape('M-5,9h10v9h-10z', white, 2.5) +
    muzzle,
};

/**
 * The bulges of the eyes go behind the face, and then a green patch without an outline wipes away
 * the line between the two. The white eyeballs share their centre with `eye`, so move both
 * together.
 */
const frog: Animal = {
  fur: '#63C96B',
  eye: [22, -37],
  head:
    both(part(oval(22, -36, 17), '#63C96B')) +
    part(oval(0, -3, 43, 29), '#63C96B') +
    both(patch(oval(22, -33, 14.5), '#63C96B') + patch(oval(22, -37, 11), white)) +
    cheeks +
    line('M-20,-4Q0,17 20,-4', INK, 4),
};

/**
 * White eyes, because they lie on dark patches. The muzzle sits 5 lower than usual to make room
 * for these.
 */
const panda: Animal = {
  fur: '#5B4C66',
  eye: [16, -9, white],
  head:
    both(part(oval(29, -37, 15), '#5B4C66')) +
    skull(white) +
    both(at(17, -8, patch(oval(0, 0, 10, 13), '#5B4C66'), -24)) +
    at(0, 5, muzzle),
};

const duck: Animal = {
  fur: '#FFE45C',
  eye: [15, -15],
  head:
    part('M-9,-36Q-27,-56 -8,-52Q-2,-74 7,-52Q27,-58 10,-36z', '#FFE45C') +
    skull('#FFE45C', 35, 35) +
    shape('M-22,7Q-10,-1 0,-4Q10,-1 22,7Q24,21 0,21Q-24,21 -22,7z', '#FF8A3D', 4) +
    line('M-14,10Q0,15 14,10', INK, 3),
};

/**
 * The trunk is a stroke of 24 in ink under one of 15 in skin colour, which leaves an edge of 4.5.
 * The upper stroke starts 8 higher, and a patch covers its root, so that the trunk grows out of
 * the face without a line.
 */
const elephant: Animal = {
  fur: '#A9BDE8',
  eye: [15, -14],
  head:
    both(part('M20,-30C62,-66 78,-14 50,6Q36,14 26,2z', '#A9BDE8') + patch(oval(46, -19, 10, 15), PINK)) +
    skull('#A9BDE8', 32, 32) +
    line('M0,4V28q2,13 15,9', INK, 24) +
    line('M0,-4V28q2,13 15,9', '#A9BDE8', 15) +
    patch(oval(0, -3, 11, 9), '#A9BDE8') +
    line('M-4,12h8M-4,20h8', INK, 2.5),
};

/**
 * The spot around the eye stays outside `both`, so only one side has it. The last patch enlarges
 * the nose of the shared muzzle.
 */
const dog: Animal = {
  fur: cream,
  head:
    skull(cream, 35, 34) +
    patch(oval(15, -12, 11, 12), '#E8BE8F') +
    both(part('M18,-38C48,-48 62,-8 52,12C42,24 30,8 30,-10z', BROWN)) +
    shape('M-6,10v7a6,6 0 0 0 12,0v-7z', '#FF7F8E', 3) +
    muzzle +
    patch(oval(0, 0, 7, 5), INK),
};

const lion: Animal = {
  fur: '#FFD98A',
  eye: [13, -14],
  head:
    part(mane, '#B8602F') +
    shape(oval(0, -10, 30, 28), '#FFD98A', 4) +
    patch(oval(0, 3, 14, 10), cream) +
    at(0, -2, muzzle),
};

const deer: Animal = {
  fur: '#C98B5A',
  head:
    both(line(antler, INK, 14)) +
    both(line(antler, '#F6E6C8', 6)) +
    both(part('M28,-26Q46,-42 58,-28Q48,-10 30,-14z', '#C98B5A')) +
    skull('#C98B5A', 33, 33) +
    patch(oval(0, 11, 18, 12), cream) +
    both(patch(oval(8, -28, 3), cream)) +
    shape(oval(0, 6, 7, 6), colours.alarm, 3),
};

/**
 * The white balls at the ends of the stalks are the ground for the eyes, so `eye` repeats their
 * centre. Claws replace the round paws.
 */
const crab: Animal = {
  fur: '#F5655A',
  eye: [17, -48],
  head:
    both(line('M13,-20L17,-42', INK, 13) + line('M13,-20L17,-42', '#F5655A', 5) + shape(oval(17, -48, 12), white, 4)) +
    part('M-48,-4L-38,-12Q0,-42 38,-12L48,-4L39,4Q30,26 0,26Q-30,26 -39,4z', '#F5655A') +
    line('M-11,0Q0,12 11,0', INK, 4) +
    both(patch(oval(24, 3, 6, 4), PINK)),
  paw: part('M0,-2L-5,-17A16,16 0 1 0 9,-15z', '#F5655A'),
};

const pig: Animal = {
  fur: '#FFC2D1',
  eye: [19, -14],
  head:
    skull('#FFC2D1', 41, 33) +
    both(part('M15,-37Q34,-56 54,-42Q52,-24 40,-20Q30,-34 15,-37z', '#FF9DB5')) +
    shape(oval(0, 5, 16, 12), '#FF9DB5', 4) +
    both(patch(oval(6, 5, 2.8, 4.2), INK)),
};

const penguin: Animal = {
  fur: '#4D62A8',
  eye: [13, -12],
  head:
    part('M0,-60C28,-60 36,-24 36,-2C36,32 -36,32 -36,-2C-36,-24 -28,-60 0,-60z', '#4D62A8') +
    patch('M0,-22C8,-44 30,-30 29,-2C28,25 -28,25 -29,-2C-30,-30 -8,-44 0,-22z', white) +
    at(0, 0, cheeks, 0, 0.85) +
    shape('M-9,0Q0,-6 9,0L0,11z', '#FFB13B', 3.5),
};

/** By their numbers, from 1. No two have the same outline. */
export const animals = [cat, rabbit, frog, panda, duck, elephant, dog, lion, deer, crab, pig, penguin];

/**
 * Draws both eyes from the place of the right one. Without `eye` they lie at 15, -10 and -15, -10,
 * in ink, and an entry of two numbers also gets ink.
 */
export function eyesOf({ eye: [x, y, colour = INK] = [15, -10] }: Animal, mood: 'open' | 'happy' | 'sad'): string {
  // Each mood is drawn around 0, 0 and moved afterwards. Open eyes need a glint that stands out:
  // white on ink, but ink on any other colour, as with the panda.
  const eye = {
    open: patch(oval(0, 0, 4.8, 5.8), colour) + patch(oval(0, -2, 1.8), colour === INK ? white : INK),
    happy: line('M-6,2Q0,-7 6,2', colour, 4),
    sad: line('M5,-5L-4,0L5,4', colour, 3.5) + shape('M7,8q7,10 0,11q-7,-1 0,-11z', '#8FE3FF', 2),
  }[mood];
  return both(at(x, y, eye));
}

/** Where the right paw lies on the ring. */
export const PAW = { x: 33, y: 31 };
/**
 * `fur` has to come before `paw` in the pattern, because the default for the paw reads it.
 */
export const pawAt = ({ fur, paw = pawOf(fur) }: Animal): string => at(PAW.x, PAW.y, paw);

/** At rest, in one piece. */
export const portrait = (animal: Animal): string => animal.head + eyesOf(animal, 'open') + both(pawAt(animal));

/** Rolled up, for its flight to the spoon. */
export const ball = (animal: Animal): string =>
  part(scallops(0, 8, 42, 42, 9, 0, 1.6), animal.fur) +
  animal.head +
  eyesOf(animal, 'happy') +
  at(0, 8, both(pawAt(animal)), 0, 0.8);
