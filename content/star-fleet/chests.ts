/*
 * Builds cargo chests as strings of SVG from a look that gives a paint, a metal and two optional
 * ornaments. `chest` cuts the drawing into `raised`, `body` and `lid`, so that a caller can show
 * it shut or open by picking parts. The same three keys serve as part names in the skins of the
 * animated chests, and two icons are put together from them here.
 */
import { box, colours, type Drawing, outlined } from '../drawing';
import { at, curve, inside, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { around, star } from './space';

const { sun, coral, sky, lilac, mint, white, plum, cream } = colours;

interface Look {
  paint: string;
  metal: string;
  /** On the lid, and at both sides. */
  top?: string;
  side?: string;
}

const fin = (fill: string) => shape('M56,-52Q84,-44 86,-2Q70,-14 56,-12z', fill, 5);

/** The looks of the chests by the place in the race that they reward. */
export const chestLooks: Look[] = [
  {
    paint: coral,
    metal: sun,
    side: fin(sun),
    top: shape('M-22,-104L-28,-132L-12,-122L0,-140L12,-122L28,-132L22,-104z', sun, 5),
  },
  { paint: sky, metal: '#F1F4FC', side: fin(white) },
  { paint: mint, metal: '#F0B088' },
];

const LID = 'M-64,-58V-74Q-64,-108 -28,-108H28Q64,-108 64,-74V-58z';

/** A cargo chest that stands on 0, 0. Its lid is either shut or thrown back. */
export function chest({ paint, metal, top = '', side = '' }: Look) {
  // The straps stand even about the middle: -46 to -28 and 28 to 46. On the lid they run from -112
  // to -52, past its outline, and are cut to it.
  const straps = (y: number, height: number) =>
    [-46, 28].map((x) => box(x, y, 18, height, 0, outlined(metal, 4))).join('');
  // `raised` reaches down to -56 and the box of `body` begins at -60, so `raised` has to be drawn
  // first for the body to cover its foot.
  return {
    raised:
      at(0, -16, top) +
      shape('M-58,-62L-66,-108Q-66,-124 -48,-124H48Q66,-124 66,-108L58,-62z', paint, 5) +
      patch('M-47,-64L-53,-110H53L47,-64z', shade(paint, 0.45)) +
      shape('M-60,-56L-54,-74H54L60,-56z', plum, 5),
    body:
      side +
      mirrored(side) +
      box(-60, -60, 120, 58, 12, outlined(paint)) +
      patch('M-57,-18H57q0,13 -10,13H-47q-10,0 -10,-13z', shade(paint)) +
      straps(-60, 58),
    lid:
      top +
      patch(LID, paint) +
      inside(LID, straps(-112, 60) + curve('M-16,-96H12', light(paint, 0.65), 6)) +
      curve(LID, undefined, 5) +
      box(-68, -68, 136, 16, 8, outlined(metal)) +
      shape(oval(0, -54, 20), cream, 4.5) +
      at(0, -53, star(13, sun, 3)),
  };
}

const small = chest({ paint: lilac, metal: sun });
const icon = (svg: string): Drawing => around(-50, -88, 100, 92, at(0, 0, svg, 0, 0.68));

export const chestIcons = { 'box-close': icon(small.body + small.lid), 'box-open': icon(small.raised + small.body) };
