import { onTestFinished, vi } from 'vitest';
import { answers } from '#engine/testing';
import { PATIENCE } from '#net/server';

/**
 * For tests of requests that are never answered. The returned function ends the time limit of all requests that were
 * sent since its last call. Nothing else moves on. `limit` chooses requests with another limit than usual.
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
