import { EBlockMetaType } from '../block';
import { shuffle } from '../random-util';
import type { XorShift } from '../xor-shift';
import { type CrushOperateResult, ECrushOperateResultType } from './answers';
import {
  BlockCrushNum,
  type BlockRuntimeData,
  BlockTypeUnknown,
  EBlockAreaType,
  ECrushGamePhase,
  InvalidBlockId,
  InvalidBlockSlotIndex,
  MaxCrushSlotNum,
} from './state';
import { StateFields } from './state-fields';

/** Hook: the log of these rules. The client sets its own. */
export const crushLog = {
  error: (_line: string): void => {},
  info: (_line: string): void => {},
};

const noColumn = -1;

/** The result of a tap that leads to one of these phases. */
const resultOfPhase: Partial<Record<ECrushGamePhase, ECrushOperateResultType>> = {
  [ECrushGamePhase.GamePassed]: ECrushOperateResultType.GamePassed,
  [ECrushGamePhase.GameFailed]: ECrushOperateResultType.GameFailed,
  [ECrushGamePhase.Relive]: ECrushOperateResultType.Relive,
};

/**
 * The rules of a confirmed match: the server decides by them, the client predicts by them. They change the state in
 * place, never touch the counts of props, and leave covers and phases for the caller to check.
 */
export class CrushGameStateOperate extends StateFields {
  /** A tap. */
  crushBlock(blockId: number): CrushOperateResult {
    const block = this.blockOf(blockId);
    const area = block.AreaType;
    if (area !== EBlockAreaType.Chessboard && area !== EBlockAreaType.RemoveArea) {
      crushLog.error(`要消除的砖块(Id: ${blockId}) 区域不合法(${area})`);
      return { resultType: ECrushOperateResultType.NeedFullSync };
    }
    this.clearLatestInsertBlockInfo();
    const column = area === EBlockAreaType.RemoveArea ? this.takeFromColumn(blockId) : noColumn;

    const types = this.crushAreaBlocks.map((id) => this.blockOf(id).type);
    const last = types.lastIndexOf(block.type);
    const result =
      types[last - 1] === block.type
        ? this.crushWithPair(block, last - 1)
        : this.place(block, last < 0 ? types.length : last + 1, column);
    return { ...result, resultType: resultOfPhase[this.getGamePhase()] ?? result.resultType };
  }

  /** The undo prop. Returns the block that went back, or `InvalidBlockId` when none can. */
  cancelBlock(): number {
    if (this.latestInsertBlockSlotIndex === InvalidBlockSlotIndex) return InvalidBlockId;
    const blockId = this.crushAreaBlocks.splice(this.latestInsertBlockSlotIndex, 1)[0]!;
    const area = this.latestInsertCardComeFromArea;
    this.blockOf(blockId).AreaType = area;
    if (area === EBlockAreaType.RemoveArea) this.moveOutAreaBlocks[this.latestInsertCardComeFromPos]?.push(blockId);
    this.clearLatestInsertBlockInfo();
    return blockId;
  }

  /** From now on no undo takes back the blocks in the crush area. */
  clearLatestInsertBlockInfo(): void {
    this.latestInsertBlockSlotIndex = InvalidBlockSlotIndex;
    this.latestInsertCardComeFromArea = EBlockAreaType.Invalid;
    this.latestInsertCardComeFromPos = noColumn;
  }

  /** The shuffle prop. Returns each block that changed, with its new type, or nothing when a listed type is unknown. */
  useRandomItem(generator: XorShift, blockIds: readonly number[], verbose = false): Map<number, number> | undefined {
    const listed = blockIds.map((id) => this.blockOf(id));
    if (listed.some(({ type }) => type === BlockTypeUnknown)) return undefined;
    const blocks = listed.filter((block) => this.isShuffleBlock(block));
    const types = blocks.map(({ type }) => type);
    shuffle(types, generator);
    const changed = new Map<number, number>();
    for (const block of blocks) {
      const type = types.pop()!;
      if (verbose) crushLog.info(`${block.blockId}[${type}]`);
      if (type !== block.type) changed.set(block.blockId, type);
      block.type = type;
    }
    return changed;
  }

  isShuffleBlock({ AreaType, metaType }: BlockRuntimeData): boolean {
    return (
      AreaType === EBlockAreaType.Chessboard &&
      (metaType === EBlockMetaType.Normal || metaType === EBlockMetaType.ColorFixed)
    );
  }

  getGamePhase(): ECrushGamePhase {
    if (this.crushedBlockCount >= this.allBlockRuntimeData.length) return ECrushGamePhase.GamePassed;
    if (!this.isCrushAreaFull()) return ECrushGamePhase.InMatching;
    return this.reliveCount > 0 ? ECrushGamePhase.Relive : ECrushGamePhase.GameFailed;
  }

  isGameEnded(): boolean {
    const phase = this.getGamePhase();
    return phase === ECrushGamePhase.GamePassed || phase === ECrushGamePhase.GameFailed;
  }

  isCrushAreaFull(): boolean {
    return this.crushAreaBlocks.length >= MaxCrushSlotNum;
  }

  private blockOf(blockId: number): BlockRuntimeData {
    return this.allBlockRuntimeData[blockId]!;
  }

  /** Takes a block out of the move-out area, and returns the index of its column. */
  private takeFromColumn(blockId: number): number {
    const index = this.moveOutAreaBlocks.findIndex((ids) => ids.includes(blockId));
    const column = this.moveOutAreaBlocks[index];
    if (column) column.splice(column.indexOf(blockId), 1);
    else crushLog.error(`消除砖块(${blockId})时, 它位于移除区域, 但在移除区域找不到它, 这是个大 Bug!!!`);
    return index;
  }

  /** The tapped block vanishes with its pair, and never enters the crush area. */
  private crushWithPair({ blockId }: BlockRuntimeData, slot: number): CrushOperateResult {
    const crushedBlockList = [...this.crushAreaBlocks.splice(slot, BlockCrushNum - 1), blockId];
    for (const id of crushedBlockList) this.blockOf(id).AreaType = EBlockAreaType.Crushed;
    this.crushedBlockCount += BlockCrushNum;
    return { resultType: ECrushOperateResultType.BlockCrushed, crushedBlockList };
  }

  private place(block: BlockRuntimeData, slot: number, column: number): CrushOperateResult {
    const previous = this.crushAreaBlocks[slot - 1] ?? InvalidBlockId;
    this.crushAreaBlocks.splice(slot, 0, block.blockId);
    this.latestInsertBlockSlotIndex = slot;
    this.latestInsertCardComeFromArea = block.AreaType;
    this.latestInsertCardComeFromPos = column;
    block.AreaType = EBlockAreaType.CrushArea;
    return { resultType: ECrushOperateResultType.BlockPlacedInCrushArea, crushedBlockList: [previous, block.blockId] };
  }
}
