import { reportFatalError } from '#core/analytics/analytics';
import { Audio } from '#core/sound/audio';
import { Component, type Node, type Particles, stopTweens, tween } from '#engine';
import type { UiButton } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import { type Board, type Cell, ways, type ZandorMoveDirection } from '../rules/cells';
import { blockConstant } from './geometry';
import type { TileCallbacks } from './tile-touch';
import { type ZandorItem, zandorItem } from './zandor-item';
import type { ZandorResMgr } from './zandor-res-mgr';

const { itemWidth, itemHeight } = blockConstant;

/** How much larger the tray is than its cells. */
const RIM = { width: 30, height: 50.5 };
/** Small boards are scaled up to this width. */
const WIDTH = 690;
/** The opacity of the shade over the wallpaper. */
const SHADE = 150;
const CHOSEN = 1.15;
/** Seconds that a refused slide takes. */
const BOUNCE = 0.1;

/** The tray with its tiles. `ZandorMgr` tells it what to show. */
export class BoardView extends Component {
  /** The tray. Its layers follow its size. */
  chessboard!: Node;
  itemContainer!: Node;
  wallpaper!: Node;
  wallpaperMask!: Node;
  /** Darkens the board and blocks its other tiles while the candidates lie in `highlightContainer`. */
  highlightBox!: Node;
  highlightContainer!: Node;
  /** Holds the tile that the player chooses a partner for. It stays bright, and is a little larger. */
  chosenBox!: Node;
  highlightBtn!: UiButton;
  /** The row and the column where a drag would land. They share a parent. */
  moveIndicateX!: Node;
  moveIndicateY!: Node;
  moveParticle!: Particles;
  eliminateParticles!: Particles[];
  resLoadMgr!: ZandorResMgr;

  /** The tiles by the ids of their cells. */
  protected readonly tiles = new Map<number, ZandorItem>();

  protected override onLoad(): void {
    this.hideHighlight();
    this.highlightBtn.onClick(() => this.highlightContainer.children.length <= 1 && this.hideHighlight());
  }

  restart(): void {
    this.tiles.clear();
  }

  moveTiles(direction: ZandorMoveDirection, cells: readonly Cell[], distance: number, dragged: Cell): void {
    for (const { id } of cells) {
      const tile = this.tiles.get(id);
      if (tile) tile.move(direction, distance);
      else reportFatalError({ payload: `[zandor] moveTiles 找不到砖块, id: ${id}, size: ${this.tiles.size}` });
    }
    const [leader] = this.viewsOf([dragged]);
    if (leader) this.moveParticle.node.set({ x: leader.node.x, y: leader.node.y, active: true });
  }

  moveEnd(): void {
    this.moveParticle.node.active = false;
  }

  clickEnd(): void {
    this.moveEnd();
  }

  /** Lets the tiles bump back after a refused slide. Returns how many seconds that takes. */
  blockHoming(cells: readonly Cell[], direction: ZandorMoveDirection): number {
    for (const tile of this.viewsOf(cells)) tile.resilience(direction);
    Audio.playAudioMusic('audio/sound/zandor/block-homing');
    return BOUNCE;
  }

  movingHoming(cells: readonly Cell[]): void {
    for (const tile of this.viewsOf(cells)) tile.movingHoming();
  }

  moveTilesBack(cells: readonly Cell[]): void {
    for (const cell of cells) this.tiles.get(cell.id)?.moveTileBack(cell);
  }

  eliminate(pair: readonly Cell[]): void {
    for (const [at, tile] of this.viewsOf(pair).entries()) {
      const sparks = this.eliminateParticles[at]!;
      tile.eliminate();
      this.scheduleOnce(() => {
        sparks.node.set({ ...tile.itemPos, active: true });
        sparks.restart();
      }, 0.1);
    }
    Audio.playAudioMusic('audio/sound/crush');
  }

  showHighlight(cells: readonly Cell[], chosen: Cell): void {
    this.highlightBox.active = true;
    for (const { node } of this.viewsOf(cells)) node.moveTo(this.highlightContainer);
    for (const { node } of this.viewsOf([chosen])) {
      node.moveTo(this.chosenBox);
      node.scale = CHOSEN;
    }
  }

  hideHighlight(): void {
    for (const tile of this.chosenBox.children) tile.scale = 1;
    for (const layer of [this.highlightContainer, this.chosenBox]) this.lowerFrom(layer);
    this.highlightBox.active = false;
  }

  showSameBlock(ids: readonly number[]): void {
    for (const id of ids) this.tiles.get(id)?.shakingAnim();
  }

  resetFlower(map: Board): void {
    this.wallpaperMask.active = true;
    for (const { id, blockId } of map.flat()) if (blockId !== undefined) this.tiles.get(id)?.resetFlower(blockId);
    Audio.playAudioMusic('audio/sound/random');
  }

  setMoveIndicatePos(steps: number, direction: ZandorMoveDirection, { x, y }: Cell): void {
    this.moveIndicateX.y = itemHeight * (y + ways[direction].y * steps);
    this.moveIndicateY.x = itemWidth * (x + ways[direction].x * steps);
    this.moveIndicateX.parent!.active = true;
  }

  hideMoveIndicate(): void {
    this.moveIndicateX.parent!.active = false;
  }

  /** Fits the tray to a board and fills it. Tiles and wallpaper are still invisible. */
  protected build(map: Board, callbacks: TileCallbacks, wallpaper: string): void {
    const [columns, rows] = [map[0]!.length, map.length];
    const [width, height] = [columns * itemWidth, rows * itemHeight];
    this.hideHighlight();
    this.itemContainer.destroyChildren();
    this.tiles.clear();
    this.chessboard.setSize(width + RIM.width, height + RIM.height);
    this.chessboard.scale = Math.max(1, WIDTH / this.chessboard.width);
    for (const cell of map.flat()) {
      const tile = zandorItem(this.itemContainer, `tile-${cell.id}`);
      tile.init(cell, callbacks, this.resLoadMgr);
      tile.node.zIndex = rows * columns - (cell.id - 1);
      this.tiles.set(cell.id, tile);
    }
    this.moveIndicateX.setSize(width, itemHeight);
    this.moveIndicateY.setSize(itemWidth, height);
    this.hideMoveIndicate();
    stopTweens(this.wallpaperMask);
    this.wallpaperMask.set({ opacity: SHADE, active: false });
    this.wallpaper.opacity = 0;
    // If the new wallpaper doesn't load, the last one mustn't stay.
    void showPicture(this.wallpaper, '');
    void showPicture(this.wallpaper, wallpaper);
  }

  protected showWallpaper(): void {
    this.wallpaper.opacity = 255;
    this.wallpaperMask.active = true;
  }

  protected uncoverWallpaper(): void {
    tween(this.wallpaperMask).to(0.5, { opacity: 0 }).start();
  }

  protected viewsOf(cells: readonly Pick<Cell, 'id'>[]): ZandorItem[] {
    return cells.flatMap(({ id }) => this.tiles.get(id) ?? []);
  }

  /** Puts the tiles that were lifted into a layer back among the others. */
  protected lowerFrom(layer: Node): void {
    for (const tile of [...layer.children]) tile.moveTo(this.itemContainer);
  }
}
