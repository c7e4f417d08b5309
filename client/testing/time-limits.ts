import { onTestFinished, vi } from 'vitest';
import { machine } from '#engine';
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

/** Holds the next request back on its way to the server, until the call that it gives. */
export function holdNextRequest(): () => void {
  const device = machine();
  const send = device.request;
  let arrive = (): void => {};
  const way = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  vi.spyOn(device, 'request').mockImplementationOnce((question) => ({
    answer: way.then(() => send.call(device, question).answer),
    abort() {},
  }));
  return arrive;
}
