import type { Node, RichText } from '#engine';
import { picture, richText } from '#ui/kit';
import { texts } from '#ui/theme';

/** A blank ticket, with room for what a post will say. It needs the atlas `planet-offer`. */
export function draft(parent: Node, y: number): RichText {
  const { node } = picture(parent, 'planet-offer/ticket-draft', { name: 'draft', y });
  const room = { width: 436, height: 116, wrap: true, overflow: 'shrink', align: 'left' } as const;
  return richText(node, '', texts.note, { name: 'words', x: 62, y: -4, ...room });
}
