import { assets, Node, Particles, type Point } from '#engine';

/** Where blocks vanished, sparks fly. Those of earlier ones may still be seen. */
export function burst(parent: Node, places: readonly Point[]): void {
  const idle = parent.children.filter((child) => child.get(Particles)?.flying === 0);
  for (const [index, { x, y }] of places.entries()) {
    const node = idle[index] ?? parent.addChild(sparks());
    node.setPosition(x, y);
    node.siblingIndex = -1;
    node.get(Particles)!.restart();
  }
}

const sparks = (): Node =>
  new Node({ name: 'sparks', width: 60, height: 70 }).add(Particles, {
    picture: assets.picture('block/spark'),
    count: 8,
    life: [0.3, 0.6],
    speed: [100, 380],
    gravity: 500,
    spin: [-300, 300],
    startSize: [24, 46],
    endSize: 6,
    endOpacity: 60,
  }).node;
