import { prefab, timers } from '#engine';
import { LoadLayer } from './load-layer';
import layer from './load-layer.prefab';

/** The first screen while it asks a new player to agree. */
export default prefab(() => {
  const node = layer.build();
  timers.add(node, () => node.get(LoadLayer)!.askForAgreement(), { delay: 0.1, repeat: 0 });
  return node;
}, 'load');
