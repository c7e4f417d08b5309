/*
 * Builds a panel with rows and two layers, lifts the marked parts out of the rows and puts them
 * back, for both kinds of owner. Rows and layers share the panel as ancestor, so its own position
 * and scale must not change the result. Frames are run by hand, because the layout and the late
 * update do their work in them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Layout, Node, type NodeFields } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { AutoLayerContainer, AutoLayerContainerParentShowNotUpdate as Once } from './auto-layer-container';
import { AutoLayerItem } from './auto-layer-item';

headless();
afterEach(clearStage);

const marked = (parent: Node, index: number, fields: NodeFields) =>
  parent.addChild(new Node({ width: 40, height: 30, ...fields })).add(AutoLayerItem, { index }).node;

function list(type: new () => Once | AutoLayerContainer) {
  const panel = stage.root.addChild(new Node({ x: 300, y: 500 }));
  const content = panel.addChild(new Node({ y: 20 }));
  const containerList = [0, 1].map((x) => panel.addChild(new Node({ x })));
  const owner = panel.add(type, { containerList });
  const addRow = (y: number) => {
    const row = content.addChild(new Node({ y }));
    row.add(Layout, { spacingX: 5 });
    const ground = marked(row, 0, { name: 'bg' });
    // This part is nested in another marked one and goes to a different layer, so it leaves its
    // parent although that is lifted too.
    marked(ground, 1, { name: 'name', x: 7 });
    row.addChild(new Node({ name: 'button', width: 20 }));
    marked(row, 0, { name: 'icon', zIndex: 3, anchorX: 0 });
    // The layout needs a frame to place the parts; lifting takes over the places it finds.
    run(1 / 60);
    return row;
  };
  return { panel, content, owner, addRow, layer: containerList[0]! };
}

/**
 * A plain copy of a tree's state, which later changes to the nodes don't touch. A placeholder left
 * behind would show among the children.
 */
function looks(root: Node): unknown {
  const { name, x, y, scaleX, zIndex, children } = root;
  return { name, x, y, scaleX, zIndex, children: children.map(looks) };
}

test.each([
  ['once', Once],
  ['every frame', AutoLayerContainer],
])('placed %s, lifted parts stay where they are seen, and all go back', (_, type) => {
  const { panel, content, owner, addRow, layer } = list(type);
  addRow(0);
  const parts = () => content.getAllBelow(AutoLayerItem).map(({ node }) => node);
  const first = parts();
  const [before, boxes] = [looks(content.children[0]!), first.map((node) => node.worldBox)];
  // As in a dialog that has yet to pop up.
  panel.scale = 0;
  owner.importNode(content);
  panel.scale = 1;
  addRow(-100);
  owner.importNode(content);
  expect([parts(), first.map((node) => node.worldBox)]).toEqual([[], boxes]);
  const order = layer.children.map(({ name, zIndex }) => `${name} ${zIndex}`);
  // The children keep the order of their lifting, but their z-orders draw both grounds before both
  // icons: each name starts a new thousand and counts up from there.
  expect(order).toEqual(['bg 1000', 'icon 2000', 'bg 1001', 'icon 2001']);

  owner.exportNode(content);
  run(1 / 60);
  expect([looks(content.children[0]!), layer.children]).toEqual([before, []]);
});

test.each([
  ['once', 0, Once],
  ['every frame', 50, AutoLayerContainer],
])('placed %s, a part moves by %i when its row moves by 50', (_, way, type) => {
  const { owner, addRow, layer } = list(type);
  const row = addRow(0);
  owner.importNode(row);
  const { y } = layer.children[0]!;
  row.y += 50;
  run(1 / 60);
  expect(layer.children[0]!.y - y).toBe(way);
  // The lifted parts live in the layers and outlast their row, so putting them back has to destroy
  // them.
  row.destroy();
  owner.exportNodeAll();
  expect(layer.children).toEqual([]);
});

test('placed once, a part takes the scales of its ancestors along', () => {
  const { content, owner } = list(Once);
  content.scale = 0.8;
  const part = marked(content.addChild(new Node({ scale: 2 })), 0, { scale: 0.5 });
  owner.importNode(content);
  // 0.5 × 2 × 0.8 = 0.8. The panel's scale is left out, since the layer lies below the panel as
  // well.
  expect(part.scale).toBe(0.8);
  owner.exportNodeAll();
  expect(part.scale).toBe(0.5);
});

test('a part without a layer stays in its row and is logged; a part of something hidden stays without a log', () => {
  const log = vi.spyOn(console, 'error');
  const { content, owner } = list(Once);
  marked(content, 5, {});
  marked(content.addChild(new Node({ active: false })), 0, {});
  owner.importNode(content);
  // Both parts are still in their rows, but only index 5, with two layers there, is logged.
  expect([content.getAllBelow(AutoLayerItem).length, log.mock.calls.length]).toEqual([2, 1]);
  expect(`${log.mock.lastCall}`).toContain('自动分层脚本，容器不存在');
});
