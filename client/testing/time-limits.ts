import { onTestFinished, vi } from 'vitest';
import { answers } from '#engine/testing';
import { PATIENCE } from '#net/server';

/**
 * For a test of requests that never answer. What it gives lets the limit run out at once for all that were sent since, while
 * everything else stands still; `limit` names those with another one than usual.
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
