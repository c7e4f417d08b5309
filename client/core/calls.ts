import { clock, timers } from '#engine';
import { Log } from './log';

/** Resolves after some milliseconds of the engine's time. */
export function sleep(ms: number): Promise<void> {
  return new Promise((resolve) => timers.add({}, () => resolve(), { delay: ms / 1000, repeat: 0 }));
}

/** Tries until it works; rejects with what the last try said. */
export async function retry<Result>(times: number, attempt: () => Promise<Result>): Promise<Result> {
  for (let left = times - 1; ; left--) {
    try {
      return await attempt();
    } catch (error) {
      if (left <= 0) throw error;
    }
  }
}

/** Ignores calls while an earlier one still runs. Its errors are logged and go no further. */
export function noReenter<Args extends unknown[]>(call: (...args: Args) => Promise<unknown>) {
  let isRunning = false;
  return async (...args: Args): Promise<void> => {
    if (isRunning) return;
    isRunning = true;
    try {
      await call(...args);
    } catch (error) {
      Log.Error(error);
    } finally {
      isRunning = false;
    }
  };
}

/** Ignores calls that come sooner than `ms` after the last one that wasn't ignored; they get nothing. */
export function throttlingRun<Args extends unknown[], Result>(call: (...args: Args) => Result, ms: number) {
  let last = Number.NEGATIVE_INFINITY;
  return (...args: Args): Result | undefined => {
    if ((clock.time - last) * 1000 < ms) return undefined;
    last = clock.time;
    return call(...args);
  };
}

/** For buttons that start something: ignores what comes too soon, and what comes while the last call still runs. */
export const throttlingAndNoReenter = <Args extends unknown[]>(call: (...args: Args) => Promise<unknown>, ms: number) =>
  throttlingRun(noReenter(call), ms);
