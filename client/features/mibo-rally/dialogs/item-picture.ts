import { Node, type NodeFields, type Picture, Sprite } from '#engine';
import { MiboRallyNewUtils } from '../utils/mibo-rally-new-utils';

const utils = MiboRallyNewUtils.instance;

export const itemPlace = (parent: Node, fields: NodeFields): Sprite => parent.addChild(new Node(fields)).add(Sprite);

/** Shows an item in a list, where all items have about the same size. An id of 0 shows nothing. */
export function showItem(sprite: Sprite, pictures: readonly Picture[], awardId: number): void {
  sprite.node.active = awardId > 0;
  sprite.picture = pictures[utils.getSFIndexOfAwardId(awardId)] ?? null;
  sprite.node.scale = utils.getAwardScaleById(awardId);
}
