/*
 * Assembles the node tree of a ring and hands its parts to a `StackCardItem`. The outer node holds
 * a box for small effects, in it a box that floats, and in that the closed picture, ring, animal
 * and ball.
 */
import { assets, Node, type NodeFields, Particles } from '#engine';
import { picture } from '#ui/kit';
import { figure, poseEvery } from './figures';
import { StackCardItem } from './stack-card-item';
import { StackCardLoadSprite } from './stack-card-load-sprite';

/** How wide and high a ring is at scale 1. */
export const RING_SIZE = 150;
const BALL_SIZE = 184;

function sparkle(parent: Node): Node {
  const node = new Node({ name: 'sparkle' });
  const look = { picture: assets.picture('stack-card/sparkle'), startSize: 44, endSize: 16 };
  // `useReviveProp` destroys the node after 0.4 seconds, the same time as `life`.
  node.add(Particles, { ...look, count: 8, life: 0.4, speed: [180, 280] });
  return parent.addChild(node);
}

/** Builds a closed ring. `init` gives it its record. */
export function ringView(parent: Node, fields?: NodeFields): StackCardItem {
  const node = new Node({ name: 'card', ...fields });
  const animBox = node.addChild(new Node('box'));
  const animBox2 = animBox.addChild(new Node('float'));
  const obstacle = picture(animBox2, 'stack-card/sunken3', { name: 'obstacle' });
  const cartonSpine = figure(animBox2, 'ring', { active: false });
  const cardSpine = figure(animBox2, 'animal', { active: false });
  // The pace is set anew at each start: 'Ani/Idle' gives 0.075, while 'Ani/Open' isn't in the
  // table and gives 0, so it moves in every frame.
  cardSpine.setStartCb((name) => Object.assign(cardSpine.spine, { poseEvery: poseEvery[name] ?? 0 }));
  const ball = animBox2.addChild(new Node({ name: 'ball', width: BALL_SIZE, height: BALL_SIZE, active: false }));
  // A child of the outer node, so the touch area stays put while the ring shakes and floats.
  const clickNode = node.addChild(new Node({ name: 'touch', width: RING_SIZE, height: RING_SIZE }));
  const parts = { animBox, animBox2, obstacle, cartonSpine, cardSpine, clickNode };
  const item = node.add(StackCardItem, { ...parts, catBallImg: ball.add(StackCardLoadSprite), effPrefab: sparkle });
  parent.addChild(node);
  return item;
}
