import { rnd } from '#core/random';
import { type Node, type Point, tween } from '#engine';

interface Burst {
  /** What is copied for each of the things. */
  flyImageNode: Node;
  /** Ten when left out. */
  flyImageCount?: number;
  parentNode: Node;
  /** A node, or a place in the parent. */
  startNodeOrPos: Node | Point;
  endNode: Node | Point;
  /** Called when each thing arrives. */
  intervalCall?: () => void;
  /** Called when the first thing arrives. The others follow closely. */
  afterFunc?: () => void;
}

/** Lets things jump out of a place in small arcs after a second, and then fly to another one in a row. */
export class FlyBezierAction {
  /** Copies that wait for the next flight, hidden in their last parent. */
  private resting: Node[] = [];

  runAction(burst: Burst): void {
    const { flyImageNode, flyImageCount, parentNode, intervalCall, afterFunc } = burst;
    const placeOf = (goal: Node | Point): Point =>
      'worldPosition' in goal ? parentNode.toLocal(goal.worldPosition) : goal;
    const start = placeOf(burst.startNodeOrPos);
    const end = placeOf(burst.endNode);
    const seconds = Math.min(Math.hypot(end.x - start.x, end.y - start.y) / 1000, 0.3);
    const jump = (index: number): void => {
      const image = this.resting.pop() ?? flyImageNode.clone();
      image.moveTo(parentNode);
      image.setPosition(start.x, start.y);
      image.active = true;
      tween(image)
        .bezierTo(0.3, arcFrom(start))
        .delay(0.03 * index)
        .to(seconds, { x: end.x, y: end.y })
        .call(() => {
          image.active = false;
          this.resting.push(image);
          intervalCall?.();
          if (index === 0) afterFunc?.();
        })
        .start();
    };
    tween({}, parentNode)
      .delay(1)
      .call(() => {
        this.resting = this.resting.filter((image) => image.isValid);
        for (let index = 0; index < (flyImageCount || 10); index++) jump(index);
      })
      .start();
  }

  /** Destroys the waiting copies. The next flight makes new ones. */
  clear(): void {
    for (const image of this.resting.splice(0)) image.destroy();
  }
}

/** An arc that leads up, and down again a little to the side. */
function arcFrom({ x, y }: Point): [Point, Point, Point] {
  const angle = (rnd(-60, 60) * Math.PI) / 180;
  const end = { x: x + (angle > 0 ? 1 : -1) * rnd(100), y: y + rnd(100) };
  const height = y + rnd(100, 200);
  const control = (part: number): Point => {
    const across = x + (end.x - x) * part;
    return { x: across, y: height + Math.cos(angle) * across };
  };
  return [control(1 / 4), control(1 / 2), end];
}
