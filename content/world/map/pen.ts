import { at, curve } from '../../mascot/pen';
import { solid } from '../../mascot/wear/tailor';
import { many } from '../../planet/pen';

/** What the map's sweets are made of, beside the house colours. */
export const sweets = {
  lime: '#B5E86E',
  leaf: '#7CCB9F',
  pine: '#56AB89',
  teal: '#6FD0C8',
  pink: '#FFB3C7',
  berry: '#FF7B9C',
  peach: '#FFC39B',
  orange: '#FFA95E',
  lemon: '#FFF0A0',
  ice: '#CFEFFF',
  blue: '#8FC8F5',
  cocoa: '#B98563',
  wafer: '#EBC08A',
} as const;

/** A shape with its shaded side and the map's finer outline. */
export const sweet = (path: string, colour: string, print = ''): string => solid(path, colour, print, 4.5);

/** A running stitch. */
export const stitch = (path: string, colour = '#FFFFFF', width = 4, dash = 11): string =>
  `<g stroke-dasharray="${dash} ${dash}">${curve(path, colour, width)}</g>`;

/** Drawings in a circle around 0, 0, each with its top outwards. */
export const wreath = (count: number, radius: number, draw: (index: number) => string, start = 0): string =>
  many(count, (index) => at(0, 0, at(0, -radius, draw(index)), start + (index * 360) / count));

/** The list's entries one after the other, and from the start again after the last. */
export const inTurn = <T>(list: readonly T[], index: number): T => list[index % list.length]!;
