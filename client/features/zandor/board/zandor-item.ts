import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { Component, events, Node, type Playing, type Point, Sprite, stage, stopTweens, tween } from '#engine';
import { beginRotate } from '#ui/fly/rotate-block';
import { type Cell, hasTile, ways, type ZandorMoveDirection } from '../rules/cells';
import { blockConstant, homeOf, moved } from './geometry';
import { type TileCallbacks, TileTouch } from './tile-touch';
import type { ZandorResMgr } from './zandor-res-mgr';

/** The view of a cell: the tile on it, with its touches and animations. */
export class ZandorItem extends TileTouch {
  /** Everything that is visible of the tile. */
  box!: Node;
  bgSprite!: Sprite;
  blockSprite!: Sprite;
  itemPos!: Point;

  private blockResMgr!: ZandorResMgr;
  private removal: Playing | undefined;

  init(cell: Cell, callbacks: TileCallbacks, pictures: ZandorResMgr): void {
    this.listen(callbacks);
    this.blockResMgr = pictures;
    this.itemPos = homeOf(cell);
    this.box.opacity = 0;
    this.moveTileBack(cell);
  }

  /** Shows a tile of this kind that takes no touches. The guide's hand drags it along. */
  ghost(kind: number | undefined, pictures: ZandorResMgr): void {
    this.blockResMgr = pictures;
    this.setBlockId(kind);
  }

  setBlockId(kind: number | undefined): void {
    const pictures = this.blockResMgr;
    this.box.active = kind !== undefined;
    this.bgSprite.picture = pictures.getBgImg();
    this.blockSprite.picture = kind === undefined ? null : pictures.getBlockImg(kind);
    if (kind === undefined || this.blockSprite.picture) return;
    reportTACommon('zandor_bug', { action: 104, desc: `bid:${kind},${pictures.getUrlKeys(kind)}` });
  }

  clear(): void {
    this.setBlockId(undefined);
  }

  /** Shows the tile that is now in the cell, or none. */
  moveTileBack(cell: Cell): void {
    this.removal?.finish();
    this.blockInfo = { ...cell };
    this.setBlockId(cell.blockId);
    this.movingHoming();
  }

  move(direction: ZandorMoveDirection, offset: number): void {
    this.node.set(moved(this.itemPos, direction, offset));
  }

  movingHoming(): void {
    this.node.set(this.itemPos);
  }

  /** The tile bumps back after a slide that led to nothing. */
  resilience(direction: ZandorMoveDirection): void {
    if (!hasTile(this.blockInfo)) return;
    const [x, y] = [-5 * ways[direction].x, 5 * ways[direction].y];
    stopTweens(this.box);
    const rest = { x: 0, y: 0 };
    tween(this.box).set(rest).to(0.01, { x, y }).to(0.02, { x: -x, y: -y }).to(0.01, rest).start();
  }

  eliminate(): void {
    this.blockInfo = { ...this.blockInfo, blockId: undefined };
    this.removal = tween(this.node)
      .to(0.1, { scale: 0 })
      .call(() => this.clear())
      .set({ scale: 1 })
      .start();
  }

  shakingAnim(): void {
    this.removal?.finish();
    stopTweens(this.node);
    tween(this.node)
      .set({ angle: 15 })
      .to(0.02, { angle: -20 })
      .to(0.04, { angle: 10 })
      .to(0.1, { angle: -5 })
      .to(0.1, { angle: 0 })
      .start();
  }

  /** The tile drops onto the board. The lowest and the highest tiles drop first, and those in the middle last. */
  licensingAnim(cells: number): void {
    const { id } = this.blockInfo;
    tween(this.box)
      .delay(0.02 * (id > cells / 2 ? cells - id : id))
      .set({ y: 30 })
      .to(0.1, { y: 0, opacity: 255 }, { easing: 'quartIn' })
      .start();
  }

  /** The tile whirls around, and comes back as another kind. */
  resetFlower(kind: number): void {
    const { width, height } = stage.visible;
    // This point is counted from the tray's middle, but used from its lower left corner. There it is near the middle.
    const centre = this.node.parent!.parent!.toLocal({ x: width, y: height * 0.8 });
    this.blockInfo = { ...this.blockInfo, blockId: kind };
    this.scheduleOnce(() => this.setBlockId(this.blockInfo.blockId), 0.5);
    beginRotate(this.node, centre, this.itemPos, () => events.emit(EMITKEY.HIDEMASKLAYER));
  }
}

/** Shrinks the daily game's tile until its face fills a cell. Its thick edge hangs into the cell below. */
const SCALE = 0.62;

export function zandorItem(parent: Node, name: string): ZandorItem {
  const node = parent.addChild(new Node({ name, width: blockConstant.itemWidth, height: blockConstant.itemHeight }));
  const box = node.addChild(new Node('box'));
  const sprite = (name: string, width: number, height: number, y = 0): Sprite =>
    box
      .addChild(new Node({ name, width: width * SCALE, height: height * SCALE, y: y * SCALE }))
      .add(Sprite, { autoSize: false });
  return node.add(ZandorItem, { box, bgSprite: sprite('bg', 120, 135, -10), blockSprite: sprite('face', 94, 94) });
}

/** Marks the back of a tile; it does nothing by itself. */
export class ZandorItemBack extends Component {}
