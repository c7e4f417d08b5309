import { Component, type Node, type Point, stopTweens, type Touch, tween } from '#engine';
import { vibrateShort } from '#host/sdk';
import { DigitGrid, type GridPos, type GridRange } from '#rules/fennix/digit-grid';
import { EFennixConfig } from '#rules/fennix/fennix-data';
import { fennixAdd } from './fennix-add';
import { CELL, type FennixBlock, fennixBlock } from './fennix-block';
import { calcStepGrid, convertTouchPos, drawRect } from './selection';

/** The width of the steamer's rim around the cells. A rectangle may begin there, too. */
export const RIM = 22;

/** The middle of a cell, from the steamer's upper left corner. */
export const centreOf = ({ row, col }: GridPos): Point => ({
  x: RIM + (col + 0.5) * CELL,
  y: -RIM - (row + 0.5) * CELL,
});

interface Selection {
  range: GridRange;
  gridList: GridPos[];
  list: FennixBlock[];
  sum: number;
}

/** A steamer of buns. The player draws rectangles with a finger, and eats the buns inside if they make ten. */
export abstract class BunBoard extends Component {
  /** Takes the touches, and holds the three nodes below. Its anchor is its upper left corner. */
  graphicNode!: Node;
  elementCon!: Node;
  frame!: Node;
  litCon!: Node;

  protected grid = new DigitGrid([]);
  protected _boardNodes: FennixBlock[][] = [];
  /** How far a rectangle has to reach into a cell to catch its bun. */
  protected readonly inset: number = 0;
  private finger: { id: number; start: Point } | null = null;
  private lit: readonly FennixBlock[] = [];

  /** Whether a touch may begin a rectangle now. `isBusy` says that another finger is drawing one, which would end. */
  protected abstract takesTouch(isBusy: boolean): boolean;
  /** Called when the finger has touched the board or moved. */
  protected abstract onDrag(): void;
  /** Called when the finger was lifted. `isEaten` says whether the buns in the range made ten. */
  protected abstract onLifted(range: GridRange, isEaten: boolean): void;

  protected override onLoad(): void {
    this.graphicNode.on('touchstart', this.onTouchStart, this);
    this.graphicNode.on('touchmove', this.onTouchMove, this);
    this.graphicNode.on('touchend', this.onTouchEnd, this);
    this.graphicNode.on('touchcancel', this.onTouchEnd, this);
  }

  clearBoard(): void {
    this.dropFinger();
    this.grid.clear();
    this._boardNodes = [];
    this.elementCon.destroyChildren();
    this.litCon.destroyChildren();
  }

  clearLight(): void {
    this.light([]);
  }

  /** Drops the buns into their places, those in the middle first. */
  protected layOut(grid: DigitGrid, delay: number): void {
    this.clearBoard();
    this.grid = grid;
    this._boardNodes = grid.boardData.map((digits, row) =>
      digits.map((digit, col) => {
        const block = fennixBlock(this.elementCon, this.litCon, `item${row}_${col}`, digit);
        const { x, y } = centreOf({ row, col });
        const ring = Math.max(Math.abs(grid.rowMax / 2 - row), Math.abs(grid.colMax / 2 - col));
        block.node.set({ x, y: y + 50, opacity: 0 });
        if (digit === 0) return block;
        tween(block.node)
          .delay(delay + 0.1 * ring)
          .set({ opacity: 255 })
          .to(0.2, { y }, { easing: 'cubicOut' })
          .start();
        return block;
      }),
    );
  }

  /** Cancels the rectangle that is being drawn. */
  protected dropFinger(): void {
    this.finger = null;
    this.hideFrame();
    this.clearLight();
  }

  private onTouchStart({ id, point }: Touch): void {
    if (!this.takesTouch(this.finger !== null)) return;
    this.dropFinger();
    this.finger = { id, start: convertTouchPos(this.graphicNode, point) };
    this.onDrag();
  }

  private onTouchMove({ id, point }: Touch): void {
    const { finger } = this;
    if (finger?.id !== id) return;
    const before = this.lit.length;
    if (this.calBox(finger.start, point).list.length > before) vibrateShort();
    this.onDrag();
  }

  private onTouchEnd({ id, point }: Touch): void {
    if (this.finger?.id !== id) return;
    const selection = this.calBox(this.finger.start, point);
    const isEaten = selection.sum === EFennixConfig.StepSum;
    this.finger = null;
    this.scheduleOnce(this.hideFrame, 0.1);
    this.clearLight();
    if (isEaten) this.eat(selection);
    this.onLifted(selection.range, isEaten);
  }

  private hideFrame(): void {
    this.unschedule(this.hideFrame);
    this.frame.active = false;
  }

  /** Draws the rectangle up to the finger, and lights only the buns inside. */
  private calBox(start: Point, location: Point): Selection {
    const end = convertTouchPos(this.graphicNode, location);
    drawRect(this.frame, start, end);
    const range = calcStepGrid(this.grid, RIM, -RIM, CELL, start, end, this.inset);
    const { sum, gridList } = this.grid.calcAreaScore(range);
    const list = gridList.map(({ row, col }) => this._boardNodes[row]![col]!);
    this.light(list);
    return { range, gridList, list, sum };
  }

  private light(list: readonly FennixBlock[]): void {
    for (const block of this.lit) if (!list.includes(block)) block.showLight(false);
    for (const block of list) block.showLight(true);
    this.lit = list;
  }

  private eat({ gridList, list }: Selection): void {
    const places = gridList.map(centreOf);
    const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
    const [x, y] = [middle(places.map(({ x }) => x)), middle(places.map(({ y }) => y))];
    fennixAdd(this.elementCon).show(x, y);
    for (const { node } of list) {
      stopTweens(node);
      tween(node).to(0.1, { x, y }).set({ opacity: 0, active: false }).start();
    }
    this.grid.clearGrids(gridList);
  }
}
