import { BlockCellDimension, type BlockRuntimeData, EBlockAreaType } from '#rules/shared-index';

type Blocks = readonly BlockRuntimeData[];

export const isOnBoard = ({ AreaType }: BlockRuntimeData): boolean => AreaType === EBlockAreaType.Chessboard;

const overlaps = (one: BlockRuntimeData, other: BlockRuntimeData): boolean =>
  Math.abs(one.rowNum - other.rowNum) < BlockCellDimension && Math.abs(one.colNum - other.colNum) < BlockCellDimension;

/** Whether a block of the board lies on this one. Ids ascend with the layers, so the search ends early. */
export function isBlockOccluded(all: Blocks, block: BlockRuntimeData): boolean {
  if (block.AreaType === EBlockAreaType.Crushed) return true;
  for (let id = all.length - 1; id > block.blockId; id--) {
    const other = all[id]!;
    if (!isOnBoard(other)) continue;
    if (other.layerNum <= block.layerNum) return false;
    if (overlaps(block, other)) return true;
  }
  return false;
}

/** Whether a block is free. This search is slower, but doesn't rely on the order of the ids. */
export function checkIsShow(all: Blocks, blockId: number): boolean {
  const block = all[blockId]!;
  return !all.some((other) => isOnBoard(other) && other.layerNum > block.layerNum && overlaps(block, other));
}
