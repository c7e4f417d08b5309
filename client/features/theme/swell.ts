import { type Node, tween } from '#engine';

export const cubicOut = { easing: 'cubicOut' } as const;

/** Lets a cake or a decoration pop up: a little too large at first, then in its own size. */
export const swell = (node: Node, delay = 0) =>
  tween(node).delay(delay).to(0.2, { scale: 1.1 }, cubicOut).to(0.05, { scale: 1 }, cubicOut);
