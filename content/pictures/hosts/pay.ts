/*
 * Draws the small pieces of the paying screens: two buttons, a speech bubble, two gems and a
 * scanner's frame.
 */
import { box, colours, type Drawing, emoji, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { gem } from '../../items/gem';
import { at, light, shape } from '../../mascot/pen';

const { white, sand, sun, sunEdge, mint, mintEdge, night } = colours;

/**
 * The tail's tip is at 118, 68, left of the middle, and the stroke of 4 just fits the height of
 * 70.
 */
const bubble: Drawing = {
  width: 400,
  height: 70,
  svg: shape('M28 2H372a26 26 0 0 1 0 52H134L118 68L106 54H28a26 26 0 0 1 0 -52z', night, 4),
};

/** The corners that a phone's camera looks for. */
function scanner(): Drawing {
  // Only the upper left corner is drawn, around 0,0; quarter turns about 220, 220 make the rest.
  // The darker line turns with it, so it is on the left side here but on top after 90 degrees.
  const corner =
    piped('M-208 -140V-180q0 -28 28 -28H-140', mint, 12) + stroke('M-208 -170v-10q0 -28 28 -28', mintEdge, 4);
  const corners = [0, 90, 180, 270].map((turn) => at(220, 220, corner, turn));
  return { width: 440, height: 440, svg: box(26, 26, 388, 388, 18, outlined(white, 4)) + corners.join('') };
}

/** Paying in place of a video, and by a code. */
export const pictures: Pictures = {
  'pay/slip': slab({ width: 90, height: 72, radius: 30, face: light(sun, 0.45), edge: sunEdge, thick: 6, line: 4 }),
  'pay/purse': slab({ width: 80, height: 60, radius: 28, face: sand, line: 4 }),
  'pay/bubble': bubble,
  'pay/diamond': emoji('gem-stone', 64),
  'pay/douyin-diamond': { width: 64, height: 64, svg: at(32, 33, gem('#FF7FA8', 7), 0, 0.6) },
  'pay/scanner': scanner(),
};
