/*
 * Builds a `FlyItemPop` whose 4000 by 4000 child both carries the flying things and takes the tap
 * that closes the dialog.
 */
import { Node, prefab } from '#engine';
import { FlyItemPop } from './fly-item-pop';

export default prefab(() => {
  const node = new Node('fly-item-pop');
  node.add(FlyItemPop, { popNode: node.addChild(new Node({ name: 'flights', width: 4000, height: 4000 })) });
  return node;
});
