import { Node, TouchBlocker } from '#engine';

/** Takes all touches while a card is being sent. Hidden at first. */
export function waitingCover(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'waiting-cover', width: 4000, height: 4000, active: false }));
  node.add(TouchBlocker);
  return node;
}
