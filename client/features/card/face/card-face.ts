import { assets, Node, type NodeFields, type Picture, Sprite } from '#engine';
import { picture, tag, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** What all views of a card are built of. Prefabs that use it name the atlas `card-face`. */

export const CARD = { width: 200, height: 270, window: { y: 25, width: 176, height: 196 } };
export const COMMON_CARD_ICON = 'card/image/ui/card-common-icon';

export const cardPicturePath = (cardId: number): string => `card/image/card/${cardId}`;

/** One frame for each number of stars. */
export const starFrames = (kind: 'owned' | 'missing'): Picture[] =>
  [1, 2, 3, 4, 5].map((stars) => assets.picture(`card/image/frame/${kind}-${stars}`));

/** The frame for a number of stars. Numbers without a frame of their own get the first one. */
export const frameOf = (frames: readonly Picture[], stars = 1): Picture => frames[stars - 1] ?? frames[0]!;

/** Builds a card: an empty picture, the frame over it, and the name on the frame. */
export function cardFace(parent: Node) {
  const icon = parent.addChild(new Node({ name: 'icon', ...CARD.window })).add(Sprite, { autoSize: false });
  const bg = picture(parent, 'card/image/frame/owned-1', { name: 'card-bg' });
  // Written large, because cards that the player wins are shown at twice their size.
  const style = { ...texts.line, size: 2 * texts.line.size };
  const room = { width: 316, height: 76, overflow: 'shrink' } as const;
  const nameTxt = text(parent, '', style, { name: 'name', y: -106, scale: 0.5, ...room });
  return { icon, bg, nameTxt };
}

/** Says that the player hasn't looked at a card yet. */
export const newMark = (parent: Node, fields?: NodeFields): Node =>
  tag(parent, '新', 'coral', { name: 'new-mark', angle: -12, ...fields }).node;
