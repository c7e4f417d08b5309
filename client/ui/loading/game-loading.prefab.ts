/*
 * Builds the node of the loading dialog, with a veil, a spinner and a label that stays empty until
 * `init`.
 */
import { Node, prefab } from '#engine';
import { text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { GameLoading } from './game-loading';
import { spinner } from './spinner';

export default prefab(() => {
  const node = new Node('game-loading');
  veil(node);
  spinner(node, { y: 20 });
  node.add(GameLoading, { label: text(node, '', texts.bare, { y: -60 }) });
  return node;
});
