/** Whom a timer or a tween belongs to: a node, a component, or any object that needs none of these answers. */
export type Owner = object & {
  readonly isValid?: boolean;
  readonly isLive?: boolean;
  readonly isRunning?: boolean;
};

export const isGone = (owner: Owner): boolean => owner.isValid === false;

/** Time stands still for a hidden node and for a component that doesn't run. */
export const isPaused = (owner: Owner): boolean => owner.isLive === false || owner.isRunning === false;
