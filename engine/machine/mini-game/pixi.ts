import { CanvasSource, canvasUtils, DOMAdapter } from 'pixi.js';
import type { Machine } from '../machine';

const unavailable = () => {
  throw new Error('A host has no such thing');
};

/** PixiJS tells the versions of WebGL apart by the class of the context, which hosts don't name. */
const FirstWebGl = { [Symbol.hasInstance]: (gl: object) => !('texStorage2D' in gl) };

/** PixiJS has two ways to tint. One needs a blend mode that hosts lack, the other leaves out a last, partial pixel. */
const tint: typeof canvasUtils.tintMethod = (texture, colour, canvas) => {
  canvasUtils.tintWithPerPixel(texture, 0xffffff, canvas);
  const pen = canvas.getContext('2d')!;
  const pixels = pen.getImageData(0, 0, canvas.width, canvas.height);
  const shares = [colour >> 16, (colour >> 8) & 255, colour & 255, 255].map((part) => part / 255);
  for (let at = 0; at < pixels.data.length; at++) pixels.data[at]! *= shares[at % 4]!;
  pen.putImageData(pixels, 0, 0);
};

/** Lets PixiJS draw on a machine that has no document. */
export function adaptPixi(machine: Machine): void {
  // PixiJS listens for a lost context, and hosts send no such event.
  machine.canvas!.addEventListener ??= () => {};
  // PixiJS recognises canvases by their class, which hosts don't have. It would draw on a new one, unseen.
  CanvasSource.test = (resource): resource is HTMLCanvasElement => typeof resource?.getContext === 'function';
  canvasUtils.tintMethod = tint;
  DOMAdapter.set({
    createCanvas: (width = 1, height = 1) => machine.createCanvas(width, height),
    getCanvasRenderingContext2D: () => machine.createCanvas(1, 1).getContext('2d')!.constructor as never,
    getWebGLRenderingContext: () => FirstWebGl as never,
    getNavigator: () => ({ userAgent: '', gpu: null }),
    getBaseUrl: () => '',
    getFontFaceSet: () => null,
    createImage: unavailable,
    fetch: unavailable,
    parseXML: unavailable,
  });
}
