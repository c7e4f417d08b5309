/*
 * Builds the hall's collection button with its red dot. The button is made under a temporary
 * parent, then detached, so that the hall can put it anywhere.
 */
import { earlyPrefab, Node } from '#engine';
import { iconButton, redDot } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { CollectBtn } from './collect-btn';

export default earlyPrefab(() => {
  const { node, button } = iconButton(new Node(), 'costume', '装扮', { name: 'collect' });
  redDot(node, '', { x: 42, y: 44, scale: 0.7 }).node.add(RedDotUi, { path: 'game,collect' });
  node.add(CollectBtn, { button });
  node.removeFromParent();
  return node;
});
