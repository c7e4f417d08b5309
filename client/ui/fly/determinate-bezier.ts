import { type Component, type Point, type RunningTween, tween } from '#engine';

interface Path {
  startPos: Point;
  targetPos: Point;
  /** The path crosses this x when half the time is over. */
  edgePos: number;
  /** How far it bends up and down. */
  expH: number;
  maxTime?: number;
  /** Called in every frame, always with the same point: copy what you keep. */
  onMove: (point: Point) => void;
}

/** Leads something along a path that reaches out to a side of the screen. It ends with its owner. */
export function determinateBezier(
  owner: Component,
  { startPos, targetPos, edgePos, expH, maxTime = 1, onMove }: Path,
): RunningTween {
  const x = (8 * edgePos - startPos.x - targetPos.x) / 6;
  const middle = (startPos.y + targetPos.y) / 2;
  const bend = Math.sign(startPos.y - targetPos.y) * expH;
  const point = { ...startPos };
  return tween(point, owner)
    .bezierTo(maxTime, [{ x, y: middle + bend }, { x, y: middle - bend }, targetPos], { onStep: () => onMove(point) })
    .start();
}
