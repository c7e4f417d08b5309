import { type Box, type Page, type Picture, Sheet } from '#engine';

/** Free parts that are no wider or no higher than this aren't used. */
const TOO_SMALL = 10;

/** A part of the atlas: free, taken by a picture, or split into others. */
export interface Rect extends Readonly<Box> {
  readonly parent: Rect | null;
  parts: Rect[];
  /** 1 when a picture is there, or how many of its parts are in use. */
  used: number;
}

const rect = (x: number, y: number, width: number, height: number, parent: Rect | null): Rect => ({
  x,
  y,
  width,
  height,
  parent,
  parts: [],
  used: 0,
});

/** Draws pictures of any size onto one sheet while the game runs, and gives their room to others when they go. */
export class Atlas {
  readonly sheet: Sheet;
  readonly rootRect: Rect;
  freeRects: Rect[];
  private readonly taken = new Set<Rect>();

  constructor(
    width: number,
    height: number,
    /** Clear pixels to the right of each picture and below it. */
    private readonly padding = 2,
    /** Clear pixels at the left and the upper edge. */
    border = 2,
  ) {
    this.sheet = new Sheet(width, height).addRef();
    this.rootRect = rect(border, border, width + padding - 2 * border, height + padding - 2 * border, null);
    this.freeRects = [this.rootRect];
  }

  get isEmpty(): boolean {
    return this.taken.size === 0;
  }

  /** Draws a picture where it fits best, if need be in another size. Gives its place, or nothing when there is none. */
  insert(picture: Picture | Page, width = picture.width, height = picture.height): Rect | null {
    const root = this.rootRect;
    // A picture that is larger than the sheet both ways gets an empty sheet for itself, and loses what doesn't fit.
    const isHuge = this.isEmpty && width > root.width && height > root.height;
    const place = isHuge ? this.find(root.width, root.height) : this.find(width + this.padding, height + this.padding);
    if (!place) return null;
    this.taken.add(place);
    for (let each: Rect | null = place; each && each.used++ === 0; ) each = each.parent;
    this.sheet.draw(picture, isHuge ? 0 : place.x, isHuge ? 0 : place.y, width, height);
    return place;
  }

  /** Gives a place back and joins it with the free ones around it. */
  delete(place: Rect): void {
    if (!this.taken.delete(place)) return;
    let freed: Rect | null = null;
    for (let each: Rect | null = place; each && --each.used === 0; each = each.parent) {
      const { parts } = each;
      this.freeRects = this.freeRects.filter((free) => !parts.includes(free));
      each.parts = [];
      freed = each;
    }
    if (freed) this.offer(freed);
  }

  /** Gives every place back. */
  reset(): void {
    for (const place of this.taken) this.delete(place);
  }

  destroy(): void {
    this.sheet.decRef();
  }

  private find(width: number, height: number): Rect | null {
    const fitting = this.freeRects.filter((free) => free.width >= width && free.height >= height);
    if (fitting.length === 0) return null;
    const best = fitting.reduce((one, other) => (areaOf(other) < areaOf(one) ? other : one));
    this.freeRects.splice(this.freeRects.indexOf(best), 1);
    return best.width === width && best.height === height ? best : this.split(best, width, height);
  }

  /** Cuts a corner off a free part: what is left is a strip beside it and one below both. */
  private split(whole: Rect, width: number, height: number): Rect {
    const { x, y } = whole;
    const corner = rect(x, y, width, height, whole);
    const below = rect(x, y + height, whole.width, whole.height - height, whole);
    const beside = rect(x + width, y, whole.width - width, height, whole);
    whole.parts = [corner, below, beside];
    this.offer(below);
    this.offer(beside);
    return corner;
  }

  private offer(free: Rect): void {
    if (free === this.rootRect || (free.width > TOO_SMALL && free.height > TOO_SMALL)) this.freeRects.push(free);
  }
}

const areaOf = ({ width, height }: Rect): number => width * height;
