import { type SlotName, slots } from './rig';

/** How one hand is held: turned up along the edge of the ball, in degrees, and moved from there. */
interface Hand {
  raise?: number;
  inward?: number;
  up?: number;
}

interface Foot {
  forward?: number;
  up?: number;
  turn?: number;
}

/** How the mibo stands at a moment. What isn't said is as it is drawn. Lengths are units, angles degrees. */
export interface Stance {
  /** Away from its place, to the right and up. */
  x?: number;
  up?: number;
  /** Leaning to the right, feet and all. */
  lean?: number;
  /** The ball rolls to the right on its feet. */
  roll?: number;
  /** 1 is as drawn, less is squashed, more is stretched; the width goes the other way. */
  tall?: number;
  /** The sprout is blown to the left, by so many degrees. */
  wind?: number;
  /** All of it larger or smaller. */
  size?: number;
  /** Where it looks: the face slides over the ball, from −1, left, to 1, right, and up. */
  look?: number;
  lookUp?: number;
  left?: Hand;
  right?: Hand;
  leftFoot?: Foot;
  rightFoot?: Foot;
  eyes?: Eyes | null;
  mouth?: Mouth | null;
  tears?: boolean;
  /** Something small beside the head, on its left or its right. */
  leftMark?: Mark | null;
  rightMark?: Mark | null;
  /** Only its dark outline can be seen. */
  hidden?: boolean;
  shadow?: boolean;
}

export type Eyes = 'open' | 'closed' | 'happy' | 'tight' | 'sad' | 'wink' | 'sleepy' | 'shining';
export type Mouth = 'smile' | 'laugh' | 'sad' | 'wavy' | 'round' | 'cat';
export type Mark = 'question' | 'star' | 'heart' | 'note' | 'sweat' | 'sigh' | 'steam';

/** A movement: how the mibo stands at each part of the way, from 0 to 1. */
export interface Move {
  seconds: number;
  /** It ends as it began, so that it can be played again and again. */
  loops: boolean;
  stance(part: number): Stance;
  /** Named moments. */
  events?: { part: number; name: string }[];
}

const FRAMES = 30;
/** How strongly the stem stands up again. */
const STIFF = 170;
/** How many steps a frame has for the soft parts. */
const STEPS = 8;

type Frame = Record<string, Partial<Record<'x' | 'y' | 'angle' | 'scaleX' | 'scaleY', number>>>;

/** Something soft that is carried along: it lags behind, swings and comes to rest. */
class Spring {
  value = 0;
  private speed = 0;

  constructor(
    private readonly stiffness: number,
    private readonly damping: number,
  ) {}

  step(push: number, seconds: number): void {
    this.speed += (push - this.stiffness * this.value - this.damping * this.speed) * seconds;
    this.value += this.speed * seconds;
  }
}

/** Turns a movement into the timelines of the skeleton format. Sprout and hat follow by themselves. */
export function bake(move: Move): object {
  const count = Math.round(move.seconds * FRAMES);
  const frames = swayed(move, count);
  const stances = frames.map((_, index) => move.stance(move.loops ? (index / count) % 1 : index / count));
  const time = (index: number) => round((index / count) * move.seconds, 4);
  const bones: Record<string, object> = {};
  for (const bone of new Set(frames.flatMap((frame) => Object.keys(frame)))) {
    const column = (key: 'x' | 'y' | 'angle' | 'scaleX' | 'scaleY', rest: number) =>
      frames.map((frame) => frame[bone]?.[key] ?? rest);
    const timelines = {
      rotate: keys([column('angle', 0)], 0, 0.4, time, ([angle]) => ({ angle })),
      translate: keys([column('x', 0), column('y', 0)], 0, 0.35, time, ([x, y]) => ({ x, y })),
      scale: keys([column('scaleX', 1), column('scaleY', 1)], 1, 0.005, time, ([x, y]) => ({ x, y })),
    };
    const used = Object.entries(timelines).filter(([, keyed]) => keyed);
    if (used.length > 0) bones[bone] = Object.fromEntries(used);
  }
  return {
    bones,
    slots: switched(stances, time),
    ...(move.events && {
      events: move.events.map(({ part, name }) => ({ time: round(part * move.seconds, 4), name })),
    }),
  };
}

/** Where every joint is in each frame, with the soft parts swinging. */
function swayed(move: Move, count: number): Frame[] {
  const steps = count * STEPS;
  const seconds = move.seconds / steps;
  const stances = Array.from({ length: steps }, (_, step) => move.stance(step / steps));
  const placed = stances.map(place);
  const tops = placed.map(topOf);
  const topAt = (step: number) => tops[move.loops ? (step + steps) % steps : clamped(step, 0, steps - 1)]!;
  const push = (step: number, axis: 'x' | 'y') => {
    const bend = topAt(step - 1)[axis] - 2 * topAt(step)[axis] + topAt(step + 1)[axis];
    return clamped(bend / seconds ** 2, -9000, 9000);
  };
  const stem = new Spring(STIFF, 10);
  const leaves = new Spring(210, 11);
  const hat = new Spring(420, 26);
  let frames: Frame[] = [];
  // A loop must end as it begins: after a few rounds the springs do the same each time.
  for (let round = 0; round < (move.loops ? 5 : 1); round++) {
    frames = [];
    for (let step = 0; step < steps; step++) {
      if (step % STEPS === 0) frames.push({ ...placed[step], ...soft(stem.value, leaves.value, hat.value) });
      stem.step(push(step, 'x') * 1.6 + (stances[step]!.wind ?? 0) * STIFF, seconds);
      leaves.step(push(step, 'y') * 1.1, seconds);
      hat.step(push(step, 'y') * -0.35, seconds);
    }
  }
  const end = move.loops ? frames[0]! : { ...place(move.stance(1)), ...soft(stem.value, leaves.value, hat.value) };
  return [...frames, end];
}

/** The parts that follow by themselves. */
function soft(stem: number, leaves: number, hat: number): Frame {
  const bend = clamped(stem, -42, 42);
  const flap = clamped(leaves, -34, 34);
  return {
    stem: { angle: bend },
    leftLeaf: { angle: bend * 0.35 + flap },
    rightLeaf: { angle: bend * 0.35 - flap },
    hat: { y: Math.max(0, hat), angle: bend * 0.12 },
  };
}

/** Where the top of the ball is, roughly: what the sprout stands on. */
function topOf({ whole = {}, ball = {} }: Frame): { x: number; y: number } {
  const lean = ((whole.angle ?? 0) + (ball.angle ?? 0)) * (Math.PI / 180);
  const height = 190 * (ball.scaleY ?? 1);
  return { x: (whole.x ?? 0) - Math.sin(lean) * height, y: (whole.y ?? 0) + Math.cos(lean) * height };
}

function place(stance: Stance): Frame {
  const { x = 0, up = 0, lean = 0, roll = 0, tall = 1, size = 1, look = 0, lookUp = 0 } = stance;
  const hand = ({ raise = 0, inward = 0, up: lift = 0 }: Hand = {}, side: 1 | -1) => ({
    angle: side * raise,
    x: 0 - side * inward,
    y: lift,
  });
  const foot = ({ forward = 0, up: lift = 0, turn = 0 }: Foot = {}) => ({ x: forward, y: lift, angle: 0 - turn });
  const wide = 1 / Math.sqrt(tall);
  // The higher it jumps, the smaller its shadow.
  const shade = size * Math.max(0.35, 1 - up / 260);
  return {
    shadow: { x, scaleX: shade, scaleY: shade },
    whole: { x, y: up, angle: 0 - lean, scaleX: size, scaleY: size },
    ball: { angle: 0 - roll, scaleX: wide, scaleY: tall },
    face: { x: look * 13, y: lookUp * 8, scaleX: 1 - Math.abs(look) * 0.05, scaleY: 1 },
    eyes: { x: look * 6, y: lookUp * 3 },
    mouth: { x: look * 5, y: lookUp * 2 },
    leftHand: hand(stance.left, -1),
    rightHand: hand(stance.right, 1),
    leftFoot: foot(stance.leftFoot),
    rightFoot: foot(stance.rightFoot),
  };
}

/** The timelines of slots that switch from one part to another. */
function switched(stances: Stance[], time: (index: number) => number): object {
  const shown: Partial<Record<SlotName, (stance: Stance) => string | null>> = {
    eyes: ({ eyes = 'open', hidden }) => (hidden ? null : eyes),
    mouth: ({ mouth = 'smile', hidden }) => (hidden ? 'question' : mouth),
    tears: ({ tears }) => (tears ? 'tears' : null),
    leftMark: ({ leftMark = null }) => leftMark,
    rightMark: ({ rightMark = null }) => rightMark,
    shadow: ({ shadow = true }) => (shadow ? 'shadow' : null),
  };
  const timelines: Record<string, object> = {};
  for (const slot of Object.keys(slots) as SlotName[]) {
    const attachment = shown[slot] && changes(stances.map(shown[slot]), slots[slot].shows, time, (name) => ({ name }));
    const colour =
      slot !== 'shadow' &&
      slot !== 'mouth' &&
      changes(
        stances.map(({ hidden }) => (hidden ? '7d72a6ff' : 'ffffffff')),
        'ffffffff',
        time,
        (color) => ({ color, curve: 'stepped' }),
      );
    if (attachment || colour) timelines[slot] = { ...(attachment && { attachment }), ...(colour && { color: colour }) };
  }
  return timelines;
}

/** A key at the start and wherever the value changes; nothing when it always is what the skeleton shows anyway. */
function changes<T>(
  values: T[],
  drawn: T,
  time: (index: number) => number,
  key: (value: T) => object,
): object[] | null {
  if (values.every((value) => value === drawn)) return null;
  return values.flatMap((value, index) =>
    index > 0 && value === values[index - 1] ? [] : [{ time: time(index), ...key(value) }],
  );
}

/** Keys for numbers that run side by side, only as many as straight lines between them need to stay close. */
export function keys(
  columns: number[][],
  rest: number,
  tolerance: number,
  time: (index: number) => number,
  key: (values: number[]) => object,
): object[] | null {
  if (columns.every((column) => column.every((value) => Math.abs(value - rest) < tolerance / 2))) return null;
  const kept = new Set([0]);
  const keep = (from: number, to: number): void => {
    kept.add(to);
    let worst = tolerance;
    let at = -1;
    for (let index = from + 1; index < to; index++) {
      const ratio = (index - from) / (to - from);
      for (const column of columns) {
        const off = Math.abs(column[index]! - (column[from]! + (column[to]! - column[from]!) * ratio));
        if (off > worst) [worst, at] = [off, index];
      }
    }
    if (at < 0) return;
    keep(from, at);
    keep(at, to);
  };
  keep(0, columns[0]!.length - 1);
  return [...kept]
    .sort((a, b) => a - b)
    .map((index) => ({
      time: time(index),
      ...key(columns.map((column) => round(column[index]!, rest === 1 ? 3 : 2))),
    }));
}

const clamped = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));

function round(value: number, digits: number): number {
  return Math.round(value * 10 ** digits) / 10 ** digits;
}
