import { prefab } from '#engine';
import { AdFreeCommon } from './ad-free-common';
import { boxParts } from './box-parts';

export default prefab(() => {
  const { node, parts } = boxParts();
  return node.add(AdFreeCommon, parts).node;
}, 'pay');
