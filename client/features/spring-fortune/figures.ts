import { Node, type NodeFields } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const FIGURE = 'spring-fortune/spine/Fortune';
export const CHEST = 'spring-fortune/spine/Chest_SpringFestival';

/** Adds the fortune's figure or its chest. The returned node is at its feet. */
export function figure(parent: Node, path: string, fields: NodeFields): Spine {
  const spine = parent.addChild(new Node({ name: 'figure', ...fields })).add(Spine);
  void spine.loadSpine(path);
  return spine;
}
