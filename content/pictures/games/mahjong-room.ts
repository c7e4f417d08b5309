/*
 * Draws the festive furnishings of a mahjong room, from the scroll's rod, paper and seal to a
 * dragon chasing its pearl. The dragon is computed and not drawn by hand: one wave function gives
 * its spine, and the body parts take their positions from it. Two different colours are imported
 * under the name JADE, so the pavilion's is called FELT here and the dragon's keeps its name.
 */
import { dragonHead, dragonPearl, GOLD, JADE, RED } from '../../blocks/dragon-things';
import { box, colours, type Drawing, outlined, type Pictures, piped, slab } from '../../drawing';
import { JADE as FELT, LACQUER } from '../../mahjong/pavilion';
import { at, curve, light, oval, patch, shade, shape } from '../../mascot/pen';
import { centred, glow, many, scatter, sparkle, tones } from '../../planet/pen';

const { cream, sun, white } = colours;

/**
 * Its coordinates start near a top left corner at 0, 0, so placing and scaling it work from that
 * corner, not from its middle.
 */
const luckyCloud = (colour: string): string =>
  shape(
    'M24,76A19,19 0 0 1 22,38A24,24 0 0 1 66,32A18,18 0 0 1 80,62Q88,68 95,62Q92,84 64,78Q44,86 24,76z',
    colour,
    4.5,
  ) + curve('M40,52a6,6 0 0 1 12,0a11,11 0 0 1 -22,4M64,50a6,6 0 1 1 2,12', colours.ink, 3.5);

/** The festival's dragon winds after its pearl. */
function dragon(): Drawing {
  // Steps 0 to 41 move 10 to the right each, from 170 to 580, while the height swings 36 around
  // 112. A full wave takes about 19.5 steps.
  const spine = (step: number) => [170 + step * 10, 112 + 36 * Math.sin(step / 3.1 + 0.4)] as const;
  // Further pairs after the first are read as straight lines, and 42 short ones look like a curve.
  const back = `M${many(42, (step) => `${spine(step).join(',')} `)}`;
  const fins = many(13, (nth) => {
    // The next step's height gives the slope, so each fin stands square on the back. At step 3 the
    // spine drops by about 0.5 over 10, a turn of nearly 3 degrees.
    const [[x, y], [, next]] = [spine(nth * 3 + 3), spine(nth * 3 + 4)];
    return at(x, y, shape('M-15,-18L4,-46L15,-18z', JADE, 4), (Math.atan2(next - y, 10) * 180) / Math.PI);
  });
  // Legs at steps 6 and 26 are about one wave apart, so both hang from a similar height.
  const legs = many(2, (nth) =>
    at(...spine(nth * 20 + 6), piped('M0,0L6,40L-12,48', RED, 12) + piped('M-24,42L-12,48L-22,58', GOLD, 4)),
  );
  const scales = many(19, (nth) => at(...spine(nth * 2 + 3), curve('M-3,-12Q8,-5 -1,1Q8,7 -3,13', GOLD, 3.5)));
  // Step 41 is the last point of the back; a longer body must move the tail too.
  const tail = at(...spine(41), shape('M-6,-20Q20,-52 50,-40Q36,-26 56,-16Q38,-6 52,14Q22,34 -6,20z', GOLD, 4.5), 20);
  const clouds = at(262, 132, luckyCloud(white), 0, 0.8) + at(392, 2, luckyCloud(tones.pink), 0, 0.62);
  const front = at(74, 14, dragonHead, 0, 1.7) + at(2, 96, dragonPearl, -8, 0.74);
  // Fins, legs and tail go beneath the body, which hides where they join it. The scales lie on it,
  // and the head covers its front end.
  return { width: 650, height: 212, svg: clouds + fins + legs + tail + piped(back, RED, 44, 5) + scales + front };
}

/** What the scroll is wound on. */
const rod: Drawing = {
  width: 744,
  height: 52,
  svg:
    box(4, 12, 736, 28, 14, outlined(sun, 4)) +
    box(30, 4, 684, 44, 12, outlined(LACQUER)) +
    curve('M48,17H696', light(LACQUER, 0.45), 5) +
    many(2, (end) => box(26 + end * 676, 3, 16, 46, 6, outlined(sun, 4))),
};

/** A seal. Its ink hasn't reached every spot of the paper. */
const seal = centred(
  116,
  116,
  box(-54, -54, 108, 108, 18, `fill="${RED}"`) +
    box(-45, -45, 90, 90, 11, `fill="none" stroke="${cream}" stroke-width="4"`) +
    many(22, (nth) => patch(oval(scatter(nth, 1) * 104 - 52, scatter(nth, 2) * 104 - 52, 1.6), cream, 0.7)),
);

/**
 * The paper's boxes run from -10 to 130 in a picture 120 high, so only their side lines show and
 * the strip has no line at top or bottom.
 */
export const pictures: Pictures = {
  'mahjong-room/dragon': dragon(),
  'mahjong-room/dragon-head': { width: 130, height: 130, svg: at(0, 0, dragonHead, 0, 1.3) },
  'mahjong-room/shine': centred(
    560,
    400,
    glow(0, 0, 280, 200, tones.glow, 0.55) +
      many(8, (nth) => sparkle(Math.cos(nth * 0.8) * 230, Math.sin(nth * 0.8) * 150, 9 + 8 * scatter(nth, 3))),
  ),
  'mahjong-room/felt': slab({ width: 120, height: 120, radius: 32, face: FELT, edge: shade(FELT, 0.3), thick: 8 }),
  'mahjong-room/brocade': slab({ width: 120, height: 120, radius: 32, face: '#A8323F', edge: sun, thick: 8 }),
  'mahjong-room/rod': rod,
  'mahjong-room/paper': {
    width: 120,
    height: 120,
    svg:
      box(3, -10, 114, 140, 0, outlined(FELT)) +
      box(20, -10, 80, 140, 0, `fill="#F7E8C6" stroke="${sun}" stroke-width="4"`),
    borders: [30, 30, 30, 30],
  },
  'mahjong-room/seal': seal,
  'mahjong-room/nobody': centred(
    120,
    130,
    `<g opacity=".4">${patch(oval(0, 12, 50, 48), white)}${patch('M0,-34Q-30,-34 -28,-58Q-2,-60 0,-38Q4,-62 30,-58Q30,-34 0,-34z', white)}</g>`,
  ),
};
