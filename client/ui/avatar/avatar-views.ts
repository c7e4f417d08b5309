import { assets, Node, type NodeFields, SpriteWithMask } from '#engine';
import { picture, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { CommonPlayerAvatar } from './common-player-avatar';
import { PlayerItemBase } from './player-item-base';

/** How much wider than a face its rim is. */
const RIM = 1.14;

/** The place of a player's face, with its rim: the node to give to `setAvatar`. */
export function avatar(
  parent: Node,
  size: number,
  { shape = 'round', ...fields }: NodeFields & { shape?: 'round' | 'square' } = {},
): Node {
  const node = parent.addChild(new Node({ name: 'avatar', width: size / RIM, height: size / RIM, ...fields }));
  node.add(SpriteWithMask, { autoSize: false, mask: assets.picture(`ui/head-mask-${shape}`) });
  picture(node, `ui/head-rim-${shape}`, { name: 'rim', width: size, height: size });
  return node;
}

/** A face that is round (frame 0) or square (frame 1), and can say that it is the player's own. */
export function playerAvatar(parent: Node, size: number, fields?: NodeFields): CommonPlayerAvatar {
  const node = parent.addChild(new Node({ name: 'player-avatar', width: size, height: size, ...fields }));
  const avatarNodeArray = [avatar(node, size), avatar(node, size, { shape: 'square', active: false })];
  const selfTipNode = tag(node, '我', 'sun', { x: size * 0.4, y: size * 0.4, active: false }).node;
  return node.add(CommonPlayerAvatar, { avatarNodeArray, selfTipNode });
}

/** A player standing on the node's place: the face floats above the mibo, the name lies at its feet. */
export function playerFigure(parent: Node, fields?: NodeFields): PlayerItemBase {
  const node = parent.addChild(new Node({ name: 'player', ...fields }));
  const miboSpine = miboFigure(node, { scale: 0.6 });
  const headNode = avatar(node, 72, { x: -92, y: 160 });
  const nicknameBgNode = picture(node, 'ui/counter', { name: 'name-plate', y: -34 }).node;
  const nicknameLabel = text(node, '', texts.note, { name: 'name', y: -34 });
  return node.add(PlayerItemBase, { miboSpine, headNode, nicknameLabel, nicknameBgNode, nicknameBgDistance: 22 });
}
