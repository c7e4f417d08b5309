import { ImageSource, Rectangle, Texture, type TextureSource } from 'pixi.js';
import type { Box } from '../geometry';
import { machine, type Pixels } from '../machine/machine';
import { Asset } from './asset';
import type { Assets } from './assets';
import { download } from './download';

/** @internal */
export const loadPixels = (address: string): Promise<Pixels> => download(address, () => machine().loadPicture(address));

/** How far the stretched middle of a sliced picture is from each edge. */
export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/**
 * The pixels that pictures show parts of: a page of an atlas, a file, a canvas. It is freed with its last picture.
 *
 * Sizes and places on it are in design units, counted from the upper left corner and downwards, as in picture files.
 */
export class Page extends Asset {
  /** @internal */
  readonly source: TextureSource;

  constructor(
    pixels: Pixels,
    /** Pixels for one design unit. */
    readonly scale = 1,
  ) {
    super();
    const options = { resource: pixels as Pixels | undefined, resolution: scale };
    this.source = new ImageSource(options as ConstructorParameters<typeof ImageSource>[0]);
    // The source keeps its options for good. With `resource` in them, the pixels of a freed page would stay in memory.
    options.resource = undefined;
  }

  /** Tells this page from every other one of the run. */
  get id(): number {
    return this.source.uid;
  }

  get width(): number {
    return this.source.width;
  }

  get height(): number {
    return this.source.height;
  }

  protected override free(): void {
    // One clear pixel replaces those of the page. Views that still show the page then show nothing, and don't fail.
    const { source } = this;
    source.unload();
    // Decoded pictures are large, and browsers take a while to notice that nobody needs one any more.
    source.resource.close?.();
    source.resource = machine().createCanvas(1, 1);
    source.update();
  }
}

/** A picture: a whole page or a part of one. */
export class Picture extends Asset {
  /** PixiJS's texture, which views draw. */
  readonly texture: Texture;
  /** Its path, if it is one of the game's own. */
  name = '';

  constructor(
    readonly page: Page,
    /** The part of the page that is shown. By default it is all of it. */
    area: Box = { x: 0, y: 0, width: page.width, height: page.height },
    readonly borders: Borders | null = null,
  ) {
    super();
    page.addRef();
    const frame = new Rectangle(area.x, area.y, area.width, area.height);
    this.texture = new Texture({ source: page.source, frame });
  }

  /** The picture in a PNG, JPEG or WebP file: its bytes, or their Base64 text with or without `data:…,` in front. */
  static async decode(file: Uint8Array | string): Promise<Picture> {
    const bytes = typeof file === 'string' ? fromBase64(file) : file;
    return new Picture(new Page(await machine().decodePicture(bytes)));
  }

  /** @internal */
  static async at(address: string): Promise<Picture> {
    return new Picture(new Page(await loadPixels(address)));
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Picture> {
    const part = await from.loadPart(path);
    if (part) return part;
    const pixels = await loadPixels(from.addressOf(path, 'webp', 'png', 'jpg'));
    return Object.assign(new Picture(new Page(pixels)), { name: path });
  }

  /** Where the picture lies on its page. */
  get x(): number {
    return this.texture.frame.x;
  }

  get y(): number {
    return this.texture.frame.y;
  }

  get width(): number {
    return this.texture.frame.width;
  }

  get height(): number {
    return this.texture.frame.height;
  }

  /** A part of this picture, as a picture of its own. */
  cut(area: Box, borders: Borders | null = null): Picture {
    return new Picture(this.page, { ...area, x: this.x + area.x, y: this.y + area.y }, borders);
  }

  protected override free(): void {
    this.texture.destroy();
    this.page.decRef();
  }
}

const BASE64 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Not every host has `atob`. */
function fromBase64(text: string): Uint8Array {
  const signs = text.slice(text.indexOf(',') + 1).replace(/=+$/, '');
  const bytes = new Uint8Array(Math.floor((signs.length * 3) / 4));
  for (let i = 0; i < bytes.length; i++) {
    const first = Math.floor((i * 4) / 3);
    const pair = (BASE64.indexOf(signs[first]!) << 6) | BASE64.indexOf(signs[first + 1]!);
    bytes[i] = pair >> (4 - 2 * (i % 3));
  }
  return bytes;
}
