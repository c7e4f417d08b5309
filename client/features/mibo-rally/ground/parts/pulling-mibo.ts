import { Node, type NodeFields } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const PULLER = 'mibo-rally/spine/puller';
const SCALE = 0.38;
/** How far the middle of a mibo's fluff is above its feet, before it is scaled. */
const MIDDLE = 108;

/** The digit at the end of the names of a side's movements. */
export const sideDigit = (isDefend: boolean): 1 | 2 => (isDefend ? 2 : 1);

/** A mint defender or a coral raider, 100 high, that stands on its node. Its parent scales it around its middle. */
export function pullingMibo(parent: Node, isDefend: boolean, fields?: NodeFields): Spine {
  const holder = parent.addChild(new Node({ name: 'mibo', ...fields }));
  const drawn = holder.addChild(new Node({ name: 'size', scale: SCALE }));
  const body = drawn.addChild(new Node({ name: 'body', y: MIDDLE }));
  const spine = body.addChild(new Node({ name: 'figure', y: -MIDDLE })).add(Spine);
  void spine.loadSpine(PULLER);
  spine.setNewSkin(isDefend ? 'defend' : 'attack');
  return spine;
}
