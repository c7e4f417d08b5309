import { colours } from '../drawing';
import { at, curve, INK, inside, light, mix, oval, patch, stroke } from '../mascot/pen';

const OUTER = 68;
const HOLE = 29;
const DEEP = '#3B78C4';
const { white } = colours;

const around = (count: number, piece: (index: number) => string, turn = 0): string =>
  Array.from({ length: count }, (_, index) => at(0, 0, piece(index), turn + (360 * index) / count)).join('');
const wedge = (degrees: number, colour: string): string => {
  const half = 90 * Math.tan((degrees * Math.PI) / 360);
  return patch(`M0,0L${-half},-90H${half}z`, colour);
};
const star = 'M0,-11L3.4,-4L11,-3.4L5.2,1.8L6.8,9.4L0,5.4L-6.8,9.4L-5.2,1.8L-11,-3.4L-3.4,-4z';
const SPECTRUM = ['#FF6B7A', '#FF9F4A', '#FFE15C', '#7EDB6B', '#5CC8FF', '#A583F5'];

/** Each colour has a pattern of its own, for players who can't tell the colours. Their numbers begin with 1. */
export const looks = [
  { colour: '#FF6B6B', pattern: around(4, () => wedge(26, white), 45) },
  { colour: '#FFD23F', pattern: around(10, () => patch(oval(0, -51, 7), '#F58A1F')) },
  { colour: '#A07BF0', pattern: around(7, () => at(0, -50, patch(star, white))) },
  { colour: '#8FDC4E', pattern: around(9, () => curve('M-3,-72l7,11l-8,9l7,9l-4,16', '#2F9648', 6)) },
  { colour: '#FF9FD0', pattern: around(12, (index) => wedge(31, SPECTRUM[index % 6]!)) },
];
type Look = (typeof looks)[number];

const band = `${oval(0, 0, OUTER)}M${-HOLE},0a${HOLE},${HOLE} 0 1 1 ${2 * HOLE},0a${HOLE},${HOLE} 0 1 1 ${-2 * HOLE},0z`;
const hoop = (radius: number, colour: string, width: number, opacity: number) =>
  `<path d="${oval(0, 0, radius)}" fill="none" ${stroke(colour, width)} opacity="${opacity}"/>`;

/** A ring that floats, in its foam. */
export const swimRing = ({ colour, pattern }: Look): string =>
  patch(oval(0, 0, 76), white, 0.75) +
  patch(oval(0, 0, HOLE + 2), '#6FDDE8') +
  patch(band, colour) +
  inside(band, pattern + hoop(OUTER, '#7B55B0', 14, 0.2) + hoop(HOLE, '#7B55B0', 12, 0.2)) +
  `<g opacity=".7">${curve('M-55,-18A58,58 0 0 1 -44,-38', white, 5)}</g>` +
  `<path d="${band}" fill="none" ${stroke(INK, 5)}/>`;

/** A ring under water, with a lid on it. Without a pattern it lies too deep to be known. */
export function closedRing({ colour, pattern }: Look, veil = 0.14): string {
  const edge = mix(colour, '#1F5F86', 0.72);
  const lid = mix(light(colour, 0.25), DEEP, veil);
  const closed =
    patch(oval(0, 0, OUTER), colour) +
    inside(band, pattern) +
    patch(oval(0, 0, OUTER), DEEP, veil) +
    hoop(OUTER, edge, 4.5, 1) +
    `<path d="${oval(0, 0, 34)}" fill="${lid}" ${stroke(edge, 4)}/>` +
    `<g opacity=".5">${curve('M-20,-8A22,22 0 0 1 -6,-21', white, 5)}</g>`;
  return at(0, 0, closed, 0, 0.93);
}

/** The look of rings that lie two deep, and of those deeper down. */
export const sunken = ['#A9D3DE', '#79B4C9'].map((colour) => closedRing({ colour, pattern: '' }, 0.08));

export const ripple = (colour: string): string =>
  hoop(62, colour, 7, 1) + around(8, () => patch(oval(0, -75, 4, 5), colour), 20);

export const sparkle = (size: number, colour: string = white): string =>
  at(0, 0, patch('M0,-10Q1.5,-1.5 10,0Q1.5,1.5 0,10Q-1.5,1.5 -10,0Q-1.5,-1.5 0,-10z', colour), 0, size / 20);
