/*
 * Draws a capsule with the voucher's icon at its left end, and returns the empty label for the
 * caller to fill.
 */
import { type Label, Node, type NodeFields } from '#engine';
import { picture, text } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { texts } from '#ui/theme';
import { furnitureIcon } from '../planet-furniture.api';

/** A number of vouchers on a capsule. */
export function vouchers(parent: Node, width: number, fields?: NodeFields): Label {
  const { node } = picture(parent, 'ui/counter', { name: 'vouchers', width, ...fields });
  // The icon's centre lies 12 inside the left edge: at -48 for a width of 120.
  void showPicture(
    node.addChild(new Node({ name: 'voucher', width: 66, height: 66, x: 12 - width / 2 })),
    furnitureIcon('voucher'),
  );
  return text(node, '', texts.line, { x: 16, width: width - 56, height: 40, overflow: 'shrink' });
}
