import type { BlockNode } from '#rules/block';
import type { Board } from '#rules/board';
import type { Level } from '#rules/level-generator';
import { shuffle } from '#rules/random-util';
import {
  type BlockTypeChange,
  BlockTypeUnknown,
  CrushGameStateOperate,
  type CrushMapInfo,
  type CrushOperateResult,
  EBlockAreaType,
  EBlockMetaType,
  ECrushGamePhase,
  ECrushModeItemType,
  ECrushOperateResultType,
  type EGameType,
  EUseItemResultType,
  type GameStateSync,
  isValidItemType,
  MaxBlockCanRemove,
  stateOfDeal,
  type UseItemResult,
} from '#rules/shared-index';
import { dealHiding } from './deal';

/** One of each prop and one relive: nobody tells the server of the videos that earn them. */
const itemsCount = [0, 1, 1, 1, 1, 0];

/** Plays the second level of a confirmed game. It checks what the shared rules don't, and keeps the hidden faces. */
export class Referee {
  readonly rules: CrushGameStateOperate;
  /** The taps and props that counted: block ids and item types. The same deal and inputs give the same game. */
  readonly inputs: number[] = [];
  /** The answer to the last input. */
  lastAnswer?: CrushOperateResult | UseItemResult;
  private readonly crushMapInfo: CrushMapInfo;
  /** Knows which blocks cover others, their order, and the generator. Their present types are in `rules`. */
  private readonly board: Board;
  /** The blocks whose types the player wasn't told yet, with those that were dealt on top of them. */
  private readonly secrets = new Map<number, BlockNode[]>();

  constructor(level: Level, seed: readonly number[], gameType: EGameType, inputs: readonly number[] = []) {
    const { board, hiding } = dealHiding(level, seed);
    const { gameState, crushMapInfo } = stateOfDeal(board.blocks, { gameType, widthNum: level.widthNum }, itemsCount);
    this.board = board;
    this.rules = new CrushGameStateOperate(gameState);
    this.crushMapInfo = crushMapInfo;
    for (const block of hiding) {
      const above = board.blocks.filter(({ cardId }) => board.below[cardId]!.includes(block));
      this.secrets.set(block.cardId, above);
    }
    this.reveal();
    for (const input of inputs) {
      if (input < 0) this.useItem(input);
      else this.step(input);
    }
  }

  /** The level as the player may know it. */
  get shown(): GameStateSync {
    const allBlockRuntimeData = this.rules.allBlockRuntimeData.map((block) =>
      this.secrets.has(block.blockId) ? { ...block, type: BlockTypeUnknown } : block,
    );
    return { crushMapInfo: this.crushMapInfo, gameState: { ...this.rules.getGameState(), allBlockRuntimeData } };
  }

  step(blockId: number): CrushOperateResult {
    const { rules, board } = this;
    const block = board.blocks[blockId];
    if (!block || rules.getGamePhase() !== ECrushGamePhase.InMatching || this.isCovered(block)) {
      return { resultType: ECrushOperateResultType.InvalidBlockId };
    }
    const crushedBefore = rules.crushedBlockCount;
    const result = rules.crushBlock(blockId);
    if (result.resultType === ECrushOperateResultType.NeedFullSync) return result;
    board.deleteNode(block);
    const swapped = rules.crushedBlockCount > crushedBefore ? this.swapColors() : [];
    return this.count(blockId, { ...result, typeChangedBlockList: this.tell([...swapped, ...this.reveal()]) });
  }

  useItem(item: number): UseItemResult {
    const { rules } = this;
    const { itemsCount } = rules.getGameState();
    const { InvalidItemType, GameEnded, InvalidItemCount, Success } = EUseItemResultType;
    if (!isValidItemType(item) || item === ECrushModeItemType.Alien) return { resultType: InvalidItemType };
    if (rules.isGameEnded()) return { resultType: GameEnded };
    if (!itemsCount[-item]) return { resultType: InvalidItemCount };
    // With a full area only the relive is allowed, and without one everything else.
    if (rules.isCrushAreaFull() !== (item === ECrushModeItemType.Relive)) return { resultType: InvalidItemType };
    const result = this.apply(item);
    if (result.resultType !== Success) return result;
    itemsCount[-item]!--;
    return this.count(item, { ...result, itemsCount: [...itemsCount] });
  }

  private count<Answer extends CrushOperateResult | UseItemResult>(input: number, answer: Answer): Answer {
    this.inputs.push(input);
    this.lastAnswer = answer;
    return answer;
  }

  private isCovered(block: BlockNode): boolean {
    const { allBlockRuntimeData, moveOutAreaBlocks } = this.rules;
    if (allBlockRuntimeData[block.cardId]!.AreaType === EBlockAreaType.Chessboard)
      return !this.board.checkIsShow(block);
    return moveOutAreaBlocks.some((column) => column.slice(0, -1).includes(block.cardId));
  }

  private apply(item: ECrushModeItemType): UseItemResult {
    if (item === ECrushModeItemType.CancelBlock) return this.cancel();
    return item === ECrushModeItemType.RandomBlocks ? this.shuffleTypes() : this.moveOut();
  }

  private moveOut(): UseItemResult {
    const { rules } = this;
    const ids = rules.crushAreaBlocks.splice(0, MaxBlockCanRemove);
    if (ids.length === 0) return { resultType: EUseItemResultType.NoBlockCanRemove };
    rules.clearLatestInsertBlockInfo();
    for (const [column, id] of ids.entries()) {
      rules.allBlockRuntimeData[id]!.AreaType = EBlockAreaType.RemoveArea;
      rules.moveOutAreaBlocks[column]!.push(id);
    }
    return { resultType: EUseItemResultType.Success, RemoveItemResult: ids };
  }

  private cancel(): UseItemResult {
    const id = this.rules.cancelBlock();
    const block = this.rules.allBlockRuntimeData[id];
    if (!block) return { resultType: EUseItemResultType.NoBlockCanCanceled };
    if (block.AreaType === EBlockAreaType.Chessboard) this.board.putBack(this.board.blocks[id]!);
    return { resultType: EUseItemResultType.Success, CanceledBlock: id };
  }

  /** Uses the order and the draws of the classic board, on which the solver proved the deal. */
  private shuffleTypes(): UseItemResult {
    const ids = this.board.remaining.map(({ cardId }) => cardId);
    const changed = this.rules.useRandomItem(this.board.mapXorShift, ids)!;
    return { resultType: EUseItemResultType.Success, typeChangedBlockList: this.tell([...changed.keys()]) };
  }

  /** Shuffles the types of the colour-changing blocks, and gives their ids. */
  private swapColors(): number[] {
    const blocks = this.board.remaining
      .filter(({ metaType }) => metaType === EBlockMetaType.ColorChangedWhenCrush)
      .map(({ cardId }) => this.rules.allBlockRuntimeData[cardId]!);
    if (blocks.length < 2) return [];
    const types = blocks.map(({ type }) => type);
    shuffle(types, this.board.mapXorShift);
    for (const [index, block] of blocks.entries()) block.type = types[index]!;
    return blocks.map(({ blockId }) => blockId);
  }

  /** Reveals the faces on which only free blocks lie. That is a tap ahead, so that no face has to wait for the net. */
  private reveal(): number[] {
    const isBuried = (block: BlockNode) =>
      this.rules.allBlockRuntimeData[block.cardId]!.AreaType === EBlockAreaType.Chessboard &&
      !this.board.checkIsShow(block);
    const ids = [...this.secrets].filter(([, above]) => !above.some(isBuried)).map(([id]) => id);
    for (const id of ids) this.secrets.delete(id);
    return ids;
  }

  private tell(ids: readonly number[]): BlockTypeChange[] {
    return ids
      .filter((id) => !this.secrets.has(id))
      .map((blockId) => ({ blockId, blockType: this.rules.allBlockRuntimeData[blockId]!.type }));
  }
}
