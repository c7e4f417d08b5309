import { Node, type NodeFields } from '#engine';
import { closeButton, picture, progress, text, veil } from '#ui/kit';
import { faded, texts } from '#ui/theme';

/** What the album's screens are built of. Their prefabs name the atlas `card-album`. */

const PAGE_WIDTH = 672;
const RIM = 28;
/** Between the pages. */
const GAP = 10;

/** The album, open on a desk: two pages on rings, one above the other. `top` is the upper edge of its cover. */
export function openAlbum(name: string, top: number, upperHeight: number, lowerHeight: number) {
  const node = new Node(name);
  veil(node);
  for (const x of [-750, 0, 750]) picture(node, 'card/image/album/desk', { name: 'desk', x, width: 750, height: 1800 });
  const popNode = node.addChild(new Node('album'));
  const height = upperHeight + lowerHeight + GAP + 2 * RIM + 10;
  picture(popNode, 'card/image/album/cover', { name: 'cover-cloth', y: top, anchorY: 1, height });
  const fold = top - RIM - upperHeight - GAP / 2;
  const page = (name: string, height: number, side: number) =>
    picture(popNode, 'card/image/album/page', {
      name,
      width: PAGE_WIDTH,
      height,
      y: fold + (side * (height + GAP)) / 2,
    }).node;
  const [upper, lower] = [page('upper-page', upperHeight, 1), page('lower-page', lowerHeight, -1)];
  for (const x of [-290, -230, 230, 290]) picture(popNode, 'card/image/album/ring', { name: 'ring', x, y: fold + 3 });
  return { node, popNode, upper, lower, close: closeButton(popNode, { x: 326, y: top - 12 }) };
}

/** A bar with "owned/all" on it. */
export function countBar(parent: Node, words: string, fields: NodeFields) {
  const bar = progress(parent, { height: 44, ...fields });
  return { bar, label: text(bar.node, words, texts.label, { name: 'amount' }) };
}

export const giveHint = (parent: Node, y: number): Node =>
  text(parent, '点击重复卡牌可以赠送给好友', faded(texts.note), { y }).node;
