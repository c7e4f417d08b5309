/*
 * Checks where `Layout` and `Align` put nodes and what sizes they give them. Most `Layout` tests
 * change the tree, let a frame pass with `run(1 / 60)` and then read the result; the grid calls
 * the layout's own `run` instead. `Align` is read at once, without a frame. The stage is shared,
 * so tests that resize it put `DESIGN` back. Y goes up.
 */
import { afterEach, expect, test } from 'vitest';
import { Align, clock, DESIGN, Layout, Node, stage } from '#engine';
import { clearStage, headless, run } from '#engine/testing';

headless();
afterEach(clearStage);

const boxes = (node: Node, count: number, width = 100, height = 50): Node[] =>
  Array.from({ length: count }, () => node.addChild(new Node({ width, height })));
const places = (node: Node): number[][] => node.children.map(({ x, y }) => [x, y]);

test.each([
  {
    flow: 'row',
    size: [340, 0],
    at: [
      [-110, 0],
      [0, 0],
      [110, 0],
    ],
  },
  {
    flow: 'column',
    size: [0, 190],
    at: [
      [0, 60],
      [0, 0],
      [0, -60],
    ],
  },
] as const)('a $flow is as long as its shown children need', ({ flow, size, at }) => {
  const node = stage.root.addChild(new Node());
  boxes(node, 3);
  node.addChild(new Node({ width: 500, height: 500, active: false }));
  node.add(Layout, { flow, spacingX: 10, spacingY: 10, padding: 10 });
  run(1 / 60);
  // In the row, three widths of 100 with two gaps and two paddings of 10 make 340, so the first
  // middle is at -170 + 10 + 50 = -110. The hidden child takes no room but is still in `children`,
  // hence the `slice`.
  expect(places(node).slice(0, 3)).toEqual(at);
  expect([node.width, node.height]).toEqual(size);
});

test('a grid breaks at its width and grows downwards from its anchor', () => {
  const node = new Node({ width: 230, anchorX: 0, anchorY: 1 });
  boxes(node, 3);
  // Two boxes take 210 of 230; a third would need 320, so it starts a new line. The height becomes
  // 50 + 20 + 50.
  node.add(Layout, { flow: 'grid', spacingX: 10, spacingY: 20, align: 'left' }).run();
  expect(places(node)).toEqual([
    [50, -25],
    [160, -25],
    [50, -95],
  ]);
  expect(node.height).toBe(120);
});

test('an outer layout sees in the same frame that an inner one has grown; a frozen one sees nothing', () => {
  const list = stage.root.addChild(new Node());
  const row = list.addChild(new Node({ height: 50 }));
  boxes(list, 1);
  const outer = list.add(Layout, { flow: 'row' });
  row.add(Layout);
  boxes(row, 1);
  run(1 / 60);
  expect(list.width).toBe(200);
  boxes(row, 2);
  run(1 / 60);
  expect(list.width).toBe(400);
  // Switching it off takes the layout off the waiting list, and its listeners no longer put it
  // back. So the row grows to 400, while the list stays at 400 instead of 500.
  outer.enabled = false;
  boxes(row, 1);
  run(1 / 60);
  expect([row.width, list.width]).toEqual([400, 400]);
});

test('a change at the very end of a frame is laid out in the same picture', () => {
  const row = stage.root.addChild(new Node());
  row.add(Layout);
  clock.once('afterUpdate', () => boxes(row, 2));
  run(1 / 60);
  expect(places(row)).toEqual([
    [-50, 0],
    [50, 0],
  ]);
});

test('a node keeps its distance from the edges of its parent', () => {
  const parent = stage.root.addChild(new Node({ width: 400, height: 300 }));
  const corner = parent.addChild(new Node({ width: 40, height: 20 }));
  corner.add(Align, { right: 10, top: 5 });
  const bar = parent.addChild(new Node({ height: 30 }));
  bar.add(Align, { left: 20, right: 30, centreY: -50 });
  expect([corner.x, corner.y, bar.width, bar.x, bar.y]).toEqual([170, 135, 350, -5, -50]);
  parent.setSize(500, 300);
  corner.width = 60;
  expect([corner.x, bar.width]).toEqual([210, 450]);
});

test('a node at the edge of the screen follows it, wherever its parent stands', () => {
  const parent = stage.root.addChild(new Node({ x: 300, y: 500, scale: 2 }));
  const button = parent.addChild(new Node({ width: 50, height: 50 }));
  button.add(Align, { to: 'screen', left: 10, top: 10 });
  // Distances count in the parent's scale: 10 becomes 20 and 50 becomes 100, which puts the foot
  // at 1334 - 20 - 100.
  expect(button.worldBox).toEqual({ x: 20, y: 1214, width: 100, height: 100 });
  stage.resize({ width: 750, height: 1000 });
  expect(button.worldBox.y).toBe(880);
  stage.resize(DESIGN);
});

test('a control gives way to a menu that comes, or goes, on the same screen', () => {
  const node = stage.root.addChild(new Node({ width: 50, height: 50 }));
  node.add(Align, { to: 'screen', right: 10, top: 10 });
  stage.resize(DESIGN, { top: 0, bottom: 0, menu: { x: 600, y: 50, width: 140, height: 64 } });
  expect(node.worldBox.y).toBe(1334 - 114 - 8 - 50);
  stage.resize(DESIGN, { top: 0, bottom: 0, menu: null });
  expect(node.worldBox.y).toBe(1334 - 10 - 50);
});

test.each<[string, Partial<Align>, number]>([
  ['a control gives way to the notch', { left: 10, top: 10 }, 1334 - 88 - 10 - 50],
  ['a control stands below the menu', { right: 10, top: 10 }, 1334 - 164 - 8 - 50],
  ['a control that is below the menu stays there', { right: 10, top: 200 }, 1334 - 88 - 200 - 50],
  ['a control at the foot gives way to the bar', { left: 10, bottom: 10 }, 68 + 10],
  ['scenery stays at the edge', { right: 0, top: 0 }, 1334 - 50],
])('on a phone %s', (_, edges, foot) => {
  // This screen is half the design size, so its measures double: the notch is 88 high, and the
  // menu ends at (50 + 32) * 2 = 164.
  stage.resize({ width: 375, height: 667 }, { top: 44, bottom: 34, menu: { x: 281, y: 50, width: 87, height: 32 } });
  const node = stage.root.addChild(new Node({ width: 50, height: 50 }));
  node.add(Align, { to: 'screen', ...edges });
  const { y } = node.worldBox;
  // The position is read before this, because the node follows the screen. The check comes after
  // it, so that a failure can't leave the phone's size to the next test.
  stage.resize(DESIGN, { top: 0, bottom: 0, menu: null });
  expect(y).toBe(foot);
});
