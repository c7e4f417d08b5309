/*
 * Builds the fuse, its bomb and the burst for `CoolDownLayer`. The plate holds the track with wick
 * and flame, and a small base for the bomb; the burst and the ribbon hang directly under the
 * layer, so they outlast the plate's fading.
 */
import { Align, assets, Node, Particles, prefab } from '#engine';
import { picture, ribbon, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { CoolDownLayer } from './cool-down-layer';
import { trail } from './trail';

const { coral, sun, mint, lilac, sky, white } = colours;

/**
 * One burst of 36 pieces in six colours. They are thrown out fast and pulled down by gravity.
 */
const confetti = (parent: Node, path: string): Particles =>
  parent.addChild(new Node({ name: 'confetti', width: 80, height: 80 })).add(Particles, {
    picture: assets.picture(path),
    tints: [coral, sun, mint, lilac, sky, white],
    count: 36,
    life: [0.8, 1.5],
    speed: [300, 950],
    gravity: 1100,
    spin: [-500, 500],
    startSize: [24, 42],
    endSize: 16,
    endOpacity: 160,
  });

export default prefab(
  () => {
    const node = new Node('cool-down-layer');
    // Beside the name of the level, where other layers have their counters: no block lies there.
    const plate = node.addChild(new Node({ name: 'plate', width: 200, height: 76 }));
    plate.add(Align, { to: 'screen', right: 16, top: 51 });
    picture(plate, 'ui/counter', { width: 170, height: 52, x: -10 });
    const track = picture(plate, 'fuse/ash', { x: -22, zIndex: 1 }).node;
    const fuse = picture(track, 'fuse/wick');
    // Filled from the right end, so that the negative `fillRange` set by the layer keeps the right
    // part and the wick burns away from the left.
    fuse.fill = { way: 'horizontal', start: 1 };
    // The bomb keeps its own scale of 1 here and looks small only through its parent's 0.38.
    const boomBase = plate.addChild(new Node({ name: 'base', x: 58, scale: 0.38 }));
    // A child of the track, as the wick is, because `showFuse` works out the flame's `x` from the
    // wick's width around a middle of 0.
    const fuseFire = track.addChild(new Node('flame'));
    picture(fuseFire, 'fuse/flame');
    const sparks = trail(fuseFire, { loop: true, tints: [sun, coral, white], speed: [90, 190], endOpacity: 160 }, 30);
    // The bomb's flight ends 50 below this node, which is where the bang picture lies.
    const boomParticleRoot = node.addChild(new Node({ name: 'burst', y: 160 }));
    node.add(CoolDownLayer, {
      ...{ plate, fuse, fuseFire, sparks, boomBase, boomParticleRoot },
      fuseFireCd: text(fuseFire, '', texts.mark),
      boomNode: picture(boomBase, 'fuse/bomb', { name: 'bomb' }).node,
      bang: picture(boomParticleRoot, 'fuse/bang', { y: -50 }).node,
      confetti: ['reward/ribbon', 'reward/star', 'fuse/drop'].map((path) => confetti(boomParticleRoot, path)),
      tips: ribbon(node, '倒计时结束', { name: 'tips', paint: 'coral', y: -110 }).node,
    });
    // Keeps the confetti still until `explode` restarts it.
    for (const each of node.get(CoolDownLayer)!.confetti) each.stop();
    return node;
  },
  'block',
  'reward',
  'fuse',
);
