/*
 * Supplies the shared colours and short drawing calls from which the picture tables are built. A
 * call returns a string of SVG, and callers join these strings in painting order, so what comes
 * later covers what came before.
 */
import { box, colours, outlined, piped, stroke } from '../drawing';
import { oval, shade } from '../mascot/pen';
import { dot, LINE, solid, turned } from './pen';

// What our own things on blocks are made of.

export const [RED, GOLD, WOOD, DARK, JADE, BLUE, PINK, STEEL, DOUGH] = [
  '#F0524F',
  '#FFC53D',
  '#C98B54',
  '#5B5470',
  '#3FA877',
  '#58A8F0',
  '#FF9EC4',
  '#B9C4D8',
  '#FFEFD2',
];

/**
 * The shadow follows from the fill. The pattern is clipped to the path but painted over lit and
 * shaded parts alike, so it takes no shading itself.
 */
export const body = (path: string, fill: string, pattern = ''): string => solid(path, fill, shade(fill), pattern);
export const block = (x: number, y: number, width: number, height: number, radius: number, fill: string): string =>
  box(x, y, width, height, radius, outlined(fill, LINE));
export const ball = (x: number, y: number, radius: number, fill: string): string => body(oval(x, y, radius), fill);
export const line = (path: string, colour: string = colours.ink, width = 3.5): string => stroke(path, colour, width);
export const stick = (path: string, colour = WOOD, width = 5): string => piped(path, colour, width);
/**
 * Places is a flat run of x, y pairs, so its length must be even: 26, 62, 38, 82 gives dots at
 * (26, 62) and (38, 82). Odd indexes are skipped because they were already read as a y.
 */
export const dots = (colour: string, radius: number, ...places: number[]): string =>
  places.flatMap((x, index) => (index % 2 ? [] : dot(x, places[index + 1]!, radius, colour))).join('');
/**
 * Draw the motif once, off centre in the box of 100; with a count of 8 the copies stand 45 degrees
 * apart about (50, 50), the first one unturned.
 */
export const around = (count: number, svg: string): string =>
  Array.from({ length: count }, (_, index) => turned((index * 360) / count, svg)).join('');
