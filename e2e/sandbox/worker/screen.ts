import { type Options, reply } from '#host/testing/fake-app';
import { watched } from '../../page/surroundings';
import type { Phone } from '../setup';
import type { Files } from './files';

declare const fonts: FontFaceSet;

/** The first bytes of PNG and JPEG, the only pictures that hosts can show. */
const PICTURES = [
  [0x89, 0x50, 0x4e, 0x47],
  [0xff, 0xd8, 0xff],
];
const TTF = [0, 1, 0, 0];
/** Ways of drawing that WeChat's 2D context doesn't know. */
const LACKING_MODES = ['source-in', 'source-out', 'destination-atop', 'lighter', 'copy'];

const begins = (bytes: Uint8Array, start: number[]): boolean => start.every((byte, at) => bytes[at] === byte);

const hide = (owner: object, ...names: string[]): void => {
  for (const name of names) Object.defineProperty(owner, name, { value: undefined, writable: true });
};

/** Canvases, pictures and fonts. They can do only what every host can. */
export class Screen {
  /** The kind of context that the screen was asked for. */
  drawnBy = '';
  private families = 0;

  constructor(
    readonly canvas: OffscreenCanvas,
    private readonly files: Files,
    private readonly phone: Phone,
  ) {
    this.restrict(canvas);
    const pen = OffscreenCanvasRenderingContext2D.prototype;
    const mode = Object.getOwnPropertyDescriptor(pen, 'globalCompositeOperation')!;
    hide(pen, 'isPointInPath');
    Object.defineProperty(pen, 'globalCompositeOperation', {
      ...mode,
      set(name: string) {
        if (!LACKING_MODES.includes(name)) mode.set!.call(this, name);
      },
    });
  }

  createCanvas(): OffscreenCanvas {
    return this.restrict(new OffscreenCanvas(300, 150));
  }

  /** Gives a canvas that acts as a picture: contexts draw only objects of the browser itself. */
  createImage(): object {
    const canvas = new OffscreenCanvas(0, 0);
    const image = canvas as { onload?(): void; onerror?(error: unknown): void };
    const pen = canvas.getContext('2d')!;
    const load = watched(async (path: string): Promise<void> => {
      try {
        const picture = await this.decode(path);
        Object.assign(canvas, { width: picture.width, height: picture.height });
        pen.drawImage(picture, 0, 0);
      } catch (error) {
        return image.onerror?.(error);
      }
      image.onload?.();
    });
    hide(canvas, 'getContext', 'addEventListener');
    return Object.defineProperty(image, 'src', { set: (path: string) => void load(path) });
  }

  loadFont(path: string): string | null {
    const bytes = this.files.read(path);
    if (!bytes || !begins(bytes, TTF)) return null;
    const family = `Host Font ${++this.families}`;
    const face = new FontFace(family, bytes.slice().buffer);
    // A damaged file fails the journey.
    void face.load();
    fonts.add(face);
    return family;
  }

  private async decode(path: string): Promise<ImageBitmap> {
    const bytes = /^https?:/.test(path)
      ? new Uint8Array(await (await fetch(path)).arrayBuffer())
      : this.files.read(path);
    if (!bytes || !PICTURES.some((start) => begins(bytes, start))) throw new Error('No PNG or JPEG');
    return createImageBitmap(new Blob([bytes as BlobPart]));
  }

  private restrict(canvas: OffscreenCanvas): OffscreenCanvas {
    hide(canvas, 'addEventListener', 'removeEventListener');
    const real = canvas.getContext.bind(canvas);
    const getContext = (kind: '2d', options?: { stencil?: boolean }) => {
      if (!['2d', 'webgl'].includes(kind)) return null;
      if (canvas === this.canvas) this.drawnBy ||= kind;
      // Smooth edges would take four times as long without a graphics card.
      return real(kind, { ...options, antialias: false, stencil: options?.stencil && !this.phone.lacksStencil });
    };
    const toTempFilePathSync = () => this.files.name(new Uint8Array());
    const toTempFilePath = (options: Options) => reply({ tempFilePath: toTempFilePathSync() }, options);
    return Object.assign(canvas, { getContext, toTempFilePathSync, toTempFilePath });
  }
}
