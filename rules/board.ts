import {
  type BlockNode,
  changesColour,
  EBlockMetaType,
  holdsPieces,
  isBlockTypeNeedRandomFormPool,
  isShuffleBlock,
  type LevelMap,
  minBlockNum,
} from './block';
import { shuffle } from './random-util';
import { XorShift } from './xor-shift';

/** Pieces that a gold block starts with. */
export const GoldBlockMaxPiecesCount = 4;

/** The same for a cake block. */
const CAKE_PIECES = 4;

/** The layered blocks of one level. Equal maps and seeds give the same types, drawn in the same order. */
export class Board {
  /** Deals and shuffles the types. The server repeats its draws, so nothing else may draw from it. */
  readonly mapXorShift: XorShift;
  /** Every block of the level by its `cardId`, also those that were taken. */
  readonly blocks: readonly BlockNode[];
  /** The same blocks by layer, row and column. The rules go through the board in this order. */
  private readonly ordered: readonly BlockNode[];
  private readonly lying: Set<BlockNode>;
  /** Which blocks each one covers, by `cardId`. */
  readonly below: readonly (readonly BlockNode[])[];
  /** How many blocks lie on each one, by `cardId`. */
  private readonly load: number[];

  constructor({ blockTypeData, levelData, goldBlockData }: LevelMap, seed: readonly number[]) {
    this.mapXorShift = new XorShift(seed);
    this.mapXorShift.random();
    const types = Object.entries(blockTypeData).flatMap(([type, triples]) => Array<number>(3 * triples).fill(+type));
    const pool = shuffle(types, this.mapXorShift);
    this.blocks = Object.values(levelData)
      .flatMap(({ list }) => list)
      .map((node, cardId) => {
        const { id, type, rolNum, rowNum, layerNum, moldType, metaType, metaData } = node;
        const dealt = isBlockTypeNeedRandomFormPool(node) ? (pool.pop() ?? 0) : type;
        return { id, type: dealt, rolNum, rowNum, layerNum, moldType, metaType, metaData, cardId };
      });
    this.ordered = [...this.blocks].sort(
      (a, b) => a.layerNum - b.layerNum || a.rowNum - b.rowNum || a.rolNum - b.rolNum,
    );
    this.lying = new Set(this.blocks);
    this.below = this.blocks.map((block) => this.blocks.filter((other) => covers(block, other)));
    this.load = this.blocks.map(() => 0);
    for (const { cardId } of this.below.flat()) this.load[cardId]!++;
    if (goldBlockData && goldBlockData.collectCount > 0) this.initGoldBlocks(goldBlockData.blockList[0]?.val);
    this.updateColorChangeBlockType();
  }

  private initGoldBlocks(type: number | undefined): void {
    for (const block of this.blocks) {
      if (block.type !== type) continue;
      block.metaType = EBlockMetaType.Gold;
      block.metaData = GoldBlockMaxPiecesCount;
    }
  }

  /**
   * Makes cakes of up to `budget` blocks: first of those of `firstType`, then of those of the last other type. The
   * client picks the first type at random, and no replay knows it. So cakes must change nothing that a replay sees.
   */
  initCakeBlocks(budget: number, firstType: number): void {
    const { remaining } = this;
    const secondType = remaining.findLast(({ type }) => type !== firstType)?.type;
    const wanted = [firstType, secondType].flatMap((each) => remaining.filter(({ type }) => type === each));
    for (const block of wanted.slice(0, budget)) {
      block.metaType = EBlockMetaType.Cake;
      block.metaData = CAKE_PIECES;
    }
  }

  /** The blocks that lie on the board, in board order. */
  get remaining(): BlockNode[] {
    return this.ordered.filter((block) => this.lying.has(block));
  }

  /** The blocks on the board that nothing covers. */
  get free(): BlockNode[] {
    return this.ordered.filter((block) => this.checkIsShow(block));
  }

  get count(): number {
    return this.lying.size;
  }

  get withPieces(): BlockNode[] {
    return this.blocks.filter(holdsPieces);
  }

  /** Whether it lies here and no block of a higher layer overlaps it. */
  checkIsShow(block: BlockNode): boolean {
    return this.load[block.cardId] === 0 && this.lying.has(block);
  }

  /** What becomes free when a block is taken. */
  freedBy({ cardId }: BlockNode): BlockNode[] {
    return this.below[cardId]!.filter((lower) => this.load[lower.cardId] === 1 && this.lying.has(lower));
  }

  deleteNode(block: BlockNode): void {
    if (!this.lying.delete(block)) return;
    for (const { cardId } of this.below[block.cardId]!) this.load[cardId]!--;
  }

  /** Puts a taken block back into its place. */
  putBack(block: BlockNode): void {
    this.lying.add(block);
    for (const { cardId } of this.below[block.cardId]!) this.load[cardId]!++;
  }

  /** Lets the colour-changing blocks swap their types, and returns these blocks. */
  updateColorChangeBlockType(): BlockNode[] {
    const changing = this.remaining.filter(changesColour);
    const types = changing.map(({ type }) => type);
    if (types.length > 1) shuffle(types, this.mapXorShift);
    changing.forEach((block, index) => {
      block.type = types[index]!;
    });
    return changing;
  }

  /**
   * Shuffles the types of all blocks but gold and colour-changing ones. False when there are no others. If `given` has
   * a type for each block, they get these in the order of their `cardId`. The generator draws its numbers in either
   * case.
   */
  shuffleTypes(given: readonly number[] = []): boolean {
    const blocks = this.remaining.filter(isShuffleBlock);
    const types = shuffle(
      blocks.map(({ type }) => type),
      this.mapXorShift,
    );
    if (given.length > 1 && given.length === blocks.length) {
      for (const [rank, block] of blocks.sort((a, b) => a.cardId - b.cardId).entries()) block.type = given[rank]!;
    } else for (const block of blocks) block.type = types.pop()!;
    return blocks.length > 0;
  }
}

function covers(upper: BlockNode, lower: BlockNode): boolean {
  return (
    upper.layerNum > lower.layerNum &&
    Math.abs(upper.rolNum - lower.rolNum) < minBlockNum &&
    Math.abs(upper.rowNum - lower.rowNum) < minBlockNum
  );
}
