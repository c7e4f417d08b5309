import { rnd } from '#core/random';
import { Audio } from '#core/sound/audio';
import { type Node, type Point, stopTweens, tween } from '#engine';

/** How far things spread before they leave, and how far their way bends. */
const SPREAD = 100;
const BEND = 200;

/** The usual scale of targets that are bouncing. A second flight must not mistake the scale of a bounce for it. */
const resting = new WeakMap<Node, number>();

/** Lets things burst out of a node, or of the layer's middle, and fly one by one into a target, which bounces. */
export function flyInto(layer: Node, things: readonly Node[], target: Node, from?: Node): void {
  const start = from?.isValid ? layer.toLocal(from.worldPosition) : { x: 0, y: 0 };
  const end = layer.toLocal(target.worldPosition);
  const bend = start.y + (end.y < start.y ? BEND : -BEND);
  const around = (middle: number): number => Math.round(middle) + rnd(-SPREAD, SPREAD - 1);
  for (const [index, thing] of things.entries()) {
    const spot = things.length === 1 ? start : { x: around(start.x), y: around(start.y) };
    const control = (share: number): Point => ({ x: spot.x + (end.x - spot.x) * share, y: bend });
    thing.set({ x: start.x, y: start.y, scale: 0, zIndex: things.length - index });
    tween(layer.addChild(thing))
      .to(0.3, { scale: 1, x: spot.x, y: spot.y }, { easing: 'backOut' })
      .delay(0.5 + 0.02 * index)
      .bezierTo(0.5, [control(1 / 3), control(2 / 3), end])
      .call(() => {
        Audio.playAudioMusic('audio/sound/moveOut.mp3');
        thing.destroy();
        if (target.isValid) bounce(target);
      })
      .start();
  }
}

/** Shorter than `bounce` of `motion.ts`, because the next thing is right behind. */
function bounce(target: Node): void {
  const scale = resting.get(target) ?? target.scale;
  resting.set(target, scale);
  stopTweens(target);
  target.scale = scale;
  tween(target)
    .to(0.05, { scale: 1.5 * scale })
    .to(0.1, { scale })
    .call(() => resting.delete(target))
    .start();
}
