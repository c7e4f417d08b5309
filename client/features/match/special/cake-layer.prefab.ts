/*
 * Builds the layer for cake blocks: a counter whose flying pictures are 120 by 135, and which as a
 * whole is the button for the help.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { blockCounter } from './block-counter-views';
import { CakeLayer } from './cake-layer';

export default prefab(
  () => {
    const node = new Node('cake-layer');
    const counter = blockCounter(node, 'match/cake-icon', 'match/cookie', { width: 120, height: 135 });
    return node.add(CakeLayer, { counter, iconBtn: counter.node.add(UiButton) }).node;
  },
  'block',
  'cake-block',
);
