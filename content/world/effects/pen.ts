import { colours, emojiAt, piped } from '../../drawing';
import { at, curve, inside, oval, patch, shade, shape } from '../../mascot/pen';
import { emblem, heartPath, solid } from '../../mascot/wear/tailor';
import { many, scatter, sparkle, tones } from '../../planet/pen';

export const paints = {
  ...colours,
  ...tones,
  grass: '#A9E08F',
  water: '#8FD8F2',
  sea: '#5FB4E5',
  snow: '#F4FAFF',
  ice: '#CFE6FA',
  stone: '#CFC8DC',
  red: '#F0626B',
  orange: '#FFA85C',
  bark: '#A9744F',
} as const;

const { ink, white, sun } = paints;

/** A flat shape, a shaded one, and a rod: all with the line of things on the map. */
export const flat = (path: string, colour: string): string => shape(path, colour, 4);
export const body = (path: string, colour: string, print = ''): string => solid(path, colour, print, 4.5);
export const rod = (path: string, colour: string, width = 8): string => piped(path, colour, width, 4);

/** Repeats a drawing evenly around 0, 0. */
export const wheel = (count: number, svg: string | ((index: number) => string), start = 0): string =>
  many(count, (index) => at(0, 0, typeof svg === 'string' ? svg : svg(index), start + (index * 360) / count));

/** Small things strewn over a floor. */
export const strewn = (count: number, svg: string | ((index: number) => string), reach = 180): string =>
  many(count, (index) => {
    const [far, turn] = [reach * Math.sqrt((index + 0.6) / count), index * 2.4];
    const drawn = typeof svg === 'string' ? svg : svg(index);
    return at(Math.round(far * Math.cos(turn)), Math.round(far * Math.sin(turn)), drawn, scatter(index, 1) * 50 - 25);
  });

/** What a set stands on: a shape with a thick lower edge, and what is printed on it. */
export const floor = (path: string, colour: string, print = '', edge = shade(colour, 0.3)): string =>
  at(0, 13, shape(path, edge, 5)) + patch(path, colour) + inside(path, print) + curve(path, ink, 5);

export const ROUND = oval(0, 0, 204, 196);

export const stitches = (path: string, colour: string = white, width = 4): string =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-dasharray="12 12" stroke-linecap="round"/>`;

export const shadow = (across: number): string => patch(oval(0, -2, across, across * 0.26), ink, 0.16);

/** An emoji that stands on 0, 0. */
export const thing = (name: string, size = 80): string =>
  shadow(size * 0.42) + emojiAt(name, -size / 2, -size * 0.96, size);

/** An emoji in the air, around 0, 0. */
export const flier = (name: string, size = 66): string => emblem(name, 0, 0, size);

export const heart = (colour: string, size = 1): string => at(0, 0, shape(heartPath, colour, 3.5 / size), 0, size);
export const twinkle = (size = 18, colour: string = sun): string => shape(sparkle(0, 0, size), colour, 3);
export const tuft = (colour: string): string => curve('M-8,0l-3,-9M0,0v-13M8,0l3,-9', colour, 4);
export const ripple = (colour: string = white): string => curve('M-20,0q10,9 20,0q10,9 20,0', colour, 4);

export const CLOUD = 'M-42,18a19,19 0 0 1 -2,-38a27,27 0 0 1 50,-10a21,21 0 0 1 34,13a18,18 0 0 1 2,35z';
export const cloud = (colour: string = white): string => body(CLOUD, colour);

/** A curl, as lucky clouds have them. */
export const curl = (colour: string): string => curve('M-24,10H4a13,13 0 1 0 -13,-13a6,6 0 0 0 12,0', colour, 4);

/** Flags on a string that hangs between two points at the same height. */
export const bunting = (half: number, y: number, tints: readonly string[]): string =>
  curve(`M${-half},${y}Q0,${y + 36} ${half},${y}`, ink, 3) +
  many(7, (index) => {
    const part = (index - 3) / 3.8;
    const flag = shape('M-10,0H10L0,22z', tints[index % tints.length]!, 3);
    return at(part * half, y + 18 * (1 - part * part), flag, -part * 14);
  });
