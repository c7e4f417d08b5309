/*
 * Builds views of the kit on a bare node or on the stage, then gives them other words or touches
 * them, and checks their size, activity and scale. The resources must be open before the first
 * test, since the builders look their pictures up at once.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { assets, Node, stage } from '#engine';
import { clearStage, headless, run, touches } from '#engine/testing';
import { button, caption, iconButton, link, ribbon, tag, textButton } from '#ui/kit';
import { buttonSizes, type Paint } from '#ui/theme';

headless();
afterEach(clearStage);
await assets.open('content/resources.json');

test.each<Paint>(['coral', 'sun', 'mint', 'lilac', 'white'])('what can be painted comes in %s', (paint) => {
  const parent = new Node();
  for (const size of Object.keys(buttonSizes) as (keyof typeof buttonSizes)[]) button(parent, '好', { size, paint });
  ribbon(parent, '好', { paint });
  iconButton(parent, 'gift', '好', { paint });
  tag(parent, '好', paint);
  // One button for each size, plus ribbon, icon button and tag: another entry in `buttonSizes`
  // raises this number.
  expect(parent.children).toHaveLength(6);
});

test('words that come later, or are longer, still lie on their ground', () => {
  const parent = new Node();
  for (const { node, label } of [textButton(parent, ''), caption(parent, ''), tag(parent, '新', 'sun')]) {
    label.text = '这几个字比原来的长多了';
    // The caption began inactive for want of words; its label's resize switches it on.
    expect([node.active, node.width > label.node.width]).toEqual([true, true]);
  }
});

test('a finger that lands a little beside a link still opens it', () => {
  const opened = vi.fn();
  link(stage.root, '协议', { x: 100, y: 100 }).onClick(opened);
  touches.press(1, { x: 142, y: 142 });
  touches.lift(1, { x: 142, y: 142 });
  expect(opened).toHaveBeenCalledOnce();
});

test('a button that is drawn smaller keeps its size when it is tapped', () => {
  const { node } = iconButton(stage.root, 'gift', '', { x: 100, y: 100, scale: 0.8 });
  touches.press(1, { x: 100, y: 100 });
  run(0.2);
  touches.lift(1, { x: 100, y: 100 });
  run(0.2);
  // A tap has to end in the scale that the caller gave, not in 1.
  expect(node.scale).toBe(0.8);
});
