import { prefab } from '#engine';
import { AdFreeModule } from './ad-free-module';
import { boxParts } from './box-parts';

export default prefab(() => {
  const { node, parts } = boxParts();
  return node.add(AdFreeModule, parts).node;
}, 'pay');
