/*
 * Runs a small book of nodes for some seconds and compares the names of the active ones with the
 * word expected. The table gives the settings, `book` builds the nodes and `shown` reads them.
 */
import { afterEach, expect, test } from 'vitest';
import { Node } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { AnimFrame, NodeFrameAnim } from './node-frame-anim';

headless();
afterEach(clearStage);

/** Frames of 0.2, 0.2 and no seconds; the first two share the node "s". */
function book(fields: Partial<NodeFrameAnim>): Node {
  const node = new Node();
  const [a, b, c, s] = [...'abcs'].map((name) => node.addChild(new Node(name))) as [Node, Node, Node, Node];
  node.add(NodeFrameAnim, { frames: [new AnimFrame([a, s]), new AnimFrame([b, s]), new AnimFrame([c], 0)], ...fields });
  return node;
}

const shown = ({ children }: Node): string => children.map(({ active, name }) => (active ? name : '')).join('');

// One round lasts 0.2 + 0.2 + 0.01 s, as a frame of no seconds gets `SHORTEST`. So 0.5 s is 0.09 s
// into the second round.
test.each<[Partial<NodeFrameAnim>, number, string]>([
  [{}, 0.1, 'as'],
  [{}, 0.3, 'bs'],
  [{}, 0.5, 'as'],
  [{ loop: false }, 9, 'c'],
  [{ playOnLoad: false }, 9, ''],
  [{ delayRange: { x: 1, y: 0 } }, 0.95, ''],
  [{ delayRange: { x: 1, y: 0 } }, 1, 'as'],
  [{ delayRange: { x: 1, y: 1.1 } }, 1.15, 'as'],
])('with %o, after %d s "%s" is seen, in a copy too', (fields, seconds, names) => {
  const first = book(fields);
  // The clone is taken before either book is on the stage, while `onLoad` has hidden nothing yet.
  const books = [first.clone(), first].map((each) => stage.root.addChild(each));
  run(seconds);
  expect(books.map(shown)).toEqual([names, names]);
});
