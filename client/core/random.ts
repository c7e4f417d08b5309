/** For what no server has to agree with; everything else draws from `#rules/xor-shift`. */

/** A whole number from `from` to `to`, both included; with one number, from 0 to it. */
export function rnd(to: number): number;
export function rnd(from: number, to: number): number;
export function rnd(a: number, b?: number): number {
  const [from, to] = b === undefined ? [0, a] : [a, b];
  return from + Math.floor(Math.random() * (to - from + 1));
}

/** Shuffles a list in place. */
export function randomSortArray(list: unknown[]): void {
  for (let end = list.length - 1; end > 0; end--) {
    const other = rnd(end);
    [list[end], list[other]] = [list[other], list[end]];
  }
}

/** Without letters and digits that look alike. */
const signs = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678';

export const randomString = (length = 32): string =>
  Array.from({ length }, () => signs[rnd(signs.length - 1)]).join('');
