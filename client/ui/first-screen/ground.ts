import { Align, Node } from '#engine';
import { backdrop, ribbon } from '#ui/kit';
import { texts } from '#ui/theme';

/** Where the planet's top is, seen from the middle of the screen. */
export const HORIZON = 20;

/** What the first screens have in common, so that the player sees one: the planet, and the game's name over it. */
export function ground(name: string): Node {
  const node = new Node(name);
  backdrop(node, 'mint', HORIZON);
  const sign = ribbon(node, '咪波三合一', { paint: 'sun', style: texts.sign, width: 505, height: 141 });
  sign.node.add(Align, { to: 'screen', top: 141 });
  return node;
}
