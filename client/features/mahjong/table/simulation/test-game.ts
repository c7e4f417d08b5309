/*
 * Plays a quick game by timers on the host: a draw schedules a discard, a discard opens a time for
 * claims, and `resolve` then gives the tile to a claimant or the turn to the next seat. The
 * player's taps enter through the same `discardBlock` and `pengBlock` as the bots' moves. One
 * discard cancels what was scheduled before it, so the timers of two moves don't mix.
 */
import { rnd, rndArray } from '#core/random';
import { claimOn, countOf, judgeIsHu } from '#rules/mahjong/hand';
import {
  allTiles,
  DealBlocksDuration,
  DiscardCountTime,
  HandBlockAmount,
  MahjongBlockE,
  MaxHeapAmount,
  nearestAfter,
  PengCountTime,
  seatAfter,
} from '#rules/mahjong/tiles';
import { newest } from '../rebuild';
import { type Host, type LocalGame, MahjongPlayingStageTurnE } from './local-game';

/** Every draw is this tile, and the third hand waits for it. */
const tempNeedDiscardBlockId = MahjongBlockE.fork;

const between = (least: number, most: number): number => least + Math.random() * (most - least);
/**
 * Needs at least one tile in the hand.
 */
const anyOf = (hand: readonly MahjongBlockE[]): MahjongBlockE => hand[rnd(hand.length - 1)]!;
const forcedOr = (hand: readonly MahjongBlockE[], other: MahjongBlockE): MahjongBlockE =>
  hand.includes(tempNeedDiscardBlockId) ? tempNeedDiscardBlockId : other;

/** A random wall, but for the third hand: four triples and a pair of forks. */
export function randomBlocks(): MahjongBlockE[] {
  const wall = rndArray(allTiles());
  // Places 0 to 2 of that hand get kind 1, places 3 to 5 kind 2, and places 12 and 13 kind 5.
  for (let at = 0; at < HandBlockAmount; at++) wall[2 * HandBlockAmount + at] = Math.floor(at / 3) + 1;
  return wall;
}

/** The test table: three bots, and a hand that wins soon. */
export class TestGame implements LocalGame {
  readonly curGuideIndex = -1;
  private pengWaitArr: number[] = [];

  constructor(private readonly host: Host) {}

  doDrawAndDiscardTurn(): void {
    const { host } = this;
    const pos = host.curPos;
    const { hand } = host.table.seat(pos);
    host.table.draw(pos, tempNeedDiscardBlockId);
    // The first move of a game also waits until the deal has been shown.
    const deal = host.table.heap.length === MaxHeapAmount ? DealBlocksDuration : 0;
    if (pos === host.selfPos) {
      // Finished triples are spared when the time runs out. A winning hand may consist of triples
      // alone, such as five of them in 15 tiles, and the filter would leave nothing to throw, so
      // there the whole hand counts.
      const spare = judgeIsHu(hand) ? hand : hand.filter((kind) => countOf(hand, kind) < 3);
      if (spare.length) this.discardLater(pos, newest(spare), deal + DiscardCountTime);
    } else if (judgeIsHu(hand)) host.scheduleOnce(() => host.huBlock(pos), deal);
    else this.discardLater(pos, forcedOr(hand, anyOf(hand)), deal + between(1, 3));
    host.sync('Draw', pos);
  }

  discardBlock(pos: number, kind: MahjongBlockE): void {
    const { host } = this;
    // Cancels the discard that waits for the end of the player's time; after a tap it would throw
    // a second tile.
    host.unscheduleAll();
    this.pengWaitArr = [];
    host.table.discard(pos, kind);
    host.scheduleOnce(() => this.resolve(pos), PengCountTime);
    host.scheduleOnce(() => {
      host.sync('Discard', pos);
      // There is no `doPengHuTurn` here, but the turn must still change, or `resolve` could not
      // set DRAW_AND_DISCARD again.
      host.setCurTurn(MahjongPlayingStageTurnE.PENG_HU);
      this.letBotClaim(pos, kind);
    }, 0.2);
  }

  pengBlock(pos: number): void {
    // Claims are collected and not served by arrival; `resolve` chooses among them.
    this.pengWaitArr.push(pos);
  }

  private discardLater(pos: number, kind: MahjongBlockE, seconds: number): void {
    this.host.scheduleOnce(() => this.discardBlock(pos, kind), seconds);
  }

  /**
   * At most one bot claims, found in random order. Its peng comes up to 2.2 seconds after the
   * discard and counts if it arrives before `resolve`, while a win ends the game at once.
   */
  private letBotClaim(discarder: number, kind: MahjongBlockE): void {
    const { host } = this;
    const claimOf = (pos: number) => claimOn(host.table.seat(pos).hand, kind);
    const bot = rndArray([0, 1, 2, 3]).find((pos) => pos !== discarder && pos !== host.selfPos && claimOf(pos));
    if (bot === undefined) return;
    if (claimOf(bot) === 'hu') host.scheduleOnce(() => host.huBlock(bot), 1);
    else host.scheduleOnce(() => this.pengBlock(bot), between(1, 2));
  }

  private resolve(discarder: number): void {
    const { host } = this;
    const taker = nearestAfter(discarder, this.pengWaitArr);
    if (taker !== undefined) this.executePeng(taker, discarder);
    else {
      // Must be set before the turn, which draws for `curPos`.
      host.curPos = seatAfter(discarder);
      host.setCurTurn(MahjongPlayingStageTurnE.DRAW_AND_DISCARD);
    }
  }

  private executePeng(taker: number, discarder: number): void {
    const { host } = this;
    const { hand } = host.table.seat(taker);
    host.table.peng(taker, discarder);
    if (taker === host.selfPos) this.discardLater(taker, forcedOr(hand, newest(hand)), DiscardCountTime);
    else this.discardLater(taker, anyOf(hand), between(1, 3));
    host.sync('Peng', taker);
  }
}
