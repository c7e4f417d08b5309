import { Node, type NodeFields, tween } from '#engine';
import { picture } from '#ui/kit';

const PITCH = 78;

/** Three balls that hop in turn: something is on its way. */
export function spinner(parent: Node, fields?: NodeFields): Node {
  const node = parent.addChild(new Node({ name: 'spinner', ...fields }));
  for (const [place, paint] of ['mint', 'sun', 'coral'].entries()) {
    const ball = picture(node, `ui/square-${paint}`, { x: (place - 1) * PITCH, width: 60, height: 64 }).node;
    const hop = tween(ball)
      .to(0.18, { y: 34 }, { easing: 'quadOut' })
      .to(0.18, { y: 0 }, { easing: 'quadIn' })
      .delay(0.54);
    tween(ball)
      .delay(place * 0.15)
      .forever(hop)
      .start();
  }
  return node;
}

/** A spinner that is seen only after half a second, for things that may load at once. */
export function lateSpinner(parent: Node): Node {
  const node = spinner(parent, { opacity: 0 });
  tween(node).delay(0.5).set({ opacity: 255 }).start();
  return node;
}
