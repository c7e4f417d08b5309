import { clock } from '../engine';
import type { Box } from '../geometry';
import { machine } from '../machine/machine';
import { Page, type Picture } from './picture';

/** A page that is drawn while the game runs: many small pictures on it are shown as fast as one. */
export class Sheet extends Page {
  private readonly pen: CanvasRenderingContext2D;
  private changed = false;

  constructor(width: number, height: number, scale = 1) {
    const canvas = machine().createCanvas(width * scale, height * scale);
    super(canvas, scale);
    this.pen = canvas.getContext('2d')!;
    this.pen.scale(scale, scale);
  }

  /** Draws a picture or a whole page in place of what was there, in its own size or stretched to another one. */
  draw(what: Picture | Page, x: number, y: number, width = what.width, height = what.height): void {
    const [page, left, top] = what instanceof Page ? [what, 0, 0] : [what.page, what.x, what.y];
    const pixels = page.source.resource as CanvasImageSource;
    const { scale } = page;
    this.pen.clearRect(x, y, width, height);
    this.pen.drawImage(pixels, left * scale, top * scale, what.width * scale, what.height * scale, x, y, width, height);
    this.change();
  }

  clear(area: Box = { x: 0, y: 0, width: this.width, height: this.height }): void {
    this.pen.clearRect(area.x, area.y, area.width, area.height);
    this.change();
  }

  /** What is drawn there now: red, green, blue and opacity of each pixel, row by row. */
  read({ x, y, width, height }: Box): Uint8ClampedArray {
    const { scale } = this;
    return this.pen.getImageData(x * scale, y * scale, width * scale, height * scale).data;
  }

  /** However much is drawn in a frame, the pixels go to the screen's memory once. */
  private change(): void {
    if (this.changed) return;
    this.changed = true;
    clock.once('afterUpdate', () => {
      this.changed = false;
      if (this.isValid) this.source.update();
    });
  }
}
