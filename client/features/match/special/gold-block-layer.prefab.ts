import { Node, prefab, TouchBlocker } from '#engine';
import { UiButton } from '#ui/dialog';
import { Spine } from '#ui/mascot/spine';
import { blockCounter } from './block-counter-views';
import { GoldBlockLayer } from './gold-block-layer';

export default prefab(
  () => {
    const node = new Node('gold-block-layer');
    const counter = blockCounter(node, 'match/ufo-icon', 'match/bolt');
    const lock = node.addChild(new Node({ name: 'lock', width: 4000, height: 4000, active: false }));
    lock.add(TouchBlocker);
    const ufo = node.addChild(new Node({ name: 'ufo', y: 330, active: false })).add(Spine);
    node.add(GoldBlockLayer, { counter, lock, ufo, iconBtn: counter.icon.add(UiButton) });
    return node;
  },
  'block',
  'match',
);
