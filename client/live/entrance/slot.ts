import { Component, clock, Node, type NodeFields, type Point, tween } from '#engine';
import { popIn } from '#ui/motion';

/** The room that one entrance takes. */
export const CELL = { width: 150, height: 120 };

/** A button that waits for its activity has to keep running, so it hides by having no height. */
const takesRoom = ({ active, height }: Node): boolean => active && height > 0;

/** Shows an entrance that waits for its activity, with its button, or hides both. */
export function showEntrance(entrance: Node, button: Node, isShown: boolean): void {
  button.active = isShown;
  entrance.height = isShown ? CELL.height : 0;
}

/**
 * Arranges the shown children of its node by their `zIndex`, from the node's anchor on. New ones pop in, and the others
 * slide aside. When a column is full, the next one begins beside it, towards the middle of the screen.
 */
export class Slot extends Component {
  /** A row is centred on the anchor. */
  flow: 'down' | 'up' | 'row' = 'down';
  /** Another slot that fills the same column from its other end. It gets all the room that it needs. */
  yieldsTo: Node | null = null;
  /** How many seats stay empty at the beginning of each column but the first. */
  innerSkip = 0;

  private readonly seats = new Map<Node, Point>();
  private isStale = true;

  protected override onLoad(): void {
    const changed = (): void => {
      this.isStale = true;
    };
    this.node.on('children', changed, this);
    this.node.on('resize', changed, this);
    this.yieldsTo?.on('children', changed, this);
    clock.on('arrange', () => this.arrange(), this);
  }

  private arrange(): void {
    if (!this.isStale || !this.isRunning) return;
    const shown = this.node.drawingOrder().filter(takesRoom);
    for (const child of [...this.seats.keys()]) if (!shown.includes(child)) this.seats.delete(child);
    for (const [index, child] of shown.entries()) this.seat(child, this.placeOf(index, shown.length));
    this.isStale = false;
  }

  private placeOf(index: number, count: number): Point {
    if (this.flow === 'row') {
      // If the row was given a width, its entrances move closer together to keep it.
      const pitch = this.node.width > CELL.width ? Math.min(CELL.width, this.node.width / count) : CELL.width;
      return { x: (index - (count - 1) / 2) * pitch, y: 0 };
    }
    const taken = this.yieldsTo?.children.filter(takesRoom).length ?? 0;
    const rows = Math.max(this.innerSkip + 1, Math.floor(this.node.height / CELL.height) - taken);
    const innerRows = rows - this.innerSkip;
    const column = index < rows ? 0 : 1 + Math.floor((index - rows) / innerRows);
    const row = index < rows ? index : this.innerSkip + ((index - rows) % innerRows);
    const inwards = this.node.anchorX > 0.5 ? -1 : 1;
    return {
      x: inwards * (column + 0.5) * CELL.width,
      y: (this.flow === 'up' ? 1 : -1) * (row + 0.5) * CELL.height,
    };
  }

  private seat(child: Node, place: Point): void {
    const seat = this.seats.get(child);
    if (seat?.x === place.x && seat.y === place.y) return;
    const from = seat ? { x: child.x, y: child.y } : place;
    // The tween belongs to the slot. So a child whose own tweens are stopped doesn't stop half-way.
    const way = { ...place, ratio: 0 };
    this.seats.set(child, way);
    const move = (): void => {
      if (this.seats.get(child) !== way) return;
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
