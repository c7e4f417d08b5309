import { type Node, tween } from '#engine';

/** Lets a bubble pop up, stay for two seconds and fade out. Does nothing if it is visible already. */
export function showBubble(bubble: Node): void {
  if (bubble.active) return;
  bubble.set({ active: true, scale: 0, opacity: 255 });
  tween(bubble)
    .to(0.5, { scale: 1 }, { easing: 'elasticOut' })
    .delay(2)
    .to(0.5, { opacity: 0 })
    .set({ active: false })
    .start();
}
