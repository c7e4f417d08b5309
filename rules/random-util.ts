import { XorShift } from './xor-shift';

/** A random index of a list with `count` entries. */
export const shuffleArrayIndex = (count: number, generator = XorShift.instance): number =>
  Math.floor(generator.random() * count);

/** Shuffles a list in place, or with a limit only its last places. Draws one number for each place. */
export function shuffle<T>(list: T[], generator = XorShift.instance, limit = list.length): T[] {
  for (let place = list.length - 1; place >= Math.max(0, list.length - limit); place--) {
    const other = shuffleArrayIndex(place + 1, generator);
    [list[place], list[other]] = [list[other]!, list[place]!];
  }
  return list;
}

/** A whole number from `from` to `to`, both included; with one number, from 0 to it. */
export function rnd(generator: XorShift, from: number, to?: number): number {
  const [low, high] = to === undefined ? [0, from] : [from, to];
  return low + shuffleArrayIndex(high - low + 1, generator);
}
