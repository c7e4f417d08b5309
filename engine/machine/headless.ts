import { readFile } from 'node:fs/promises';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { DOMAdapter } from 'pixi.js';
import type { Canvas, Machine, MachineEvents, Pixels } from './machine';

const makeCanvas = (width = 1, height = 1) => createCanvas(width, height) as unknown as Canvas;

/** Node.js without a screen: texts are measured and pictures are drawn in memory, and time passes by hand. */
export class HeadlessMachine implements Machine {
  readonly canvas = null;
  readonly size = { width: 750, height: 1334 };
  readonly pixelRatio = 1;
  readonly createCanvas = makeCanvas;
  private readonly texts = new Map<string, string>();
  readonly storage = {
    get: (key: string) => this.texts.get(key) ?? null,
    set: (key: string, text: string) => void this.texts.set(key, text),
    remove: (key: string) => void this.texts.delete(key),
    keys: () => [...this.texts.keys()],
  };
  /** What a test calls to play the player. */
  events!: MachineEvents;

  constructor() {
    const unavailable = () => {
      throw new Error('There is no such thing without a browser');
    };
    DOMAdapter.set({
      createCanvas: makeCanvas as never,
      createImage: unavailable,
      getCanvasRenderingContext2D: () => makeCanvas().getContext('2d')!.constructor as never,
      getWebGLRenderingContext: unavailable,
      getNavigator: () => ({ userAgent: 'node', gpu: null }),
      getBaseUrl: () => '',
      getFontFaceSet: () => null,
      fetch,
      parseXML: unavailable,
    });
  }

  now(): number {
    return 0;
  }

  nextFrame(): void {}

  /** Addresses are files below the folder of the built page. */
  async read(address: string): Promise<Uint8Array> {
    return readFile(new URL(`../../build/${address}`, import.meta.url));
  }

  async decodePicture(bytes: Uint8Array): Promise<Pixels> {
    const picture = await loadImage(bytes);
    const canvas = makeCanvas(picture.width, picture.height);
    canvas.getContext('2d')!.drawImage(picture as never, 0, 0);
    return canvas;
  }

  listen(events: MachineEvents): void {
    this.events = events;
  }
}
