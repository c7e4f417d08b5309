import { Component, Layout, Node, type NodeFields } from '#engine';
import type { ItemIcon } from '#ui/item/item-icon';
import { itemIcon } from '#ui/item/item-views';
import { picture } from '#ui/kit';
import type { Reward } from '#ui/reward/keepers';
import { type Row, type Rows, rowsIn } from '#ui/rows';
import { buttonSizes } from '#ui/theme';

export function showLarge(icon: ItemIcon, { ItemId: id, ItemType: type, ItemCount }: Reward): void {
  icon.init({ id, type, count: ItemCount || 1, details: true });
}

/** A thing on a puff of cream, with its count on the lower edge. */
export function puff(parent: Node, fields?: NodeFields): { node: Node; item: ItemIcon } {
  const { node } = picture(parent, 'presents/puff', { name: 'reward', ...fields });
  const item = itemIcon(node, 108, { y: 8 });
  const { size, outline } = buttonSizes.medium.text;
  Object.assign(item.countLabel, { size, outline });
  item.countLabel.node.set({ anchorX: 0.5, x: 0, y: -72 });
  return { node, item };
}

/** One thing of a gift or a package. */
export class PackageReceiveItem extends Component implements Row<Reward> {
  item!: ItemIcon;

  init(reward?: Reward): void {
    if (reward) showLarge(this.item, reward);
  }

  show(reward: Reward): void {
    this.init(reward);
  }
}

/** Any number of rewards side by side. They shrink if they don't fit into the width. */
export function rewardPuffs(parent: Node, width: number, fields?: NodeFields): Rows<Reward> {
  const node = parent.addChild(new Node({ name: 'rewards', ...fields }));
  const { scale } = node;
  node.add(Layout, { spacingX: 16 });
  node.on('resize', () => node.set({ scale: Math.min(scale, width / node.width) }));
  return rowsIn(node, (row) => {
    const { node: cell, item } = puff(row);
    return cell.add(PackageReceiveItem, { item });
  });
}
