import { Component, type Point, type RunningTween, tween } from '#engine';

interface Path {
  startPos: Point;
  targetPos: Point;
  /** The path crosses this x when half the time is over. */
  edgePos: number;
  /** How far it bends up and down. */
  expH: number;
  /** In seconds: one when left out. */
  maxTime?: number;
  /** Called in every frame, always with the same point: copy what you keep. */
  onMove: (point: Point) => void;
}

/** Leads something along a path that reaches out to a side of the screen. */
export class DeterminateBezier extends Component {
  private moving: RunningTween | null = null;

  /** Begins anew, wherever the last path has come to. */
  play({ startPos, targetPos, edgePos, expH, maxTime, onMove }: Path): void {
    const x = (8 * edgePos - startPos.x - targetPos.x) / 6;
    const middle = (startPos.y + targetPos.y) / 2;
    const bend = Math.sign(startPos.y - targetPos.y) * expH;
    const point = { x: startPos.x, y: startPos.y };
    this.moving?.stop();
    this.moving = tween(point, this)
      .bezierTo(maxTime || 1, [{ x, y: middle + bend }, { x, y: middle - bend }, targetPos], {
        onStep: () => onMove(point),
      })
      .start();
  }
}
