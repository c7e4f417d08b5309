import { expect, test } from 'vitest';
import { replay } from './replay';
import { Solver } from './solver';
import { levelOf } from './testing';

/** A tower that can only be taken from its top, where the letters begin. */
const tower = (letters: string) => levelOf(...[...letters].reverse());
const seed = [1, 2, 3, 4];

test.each([
  ['needs no props for', 'ABCABCABC', 0],
  ['needs a prop for', 'ABCDEFGGGFFEEDDCCBBAA', 1],
  ['cannot win', 'ABCDEFGHIJKLMNOPQ'.repeat(3), undefined],
])('%s a tower of %s', (_, letters, props) => {
  const map = tower(letters);
  const solution = new Solver(map).solve(seed);
  expect(solution?.props).toBe(props);
  if (solution) expect(replay(map, seed, solution.log).fault).toBeUndefined();
});
