import { Component, type Node, type Point, stage, tween } from '#engine';
import { picture } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { Mibo } from '#ui/mascot/mibo';
import { swing } from '#ui/motion';
import { group, sky } from './annual-summary-page';

/** The village behind waving grass, where the book begins and ends. */
export function meadow(parent: Node, time: 'day' | 'dusk'): void {
  const node = sky(parent, time);
  picture(node, 'summary/clouds', { y: 560, opacity: time === 'day' ? 255 : 150 });
  picture(node, 'summary/village', { y: -814, anchorY: 0 });
  for (const [index, x] of [-345, -262, -190, 200, 270, 348].entries()) {
    const grass = picture(node, `summary/grass-${index % 3}`, {
      x,
      y: -660 + 25 * (index % 2),
      anchorY: 0,
      scale: 0.85,
    }).node;
    swing(grass, 1.4, { angle: 7 }, { angle: -7 }, index * 0.2);
  }
}

/** By how many degrees a flyer tilts away from its direction. */
const TILT = 20;

/** A place on the cardinal spline through some points; `part` runs from 0 to 1. */
function onSpline(points: readonly Point[], part: number): Point {
  const along = part * (points.length - 1);
  const from = Math.min(Math.floor(along), points.length - 2);
  const t = along - from;
  const [a, b, c, d] = [-1, 0, 1, 2].map(
    (step) => points[from + step] ?? points[from + Math.min(1, Math.max(0, step))]!,
  );
  const curve = (axis: 'x' | 'y'): number => {
    const [start, end] = [(c![axis] - a![axis]) / 4, (d![axis] - b![axis]) / 4];
    const rise = c![axis] - b![axis];
    return b![axis] + t * (start + t * (3 * rise - 2 * start - end + t * (start + end - 2 * rise)));
  };
  return { x: curve('x'), y: curve('y') };
}

/** The player's mibo, which flies across the top of the screen and back along its bottom, head first. */
export class Flyer extends Component {
  mibo!: Mibo;

  /** Flies back and forth. After each pass `isOver` tells whether that was the last. */
  async fly(isOver: () => boolean): Promise<void> {
    this.node.active = true;
    this.mibo.wear('own', '3Rocket');
    for (let side = 1; ; side = -side) {
      const reach = (side * (stage.visible.width + 500)) / 2;
      const points = [reach, 0, -reach].map((x) => ({ x, y: 500 * side + 200 * Math.random() - 100 }));
      this.node.setPosition(reach, points[0]!.y);
      await tween({ part: 0 }, this)
        .to(3, { part: 1 }, { onStep: (part) => this.headFor(onSpline(points, part)) })
        .start();
      if (isOver()) return;
      await this.wait(1);
    }
  }

  /** The mibo stands upright in the middle, and cheers once. */
  async land(): Promise<void> {
    this.node.set({ x: 0, y: 0, angle: 0 });
    this.mibo.node.set({ x: 0, y: -140, angle: 0, scale: 1.2 });
    await this.mibo.play('Jump1');
  }

  private headFor({ x, y }: Point): void {
    const { node } = this;
    if (Math.hypot(x - node.x, y - node.y) < 1) return;
    node.angle = (Math.atan2(y - node.y, x - node.x) * 180) / Math.PI + TILT;
    node.setPosition(x, y);
  }
}

export function flyer(parent: Node): Flyer {
  const node = group(parent, 'flyer', { active: false });
  return node.add(Flyer, { mibo: miboFigure(node, { x: -60, y: 22, angle: -90 - TILT, scale: 0.56 }) });
}
