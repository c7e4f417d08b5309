import { countOf, takeOutTriples } from './hand';
import type { TableSight } from './tabletop';
import type { MahjongBlockE } from './tiles';

/**
 * The tile that a resident throws, or auto-play for somebody who is away: a single one before one of a pair, never one
 * of a triple, and of those the kind of which most copies are gone. `random` decides between equals.
 */
export function chooseDiscard({ handBlocks, sides }: TableSight, random: () => number): MahjongBlockE {
  const { loose } = takeOutTriples(handBlocks);
  // Only a winning hand has no loose tile. Who lets that win go gives back what he drew.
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
