/*
 * Follows the middle of a running line for one whole pass, with `side` mirroring the numbers so
 * that both directions share the same expectations.
 */
import { expect, test } from 'vitest';
import { Label, Node, stage } from '#engine';
import { headless, run } from '#engine/testing';
import { ScrollMsg, ScrollMsgDirection } from './scroll-msg';

headless();

test.each([
  [ScrollMsgDirection.RIGHT_TO_LEFT, 1],
  [ScrollMsgDirection.LEFT_TO_RIGHT, -1],
])('a line runs all the way out before it enters again (direction %i)', (direction, side) => {
  const view = stage.root.addChild(new Node({ width: 400, height: 50 }));
  const line = view.addChild(new Node({ anchorX: 0 }));
  const message = view.add(ScrollMsg, { label: line.add(Label), direction });
  message.showMsg('第一名', 'FFD166');
  const middle = () => side * (line.x + line.width / 2);
  const outside = 200 + line.width / 2;
  expect([middle(), line.tint]).toEqual([outside, 0xffd166]);
  // Stops 0.05 seconds early, which at 200 units a second is 10 units before the end. The next 0.1
  // seconds carry the line past it and back to its start.
  run((2 * outside) / message.speed - 0.05);
  expect(middle()).toBeCloseTo(10 - outside, -1);
  run(0.1);
  expect(middle()).toBeGreaterThan(outside - 20);
});
