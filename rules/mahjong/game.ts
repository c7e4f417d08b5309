import { type Claim, claimOn, judgeIsHu, takeOutTriples } from './hand';
import { type TableSight, Tabletop } from './tabletop';
import { type MahjongBlockE, nearestAfter, seatAfter } from './tiles';

/** The last thing that happened, named as table records name it. After `Draw` and `Peng` a discard is due. */
type Step = 'Draw' | 'Discard' | 'Peng';

/** How a game ended. Without winners the wall ran out; without a discarder the winner drew his tile himself. */
export interface Outcome {
  winners: number[];
  discarder?: number;
}

/** One game of four, from the first draw to its outcome. A move that isn't allowed changes nothing, and gives false. */
export class MahjongGame {
  readonly table: Tabletop;
  step: Step = 'Draw';
  /** The seat that made the last step. */
  pos: number;
  outcome?: Outcome;
  private readonly claims = new Map<number, Claim>();

  /** East gets the wall's first 14 tiles, South the next, and so on. Then `first` draws. */
  constructor(wall: readonly MahjongBlockE[], first: number) {
    this.table = new Tabletop(wall);
    this.pos = first;
    this.table.draw(first);
  }

  /** The seat that has to discard now, if there is one. */
  get inTurn(): number | undefined {
    return this.outcome || this.step === 'Discard' ? undefined : this.pos;
  }

  /** The seats that could take the discard that lies on the table. */
  get claimants(): number[] {
    if (this.step !== 'Discard') return [];
    return [1, 2, 3].map((turns) => seatAfter(this.pos, turns)).filter((pos) => this.claimOf(pos));
  }

  /** What a seat may call now: on another's discard, or hu on its own draw. */
  claimOf(pos: number): Claim | undefined {
    if (this.outcome) return undefined;
    const { hand } = this.table.seat(pos);
    if (pos === this.pos) return this.step === 'Draw' && judgeIsHu(hand) ? 'hu' : undefined;
    return this.step === 'Discard' ? claimOn(hand, this.newestDiscard) : undefined;
  }

  discard(pos: number, kind: MahjongBlockE): boolean {
    if (pos !== this.inTurn || !this.table.seat(pos).hand.includes(kind)) return false;
    this.table.discard(pos, kind);
    this.step = 'Discard';
    return true;
  }

  /** A self-drawn win ends the game at once. A claim on a discard is noted, and decided by `closeClaims`. */
  claim(pos: number, claim: Claim): boolean {
    if (this.claimOf(pos) !== claim) return false;
    if (pos === this.pos) this.outcome = { winners: [pos] };
    else this.claims.set(pos, claim);
    return true;
  }

  /** The time for claims is over: all who called hu win, else the nearest peng holds, else the next seat draws. */
  closeClaims(): boolean {
    if (this.outcome || this.step !== 'Discard') return false;
    const discarder = this.pos;
    const winners = this.claimants.filter((pos) => this.claims.get(pos) === 'hu');
    const taker = nearestAfter(discarder, [...this.claims.keys()]);
    this.claims.clear();

    if (winners.length) this.outcome = { winners, discarder };
    else if (taker !== undefined) {
      this.table.peng(taker, discarder);
      this.pos = taker;
      this.step = 'Peng';
    } else if (this.table.heap.length) {
      this.pos = seatAfter(discarder);
      this.table.draw(this.pos);
      this.step = 'Draw';
    } else this.outcome = { winners: [] };
    return true;
  }

  seenFrom(pos: number): TableSight {
    return this.table.seenFrom(pos);
  }

  /**
   * A seat's tiles as the result lists them. The winning tile is the last of each winner's hand, concealed triples are
   * both in the hand and negative among the triples, and discards are oldest first.
   */
  finishOf(pos: number): Record<'handBlocks' | 'pengBlocks' | 'discardBlocks', number[]> {
    const { hand, peng, discard } = this.table.seat(pos);
    const { winners = [], discarder } = this.outcome ?? {};
    const tookDiscard = discarder !== undefined && winners.includes(pos);
    return {
      handBlocks: tookDiscard ? [...hand, this.newestDiscard] : [...hand],
      pengBlocks: [...peng, ...takeOutTriples(hand).triples.map((kind) => -kind)],
      discardBlocks: discard.slice(pos === discarder ? 1 : 0).reverse(),
    };
  }

  private get newestDiscard(): MahjongBlockE {
    return this.table.seat(this.pos).discard[0]!;
  }
}
