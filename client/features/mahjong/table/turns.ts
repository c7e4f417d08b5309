/*
 * Turns game records into movement, sound and buttons on the table, by each record's state.
 * onTableUpdate closes what the last record left pending, stores the new one and passes it to one
 * handler. Draws, discards and pengs compare the record's step with lastStep through catchUp,
 * which rebuilds the table if the order is broken; a deal empties the table instead. Steps that
 * must wait go through the shared pending, and groove.canDiscard opens and shuts the player's own
 * discard. A hand found to differ from its record sets isReconnect, so that a later record
 * rebuilds the table.
 */
import { use } from '#core/feature';
import type { Node } from '#engine';
import { MahjongTableSync } from '#messages/mahjong';
import { type Hand, judgeIsHu } from '#rules/mahjong/hand';
import {
  DealBlocksDuration,
  DiscardCountTime,
  type MahjongBlockE,
  MaxHeapAmount,
  PengCountTime,
} from '#rules/mahjong/tiles';
import type { HandTile } from './hand/hand-tile';
import { dealDelayOf, playTableSound } from './playing-data';
import { doReconnectReset, judgeGrooveCorrect, newest, stepOf } from './rebuild';
import { voiceOf } from './seat/seats';
import { emputyTable, setTopNode, type TableParts } from './table-parts';
import { ChangeStatusTxt, RoomOfTable } from './table-room';

const { Draw, Discard, Peng, Hu } = MahjongTableSync.EState;

const placesOf = (tiles: readonly HandTile[]) => tiles.map(({ node }) => node.worldPosition);

/** Plays the records of a game on the table, and offers the player what the hand allows. */
export class Turns {
  /** The next record rebuilds the table before it is played. */
  isReconnect = false;
  /** The player has been shown that a discard follows a peng. */
  isPengDiscardGuided = false;
  /**
   * The step of the record played last. NaN + 1 equals no number, so the first record after begin
   * rebuilds the table unless it is a deal.
   */
  private lastStep = Number.NaN;

  constructor(
    private readonly parts: TableParts,
    private readonly onRebuilt: () => void,
  ) {}

  /** Puts another game on the table, which begins now or is running already. */
  begin(isRunning: boolean): void {
    this.isReconnect = isRunning;
    this.lastStep = Number.NaN;
  }

  onTableUpdate(received: MahjongTableSync): void {
    const { pending, curDiscardArrowNode, dataMgr, seats } = this.parts;
    pending.finish();
    // The arrow is only hidden, not moved: doTurnPeng still reads its position as the place where
    // the claimed discard starts its flight.
    curDiscardArrowNode.active = false;
    const record = dataMgr.setData(received);
    if (record.state === Draw) this.doTurnDraw(record);
    else if (record.state === Discard) this.doTurnDiscard(record);
    else if (record.state === Peng) this.doTurnPeng(record);
    else if (record.state === Hu) for (const side of record.sides) seats.at(side.pos).updateTableInfo(side);
  }

  /** Rebuilds the table when that was asked for, or when records were missed or come twice. Tells whether it did. */
  private catchUp(record: MahjongTableSync): boolean {
    // After step 7, step 8 is simply played, while 7 again or 9 rebuilds. lastStep takes the new
    // step in both cases, so after a jump to 9 the game goes on normally with 10.
    const step = stepOf(record);
    const isBehind = this.isReconnect || step !== this.lastStep + 1;
    this.lastStep = step;
    if (!isBehind) return false;
    this.isReconnect = false;
    doReconnectReset(this.parts, record);
    this.parts.seats.setCurPlayerMiboJump(record.pos);
    if (record.pos !== this.parts.seats.own.pos) this.parts.groove.showWait();
    // Apart from this, only doTurnDraw sets the text, so a rebuild at a discard or peng must set
    // it here.
    ChangeStatusTxt.emit(`剩余牌数：${record.heapBlocksAmount}`);
    this.onRebuilt();
    return true;
  }

  /** A seat's turn begins, with a draw or a peng. */
  private handOver(pos: number): void {
    const { seats, plateComp, optionsBtnsComp } = this.parts;
    seats.setTopPlayer(pos);
    seats.setCurPlayerMiboJump(pos);
    plateComp.setCurPos(pos);
    plateComp.hideDiscardWarningAni();
    optionsBtnsComp.hide();
  }

  private askForDiscard(): void {
    const { groove, plateComp } = this.parts;
    groove.hideWait();
    groove.startDiscardCountDown();
    plateComp.showDiscardWarningAni();
  }

  private doTurnDraw(record: MahjongTableSync): void {
    const { groove, pending } = this.parts;
    ChangeStatusTxt.emit(`剩余牌数：${record.heapBlocksAmount}`);
    const isDeal = record.heapBlocksAmount === MaxHeapAmount;
    // The deal itself runs at once, as the argument that gives the delay, so the table is emptied
    // before handOver marks the seat. Only the drawn tile waits.
    if (isDeal) pending.after(this.deal(record), () => this.showDraw(record));
    else this.catchUp(record);
    this.handOver(record.pos);
    groove.backPengOrHuSameBlock();
    // This must come before showDraw, which can allow the discard again within the same call.
    groove.canDiscard = false;
    if (!isDeal) this.showDraw(record);
  }

  /** Plays the deal, and gives the seconds that it takes. */
  private deal(record: MahjongTableSync): number {
    const { seats, groove } = this.parts;
    emputyTable(this.parts);
    // A deal does not pass through catchUp, so its step is noted here. Otherwise the next record
    // would look like a gap and rebuild the table.
    this.lastStep = stepOf(record);
    for (const side of record.sides) seats.at(side.pos).playDealAni(side);
    groove.playDealAni(record.handBlocks, dealDelayOf(seats.own.pos));
    // Laying down many triples can take longer than the deal, and the rows must close before a tile is drawn.
    return Math.max(DealBlocksDuration, this.judgeDealCovertPeng());
  }

  /** Lays down the triples that were dealt, and gives the seconds until that is done. */
  private judgeDealCovertPeng(): number {
    const { seats, groove, pending } = this.parts;
    const runs = groove.getCovertPengArray();
    if (!runs.length) return 0;
    setTopNode(this.parts, 'table');
    // With a deal delay of d and two triples, they go down at 1.2 + d and 1.4 + d seconds, and the
    // row closes at 1.6 + d.
    const timeOf = (run: number) => 1 + dealDelayOf(seats.own.pos) + 0.2 * (run + 1);
    for (const [at, { kind, tiles }] of runs.entries()) pending.after(timeOf(at), () => this.conceal(kind, tiles));
    pending.after(timeOf(runs.length), () => groove.layoutBlocks());
    return timeOf(runs.length);
  }

  /**
   * Moves tiles from the hand into an own concealed triple. After a draw the pair comes first and
   * the drawn tile last. The places are read before the tiles are dropped, because the flight
   * starts from there.
   */
  private conceal(kind: MahjongBlockE, tiles: readonly HandTile[]): void {
    const places = placesOf(tiles);
    this.parts.seats.own.playPengAni(kind, places.slice(0, 2), newest(places), { isCovert: true });
    this.parts.groove.dropBlocks(tiles);
  }

  private showDraw({ pos, sides, handBlocks }: MahjongTableSync): void {
    const { seats, groove, plateComp, pending } = this.parts;
    plateComp.startCountDown(DiscardCountTime);
    if (pos !== seats.own.pos) {
      groove.showWait();
      seats.at(pos).playDrawAni();
      seats.at(pos).updateHandBlock(sides[pos]!.handBlocksAmount);
      return;
    }
    setTopNode(this.parts, 'hand');
    groove.showDraw(newest(handBlocks));
    this.askForDiscard();
    const allow = () => {
      groove.canDiscard = true;
    };
    // A match holds the discard back for half a second, the same time after which
    // judgeDrawZiMoOrCovertPeng lays the triple down, so the player cannot throw a tile of it
    // before.
    if (this.judgeDrawZiMoOrCovertPeng(handBlocks)) pending.after(0.5, allow);
    else allow();
  }

  /** Gives true if the drawn tile matches a pair. Then it wins, or the three tiles are laid down. */
  private judgeDrawZiMoOrCovertPeng(hand: Hand): boolean {
    const { groove, optionsBtnsComp, pending } = this.parts;
    const kind = newest(hand);
    const pair = groove.getCanPengBlock(kind);
    if (!pair.length) return false;
    // The hand already contains the drawn tile, so no extra tile is passed. A winning triple is
    // not laid down; the player gets the button instead.
    if (judgeIsHu(hand)) optionsBtnsComp.showHu();
    else {
      setTopNode(this.parts, 'table');
      pending.after(0.5, () => {
        this.conceal(kind, [...pair, groove.getDrawNode()]);
        groove.layoutBlocks();
      });
    }
    return true;
  }

  private doTurnDiscard(record: MahjongTableSync): void {
    const { seats, groove, plateComp, optionsBtnsComp, quickChatComp, pending } = this.parts;
    const { pos, handBlocks } = record;
    const { discardBlocks, handBlocksAmount } = record.sides[pos]!;
    const kind = newest(discardBlocks);
    const seat = seats.at(pos);
    // The result is not needed: the discard is played on the table whether or not it was rebuilt.
    this.catchUp(record);
    seats.setTopPlayer(pos);
    plateComp.startCountDown(PengCountTime);
    plateComp.hideDiscardWarningAni();
    optionsBtnsComp.hide();
    groove.canDiscard = false;
    groove.hideGuideHand();
    pending.after(2, () => quickChatComp.hideEventQuickChat());

    const slot = seat.updateDiscardHeap(discardBlocks);
    if (slot) pending.after(0.5, () => this.showArrow(slot));
    if (seat === seats.own) this.throwOwn(kind, handBlocks);
    else {
      this.offerClaim(kind, handBlocks);
      seat.playDiscardAni();
      seat.updateHandBlock(handBlocksAmount);
    }
    playTableSound(`${voiceOf(pos)}/block_${kind}`);
    seat.figure.playDiscardMiboAni();
  }

  private showArrow(slot: Node): void {
    const { curDiscardArrowNode, tableNode } = this.parts;
    curDiscardArrowNode.set({ ...tableNode.toLocal(slot.worldPosition), active: true });
  }

  /**
   * Without a matching tile in the hand nothing flies and nothing is dropped, but the check
   * against the record still runs.
   */
  private throwOwn(kind: MahjongBlockE, hand: Hand): void {
    const { seats, groove, pending } = this.parts;
    setTopNode(this.parts, 'table');
    const tile = groove.getDiscardNode(kind);
    if (tile) seats.own.playDiscardAni(tile.node.worldPosition);
    groove.backPengOrHuSameBlock();
    groove.hideDiscardProgress();
    const wasOtherRaised = groove.backNoDiscardBlock(tile);
    pending.after(wasOtherRaised ? 0.1 : 0, () => {
      groove.dropBlocks(tile ? [tile] : []);
      groove.layoutBlocks();
      // Compared only after the drop, since the thrown tile would still count before. A difference
      // is not mended here but by the rebuild at a following record.
      if (!judgeGrooveCorrect(this.parts, hand)) this.isReconnect = true;
    });
  }

  private offerClaim(kind: MahjongBlockE, hand: Hand): void {
    const { groove, plateComp, optionsBtnsComp } = this.parts;
    if (!groove.getCanPengBlock(kind).length) return;
    // The discard is not part of the hand yet, so it is passed separately, unlike after a draw.
    const wins = judgeIsHu(hand, kind);
    plateComp.showDiscardWarningAni(wins ? '有牌可胡' : '有牌可合', PengCountTime);
    if (wins) optionsBtnsComp.showHu();
    else optionsBtnsComp.showPeng();
    groove.hideWait();
  }

  private doTurnPeng(record: MahjongTableSync): void {
    const { seats, groove, plateComp, optionsBtnsComp, quickChatComp, curDiscardArrowNode } = this.parts;
    const { pos, sides } = record;
    const kind = newest(sides[pos]!.pengBlocks);
    const seat = seats.at(pos);
    // Read first, because handOver hides the buttons.
    const wasAsked = optionsBtnsComp.isWaitingPeng();
    // After a rebuild the discard's place is unknown, so it flies in from the middle.
    const discard = (this.catchUp(record) ? seat.node : curDiscardArrowNode).worldPosition;
    this.handOver(pos);
    plateComp.startCountDown(DiscardCountTime);

    if (seat === seats.own) {
      const pair = groove.getCanPengBlock(kind);
      // Without a pair to lay down, the hand does not fit the record, so a later record rebuilds
      // the table.
      if (pair.length) seat.playPengAni(kind, placesOf(pair), discard);
      else this.isReconnect = true;
      groove.dropBlocks(pair);
      groove.layoutBlocks();
      groove.canDiscard = true;
      this.askForDiscard();
      this.guideFirstDiscard();
    } else {
      // The player was offered this tile, but another seat took it. The raised tiles are looked up
      // before backPengOrHuSameBlock puts them back.
      if (wasAsked && groove.getPengBlockNode().length) {
        optionsBtnsComp.showNoPengTip();
        quickChatComp.showEventQuickChat(['kw']);
      }
      groove.showWait();
      groove.backPengOrHuSameBlock();
      // Another seat's hand is not known tile by tile, so both of its tiles start from the same
      // point at its figure.
      seat.playPengAni(kind, [seat.getMiboWorldPos(), seat.getMiboWorldPos()], discard);
      seat.updateHandBlock(sides[pos]!.handBlocksAmount);
    }
    // The record names the seat that claimed, not the one that discarded, so the heaps of all
    // sides are updated.
    for (const side of sides) seats.at(side.pos).updateDiscardHeap(side.discardBlocks);
    playTableSound('peng');
    playTableSound(`${voiceOf(pos)}/peng`);
    seat.figure.playPengMiboAni();
  }

  /**
   * Runs once for this object, as begin does not reset the flag. It is set at once, not after the
   * delay, so a quick second peng cannot start the guide again.
   */
  private guideFirstDiscard(): void {
    if (this.isPengDiscardGuided) return;
    this.isPengDiscardGuided = true;
    const { pending, groove } = this.parts;
    pending.after(1, () => {
      setTopNode(this.parts, 'hand');
      // Within that second the player may have discarded already, and doTurnDiscard has then shut
      // canDiscard.
      if (groove.canDiscard) groove.showGuideHand();
    });
    // Without a room, as in the test scene, there may be nothing to report to, and the call is
    // skipped.
    use(RoomOfTable)?.uploadMahjongPlayingPengDiscardGuide();
  }
}
