import { emojiAt } from '../../drawing';
import { BALL } from '../body';
import { at, curve, INK, inside, LINE, mirrored, oval, patch, shade } from '../pen';

/**
 * Where something is worn. `ball` is a whole suit in place of the fluff, `feet` is the right foot. A thing to sit in
 * has a front, `seat`, and a back, `behind`. Both move with the mibo, but are never squashed. `stand` stays on the
 * ground.
 */
export type Place =
  'behind' | 'back' | 'feet' | 'ball' | 'waist' | 'neck' | 'glasses' | 'hat' | 'seat' | 'hold' | 'holdLeft' | 'stand';

/** A thing to wear: its drawings by their places. What is put on later lies on top. */
export type Wear = Partial<Record<Place, string>>;

const worn =
  (place: Place) =>
  (...svg: string[]): Wear => ({ [place]: svg.join('') });
export const onHead = worn('hat');
export const overEyes = worn('glasses');
export const roundNeck = worn('neck');
export const onBack = worn('back');
export const roundWaist = worn('waist');
export const held = worn('hold');
export const standing = worn('stand');
export const suit = worn('ball');
export const seat = worn('seat');

/** Hides the feet: they are drawn up into the fluff. */
export const tucked: Wear = { feet: patch(oval(4, -70, 2), INK) };

// ---------------------------------------------------------------- cuts

/** A box between its edges, with round corners. */
export const block = (left: number, top: number, right: number, bottom: number, radius = 10): string =>
  poly(`${left},${top} ${right},${top} ${right},${bottom} ${left},${bottom}`, radius);

const pointsOf = (text: string) =>
  [...text.matchAll(/(-?[\d.]+),(-?[\d.]+)/g)].map(([, x, y]) => [Number(x), Number(y)] as const);

/** Straight lines through points, such as '0,0 10,0 5,8', with round corners. */
export function poly(text: string, radius = 6): string {
  const points = pointsOf(text);
  const corners = points.map(([x, y], index) => {
    const towards = (step: number) => {
      const [toX, toY] = points.at((index + step) % points.length)!;
      const part = Math.min(0.5, radius / Math.hypot(toX - x, toY - y));
      return `${(x + (toX - x) * part).toFixed(1)},${(y + (toY - y) * part).toFixed(1)}`;
    };
    return `${towards(-1)}Q${x},${y} ${towards(1)}`;
  });
  return `M${corners.join('L')}z`;
}

/** A whole shape from its right half, which begins and ends on the middle line and has only M, L, Q and C. */
export function even(half: string): string {
  const steps = half.match(/[MLQC][^MLQC]+/g)!.map((step) => ({ kind: step[0], points: pointsOf(step) }));
  const back = steps.slice(1).map(({ kind, points }, index) => {
    const way = [steps[index]!.points.at(-1)!, ...points.slice(0, -1)].reverse();
    return kind + way.map(([x, y]) => `${0 - x},${y}`).join(' ');
  });
  return `${half}${back.reverse().join('')}z`;
}

/** A star or a sun, with its first point at the top. */
export function spikes(x: number, y: number, outer: number, inner: number, count: number, radius = 5): string {
  const points = Array.from({ length: 2 * count }, (_, index) => {
    const [reach, angle] = [index % 2 ? inner : outer, (index / count) * Math.PI];
    return `${(x + reach * Math.sin(angle)).toFixed(1)},${(y - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return poly(points.join(' '), radius);
}

export const starPath = 'M0,-16L4.8,-5.4L16,-4.4L7.6,3.2L10,14.4L0,8.6L-10,14.4L-7.6,3.2L-16,-4.4L-4.8,-5.4z';
export const heartPath = 'M0,15C-24,-2 -15,-21 0,-9C15,-21 24,-2 0,15z';

// ---------------------------------------------------------------- stuffs

/** A shape with a shaded lower right edge, and with what is printed on it. */
export function solid(path: string, colour: string, print = '', width = LINE - 0.5): string {
  const lit = `<g transform="translate(-5 -6)">${patch(path, colour)}</g>`;
  return patch(path, shade(colour, 0.24)) + inside(path, lit + print) + curve(path, INK, width);
}

/** A thick line with the outline: a handle, a pipe, a tail. */
export const tube = (path: string, colour: string, width = 8): string =>
  curve(path, INK, width + 10) + curve(path, colour, width);

/** A seam or a fold. */
export const seam = (path: string, colour = INK, width = 4): string => curve(path, colour, width);

/** Where the light falls. */
export const gleam = (path: string, width = 7): string => `<g opacity="0.65">${curve(path, '#FFFFFF', width)}</g>`;

/** A drawing of the right side, with its mirror image on the left. */
export const twin = (...right: string[]): string => right.join('') + mirrored(right.join(''));

/** Repeats a drawing at several points. */
export const each = (points: string, svg: string): string =>
  pointsOf(points)
    .map(([x, y]) => at(x, y, svg))
    .join('');

export const dots = (points: string, colour: string, size = 5): string => each(points, patch(oval(0, 0, size), colour));

export const bead = (x: number, y: number, size: number, colour: string): string =>
  solid(oval(x, y, size), colour, '', 5);

/** Repeats a drawing all around the face. It is drawn as if the middle of the ball were 0, 0. */
export const around = (count: number, svg: string, start = 0): string =>
  Array.from({ length: count }, (_, index) => at(BALL.x, BALL.y, svg, start + (index / count) * 360)).join('');

/** Repeats a drawing at several angles about a point. */
export const fanned = (x: number, y: number, turns: number[], svg: string): string =>
  turns.map((turn) => at(x, y, svg, turn)).join('');

/** An emoji around its middle. */
export const emblem = (name: string, x: number, y: number, size: number, turn = 0): string =>
  at(x, y, emojiAt(name, -size / 2, -size / 2, size), turn);
