/*
 * Builds the coin layer around a counter that shows the same coin picture at rest and in flight.
 */
import { Node, prefab } from '#engine';
import { blockCounter } from './block-counter-views';
import { CoinBlockLayer } from './coin-block-layer';

export default prefab(() => {
  const node = new Node('coin-block-layer');
  node.add(CoinBlockLayer, { counter: blockCounter(node, 'ui/icon-coin', 'ui/icon-coin') });
  return node;
}, 'block');
