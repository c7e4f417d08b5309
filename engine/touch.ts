import type { Clock } from './clock';
import { Component } from './component';
import { contains, type Point } from './geometry';
import type { Node } from './node';
import { settleOrder } from './node';

type TouchEvent = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** A node that takes a touch, and all its parents, as they were when the finger came down. */
type Way = readonly Node[];

/** One finger from touching down to lifting. The same object travels through all its events. */
export class Touch {
  /** Where the finger is, in the world. */
  point: Point;
  /** How far it moved since its last event. */
  delta: Point = { x: 0, y: 0 };
  /** How far the wheel turned; positive is away from the reader. */
  wheel = 0;
  private stopped = false;

  constructor(
    readonly id: number,
    /** Where it touched down. */
    readonly start: Point,
    /** @internal One for each node that takes the touch, the uppermost node first. */
    private ways: readonly Way[],
  ) {
    this.point = start;
  }

  /** The uppermost node that the touch belongs to. */
  get target(): Node {
    return this.ways[0]![0]!;
  }

  /** Keeps the event from the nodes that would hear it next on its way up or down. */
  stop(): void {
    this.stopped = true;
  }

  /**
   * From now on the touch belongs to `node`, which hears it already; those below it hear a cancel. A list does this
   * when it begins to scroll.
   */
  takeOver(node: Node): void {
    if (this.ways.length === 1 && this.target === node) return;
    const way = wayFrom(node);
    const losers = new Set(this.ways.flat().filter((each) => !way.includes(each)));
    this.ways = [way];
    for (const loser of losers) {
      if (!loser.isLive) continue;
      loser._emitCapture('touchcancel', this);
      loser.emit('touchcancel', this);
    }
    this.stopped = true;
  }

  /** @internal */
  _move(point: Point): void {
    this.delta = { x: point.x - this.point.x, y: point.y - this.point.y };
    this.point = point;
  }

  /** @internal */
  _beganOn(node: Node): boolean {
    return this.ways.some(([first]) => first === node);
  }

  /** @internal Only the nodes in `reached` hear a `touchend`. For the others it is a cancel. */
  _send(event: TouchEvent | 'wheel', reached: readonly Node[] = []): void {
    for (const way of this.ways) {
      // The first listener may have taken the touch from the others.
      if (!this.ways.includes(way)) return;
      const target = way[0]!;
      const counts = event !== 'touchend' || (target.isLive && reached.includes(target));
      this.travel(way, counts ? event : 'touchcancel');
    }
  }

  /** Sends an event down from the stage to the `onCapture` listeners, then up again. Hidden nodes are left out. */
  private travel(way: Way, event: TouchEvent | 'wheel'): void {
    this.stopped = false;
    for (let above = way.length - 1; above >= 0 && !this.stopped; above--) {
      if (way[above]!.isLive) way[above]!._emitCapture(event, this);
    }
    for (const node of way) {
      if (this.stopped) return;
      if (node.isLive) node.emit(event, this);
      if (node._blocks) return;
    }
  }
}

function wayFrom(target: Node): Way {
  const way: Node[] = [];
  for (let node: Node | null = target; node; node = node.parent) way.push(node);
  return way;
}

/** Whether a point is on a node, or in the margin that a small one has for fingers. */
function isOver(node: Node, point: Point, least = node.leastTouch): boolean {
  if (node.width <= 0 || node.height <= 0) return false;
  const { box } = node;
  const [width, height] = [Math.max(box.width, least), Math.max(box.height, least)];
  const corner = { x: box.x - (width - box.width) / 2, y: box.y - (height - box.height) / 2 };
  return contains({ ...corner, width, height }, node.toLocal(point));
}

const hearsTouches = (node: Node): boolean =>
  node.hears('touchstart') || node.hears('touchmove') || node.hears('touchend') || node.hears('touchcancel');

const hearsWheel = (node: Node): boolean => node.hears('wheel');

/** Seconds after a tap in which something may still happen because of it. The game may ask a server first. */
const ECHO = 3;

/** Follows every finger on the screen and tells the nodes. */
export class Touches {
  private readonly down = new Map<number, Touch>();
  /** When a finger last left, in the clock's seconds. */
  private lastAt = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly root: Node,
    private readonly clock: Clock,
  ) {}

  /** Whether something that happens now may be the effect of a tap. */
  get areFresh(): boolean {
    return this.clock.time - this.lastAt < ECHO;
  }

  press(id: number, point: Point): void {
    // The machine may not have told that this finger was lifted before.
    this.cancel(id, point);
    const ways = this.aimedAt(point);
    if (ways.length === 0) return;
    const touch = new Touch(id, point, ways);
    this.down.set(id, touch);
    touch._send('touchstart');
  }

  move(id: number, point: Point): void {
    const touch = this.down.get(id);
    if (!touch) return;
    touch._move(point);
    touch._send('touchmove');
  }

  lift(id: number, point: Point): void {
    this.finish(id, point, 'touchend');
  }

  /** The system took the finger away. */
  cancel(id: number, point: Point): void {
    this.finish(id, point, 'touchcancel');
  }

  /** For a page that is hidden: not every host tells how the fingers leave it. */
  cancelAll(): void {
    for (const { id, point } of [...this.down.values()]) this.cancel(id, point);
  }

  wheel(point: Point, turn: number): void {
    const ways = this.under(point, hearsWheel);
    if (ways.length === 0) return;
    const touch = new Touch(-1, point, ways);
    touch.wheel = turn;
    touch._send('wheel');
  }

  /** Whether a tap at this point would do something. */
  takesTapAt(point: Point): boolean {
    return this.aimedAt(point).some((way) => {
      const last = way.find((node) => node._blocks || node.hears('touchend'));
      return last?.hears('touchend') && last.takesTaps;
    });
  }

  private finish(id: number, point: Point, event: TouchEvent): void {
    const touch = this.down.get(id);
    if (!touch) return;
    this.down.delete(id);
    this.lastAt = this.clock.time;
    touch._move(point);
    // Another finger may have opened something over the node.
    const reached = event === 'touchend' ? this.under(point, (node) => touch._beganOn(node)).flat() : [];
    touch._send(event, reached);
  }

  /** What a finger means. If it is right on one small node and only in the margin of another, it means the first. */
  private aimedAt(point: Point): Way[] {
    const near = this.under(point, hearsTouches);
    const [way] = near;
    if (!way || isOver(way[0]!, point, 0)) return near;
    const exact = this.under(point, hearsTouches, 0);
    const other = exact[0]?.[0];
    return other?.leastTouch && !way.includes(other) ? exact : near;
  }

  /** The uppermost listening node under a point, and those beneath it as long as the upper ones let touches through. */
  private under(point: Point, hears: (node: Node) => boolean, least?: number): Way[] {
    settleOrder();
    const ways: Way[] = [];
    /** True when the search is over. */
    const search = (node: Node): boolean => {
      if (!node.active || node._clips?.(point) === false) return false;
      const children = node.drawingOrder();
      for (let above = children.length - 1; above >= 0; above--) if (search(children[above]!)) return true;
      if (!(node._blocks || hears(node)) || !isOver(node, point, least)) return false;
      // A parent of a node that was found hears the touch anyway, on its way up.
      if (ways.some((way) => way.includes(node))) return node._blocks;
      ways.push(wayFrom(node));
      return node._blocks || !node.letsTouchesThrough;
    };
    search(this.root);
    return ways;
  }
}

/** Takes every touch and wheel over its node's area, so that nothing beneath it hears one. Its children still do. */
export class TouchBlocker extends Component {
  protected override onEnable(): void {
    this.node._blocks = true;
  }

  protected override onDisable(): void {
    this.node._blocks = false;
  }
}
