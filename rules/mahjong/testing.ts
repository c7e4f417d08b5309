import { allTiles, HandBlockAmount, type MahjongBlockE, SEATS } from './tiles';

/**
 * A whole wall that deals these hands to East, South, West and North, and then gives these draws. A short or missing
 * hand is filled up with single tiles, of kinds that nobody named first.
 */
export function riggedWall(hands: readonly MahjongBlockE[][], draws: readonly MahjongBlockE[] = []): MahjongBlockE[] {
  const named = [...hands.flat(), ...draws];
  const rest = allTiles();
  const take = (kind: MahjongBlockE) => {
    if (!rest.includes(kind)) throw new Error(`There are not so many tiles of the kind ${kind}.`);
    return rest.splice(rest.indexOf(kind), 1)[0]!;
  };
  named.forEach(take);

  const dealt = Array.from({ length: SEATS }, (_, pos) => {
    const hand = [...(hands[pos] ?? [])];
    const cost = (kind: MahjongBlockE) =>
      hand.filter((each) => each === kind).length + (named.includes(kind) ? 0.5 : 0);
    while (hand.length < HandBlockAmount) hand.push(take(rest.reduce((a, b) => (cost(b) < cost(a) ? b : a))));
    return hand;
  });
  return [...dealt.flat(), ...draws, ...rest];
}

/** Four triples and a pair: a hand that waits for a third tile of the last kind. */
export const waitingHand = (...kinds: MahjongBlockE[]): MahjongBlockE[] =>
  kinds.flatMap((kind) => [kind, kind, kind]).slice(0, HandBlockAmount);
