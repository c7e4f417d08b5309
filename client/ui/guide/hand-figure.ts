import { Node, type NodeFields } from '#engine';
import { Spine } from '#ui/mascot/spine';

/** A hand with its fingertip at its node's place. "1Hand3" taps; "1Hand2" presses and stays down, for a drag to follow. */
export function handFigure(parent: Node, fields?: NodeFields): Spine {
  const hand = parent.addChild(new Node({ name: 'hand', ...fields })).add(Spine);
  void hand.loadSpine('guide/hand-figure');
  return hand;
}
