import { type BlockNode, EBlockMetaType, type LevelMap, type LevelNode } from '../block';
import {
  type BlockRuntimeData,
  type CrushMapInfo,
  EBlockAreaType,
  EmptyMoveOutAreaBlocks,
  type GameStateSync,
  InvalidBlockSlotIndex,
} from './state';

/** What a level's file holds and a state doesn't. */
interface MapFrame {
  readonly difficultyConf: unknown;
  readonly heightNum: number;
  readonly widthNum: number;
  readonly levelKey: number;
}

/** The state in which a level begins, from the blocks of a board that was just dealt. */
export function stateOfDeal(
  blocks: readonly BlockNode[],
  { gameType, widthNum }: Omit<CrushMapInfo, 'allBlockType'>,
  itemsCount: readonly number[],
): GameStateSync {
  const allBlockType = [...new Set(blocks.map(({ type }) => type))].sort((a, b) => a - b);
  return {
    crushMapInfo: { gameType, widthNum, allBlockType },
    gameState: {
      allBlockRuntimeData: blocks.map(dataOf),
      crushAreaBlocks: [],
      moveOutAreaBlocks: EmptyMoveOutAreaBlocks.map((column) => [...column]),
      latestInsertBlockSlotIndex: InvalidBlockSlotIndex,
      latestInsertBlockComeFrom: { comeFromArea: EBlockAreaType.Invalid, moveOutAreaPos: -1 },
      crushedBlockCount: 0,
      itemsCount: [...itemsCount],
    },
  };
}

/**
 * Makes levels for the classic board out of the states that the server dealt. Here `blockTypeData` counts blocks, not
 * triples as in map files. So the board draws more random numbers, and the log of a dealt game can only be replayed on
 * these levels.
 */
export function gameStateWrapLevelDataMap<Frame extends MapFrame>(
  states: readonly GameStateSync[] | undefined,
  maps: readonly Frame[],
): (LevelMap & Pick<Frame, keyof MapFrame>)[] {
  return (states ?? []).map(({ crushMapInfo, gameState }, index) => {
    const blocks = gameState.allBlockRuntimeData;
    const blockTypeData: Record<number, number> = {};
    for (const type of crushMapInfo.allBlockType) {
      if (type !== 0) blockTypeData[type] = blocks.filter((block) => block.type === type).length;
    }
    const levelData: Record<number, { list: LevelNode[] }> = {};
    for (const block of blocks) {
      levelData[block.layerNum] ??= { list: [] };
      levelData[block.layerNum]!.list.push(nodeOf(block));
    }
    const { difficultyConf, heightNum, widthNum, levelKey } = maps[index]!;
    return { blockTypeData, levelData, difficultyConf, heightNum, widthNum, levelKey };
  });
}

function dataOf(block: BlockNode): BlockRuntimeData {
  const { type, rolNum: colNum, rowNum, layerNum, cardId: blockId, metaType, metaData, moldType } = block;
  return { type, colNum, rowNum, layerNum, blockId, metaType, metaData, AreaType: EBlockAreaType.Chessboard, moldType };
}

/** Makes a plain block, whatever kind of block it is in the state. */
function nodeOf({ type, colNum, rowNum, layerNum, moldType }: BlockRuntimeData): LevelNode {
  const id = `${layerNum}-${colNum}-${rowNum}`;
  return { id, type, rolNum: colNum, rowNum, layerNum, moldType, metaType: EBlockMetaType.Normal, metaData: 0 };
}
