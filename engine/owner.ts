/**
 * What a listener, a timer or a tween belongs to: a node, a component, or any other object. The fields with `_` are
 * those of nodes and components. So another object may have an `isRunning` that doesn't stop its timers.
 */
export type Owner = object & {
  readonly isValid?: boolean;
  readonly _live?: boolean;
  readonly _running?: boolean;
};

export const isGone = (owner: Owner): boolean => owner.isValid === false;

/** Time stands still for a hidden node and for a component that doesn't run. */
export const isPaused = (owner: Owner): boolean => owner._live === false || owner._running === false;
