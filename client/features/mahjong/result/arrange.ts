import type { MahjongFinishData } from '#messages/mahjong';
import { countOf, takeOutTriples } from '#rules/mahjong/hand';

/**
 * Sorts a player's tiles for the result. Pairs stand before single tiles, and the hand's triples before the open ones.
 * The triple with the hand's last tile comes first: a winner has won with it.
 */
export function moveHandCovertToPeng({ handBlocks, pengBlocks }: Pick<MahjongFinishData, 'handBlocks' | 'pengBlocks'>) {
  const { triples, loose } = takeOutTriples(handBlocks);
  const last = handBlocks[handBlocks.length - 1];
  return {
    hand: firstThose(loose, (kind) => countOf(loose, kind) > 1),
    triples: [...firstThose(triples, (kind) => kind === last), ...pengBlocks.filter((kind) => kind > 0)],
  };
}

const firstThose = (kinds: number[], leads: (kind: number) => boolean): number[] => [
  ...kinds.filter(leads),
  ...kinds.filter((kind) => !leads(kind)),
];
