/*
 * Checks how the shared movements replace each other on one target, and that they leave other
 * tweens alone.
 */
import { afterEach, expect, test } from 'vitest';
import { Label, Node, tween } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { bounce, countUp, popIn, pulse, rest } from './motion';

headless();
afterEach(clearStage);

test.each<[string, (node: Node) => unknown]>([
  ['popIn', (node) => popIn(node, { scale: 2 })],
  ['bounce', (node) => bounce(node, { scale: 2 })],
  ['rest', (node) => rest(node, { scale: 2 })],
])("%s ends a pulse, but not the caller's own tween", (_, move) => {
  const node = stage.root.addChild(new Node());
  // This tween isn't started through the file's own functions, so it must reach 100 at 1 second,
  // within the 1.3 that are run.
  tween(node).to(1, { x: 100 }).start();
  pulse(node);
  run(0.3);
  move(node);
  run(1);
  expect([node.scale, node.x]).toEqual([2, 100]);
});

test('a count shows whole numbers, and a new count replaces it', () => {
  const label = stage.root.addChild(new Node()).add(Label);
  countUp(label, 0, 1000, { seconds: 2, format: (count) => `x${count}` });
  run(0.31);
  // With `quadOut`, 0.31 of 2 seconds gives about 286.
  expect(label.text).toMatch(/^x\d{3}$/);
  countUp(label, 50, 7);
  expect(label.text).toBe('50');
  // Long enough for the first count to have ended too, had it not been stopped.
  run(3);
  expect(label.text).toBe('7');
});
