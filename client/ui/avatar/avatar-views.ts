import { assets, Node, type NodeFields, type Point, SpriteWithMask } from '#engine';
import { picture, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { CommonPlayerAvatar } from './common-player-avatar';
import { PlayerItemBase } from './player-item-base';

/** How much wider than a face its rim is. */
const RIM = 1.14;

/** A player's face with its rim. Returns the node for `setAvatar`. */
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

interface FigureLook {
  /** The scale of the mibo. */
  size?: number;
  /** The width of the face. */
  head?: number;
  /** Where the face and the name's plate are, seen from the feet. */
  face?: Point;
  plate?: Point;
}

/** A player standing on the node's place: the mibo with face and name. `ways` are options of its component. */
export function playerFigure(
  parent: Node,
  {
    size = 0.6,
    head = 72,
    face = { x: -92, y: 160 },
    plate = { x: 0, y: -34 },
    ...fields
  }: NodeFields & FigureLook = {},
  ways: Partial<Pick<PlayerItemBase, 'nameRoom' | 'nicknameBgDistance' | 'miboAni'>> = {},
): PlayerItemBase {
  const node = parent.addChild(new Node({ name: 'player', ...fields }));
  return node.add(PlayerItemBase, {
    miboSpine: miboFigure(node, { scale: size }),
    headNode: avatar(node, head, face),
    nicknameBgNode: picture(node, 'ui/caption', { name: 'name-plate', ...plate }).node,
    nicknameLabel: text(node, '', texts.mark, { name: 'name', ...plate }),
    nicknameBgDistance: 12,
    ...ways,
  });
}
