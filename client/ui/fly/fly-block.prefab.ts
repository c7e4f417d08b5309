/*
 * Builds one flying block: an item icon of size 120, handed to `FlyItemBlock`.
 */
import { Node, prefab } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { FlyItemBlock } from './fly-item-base';

export default prefab(() => {
  const node = new Node('fly-block');
  node.add(FlyItemBlock, { item: itemIcon(node, 120) });
  return node;
});
