import { Node, type NodeFields } from '#engine';
import { Spine } from '#ui/mascot/spine';

/** The saucer that carries mibos to their planet, 300 wide and without a beam. It is seen as soon as it is loaded. */
export function saucer(parent: Node, fields?: NodeFields): Spine {
  const figure = parent.addChild(new Node({ name: 'saucer', ...fields })).add(Spine);
  void figure.loadSpine('planet/ufo');
  return figure;
}
