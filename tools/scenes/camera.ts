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
 * Draws the stage in memory. The renderer hears of every frame's changes as a player's does, so that what would be
 * stale there is stale here; pixels are set only when a picture is wanted.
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
    // PixiJS in one file brings these along, and a clock of its own: they all want a page.
    extensions.remove(AccessibilitySystem, DOMPipe, EventSystem);
    Ticker.system.autoStart = false;
    const renderer = new CanvasRenderer();
    const { width, height } = machine.size;
    const canvas = machine.createCanvas(width, height);
    // By itself it knows only the canvases of browsers.
    CanvasSource.test = (resource): resource is ICanvas => resource instanceof canvas.constructor;
    await renderer.init({ canvas, width, height, background: colours.sky, manageImports: false });
    return new Camera(renderer, machine);
  }

  /** Nobody wants a picture: now and then a frame is drawn, to find what can't be. */
  rests(): void {
    let frames = 0;
    clock.draw = () => {
      if (frames++ % 30 === 0) this.draw();
    };
  }

  /** Until then PixiJS keeps the renderer, and with it the whole game. */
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
