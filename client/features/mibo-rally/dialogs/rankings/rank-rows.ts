import type { Node, NodeFields } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture, row, text } from '#ui/kit';
import { medal } from '#ui/medal';
import { type Row, rows, type ScrollingRows } from '#ui/rows';
import { colours, texts } from '#ui/theme';

/** A player, or without a face a guild. */
export interface Ranked {
  name: string;
  avatar?: string;
  amount: number;
  isOwn: boolean;
}

function rankRow(parent: Node, icon: string, heads: HeadAtlasDialogBase | null): Row<Ranked> {
  const node = row(parent, 600, 96, { name: 'info-bg' });
  const place = medal(node, { x: -246, y: 3 });
  const face = heads ? avatar(node, 72, { x: -164, y: 3 }) : picture(node, 'ui/icon-planet', { x: -164, y: 3 }).node;
  const room = { y: 3, height: 48, overflow: 'shrink' } as const;
  const name = text(node, '', texts.line, { name: 'name-label', x: 6, width: 240, align: 'left', ...room });
  picture(node, icon, { x: 158, y: 4, width: 50, height: 50 });
  const amount = text(node, '', texts.line, { name: 'integral-label', x: 234, width: 96, align: 'left', ...room });
  return {
    node,
    show(entry, index) {
      place.show(index + 1);
      heads?.setAvatar(face, entry.avatar ?? '');
      name.text = entry.name;
      amount.text = `${entry.amount}`;
    },
    markOwn(isOwn) {
      node.tint = isOwn ? colours.nightEdge : colours.white;
      for (const label of [name, amount]) label.node.tint = isOwn ? colours.white : colours.ink;
    },
  };
}

/** The list of a ranking, with the picture of what it counts. */
export function rankList(parent: Node, height: number, icon: string, hasFaces: boolean, fields: NodeFields) {
  const heads = hasFaces ? parent.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 96 } }) : null;
  return rows(parent, 600, height, (list) => rankRow(list, icon, heads), fields);
}

/** Shows the highest first, and equal ones as they came. Gives the index of the player's own row. */
export function showRanked(list: ScrollingRows<Ranked>, entries: Ranked[]): number {
  const sorted = [...entries].sort((one, other) => other.amount - one.amount);
  list.show(sorted, { own: ({ isOwn }) => isOwn });
  return sorted.findIndex(({ isOwn }) => isOwn);
}
