import { Rectangle, Texture } from 'pixi.js';
import type { Picture } from '../assets/picture';
import type { Point } from '../geometry';

/** Gives the picture of an atlas page, or nothing while there is none. */
export type PageResolver = (page: string) => Picture | null;

/** PixiJS's number for a region that lies on its page turned counter-clockwise by a quarter. */
const QUARTER = 6;

/** A part of an atlas page. Its numbers are pixels of the page, y down. */
export class Region {
  x = 0;
  y = 0;
  width = 0;
  height = 0;
  rotated = false;
  /** The size before clear edges were cut off, and what was cut off on the left and below. */
  full = { width: 0, height: 0, left: 0, below: 0 };

  private listed: Point | null = null;
  private scale = 1;
  private drawn: Texture | null = null;

  constructor(
    readonly page: string,
    readonly name: string,
    private readonly pictureOf: PageResolver,
  ) {}

  /** @internal What is drawn; null while the page has no picture. */
  get texture(): Texture | null {
    this.drawn ??= this.cut();
    return this.drawn;
  }

  /**
   * Call this when the page was drawn into a larger texture, at this place and scale. The region's place is counted
   * from the one in the atlas text, however often the page moves.
   */
  movePage(place: Point, scale = 1): void {
    this.listed ??= { x: this.x, y: this.y };
    this.x = this.listed.x * scale + place.x;
    this.y = this.listed.y * scale + place.y;
    this.scale = scale;
    this.free();
  }

  /** @internal */
  free(): void {
    this.drawn?.destroy();
    this.drawn = null;
  }

  private cut(): Texture | null {
    const page = this.pictureOf(this.page)?.texture;
    if (!page) return null;
    const { source, frame } = page;
    const unit = this.scale / source.resolution;
    const [width, height] = this.rotated ? [this.height, this.width] : [this.width, this.height];
    return new Texture({
      source,
      frame: new Rectangle(
        frame.x + this.x / source.resolution,
        frame.y + this.y / source.resolution,
        width * unit,
        height * unit,
      ),
      rotate: this.rotated ? QUARTER : 0,
    });
  }
}

/** Reads an atlas text: blocks of one page each, where the lines with a colon tell about the name above them. */
export function readAtlas(text: string, pictureOf: PageResolver): Map<string, Region> {
  const regions = new Map<string, Region>();
  let page: string | null = null;
  let region: Region | null = null;
  for (const line of text.split(/\r?\n/)) {
    const [word, rest] = line.split(':', 2) as [string, string?];
    if (!line.trim()) {
      page = null;
      region = null;
    } else if (rest !== undefined) {
      if (region) describe(region, word.trim(), rest.trim());
    } else if (page === null) {
      page = line.trim();
    } else {
      region = new Region(page, line.trim(), pictureOf);
      regions.set(region.name, region);
    }
  }
  return regions;
}

function describe(region: Region, word: string, value: string): void {
  const [first = 0, second = 0] = value.split(',').map(Number);
  if (word === 'rotate') region.rotated = value === 'true' || value === '90';
  else if (word === 'xy') Object.assign(region, { x: first, y: second });
  else if (word === 'size') Object.assign(region, { width: first, height: second });
  else if (word === 'orig') Object.assign(region.full, { width: first, height: second });
  else if (word === 'offset') Object.assign(region.full, { left: first, below: second });
}
