import { type Easing, type Label, type Node, type Playing, type Tween, tween } from '#engine';

/**
 * The small movements that all screens share. Callers can await each, or hand it to a `Timeline`. It ends the last such
 * movement of the same node, but not the caller's own tweens.
 */

const latest = new WeakMap<object, Playing>();

function begin(target: object, chain: Tween): Playing {
  latest.get(target)?.stop();
  const playing = chain.start();
  latest.set(target, playing);
  return playing;
}

interface Timing {
  delay?: number;
  seconds?: number;
}

/** The scale at which the node rests. */
interface Rest {
  scale?: number;
}

/** Grows out of nothing, a little too far, and back. */
export function popIn(
  node: Node,
  { delay = 0, seconds = 0.3, scale = 1, easing = 'backOut' }: Timing & Rest & { easing?: Easing } = {},
): Playing {
  node.set({ active: true, scale: 0 });
  return begin(node, tween(node).delay(delay).to(seconds, { scale }, { easing }));
}

/** Jumps into view, and wobbles before it stands. */
export function bounceIn(node: Node, { delay = 0, scale = 1 }: Pick<Timing, 'delay'> & Rest = {}): Playing {
  node.set({ active: true, scale: 0, opacity: 0 });
  const jump = tween(node).delay(delay).set({ opacity: 255 });
  return begin(
    node,
    jump
      .to(0.2, { scale: 1.1 * scale })
      .to(0.1, { scale: 0.9 * scale })
      .to(0.1, { scale }),
  );
}

/** Shows something that was hidden, softly. */
export function fadeIn(node: Node, { delay = 0, seconds = 0.3 }: Timing = {}): Playing {
  node.set({ active: true, opacity: 0 });
  return begin(node, tween(node).delay(delay).to(seconds, { opacity: 255 }));
}

/** Swells once: something has arrived here. */
export function bounce(node: Node, { by = 1.5, scale = 1 }: Rest & { by?: number } = {}): Playing {
  return begin(
    node,
    tween(node)
      .to(0.1, { scale: by * scale })
      .to(0.1, { scale }),
  );
}

/** Swells and shrinks until `rest`, to ask for a tap. A button scales itself, so let the node around it pulse. */
export function pulse(
  node: Node,
  { by = 1.08, seconds = 0.6, delay = 0, scale = 1 }: Timing & Rest & { by?: number } = {},
): Playing {
  return begin(node, toAndFro(node, seconds, { scale: by * scale }, { scale }, delay));
}

/** Ends the node's last movement of this file, at the node's usual size. */
export function rest(node: Node, { scale = 1 }: Rest = {}): void {
  latest.get(node)?.stop();
  node.scale = scale;
}

type State = Parameters<Tween<Node>['to']>[1];

/** Moves softly between two states, again and again, beside whatever else moves it. `seconds` are for each way. */
export function swing(node: Node, seconds: number, there: State, back: State, delay = 0): Playing {
  return toAndFro(node, seconds, there, back, delay).start();
}

function toAndFro(node: Node, seconds: number, there: State, back: State, delay: number): Tween {
  const easing = 'sineInOut';
  const round = tween(node).to(seconds, there, { easing }).to(seconds, back, { easing });
  return tween(node).delay(delay).forever(round);
}

/** Counts from one whole number to another, up or down. */
export function countUp(
  label: Label,
  from: number,
  to: number,
  { delay = 0, seconds = 0.8, format = String }: Timing & { format?: (count: number) => string } = {},
): Playing {
  const count = { value: from };
  const write = (): void => {
    label.text = format(Math.round(count.value));
  };
  write();
  const counting = tween(count, label).delay(delay).to(seconds, { value: to }, { easing: 'quadOut', onStep: write });
  return begin(label, counting);
}
