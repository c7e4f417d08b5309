import { type Node, stopTweens, tween } from '#engine';

/** Lets something jump into view after so many seconds. */
export function bounceIn(node: Node, delay = 0): void {
  stopTweens(node);
  Object.assign(node, { active: true, scale: 0, opacity: 0 });
  tween(node)
    .delay(delay)
    .set({ opacity: 255 })
    .to(0.2, { scale: 1.1 })
    .to(0.1, { scale: 0.9 })
    .to(0.1, { scale: 1 })
    .start();
}
