import { rnd } from '#core/random';
import { Emitter, machine, stage, stopTweens, tween } from '#engine';
import type { GridRange } from '#rules/fennix/digit-grid';
import { FennixData } from '#rules/fennix/fennix-data';
import { SECOND } from '#schema/times';
import { BunBoard } from './bun-board';
import { CELL } from './fennix-block';

/** A finger that has rested for this long may have been lifted unnoticed. Another one may take its place. */
const STALE = 5 * SECOND;

/** The 160 buns of a game, and the moves that the player has made. */
export class FennixBoard extends BunBoard {
  readonly events = new Emitter<{ score: [score: number] }>();
  private _steps: GridRange[] = [];
  private _playing = false;
  private _touchUpdateTimestamp = 0;

  get steps(): readonly GridRange[] {
    return this._steps;
  }

  get score(): number {
    return this.grid.score;
  }

  /** Touches count only while this is true. */
  get playing(): boolean {
    return this._playing;
  }
  set playing(playing: boolean) {
    this._playing = playing;
    this.dropFinger();
  }

  initBoard(seeds: readonly number[], delay: number): void {
    this._steps = [];
    this.layOut(new FennixData(seeds), delay);
    this.events.emit('score', 0);
  }

  /** Throws up the buns that weren't eaten, and lets them fall off the screen. */
  scatter(): void {
    const floor = this.elementCon.toLocal({ x: 0, y: -stage.visible.height / 4 }).y - CELL;
    for (const { node } of this._boardNodes.flat().filter(({ node }) => node.active)) {
      const { x, y } = node;
      const seconds = 0.5 + Math.random() / 2;
      const end = { x: x + rnd(-200, 200), y: floor };
      const way = tween(node).bezierTo(seconds, [{ x, y }, { x: (x + end.x) / 2, y: y + rnd(150, 300) }, end]);
      stopTweens(node);
      tween(node)
        .parallel(way, tween(node).by(seconds, { angle: rnd(-15, 15) }))
        .set({ opacity: 0, active: false })
        .start();
    }
  }

  protected takesTouch(isBusy: boolean): boolean {
    return this._playing && (!isBusy || machine().date() - this._touchUpdateTimestamp >= STALE);
  }

  protected onDrag(): void {
    this._touchUpdateTimestamp = machine().date();
  }

  protected onLifted(range: GridRange, isEaten: boolean): void {
    if (!isEaten) return;
    this._steps.push(range);
    this.events.emit('score', this.score);
  }
}
