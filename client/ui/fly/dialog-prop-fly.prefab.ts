/*
 * Builds the dialog for a prop's flight; its `flight` node stays empty until the prop is added.
 */
import { Node, prefab } from '#engine';
import { DialogPropFly } from './dialog-prop-fly';
import { propPrefab } from './prop-prefab';

export default prefab(() => {
  const node = new Node('dialog-prop-fly');
  node.add(DialogPropFly, { popNode: node.addChild(new Node('flight')), propPrefab });
  return node;
}, 'reward-icon');
