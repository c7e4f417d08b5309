import { machine, timers } from '#engine';
import { hasPassed } from '../calls';
import { Log } from '../log';

/**
 * Calls every `ms` milliseconds of the device's clock. This replaces all other timers of the owner. Calls that became
 * due while the game was hidden come once, with the first frame.
 */
export function repeatEvery(owner: object, ms: number, call: () => void): void {
  let last = machine().date();
  const look = (): void => {
    if (!hasPassed(ms, last)) return;
    last = machine().date();
    call();
  };
  timers.cancelAll(owner);
  timers.add(owner, look, {});
}

const running = new Map<string, object>();

/** Calls now, and then every `ms` milliseconds. While a timer of that name runs, it does nothing without `restart`. */
export function startTimer(name: string, call: () => void, ms: number, restart = false): void {
  if (running.has(name) && !restart) return;
  const guarded = (): void => {
    try {
      call();
    } catch (error) {
      Log.Error(name, error);
    }
  };
  const owner = running.get(name) ?? {};
  running.set(name, owner);
  repeatEvery(owner, ms, guarded);
  guarded();
}

export function stopTimer(name: string): void {
  const owner = running.get(name);
  if (owner) timers.cancelAll(owner);
  running.delete(name);
}
