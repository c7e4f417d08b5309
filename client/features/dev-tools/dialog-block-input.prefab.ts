/*
 * Builds a veil that is itself a button, without the default animation, and hands it to
 * `DialogBlockInput`, which counts its clicks.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { veil } from '#ui/kit';
import { DialogBlockInput } from './dialog-block-input';

export default prefab(() => {
  const node = new Node('dialog-block-input');
  return node.add(DialogBlockInput, { button: veil(node).add(UiButton, { defaultAnim: false }) }).node;
});
