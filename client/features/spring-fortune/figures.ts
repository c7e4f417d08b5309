import { Node, type NodeFields } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const FIGURE = 'spring-fortune/spine/Fortune';
export const CHEST = 'spring-fortune/spine/Chest_SpringFestival';

/** Adds one of these two figures. It stands on its node. */
export function figure(parent: Node, path: string, fields: NodeFields): Spine {
  const spine = parent.addChild(new Node({ name: 'figure', ...fields })).add(Spine);
  void spine.loadSpine(path);
  return spine;
}
