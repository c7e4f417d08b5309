import { ImageSource, Texture } from 'pixi.js';
import { type Canvas, machine } from '../machine/machine';

/** Large enough for some hundred captions, small enough to be sent to the graphics card whenever one changes. */
const WIDTH = 1024;
const HEIGHT = 256;
/** Places come in a few sizes, so that a new text fits where an old one was. */
const STEP = 16;
/** Between two texts, so that none shows the edge of its neighbour when it is scaled. */
const GAP = 2;

/** The place of one text on a sheet, in pixels. */
export interface Place {
  sheet: LetterSheet;
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Shelf {
  y: number;
  height: number;
  used: number;
}

const sheets: LetterSheet[] = [];
const changed = new Set<LetterSheet>();

/**
 * A canvas that many texts are painted on. With a canvas for each text, making and drawing them would take fifty times
 * as long: a batch can show only some sixteen textures.
 */
export class LetterSheet {
  readonly texture: Texture;
  private readonly canvas: Canvas;
  private shelves: Shelf[] = [];
  private free: Place[] = [];
  private texts = 0;

  private constructor(
    private readonly width: number,
    private readonly height: number,
  ) {
    this.canvas = machine().createCanvas(width, height);
    this.texture = new Texture({ source: new ImageSource({ resource: this.canvas }) });
    sheets.push(this);
  }

  /** Finds room for a text. If it is larger than an ordinary sheet, it gets a sheet of its own. */
  static place(width: number, height: number): Place {
    const wide = Math.ceil((width + GAP) / STEP) * STEP;
    const high = Math.ceil((height + GAP) / STEP) * STEP;
    for (const sheet of sheets) {
      const place = sheet.take(wide, high);
      if (place) return place;
    }
    return new LetterSheet(Math.max(WIDTH, wide), Math.max(HEIGHT, high)).take(wide, high)!;
  }

  /** Sends what was painted to the graphics card. */
  static send(): void {
    if (changed.size === 0) return;
    for (const sheet of changed) sheet.texture.source.update();
    changed.clear();
  }

  /** Clears a place and hands over the brush, whose origin is the place's upper left corner. */
  brush({ x, y, width, height }: Place): CanvasRenderingContext2D {
    const brush = this.canvas.getContext('2d')!;
    brush.setTransform(1, 0, 0, 1, x, y);
    brush.clearRect(0, 0, width, height);
    changed.add(this);
    return brush;
  }

  giveBack(place: Place): void {
    this.free.push(place);
    if (--this.texts > 0) return;
    this.free = [];
    this.shelves = [];
    // New places will lie elsewhere on the sheet, and old pixels beside them would show at their edges.
    this.brush({ sheet: this, x: 0, y: 0, width: this.width, height: this.height });
    if (this.width === WIDTH && this.height === HEIGHT) return;
    sheets.splice(sheets.indexOf(this), 1);
    this.texture.source.unload();
  }

  private take(width: number, height: number): Place | null {
    const place = this.again(width, height) ?? this.next(width, height);
    if (place) this.texts++;
    return place;
  }

  /** The narrowest place that was given back and is wide enough. */
  private again(width: number, height: number): Place | null {
    const fitting = this.free.filter((place) => place.height === height && place.width >= width);
    if (fitting.length === 0) return null;
    const best = fitting.reduce((a, b) => (b.width < a.width ? b : a));
    this.free.splice(this.free.indexOf(best), 1);
    return best;
  }

  /** The next place on a shelf as high as the text; a new shelf if none has room. */
  private next(width: number, height: number): Place | null {
    let shelf = this.shelves.find((each) => each.height === height && each.used + width <= this.width);
    if (!shelf) {
      const last = this.shelves.at(-1);
      const y = last ? last.y + last.height : 0;
      if (y + height > this.height || width > this.width) return null;
      shelf = { y, height, used: 0 };
      this.shelves.push(shelf);
    }
    shelf.used += width;
    return { sheet: this, x: shelf.used - width, y: shelf.y, width, height };
  }
}
