import { Component, clock, Node, type NodeFields, type Point, tween } from '#engine';
import { popIn } from '#ui/motion';

/** What one entrance takes up. */
export const CELL = { width: 150, height: 126 };

/**
 * Seats the shown children of its node by their `zIndex`, from the node's anchor on. Who comes pops in, and the others
 * slide aside. What a column has no height for goes on in a second one, towards the middle of the screen.
 */
export class Slot extends Component {
  /** A row is centred on the anchor. */
  flow: 'down' | 'up' | 'row' = 'down';

  readonly #seats = new Map<Node, Point>();
  #isStale = true;

  protected override onLoad(): void {
    const changed = (): void => {
      this.#isStale = true;
    };
    this.node.on('children', changed, this);
    this.node.on('resize', changed, this);
    clock.on('arrange', () => this.arrange(), this);
  }

  private arrange(): void {
    if (!this.#isStale || !this.isRunning) return;
    const shown = this.node.drawingOrder().filter(({ active }) => active);
    for (const child of [...this.#seats.keys()]) if (!shown.includes(child)) this.#seats.delete(child);
    for (const [index, child] of shown.entries()) this.seat(child, this.placeOf(index, shown.length));
    this.#isStale = false;
  }

  private placeOf(index: number, count: number): Point {
    if (this.flow === 'row') return { x: (index - (count - 1) / 2) * CELL.width, y: 0 };
    const rows = Math.max(1, Math.floor(this.node.height / CELL.height));
    const inwards = this.node.anchorX > 0.5 ? -1 : 1;
    return {
      x: inwards * (Math.floor(index / rows) + 0.5) * CELL.width,
      y: (this.flow === 'up' ? 1 : -1) * ((index % rows) + 0.5) * CELL.height,
    };
  }

  private seat(child: Node, place: Point): void {
    const seat = this.#seats.get(child);
    if (seat?.x === place.x && seat.y === place.y) return;
    const from = seat ? { x: child.x, y: child.y } : place;
    // The slot moves them, so that nobody stops half-way when the child's own tweens are stopped.
    const way = { ...place, ratio: 0 };
    this.#seats.set(child, way);
    const move = (): void => {
      if (this.#seats.get(child) !== way) return;
      child.setPosition(from.x + (way.x - from.x) * way.ratio, from.y + (way.y - from.y) * way.ratio);
    };
    move();
    if (seat) tween(way, this).to(0.3, { ratio: 1 }, { easing: 'quadOut', onStep: move }).start();
    else popIn(child);
  }
}

const anchors = {
  'top-left': { anchorX: 0, anchorY: 1 },
  'top-right': { anchorX: 1, anchorY: 1 },
  'bottom-left': { anchorX: 0, anchorY: 0 },
  'bottom-right': { anchorX: 1, anchorY: 0 },
  centre: { anchorX: 0.5, anchorY: 0.5 },
};

/** Room for entrances, which fill it from a corner or from its middle. `Align` may stretch its height. */
export function slot(parent: Node, from: keyof typeof anchors, fields?: NodeFields): Node {
  const node = parent.addChild(new Node({ name: 'slot', ...CELL, ...anchors[from], ...fields }));
  node.add(Slot, { flow: from === 'centre' ? 'row' : from.startsWith('top') ? 'down' : 'up' });
  return node;
}
