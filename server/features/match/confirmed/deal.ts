import { type BlockNode, EBlockMetaType, EBlockMoldType, EBlockType } from '#rules/block';
import { Board } from '#rules/board';
import type { Level } from '#rules/level-generator';
import { shuffle } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { readMap } from '../../../services/day-levels';

/** One in this many covered blocks hides its face. */
const HIDING = 8;

/** A level as a confirmed game has it: without gold, and with a face that it lacks in place of the coin. */
export function plainLevel(map: string): Level {
  const { widthNum, heightNum, levelData, blockTypeData } = readMap(map);
  const { [EBlockType.Coin]: coins, ...triples } = blockTypeData;
  let spare = 1;
  while (spare in triples) spare++;
  return { widthNum, heightNum, levelData, blockTypeData: coins ? { ...triples, [spare]: coins } : triples };
}

/** Deals a level as a classic game would, and lets some of the covered blocks hide their faces. */
export function dealHiding(level: Level, seed: readonly number[]): { board: Board; hiding: BlockNode[] } {
  const board = new Board(level, seed);
  const covered = board.blocks.filter((block) => !board.checkIsShow(block));
  const plain = covered.filter(({ metaType }) => metaType === EBlockMetaType.Normal);
  // This has a generator of its own, because the solver's way depends on each draw of the board's.
  const hiding = shuffle(plain, new XorShift([...seed].reverse())).slice(0, Math.floor(covered.length / HIDING));
  for (const block of hiding) block.moldType = EBlockMoldType.randomTypeShow;
  return { board, hiding };
}
