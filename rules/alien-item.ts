import { type BlockNode, isAlienCollectBlock } from './block';
import type { Board } from './board';
import type { CrushArea } from './crush-area';
import type { MoveOutArea } from './move-out-area';
import { shuffle } from './random-util';

/** The UFO completes groups of this many blocks, or takes a whole one. */
const AlienItemRemovedCardCount = 3;

/** What the UFO fetches: blocks that complete the groups of the crush area, or three of one type when it is empty. */
export function findAlienBlocks(board: Board, crushArea: CrushArea, moveOutArea: MoveOutArea): BlockNode[] {
  const qualifying = board.remaining.filter(isAlienCollectBlock);
  const find = (type: number, needed: number): BlockNode[] => {
    const blocks = qualifying.filter((block) => block.type === type);
    if (blocks.length >= needed) return shuffle(blocks, board.mapXorShift, needed).slice(-needed);
    return [...blocks, ...moveOutArea.getAlienRemoveBlock(type, needed - blocks.length)];
  };

  const types = crushArea.blocks.map(({ type }) => type);
  if (types.length > 0) {
    return [...new Set(types)].flatMap((type) =>
      find(type, AlienItemRemovedCardCount - types.filter((other) => other === type).length),
    );
  }
  if (qualifying.length === 0) return [];
  return find(qualifying[Math.floor(board.mapXorShift.random() * qualifying.length)]!.type, AlienItemRemovedCardCount);
}
