// Nothing in the game uses this.

import { Animator, Component, type Node, NodePool, stage } from '#engine';

/** An arc that coins fly along. */
export interface YPathCacheData {
  v0: number;
  /** In radians. */
  angle: number;
  /** A height for each step. */
  path: number[];
}

/** The coins of one `fire`. */
export interface Shower {
  /** How many coins are in flight. While more will be thrown, it is one more. */
  left: number;
  onDone?: () => void;
}

interface Coin {
  node: Node;
  path: readonly number[];
  /** Seconds since it was thrown, and the steps that it has made. */
  age: number;
  steps: number;
  /** What each step adds. */
  xStep: number;
  turnStep: number;
  scaleStep: number;
  shower: Shower;
  pool: NodePool;
}

const STEPS_A_SECOND = 60;
const PATHS = 100;
/** A shower needs at least this many arcs. On a single arc all coins would fly in a line. */
const FEWEST_PATHS = 24;
const READY_COINS = 70;
/** Each coin's clip begins up to this many seconds after its start, so that coins don't move in step. */
const STAGGER = 0.7;

const between = (from: number, to: number): number => from + (to - from) * Math.random();

/** Throws a shower of coins up out of its node. They spin, grow, and fall off the screen. */
export class CoinEmitter extends Component {
  /** Gravity, and the speed at the start, in units and seconds. */
  G = 18000;
  v0Min = 11000;
  v0Max = 21000;
  /** Degrees above the horizontal. Only the upward part of the speed counts. */
  angleMin = 20;
  angleMax = 28;
  /** What each of the 60 steps of a second adds. */
  scaleStepMin = 0.065;
  scaleStepMax = 0.085;
  xMoveStepMin = -18;
  xMoveStepMax = 18;
  rotationStepMin = -1.3;
  rotationStepMax = 1.3;
  bornOffsetXMin = 1;
  bornOffsetXMax = -1;
  bornOffsetYMin = -10;
  bornOffsetYMax = 0;
  bornScacle = 0.5;
  coinCount = 50;
  /** Makes a coin. The default clip of its `Animator` plays while it flies. */
  prefab: (() => Node) | null = null;

  /** Arcs are worked out one a frame, so that no frame has all the work. */
  protected pathsToBuild = PATHS;
  private readonly paths: YPathCacheData[] = [];
  private coins: Coin[] = [];
  private pool = this.newPool();

  /** Throws `count` coins at once, or `coinCount` for 0. `reset` is for callers who have changed the `prefab`. */
  fire(count = 0, reset = false, onDone?: () => void): void {
    if (reset) this.resetPool();
    this.throwCoins(count || this.coinCount, { left: 0, onDone });
  }

  protected override onLoad(): void {
    if (this.prefab) this.pool.fill(READY_COINS);
  }

  protected override onUpdate(seconds: number): void {
    if (this.pathsToBuild > 0) this.buildPath();
    const fallen = this.coins.filter((coin) => !this.fly(coin, seconds));
    if (fallen.length === 0) return;
    this.coins = this.coins.filter((coin) => !fallen.includes(coin));
    for (const coin of fallen) this.takeBack(coin);
  }

  protected override onDestroy(): void {
    this.pool.clear();
  }

  protected throwCoins(count: number, shower: Shower): void {
    while (this.paths.length < Math.min(count, FEWEST_PATHS)) this.buildPath();
    const pool = this.pool;
    for (let thrown = 0; thrown < count; thrown++) {
      const node = this.node.addChild(pool.get());
      node.get(Animator)?.play(undefined, { from: between(0, STAGGER) });
      node.setPosition(
        between(this.bornOffsetXMin, this.bornOffsetXMax),
        between(this.bornOffsetYMin, this.bornOffsetYMax),
      );
      node.scale = this.bornScacle;
      shower.left++;
      this.coins.push({
        node,
        path: this.paths[Math.floor(between(0, this.paths.length))]!.path,
        age: 0,
        steps: 0,
        xStep: node.x <= 0 ? between(this.xMoveStepMin, 0) : between(0, this.xMoveStepMax),
        turnStep: between(this.rotationStepMin, this.rotationStepMax),
        scaleStep: between(this.scaleStepMin, this.scaleStepMax),
        shower,
        pool,
      });
    }
  }

  /** A coin of the shower has fallen, or no more will be thrown. */
  protected leave(shower: Shower): void {
    if (--shower.left === 0) shower.onDone?.();
  }

  protected buildMorePaths(): void {
    this.pathsToBuild = PATHS;
  }

  protected emptyPool(): void {
    this.pool.clear();
  }

  protected resetPool(): void {
    this.emptyPool();
    this.pool = this.newPool();
    this.pool.fill(READY_COINS);
  }

  private newPool(): NodePool {
    return new NodePool(() => this.prefab!());
  }

  private buildPath(): void {
    const angle = (between(this.angleMin, this.angleMax) * Math.PI) / 180;
    const v0 = between(this.v0Min, this.v0Max);
    const path: number[] = [];
    do {
      const time = (path.length + 1) / STEPS_A_SECOND;
      path.push(v0 * time * Math.sin(angle) - (this.G * time ** 2) / 2);
    } while (path.at(-1)! > -2 * stage.visible.height);
    this.paths.push({ v0, angle, path });
    this.pathsToBuild--;
  }

  /** Makes the steps that are due. False after the last one. */
  private fly(coin: Coin, seconds: number): boolean {
    const { node, path } = coin;
    coin.age += seconds;
    // Frame times are sums of fractions: a step must not be left for the next frame by a rounding error.
    const steps = Math.floor(coin.age * STEPS_A_SECOND + 1e-6);
    if (steps > path.length) return false;
    const due = steps - coin.steps;
    if (due === 0) return true;
    coin.steps = steps;
    node.setPosition(node.x + due * coin.xStep, path[steps - 1]!);
    node.scale += due * coin.scaleStep;
    node.angle += due * coin.turnStep;
    return true;
  }

  private takeBack({ node, pool, shower }: Coin): void {
    node.get(Animator)?.stop();
    node.set({ x: 0, y: 0, scale: 0, angle: 0 });
    // A coin of an earlier `prefab` must not come back among the present ones.
    if (pool === this.pool) pool.put(node);
    else node.destroy();
    this.leave(shower);
  }
}
