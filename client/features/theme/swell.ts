import { type Node, tween } from '#engine';

export const cubicOut = { easing: 'cubicOut' } as const;

/** How cakes and decorations come: a little too large, then as they are. */
export const swell = (node: Node, delay = 0) =>
  tween(node).delay(delay).to(0.2, { scale: 1.1 }, cubicOut).to(0.05, { scale: 1 }, cubicOut);
