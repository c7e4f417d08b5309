import { Log } from '#core/log';
import { Node, stage, stopTweens, tween } from '#engine';
import {
  type BlockRuntimeData,
  type BlockTypeChange,
  type CrushGameStateOperate,
  type CrushMapInfo,
  EBlockAreaType,
  EBlockMoldType,
} from '#rules/shared-index';
import { BoardAreas, boardAreas } from '../board/board-areas';
import { isBlockOccluded, isOnBoard } from './covers';
import { CrushBlock, nodeOfBlock } from './crush-block';
import { SlotRow } from './slot-row';

/** Seconds in which a block takes the size of another area. Flights take as long, except to the crush area. */
const CHANGE = 0.2;

/** A level as it is shown. */
interface Level {
  gameState: CrushGameStateOperate;
  crushMapInfo: CrushMapInfo;
  /** By block id. Blocks that were gone when the level was built have no view. */
  blockComponentArray: CrushBlock[];
  /** Holds the blocks on the board. */
  area: Node;
}

/** Shows the state of a confirmed match, and keeps its views in step with it. It decides nothing. */
export class MatchBoard extends BoardAreas {
  private level: Level | undefined;
  /** The level that is being built, while the last one is still visible. */
  private coming: Level | undefined;
  private readonly slide = { x: 0 };
  private readonly row = new SlotRow(
    ({ blockId }) => this.blocks[blockId]!.AreaType === EBlockAreaType.Crushed,
    (triple) => {
      this.crushArea.crush(triple);
      this.bounceTray();
    },
  );

  protected override onLoad(): void {
    super.onLoad();
    this.chessboard.tapped = (view) => (view as CrushBlock).announce();
  }

  protected override onEnable(): void {
    this.adaptScreen();
    this.fadeCrushArea(0, 255);
  }

  // ---------------------------------------------------------------- building

  /** Builds a level, one block with each step. It replaces the visible level only when it is complete. */
  *createBlocks(gameState: CrushGameStateOperate, crushMapInfo: CrushMapInfo, offset: number, hideFaces = false) {
    const blocks = gameState.allBlockRuntimeData;
    const nodes = blocks.map(nodeOfBlock);
    const area = this.chessboard.prepare(nodes, crushMapInfo.widthNum);
    const level: Level = { gameState, crushMapInfo, blockComponentArray: [], area };
    this.coming = level;
    for (const block of [...blocks].sort(inDrawingOrder)) {
      const id = block.blockId;
      if (block.AreaType === EBlockAreaType.Invalid) Log.Error('砖块数据异常', block);
      if (block.AreaType === EBlockAreaType.Crushed) continue;
      level.blockComponentArray[id] = this.chessboard.createBlock(nodes[id]!, area, CrushBlock);
      yield;
      if (this.coming !== level) return area.destroy();
    }
    this.show(level, hideFaces);
    area.y = offset / this.chessboard.node.scale;
  }

  /** Removes the level with all its blocks. */
  clear(): void {
    this.level = undefined;
    this.coming = undefined;
    this.isNarrow = false;
    this.row.fill([]);
    this.clearAreas();
    stopTweens(this.slide);
    this.chessboard.node.x = 0;
  }

  private show(level: Level, hideFaces: boolean): void {
    const { crushAreaBlocks, moveOutAreaBlocks } = level.gameState;
    this.level = level;
    this.clearAreas();
    this.chessboard.show(level.area);
    this.isNarrow ||= moveOutAreaBlocks.flat().length > 0;
    this.adaptScreen();
    const inSlots = crushAreaBlocks.map(this.viewOf);
    for (const view of inSlots) view.enter(this.crushArea.node, 0);
    this.row.fill(inSlots);
    this.refreshAndEnableInteractive(hideFaces, true);
  }

  /** Updates which blocks are covered, show a face and take taps. Blocks that were moved out go to their column. */
  private refreshAndEnableInteractive(hideFaces = false, atOnce = false): void {
    const { blocks } = this;
    const columns = this.level!.gameState.moveOutAreaBlocks;
    const buried = columns.flatMap((column) => column.slice(0, -1));
    for (const block of blocks) {
      if (block.AreaType === EBlockAreaType.Crushed) continue;
      const view = this.viewOf(block.blockId);
      const isCovered = isOnBoard(block) ? isBlockOccluded(blocks, block) : buried.includes(block.blockId);
      view.refreshOccludeState(isCovered, atOnce);
      view.isShowLight = !hidesFace(block) || !(isCovered || hideFaces);
      view.enableInteractive(!isCovered && block.AreaType !== EBlockAreaType.CrushArea);
    }
    this.moveOutArea.update(
      columns.map((column) => column.map(this.viewOf)),
      atOnce ? 0 : CHANGE,
    );
  }

  // ---------------------------------------------------------------- what the state has done

  /** Sends a tapped block to the slot behind another block. */
  take(blockId: number, afterId: number): void {
    const view = this.viewOf(blockId);
    view.enter(this.crushArea.node, CHANGE);
    this.row.insert(view, afterId);
    this.refreshAndEnableInteractive();
  }

  /** One frame of the crush area. True while anything in it moves or settles. */
  updateAndCrushBlock(seconds: number): boolean {
    return this.row.update(seconds);
  }

  /** Gives blocks other types. With `waitsForRotation`, those on the board keep their faces until they circle. */
  changeTypes(changes: readonly BlockTypeChange[], waitsForRotation = false): void {
    for (const { blockId, blockType } of changes) {
      const view = this.level!.blockComponentArray[blockId];
      if (!view?.isValid) continue;
      view.block.type = blockType;
      if (!waitsForRotation || !isOnBoard(this.blocks[blockId]!)) view.setBlockImage();
    }
  }

  playMoveOut(blockIds: readonly number[]): void {
    this.row.remove(blockIds);
    this.refreshAndEnableInteractive();
    this.narrow();
  }

  playCancelBlock(blockId: number): void {
    const order = this.onBoard.indexOf(this.viewOf(blockId));
    this.row.remove([blockId]);
    if (order >= 0) this.chessboard.takeBack(this.viewOf(blockId), order, CHANGE);
    this.refreshAndEnableInteractive();
  }

  /** Resolves when all blocks are back, with their new faces. */
  beganRotateBlockForRandomItem(): Promise<void> {
    return new Promise((resolve) => this.chessboard.rotate(this.onBoard, resolve));
  }

  // ---------------------------------------------------------------- beginnings and ends

  /** Resolves when every block has landed. */
  playFirstLevelStartAnimation(): Promise<void> {
    this.level!.area.y = 0;
    return new Promise((resolve) => {
      this.chessboard.rainDown(this.onBoard, (view) => this.playRandomBlockAnimate(view), resolve);
    });
  }

  /** The board comes in from the right, with whatever is built on it meanwhile. */
  async playSecondLevelStartAnimation(): Promise<void> {
    const { slide } = this;
    const onStep = (): void => {
      this.chessboard.node.x = slide.x;
    };
    slide.x = stage.visible.width;
    onStep();
    await tween(slide, this).to(1, { x: 0 }, { easing: 'quadOut', onStep }).start();
  }

  playBlockRandomAnimates(): void {
    for (const view of this.onBoard) this.playRandomBlockAnimate(view);
  }

  /** Called when the game is won. */
  hideCrushArea(): void {
    this.fadeCrushArea(255, 0, 0.3);
  }

  /** Shows the hidden face of a free block, after others have rolled past. */
  private playRandomBlockAnimate(view: CrushBlock): void {
    if (hidesFace(view.block) && !view.getIsOccluded()) {
      view.playRandomBlockAnimate(this.level!.crushMapInfo.allBlockType);
    }
  }

  private get blocks(): readonly BlockRuntimeData[] {
    return this.level!.gameState.allBlockRuntimeData;
  }

  private get onBoard(): CrushBlock[] {
    const blocks = this.blocks.filter(isOnBoard).sort(inDrawingOrder);
    return blocks.map(({ blockId }) => this.viewOf(blockId));
  }

  private readonly viewOf = (blockId: number): CrushBlock => this.level!.blockComponentArray[blockId]!;
}

/** Within a layer each row lies on the lower edge of the one before. */
const inDrawingOrder = (a: BlockRuntimeData, b: BlockRuntimeData): number =>
  a.layerNum - b.layerNum || a.rowNum - b.rowNum || a.colNum - b.colNum;

const hidesFace = ({ moldType }: { moldType: number }): boolean => moldType === EBlockMoldType.randomTypeShow;

export function matchBoard(parent: Node): MatchBoard {
  const node = parent.addChild(new Node('match-board'));
  return node.add(MatchBoard, boardAreas(node));
}
