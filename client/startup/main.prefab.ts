/*
 * Builds a ground with a waiting node, which holds the progress bar and an empty label, and a bare
 * container beside it, then hands them all to `MainStart`.
 */
import { Node, prefab } from '#engine';
import { progress, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { ground } from './ground';
import { MainStart } from './main-start';

export default prefab(() => {
  const node = ground('main');
  const waiting = node.addChild(new Node({ name: 'waiting', y: -120 }));
  const container = node.addChild(new Node('load-layer-container'));
  const loadProgressBar = progress(waiting, { width: 460 });
  node.add(MainStart, { container, waiting, loadProgressBar, descLabel: text(waiting, '', texts.note, { y: -48 }) });
  return node;
});
