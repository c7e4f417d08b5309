/*
 * Draws the space ships of two fleets from shared shapes, coloured by their liveries. Cabin, glass
 * and tub are drawn in place against a nose at 0, 0, so they fit together as they are. `wholeShip`
 * stacks them into one short ship, while `shipParts` gives them as single drawings, some with
 * borders, from which longer ships can be built.
 */
import { box, colours, type Drawing, disc, outlined } from '../drawing';
import { at, curve, inside, light, oval, patch, shade, shape } from '../mascot/pen';
import { around, star } from './space';

const { cream, coral, sun, sky, mint, lilac, lilacEdge, white, plum, haze, dawn } = colours;
const LINE = 5.5;
const GLASS = '#DDF6FF';

/** The rivals' ships are round at every end; the player's is swept back and wears a star. */
const liveries = {
  1: {
    hull: sky,
    trim: lilacEdge,
    stripe: mint,
    wall: haze,
    emblem: shape(oval(0, 0, 13), mint, 4) + disc(-4, -4, 4, `fill="${white}"`),
    fin: 'M146,106Q140,40 70,10Q30,-4 14,18Q0,44 36,106z',
    wing: 'M196,10Q214,14 204,32Q170,84 70,86Q18,86 22,62Q30,30 92,10z',
  },
  2: {
    hull: cream,
    trim: coral,
    stripe: sun,
    wall: dawn,
    emblem: star(20, sun, 4),
    fin: 'M146,106Q110,26 18,5Q2,3 7,18L48,106z',
    wing: 'M194,10Q216,12 202,30Q140,86 16,86Q2,84 12,72L84,10z',
  },
};
/**
 * The fields come from the first livery, so the second has to have them all.
 */
type Livery = Record<keyof (typeof liveries)[1], string>;

/**
 * The shortest ship, with its nose at 0, 0. Longer ones stretch it between the nose and the stern, where it has nothing but
 * stripes.
 */
const DOME = 'M-328,26V-52Q-328,-110 -268,-110H-124C-54,-110 -11,-66 -11,26z';
const TUB =
  'M-386,30Q-386,14 -368,14Q-346,14 -336,20Q-330,22 -316,22H-60Q-36,22 -26,4Q-16,-10 -2,2Q24,26 18,52C8,92 -50,102 -112,102H-296C-356,102 -386,76 -386,30z';

const cabin = ({ trim, wall, stripe }: Livery): string =>
  box(-377, -44, 40, 64, 12, outlined(plum, LINE)) +
  box(-360, -62, 70, 110, 26, outlined(trim, LINE)) +
  curve('M-345,-38V0', light(trim), 6) +
  shape(DOME, wall, LINE) +
  inside(DOME, patch('M-340,-32H0V30H-340z', shade(wall, 0.22)) + curve('M-340,-32H0', stripe, 6));

/**
 * Stripe, shadow and nose trim run past the hull and are cut to it. The outline follows them, or
 * they would cover its inner half.
 */
const tub = ({ hull, trim, stripe, emblem }: Livery): string =>
  patch(TUB, hull) +
  inside(
    TUB,
    patch('M-400,84H40V110H-400z', shade(hull, 0.25)) +
      patch('M-400,22H40V36H-400z', stripe) +
      shape('M-34,-20Q-66,50 -36,120H40V-20z', trim, 4) +
      patch('M-48,80Q0,76 24,40V110H-40z', shade(trim, 0.25)) +
      curve('M-12,14Q0,22 3,36', light(trim, 0.7), 6),
  ) +
  curve(TUB, undefined, LINE) +
  at(-24, 54, emblem, 8, 0.85);

/**
 * The outline leaves out the dome's final `z`, so no line runs along the bottom, where the glass
 * is open. The fill needs no such care, as SVG closes a filled path by itself.
 */
const glass =
  patch(DOME, GLASS, 0.14) +
  `<g opacity=".85">${curve('M-313,-16V-30M-313,-48Q-313,-84 -290,-93M-44,-58Q-30,-40 -26,-16', white, 6)}</g>` +
  curve(DOME.slice(0, -1), undefined, LINE);

/** A fin in a box of 150 × 110, a wing in one of 210 × 90. */
const blade = (path: string, { trim, stripe }: Livery, band: string): string =>
  patch(path, trim) + inside(path, curve(band, stripe, 14)) + curve(path, undefined, LINE);
const fin = (livery: Livery) => blade(livery.fin, livery, 'M0,54L90,14');
const wing = (livery: Livery) => blade(livery.wing, livery, 'M44,30L100,96');

/**
 * The box shrinks with the drawing: at 0.8, a fin of 150 × 110 takes 120 × 88.
 */
const sized = (width: number, height: number, svg: string, scale: number): Drawing => ({
  width: width * scale,
  height: height * scale,
  svg: at(0, 0, svg, 0, scale),
});

const porthole = shape(oval(0, 0, 11), '#FFF3C4', 4) + curve('M-5,-1q1,-4 5,-4', white, 3);

const chair =
  box(-15, -16, 48, 42, 17, `fill="${lilacEdge}"`) +
  box(-9, -10, 36, 30, 12, `fill="${lilac}"`) +
  box(-18, 16, 54, 13, 6, `fill="${lilacEdge}"`);

/**
 * Two mirrored curves run from `half` above and below 0, 0 to a tip `length` to the left.
 */
const fire = (fill: string, length: number, half: number, line: number): string =>
  shape(
    `M0,${-half}C${-length * 0.3},${-half * 1.7} ${-length * 0.6},${-half * 0.5} ${-length},0C${-length * 0.6},${half * 0.5} ${-length * 0.3},${half * 1.7} 0,${half}z`,
    fill,
    line,
  );
/** It leaves 0, 0 to the left. */
export const flame = fire(coral, 208, 26, 4.5) + fire(sun, 150, 18, 0) + fire(white, 84, 10, 0);

const passenger = (colour: string): string =>
  shape(oval(0, 0, 40), colour, LINE) +
  patch(oval(6, -2, 25, 21), cream) +
  curve('M-4,-8v6M16,-8v6M1,7q5,5 10,0M0,-40v-14', undefined, 5) +
  shape('M0,-54q-22,2 -24,-16q20,-4 24,16q4,-20 24,-16q-2,18 -24,16z', mint, 4);

/** A short ship in one piece, 420 long, with its nose at 0, 0. */
export function wholeShip(fleetId: 1 | 2): string {
  const livery = liveries[fleetId];
  const crew = ['#FFB3C7', sun, lilac].map((colour, seat) => at(-84 - seat * 90, -8, passenger(colour))).join('');
  const lamps = [-110, -170].map((x) => at(x, 60, porthole)).join('');
  // From back to front: the glass goes over the crew, the tub then covers their lower parts, and
  // the wing lies over the tub.
  return (
    at(-386, -138, fin(livery)) +
    cabin(livery) +
    crew +
    glass +
    tub(livery) +
    lamps +
    at(-386, 52, wing(livery), 0, 0.8)
  );
}

function ship(fleetId: 1 | 2): [string, Drawing][] {
  const livery = liveries[fleetId];
  // The first and third border are the strips at the left and right that keep their shape; what
  // lies between can stretch. For `fg` that is -391 + 100 = -291 to 22 - 138 = -116, where the
  // hull's bottom is straight from -296 to -112. For `bg` it is -264 to -128, inside the dome's
  // flat top. A new outline or box needs new borders.
  const parts: Record<string, Drawing> = {
    bg: { ...around(-380, -116, 380, 232, cabin(livery)), borders: [116, 0, 128, 0] },
    fg: { ...around(-391, -108, 413, 216, tub(livery)), borders: [100, 0, 138, 0] },
    'left-big': sized(150, 110, fin(livery), 1),
    'left-small': sized(150, 110, fin(livery), 0.8),
    'right-big': sized(210, 90, wing(livery), 1),
    'right-small': sized(210, 90, wing(livery), 0.8),
    legend: around(-146, -50, 156, 100, at(0, 2, wholeShip(fleetId), 0, 0.36)),
  };
  return Object.entries(parts).map(([name, drawing]) => [`fleet/${fleetId}/${name}`, drawing]);
}

/**
 * The parts listed after the two ships take no livery and serve both. The porthole sits in `rib`
 * and not in `fg`, where stretching would distort it.
 */
export const shipParts: Record<string, Drawing> = {
  ...Object.fromEntries([...ship(1), ...ship(2)]),
  ceiling: { ...around(-331, -116, 323, 232, glass), borders: [68, 0, 118, 0] },
  rib: around(
    -16,
    -116,
    32,
    232,
    `<g opacity=".3">${curve('M-3,-104Q4,-50 2,18', white, 3)}</g>${at(-2, 60, porthole)}`,
  ),
  seat: around(-30, -80, 60, 160, at(0, -50, chair) + chair),
  flame: around(-218, -36, 222, 72, flame),
};
