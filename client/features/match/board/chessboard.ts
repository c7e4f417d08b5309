import { EMITKEY } from '#core/events/emit-key';
import { Audio } from '#core/sound/audio';
import { Component, events, Node, type Point, stage, stopTweens, tween } from '#engine';
import { type BlockNode, minBlockNum } from '#rules/block';
import { BlockLook } from './block-look';
import { BlockPrefab } from './block-prefab';
import { rain } from './rain';

/** The size of a tile as it is drawn. Its lower edge is covered by the next row. */
const TILE = { width: 120, height: 135 };
/** The width of a full row of tiles. */
const WIDTH = 720;

/** Where the blocks of a level lie, layer upon layer. */
export class Chessboard extends Component {
  tapped!: (view: BlockPrefab) => void;
  /** Whether nothing lies on a block. */
  isFree!: (block: BlockNode) => boolean;

  private area = new Node('block-area');
  /** The distance between cells. A tile is eight cells wide. */
  private cell = 0;
  /** The scale of the tiles. */
  private tileScale = 1;
  /** The cells that the level takes up. */
  private rows = { first: 0, last: 0 };
  private columns = { first: 0, last: 0 };

  /** Lays out a level in place of the last one. The blocks come in the order in which they are drawn. */
  lay(blocks: readonly BlockNode[], widthNum: number): BlockPrefab[] {
    const area = this.prepare(blocks, widthNum);
    const views = blocks.map((block) => this.createBlock(block, area, BlockPrefab));
    this.show(area);
    return views;
  }

  /** Measures a level, and returns a node for its blocks. It is invisible until `show`. */
  prepare(blocks: readonly BlockNode[], widthNum: number): Node {
    this.cell = WIDTH / widthNum / minBlockNum;
    this.tileScale = WIDTH / widthNum / TILE.width;
    this.rows = spanOf(blocks.map(({ rowNum }) => rowNum));
    this.columns = spanOf(blocks.map(({ rolNum }) => rolNum));
    return new Node({ name: 'block-area', x: -WIDTH / 2 });
  }

  createBlock<View extends BlockPrefab>(block: BlockNode, area: Node, type: new () => View): View {
    const node = area.addChild(
      new Node({ name: `${block.cardId}`, ...TILE, scale: this.tileScale, ...this.slotOf(block) }),
    );
    const look = node.add(BlockLook, { block, type: block.type });
    look.conceal();
    return node.add<BlockPrefab>(type, { look, tapped: this.tapped, restScale: this.tileScale }) as View;
  }

  /** Shows a prepared level in place of the last one. */
  show(area: Node): void {
    this.area.destroy();
    this.area = area;
    this.node.addChild(area);
  }

  /** Makes the level as large as the room between two heights allows, in the middle of it. */
  fit(top: number, bottom: number, seconds: number): void {
    const { cell, tileScale, rows, columns } = this;
    const room = top - bottom;
    const height = (rows.last - rows.first) * cell + TILE.height * tileScale;
    const width = (columns.last - columns.first) * cell + TILE.width * tileScale;
    // Tiles are never larger than they were drawn.
    const scale = Math.min(room / height, (WIDTH - 20) / width, 1 / tileScale);
    const y = top + rows.first * cell * scale - (room - height * scale) / 2;
    stopTweens(this.node);
    if (seconds > 0) tween(this.node).to(seconds, { scale, y }, { easing: 'quadOut' }).start();
    else this.node.set({ scale, y });
  }

  /** Updates the blocks of the board, which are given in drawing order. Blocks that come back fly to their places. */
  update(views: readonly BlockPrefab[]): void {
    for (const [order, view] of views.entries()) {
      view.setStatus(this.isFree(view.block));
      if (view.node.parent !== this.area) this.takeBack(view, order, 0.15);
    }
  }

  /** Lets a block fly back to its place. `order` is the number of blocks that are drawn before it. */
  takeBack(view: BlockPrefab, order: number, seconds: number): void {
    view.changeTo(this.area, true);
    view.node.siblingIndex = order;
    view.goTo(this.slotOf(view.block), this.tileScale, seconds);
  }

  /** Nobody can touch anything until the blocks have rained down. */
  playInitBlockAnimate(views: readonly BlockPrefab[]): void {
    events.emit(EMITKEY.SHOWMASKLAYER, 3);
    this.rainDown(
      views,
      (view) => this.open(view),
      () => events.emit(EMITKEY.HIDEMASKLAYER, 3),
    );
  }

  /** The blocks fall from one screen above their places, those at the lower left first. */
  rainDown<View extends BlockPrefab>(views: readonly View[], landed: (view: View) => void, done: () => void): void {
    this.scheduleOnce(() => Audio.playAudioMusic('audio/sound/levelInit.mp3'), 0.3);
    let falling = views.length;
    const drops = views.map((view) => ({
      node: view.node,
      delay: 0.02 * (view.block.rolNum - this.columns.first + this.rows.last - view.block.rowNum),
      landed: () => {
        landed(view);
        if (--falling === 0) done();
      },
    }));
    rain(this.area, drops, stage.visible.height / this.node.scale);
  }

  /** The whole level comes in from the right. */
  slideIn(views: readonly BlockPrefab[]): void {
    events.emit(EMITKEY.SHOWMASKLAYER, 3);
    for (const view of views) this.open(view);
    Audio.playAudioMusic('audio/sound/blockRandom.mp3');
    this.area.x = stage.visible.width / this.node.scale;
    tween(this.area)
      .to(1, { x: -WIDTH / 2 }, { easing: 'quadOut' })
      .call(() => events.emit(EMITKEY.HIDEMASKLAYER, 11))
      .start();
  }

  /** Nobody can touch anything until the blocks have come back with their new types. */
  shuffle(views: readonly BlockPrefab[]): void {
    events.emit(EMITKEY.SHOWMASKLAYER, 4);
    this.rotate(views, () => events.emit(EMITKEY.HIDEMASKLAYER, 7));
  }

  /** The blocks circle the middle of the screen, and come back with the types that they have now. */
  rotate(views: readonly BlockPrefab[], done: () => void): void {
    const { y } = this.area.toLocal({ x: 0, y: stage.visible.height / 2 });
    let circling = views.length;
    const isBack = (): void => {
      if (--circling === 0) done();
    };
    for (const view of views) view.beginRotate({ x: WIDTH / 2, y }, this.slotOf(view.block), isBack);
    if (circling === 0) done();
  }

  clear(): void {
    this.unscheduleAll();
    stopTweens(this.area);
    this.area.destroyChildren();
  }

  /** The block is in its place: from now on the player can tap it. */
  private open(view: BlockPrefab): void {
    view.isChoosed = false;
    view.setStatus(this.isFree(view.block));
    view.reveal();
  }

  private slotOf({ rolNum, rowNum }: BlockNode): Point {
    const { cell, tileScale } = this;
    return {
      x: rolNum * cell + (TILE.width * tileScale) / 2,
      y: -rowNum * cell - (TILE.height * tileScale) / 2,
    };
  }
}

const spanOf = (cells: readonly number[]) => ({ first: Math.min(...cells), last: Math.max(...cells) });
