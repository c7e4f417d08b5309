import { Component } from './component';
import { contains, type Point } from './geometry';
import type { Node } from './node';
import { settleOrder } from './node';
import { report } from './report';

type TouchEvent = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/**
 * One finger from touching down to lifting. The same object travels through all its events.
 *
 * The topmost node under the finger that listens to touches gets them: first every ancestor that captures, from the
 * stage down, then the node, then its ancestors upwards, until somebody calls `stop`. Lifting is an end inside the
 * node's box and a cancel outside it.
 */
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
    /** The nodes that this touch belongs to, the topmost first. */
    private targets: readonly Node[],
  ) {
    this.point = start;
  }

  /** The node under the finger that the touch belongs to. */
  get target(): Node {
    return this.targets[0]!;
  }

  /** Keeps the event from the nodes that would hear it next. */
  stop(): void {
    this.stopped = true;
  }

  /** From now on the touch belongs to `node` alone; whoever had it hears a cancel. A list does this when it scrolls. */
  takeOver(node: Node): void {
    const losers = this.targets.filter((target) => target !== node);
    this.targets = [node];
    for (const loser of losers) if (loser.isLive) loser.emit('touchcancel', this);
    this.stopped = true;
  }

  /** @internal */
  _move(point: Point): void {
    this.delta = { x: point.x - this.point.x, y: point.y - this.point.y };
    this.point = point;
  }

  /** @internal */
  _send(event: TouchEvent | 'wheel'): void {
    for (const target of this.targets) {
      if (!target.isLive) continue;
      const name = event === 'touchend' && !isOver(target, this.point) ? 'touchcancel' : event;
      try {
        this.travel(target, name);
      } catch (error) {
        report(error);
      }
    }
  }

  private travel(target: Node, event: TouchEvent | 'wheel'): void {
    const way: Node[] = [];
    for (let node: Node | null = target; node; node = node.parent) way.push(node);
    this.stopped = false;
    for (const node of [...way].reverse()) {
      node._emitCapture(event, this);
      if (this.stopped) return;
    }
    for (const node of way) {
      if (node.isValid) node.emit(event, this);
      if (this.stopped) return;
    }
  }
}

const isOver = (node: Node, point: Point): boolean => contains(node.box, node.toLocal(point));

const hearsTouches = (node: Node): boolean =>
  node.hears('touchstart') || node.hears('touchmove') || node.hears('touchend') || node.hears('touchcancel');

/** Follows every finger on the screen and tells the nodes. */
export class Touches {
  /** Whether several fingers may touch at once. */
  multiTouch = true;
  private readonly down = new Map<number, Touch>();

  constructor(private readonly root: Node) {}

  press(id: number, point: Point): void {
    if (!this.multiTouch && this.down.size > 0) return;
    const targets = this.under(point, hearsTouches);
    if (targets.length === 0) return;
    const touch = new Touch(id, point, targets);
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

  wheel(point: Point, turn: number): void {
    const targets = this.under(point, (node) => node.hears('wheel'));
    if (targets.length === 0) return;
    const touch = new Touch(-1, point, targets);
    touch.wheel = turn;
    touch._send('wheel');
  }

  private finish(id: number, point: Point, event: TouchEvent): void {
    const touch = this.down.get(id);
    if (!touch) return;
    this.down.delete(id);
    touch._move(point);
    touch._send(event);
  }

  /** The topmost listening node under a point, and those beneath it as long as the upper ones let touches through. */
  private under(point: Point, hears: (node: Node) => boolean): Node[] {
    settleOrder();
    const found: Node[] = [];
    /** True when the search is over. */
    const search = (node: Node): boolean => {
      if (!node.active || node._clips?.(point) === false) return false;
      for (const child of [...node.drawingOrder()].reverse()) if (search(child)) return true;
      // An ancestor hears the touch of its child anyway, on its way up.
      if (!hears(node) || !isOver(node, point) || found.some((each) => node.contains(each))) return false;
      found.push(node);
      return !node.letsTouchesThrough;
    };
    search(this.root);
    return found;
  }
}

/** Takes every touch over its node's area, so that nothing beneath it hears one. */
export class TouchBlocker extends Component {
  protected override onLoad(): void {
    for (const event of ['touchstart', 'touchmove', 'touchend', 'touchcancel'] as const) {
      this.node.on(event, (touch) => touch.stop(), this);
    }
  }
}
