import type { Label, Node, NodeFields } from '#engine';
import { picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { faded, type TextStyle, texts } from '#ui/theme';

export const ROW_WIDTH = 610;
export const quiet: TextStyle = faded(texts.mark);

/** A line of text that begins at its place, and shrinks to fit its width. */
export const line = (
  parent: Node,
  style: TextStyle,
  fields: NodeFields & { width: number; overflow?: 'name' },
): Label =>
  text(parent, '', style, { anchorX: 0, align: 'left', overflow: 'shrink', height: style.size + 12, ...fields });

/** Where somebody lives, behind a little pin. */
export function regionLine(parent: Node, x: number, y: number, width: number): Label {
  picture(parent, 'friends/place', { x: x + 14, y, scale: 0.85 });
  return line(parent, quiet, { name: 'region', x: x + 36, y, width: width - 36 });
}

/** A mibo on a patch of lawn. At scale 1 both fit into a row. */
export function miboOnLawn(parent: Node, { scale = 1, ...fields }: NodeFields): ScatteredSpineSetter {
  const { node } = picture(parent, 'friends/lawn', { name: 'lawn', scale: 0.72 * scale, ...fields });
  return miboFigure(node, { scale: 0.43 });
}

/** Tells the player that a list is empty. Hidden at first. */
export function nobody(parent: Node, words: string, fields?: NodeFields): Node {
  const { node } = picture(parent, 'friends/alone', { name: 'nobody', active: false, ...fields });
  text(node, words, faded(texts.note), { y: -166 });
  return node;
}
