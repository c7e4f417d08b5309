import type { MahjongFinishData } from '#messages/mahjong';
import { countOf, takeOutTriples } from '#rules/mahjong/hand';

/**
 * A player's tiles as the result shows them. Pairs stand before single tiles; the triples of the hand before the open
 * ones, and first of all that of the hand's last tile, with which a winner has won.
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
