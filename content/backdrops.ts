import { at, patch } from './mascot/pen';

/** What skies and walls are painted with. */

export const times = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** A box in which colours run into each other, downwards or to the right. */
export const wash = (id: string, width: number, height: number, stops: string[], down = true): string =>
  `<linearGradient id="${id}" x2="${down ? 0 : 1}" y2="${down ? 1 : 0}">${times(
    stops.length,
    (index) => `<stop offset="${index / (stops.length - 1)}" stop-color="${stops[index]}"/>`,
  )}</linearGradient><rect width="${width}" height="${height}" fill="url(#${id})"/>`;

/** A wheel of white light around a point. */
export const beams = (x: number, y: number, count: number, reach: number, strength: number): string =>
  times(count, (index) =>
    at(x, y, patch(`M0,0L${-reach / count},${-reach}H${reach / count}z`, '#FFFFFF', strength), index * (360 / count)),
  );

/** Small stars, strewn over a box. */
export const twinkles = (width: number, height: number, count: number): string =>
  times(count, (index) => {
    const [x, y] = [12 + ((index * 0.618) % 1) * (width - 24), 12 + ((index * 0.377) % 1) * (height - 24)];
    const star = patch('M0,-9Q1,-1 9,0Q1,1 0,9Q-1,1 -9,0Q-1,-1 0,-9z', '#FFF6D6', 0.5 + (index % 3) / 4);
    return at(x, y, star, 0, 0.45 + (index % 4) * 0.2);
  });
