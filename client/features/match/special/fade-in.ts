import { type Node, tween } from '#engine';

/** Shows something that was hidden, softly. */
export function fadeIn(node: Node): void {
  Object.assign(node, { active: true, opacity: 0 });
  tween(node).to(0.3, { opacity: 255 }).start();
}
