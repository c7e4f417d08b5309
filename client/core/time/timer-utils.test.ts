/*
 * Checks repeated calls and named timers by moving the headless machine's clock and running its
 * frames.
 */
import { expect, test, vi } from 'vitest';
import { headless, run } from '#engine/testing';
import { MINUTE, SECOND } from '#schema/times';
import { repeatEvery, startTimer, stopTimer } from './timer-utils';

const machine = headless();

test('calls that became due while the game was hidden come once when it is back', () => {
  const call = vi.fn();
  repeatEvery({}, 5 * MINUTE, call);
  // The clock jumps without a frame. Three calls fall due, but the next look makes one and counts
  // afresh from there.
  machine.time += 17 * MINUTE;
  run(1);
  expect(call).toHaveBeenCalledOnce();
});

test('a name has one timer, which goes on after errors', () => {
  const first = vi.fn(() => {
    throw new Error('broken');
  });
  const second = vi.fn();
  const counts = () => [first.mock.calls.length, second.mock.calls.length];
  startTimer('poll', first, SECOND);
  startTimer('poll', second, SECOND);
  run(2.1);
  // One call at once and two after a second each; the second start was ignored.
  expect(counts()).toEqual([3, 0]);
  startTimer('poll', second, SECOND, true);
  run(1.1);
  stopTimer('poll');
  run(2);
  expect(counts()).toEqual([3, 2]);
});
