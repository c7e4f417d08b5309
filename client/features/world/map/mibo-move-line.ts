/*
 * Lays a stretched picture between two points, with an end piece at both ends. The controller
 * takes nodes from a pool, places them anew for their two points, and lists them until a reset
 * hands them back.
 */
import { Component, Node, NodePool, type Point } from '#engine';
import { picture } from '#ui/kit';

/** A stitched line from one tile to another. */
export class MiboMoveLine extends Component {
  startPoint!: Node;
  endPoint!: Node;
  line!: Node;

  setData(from: Point, to: Point): void {
    const [across, up] = [to.x - from.x, to.y - from.y];
    this.node.setPosition(from.x, from.y);
    // Counter-clockwise from the x axis: 100 across and 0 up gives 90 - 90 = 0, while 0 across and
    // 100 up gives 90.
    this.node.angle = 90 - (Math.atan2(across, up) * 180) / Math.PI;
    this.line.width = Math.hypot(across, up);
    this.endPoint.x = this.line.width;
  }
}

function guideLine(): Node {
  const node = new Node('line');
  const line = picture(node, 'mibo-move/line', { anchorX: 0 }).node;
  const [startPoint, endPoint] = ['start', 'end'].map((name) => picture(node, 'mibo-move/line-end', { name }).node);
  return node.add(MiboMoveLine, { line, startPoint, endPoint }).node;
}

/** Draws and removes the guide lines. */
export class MiboMoveLineCtrl extends Component {
  pf = guideLine;
  private readonly _lines: Node[] = [];
  private readonly _pool = new NodePool(() => this.pf(), this);

  addLine(from: Point, to: Point, name: string): void {
    const node = this.node.addChild(this._pool.get());
    node.name = `line_${name}`;
    this._lines.push(node);
    node.get(MiboMoveLine)!.setData(from, to);
  }

  /** Removes the lines, and keeps their nodes for the next ones. */
  reset(): void {
    // Emptying the list here keeps a second reset from putting a node back twice.
    for (const line of this._lines.splice(0)) this._pool.put(line);
  }

  /**
   * The reset comes first, so that lines still on show are in the pool when it is cleared.
   */
  clear(): void {
    this.reset();
    this._pool.clear();
  }
}
