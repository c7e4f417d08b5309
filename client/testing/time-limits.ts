import { onTestFinished, vi } from 'vitest';
import { timers } from '#engine';
import { answers } from '#engine/testing';
import { PATIENCE } from '#net/server';

/**
 * For a test of requests that never answer, which give up by the device's clock and not by frames. What it gives lets
 * the time run out for all that were sent since; `limit` names those with another one than usual.
 */
export function watchLimits(limit = PATIENCE): () => Promise<void> {
  const timers = vi.spyOn(globalThis, 'setTimeout');
  onTestFinished(() => timers.mockRestore());
  return async () => {
    await answers();
    for (const [runOut, time] of timers.mock.calls.splice(0)) if (time === limit) runOut();
    await answers();
  };
}

/** From now on limits pass with the frames. By the device's clock a busy machine would bring them forward. */
export function limitByFrames(): void {
  const { setTimeout, clearTimeout } = globalThis;
  Object.assign(globalThis, {
    setTimeout(call: () => void, time = 0, ...more: []): NodeJS.Timeout {
      if (time < 1000) return setTimeout(call, time, ...more);
      // Node's own packages want a real one.
      const limit = setTimeout(() => {}, 0);
      timers.add(limit, () => call(), { delay: time / 1000, repeat: 0 });
      return limit;
    },
    clearTimeout(timer?: NodeJS.Timeout | number): void {
      if (typeof timer === 'object') timers.cancelAll(timer);
      clearTimeout(timer);
    },
  });
}
