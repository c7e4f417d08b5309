import { Log } from '#core/log';
import { BlockCrushNum, InvalidBlockId } from '#rules/shared-index';
import { moveSpeed, SCALE, slotAt } from '../board/crush-area';
import { BlockStableInCrushAreaDelta, type CrushBlock } from './crush-block';

/** Blocks that are this near to their slot count as being there. */
const NEAR = 0.001;

/** The blocks in the crush area. The state drops a triple at once. Here it stays until its blocks have come to rest. */
export class SlotRow {
  /** In slot order. */
  private crushAreaBlocks: CrushBlock[] = [];

  constructor(
    /** Whether the block has vanished in the state. */
    private readonly isCrushed: (view: CrushBlock) => boolean,
    private readonly crushThreeBlocks: (triple: CrushBlock[]) => void,
  ) {}

  /** Puts blocks into their slots without a flight. */
  fill(views: readonly CrushBlock[]): void {
    this.crushAreaBlocks = [...views];
    for (const [slot, view] of views.entries()) view.node.set({ ...slotAt(slot), scale: SCALE });
  }

  /** Puts a block behind another one, or first. */
  insert(view: CrushBlock, afterId: number): void {
    const slot = this.crushAreaBlocks.map(({ blockId }) => blockId).lastIndexOf(afterId);
    Log.Assert(slot >= 0 || afterId === InvalidBlockId, `竟然找不到砖块${afterId}在消除区域上的位置, 这是大 bug???`);
    this.crushAreaBlocks.splice(slot + 1, 0, view);
  }

  remove(blockIds: readonly number[]): void {
    this.crushAreaBlocks = this.crushAreaBlocks.filter(({ blockId }) => !blockIds.includes(blockId));
  }

  /** Runs one frame. True while anything moves or settles. */
  update(seconds: number): boolean {
    const row = this.crushAreaBlocks;
    let hasMoved = false;
    for (const [slot, view] of row.entries()) hasMoved = move(view, slot, seconds) || hasMoved;
    for (let slot = 0; slot + BlockCrushNum <= row.length; ) {
      if (this.isTriple(row.slice(slot, slot + BlockCrushNum))) {
        this.crushThreeBlocks(row.splice(slot, BlockCrushNum));
        hasMoved = true;
      } else slot++;
    }
    return hasMoved || !row.every(hasSettled);
  }

  /** A fourth block of the type may lie beside the triple, and has to stay. */
  private isTriple(views: readonly CrushBlock[]): boolean {
    return views.every((view) => view.look.type === views[0]!.look.type && hasSettled(view) && this.isCrushed(view));
  }
}

const hasSettled = (view: CrushBlock): boolean => view.stableInCrushArea < 0;

/** Takes a view a step towards its slot, or lets it settle there. True when it has moved. */
function move(view: CrushBlock, slot: number, seconds: number): boolean {
  const { node } = view;
  const { x, y } = slotAt(slot);
  const distance = Math.hypot(x - node.x, y - node.y);
  const part = (moveSpeed * seconds) / distance;
  if (part < 1) {
    view.stableInCrushArea = BlockStableInCrushAreaDelta;
    node.setPosition(node.x + (x - node.x) * part, node.y + (y - node.y) * part);
    return true;
  }
  if (distance > NEAR && node.y !== y) view.land();
  node.setPosition(x, y);
  if (!hasSettled(view)) view.stableInCrushArea -= seconds;
  return distance > NEAR;
}
