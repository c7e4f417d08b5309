import { expect, test } from 'vitest';
import { Label, Node, stage } from '#engine';
import { headless, run } from '#engine/testing';
import { ScrollMsg } from './scroll-msg';

headless();

test('a line runs all the way out before it enters again', () => {
  const view = stage.root.addChild(new Node({ width: 400, height: 50 }));
  const line = view.addChild(new Node({ anchorX: 0 }));
  const message = view.add(ScrollMsg, { label: line.add(Label) });
  message.showMsg('第一名', 'FFD166');
  expect([line.x, line.tint]).toEqual([200, 0xffd166]);
  const seconds = (400 + line.width) / message.speed;
  run(seconds - 0.05);
  expect(line.x).toBeCloseTo(-200 - line.width + 10, -1);
  run(0.1);
  expect(line.x).toBeGreaterThan(180);
});
