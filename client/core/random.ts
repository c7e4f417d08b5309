/** Random numbers that the server needn't agree with. All others come from `#rules/xor-shift`. */

/** A whole number from `from` to `to`, both included; with one number, from 0 to it. */
export function rnd(to: number): number;
export function rnd(from: number, to: number): number;
export function rnd(a: number, b?: number): number {
  const [from, to] = b === undefined ? [0, a] : [a, b];
  return from + Math.floor(Math.random() * (to - from + 1));
}

export const getRandomNumber = (min: number, max: number): number => rnd(min, max);

/** Like `rnd`, but the two ends come half as often as the numbers between them. */
export const randomNum = (min: number, max: number): number => Math.round(min + Math.random() * (max - min));

/** Shuffles a list in place. */
export function randomSortArray(list: unknown[]): void {
  for (let end = list.length - 1; end > 0; end--) {
    const other = rnd(end);
    [list[end], list[other]] = [list[other], list[end]];
  }
}

/** A shuffled copy. */
export function rndArray<Value>(list: readonly Value[]): Value[] {
  const shuffled = [...list];
  randomSortArray(shuffled);
  return shuffled;
}

/** Without letters and digits that look alike. */
const signs = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678';

export const randomString = (length = 0, alphabet = signs): string =>
  Array.from({ length: length || 32 }, () => alphabet[rnd(alphabet.length - 1)]).join('');
