import type { Tabletop } from '#rules/mahjong/tabletop';
import type { MahjongBlockE } from '#rules/mahjong/tiles';

/** The turns of a game without a server. */
export enum MahjongPlayingStageTurnE {
  DEAL = 0,
  DRAW_AND_DISCARD = 1,
  PENG_HU = 2,
  RESULT = 3,
}

/** What a local game plays on. */
export interface Host {
  readonly table: Tabletop;
  readonly selfPos: number;
  curPos: number;
  setCurTurn(turn: MahjongPlayingStageTurnE): void;
  /** Tells the table what a seat did, and makes that the current seat. */
  sync(state: 'Draw' | 'Discard' | 'Peng', pos: number): void;
  huBlock(pos: number): void;
  scheduleOnce(call: () => void, seconds: number): void;
  unscheduleAll(): void;
}

/** One way to play a game without a server. */
export interface LocalGame {
  /** The step of its script; −1 without one. */
  readonly curGuideIndex: number;
  doDrawAndDiscardTurn(): void;
  doPengHuTurn?(): void;
  discardBlock(pos: number, kind: MahjongBlockE): void;
  pengBlock(pos: number): void;
}
