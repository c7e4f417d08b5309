import { prefab, timers } from '#engine';
import { LoadLayer } from './load-layer';
import layer from './load-layer.prefab';

/** The first screen while it asks a new player to agree. */
export default prefab(() => {
  const node = layer.build();
  const load = node.get(LoadLayer)!;
  load.enabled = false;
  timers.add(node, () => load.askForAgreement(), { delay: 0.1, repeat: 0 });
  return node;
}, 'load');
