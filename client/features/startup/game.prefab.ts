/*
 * Builds the root node of the game, with its layers added in a fixed order. The main layer and the
 * popup container are made first, because MainCanvas is handed both.
 */
import { earlyPrefab, Node } from '#engine';
import { fontTipsLayer } from '#ui/layers/font-tips-layer';
import { maskLayer } from '#ui/layers/mask-layer';
import { transitionsLayer } from '#ui/layers/transitions-layer';
import { MainCanvas } from './main-canvas';
import { ScreenRecording } from './screen-recording';

export default earlyPrefab(() => {
  const node = new Node('game');
  const mainLayer = node.addChild(new Node('main-layer'));
  maskLayer(node);
  const popManager = node.addChild(new Node('popManager'));
  transitionsLayer(node);
  fontTipsLayer(node);
  node.add(MainCanvas, { mainLayer, popManager });
  node.add(ScreenRecording);
  return node;
});
