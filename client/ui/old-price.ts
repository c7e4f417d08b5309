/*
 * Builds a label that starts empty for the caller to fill, with a tilted bar that `hug` ties to
 * it.
 */
import type { Label, Node, NodeFields } from '#engine';
import { fill, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { colours, texts } from '#ui/theme';

/** What something cost before, crossed out. */
export function oldPrice(parent: Node, fields?: NodeFields): Label {
  // `fields` comes last, so a caller can replace even the name.
  const label = text(parent, '', texts.heading, { name: 'old-price', ...fields });
  hug(fill(label.node, colours.ink, { name: 'cross', height: 4, angle: 8 }), label, 0);
  return label;
}
