import { type Node, type Point, stopTweens, tween } from '#engine';
import { placeOf } from '../cells';
import type { Direction, MiboMoveMibo } from '../mibo/mibo-move-mibo';
import type { MiboMoveItem } from '../tile/mibo-move-item';

/** Units a second. */
const SPEED = 900;

export const walkTime = (from: Point, to: Point): number => Math.hypot(to.x - from.x, to.y - from.y) / SPEED;
export const directionOf = (from: Point, to: Point): Direction => (from.x < to.x ? 1 : -1);
export const plus = (one: Point, other: Point): Point => ({ x: one.x + other.x, y: one.y + other.y });

interface Walk {
  title: number;
  to: Point;
  moveTime: number;
  dir: Direction;
  zIndex: number;
  /** Puts the player on their tile, and gives the mibo that stands there now. */
  arrive(): MiboMoveMibo | undefined;
}

/** The mibos that are on their way between tiles, by their players. */
export class Walkers {
  private readonly _movingMap = new Map<string, MiboMoveMibo>();

  constructor(private readonly layer: Node) {}

  get(uid: string): MiboMoveMibo | undefined {
    return this._movingMap.get(uid);
  }

  /** Takes a player's mibo off a tile, or out of its walk. It stays where it is on the screen. */
  take(uid: string, tile?: MiboMoveItem): MiboMoveMibo | undefined {
    const standing = tile?.removeUser(uid);
    if (tile && standing) this.put(uid, standing, plus(tile.node, standing.node));
    const mibo = this.get(uid);
    if (mibo) stopTweens(mibo.node);
    return mibo;
  }

  put(uid: string, mibo: MiboMoveMibo, place: Point): void {
    this.drop(uid);
    this._movingMap.set(uid, mibo);
    this.layer.addChild(mibo.node.set(place));
  }

  /** Starts the walk of a mibo that came here by `take` or `put`. */
  walk(uid: string, { title, to, moveTime, dir, zIndex, arrive }: Walk): void {
    const mibo = this.get(uid)!;
    mibo.node.zIndex = zIndex;
    mibo.setScaleX(dir);
    mibo.run(title, { moveTime, dir });
    tween(mibo.node)
      .to(moveTime, placeOf(to))
      .call(() => {
        // The standing mibo comes before the walking one goes, so that the costume stays loaded.
        const standing = arrive();
        standing?.settleFrom(this.layer.toSpaceOf(standing.node.parent!, to));
        this.drop(uid);
      })
      .start();
  }

  drop(uid: string): void {
    this.get(uid)?.node.destroy();
    this._movingMap.delete(uid);
  }

  clear(): void {
    for (const uid of [...this._movingMap.keys()]) this.drop(uid);
  }
}
