import { type Node, tween } from '#engine';

/** The leader's crown falls onto the player's own head, and wobbles there. */
export function crownOneself(crown: Node): void {
  crown.set({ y: -200, scale: 10, opacity: 0 });
  const landing = tween(crown)
    .to(0.3, { scale: 0.8, opacity: 255, y: 40 })
    .to(0.3, { scale: 1 }, { easing: 'elasticOut' });
  const rocking = [10, -10, -5, 5, -2, 0]
    .reduce((chain, angle) => chain.to(0.1, { angle }), tween(crown).delay(0.3))
    .to(0.1, { y: 10 })
    .to(0.05, { y: 14 })
    .to(0.05, { y: 10 });
  tween(crown).parallel(landing, rocking).start();
}
