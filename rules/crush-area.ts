import type { BlockNode } from './block';

/** With this many blocks outside complete triples the area is full. */
const failNumber = 7;

/** This many equal blocks side by side vanish together. */
const CrushMatchBlockCount = 3;

/** A block that an undo can take back. `moveOutKey` is the column that it came from. Without one it was the board. */
interface Taken {
  readonly block: BlockNode;
  readonly moveOutKey?: number;
}

/** The row of slots into which taken blocks go. */
export class CrushArea {
  /** In slot order. */
  readonly blocks: BlockNode[] = [];
  /** Blocks that entered since the last triple vanished, oldest first. */
  private cancelArray: Taken[] = [];
  /** The blocks that came to rest in their slots. */
  private readonly ready = new Set<BlockNode>();

  /** Inserts a block beside the last of its type. Without `from`, no undo can take it back. */
  insert(block: BlockNode, from?: Taken): void {
    this.blocks.splice(this.getNewPosit(block.type), 0, block);
    if (from) this.cancelArray.push(from);
  }

  /** Equal blocks stand together. If all blocks of a type are in complete triples, the next one goes to the end. */
  private getNewPosit(type: number): number {
    const types = this.blocks.map((block) => block.type);
    const count = types.filter((other) => other === type).length;
    return count % CrushMatchBlockCount === 0 ? types.length : types.lastIndexOf(type) + 1;
  }

  /** False when the block isn't here any more. */
  rest(block: BlockNode): boolean {
    const isHere = this.blocks.includes(block);
    if (isHere) this.ready.add(block);
    return isHere;
  }

  /** Complete triples, which vanish as soon as they rest. A fourth equal block belongs to the next one. */
  get triples(): BlockNode[][] {
    const found: BlockNode[][] = [];
    for (let slot = 0; slot + 2 < this.blocks.length; slot++) {
      const triple = this.blocks.slice(slot, slot + CrushMatchBlockCount);
      if (triple.some(({ type }) => type !== triple[0]!.type)) continue;
      found.push(triple);
      slot += 2;
    }
    return found;
  }

  get isThreeBlockCanCrush(): boolean {
    return this.triples.length > 0;
  }

  /** How many blocks are no part of a complete triple. */
  getCrushBlockNum(): number {
    return this.blocks.length - this.triples.length * CrushMatchBlockCount;
  }

  getBlockNumLeft(): number {
    return this.blocks.length;
  }

  get isFull(): boolean {
    return this.getCrushBlockNum() >= failNumber;
  }

  /** What hasn't come to rest yet. */
  get moving(): BlockNode[] {
    return this.blocks.filter((block) => !this.ready.has(block));
  }

  /** How many of the first three blocks are on their way, or wait to vanish. */
  get firstThreeBlockNonStopCount(): number {
    const waiting = this.triples.flat();
    return this.blocks.slice(0, 3).filter((block) => !this.ready.has(block) || waiting.includes(block)).length;
  }

  /** Takes the first triple at rest out of the row. */
  crush(): BlockNode[] | undefined {
    const triple = this.triples.find((blocks) => blocks.every((block) => this.ready.has(block)));
    if (triple) {
      this.remove(triple);
      this.clearCancel();
    }
    return triple;
  }

  /** Takes out the first three blocks, or all if there are fewer. */
  removeFirstThree(): BlockNode[] {
    const blocks = this.blocks.slice(0, 3);
    this.remove(blocks);
    this.clearCancel();
    return blocks;
  }

  /** Takes out the block that entered last. */
  cancelOneStep(): Taken | undefined {
    const taken = this.cancelArray.pop();
    if (taken) this.remove([taken.block]);
    return taken;
  }

  /** From now on no undo takes back the blocks that are here. */
  clearCancel(): void {
    this.cancelArray = [];
  }

  private remove(blocks: readonly BlockNode[]): void {
    for (const block of blocks) {
      this.blocks.splice(this.blocks.indexOf(block), 1);
      this.ready.delete(block);
    }
  }
}
