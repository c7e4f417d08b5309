import type { MahjongBlockE } from './tiles';

export type Hand = readonly MahjongBlockE[];
/** What a discard can be taken for: an open triple, or the win. */
export type Claim = 'peng' | 'hu';

export const sorted = (hand: Hand): MahjongBlockE[] => [...hand].sort((one, other) => one - other);

export const countOf = (hand: Hand, kind: MahjongBlockE): number => hand.filter((each) => each === kind).length;

/** A hand's triples, one kind for each, and the tiles beside them. Both are in the order of their kinds. */
export function takeOutTriples(hand: Hand): { triples: MahjongBlockE[]; loose: MahjongBlockE[] } {
  const triples: MahjongBlockE[] = [];
  const loose: MahjongBlockE[] = [];
  for (const kind of sorted(hand)) {
    if (loose[loose.length - 2] !== kind) loose.push(kind);
    else {
      loose.length -= 2;
      triples.push(kind);
    }
  }
  return { triples, loose };
}

/** A hand wins when it is nothing but triples of equal tiles. */
export const judgeIsHu = (hand: Hand, extra?: MahjongBlockE): boolean =>
  takeOutTriples(extra ? [...hand, extra] : hand).loose.length === 0;

/** What a hand can claim a discard for, if it has a loose pair of that kind. A hand that can win can't merely peng. */
export function claimOn(hand: Hand, discard: MahjongBlockE): Claim | undefined {
  if (countOf(hand, discard) % 3 !== 2) return undefined;
  return judgeIsHu(hand, discard) ? 'hu' : 'peng';
}
