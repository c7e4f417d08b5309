import { Node, type NodeFields } from '#engine';
import { Spine } from '#ui/mascot/spine';

/** One of the race's jointed figures. It plays an animation for ever, if it is given one. */
export function figure(
  parent: Node,
  name: string,
  { skin, ...fields }: NodeFields & { skin?: string },
  animation?: string,
): Spine {
  const spine = parent.addChild(new Node({ name, ...fields })).add(Spine);
  void spine.loadSpine(`dragon-boat/spine/${name}`);
  if (skin) spine.setNewSkin(skin);
  if (animation) spine.play(animation, 0);
  return spine;
}
