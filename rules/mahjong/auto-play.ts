import { countOf, takeOutTriples } from './hand';
import type { TableSight } from './tabletop';
import type { MahjongBlockE } from './tiles';

/**
 * Chooses the discard of a resident, or of a player who is away. Single tiles go first, then those of pairs, but never
 * those of triples. Among them it takes the kind of which most copies are visible. `random` decides between equals.
 */
export function chooseDiscard({ handBlocks, sides }: TableSight, random: () => number): MahjongBlockE {
  const { loose } = takeOutTriples(handBlocks);
  // Only a winning hand has no loose tile. A player who doesn't claim the win discards the tile that was just drawn.
  if (!loose.length) return handBlocks[handBlocks.length - 1]!;

  const singles = loose.filter((kind) => countOf(loose, kind) === 1);
  const choice = singles.length ? singles : loose;
  const seen = (kind: MahjongBlockE) =>
    sides.reduce(
      (sum, side) => sum + countOf(side.discardBlocks, kind) + 3 * countOf(side.pengBlocks, kind),
      countOf(handBlocks, kind),
    );
  const most = Math.max(...choice.map(seen));
  const poorest = choice.filter((kind) => seen(kind) === most);
  return poorest[Math.floor(random() * poorest.length)]!;
}
