import { checkIsTest } from '#core/environment/data-env';
import { Log } from '#core/log';
import { MahjongTableSync } from '#messages/mahjong';
import { type Hand, sorted, takeOutTriples } from '#rules/mahjong/hand';
import type { Side } from './seat/player';
import { emputyTable, type TableParts } from './table-parts';

const { Draw, Discard, Peng } = MahjongTableSync.EState;

export const newest = <T>(list: readonly T[]): T => list[list.length - 1]!;

/** A count that each draw, discard and peng raises by one. It tells whether a record follows the last one. */
export const stepOf = ({ sides, heapBlocksAmount }: MahjongTableSync): number =>
  sides.reduce(
    (steps, side) => steps + side.discardBlocks.length + 2 * side.pengBlocks.filter((kind) => kind > 0).length,
    -heapBlocksAmount,
  );

/** Whether the hand on the screen equals the server's without its concealed triples. */
export function judgeGrooveCorrect({ groove }: TableParts, hand: Hand): boolean {
  const { loose } = takeOutTriples(hand);
  const shown = sorted(groove.getCurBlockIdArr());
  if (String(loose) === String(shown)) return true;
  const complaint = loose.length === shown.length ? '槽位牌不正确:有不一样的' : '槽位牌不正确:长度不一样';
  if (checkIsTest()) Log.Error(complaint, loose, shown);
  return false;
}

/** Lays the table as it was just before a record, so that the record can be played like any other. */
export function doReconnectReset(parts: TableParts, { state, pos, sides, handBlocks }: MahjongTableSync): void {
  const { seats, groove } = parts;
  emputyTable(parts);
  const { discardBlocks, pengBlocks, handBlocksAmount } = sides[pos]!;
  const before: Side = {
    discardBlocks: state === Discard ? discardBlocks.slice(0, -1) : discardBlocks,
    pengBlocks: state === Peng ? pengBlocks.slice(0, -1) : pengBlocks,
    handBlocksAmount,
  };
  for (const seat of seats.playersArray) seat.updateTableInfo(seat.pos === pos ? before : sides[seat.pos]!);
  parts.plateComp.setCurPos(pos);

  const isOwn = pos === seats.own.pos;
  const hand = [...handBlocks];
  if (isOwn && state === Draw) hand.pop();
  if (isOwn && state === Peng) hand.push(newest(pengBlocks), newest(pengBlocks));
  groove.updateGrooveImmediately(hand);
  for (const { kind, tiles } of groove.getCovertPengArray()) {
    seats.own.covertPengImmediately(kind);
    groove.dropBlocks(tiles);
  }
  groove.layoutBlocks(true);
  // This comes last, because the tile is about to leave. It must neither join the rows nor complete a triple.
  if (isOwn && state === Discard) groove.showDraw(newest(discardBlocks), true);
}
