import { type Node, stopTweens, tween } from '#engine';

/** Lets a node with a message spring up, stay for a second, and fade. */
export function middleShowToast(node: Node): void {
  stopTweens(node);
  node.set({ active: true, opacity: 255, scaleX: 0 });
  tween(node).to(0.5, { scaleX: 1 }, { easing: 'elasticOut' }).delay(1).to(0.5, { opacity: 0 }).start();
}
