/*
 * Draws each entry of `works` as a child's crayon picture. `crayon` picks the outline by form,
 * builds a mibo around 0, 0, sets it on scribbled ground and sends the whole through the `wax`
 * filter. The variations come from the id instead of chance, so a work looks the same whenever it
 * is drawn.
 */
import { type Form, works } from '../crayon/works';
import { box, colours, type Drawing, disc, emojiAt, stroke } from '../drawing';
import { at, inside, oval, patch, scallops, shade } from '../mascot/pen';
import type { Source } from '../source';

const SIZE = 360;
const { ink } = colours;

/** Around 0, 0: the outline, and how far it reaches up and to the sides. */
const forms: Record<Form, [path: string, top: number, side: number]> = {
  round: [scallops(0, 0, 84, 80, 13), 80, 84],
  tall: [scallops(0, -8, 64, 92, 12), 98, 64],
  wide: [scallops(0, 14, 104, 66, 14), 52, 104],
  cloud: [scallops(0, 4, 88, 72, 7), 70, 88],
  box: ['M-76 -78L80 -72L74 82L-80 78z', 74, 76],
  peak: ['M0 -98Q20 -96 98 70Q60 88 0 82T-98 70Q-20 -96 0 -98z', 88, 66],
};

const faces = [
  `${disc(-22, -6, 7, `fill="${ink}"`)}${disc(24, -9, 9, `fill="${ink}"`)}${stroke('M-20 16Q2 40 22 14', ink, 5)}`,
  stroke('M-34 -2l12-12l12 12M12 -4l12-12l12 12', ink, 5) + patch('M-16 14H18Q14 40 0 40T-16 14z', '#E8564F'),
  `${disc(-22, -8, 8, `fill="${ink}"`)}${stroke('M12 -8h22M-14 20q7 10 14 0q7 10 14 0', ink, 5)}`,
  stroke(`${oval(-22, -8, 11)}${oval(24, -6, 13)}M-22 -8v.1M26 -4v.1${oval(0, 26, 7)}`, ink, 5),
];

/** A line to and fro, as a child fills a shape. */
const scribble = (colour: string, x: number, y: number, width: number, height: number, gap: number): string => {
  // Even turns go to the bottom and odd ones back to the top, pushed 26 to the right so that the
  // strokes slant. A width of 260 with a gap of 15 gives 18 turns, enough to cross the shape
  // before it is clipped.
  const turns = Array.from(
    { length: Math.ceil(width / gap) },
    (_, turn) => `L${x + turn * gap + (turn % 2) * 26} ${y + (turn % 2 ? 0 : height)}`,
  );
  // A little thinner than the gap, 14.25 for 15, so that slivers of what lies below can show
  // between strokes.
  return stroke(`M${x} ${y}${turns.join('')}`, colour, gap * 0.95);
};

/** Lines wobble, and the paper's grain shows through the wax. */
const wax = (seed: number): string =>
  `<filter id="wax" x="0" y="0" width="${SIZE}" height="${SIZE}" filterUnits="userSpaceOnUse">` +
  `<feTurbulence type="fractalNoise" baseFrequency=".035" seed="${seed}" result="wobble"/>` +
  '<feDisplacementMap in="SourceGraphic" in2="wobble" scale="13" xChannelSelector="R" yChannelSelector="G" result="drawn"/>' +
  '<feTurbulence type="fractalNoise" baseFrequency=".45 .2"/>' +
  '<feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 4 0 0 0 -.9"/>' +
  '<feComposite in="drawn" operator="in"/></filter>';

function crayon({ id, form, colour, hat, toy, sky }: (typeof works)[number]): Drawing {
  const [outline, top, side] = forms[form];
  // Mirrors the pose: odd ids raise the right arm, even ids the left. The toy, the hat's shift and
  // the emoji in the sky follow the same sign.
  const flip = id % 2 ? 1 : -1;
  // Arms start at the form's own `side`, so they touch narrow and broad bodies alike. For an odd
  // id and a `side` of 84 the raised hand ends at x 114, and the toy's middle is at 118.
  const limbs = `M-26 70V112h-18M28 70V112h18M${-flip * side} 10l${-flip * 34} 22M${flip * side} 10l${flip * 30} -18`;
  // Stands on the side away from the raised arm and the hat's shift. Its root is 12 below the top
  // of the outline, and the body painted afterwards hides it.
  const sprout = at(
    -flip * 36,
    12 - top,
    stroke('M0 0V-22', '#3F9A55', 6) + patch(`${oval(-13, -28, 14, 8)}${oval(13, -30, 14, 8)}`, '#5BC264'),
    -flip * 30,
  );
  // Limbs and sprout come first so that the body covers their ends; the outline follows the
  // clipped scribble, which would otherwise paint over it.
  const mibo =
    stroke(limbs, ink, 7) +
    sprout +
    patch(outline, colour) +
    inside(outline, scribble(shade(colour, 0.16), -130, -110, 260, 220, 15)) +
    stroke(outline, shade(colour, 0.75), 7) +
    at(
      0,
      10,
      patch(oval(0, 4, 54, 44), '#FFF6E6') +
        patch(oval(-40, 16, 9) + oval(42, 14, 9), '#FF9FA8') +
        faces[id % faces.length],
    ) +
    emojiAt(hat, -46 + flip * 12, -top - 82, 100) +
    emojiAt(toy, flip * (side + 34) - 34, -66, 68);
  const land = scribble(['#9BDB7C', '#F7D277', '#9CD3F5'][id % 3]!, 6, 312, 340, 36, 13);
  // The remainder by 5 tilts the mibo by -6, -3, 0, 3 or 6 degrees. The sky's emoji keeps 14 from
  // the right edge too, since 274 + 72 = 346.
  const picture = land + emojiAt(sky, flip > 0 ? 14 : 274, 14, 72) + at(180, 212, mibo, (id % 5) * 3 - 6);
  return {
    width: SIZE,
    height: SIZE,
    svg: `${wax(id)}${box(0, 0, SIZE, SIZE, 0, 'fill="#FFFDF6"')}<g filter="url(#wax)">${picture}</g>`,
  };
}

/** The costumes that players have drawn for the vote. */
export const images: Source['images'] = Object.fromEntries(
  works.map((work) => [`images/draw-skin-vote/works_id_${work.id}.png`, crayon(work)]),
);
