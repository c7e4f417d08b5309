import type { Texture } from 'pixi.js';
import type { Borders, Picture } from '../assets/picture';
import type { Face } from '../face';
import type { Point } from '../geometry';
import { View } from '../view';
import { greyOf, type Painting, sectorOf } from './painting';

/** How a sprite shows only a part of its picture; `fillRange` says how much. */
interface Fill {
  way: 'horizontal' | 'vertical' | 'radial';
  /** Where the part begins: 0 is the left or lower edge, 1 the other one. On a circle 0 is right and 0.25 on top. */
  start?: number;
  /** What a radial fill turns around, as a part of the box; the middle if it isn't set. */
  centre?: Point;
}

/** A stretch of a picture or a box; all of it is 0 to 1. */
interface Span {
  from: number;
  to: number;
}

const WHOLE: Span = { from: 0, to: 1 };
const MIDDLE: Point = { x: 0.5, y: 0.5 };

/** Shows a picture in the box of its node. One with borders keeps its corners and stretches what is between them. */
export class Sprite extends View {
  /** Whether the node takes the picture's own size whenever it gets one. */
  autoSize = true;
  private shown: Picture | null = null;
  private colourless = false;
  private filling: Fill | null = null;
  private share = 1;
  /** What a radial fill leaves of the picture. */
  #sector: Painting | null = null;

  get picture(): Picture | null {
    return this.shown;
  }
  set picture(picture: Picture | null) {
    this.shown = picture;
    if (picture && this.autoSize) this.node.setSize(picture.width, picture.height);
    this.redraw();
  }

  /** Shows the picture without its colours, for things that can't be used now. */
  get grey(): boolean {
    return this.colourless;
  }
  set grey(grey: boolean) {
    if (this.colourless === grey) return;
    this.colourless = grey;
    this.redraw();
  }

  get fill(): Fill | null {
    return this.filling;
  }
  set fill(fill: Fill | null) {
    this.filling = fill;
    this.redraw();
  }

  /** The part that a fill shows: 1 is all; a negative one goes left, down or clockwise from the start. */
  get fillRange(): number {
    return this.share;
  }
  set fillRange(range: number) {
    if (this.share === range) return;
    this.share = range;
    this.redraw();
  }

  draw(face: Face): void {
    const { width, height } = this.node;
    if (!this.shown || width === 0 || height === 0) return;
    const { borders } = this.shown;
    const texture = this.colourless ? greyOf(this.shown.texture) : this.shown.texture;
    if (this.filling) this.drawFilled(face, texture, this.filling);
    else if (borders) this.drawSliced(face, texture, borders);
    else this.put(face, texture, WHOLE, WHOLE);
  }

  override _detached(): void {
    super._detached();
    this.#sector?.free();
  }

  private drawFilled(face: Face, texture: Texture, { way, start = 0, centre = MIDDLE }: Fill): void {
    const end = start + this.share;
    if (way === 'radial') {
      this.#sector = sectorOf(texture, centre, start, end, this.#sector);
      this.put(face, this.#sector.texture, WHOLE, WHOLE);
      return;
    }
    const from = Math.max(0, Math.min(start, end));
    const to = Math.min(1, Math.max(start, end));
    if (from >= to) return;
    if (way === 'horizontal') this.put(face, texture, { from, to }, WHOLE);
    // Pictures are read from the top, but a fill grows upwards.
    else this.put(face, texture, WHOLE, { from: 1 - to, to: 1 - from });
  }

  private drawSliced(face: Face, texture: Texture, { left, top, right, bottom }: Borders): void {
    const { width, height } = this.node;
    const rows = slices(top, bottom, texture.frame.height, height);
    for (const column of slices(left, right, texture.frame.width, width)) {
      for (const row of rows) this.put(face, texture, column.picture, row.picture, column.box, row.box);
    }
  }

  /** Shows a part of the texture in a part of the node's box. */
  private put(face: Face, texture: Texture, across: Span, down: Span, boxAcross = across, boxDown = down): void {
    const { node } = this;
    const quad = face.add(
      texture,
      (boxAcross.from - node.anchorX) * node.width,
      (boxDown.from + node.anchorY - 1) * node.height,
      (boxAcross.to - boxAcross.from) * node.width,
      (boxDown.to - boxDown.from) * node.height,
    );
    quad.tint = node.tint;
    if (across === WHOLE && down === WHOLE) return;
    const { width, height } = texture.frame;
    quad.crop(
      across.from * width,
      down.from * height,
      (across.to - across.from) * width,
      (down.to - down.from) * height,
    );
  }
}

/** Cuts one direction of a picture at its borders, which become smaller only where the box is too small for them. */
function slices(before: number, after: number, length: number, boxLength: number): { picture: Span; box: Span }[] {
  const scale = Math.min(1, boxLength / (before + after)) / boxLength;
  const picture = [0, before / length, 1 - after / length, 1];
  const box = [0, before * scale, 1 - after * scale, 1];
  // Borders that would meet get a sliver between them: the canvas renderer throws at a tinted part without a size.
  const least = 0.01 / length;
  return [0, 1, 2].map((i) => ({
    picture: { from: picture[i]!, to: Math.max(picture[i + 1]!, picture[i]! + least) },
    box: { from: box[i]!, to: box[i + 1]! },
  }));
}
