import type { Point } from '#engine';

/** Where things lie on a page of the meadow. The origin is the middle of its upper edge, so each y is negative. */

export const heightOfEachFlock = 700;
export const maxMiboFlockAmount = 37;
export const miboAmountInEachFlock = 36;
/** The heights of the banner, and of the pen below it. */
export const topNodeHeight = 516;
export const topEntryHeight = 650;
export const levelAmountOfAreas = 3;
export const flockBoardOffsetY = -40;

const firstCircleRadius = 90;
const firstMiboRadian = (-2 * Math.PI) / 3;
const RINGS = 3;
/** Players aim at a mibo's body, this far above its feet. The board's face is as far above the flock's middle. */
export const BODY = 40;
const BOARD = 80;
const MOST_ON_SCREEN = 4;

const slotsOf = (ring: number): number => 6 * (ring + 1);
const firstSlotOf = (ring: number): number => 3 * ring * (ring + 1);

/** Where a flock's players stand, seen from its middle: on three rings, each counter-clockwise from the lower left. */
export const slotOffsets: readonly Point[] = Array.from({ length: RINGS }, (_, ring) =>
  Array.from({ length: slotsOf(ring) }, (_, step) => {
    const angle = firstMiboRadian + (2 * Math.PI * step) / slotsOf(ring);
    const radius = firstCircleRadius * (ring + 1);
    return { x: radius * Math.cos(angle), y: radius * Math.sin(angle) };
  }),
).flat();

/** Whether a finger is on the hedge at the lower edge of the screen. The hedge is higher in the middle. */
export const isOnHedge = ({ x, y }: Point, width: number): boolean => y < (Math.min(x, width - x) < 160 ? 100 : 180);

/** A flock's board, or one of its places. */
type Hit = { flock: number; slot: number | 'board' };

/** Where the flocks of a page lie, and which of them the screen shows. */
export class PageGeometry {
  constructor(
    private readonly screenHeight: number,
    /** The height of what lies between the banner and the flocks. */
    readonly extraTopHeight = 0,
  ) {}

  /** The middle of a flock. */
  flockY(flock: number): number {
    return -(flock + 0.5) * heightOfEachFlock - this.top;
  }

  /** How far a page with this number of flocks can be moved up. */
  getMaxVerticalHeight(flocks: number): number {
    return Math.max(0, this.top + (flocks + 0.5) * heightOfEachFlock - this.screenHeight);
  }

  /** How far the page is moved up when a flock is in the middle of the screen. */
  centring(flock: number): number {
    return Math.abs(this.flockY(flock) + this.screenHeight / 2);
  }

  /** The flocks that are on the screen, or close to it, when the page is moved up this far. */
  flocksOnScreen(moved: number): number[] {
    const margin = heightOfEachFlock / 3;
    const isSeen = (flock: number): boolean => {
      const y = this.flockY(flock) + moved;
      return y > -this.screenHeight - margin && y < margin;
    };
    return [...Array(maxMiboFlockAmount).keys()].filter(isSeen).slice(0, MOST_ON_SCREEN);
  }

  /** The board or the player's place at a point of the page. */
  hit(point: Point): Hit | undefined {
    const flock = Math.floor(-(point.y + this.top) / heightOfEachFlock);
    if (flock < 0) return undefined;
    const [x, y] = [point.x, point.y - this.flockY(flock) - BODY];
    const distance = Math.hypot(x, y);
    if (distance < BOARD) return { flock, slot: 'board' };
    const ring = Math.round(distance / firstCircleRadius) - 1;
    if (ring >= RINGS) return undefined;
    const turns = (Math.atan2(y, x) - firstMiboRadian) / (2 * Math.PI) + 1;
    return { flock, slot: firstSlotOf(ring) + (Math.round(turns * slotsOf(ring)) % slotsOf(ring)) };
  }

  private get top(): number {
    return topNodeHeight + this.extraTopHeight;
  }
}
