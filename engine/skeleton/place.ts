import type { Matrix } from 'pixi.js';

/** Where something is on its parent, and how it is turned, sized and slanted. Degrees, y up. */
export interface Place {
  x: number;
  y: number;
  rotation: number;
  scaleX: number;
  scaleY: number;
  shearX: number;
  shearY: number;
}

const RADIANS = Math.PI / 180;

/** Writes a place as a matrix of PixiJS, whose y points down. */
export function placeOf(matrix: Matrix, { x, y, rotation, scaleX, scaleY, shearX, shearY }: Place): Matrix {
  const across = (rotation + shearX) * RADIANS;
  const up = (rotation + shearY) * RADIANS;
  return matrix.set(
    Math.cos(across) * scaleX,
    0 - Math.sin(across) * scaleX,
    Math.sin(up) * scaleY,
    Math.cos(up) * scaleY,
    x,
    0 - y,
  );
}
