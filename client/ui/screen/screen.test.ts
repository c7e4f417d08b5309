/*
 * Checks how much of the design each shape of screen shows, and how a background is scaled to
 * that. Host, fit and size are shared by the tests, so they are set back after each.
 */
import { afterEach, expect, test } from 'vitest';
import { DESIGN, Node, type Size, stage } from '#engine';
import { headless } from '#engine/testing';
import { BgAdapter } from './bg-adapter';
import { fitScreen } from './fit-screen';

const machine = headless();
afterEach(() => {
  machine.host = 'browser';
  stage.fit = 'width';
  stage.resize(DESIGN);
});

// The limit is 16 / 9, about 1.778: the tablet has 1.333, the old phone just passes with 1.779.
// The tablet's width becomes 768 * 1334 / 1024 = 1000.5.
test.each([
  ['a tablet', { width: 768, height: 1024 }, 'height', { width: 1000.5, height: 1334 }],
  ['an old phone', { width: 375, height: 667 }, 'width', { width: 750, height: 1334 }],
  ['a tall phone', { width: 390, height: 845 }, 'width', { width: 750, height: 1625 }],
])('in a host, %s shows at least the design', (_, size, fit, visible) => {
  machine.host = 'wechat';
  stage.resize(size);
  fitScreen();
  expect(stage.fit).toBe(fit);
  expect(stage.visible).toEqual(visible);
});

// Height gives 1334 / 1624 = 0.821. With a `designWidth` of 0 the node's own 375 counts, so 750 /
// 375 = 2; a node without a size keeps its scale.
test.each<[Partial<BgAdapter>, Size, x: number, y: number]>([
  [{}, DESIGN, 1, 1],
  [{ scaleMode: 'fitHeight' }, DESIGN, 0.821, 0.821],
  [{ scaleMode: 'stretch' }, DESIGN, 1, 0.821],
  [{ designWidth: 0 }, { width: 375, height: 1334 }, 2, 2],
  [{ designWidth: 0 }, { width: 0, height: 0 }, 1, 1],
])('a background with %o fills the screen as it shall', (fields, size, x, y) => {
  const node = stage.root.addChild(new Node(size));
  node.add(BgAdapter, fields);
  expect([node.scaleX, node.scaleY]).toEqual([expect.closeTo(x, 3), expect.closeTo(y, 3)]);
  node.destroy();
});
