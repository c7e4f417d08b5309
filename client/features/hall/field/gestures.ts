import type { Point } from '#engine';

/** What the movements of a finger mean on the meadow. Lengths are design units, times seconds. */

const moveDeltaThreashold = 5;
const horiontalMoveThreashold = 30;
const turnPagePercentageThreashold = 0.5;
const quickTurnSpeedThreashold = 200;
const maxHorizontalMoveOutDistance = 200;
const decAccOfVertical = 1400;
const LONGEST_FLING = 2;
/** When an outer page is pulled this far, the tip at its edge has faded in. */
const TIP = 160;

export enum TurnDirection {
  left = -1,
  none = 0,
  right = 1,
}

/** Finds out which way a finger drags. */
export class Drag {
  scrollType: 'none' | 'vertical' | 'horizontal' = 'none';
  private accumulateX = 0;

  /** Ignores steps that are nearly diagonal. A page has to be pulled a little before it follows. */
  judgeMove({ x, y }: Point): void {
    const lead = Math.abs(x) - Math.abs(y);
    if (Math.abs(lead) < moveDeltaThreashold) return;
    this.accumulateX = lead > 0 ? this.accumulateX + x : 0;
    if (lead < 0) this.scrollType = 'vertical';
    else if (Math.abs(this.accumulateX) > horiontalMoveThreashold) this.scrollType = 'horizontal';
  }

  end(): void {
    this.scrollType = 'none';
    this.accumulateX = 0;
  }
}

/** The pages that a finger can reach, side by side. `x` is the left end of the row: 0 when the first page is shown. */
export class PageRow {
  constructor(
    private readonly width: number,
    private readonly pages: number,
  ) {}

  /** The next `x` of a row that follows the finger. Beyond the outer pages it follows less and less. */
  horizontalMove(x: number, step: number): number {
    const beyond = this.overshoot(x + step);
    if (beyond * step <= 0) return x + step;
    return x + step * (1 - Math.min(1, Math.abs(beyond) / maxHorizontalMoveOutDistance));
  }

  /** Where the page turns when the finger lets go. `isFar` means that the drag was long, and not just quick. */
  release(x: number, page: number, seconds: number): { direction: TurnDirection; isFar: boolean } {
    const offset = x + page * this.width;
    const direction = offset > 0 ? TurnDirection.left : TurnDirection.right;
    const isFar = Math.abs(offset) > turnPagePercentageThreashold * this.width;
    const hasNext = page + direction >= 0 && page + direction < this.pages;
    const isQuick = hasNext && Math.abs(offset) > quickTurnSpeedThreashold * seconds;
    return { direction: isFar || isQuick ? direction : TurnDirection.none, isFar };
  }

  /** How the tip at an edge looks: it fades in, and then stretches. */
  edgeTip(x: number, side: 'left' | 'right'): { opacity: number; scaleX: number } {
    const [outwards, full] = side === 'left' ? [1, 200] : [-1, 255];
    const part = (outwards * this.overshoot(x)) / TIP;
    if (part <= 0) return { opacity: 0, scaleX: 0 };
    return { opacity: full * Math.min(1, part), scaleX: outwards * Math.max(1, 20 * part - 19) };
  }

  private overshoot(x: number): number {
    return x > 0 ? x : Math.min(0, x + this.width * (this.pages - 1));
  }
}

/** How far, and for how long, a page glides on after a drag. */
export function fling(way: number, seconds: number): { distance: number; seconds: number } {
  const speed = seconds > 0 ? way / seconds : 0;
  const stop = Math.abs(speed) / decAccOfVertical;
  return { distance: (speed * stop) / 2, seconds: Math.min(stop, LONGEST_FLING) };
}
