/*
 * Builds the waiting screen with its bar and status line, and an empty container for the first
 * screen.
 */
import { earlyPrefab, Node } from '#engine';
import { ground } from '#ui/first-screen/ground';
import { progress, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { MainStart } from './main-start';

export default earlyPrefab(() => {
  const node = new Node('main');
  const waiting = node.addChild(ground('waiting'));
  const loadProgressBar = progress(waiting, { width: 460, y: -120 });
  const descLabel = text(waiting, '', texts.note, { y: -168 });
  // It stands beside the waiting screen, not in it, so that MainStart can hide the one and keep
  // the other.
  const container = node.addChild(new Node('load-layer-container'));
  node.add(MainStart, { container, waiting, loadProgressBar, descLabel });
  return node;
});
