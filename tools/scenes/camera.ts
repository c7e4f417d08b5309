import type { Canvas } from '@napi-rs/canvas';
import {
  AccessibilitySystem,
  CanvasRenderer,
  CanvasSource,
  DOMPipe,
  EventSystem,
  extensions,
  type ICanvas,
  Ticker,
} from 'pixi.js';
import { clock, type Machine, stage } from '#engine';
import { drawOnCanvas } from '#engine/draw';
import { colours } from '#ui/theme';

export interface Shot {
  picture: Canvas;
  seconds: number;
}

/**
 * Draws the stage in memory. The renderer hears of every frame's changes, so what would be out of date for players is
 * out of date here too. Pixels are set only when a picture is wanted.
 */
export class Camera {
  readonly draw: () => void;
  private isOpen = false;

  private constructor(
    private readonly renderer: CanvasRenderer,
    private readonly machine: Machine,
  ) {
    this.draw = drawOnCanvas(renderer, stage);
    const { batch } = renderer.renderPipes;
    const execute = batch.execute.bind(batch);
    batch.execute = (instruction) => (this.isOpen ? execute(instruction) : undefined);
    renderer.background.clearBeforeRender = false;
    clock.draw = this.draw;
  }

  static async before(machine: Machine): Promise<Camera> {
    // All of PixiJS comes in one file, with these extensions and a clock. They work only in a page.
    extensions.remove(AccessibilitySystem, DOMPipe, EventSystem);
    Ticker.system.autoStart = false;
    const renderer = new CanvasRenderer();
    const { width, height } = machine.size;
    const canvas = machine.createCanvas(width, height);
    // By itself PixiJS knows only the canvases of browsers.
    CanvasSource.test = (resource): resource is ICanvas => resource instanceof canvas.constructor;
    await renderer.init({ canvas, width, height, background: colours.sky, manageImports: false });
    return new Camera(renderer, machine);
  }

  /** For scenes of which nobody wants a picture. Still draws a frame now and then, to find what can't be drawn. */
  rests(): void {
    let frames = 0;
    clock.draw = () => {
      if (frames++ % 30 === 0) this.draw();
    };
  }

  /** Without this call PixiJS would keep the renderer, and with it the whole game. */
  putAway(): void {
    this.renderer.destroy();
  }

  shoot(seconds: number): Shot {
    const { background } = this.renderer;
    this.isOpen = background.clearBeforeRender = true;
    this.draw();
    this.isOpen = background.clearBeforeRender = false;
    const { width, height } = this.machine.size;
    const picture = this.machine.createCanvas(width, height);
    picture.getContext('2d')!.drawImage(this.renderer.canvas as never, 0, 0);
    return { picture: picture as unknown as Canvas, seconds };
  }
}
