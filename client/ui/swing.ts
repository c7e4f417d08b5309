import { type Node, type Tween, tween } from '#engine';

type State = Parameters<Tween<Node>['to']>[1];

/** Moves a node softly to and fro between two states, again and again. Each way takes so many seconds. */
export function swing(node: Node, seconds: number, there: State, back: State, delay = 0): void {
  const easing = 'sineInOut';
  const round = tween(node).to(seconds, there, { easing }).to(seconds, back, { easing });
  tween(node).delay(delay).forever(round).start();
}
