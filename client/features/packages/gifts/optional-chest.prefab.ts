/*
 * Builds the chest's node and starts loading its Spine animation without waiting for it.
 */
import { Node, prefab } from '#engine';
import { Spine } from '#ui/mascot/spine';

export default prefab(() => {
  const node = new Node({ name: 'chest', y: -110 });
  void node.add(Spine).loadSpine('item/optional-chest');
  return node;
});
