import { Node, prefab } from '#engine';
import { lateSpinner } from '#ui/loading/spinner';
import { DialogPrivacy } from './dialog-privacy';

export default prefab(() => {
  const node = new Node('dialog-privacy');
  lateSpinner(node);
  const area = node.addChild(new Node({ name: 'area', width: 460, height: 104 }));
  node.add(DialogPrivacy, { area });
  return node;
});
