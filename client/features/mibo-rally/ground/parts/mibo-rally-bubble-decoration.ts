/*
 * Draws the froth over a bubble and hides it for bowls; the two builders make the bubble and its
 * froth as separate pictures.
 */
import { Component, type Node, type NodeFields, type Picture, type Sprite } from '#engine';
import { FIRST_BOWL } from '#rules/rally/track';
import { picture } from '#ui/kit';
import { image } from './pictures';

/** The froth on an ingot's bubble. Bowls have none. */
export class MiboRallyBubbleDecoration extends Component {
  decorationSprite!: Sprite;
  decorationSpriteFrameArray: Picture[] = [];

  /**
   * The comparison is strict, so `FIRST_BOWL` itself already hides the froth. The sprite sits on
   * this same node and vanishes with it. Without frames the picture becomes null.
   */
  set(awardId: number): void {
    this.decorationSprite.picture = this.decorationSpriteFrameArray[0] ?? null;
    this.node.active = awardId < FIRST_BOWL;
  }
}

export const itemBubble = (parent: Node, fields?: NodeFields): Node =>
  picture(parent, image('bubble'), { name: 'bubble', ...fields }).node;

export function bubbleDecoration(parent: Node, fields?: NodeFields): MiboRallyBubbleDecoration {
  const sprite = picture(parent, image('bubble-decoration'), { name: 'bubble-decoration', ...fields });
  return sprite.node.add(MiboRallyBubbleDecoration, {
    decorationSprite: sprite,
    decorationSpriteFrameArray: [sprite.picture!],
  });
}
