import { HandBlockAmount, type MahjongBlockE, SEATS } from './tiles';

interface Seat {
  /** In the order of arrival, with the concealed triples. */
  hand: MahjongBlockE[];
  /** The open triples, one kind for each. */
  peng: MahjongBlockE[];
  /** Newest first. */
  discard: MahjongBlockE[];
}

/** What one player sees, in the fields of a table record. */
export interface TableSight {
  heapBlocksAmount: number;
  handBlocks: MahjongBlockE[];
  sides: { pos: number; pengBlocks: MahjongBlockE[]; discardBlocks: MahjongBlockE[]; handBlocksAmount: number }[];
}

/** The tiles where they lie, and how they move. `MahjongGame` checks whether a move is allowed. */
export class Tabletop {
  /** Draws take its head. */
  readonly heap: MahjongBlockE[];
  /** By position. */
  readonly seats: readonly Seat[];

  /** Deals from the head of a wall: a whole hand to each position, in the given order. */
  constructor(wall: readonly MahjongBlockE[], order: readonly number[] = [0, 1, 2, 3]) {
    this.heap = wall.slice(SEATS * HandBlockAmount);
    this.seats = Array.from({ length: SEATS }, (_, pos) => {
      const from = order.indexOf(pos) * HandBlockAmount;
      return { hand: wall.slice(from, from + HandBlockAmount), peng: [], discard: [] };
    });
  }

  /** Every tile, wherever it lies. */
  get tiles(): MahjongBlockE[] {
    return this.seats.reduce((all, { hand, peng, discard }) => all.concat(hand, peng, peng, peng, discard), this.heap);
  }

  seat(pos: number): Seat {
    return this.seats[pos]!;
  }

  /** Moves the head of the wall into a hand; or, for a rigged table, another kind in its place. */
  draw(pos: number, instead?: MahjongBlockE): void {
    const head = this.heap.shift();
    const kind = instead ?? head;
    if (kind) this.seat(pos).hand.push(kind);
  }

  discard(pos: number, kind: MahjongBlockE): void {
    this.takeFromHand(pos, kind);
    this.seat(pos).discard.unshift(kind);
  }

  /** The discarder's newest tile and two from the taker's hand become an open triple. */
  peng(taker: number, discarder: number): void {
    const kind = this.seat(discarder).discard.shift()!;
    this.takeFromHand(taker, kind);
    this.takeFromHand(taker, kind);
    this.seat(taker).peng.push(kind);
  }

  seenFrom(pos: number): TableSight {
    return {
      heapBlocksAmount: this.heap.length,
      handBlocks: [...this.seat(pos).hand],
      sides: this.seats.map(({ hand, peng, discard }, pos) => ({
        pos,
        pengBlocks: [...peng],
        discardBlocks: [...discard],
        handBlocksAmount: hand.length,
      })),
    };
  }

  private takeFromHand(pos: number, kind: MahjongBlockE): void {
    const { hand } = this.seat(pos);
    const at = hand.indexOf(kind);
    if (at >= 0) hand.splice(at, 1);
  }
}
