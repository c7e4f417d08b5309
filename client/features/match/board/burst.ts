import { assets, Node, Particles, type Point, stopTweens, tween } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';

/** Lets rings and sparks spread where blocks have vanished. Sparks of earlier blocks may still be flying. */
export function burst(parent: Node, places: readonly Point[]): void {
  const idle = parent.children.filter((child) => child.getBelow(Particles)?.flying === 0);
  for (const [index, { x, y }] of places.entries()) {
    const node = idle[index] ?? parent.addChild(firework());
    node.setPosition(x, y);
    node.siblingIndex = -1;
    node.getBelow(Particles)!.restart();
    // The ring in the middle is large enough for all three blocks.
    spread(node.find('ring')!, index === 1 ? 2.3 : 1.1);
  }
}

function spread(ring: Node, scale: number): void {
  stopTweens(ring);
  ring.set({ scale: 0.3, opacity: 255 });
  tween(ring)
    .to(0.35, { scale: { value: scale, easing: 'cubicOut' }, opacity: { value: 0, easing: 'cubicIn' } })
    .start();
}

function firework(): Node {
  const node = new Node('burst');
  picture(node, 'block/ring', { name: 'ring' });
  node.addChild(new Node({ name: 'sparks', width: 60, height: 70 })).add(Particles, {
    picture: assets.picture('block/spark'),
    tints: [colours.sun, colours.coral, colours.mint, colours.white, colours.sky],
    count: 9,
    life: [0.35, 0.65],
    direction: [-30, 210],
    speed: [220, 560],
    gravity: 900,
    spin: [-300, 300],
    startSize: [34, 56],
    endSize: 8,
    endOpacity: 200,
  });
  return node;
}
