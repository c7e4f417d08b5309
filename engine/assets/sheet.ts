import { GlTextureSystem, glUploadImageResource, type TextureSource } from 'pixi.js';
import { clock } from '../engine';
import type { Box } from '../geometry';
import { machine } from '../machine/machine';
import { Page, type Picture } from './picture';

/** The areas of sheets that have changed, until the graphics card gets them. In pixels. */
const changes = new WeakMap<TextureSource, Box[]>();

// PixiJS would send a whole sheet after each change, which takes longer than a frame on a phone.
GlTextureSystem.uploadExtensions.sheet = {
  id: 'sheet',
  upload(source, texture, gl, version) {
    if (texture.width !== source.pixelWidth || texture.height !== source.pixelHeight) {
      glUploadImageResource.upload(source, texture, gl, version);
    } else {
      for (const { x, y, width, height } of changes.get(source) ?? []) {
        const part = machine().createCanvas(width, height);
        part.getContext('2d')!.drawImage(source.resource, -x, -y);
        gl.texSubImage2D(texture.target, 0, x, y, texture.format, texture.type, part);
      }
    }
  },
};

/** A page that is drawn while the game runs: many small pictures on it are shown as fast as one. */
export class Sheet extends Page {
  private readonly pen: CanvasRenderingContext2D;

  constructor(width: number, height: number, scale = 1) {
    const canvas = machine().createCanvas(width * scale, height * scale);
    super(canvas, scale);
    this.source.uploadMethodId = 'sheet';
    this.pen = canvas.getContext('2d')!;
    this.pen.scale(scale, scale);
  }

  /** Draws a picture or a whole page in place of what was there, in its own size or stretched to another one. */
  draw(what: Picture | Page, x: number, y: number, width = what.width, height = what.height): void {
    this.clear({ x, y, width, height });
    this.paint(what, { x, y, width, height });
  }

  /** Stretches a mask over an area, and clears what lies outside the mask's shape. */
  keepInside(mask: Picture, area: Box): void {
    const { pen } = this;
    pen.save();
    pen.beginPath();
    pen.rect(area.x, area.y, area.width, area.height);
    pen.clip();
    pen.globalCompositeOperation = 'destination-in';
    this.paint(mask, area);
    pen.restore();
    this.change(area);
  }

  clear(area: Box = { x: 0, y: 0, width: this.width, height: this.height }): void {
    this.pen.clearRect(area.x, area.y, area.width, area.height);
    this.change(area);
  }

  /** What is drawn there now: red, green, blue and opacity of each pixel, row by row. */
  read({ x, y, width, height }: Box): Uint8ClampedArray {
    const { scale } = this;
    return this.pen.getImageData(x * scale, y * scale, width * scale, height * scale).data;
  }

  protected override free(): void {
    super.free();
    // The pixels are freed at once, even if somebody still refers to the sheet.
    Object.assign(this.pen.canvas, { width: 1, height: 1 });
  }

  private paint(what: Picture | Page, { x, y, width, height }: Box): void {
    const [page, left, top] = what instanceof Page ? [what, 0, 0] : [what.page, what.x, what.y];
    const [fromX, fromY, fromWidth, fromHeight] = [left, top, what.width, what.height].map((each) => each * page.scale);
    this.pen.drawImage(page.source.resource, fromX!, fromY!, fromWidth!, fromHeight!, x, y, width, height);
  }

  /** Notes that an area has changed. The graphics card gets all changes of a frame at once. */
  private change({ x, y, width, height }: Box): void {
    const { source, scale } = this;
    const left = Math.max(0, Math.floor(x * scale));
    const top = Math.max(0, Math.floor(y * scale));
    const right = Math.min(source.pixelWidth, Math.ceil((x + width) * scale));
    const bottom = Math.min(source.pixelHeight, Math.ceil((y + height) * scale));
    if (right <= left || bottom <= top) return;
    const known = changes.get(source);
    if (!known) {
      clock.once('paint', () => {
        source.update();
        changes.delete(source);
      });
    }
    changes.set(source, [...(known ?? []), { x: left, y: top, width: right - left, height: bottom - top }]);
  }
}
