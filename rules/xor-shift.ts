/**
 * The reproducible random source: the same four seed numbers give the same sequence on client and server, bit for bit.
 * It is xorshift128+ with the shifts 23, 18 and 5 on two 64-bit words, each kept as two 32-bit halves.
 */
export class XorShift {
  /** Shared by callers that need no sequence of their own. A new seed changes the next draws of all of them. */
  static readonly instance = new XorShift();

  private high0 = 0;
  private low0 = 0;
  private high1 = 0;
  private low1 = 0;
  private drawn = 0;

  constructor(seed: readonly number[] = [589667220, 4047304004, 62666966, 3333988324]) {
    this.setSeed(seed);
  }

  /** How many numbers `random` gave since the last seed. */
  get randTimes(): number {
    return this.drawn;
  }

  setSeed(seed: readonly number[]): void {
    if (!Array.isArray(seed) || seed.length !== 4) throw new TypeError('seed must be an array with 4 numbers');
    [this.high0, this.low0, this.high1, this.low1] = seed.map((half) => half | 0) as [number, number, number, number];
    this.drawn = 0;
  }

  /** The state as it is now: as a seed it lets another generator go on from here. */
  getSeeds(): number[] {
    return [this.high0, this.low0, this.high1, this.low1].map((half) => half >>> 0);
  }

  /** The next 64 bits, upper half first. Doesn't count as a draw. */
  randomint(): [high: number, low: number] {
    let { high0: xHigh, low0: xLow } = this;
    const { high1: yHigh, low1: yLow } = this;
    const low = (xLow >>> 0) + (yLow >>> 0);
    const high = (xHigh >>> 0) + (yHigh >>> 0) + (low > 0xffffffff ? 1 : 0);

    this.high0 = yHigh;
    this.low0 = yLow;
    xHigh ^= (xHigh << 23) | (xLow >>> 9);
    xLow ^= xLow << 23;
    this.high1 = xHigh ^ yHigh ^ (xHigh >>> 18) ^ (yHigh >>> 5);
    this.low1 = xLow ^ yLow ^ ((xLow >>> 18) | (xHigh << 14)) ^ ((yLow >>> 5) | (yHigh << 27));
    return [high >>> 0, low >>> 0];
  }

  /** The next number from 0 up to, but not including, 1. */
  random(): number {
    const [high, low] = this.randomint();
    this.drawn++;
    return high * 2 ** -32 + (low >>> 12) * 2 ** -52;
  }
}
