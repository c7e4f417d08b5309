import { TEvent } from '#core/events/t-event';
import { rnd } from '#core/random';
import { type Node, stopTweens } from '#engine';
import type { BlockNode } from '#rules/block';
import { type BlockRuntimeData, InvalidBlockId } from '#rules/shared-index';
import { BEFORE_HIDDEN, BlockPrefab, ChangeRandNum } from '../board/block-prefab';
import { SCALE } from '../board/crush-area';

/** Seconds that a block must rest in its slot before it can vanish. */
export const BlockStableInCrushAreaDelta = 0.05;

/** A block of the confirmed game. It looks and feels like any other, and is known by its id in the server's state. */
export class CrushBlock extends BlockPrefab {
  /** Sent when any block was tapped. */
  static readonly clickedEvent = new TEvent<[blockId: number]>();

  /** Seconds that it still has to rest in its slot; below 0 it has settled. */
  stableInCrushArea = BlockStableInCrushAreaDelta;

  get blockId(): number {
    return this.block.cardId;
  }

  set isShowLight(isShown: boolean) {
    this.look.showFace(isShown);
  }

  getIsOccluded(): boolean {
    return !this.checkIsLight;
  }

  /** Lets the shade fade in or out, or changes it at once while the level is built. */
  refreshOccludeState(isCovered: boolean, atOnce = false): void {
    this.setStatus(!isCovered);
    if (atOnce) this.look.skipFade(!isCovered);
  }

  enableInteractive(isOn: boolean): void {
    this.isChoosed = !isOn;
    this.node.takesTaps = isOn;
  }

  /** Tells that the block was tapped. It lies down again, unless a listener takes it. */
  announce(): void {
    this.reductionBlock();
    CrushBlock.clickedEvent.emit(this.blockId);
  }

  /** Shows the face of the type that the block has now. */
  setBlockImage(): void {
    this.look.type = this.block.type;
    this.look.refresh();
  }

  /** Hands the block over to the crush area, which moves it to its slot. */
  enter(crushArea: Node, seconds: number): void {
    this.rest();
    this.changeTo(crushArea, false);
    this.stableInCrushArea = BlockStableInCrushAreaDelta;
    this.restScale = SCALE;
    this.scaleTo(SCALE, seconds);
  }

  /** Stops and hides the block, and takes its id away. */
  reset(): void {
    this.rest();
    stopTweens(this.node);
    this.node.scale = this.restScale;
    this.stableInCrushArea = BlockStableInCrushAreaDelta;
    this.look.block = { ...this.block, cardId: InvalidBlockId };
    this.refreshOccludeState(false, true);
    this.look.enabled = false;
  }

  /** Lets faces of these types roll past before the block's own: in their order if `fast`, else by chance. */
  playRandomBlockAnimate(types: readonly number[], fast = false): void {
    const faceAt = (place: number): number => types[fast ? place % types.length : rnd(0, types.length - 1)]!;
    const before = Array.from({ length: fast ? ChangeRandNum : BEFORE_HIDDEN }, (_, place) => faceAt(place));
    this.look.runFaces(before, faceAt(0), fast ? 0.7 : 1, () => {});
  }
}

/** Converts a block of the server's state for the board's views. */
export function nodeOfBlock(block: BlockRuntimeData): BlockNode {
  const { blockId, type, colNum, rowNum, layerNum, moldType, metaType, metaData } = block;
  return { id: `${blockId}`, cardId: blockId, type, rolNum: colNum, rowNum, layerNum, moldType, metaType, metaData };
}
