import { Node, type Point } from '#engine';
import type { ShearingRewardItem } from '#messages/seasonal-shearing';
import { ItemId, ItemType } from '#schema/items';
import { itemIcon } from '#ui/item/item-views';
import { miboFigure } from '#ui/mascot/figure';

/** Where a reward lies on a mibo, by the blocks of wool over it. A single block lies exactly over its reward. */
const places: Record<string, [x: number, y: number]> = {
  0: [-85.5, 19.5],
  1: [-2.5, -5.5],
  2: [87.5, 18],
  3: [-97.5, -62.5],
  4: [-6.5, -76.5],
  5: [92.5, -66.5],
  '0-1': [-46, 5.5],
  '1-2': [41.5, 3],
  '0-3': [-90, -17.5],
  '1-4': [-2.5, -33.5],
  '2-5': [90, -22.5],
  '3-4': [-55, -67.5],
  '4-5': [46.5, -73],
  '0-1-3-4': [-53.038, -30],
  '1-2-4-5': [46, -31.5],
};

export const blockTag = (blockIds: readonly number[]): string => [...blockIds].sort((a, b) => a - b).join('-');

export function placeOf(tag: string): Point {
  const [x, y] = places[tag] ?? [0, 0];
  return { x, y };
}

/** Shows a reward: an item's icon, or a mibo in the costume. */
export function treasure(
  parent: Node,
  { itemId, itemType }: Pick<ShearingRewardItem, 'itemId' | 'itemType'>,
  size: number,
  at: Point,
): Node {
  const node = parent.addChild(new Node({ name: 'treasure', x: at.x, y: at.y }));
  if (itemType === ItemType.skin) miboFigure(node, { y: -size / 2, scale: size / 270 }).wear(itemId);
  else
    itemIcon(node, size, { scale: itemId === ItemId.LimitSkinCard ? 0.6 : 1 }).init({
      id: itemId,
      type: itemType,
      details: true,
    });
  return node;
}
