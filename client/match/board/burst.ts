/*
 * Shows sparks at a block's place. A particle node whose last sparks are gone is used again, and a
 * new one is added only while all others are busy, so quick bursts don't cut each other off.
 */
import { assets, Node, Particles } from '#engine';

/** Where a block vanished, sparks fly. */
export function burst(parent: Node, { x, y }: Node): void {
  const idle = parent.children.find((child) => child.get(Particles)?.flying === 0);
  const node = idle ?? parent.addChild(sparks());
  node.setPosition(x, y);
  node.siblingIndex = -1;
  node.get(Particles)!.restart();
}

const sparks = (): Node =>
  new Node('sparks').add(Particles, {
    picture: assets.picture('block/spark'),
    count: 9,
    life: [0.25, 0.5],
    speed: [150, 420],
    gravity: 700,
    spin: [-300, 300],
    startSize: [26, 46],
    endSize: 8,
    endOpacity: 0,
  }).node;
