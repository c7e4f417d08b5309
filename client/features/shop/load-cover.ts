import { type Node, TouchBlocker } from '#engine';
import { text, veil } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { texts } from '#ui/theme';

/** Covers a whole dialog while an order runs. It is hidden at first. */
export function loadCover(parent: Node): Node {
  const node = veil(parent).set({ name: 'load', active: false, opacity: 220 });
  node.add(TouchBlocker);
  spinner(node, { y: 50 });
  text(node, '订单查询中......', texts.bare, { y: -40 });
  return node;
}
