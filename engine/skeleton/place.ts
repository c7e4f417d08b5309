import type { Matrix } from 'pixi.js';
import { RADIANS } from '../geometry';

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

/** Writes a place as a matrix of PixiJS, whose y points down. */
export function placeOf(matrix: Matrix, place: Readonly<Place>): Matrix {
  const { rotation, scaleX, scaleY, shearX, shearY } = place;
  const across = (rotation + shearX) * RADIANS;
  const cos = Math.cos(across);
  const sin = Math.sin(across);
  matrix.a = cos * scaleX;
  matrix.b = 0 - sin * scaleX;
  // Few bones are slanted, and this runs for every bone in every frame. So sine and cosine are used twice.
  const up = (rotation + shearY) * RADIANS;
  matrix.c = (up === across ? sin : Math.sin(up)) * scaleY;
  matrix.d = (up === across ? cos : Math.cos(up)) * scaleY;
  matrix.tx = place.x;
  matrix.ty = 0 - place.y;
  return matrix;
}
