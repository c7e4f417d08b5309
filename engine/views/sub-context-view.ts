import { Page, Picture } from '../assets/picture';
import { stage } from '../engine';
import type { Face } from '../face';
import { type Canvas, machine } from '../machine/machine';
import { View } from '../view';

/** Seconds between two updates. Each sends the whole canvas to the graphics card. */
const INTERVAL = 1 / 30;

/** Shows a canvas on which another program draws, in the node's box. The canvas gets as many pixels as that box has. */
export class SubContextView extends View {
  #canvas: Canvas | null = null;
  #picture: Picture | null = null;

  get canvas(): Canvas | null {
    return this.#canvas;
  }
  set canvas(canvas: Canvas | null) {
    this.#canvas = canvas;
    this.updateSubContextViewport();
  }

  /** Fits the canvas to the node. If that changes its size, it is empty until the other program draws again. */
  updateSubContextViewport(): void {
    this.#picture?.decRef();
    this.#picture = null;
    this.redraw();
    const canvas = this.#canvas;
    if (!canvas) return;
    const unit = (machine().size.width / stage.visible.width) * machine().pixelRatio;
    for (const side of ['width', 'height'] as const) {
      const pixels = Math.max(1, Math.round(this.node[side] * unit));
      if (canvas[side] !== pixels) canvas[side] = pixels;
    }
    this.#picture = new Picture(new Page(canvas)).addRef();
  }

  draw(face: Face): void {
    if (!this.#picture) return;
    const { width, height, anchorX, anchorY, tint } = this.node;
    face.add(this.#picture.texture, -anchorX * width, (anchorY - 1) * height, width, height).tint = tint;
  }

  protected override onLoad(): void {
    this.schedule(() => this.#picture?.page.source.update(), INTERVAL);
  }

  override _detached(): void {
    super._detached();
    this.#picture?.decRef();
    this.#picture = null;
  }
}
