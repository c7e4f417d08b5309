/*
 * Builds the hall's globe button: a Spine figure takes the place of the usual icon, and
 * MainWorldBtn receives the parts that it drives.
 */
import { earlyPrefab, Node } from '#engine';
import { iconButton, redDot } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { MainWorldBtn } from './main-world-btn';

export default earlyPrefab(() => {
  const { node, button, icon } = iconButton(new Node(), 'world', '世界', { name: 'world-btn' });
  icon.node.active = false;
  const sp = node.addChild(new Node({ name: 'globe', y: 8 }), 0).add(Spine);
  node.add(MainWorldBtn, { button, sp, red: redDot(node, '', { x: 42, y: 44, scale: 0.7 }).node });
  // The parent served iconButton alone.
  node.removeFromParent();
  return node;
});
