/*
 * Builds the nodes of a firework, namely a trail, a skeleton figure and sparks, and hands them to
 * the component that times them. Trail and sparks start inactive; the component switches them on.
 */
import { assets, Node, type NodeFields, Particles } from '#engine';
import { Spine } from '#ui/mascot/spine';
import { colours } from '#ui/theme';
import { WorldEffectFirework } from './world-effect-firework';

/** How far above its node the figure bursts. A burst is about as wide. */
const HEIGHT = 260;

/** The place from which fireworks start; `showFirework(true)` lights them. They need no atlas. */
export function firework(
  parent: Node,
  fields?: NodeFields,
  Effect: new () => WorldEffectFirework = WorldEffectFirework,
): WorldEffectFirework {
  const node = new Node({ name: 'firework', ...fields });
  const spark = { picture: assets.picture('ui/star'), endSize: 3 };
  // Rises almost straight up, within 3 degrees of 90.
  const fireworkPar = node.addChild(new Node({ name: 'trail', width: 8, active: false })).add(Particles, {
    ...spark,
    tints: [colours.sun, colours.white],
    count: 16,
    duration: 0.4,
    life: 0.5,
    direction: [87, 93],
    speed: [380, 720],
    gravity: 900,
    startSize: 12,
  });
  const fireworkSp = node.addChild(new Node('figure')).add(Spine);
  // Nobody waits for the figure. Lit before it has loaded, the component takes two seconds as the
  // time between bursts.
  void fireworkSp.loadSpine('mibo-move/spine/Fireworks');
  const fireworkExplorePar = node.addChild(new Node({ name: 'sparks', y: HEIGHT, active: false })).add(Particles, {
    ...spark,
    tints: [colours.sun, colours.coral, colours.mint, colours.white],
    count: 24,
    life: [0.7, 1.1],
    speed: [70, 190],
    gravity: 160,
    startSize: [10, 16],
    endOpacity: 120,
  });
  // The parts go in with `add`, because the component's `onLoad` already resets them.
  const effect = node.add(Effect, { fireworkPar, fireworkExplorePar, fireworkSp });
  parent.addChild(node);
  return effect;
}
