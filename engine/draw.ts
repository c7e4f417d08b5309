/*
 * Each function returns a closure that draws one picture, in grey while `stage.isGrey` is true: on
 * the card by a filter, on a canvas by painting over the picture.
 */
import { type CanvasRenderer, ColorMatrixFilter, type WebGLRenderer } from 'pixi.js';
import type { Stage } from './stage';

/** Draws the stage by the graphics card. */
export function drawByCard(renderer: WebGLRenderer, stage: Stage): () => void {
  let wasGrey = false;
  return () => {
    // The filter is made only when the switch flips, not for every picture.
    if (stage.isGrey !== wasGrey) {
      wasGrey = stage.isGrey;
      const grey = new ColorMatrixFilter({ resolution: 'inherit' });
      grey.desaturate();
      stage.display.filters = wasGrey ? [grey] : [];
    }
    renderer.render(stage.display);
  };
}

/** Draws the stage on a canvas, which knows no filters. */
export function drawOnCanvas(renderer: CanvasRenderer, stage: Stage): () => void {
  return () => {
    renderer.render(stage.display);
    if (!stage.isGrey) return;
    const { canvas } = renderer;
    const pen = canvas.getContext('2d')!;
    pen.save();
    pen.resetTransform();
    // Black has no saturation, so this blend takes the colour out of the picture and keeps its
    // brightness.
    pen.globalCompositeOperation = 'saturation';
    pen.fillStyle = '#000';
    pen.fillRect(0, 0, canvas.width, canvas.height);
    pen.restore();
  };
}
