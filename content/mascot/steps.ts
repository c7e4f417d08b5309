/*
 * Builds stances from a part of the way between 0 and 1, and wraps them as movements. Small curves
 * (points joined smoothly, a swing, a thrown arc) feed larger pieces such as a jump, a run or a
 * fall. Nothing here remembers an earlier moment, so the same part gives the same stance.
 */
import type { Move, Stance } from './motion';

/** Goes smoothly through points of [part of the way, value]. */
export function through(...points: [number, number][]): (part: number) => number {
  return (part) => {
    // The points have to be in rising order. Before the first one its value holds, and after the
    // last one the last value does.
    const next = points.findIndex(([at]) => at >= part);
    if (next <= 0) return points[next === 0 ? 0 : points.length - 1]![1];
    const [from, start] = points[next - 1]!;
    const [to, end] = points[next]!;
    // The earlier point lies strictly before the part and the next one doesn't, so this never
    // divides by 0.
    const ratio = (part - from) / (to - from);
    // The speed is 0 at each point: a quarter of the way gives about 0.16 of the change, half
    // gives 0.5.
    return start + (end - start) * ratio * ratio * (3 - 2 * ratio);
  };
}

/** Swings between −1 and 1, `times` a pass. */
export const swing = (part: number, times = 1, offset = 0) => Math.sin(2 * Math.PI * (part * times + offset));

/** A thrown thing: 0 at both ends of a stretch and outside it, 1 in its middle. */
export function flight(part: number, from: number, to: number): number {
  // With a stretch from 0.24 to 0.74, part 0.365 is a quarter of the way and gives 0.75.
  const ratio = (part - from) / (to - from);
  return ratio <= 0 || ratio >= 1 ? 0 : 4 * ratio * (1 - ratio);
}

/**
 * The end doesn't belong to the stretch, so two that touch never overlap.
 */
export const between = (part: number, from: number, to: number) => part >= from && part < to;

/** Crouches, jumps, lands and springs back: one jump over the whole of its part. */
const jumpTall = through([0, 1], [0.16, 0.84], [0.3, 1.13], [0.5, 1], [0.7, 1.1], [0.8, 0.82], [0.91, 1.05], [1, 1]);

/**
 * The body crouches until 0.16 and leaves the ground at 0.24. It lands at 0.74 and is flattest at
 * 0.8. Callers that change something in the air use the same 0.24 and 0.74.
 */
export function jump(part: number, height: number): Stance {
  const up = flight(part, 0.24, 0.74);
  const kick = { up: up * 7, turn: up * 18 };
  return {
    up: up * height,
    tall: jumpTall(part),
    leftFoot: { ...kick, forward: 0 - up * 4 },
    rightFoot: { ...kick, turn: 0 - kick.turn, forward: up * 4 },
  };
}

/** One foot of a walk: on the ground it moves back, in the air forward. */
function stride(part: number, length: number, height: number) {
  // Adding 1 before the second remainder also brings negative parts into 0 to 1: −0.25 becomes
  // 0.75.
  const phase = ((part % 1) + 1) % 1;
  const air = phase < 0.5;
  const ratio = air ? phase * 2 : phase * 2 - 1;
  // The two halves meet: the foot reaches 1 in the air at phase 0.5, and on the ground it goes
  // evenly from 1 back to −1.
  const along = air ? through([0, -1], [1, 1])(ratio) : 1 - 2 * ratio;
  return {
    forward: along * length,
    up: air ? Math.sin(Math.PI * ratio) * height : 0,
    turn: air ? Math.sin(2 * Math.PI * ratio) * 22 : 0,
  };
}

export function run(
  part: number,
  { step, lift, bounce, lean }: { step: number; lift: number; bounce: number; lean: number },
): Stance {
  // Peaks twice a pass, at 0.25 and 0.75, when one foot or the other is at its highest.
  const beat = Math.abs(Math.sin(2 * Math.PI * part));
  return {
    up: beat * bounce,
    tall: 0.95 + beat * 0.08,
    lean,
    roll: swing(part) * 4,
    look: 0.85,
    wind: 12 + lean,
    leftFoot: stride(part, step, lift),
    rightFoot: stride(part + 0.5, step, lift),
    left: { raise: 10 + swing(part) * 24, inward: 4 },
    right: { raise: 10 - swing(part) * 24, inward: 4 },
  };
}

/** Breathing, and now and then a blink. */
export const breath = (part: number, times = 1): Stance => ({
  tall: 1 + swing(part, times) * 0.022,
  left: { raise: swing(part, times, -0.1) * 5 },
  right: { raise: swing(part, times, -0.1) * 5 },
});
export const blinking = (part: number, ...at: number[]) =>
  at.some((start) => between(part, start, start + 0.045)) ? 'closed' : 'open';

/** Sitting in something that hides the feet: a boat, a car, a rocket. */
export const seated: Stance = { leftFoot: { forward: 14, up: 5 }, rightFoot: { forward: 14, up: 5 }, shadow: false };
export const holding = (raise: number): Stance => ({
  left: { raise: raise - 8, inward: 26 },
  right: { raise, inward: 14 },
});

/**
 * The stance at 1 has to match the one at 0, or the movement jerks at each repeat.
 */
export const loop = (seconds: number, stance: (part: number) => Stance): Move => ({ seconds, loops: true, stance });
export const once = (seconds: number, stance: (part: number) => Stance): Move => ({ seconds, loops: false, stance });

export const rowing = (side: 1 | -1) =>
  loop(0.9, (part) => {
    const pull = swing(part);
    // The raise and the upward shift are a quarter of a swing apart, so the hands go around
    // instead of back and forth.
    const arm = { raise: 12 + pull * 16, inward: 18 - pull * 12, up: swing(part, 1, 0.25) * 9 };
    return {
      ...seated,
      lean: pull * -11,
      tall: 1 + swing(part, 1, 0.2) * 0.04,
      look: 0.7,
      left: arm,
      right: { ...arm, raise: arm.raise + 4 * side },
      mouth: pull > 0.3 ? 'round' : 'smile',
      eyes: pull > 0.3 ? 'tight' : 'open',
    };
  });
/**
 * The offset shifts the rocking alone. Two riders with different offsets still breathe and blink
 * together.
 */
export const aboard = (offset: number) =>
  loop(2.4, (part) => ({
    ...seated,
    ...breath(part, 2),
    up: swing(part, 1, offset) * 3,
    lean: swing(part, 1, offset + 0.2) * 2,
    look: 0.6,
    eyes: blinking(part, 0.6),
  }));
export const cheering = (offset: number, sitting: boolean): Move =>
  loop(0.8, (part) => {
    // The offset shifts the jumps; the hands keep to the unshifted part.
    const phase = (part + offset) % 1;
    const up = flight(phase, 0.2, 0.8);
    // Sitting takes just the rise and the height of a jump, since its feet would replace the
    // seated ones.
    return {
      ...(sitting ? seated : {}),
      ...(sitting ? { up: up * 16, tall: jumpTall(phase) } : jump(phase, 42)),
      left: { raise: 60 + swing(part, 2) * 12 },
      right: { raise: 60 - swing(part, 2) * 12 },
      eyes: 'happy',
      mouth: 'laugh',
    };
  });

/** Falls from the sky, bounces once, and stands there; cheering if there is a reason. */
export function dropped(part: number, height: number, ground: number, cheer = false): Stance {
  // Starts slowly and speeds up, as a falling thing does: halfway to the ground in time, three
  // quarters of the height are still left.
  const fall = part < ground ? 1 - (part / ground) ** 2 : 0;
  // The bounce waits 0.08 after landing, while the body is squashed.
  const again = flight(part, ground + 0.08, ground + 0.36);
  const arms = through([ground, 58], [ground + 0.07, 6], [ground + 0.22, 56], [ground + 0.4, cheer ? 60 : 4])(part);
  return {
    up: fall * height + again * 46,
    tall:
      part < ground
        ? 1.12
        : through(
            [ground, 1.1],
            [ground + 0.05, 0.68],
            [ground + 0.16, 1.12],
            [ground + 0.28, 1],
            [ground + 0.36, 1.04],
            [ground + 0.42, 0.88],
            [ground + 0.52, 1.03],
            [Math.min(1, ground + 0.62), 1],
          )(part),
    left: { raise: arms },
    right: { raise: arms },
    eyes: fall > 0 ? 'open' : between(part, ground, ground + 0.12) ? 'tight' : 'happy',
    mouth: fall > 0 ? 'round' : 'laugh',
  };
}

export function conjuring(side: 1 | -1): Move {
  return loop(1.8, (part) => {
    // Multiplies nearly everything below, the shaking of the wand hand too, so the loop starts and
    // ends at rest.
    const lift = through([0, 0], [0.3, 1], [0.62, 1], [0.8, 0.1], [1, 0])(part);
    const wandHand = { raise: lift * 56 + swing(part, 5) * 10 * lift, inward: 4 };
    const other = { raise: lift * 24, inward: 12 };
    return {
      tall: 1 + lift * 0.05,
      up: lift * 7,
      roll: side * lift * -6,
      look: side * lift * 0.5,
      lookUp: lift * 0.5,
      right: side > 0 ? wandHand : other,
      left: side > 0 ? other : wandHand,
      eyes: lift > 0.6 ? 'shining' : 'open',
      mouth: lift > 0.4 ? 'laugh' : 'smile',
      rightMark: between(part, 0.3, 0.75) && side > 0 ? 'star' : null,
      leftMark: between(part, 0.3, 0.75) && side < 0 ? 'star' : null,
    };
  });
}
