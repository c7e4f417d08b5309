import { CanvasRenderer, WebGLRenderer } from 'pixi.js';
import type { Machine } from './machine/machine';

export interface RendererOptions {
  /** Behind everything, where no node draws. */
  background?: number;
  /**
   * The best renderer to try. Mini-game hosts promise only `webgl1`. `canvas` is for browsers that draw WebGL in
   * software. It can draw the whole game, but is slow on real devices.
   */
  renderer?: 'webgl' | 'webgl1' | 'canvas';
}

/** The best renderer that works on the machine's screen. */
export async function makeRenderer(on: Machine, options: RendererOptions): Promise<WebGLRenderer | CanvasRenderer> {
  const { background = 0x000000, renderer: best = 'webgl' } = options;
  const tried = ({ webgl: [2, 1], webgl1: [1], canvas: [] } as const)[best];
  const version = tried.find((each) => hasWebGl(on, each));
  if (!version && best !== 'canvas') console.warn('No WebGL here that could draw the game');
  const settings = {
    canvas: on.canvas!,
    // Otherwise PixiJS loads its own touches, keyboard help and sheets, with an import() that hosts don't have.
    manageImports: false,
    background,
    resolution: on.pixelRatio,
    autoDensity: true,
    antialias: true,
    preferWebGLVersion: version,
    ...on.size,
  };
  const renderer = version ? new WebGLRenderer() : new CanvasRenderer();
  await renderer.init(settings);
  return renderer;
}

/**
 * Whether the machine has this version of WebGL, with the stencil that masks need. This is tried on a spare canvas,
 * because after a try with WebGL a canvas can't draw in any other way.
 */
function hasWebGl(on: Machine, version: 1 | 2): boolean {
  try {
    const name = version === 2 ? 'webgl2' : 'webgl';
    const gl = on.createCanvas(1, 1).getContext(name, { stencil: true }) as WebGLRenderingContext | null;
    if (!gl) return false;
    const hasVertexArrays = version === 2 || gl.getExtension('OES_vertex_array_object') !== null;
    const hasStencil = gl.getParameter(gl.STENCIL_BITS) > 0;
    gl.getExtension('WEBGL_lose_context')?.loseContext();
    return hasVertexArrays && hasStencil;
  } catch {
    return false;
  }
}
