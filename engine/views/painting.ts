import { ImageSource, Rectangle, Texture } from 'pixi.js';
import type { Point } from '../geometry';
import { type Canvas, machine } from '../machine/machine';

type Brush = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;

/** A texture on a canvas of its own. Sizes are in design units, `sharpness` says how many pixels make one. */
export class Painting {
  readonly texture: Texture;
  private readonly canvas: Canvas;

  constructor(
    width: number,
    height: number,
    private readonly sharpness: number,
    paint: (brush: Brush) => void,
  ) {
    this.canvas = machine().createCanvas(Math.ceil(width * sharpness), Math.ceil(height * sharpness));
    const source = new ImageSource({ resource: this.canvas, resolution: sharpness });
    this.texture = new Texture({ source, frame: new Rectangle(0, 0, width, height) });
    this.paint(paint);
  }

  /** Paints something else on the same canvas. False if it has no room there. */
  repaint(width: number, height: number, paint: (brush: Brush) => void): boolean {
    const { source, frame } = this.texture;
    if (width > source.width || height > source.height) return false;
    frame.width = width;
    frame.height = height;
    this.texture.updateUvs();
    this.paint(paint);
    source.update();
    return true;
  }

  /** Frees the memory of the graphics card. If a face still shows the picture, it is sent there again. */
  free(): void {
    this.texture.source.unload();
  }

  private paint(paint: (brush: Brush) => void): void {
    const brush = this.canvas.getContext('2d')!;
    brush.setTransform(1, 0, 0, 1, 0, 0);
    brush.clearRect(0, 0, this.canvas.width, this.canvas.height);
    brush.scale(this.sharpness, this.sharpness);
    paint(brush);
  }
}

/** Draws a texture with its upper left corner at the origin. */
function drawTexture(brush: Brush, { source, frame }: Texture): void {
  const { x, y, width, height } = frame;
  const pixels = [x, y, width, height].map((units) => units * source.resolution) as [number, number, number, number];
  brush.drawImage(source.resource as CanvasImageSource, ...pixels, 0, 0, width, height);
}

const greys = new Map<Texture, Texture>();

/** The same picture without colours. It is made once, and freed with its original. */
export function greyOf(texture: Texture): Texture {
  const known = greys.get(texture);
  if (known) return known;
  const { width, height } = texture.frame;
  const grey = new Painting(width, height, texture.source.resolution, (brush) => {
    drawTexture(brush, texture);
    const pixels = brush.getImageData(0, 0, brush.canvas.width, brush.canvas.height);
    const { data } = pixels;
    for (let i = 0; i < data.length; i += 4) {
      data[i] = data[i + 1] = data[i + 2] = 0.2126 * data[i]! + 0.7152 * data[i + 1]! + 0.0722 * data[i + 2]!;
    }
    brush.putImageData(pixels, 0, 0);
  });
  greys.set(texture, grey.texture);
  texture.once('destroy', () => {
    greys.delete(texture);
    grey.free();
  });
  return grey.texture;
}

/** The part of a picture between two angles, where 1 is a full turn. It is painted over `last` if that has room. */
export function sectorOf(texture: Texture, centre: Point, from: number, to: number, last: Painting | null): Painting {
  const { width, height } = texture.frame;
  const paint = (brush: Brush): void => {
    const [x, y] = [centre.x * width, (1 - centre.y) * height];
    brush.save();
    brush.beginPath();
    brush.moveTo(x, y);
    // Canvas angles go clockwise.
    brush.arc(x, y, width + height, -from * TURN, -to * TURN, to > from);
    brush.clip();
    drawTexture(brush, texture);
    brush.restore();
  };
  if (last?.repaint(width, height, paint)) return last;
  last?.free();
  return new Painting(width, height, texture.source.resolution, paint);
}
