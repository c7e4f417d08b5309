/*
 * Checks on a headless stage how a bubble resizes, starts over and hides itself.
 */
import { expect, test } from 'vitest';
import { assets } from '#engine';
import { headless, run, stage } from '#engine/testing';
import { speechBubble } from './speech-bubble';

headless();
await assets.open('content/resources.json');

test('a bubble fits its words, begins anew with the next ones, and goes after 3.5 s', () => {
  const bubble = speechBubble(stage.root);
  const { node, textLabel, textContainerNode, paddingNum } = bubble;
  bubble.setText('碰');
  // After 3 s the first bubble is halfway through its fade, so the next words must stop that tween
  // and restore the opacity.
  run(3);
  bubble.setText('快点出牌吧');
  expect(node).toMatchObject({ opacity: 255, scale: 0.5 });
  expect(textContainerNode.width).toBe(textLabel.node.width + 2 * paddingNum);
  // The fade begins at 2.5 s, so 2.4 s is just before it.
  run(2.4);
  expect(node).toMatchObject({ active: true, opacity: 255, scale: 1 });
  run(1.2);
  expect(node.active).toBe(false);
});
