import { CanvasRenderer, WebGLRenderer } from 'pixi.js';
import 'pixi.js/filters';
import 'pixi.js/unsafe-eval';
import { Clock } from './clock';
import { drawByCard, drawOnCanvas } from './draw';
import { Emitter } from './emitter';
import { type Machine, machine, type Pointer, setMachine } from './machine/machine';
import { Stage } from './stage';
import { Touches } from './touch';

export interface EngineOptions {
  /** Behind everything, where no node draws. */
  background?: number;
  /** `canvas` is for browsers that draw WebGL in software; it lacks nothing the game needs but speed on real devices. */
  renderer?: 'webgl' | 'canvas';
}

export const clock = new Clock();
export const stage = new Stage();
export const touches = new Touches(stage.root);

/** What the page tells everybody: it was shown, with what a host says of that, hidden, or has another size. */
export const page = new Emitter<{ show: [options?: object]; hide: []; resize: [] }>();

/** Puts the engine on a machine and starts its frames. */
export async function startEngine(on: Machine, options: EngineOptions = {}): Promise<void> {
  setMachine(on);
  listen(on);
  if (on.canvas) {
    // Graphics cards take their time. Whoever called may send for files first.
    await null;
    const renderer = await makeRenderer(on, options);
    clock.draw = renderer instanceof CanvasRenderer ? drawOnCanvas(renderer, stage) : drawByCard(renderer, stage);
    page.on('resize', () => renderer.resize(on.size.width, on.size.height));
  }
  stage.resize(on.size);
  const frame = (): void => {
    on.nextFrame(frame);
    clock.tick(on.now());
  };
  on.nextFrame(frame);
}

async function makeRenderer(on: Machine, options: EngineOptions): Promise<WebGLRenderer | CanvasRenderer> {
  const settings = {
    canvas: on.canvas!,
    // PixiJS would load its own touches, keyboard help and sheets on top, with an import() that hosts don't have.
    manageImports: false,
    background: options.background ?? 0x000000,
    resolution: on.pixelRatio,
    autoDensity: true,
    antialias: true,
    ...on.size,
  };
  if (options.renderer !== 'canvas') {
    try {
      // Asking first whether it works would take half as long again.
      const renderer = new WebGLRenderer();
      await renderer.init(settings);
      return renderer;
    } catch (error) {
      console.warn('No WebGL here', error);
    }
  }
  const renderer = new CanvasRenderer();
  await renderer.init(settings);
  return renderer;
}

function listen(on: Machine): void {
  const at = (pointer: Pointer) => stage.toWorld(pointer);
  on.listen({
    press: (pointer) => touches.press(pointer.id, at(pointer)),
    drag: (pointer) => touches.move(pointer.id, at(pointer)),
    lift: (pointer) => touches.lift(pointer.id, at(pointer)),
    lose: (pointer) => touches.cancel(pointer.id, at(pointer)),
    wheel: (pointer, turn) => touches.wheel(at(pointer), turn),
    hover: (pointer) => touches.takesTapAt(at(pointer)),
    resize: () => {
      stage.resize(machine().size);
      page.emit('resize');
    },
    show: (options) => page.emit('show', options),
    hide: () => page.emit('hide'),
  });
}
