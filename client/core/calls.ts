import { type Component, machine, pause, timers, Unlisted } from '#engine';
import { SECOND } from '#schema/times';
import { Log } from './log';

export { shared } from '#engine';

/** Resolves after some milliseconds of the engine's time. */
export const sleep = (ms: number): Promise<void> => pause(ms / 1000);

/**
 * Rejects when `coming` takes longer than `limit` milliseconds. They pass on the device's clock, even while no frames
 * are drawn. `late` is called then, before the caller hears of it.
 */
export function inTime<Result>(limit: number, coming: Promise<Result>, late?: () => void): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new Error('request timeout'));
      late?.();
    }, limit);
    coming.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Tries up to `times` times without a pause. Rejects with the error of the last try. */
export async function retry<Result>(times: number, attempt: () => Promise<Result>): Promise<Result> {
  for (let left = times - 1; ; left--) {
    try {
      return await attempt();
    } catch (error) {
      if (left <= 0) throw error;
    }
  }
}

/** An error after which no other try can help, so `insist` gives up. */
export class Futile extends Error {}

/** The longest pause of `insist`, so that nobody waits for long when the connection is back. */
const LONGEST = 60;

/**
 * Asks until it works, after ever longer pauses. With a `view` it asks only while that is shown. Rejects with the last
 * error when `isWanted` says no, and at once when no other try can help.
 */
export async function insist<Result>(
  ask: () => Promise<Result>,
  isWanted = () => true,
  view?: Component,
): Promise<Result> {
  for (let seconds = 1; ; seconds = Math.min(2 * seconds, LONGEST)) {
    try {
      return await ask();
    } catch (error) {
      if (error instanceof Futile || error instanceof Unlisted) throw error;
      await (view ? view.wait(seconds) : pause(seconds));
      if (!isWanted()) throw error;
    }
  }
}

/** Gives a queue, a function that takes calls. Each begins when the one before has ended, also after a failure. */
export function inTurn() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(call: () => Promise<Result>): Promise<Result> => {
    const own = last.then(call, call);
    last = own;
    return own;
  };
}

/** For questions of which only the latest matters. */
export class Latest {
  private count = 0;

  /** Begins a question. The function it gives tells whether its answer is still wanted. */
  ask(): () => boolean {
    const own = ++this.count;
    return () => own === this.count;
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

/**
 * Whether `ms` milliseconds have passed on the device's clock, which goes on while the game is hidden. If the clock was
 * set back, they count as passed.
 */
export function hasPassed(ms: number, since: number): boolean {
  const passed = machine().date() - since;
  return passed >= ms || passed < 0;
}

/** Ignores calls that come sooner than `ms` after the last one that wasn't ignored; they get nothing. */
export function throttlingRun<Args extends unknown[], Result>(call: (...args: Args) => Result, ms: number) {
  let last = Number.NEGATIVE_INFINITY;
  return (...args: Args): Result | undefined => {
    if (!hasPassed(ms, last)) return undefined;
    last = machine().date();
    return call(...args);
  };
}

/**
 * One throttle for all objects of a class. Keep it beside the class, `const calmly = throttleify()`, and let the method
 * say `calmly(() => …)`.
 */
export const throttleify = (ms = SECOND) => throttlingRun((act: () => unknown) => act(), ms);

/** For buttons that start something: ignores taps that come too soon, or while the last call still runs. */
export const throttlingAndNoReenter = <Args extends unknown[]>(call: (...args: Args) => Promise<unknown>, ms: number) =>
  throttlingRun(noReenter(call), ms);

/** For callers who have to go on: gives up after `tries` failures, `delay` milliseconds apart. −1 never gives up. */
export async function ensureApiSuccess<Result>(
  call: () => Promise<Result>,
  tries = 3,
  delay = SECOND,
): Promise<Result> {
  for (let count = 1; tries === -1 || count <= tries; count++) {
    try {
      return await call();
    } catch (error) {
      if (count === tries) throw new Error(`API call failed after ${tries} attempts. Error: ${error}`);
      await sleep(delay);
    }
  }
  throw new Error('This line should never be reached.');
}

/** Calls with a list of arguments. With more than ten it does nothing. */
export function multicall<Args extends unknown[]>(call: (...args: Args) => unknown, args: Args): void {
  if (args.length <= 10) call(...args);
}

const delayed = {};

/** Calls once after some seconds. If the same call is waiting already, that one keeps its time. */
export const delayCallbackOnce = (call: () => void, seconds: number): void =>
  timers.add(delayed, call, { delay: seconds, repeat: 0 });

export const removeDelayCallback = (call: () => void): void => timers.cancel(delayed, call);
