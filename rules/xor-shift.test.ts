/*
 * Pins the generator to fixed numbers and checks how it takes, refuses and hands over seeds. A
 * difference in a single bit would part client and server.
 */
import { expect, test } from 'vitest';
import { XorShift } from './xor-shift';

const seed = [589667220, 4047304004, 62666966, 3333988324];

test('gives the numbers that the server gives for the same seed', () => {
  const generator = new XorShift(seed);
  const expected = [0.1518833888039437, 0.932512253560627, 0.4392303144914427, 0.7676839900346206, 0.3830439404161019];
  expect(expected.map(() => generator.random())).toEqual(expected);
  expect(generator.randTimes).toBe(5);
  generator.setSeed(seed);
  expect(generator.randTimes).toBe(0);
  // `randomint` moves the state on without counting, so the `random` after it gives the second
  // number, not the first.
  expect(generator.randomint()).toEqual([0x26e1d46b, 0xb7f59528]);
  expect(generator.randTimes).toBe(0);
  expect(generator.random()).toBe(expected[1]);
});

test('takes seed numbers as 32-bit patterns', () => {
  const draw = (...halves: number[]) => new XorShift(halves).randomint();
  // 4294967301 is 2 ** 32 + 5, of which the lower 32 bits are 5; 7.9 loses its fraction.
  expect(draw(4294967301, 7.9, 0, 0)).toEqual(draw(5, 7, 0, 0));
  expect(draw(-1, 0, 0, 0)).toEqual([0xffffffff, 0]);
  expect(new XorShift([0, 0, 0, 0]).random()).toBe(0);
});

test('refuses anything but four numbers and goes on as before', () => {
  const generator = new XorShift(seed);
  const twin = new XorShift(seed);
  // The length is checked before anything is stored, so the old state survives the error.
  expect(() => generator.setSeed([1, 2, 3])).toThrow(new TypeError('seed must be an array with 4 numbers'));
  expect(generator.random()).toBe(twin.random());
});

test('a generator goes on where another one stands', () => {
  const first = new XorShift([-1, 2, 3, 2 ** 32 + 4]);
  expect(first.getSeeds()).toEqual([2 ** 32 - 1, 2, 3, 4]);
  first.random();
  expect(new XorShift(first.getSeeds()).random()).toBe(first.random());
});
