import { CanvasSource, DOMAdapter } from 'pixi.js';
import type { Machine } from '../machine';

const unavailable = () => {
  throw new Error('A host has no such thing');
};

/** PixiJS tells the versions of WebGL apart by the class of the context, which hosts don't name. */
const FirstWebGl = { [Symbol.hasInstance]: (gl: object) => !('texStorage2D' in gl) };

/** Lets PixiJS draw on a machine that has no document. */
export function adaptPixi(machine: Machine): void {
  // It wants to hear of a lost context, which hosts don't tell.
  machine.canvas!.addEventListener ??= () => {};
  // It knows canvases by their class too, and would draw on one of its own in place of the screen.
  CanvasSource.test = (resource): resource is HTMLCanvasElement => typeof resource?.getContext === 'function';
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
