/*
 * Shows a panel whose text may lie under the host's menu, and checks its scale.
 */
import { afterEach, expect, test } from 'vitest';
import { Label, Node, stage, underCovers } from '#engine';
import { clearStage, headless, run } from '#engine/testing';
import { UiDialog } from './ui-dialog';

headless();
afterEach(clearStage);
stage.resize(stage.visible, { top: 0, bottom: 0, menu: { x: 562, y: 52, width: 174, height: 64 } });

// The text stands at 375 + 300 = 675, between the menu's edges 562 and 736, or at 375, left of it.
test.each([
  ['under the host’s menu shrinks, once however often it is shown', 300, 0.94],
  ['beside the host’s menu stays', 0, 1],
])('a dialog with a text %s', (_, x, scale) => {
  const root = stage.root.addChild(new Node({ x: 375, y: 667 }));
  const popNode = root.addChild(new Node());
  popNode.addChild(new Node({ x, y: 600 })).add(Label, { text: '关闭', size: 32 });
  const dialog = root.add(UiDialog<object>, { popNode });
  // Shrinking again at the second showing would give about 0.88.
  for (const seconds of [0.1, 1]) {
    dialog.show({});
    run(seconds);
  }
  expect(popNode.scale).toBeCloseTo(scale, 2);
  expect(underCovers()).toEqual([]);
});
