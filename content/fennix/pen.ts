/*
 * Draws the goods of a market as strings of SVG, which callers place with `at`. Small shapes build
 * larger ones: the bands of `tier` make one ring of a steamer, and `steamers` piles such tiers
 * under a lid or happy buns. Later parts of a string cover earlier ones, so the order within a sum
 * matters. The constant drawings are made while the module loads and need the constants they use
 * above them.
 */
import { colours } from '../drawing';
import { lettering, plainLettering } from '../lettering';
import { at, curve, inside, light, oval, patch, shade, shape } from '../mascot/pen';
import { glow, many, tones } from '../planet/pen';

const { ink, white, cream, sand, edge, sun, sunEdge, coral } = colours;

/** What the night market has beside the house colours. */
export const market = {
  bamboo: '#F0CB86',
  bambooEdge: '#CF9A55',
  slat: '#B98347',
  lacquer: '#E8584F',
  lacquerEdge: '#B93F4B',
  timber: '#A9694A',
  timberEdge: '#7E4B45',
  dusk: '#3B3470',
  deep: '#25214F',
} as const;

const { bamboo, bambooEdge, lacquer, lacquerEdge } = market;

/**
 * Starts just past the upper left corner and runs clockwise. `round` may be at most half the
 * shorter side, or the straight runs turn backwards: 52 by 58 with 12 leaves edges of 28 and 34.
 */
export const rect = (x: number, y: number, width: number, height: number, round = 0): string =>
  `M${x + round},${y}h${width - 2 * round}q${round},0 ${round},${round}v${height - 2 * round}q0,${round} ${-round},${round}` +
  `h${2 * round - width}q${-round},0 ${-round},${-round}v${2 * round - height}q0,${-round} ${round},${-round}z`;

/**
 * Serves as clip and as outline. The face inside it sits a little high, so the side colour shows
 * as a shadow along the bottom.
 */
const DOUGH =
  'M-31,9C-31,-12 -18,-23 -7,-26Q-7,-32 -2,-30Q1,-34 4,-30Q8,-31 7,-26C18,-23 31,-12 31,9C31,25 18,30 0,30S-31,25 -31,9z';

/** A steamed bun around 0, 0, for a cell of 70. */
export const bun = (face: string = cream, side: string = edge): string =>
  inside(DOUGH, patch(DOUGH, side) + patch(oval(-1, -2, 32, 26), face)) +
  curve('M-6,-25Q-14,-21 -18,-14M0,-25V-20M6,-25Q14,-21 18,-14', side, 2.6) +
  curve(DOUGH, ink, 3.4);

/** A bun that the finger has caught. */
export const litBun = bun(coral, colours.coralEdge);

/** The digit on a bun. */
export const stamp = (digit: number): string => at(-12.6, 5, plainLettering(`${digit}`, 42));
export const litStamp = (digit: number): string => at(0, 3, lettering(`${digit}`, { size: 42, fill: white }));

/** A bun with a face in place of a digit. */
export const happyBun =
  bun(white, sand) +
  patch(oval(-19, 11, 5, 3.4) + oval(19, 11, 5, 3.4), tones.pink) +
  curve('M-15,4q4,-5 8,0M7,4q4,-5 8,0M-4,11q4,4 8,0', ink, 2.8);

/** One tier of a steamer, whose foot is at 0, 0. */
export function tier(half: number, height: number, face: string = bamboo, hoop: string = bambooEdge): string {
  // A strip with sagging edges: a control point 20 lower pulls the middle down by 10.
  const band = (from: number, to: number) =>
    `M${-half},${from}Q0,${from + 20} ${half},${from}V${to}Q0,${to + 20} ${-half},${to}z`;
  // The sides end at -10, so the sagging middle touches 0. The upper edge has the same curve, so a
  // tier put `height` higher fits without a gap.
  const body = band(-height - 10, -10);
  const stitches = many(3, (row) => `M${half * 0.42},${-height * (0.7 - row * 0.17)}h12`);
  return (
    inside(
      body,
      patch(body, face) +
        patch(band(-height - 10, -height * 0.8 - 10) + band(-height * 0.2 - 10, -10), hoop) +
        patch(rect(half * 0.7, -height - 10, half, height + 20), shade(hoop, 0.5), 0.22) +
        curve(`M${-half * 0.78},${-height * 0.5 - 6}l${half * 0.3},3`, light(face, 0.6), 5) +
        curve(stitches, shade(hoop, 0.3), 3),
    ) + curve(body, ink, 4.5)
  );
}

/** A woven lid whose rim lies around 0, 0. */
export function lid(half: number, face: string = bamboo, hoop: string = bambooEdge): string {
  // Height of the control points, not of the dome. For a half of 84 it is about 52, and the dome
  // peaks near -42, close to where the handle begins.
  const rise = half * 0.62;
  const dome = `M${-half},-10C${-half * 0.8},${-rise} ${half * 0.8},${-rise} ${half},-10Q0,10 ${-half},-10z`;
  // The outer lines end at 1.08 times `half`, beyond the rim; `inside` cuts them off.
  const weave = many(9, (each) => `M0,${-rise}L${(each - 4) * half * 0.27},4`);
  return (
    curve(`M-13,${-rise * 0.76}q13,-30 26,0`, ink, 13) +
    curve(`M-13,${-rise * 0.76}q13,-30 26,0`, hoop, 5) +
    inside(dome, patch(dome, face) + curve(weave, hoop, 3) + curve(`M${-half},-24Q0,-4 ${half},-24`, hoop, 3)) +
    curve(dome, ink, 4.5)
  );
}

/** Steamers on top of each other, with a lid or with buns on top. */
export function steamers(tiers: number, top: 'lid' | 'buns', half = 76): string {
  const height = 44;
  const rim = -tiers * height;
  const buns =
    shape(oval(0, rim - 10, half, 14), market.slat, 4.5) +
    at(0, rim - 44, happyBun, 0, 0.9) +
    at(-half * 0.5, rim - 24, happyBun, -8, 0.95) +
    at(half * 0.5, rim - 24, happyBun, 8, 0.95);
  const stack = many(tiers, (each) => at(0, -each * height, tier(half, height)));
  // The buns come before the stack so that the top tier hides their lower edges; the lid comes
  // after it.
  return top === 'lid' ? stack + at(0, rim, lid(half)) : buns + stack;
}

/** A fat red lantern that hangs from 0, 0. */
export const redLantern =
  glow(0, 62, 84, 84, tones.glow, 0.55) +
  curve('M0,0V22M0,100V116', ink, 4) +
  shape(oval(0, 62, 46, 38), lacquer, 4.5) +
  glow(0, 62, 36, 33, tones.glow, 0.95) +
  curve(`${oval(0, 62, 29, 36)}${oval(0, 62, 11, 36)}`, lacquerEdge, 2.2) +
  shape(rect(-20, 18, 40, 12, 4) + rect(-20, 94, 40, 12, 4), sun, 4) +
  shape('M-5,116h10l4,28h-18z', lacquer, 3.5) +
  shape(oval(0, 116, 6), sunEdge, 3.5);

/** A striped awning that hangs from y = 0. `width` is that of its lower edge. */
export function awning(width: number, height: number, stripes: number): string {
  // Widths of one stripe at the lower and the upper edge: 716 with 9 stripes gives about 79.6 and
  // 71.8.
  const [low, high] = [width / stripes, (width - 70) / stripes];
  const stripe = (each: number) => {
    const [top, foot] = [(each - stripes / 2) * high, (each - stripes / 2) * low];
    const [cloth, fold] = each % 2 ? [cream, edge] : [lacquer, lacquerEdge];
    const flap = `M${foot},${height}h${low}v12a${low / 2},${low * 0.42} 0 0 1 ${-low},0z`;
    return shape(`M${top},0h${high}L${foot + low},${height}H${foot}z`, cloth, 4.5) + shape(flap, fold, 4.5);
  };
  return many(stripes, stripe) + shape(rect(-width / 2 + 22, -10, width - 44, 20, 10), market.timber, 4.5);
}

/** A star with jagged points around 0, 0. */
export function blast(radius: number, points: number, inner = 0.62): string {
  const corner = (each: number) => {
    // Odd corners go inwards. Outer ones shrink by 0, 14 and 7 percent in turn, so a radius of 62
    // gives 62, 53.3 and 57.7.
    const reach = radius * (each % 2 ? inner : 1 - (each % 3) * 0.07);
    const turn = (each * Math.PI) / points;
    return `${each ? 'L' : 'M'}${(reach * Math.sin(turn)).toFixed(1)},${(-reach * Math.cos(turn)).toFixed(1)}`;
  };
  return `${many(2 * points, corner)}z`;
}
