import { type Node, tween } from '#engine';

/** A bubble springs up, stays for two seconds and fades. One that shows already goes its way. */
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
