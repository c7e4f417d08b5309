import { colours, type Drawing, disc, outlined, stroke } from '../drawing';
import { inside, patch } from '../mascot/pen';

/** The size of a picture on a tile. The faces here are drawn in a box of 100. */
export const FACE = 96;
export const LINE = 4.5;
const { ink } = colours;
export const LEAF = '#6CCB6A';

export const shape = (path: string, fill: string): string => `<path d="${path}" ${outlined(fill, LINE)}/>`;
export const dot = (x: number, y: number, radius: number, fill: string): string => disc(x, y, radius, `fill="${fill}"`);
export const gleam = (path: string): string => stroke(path, '#ffffffc0', 4.5);
export const turned = (degrees: number, svg: string): string => `<g transform="rotate(${degrees} 50 50)">${svg}</g>`;
export const both = (half: string): string => `${half}<g transform="matrix(-1 0 0 1 100 0)">${half}</g>`;

/** A shape with its shadow at the lower right, and a pattern that keeps within its outline. */
export function solid(path: string, fill: string, shadow: string, pattern = ''): string {
  const lit = `<g transform="translate(-5 -6)">${patch(path, fill)}</g>`;
  return patch(path, shadow) + inside(path, lit + pattern) + shape(path, 'none');
}

export const smile = (x: number, y: number): string =>
  dot(x - 10, y, 3.6, ink) + dot(x + 10, y, 3.6, ink) + stroke(`M${x - 4.5} ${y + 6}q4.5 5 9 0`, ink, 3);

export const drawing = (svg: string): Drawing => ({
  width: FACE,
  height: FACE,
  svg: `<g transform="scale(${FACE / 100})">${svg}</g>`,
});
