/*
 * Names the race's folder for pictures, sounds and figures, and builds nodes from it, so that
 * other code passes only short names.
 */
import { Node, type NodeFields } from '#engine';
import { picture } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';

export const FOLDER = 'star-fleet/rank';
export const SCORE_PICTURE = `${FOLDER}/score`;
export const NO_DATA = '数据错误, 请稍后再试';

export const soundPath = (name: string): string => `${FOLDER}/sound/${name}`;

/** A picture of the atlas `fleet-race`. */
export const part = (parent: Node, name: string, fields?: NodeFields): Node =>
  picture(parent, `${FOLDER}/${name}`, { name: name.split('/').pop(), ...fields }).node;

/** One of the race's jointed figures. */
export function figure(parent: Node, name: string, fields?: NodeFields, skin?: string): Spine {
  const spine = parent.addChild(new Node({ name, ...fields })).add(Spine);
  // Loading isn't awaited: the caller gets the spine at once, and the figure may appear later.
  void spine.loadSpine(`${FOLDER}/spine/${name}`);
  if (skin) spine.setNewSkin(skin);
  return spine;
}
