/*
 * Checks the planned steps of a stop with fixed random numbers, then runs whole spins at several
 * picture rates.
 */
import { expect, test } from 'vitest';
import { planStop, Spin } from './spin';

test.each([
  { from: 0, to: 4, steps: 35 },
  { from: 7, to: 3, steps: 27 },
  { from: 2, to: 7, steps: 26 },
  { from: 5, to: 5, steps: 31 },
])('from cell $from to $to the light takes $steps steps, ever slower', ({ from, to, steps }) => {
  // With 0 the slow tail has its fewest steps, six; with 0.99 it has nine. From 0 to 4 that leaves
  // 29 or 26 fast ones out of 35.
  expect(planStop(10, from, to, () => 0)).toEqual([...Array(steps - 6).fill(3), 5, 5, 10, 30, 60, 60]);
  expect(planStop(10, from, to, () => 0.99)).toEqual([...Array(steps - 9).fill(3), 5, 5, 10, 10, 30, 30, 60, 60, 60]);
});

test.each([60, 24, 7])('at %i pictures a second it lands on each cell, however late the answer', (rate) => {
  for (let result = 0; result < 10; result++) {
    let [cell, hasLanded] = [-1, false];
    const spin = new Spin(10, cell, {
      step: (now) => (cell = now),
      dim() {},
      land: () => (hasLanded = true),
    });
    for (let frame = 0; !hasLanded; frame++) {
      // The result is also the delay in seconds: at 7 pictures a second, cell 3 is named at
      // picture 21.
      if (frame === result * rate) spin.result = result;
      spin.advance(1 / rate);
    }
    expect(cell).toBe(result);
  }
});
