import type { Owner } from './owner';
import { type Playing, whileHere } from './playing';
import { tween } from './tween';

/**
 * A pause on the time of a node or component, or the result of a promise. Once the owner is destroyed, the code after
 * the `await` never runs.
 */
export function wait(owner: Owner, seconds: number): Playing;
export function wait<Value>(owner: Owner, promise: PromiseLike<Value>): Promise<Value>;
export function wait<Value>(owner: Owner, promise: PromiseLike<Value>, limit?: number): Promise<Value | undefined>;
export function wait(owner: Owner, what: number | PromiseLike<unknown>, limit?: number): PromiseLike<unknown> {
  if (typeof what === 'number') return tween({}, owner).delay(what).start();
  if (limit === undefined) return whileHere(owner, what);
  const pause = wait(owner, limit);
  return whileHere(
    owner,
    Promise.race([what, pause]).finally(() => pause.stop()),
  );
}
