/*
 * Builds the inspector's panel: buttons along the top, two scrolling columns in the middle, and
 * the steps and the number editor at the foot. The nodes go to `RuntimeDebug` together with two
 * row templates, and the two top buttons call back into it.
 */
import { Align, Layout, Node, prefab, Toggle, ToggleGroup, TouchBlocker } from '#engine';
import { button, fill, list, tabs, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { RuntimeDebug, STEPS } from './runtime-debug';

/** The inspector leaves the upper half of the screen to the game. */
const SIZE = { width: 750, height: 660 };
/**
 * Centred at -182 and 182, the columns leave a gap of 10 between them and 16 at either edge of the
 * panel.
 */
const LIST = { width: 354, height: 470 };
const LINE = 36;
const [HEAD, FOOT] = [282, -282];

export default prefab(() => {
  // The largest `zIndex` keeps the panel above its siblings, whenever they are added.
  const node = new Node({ name: 'runtime-debug', ...SIZE, zIndex: Number.MAX_SAFE_INTEGER });
  node.add(Align, { to: 'screen', centreX: 0, bottom: 1 });
  node.add(TouchBlocker);
  fill(node, colours.veil, { name: 'bg', ...SIZE, opacity: 235 });
  const look = { size: 'small', paint: 'white' } as const;
  const up = button(node, '←父节点', { ...look, name: 'up-btn', x: -270, y: HEAD, width: 180 });
  const close = button(node, '「X」', { ...look, name: 'close-btn', x: 295, y: HEAD, width: 130 });
  text(node, '单击看属性，双击进入', texts.small, { name: 'tip', x: 25, y: HEAD });

  const [tree, properties] = [column(node, 'tree', -182), column(node, 'inspector', 182)];
  const inspector = node.add(RuntimeDebug, {
    treeNodeContainer: tree,
    insperctorNode: properties,
    nodeItemNode: line(node, 'node-item'),
    propertyItemNode: line(node, 'property-item'),
    propertyRegulateNode: numberEditor(node),
    stepToggleGroup: steps(node),
  });
  up.button.onClick(() => inspector.onTouchUpBtn());
  close.button.onClick(() => inspector.onTouchCloseBtn());
  return node;
});

function column(parent: Node, name: string, x: number): Node {
  fill(parent, colours.black, { ...LIST, x, opacity: 70 });
  const { content } = list(parent, LIST.width, LIST.height, { name, x });
  content.get(Layout)!.spacingY = 0;
  // Rows belong in the scrolling content, not in the frame around it.
  return content;
}

/**
 * A template for rows. It stays inactive so that it doesn't show itself, and a clone has to be
 * switched on, as `DebugRows.add` does.
 */
function line(parent: Node, name: string): Node {
  const size = { width: LIST.width - 20, height: LINE };
  const node = parent.addChild(new Node({ name, ...size, active: false }));
  // The left anchor matters: `DebugRows.add` puts the label at indent - width / 2, which is -167
  // for a row of 334 without indent, its left edge.
  text(node, '', texts.small, { ...size, anchorX: 0, align: 'left', overflow: 'shrink' });
  return node;
}

/**
 * Starts hidden, as there is nothing to change until a number is chosen. It sits under the right
 * column, and the steps under the left.
 */
function numberEditor(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'property-regulate', x: 182, y: FOOT, active: false }));
  const look = { size: 'small', paint: 'sun', width: 90 } as const;
  button(node, '-', { ...look, name: 'sub-btn', x: -130 });
  text(node, '', texts.bare, { name: 'num', width: 156, height: 50, overflow: 'shrink' });
  button(node, '+', { ...look, name: 'add-btn', x: 130 });
  return node;
}

/**
 * Tabs and toggles follow the order of `STEPS`, so the group's index is also an index into
 * `STEPS`. Step 1 is chosen at first and has to stay in that list, or `indexOf` gives -1.
 */
function steps(parent: Node): ToggleGroup {
  const bar = parent.addChild(new Node({ name: 'steps', x: -182, y: FOOT }));
  for (const { node, selected } of tabs(bar, STEPS.map(String), LIST.width)) node.add(Toggle, { mark: selected });
  return bar.add(ToggleGroup, { index: STEPS.indexOf(1) });
}
