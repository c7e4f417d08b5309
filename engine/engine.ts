import { CanvasRenderer } from 'pixi.js';
import 'pixi.js/filters';
import 'pixi.js/unsafe-eval';
import { Clock } from './clock';
import { drawByCard, drawOnCanvas } from './draw';
import { Emitter } from './emitter';
import { type Key, type Machine, machine, type Pointer, setMachine } from './machine/machine';
import { makeRenderer, type RendererOptions } from './renderer';
import { Stage } from './stage';
import { Touches } from './touch';

export type EngineOptions = RendererOptions;

export const clock = new Clock();
export const stage = new Stage();
export const touches = new Touches(stage.root, clock);

/** The page was shown, hidden or resized. When it is shown, a mini-game host says by `options` how players came. */
export const page = new Emitter<{ show: [options?: object]; hide: []; resize: [] }>();

/** The keyboard, where there is one. */
export const keys = new Emitter<{ down: [key: Key]; up: [key: Key] }>();

/** Puts the engine on a machine and starts its frames. */
export async function startEngine(on: Machine, options: EngineOptions = {}): Promise<void> {
  setMachine(on);
  listen(on);
  if (on.canvas) {
    // Setting up the graphics card takes a while. This lets the caller ask for files first.
    await null;
    const renderer = await makeRenderer(on, options);
    clock.draw = renderer instanceof CanvasRenderer ? drawOnCanvas(renderer, stage) : drawByCard(renderer, stage);
    page.on('resize', () => renderer.resize(on.size.width, on.size.height));
  }
  stage.resize(on.size, on.covered);
  const frame = (): void => {
    on.nextFrame(frame);
    clock.tick(on.now());
  };
  on.nextFrame(frame);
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
    keyDown: (key) => keys.emit('down', key),
    keyUp: (key) => keys.emit('up', key),
    resize: () => {
      stage.resize(machine().size, machine().covered);
      page.emit('resize');
    },
    show: (options) => page.emit('show', options),
    hide: () => {
      touches.cancelAll();
      page.emit('hide');
    },
  });
}
