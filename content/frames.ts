import type { Drawing } from './drawing';
import { at, curve, INK, inside } from './mascot/pen';

/** A picture of a drawing around 0, 0. `origin` is how far that point lies below the upper edge. */
export const framed = (width: number, height: number, svg: string, origin = height / 2): Drawing => ({
  width,
  height,
  svg: at(width / 2, origin, svg),
});

const WINDOW = 'M-250,-206H250q26,0 26,26V180q0,26 -26,26H-250q-26,0 -26,-26V-180q0,-26 26,-26z';

/** The picture of a dialog that announces an event, of a drawing around 0, 0. */
export const poster = (svg: string): Drawing => framed(560, 420, inside(WINDOW, svg) + curve(WINDOW, INK, 5));
