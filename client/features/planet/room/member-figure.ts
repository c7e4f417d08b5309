import { Node } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { UiButton } from '#ui/dialog';
import { crowdMibo } from '#ui/mascot/crowd-mibo';

/** How large a mibo is at a table. */
const SCALE = 0.4;

/** A member, standing on its node's place: a mibo with the player's face beside its sprout, and a button over it. */
export function memberFigure(parent: Node) {
  const node = parent.addChild(new Node('member'));
  const miboSpine = crowdMibo(node.addChild(new Node({ name: 'mibo', scale: SCALE })), 0.55);
  const headNode = avatar(node, 42, { x: -33, y: 98 });
  const zone = node.addChild(new Node({ name: 'touch-zone', width: 84, height: 96, y: 48 }));
  return { node, parts: { miboSpine, headNode, touchZoonBtn: zone.add(UiButton, { defaultAnim: false }) } };
}
