import { colours } from '../drawing';
import { at, curve, INK, inside, light, oval, patch, scallops, shade, shape } from '../mascot/pen';

/** The parts of a train of coaches, each drawn around the point on which it stands or turns. They look to the right. */

const { coral, coralEdge, sun, sunEdge, cream, white, lilac, lilacEdge, mint } = colours;
const LINE = 3.5;

export interface Livery {
  body: string;
  deep: string;
  trim: string;
  trimDeep: string;
}

/** The player's train is warm, those of the rivals are cool. */
export const liveries = {
  own: { body: coral, deep: coralEdge, trim: sun, trimDeep: sunEdge },
  other: { body: '#8FB4F5', deep: '#6688DB', trim: lilac, trimDeep: lilacEdge },
} satisfies Record<string, Livery>;

/** It hangs from 0, 0. */
export const lantern = (colour: string, glow = 0.45): string =>
  patch(oval(0, 13, 15), '#FFF3C4', glow) +
  curve('M0,0V28', INK, 2.5) +
  shape(oval(0, 13, 9, 8.5), colour, 2.5) +
  curve('M0,6V20', light(colour, 0.65), 4);

const HULL = 'M-80,-58Q-72,-44 -56,-44H62Q74,-44 80,-52Q82,-4 52,-4H-50Q-82,-6 -80,-58z';

/** The near side of a coach, with the axles at y 0. */
export function coachFront({ body, deep, trim }: Livery): string {
  const scales = (y: number, from: number) => curve(`M${from},${y}${'a7,7 0 0 0 14,0'.repeat(12)}`, deep, 2.2);
  return (
    patch(HULL, body) +
    inside(
      HULL,
      scales(-31, -84) +
        scales(-22, -77) +
        patch('M-90,-12H90V0H-90z', deep) +
        curve('M-82,-56Q-72,-39 -56,-39H62Q74,-39 82,-49', trim, 10),
    ) +
    curve(HULL, INK, LINE) +
    at(0, -35, lantern(trim))
  );
}

/** The far side of a coach, with a lantern on a pole. */
export const coachBack = ({ deep, trim, body }: Livery): string =>
  curve('M-76,-44V-98Q-76,-106 -86,-104', INK, 3.5) +
  at(-86, -104, lantern(body === coral ? colours.alarm : trim), 0, 0.85) +
  shape('M-74,-30V-54Q-74,-60 -66,-60H66Q74,-60 74,-52V-30z', shade(deep, 0.25), LINE);

export const wheel =
  shape(oval(0, 0, 18), sunEdge, LINE) +
  shape(oval(0, 0, 12), cream, 2.5) +
  curve('M-12,0H12M-6,-10L6,10M6,-10L-6,10', INK, 2.2) +
  shape(oval(0, 0, 4), sun, 2.2);

/** The figurehead; its neck begins at 0, 0. About 100 high. */
export function dragonHead({ body, deep, trim, trimDeep }: Livery): string {
  const neck = 'M-14,-4Q34,0 36,-30Q36,-42 32,-54L6,-56Q14,-36 -8,-38z';
  const skull =
    'M2,-66Q2,-88 26,-88Q40,-88 46,-76Q54,-82 64,-80Q76,-76 73,-62Q70,-52 52,-52Q62,-46 60,-42Q44,-36 24,-42Q2,-46 2,-66z';
  const horn = (x: number) =>
    curve(`M${x},-84l-8,-16m4,8l-11,-1`, INK, 9) + curve(`M${x},-84l-8,-16m4,8l-11,-1`, cream, 3.5);
  return (
    shape(scallops(10, -60, 19, 25, 9), trim, LINE) +
    patch(neck, body) +
    inside(neck, curve('M0,0Q38,-2 36,-46', trim, 17) + curve('M16,-14l8,10M24,-22l12,5M26,-33h12', trimDeep, 2.2)) +
    curve(neck, INK, LINE) +
    horn(30) +
    horn(17) +
    shape(skull, body, LINE) +
    shape('M32,-56Q42,-50 53,-52Q50,-44 42,-45Q34,-47 32,-56z', '#8E3B55', 2.2) +
    shape(oval(30, -70, 8, 8.5), white, 2.5) +
    patch(oval(32.5, -70, 4.2, 5), INK) +
    patch(oval(34, -72, 1.6), white) +
    patch(oval(17, -57, 6, 4), deep) +
    patch(oval(63, -72, 2.4, 3), INK) +
    curve('M62,-61Q84,-58 80,-44q-3,5 -7,1', INK, 5.5) +
    curve('M62,-61Q84,-58 80,-44q-3,5 -7,1', trim, 2)
  );
}

/** A toy horse on its hooves, about 100 high. Its legs swing around `HIPS`. */
export const HIPS = { hind: -17, fore: 13, y: -26 };

export function horse({ body, trim, deep }: Livery, coat: string): Record<string, string> {
  const leg = (x: number, colour: string) =>
    shape(`M${x - 7},-28V-5Q${x - 7},0 ${x},0Q${x + 7},0 ${x + 7},-5V-28z`, colour, LINE) +
    shape(`M${x - 7},-8V-5Q${x - 7},0 ${x},0Q${x + 7},0 ${x + 7},-5V-8z`, trim, 2.5);
  const far = shade(coat, 0.22);
  return {
    rein: curve('M-10,-42Q-50,-28 -84,-40', INK, 5.5) + curve('M-10,-42Q-50,-28 -84,-40', trim, 2),
    tail: shape('M-28,-44Q-44,-62 -54,-46Q-58,-36 -52,-24Q-46,-34 -40,-30Q-36,-38 -28,-36z', body, LINE),
    farHind: leg(HIPS.hind + 7, far),
    farFore: leg(HIPS.fore + 7, far),
    hind: leg(HIPS.hind, coat),
    fore: leg(HIPS.fore, coat),
    body:
      shape(oval(-2, -38, 31, 22), coat, LINE) +
      shape('M-18,-57Q-4,-62 8,-59V-42Q-5,-32 -18,-42z', deep, 3) +
      curve('M-14,-44Q-5,-38 4,-44', trim, 3),
    head:
      shape(scallops(12, -70, 14, 19, 7), body, LINE) +
      shape('M17,-84L18,-101Q28,-96 29,-86z', coat, 3) +
      shape(oval(26, -68, 20, 19), coat, LINE) +
      shape(oval(41, -60, 13, 11), '#FFD3C4', 3) +
      shape('M14,-84Q26,-96 40,-82Q32,-76 27,-81Q20,-76 14,-84z', body, 2.8) +
      patch(oval(28, -70, 3.2, 4.2), INK) +
      patch(oval(29, -71.5, 1.2), white) +
      patch(oval(20, -60, 4.5, 3), coral, 0.55) +
      patch(oval(46, -63, 1.7, 2.2), INK) +
      curve('M38,-56q4,3 8,0', INK, 2) +
      shape(oval(25, -44, 5), sun, 2.5),
  };
}

export const coats = { own: cream, other: light(mint, 0.7) };

/** Drawn twice as large as the game shows it. The rower holds it at 0, 0. */
export const oar =
  curve('M8,-20L-16,44', INK, 13) +
  curve('M8,-20L-16,44', '#E2A876', 6) +
  at(-20, 54, shape('M0,-22Q12,-14 11,16Q0,23 -11,16Q-12,-14 0,-22z', cream, 5.5) + curve('M-7,8H7', coralEdge, 5), 20);

/** Spray along the wheels, of a length, on a line at y 0; it begins at x 0. */
export function spray(length: number, colour: string): string {
  const bumps = Math.round(length / 44);
  const step = length / bumps;
  const crest = `M0,0${`q${step * 0.3},-20 ${step * 0.6},-6q${step * 0.22},-9 ${step * 0.4},6`.repeat(bumps)}`;
  return patch(`${crest}q${-length / 2},14 ${-length},0z`, colour, 0.92);
}

/** Where spray ends. */
export const splash =
  patch('M18,4Q-16,8 -16,-12Q-6,-6 -4,-10Q-10,-24 2,-22Q6,-10 18,-10z', white) +
  patch(oval(-15, -24, 3.5) + oval(-2, -31, 2.5), white);
