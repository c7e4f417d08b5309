// Nothing in the game uses this.

import { Animator, type Clip, Node } from '#engine';
import { picture } from '#ui/kit';

/** What a shower is made of. The emitter moves, turns and scales a piece's root; its clip moves what is inside. */

const ROUND = 0.7;

type Keys = Clip['nodes'][string];

/** Keys that share a round evenly. */
const evenly = <Value>(...values: Value[]) =>
  values.map((value, index) => [(ROUND * index) / (values.length - 1), value, 'sineInOut'] as const);

/** Layers from the lowest up, each a picture of the atlas with what it does. */
function piece(name: string, layers: Record<string, Keys>): () => Node {
  const spin: Clip = { seconds: ROUND, loop: true, nodes: layers };
  return () => {
    const node = new Node(name);
    for (const layer of Object.keys(layers)) picture(node, `shower/${layer}`, { name: layer });
    node.add(Animator, { clips: { spin } });
    return node;
  };
}

/** Turns on its edge, whose thickness shows on the one side and then on the other. */
export const coin = piece('coin', {
  'coin-edge': { scaleX: evenly(1, 0.3, 1, 0.3, 1), x: evenly(0, 9, 0, -9, 0) },
  coin: { scaleX: evenly(1, 0.22, 1, 0.22, 1) },
});

export const diamond = piece('diamond', {
  diamond: { scaleX: evenly(1, 0.55, 1), angle: evenly(-12, 12, -12) },
  glint: { scale: evenly(0, 0, 1.1, 0, 0), x: evenly(-30, -14, -30), y: evenly(22, 22), angle: evenly(0, 90) },
});

const sides = [1, 2, 3];

/** Tumbles: each of three pictures has a third of a round, and hands over as they lean the same way. */
export const dice = piece(
  'dice',
  Object.fromEntries(
    sides.map((side): [string, Keys] => [
      `dice-${side}`,
      {
        active: evenly(...sides.map((each) => each === side), side === 1),
        angle: [
          [(ROUND * (side - 1)) / 3, 60],
          [(ROUND * side) / 3, -60],
        ],
      },
    ]),
  ),
);

/** Flutters, as a leaf does. */
export const clover = piece('clover', {
  clover: { scaleX: evenly(1, 0.5, 1), scaleY: evenly(0.8, 1, 0.8), angle: evenly(-25, 25, -25) },
});
