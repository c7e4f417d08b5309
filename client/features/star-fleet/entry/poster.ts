import type { Node, NodeFields } from '#engine';
import { picture } from '#ui/kit';
import { swing } from '#ui/motion';

/** A window on space, in which a ship hovers. Needs the atlas `fleet-entry`. */
export function poster(parent: Node, fields: NodeFields): void {
  const { node } = picture(parent, 'star-fleet/entry/window', { name: 'poster', ...fields });
  const ship = picture(node, 'star-fleet/entry/ship', { name: 'ship', y: -14, angle: 6 }).node;
  swing(ship, 1.4, { y: -2 }, { y: -14 });
}
