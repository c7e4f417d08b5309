import { reportFatalError } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { type Kind, Picture, type Point, Sheet } from '#engine';
import { LoadRemoteTexQueue } from './load-remote-tex-queue';

/** Clear pixels around each cell. */
const GAP = 2;

/** Says why a picture wasn't packed into an atlas. Reports tell it by the `code`. */
export class PackError extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message);
  }
}

/** Small pictures in equal cells of one sheet, each found by its name: players' heads, tiles of a board. */
export class PlayerHeadAtlas implements Kind<Picture> {
  private readonly sheet: Sheet;
  private readonly cells: Point[] = [];
  /** Numbers of cells; the last one is taken first. */
  private free: number[] = [];
  private readonly packed = new Map<string, { picture: Picture; cell: number }>();

  constructor(
    size: number,
    readonly cellSize: number,
    /** Pixels for one unit. */
    scale = 1,
  ) {
    this.sheet = new Sheet(size, size, scale).addRef();
    const step = cellSize + GAP;
    const across = Math.floor((size - 2 * GAP) / step);
    for (let cell = 0; cell < across * across; cell++) {
      this.cells.push({ x: (cell % across) * step + GAP, y: Math.floor(cell / across) * step + GAP });
    }
    this.reset();
  }

  get isValid(): boolean {
    return this.sheet.isValid;
  }

  get isEmpty(): boolean {
    return this.packed.size === 0;
  }

  /** @internal Makes the atlas a kind of pictures that `showPicture` knows: those of players, by their addresses. */
  async load(url: string): Promise<Picture> {
    return this.getDynamicAtlas(url) ?? LoadRemoteTexQueue.instance.load(url, this);
  }

  getDynamicAtlas(name: string): Picture | null {
    return this.packed.get(name)?.picture ?? null;
  }

  /**
   * Draws a picture into a free cell, unless there is one of that name. It must fit, or may be squeezed into the cell.
   * Throws a `PackError` when it isn't taken.
   */
  packToDynamicAtlasForBlock(name: string, picture: Picture, isSqueezed = false): Picture {
    const known = this.getDynamicAtlas(name);
    if (known) return known;
    const isLarge = picture.width > this.cellSize || picture.height > this.cellSize;
    if (picture.page instanceof Sheet) throw new PackError(1, '图集不支持套图集');
    if (isLarge && !isSqueezed) throw new PackError(2, '图集元素尺寸不能大于设定值');
    const cell = this.free.at(-1);
    if (cell === undefined) throw new PackError(31, '没有插入成功: 图集已满');
    if (!this.isValid) throw new PackError(32, '没有插入成功: 图集已释放');
    if (!picture.isValid) throw new PackError(35, '没有插入成功: 图片已释放');
    if (picture.width === 0) throw new PackError(36, '没有插入成功: 图片没有宽度');
    if (picture.height === 0) throw new PackError(38, '没有插入成功: 图片没有高度');
    const [width, height] = isLarge ? [this.cellSize, this.cellSize] : [picture.width, picture.height];
    const area = { ...this.cells[cell]!, width, height };
    try {
      this.sheet.draw(picture, area.x, area.y, width, height);
    } catch (error) {
      reportFatalError({ payload: `drawTextureAt失败:${error}` });
      throw new PackError(37, '没有插入成功: 绘制失败');
    }
    this.free.pop();
    const drawn = new Picture(this.sheet, area, picture.borders).addRef();
    this.packed.set(name, { picture: drawn, cell });
    return drawn;
  }

  /** Like `packToDynamicAtlasForBlock`, but returns null when the picture isn't taken. */
  packToDynamicAtlas(name: string, picture: Picture, isSqueezed = false): Picture | null {
    try {
      return this.packToDynamicAtlasForBlock(name, picture, isSqueezed);
    } catch (error) {
      Log.Error(name, error);
      return null;
    }
  }

  /** When no cell is free, gives up the oldest picture that nobody holds or waits for. */
  makeRoom(isAwaited: (name: string) => boolean): void {
    if (this.free.length > 0) return;
    const idle = [...this.packed].find(([name, { picture }]) => picture.refCount === 1 && !isAwaited(name));
    if (idle) this.deleteInnerTextureByPath(idle[0]);
  }

  /** Views that still show the picture will see the next one in its cell. */
  deleteInnerTextureByPath(name: string): void {
    const entry = this.packed.get(name);
    if (!entry) return;
    this.packed.delete(name);
    this.free.push(entry.cell);
    entry.picture.destroy();
  }

  deleteInnerTextureByIdx(cell: number): void {
    for (const [name, entry] of this.packed) if (entry.cell === cell) this.deleteInnerTextureByPath(name);
  }

  /** Where each picture is, for debugging. */
  getUrlMapKeys(): Record<string, Point> {
    const places = [...this.packed].map(([name, { cell }]) => [name.replace('block', ''), this.cells[cell]]);
    return Object.fromEntries(places);
  }

  reset(): void {
    for (const name of [...this.packed.keys()]) this.deleteInnerTextureByPath(name);
    this.free = this.cells.map((_, cell) => cell);
  }

  destroy(): void {
    this.reset();
    this.sheet.decRef();
  }
}
