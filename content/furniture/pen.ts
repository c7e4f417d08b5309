import { colours } from '../drawing';
import { at, curve, inside, light, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { many, tones } from '../planet/pen';

const { ink, white } = colours;

/** What furniture is made of, beside the colours of the house and of the garden. */
export const stuff = {
  water: '#8FD8F2',
  ice: '#D9F1FF',
  berry: '#F7697A',
  red: '#E8574F',
  bark: '#B07F5F',
  rock: '#B5B3CC',
  iron: '#6E6685',
  orange: '#FFAA5C',
} as const;

/** A filled shape, with the outline that furniture has. */
export const solid = (path: string, fill: string, line = 4): string => shape(path, fill, line);

export const line = (path: string, colour: string = ink, width = 3): string => curve(path, colour, width);

export const dot = (x: number, y: number, size: number, colour: string = ink): string =>
  patch(oval(x, y, size), colour);

export function rect(x: number, y: number, width: number, height: number, round = 0): string {
  const [across, down] = [width - 2 * round, height - 2 * round];
  const corner = (dx: number, dy: number) => `a${round},${round} 0 0 1 ${dx * round},${dy * round}`;
  return `M${x + round},${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`;
}

/** An outlined shape with something painted on it. */
export const painted = (path: string, fill: string, marks: string, width = 4): string =>
  patch(path, fill) + inside(path, marks) + curve(path, ink, width);

/** What lies beneath all that stands. */
export const shadow = (rx: number): string => patch(oval(0, 4, rx, rx * 0.26), ink, 0.14);

/** The side of something round that is seen from above, from its upper rim at `y` down. */
export const side = (y: number, rx: number, ry: number, height: number): string =>
  `M${-rx},${y}v${height}a${rx},${ry} 0 0 0 ${2 * rx},0v${-height}z`;

/** The front half of a hoop around something round. */
export const hoop = (y: number, rx: number, ry: number): string => `M${-rx},${y}a${rx},${ry} 0 0 0 ${2 * rx},0`;

export const drum = (y: number, rx: number, ry: number, height: number, wall: string, top: string): string =>
  solid(side(y, rx, ry, height), wall) + solid(oval(0, y, rx, ry), top);

/** Draws the same at several places. */
export const each = (places: readonly (readonly number[])[], draw: (index: number) => string): string =>
  places.map(([x, y, turn, scale], index) => at(x!, y!, draw(index), turn, scale)).join('');

export const heart = (size: number): string =>
  `M0,${size}C${-2 * size},${-0.3 * size} ${-0.7 * size},${-1.5 * size} 0,${-0.5 * size}C${0.7 * size},${-1.5 * size} ${2 * size},${-0.3 * size} 0,${size}z`;

export const steam = line('M0,0q-7,-7 0,-13t0,-13', white, 3.5);

export const foam = (rx: number, ry: number): string => solid(scallops(0, 0, rx, ry, 7, rx), white, 3);

/** Two eyes with cheeks, and a smile. */
export const smile = (apart: number): string =>
  [-1, 1].map((way) => dot(way * apart, 0, 2.8) + patch(oval(way * (apart + 6), 6, 4.5, 3), tones.pink)).join('') +
  line('M-4,4q4,5 8,0', ink, 2.5);

export const strawberry = (width = 3): string =>
  solid('M0,16C-20,6 -18,-13 0,-11S20,6 0,16z', stuff.berry, width) +
  each(
    [
      [-6, -1],
      [6, -1],
      [0, 7],
    ],
    () => patch(oval(0, 0, 1.3, 2), colours.cream),
  ) +
  solid('M-10,-12L-4,-13L0,-19L4,-13L10,-12L4,-7L0,-9L-4,-7z', tones.leaf, width * 0.8);

export const duck =
  solid('M-26,-20Q-18,-12 -6,-16L18,-16C26,6 -26,12 -26,-20z', colours.sun, 3.5) +
  solid('M20,-32q14,-1 13,4t-14,4z', stuff.orange, 3) +
  solid(oval(9, -30, 14), colours.sun, 3.5) +
  dot(13, -33, 2.5) +
  line('M-12,-9q8,7 15,-1', colours.sunEdge, 3);

/** A fir in three tiers that stands on 0, 0, with snow on each. */
export const fir = (colour: string, snow: string): string =>
  many(3, (tier) => {
    const [reach, y] = [52 - 12 * tier, -28 * tier];
    const bough = `M0,${y - 50}Q${reach * 0.4},${y - 18} ${reach},${y - 4}Q0,${y + 14} ${-reach},${y - 4}Q${-reach * 0.4},${y - 18} 0,${y - 50}z`;
    return painted(bough, colour, patch(scallops(0, y - 46, reach * 0.9, 28, 12), snow));
  });

/** A stone that stands on 0, 0. */
export const boulder = (rx: number, height: number, colour: string = stuff.rock): string =>
  painted(
    `M${-rx},0Q${-rx},${-height * 0.7} ${-rx * 0.3},${-height}Q${rx * 0.5},${-height * 1.1} ${rx * 0.8},${-height * 0.5}L${rx},0Q0,${rx * 0.3} ${-rx},0z`,
    colour,
    patch(oval(rx, 0, rx * 0.6, height), shade(colour, 0.2)) +
      line(`M${-rx * 0.6},${-height * 0.45}q2,-10 9,-15`, light(colour), 3),
    3.5,
  );
