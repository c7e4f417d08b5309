/*
 * Builds the book's dialog: a cream backdrop, a slide node, a container for the pages, and a hint.
 * Slide and hint start inactive, so a tap can't turn the page before one is ready.
 */
import { Align, Node, prefab } from '#engine';
import { caption, fill } from '#ui/kit';
import { colours } from '#ui/theme';
import { DialogAnuualSummary2025 } from './dialog-annual-summary';

const ALL = { width: 4000, height: 4000 };

export default prefab(() => {
  const node = new Node('dialog-annual-summary');
  fill(node, colours.cream, ALL);
  const slideNode = node.addChild(new Node({ name: 'slide', ...ALL, active: false }));
  const pageContainer = node.addChild(new Node('pages'));
  const hint = caption(node, '点击屏幕继续查看', { name: 'hint', scale: 1.15, active: false });
  hint.node.add(Align, { to: 'screen', bottom: 26 });
  return node.add(DialogAnuualSummary2025, { slideNode, pageContainer, hint }).node;
});
