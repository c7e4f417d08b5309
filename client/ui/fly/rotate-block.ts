import { rnd } from '#core/random';
import { type Node, type Point, type RunningTween, tween } from '#engine';

/** Distance from the centre on the widest part of the way. */
const WIDEST = 250;
/** How many degrees every block turns around the centre. */
const WHOLE_TURN = 690;

/** Lets a node draw near to a centre, circle it outwards, and come back home. */
export function beginRotate(node: Node, centre: Point, home: Point, done: () => void): RunningTween {
  const way = { x: home.x - centre.x, y: home.y - centre.y };
  const start = (Math.atan2(way.y, way.x) * 180) / Math.PI;
  const at = { angle: start, radius: Math.hypot(way.x, way.y) };
  const onStep = (): void => {
    const angle = (at.angle * Math.PI) / 180;
    node.setPosition(centre.x + at.radius * Math.cos(angle), centre.y + at.radius * Math.sin(angle));
  };
  return tween(at, node)
    .to(0.15, { angle: start + rnd(-90, 90), radius: rnd(71, 170) }, { onStep })
    .to(0.8, { angle: start + WHOLE_TURN, radius: WIDEST }, { onStep })
    .sequence(tween(node).to(0.1, home))
    .call(done)
    .start();
}
