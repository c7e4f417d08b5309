/** Steps are counted in frames of this many seconds, whatever the device draws. */
const FRAME = 1 / 60;
const FAST = 3;
/** The light runs for at least this many seconds. */
const LEAST = 1;
/** The light shines for this part of a step while it slows down. */
const LIT = 0.6;

/** How many frames the light stays on each cell on its way from one cell to another, both included. */
export function planStop(cells: number, from: number, to: number, random = Math.random): number[] {
  const ahead = (to - from + cells) % cells;
  const steps = 1 + ahead + (ahead < cells / 2 ? 3 : 2) * cells;
  const some = (least: number, frames: number): number[] => Array(least + Math.floor(2 * random())).fill(frames);
  return [...Array(steps).fill(FAST), 5, 5, ...some(1, 10), ...some(1, 30), ...some(2, 60)].slice(-steps);
}

/** The view of a spin. Its methods are called as the light runs. */
interface SpinView {
  /** The light has come to a cell. */
  step(cell: number): void;
  /** The light goes out on its cell, and leaves a trail. */
  dim(): void;
  land(): void;
}

/** One run of the light round the wheel: fast until it knows its cell, then slower and slower to it. */
export class Spin {
  /** The cell to stop on, once the server has answered. */
  result: number | undefined;
  private clock = 0;
  /** The frames since the present step began. */
  private frames = 0;
  private plan: number[] | undefined;
  private isDim = false;

  constructor(
    private readonly cells: number,
    private cell: number,
    private readonly view: SpinView,
  ) {}

  /** Call it for each picture until the light has landed. */
  advance(seconds: number): void {
    this.clock += seconds;
    this.frames += seconds / FRAME;
    if (!this.plan && this.result !== undefined && this.clock >= LEAST)
      this.plan = planStop(this.cells, this.cell, this.result);
    if (this.plan) this.slowDown(this.plan);
    else if (this.takes(FAST)) {
      this.view.dim();
      this.moveOn();
    }
  }

  private slowDown(plan: number[]): void {
    if (!this.isDim && this.frames > LIT * plan[0]!) {
      this.isDim = true;
      this.view.dim();
    }
    if (!this.takes(plan[0]!)) return;
    plan.shift();
    if (plan.length > 0) this.moveOn();
    else this.view.land();
  }

  /** Whether a step of this many frames is over. Slow devices make at most one step in each picture. */
  private takes(frames: number): boolean {
    if (Math.round(this.frames) < frames) return false;
    this.frames = 0;
    return true;
  }

  private moveOn(): void {
    this.cell = (this.cell + 1) % (this.cells || 1);
    this.isDim = false;
    this.view.step(this.cell);
  }
}
