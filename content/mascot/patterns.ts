import { BALL } from './body';
import { at, curve, oval, patch } from './pen';

/** Something small, drawn around 0, 0, that a pattern repeats. */
type Motif = string;

const heartPath = 'M0,7C-11,-1 -7,-10 0,-4C7,-10 11,-1 0,7z';
const starPath = 'M0,-9L2.6,-3.2L9,-2.6L4.2,1.8L5.6,8.2L0,4.8L-5.6,8.2L-4.2,1.8L-9,-2.6L-2.6,-3.2z';

export const dot = (colour: string, size = 6): Motif => patch(oval(0, 0, size), colour);
export const heart = (colour: string): Motif => patch(heartPath, colour);
export const star = (colour: string): Motif => patch(starPath, colour);
export const seed = (colour: string): Motif => patch('M0,-6C4,-1 4,4 0,5C-4,4 -4,-1 0,-6z', colour);
export const sprinkle = (colour: string): Motif => curve('M-4,0H4', colour, 5);
export const cloud = (colour: string): Motif => patch('M-11,5a5,5 0 0 1 1,-10a8,8 0 0 1 15,-1a6,6 0 0 1 4,11z', colour);
export const moon = (colour: string): Motif => patch('M4,-9A9,9 0 1 0 8,5A8,8 0 0 1 4,-9z', colour);
export const blossom = (colour: string, middle = '#FFD166'): Motif =>
  [0, 72, 144, 216, 288].map((turn) => at(0, 0, patch(oval(0, -5.5, 4.6), colour), turn)).join('') +
  patch(oval(0, 0, 3.4), middle);

/** Sets motifs around the face, on two rings; several take turns. */
export function scattered(...motifs: Motif[]): string {
  const rings = [
    { count: 14, radius: 0.86, start: 8 },
    { count: 5, radius: 1.08, start: 25 },
  ];
  return rings
    .flatMap(({ count, radius, start }) =>
      Array.from({ length: count }, (_, index) => {
        const angle = ((index / count) * 360 + start) * (Math.PI / 180);
        const x = BALL.x + Math.sin(angle) * BALL.rx * radius;
        const y = BALL.y - Math.cos(angle) * BALL.ry * radius;
        return at(x, y, motifs[index % motifs.length]!, ((index * 47) % 60) - 30);
      }),
    )
    .join('');
}

/** Bands from the top down; the last one fills the rest. */
export function bands(...colours: string[]): string {
  const top = BALL.y - BALL.ry - 20;
  const height = (2 * BALL.ry + 40) / colours.length;
  return colours
    .map((colour, index) => {
      const y = top + index * height;
      return patch(`M-120,${y}Q-60,${y + 10} 0,${y}T120,${y}V20H-120z`, colour);
    })
    .join('');
}

/** Rays around the face, like a parasol or a slice of fruit. */
export function rays(colour: string, count = 8): string {
  return Array.from({ length: count }, (_, index) =>
    at(BALL.x, BALL.y, patch('M0,0L-17,-130H17z', colour), (index / count) * 360 + 12),
  ).join('');
}

/** The lower part in another colour, with dripping edge: icing, chocolate, snow. */
export const dipped = (colour: string): string =>
  patch('M-120,-78q14,22 28,4t28,6t28,4t28,-4t28,6t28,-8t28,-4t28,-4V20H-120z', colour);

/** The upper part in another colour, running down in drops. */
export const iced = (colour: string): string =>
  patch('M-120,-210H120V-128q-8,22 -18,0t-18,2q-8,18 -16,-4t-34,-14H-34q-24,-4 -32,12t-18,4t-18,2t-18,-2z', colour);

/** Tartan or a knitted grid. */
export const checked = (colour: string): string =>
  [-90, -54, -18, 18, 54, 90].map((x) => curve(`M${x},-220V10`, colour, 9)).join('') +
  [-190, -154, -118, -82, -46, -10].map((y) => curve(`M-120,${y}H120`, colour, 9)).join('');
