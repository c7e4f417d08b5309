/*
 * Turns seven straight strokes into a list of points once, and then uncovers more of that list
 * with each update until it is used up. `draw` paints a disc at every point reached so far.
 */
import { assets, type Face, type Point, View } from '#engine';

const SECONDS = 1.2;
const RADIUS = 30;
const STEPS = 50;

/** Scratches its node's box free by itself, in seven strokes of white discs. */
export class Scratches extends View {
  private points: Point[] = [];
  private painted = 0;

  protected override onLoad(): void {
    // Half the box, as its centre is the origin. For 400 by 200 the first stroke runs from (-100,
    // 100) to (-200, 50).
    const [w, h] = [this.node.width / 2, this.node.height / 2];
    const strokes = [
      [w - 300, h, -w, 150 - h],
      [-w, 100 - h, w - 200, h],
      [w - 100, h, -w, 50 - h],
      [-w, -h, w, h],
      [w, h - 50, 100 - w, -h],
      [200 - w, -h, w, h - 100],
      [w, h - 150, 300 - w, -h],
    ] as const;
    this.points = strokes.flatMap(([x, y, toX, toY]) =>
      Array.from({ length: STEPS + 1 }, (_, step) => ({
        x: x + ((toX - x) * step) / STEPS,
        y: y + ((toY - y) * step) / STEPS,
      })),
    );
  }

  protected override onUpdate(seconds: number): void {
    const { length } = this.points;
    if (this.painted >= length) return;
    // The 357 points are spread over 1.2 seconds: a frame of 1/60 second adds 5. At least one is
    // added, so very short frames can't stall it. Overshooting the length is harmless to `slice`.
    this.painted += Math.max(1, Math.round((seconds * length) / SECONDS));
    this.redraw();
  }

  draw(face: Face): void {
    const { texture } = assets.picture('dinner/scratch');
    for (const { x, y } of this.points.slice(0, this.painted))
      face.add(texture, x - RADIUS, -y - RADIUS, 2 * RADIUS, 2 * RADIUS);
  }
}
