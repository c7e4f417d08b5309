import { colours, piped } from './drawing';

/** The light and the deep colour of each gender. 0 is for players who don't tell theirs. */
export const genderPaints = {
  0: [colours.cream, colours.edge],
  1: ['#A9DFF8', '#5FB0E8'],
  2: ['#FFC4D6', '#F27FA5'],
} as const;

const ring = (x: number, y: number): string => `M${x - 13} ${y}a13 13 0 1 0 26 0a13 13 0 1 0 -26 0`;

/** The sign of a gender, around the origin and 60 units high. */
export const genderMark = (gender: 1 | 2): string =>
  piped(
    gender === 1 ? `${ring(-6, 7)}M4 -3L19 -18M6 -19H20V-5` : `${ring(0, -10)}M0 4V24M-10 15H10`,
    genderPaints[gender][1],
    6,
    3,
  );

/** Around the origin, 40 units wide. */
export const heartPath = 'M0 17C-12 8 -19 1 -19 -7C-19 -18 -5 -21 0 -10C5 -21 19 -18 19 -7C19 1 12 8 0 17z';
