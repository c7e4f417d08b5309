import { onTestFinished, vi } from 'vitest';
import { machine, timers } from '#engine';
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

/** Holds the next answer of a path back on its way from the server, until the call that it gives. */
export function holdNextAnswer(path: string): () => Promise<void> {
  const device = machine();
  const send = device.request;
  let arrive = (): void => {};
  const way = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const held = vi.spyOn(device, 'request').mockImplementation((question) => {
    const { answer, abort } = send.call(device, question);
    if (!question.address.includes(path)) return { answer, abort };
    held.mockRestore();
    // It has been dealt with before anything that follows.
    return { answer: answer.then((reply) => way.then(() => reply)), abort };
  });
  return async () => {
    arrive();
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
