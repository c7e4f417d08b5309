/*
 * Builds the counter for golden blocks, the UFO that visits the board and the blocker that holds
 * off taps meanwhile. The UFO and the blocker start inactive; `GoldBlockLayer` and `ufoVisit`
 * switch them on.
 */
import { BoneFollower, Node, prefab, TouchBlocker } from '#engine';
import { UiButton } from '#ui/dialog';
import { Spine } from '#ui/mascot/spine';
import { blockCounter } from './block-counter-views';
import { GoldBlockLayer } from './gold-block-layer';
import { stardust, trail } from './trail';

export default prefab(
  () => {
    const node = new Node('gold-block-layer');
    const counter = blockCounter(node, 'match/ufo-icon', 'match/bolt');
    const lock = node.addChild(new Node({ name: 'lock', width: 4000, height: 4000, active: false }));
    lock.add(TouchBlocker);
    const ufo = node.addChild(new Node({ name: 'ufo', y: 330, active: false })).add(Spine);
    const particleUFO = stardust(ufo.node, 130);
    // The visit never moves the UFO's node, only its skeleton, so the sparks have to follow a
    // bone.
    particleUFO.node.add(BoneFollower, { bone: 'ship' });
    const particleIcon = trail(counter.icon, { loop: true, count: 5, life: 0.6, speed: 130, endOpacity: 160 }, 50).node;
    node.add(GoldBlockLayer, { particleUFO, particleIcon, counter, lock, ufo, iconBtn: counter.icon.add(UiButton) });
    return node;
  },
  'block',
  'match',
);
