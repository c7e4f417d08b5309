import { type Node, stopTweens, tween } from '#engine';

/** Draws the eye to something that has just changed. */
export function playNormalScaleAni(node: Node, factor = 1): void {
  stopTweens(node);
  tween(node)
    .to(0.07, { scale: 1.5 * factor })
    .to(0.07, { scale: 1 })
    .start();
}
