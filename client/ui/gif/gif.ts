import { Asset, type Assets, type Kind, machine, Page, Picture } from '#engine';
import { readGifFile } from './gif-file';
import { composeFrames } from './gif-frames';

/** A moving picture: all its frames, decoded, and how long each one stays. */
export class GIF extends Asset {
  constructor(
    readonly spriteFrames: readonly Picture[],
    /** In hundredths of a second. */
    readonly delays: readonly number[],
  ) {
    super();
  }

  /** Decodes a whole file. Rejects when it is malformed, has no frames, or has too many pixels. */
  static async handle(bytes: Uint8Array): Promise<GIF> {
    const file = readGifFile(bytes);
    const pictures = Array.from(composeFrames(file), (pixels) => {
      const { w, h } = file.frames[0]!.img;
      const canvas = machine().createCanvas(w, h);
      const pen = canvas.getContext('2d')!;
      const image = pen.createImageData(w, h);
      image.data.set(pixels);
      pen.putImageData(image, 0, 0);
      return new Picture(new Page(canvas));
    });
    const delays = file.frames.map(({ ctrl }) => ctrl.delay);
    return new GIF(pictures, delays);
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<GIF> {
    return GIF.handle(await from.read(path, 'gif'));
  }

  get length(): number {
    return this.spriteFrames.length;
  }

  protected override free(): void {
    for (const picture of this.spriteFrames) picture.destroy();
  }
}

/** A GIF by its address. The loader for such files is added with the first GIF, when the decoder is here, too. */
export const RemoteGif: Kind<GIF> = {
  load(url, from) {
    from.addLoader('.gif', GIF.handle);
    return from.loadRemote(url, GIF, '.gif');
  },
};
