/*
 * Runs a whole game on the client: it deals, lets a `LocalGame` decide the moves, and emits the
 * table as records and at last a result. `setCurTurn` is the motor, since entering a turn calls
 * the matching method of the game, which changes `table`, calls `sync` and sets the next turn. The
 * game holds this component as its `Host`, so both share `table` and `curPos`. A start method or
 * `ready` has to come first, because taps are dropped while there is no game.
 */
import { TEvent } from '#core/events/t-event';
import { rndArray } from '#core/random';
import { getUserData } from '#core/save/save';
import { Component } from '#engine';
import { EMahjongPos, MahjongGameOver, MahjongPlayer, MahjongTableSync } from '#messages/mahjong';
import { Tabletop } from '#rules/mahjong/tabletop';
import type { MahjongBlockE } from '#rules/mahjong/tiles';
import { MahjongPlayingStageGuideConfig } from './guide-config';
import { GuideGame } from './guide-game';
import { type Host, type LocalGame, MahjongPlayingStageTurnE } from './local-game';
import { randomBlocks, TestGame } from './test-game';

const { DEAL, DRAW_AND_DISCARD, PENG_HU, RESULT } = MahjongPlayingStageTurnE;

/** The coins that a local result shows. Nobody pays them. */
export const TEST_COINS = { winCoin: 300, dianpaoLostCoin: 200, normalLostCoin: 100 } as const;

/** Players for a game that was given none. The first is the real one. */
const placeholders = (positions: readonly number[]): MahjongPlayer[] =>
  [getUserData().userID, 'b', 'c', 'd'].map((userId, at) => new MahjongPlayer({ userId, pos: positions[at] }));

/** Plays the room server's part for one game, and sends the same records. */
export class MahjongPlayingLocalServer extends Component implements Host {
  /** Each record, with the step of the script, or −1 without a script. */
  readonly eventMgr = new TEvent<[MahjongTableSync, number]>();
  readonly gameOverEvent = new TEvent<[MahjongGameOver]>();
  table = new Tabletop([]);
  curPos: number = EMahjongPos.East;
  selfPos: number = EMahjongPos.East;
  private type: 'test' | 'guide' = 'test';
  private curTurn: MahjongPlayingStageTurnE | undefined;
  /** In the order of the deal. */
  private testPlayersInfo: readonly MahjongPlayer[] = placeholders([0, 1, 2, 3]);
  /**
   * Undefined before the deal and after a win, which turns late taps and a second win into no-ops.
   */
  private game: LocalGame | undefined;

  startTest(players: readonly MahjongPlayer[], selfPos: number): void {
    Object.assign(this, { testPlayersInfo: players, selfPos, type: 'test' });
    this.setCurTurn(DEAL);
  }

  /**
   * Does nothing once a turn has been set. The first placeholder is the real user, who therefore
   * gets the first seat of the script, South, and `selfPos` follows from that.
   */
  startGuide(): void {
    if (this.curTurn !== undefined) return;
    this.testPlayersInfo = placeholders(MahjongPlayingStageGuideConfig.seats);
    this.selfPos = this.getSelfPos();
    this.type = 'guide';
    this.ready();
  }

  ready(): void {
    if (this.curTurn === undefined) this.setCurTurn(DEAL);
  }

  getSelfPos(): number {
    return this.testPlayersInfo.find(({ userId }) => userId === getUserData().userID)?.pos ?? this.selfPos;
  }

  discardBlock(pos: number, kind: MahjongBlockE): void {
    this.game?.discardBlock(pos, kind);
  }

  pengBlock(pos: number): void {
    this.game?.pengBlock(pos);
  }

  /**
   * Ends the game for the seat at `pos`. If that is the current seat, the win is self-drawn and
   * has no `dianpaoLoserId`; otherwise the current seat is the one whose discard was taken.
   */
  huBlock(pos: number): void {
    if (!this.game) return;
    const { table, curPos } = this;
    const isZiMo = pos === curPos;
    // Discards are kept newest first, so the front one is the tile that wins. It moves to the
    // winner's hand before the hands are copied into the result, where the discards are turned to
    // oldest first.
    if (!isZiMo) table.seat(pos).hand.push(table.seat(curPos).discard.shift()!);
    // Moves that were already scheduled would otherwise still change the table after the result.
    this.unscheduleAll();
    this.game = undefined;
    this.setCurTurn(RESULT);
    const finishDatas = this.testPlayersInfo.map((player) => {
      const { hand, peng, discard } = table.seat(player.pos);
      const tiles = { handBlocks: hand, pengBlocks: peng, discardBlocks: [...discard].reverse() };
      return { ...player, ...tiles, winCount: 1, isQuickStart: true };
    });
    const winnerId = this.idAt(pos);
    const who = { winnerId, winnerIds: [winnerId], isZiMo, dianpaoLoserId: isZiMo ? '' : this.idAt(curPos) };
    const result = MahjongGameOver.EResult.Hu;
    this.gameOverEvent.emit(
      new MahjongGameOver({ result, finishDatas, heapBlocksAmount: table.heap.length, ...who, ...TEST_COINS }),
    );
  }

  /**
   * Setting the present turn again has no effect, so a game must pass through another turn before
   * it can start the same one anew.
   */
  setCurTurn(turn: MahjongPlayingStageTurnE): void {
    if (turn === this.curTurn) return;
    // Stored before the turn runs, because `deal` sets the next turn from within this call. Stored
    // afterwards, DEAL would overwrite DRAW_AND_DISCARD.
    this.curTurn = turn;
    if (turn === DEAL) this.deal();
    else if (turn === DRAW_AND_DISCARD) this.game?.doDrawAndDiscardTurn();
    else if (turn === PENG_HU) this.game?.doPengHuTurn?.();
  }

  /**
   * The table must already be changed, as the record is a picture of it from `selfPos`. `index`
   * keeps a player's place in the deal, which the shuffled order of the sides no longer tells.
   */
  sync(state: 'Draw' | 'Discard' | 'Peng', pos: number): void {
    this.curPos = pos;
    const sight = this.table.seenFrom(this.selfPos);
    // A server may list the sides in any order, so the table has to cope with that.
    const sides = rndArray(
      this.testPlayersInfo.map(({ userId, pos }, index) => ({ ...sight.sides[pos], userId, index })),
    );
    const record = new MahjongTableSync({ ...sight, sides, pos, state: MahjongTableSync.EState[state] });
    this.eventMgr.emit(record, this.game?.curGuideIndex ?? -1);
  }

  private deal(): void {
    const isGuide = this.type === 'guide';
    const order = this.testPlayersInfo.map(({ pos }) => pos);
    // The order of the players is the order of the deal, so the prepared hands of either wall go
    // to seats by their place in this list.
    this.table = new Tabletop(isGuide ? MahjongPlayingStageGuideConfig.initBlocksHeapArray : randomBlocks(), order);
    this.game = isGuide ? new GuideGame(this) : new TestGame(this);
    this.setCurTurn(DRAW_AND_DISCARD);
  }

  private idAt(pos: number): string {
    return this.testPlayersInfo.find((player) => player.pos === pos)!.userId;
  }
}
