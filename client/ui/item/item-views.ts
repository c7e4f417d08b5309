import { Node, type NodeFields } from '#engine';
import type { ItemId } from '#schema/items';
import { row, text } from '#ui/kit';
import { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { texts } from '#ui/theme';
import { DynamicItem } from './dynamic-item';
import { ItemIcon } from './item-icon';
import { UiItem } from './ui-item';

/** How far a frame reaches beyond what it holds. */
const MARGIN = 1.24;
/** Larger items have a whole dialog to themselves. */
const LARGE = 150;

type Fields = NodeFields & { framed?: boolean };

/** The parts of an item's view in a box of a size, its count in the lower right corner. */
function itemParts(parent: Node, size: number, { framed = false, ...fields }: Fields = {}) {
  const node = parent.addChild(new Node({ name: 'item', width: size, height: size, ...fields }));
  const isLarge = size > LARGE;
  const corner = { x: size / 2 + 4, y: (isLarge ? 24 : 12) - size / 2, anchorX: 1 };
  return {
    node,
    parts: {
      size,
      bg: framed ? row(node, size * MARGIN, size * MARGIN, { name: 'bg' }) : null,
      blockBg: node.addChild(new Node({ name: 'tile', width: (size * 120) / 135, height: size, active: false })),
      icon: node.addChild(new Node({ name: 'icon', width: size, height: size })),
      countLabel: text(node, '', isLarge ? texts.title : texts.label, corner),
    },
  };
}

/** The place for an item. `init` says which item it is. */
export function itemIcon(parent: Node, size: number, fields?: Fields): ItemIcon {
  const { node, parts } = itemParts(parent, size, fields);
  return node.add(ItemIcon, parts);
}

/** Shows how many of an item the player has, and follows each change. */
export function uiItem(parent: Node, size: number, itemId: ItemId, fields?: Fields): UiItem {
  const { node, parts } = itemParts(parent, size, fields);
  return node.add(UiItem, { ...parts, itemId });
}

/** An item that may show what is inside. */
export const dynamicItem = (parent: Node, size: number, fields?: Fields): DynamicItem =>
  itemOfKind(DynamicItem, parent, size, fields);

/** Like `dynamicItem`, for a class that chooses by rules of its own what it shows. */
export function itemOfKind<Item extends DynamicItem>(
  Kind: new () => Item,
  parent: Node,
  size: number,
  fields?: Fields,
): Item {
  const { node, parts } = itemParts(parent, size, { framed: true, ...fields });
  const iconList = Array.from({ length: 4 }, () => node.addChild(new Node({ name: 'part', active: false })));
  const mibo = node.addChild(new Node({ name: 'mibo', y: size * -0.46, scale: size / 290, active: false }));
  parts.countLabel.node.siblingIndex = -1;
  const all: Partial<DynamicItem> = { ...parts, iconList, spine: mibo.add(ScatteredSpineSetter) };
  return node.add(Kind, all as Partial<Item>);
}
