import { type Node, stopTweens, tween } from '#engine';
import { DigitGrid } from '#rules/fennix/digit-grid';
import type { Spine } from '#ui/mascot/spine';
import { BunBoard, centreOf } from './bun-board';
import { CELL } from './fennix-block';

export const GUIDE_SIZE = 6;
/** The rows of digits in each lesson. They begin in the row and the column `FIRST`. */
const lessons = {
  1: [[2, 8]],
  2: [
    [1, 3],
    [2, 4],
  ],
};
const FIRST = 2;

export type GuideLevel = keyof typeof lessons;

/** A lesson: a small steamer whose buns make ten together, and a hand that shows how to catch them. */
export class FennixGuideBoard extends BunBoard {
  /** The hand's rectangle. It grows from its upper left corner, and the hand follows the lower right one. */
  guideNode!: Node;
  handSp!: Spine;

  protected override readonly inset = CELL / 4;
  private _lev: GuideLevel = 1;
  /** Called when the lesson is solved. Null while there is no lesson to solve. */
  private _guideEndFun: ((level: GuideLevel) => void) | null = null;

  initBoard(level: GuideLevel, onSolved: (level: GuideLevel) => void): void {
    const line = <Cell>(cell: (at: number) => Cell) => Array.from({ length: GUIDE_SIZE }, (_, at) => cell(at - FIRST));
    this._lev = level;
    this._guideEndFun = onSolved;
    this.layOut(new DigitGrid(line((row) => line((col) => lessons[level][row]?.[col] ?? 0))), 0);
    const { x, y } = centreOf({ row: FIRST, col: FIRST });
    this.guideNode.set({ x: x - CELL / 2, y: y + CELL / 2 });
    this.showHand();
  }

  protected takesTouch(isBusy: boolean): boolean {
    return this._guideEndFun !== null && !isBusy;
  }

  protected onDrag(): void {
    this.hideHand();
  }

  protected onLifted(_range: unknown, isEaten: boolean): void {
    if (!isEaten) {
      this.showHand();
      return;
    }
    const onSolved = this._guideEndFun!;
    this._guideEndFun = null;
    this.scheduleOnce(() => onSolved(this._lev), 0.5);
  }

  private showHand(): void {
    this.schedule(this.playGuide, 5, Number.POSITIVE_INFINITY, 2);
  }

  private playGuide(): void {
    const { guideNode } = this;
    const rows = lessons[this._lev];
    const follow = () => this.handSp.node.set({ x: guideNode.width, y: -guideNode.height });
    guideNode.set({ active: true, width: 1, height: 1 });
    follow();
    this.handSp.play('1Hand2');
    tween(guideNode)
      .delay(0.7)
      .to(1, { width: rows[0]!.length * CELL, height: rows.length * CELL }, { onStep: follow })
      .delay(0.3)
      .set({ active: false })
      .start();
  }

  private hideHand(): void {
    this.unschedule(this.playGuide);
    stopTweens(this.guideNode);
    this.guideNode.active = false;
  }
}
