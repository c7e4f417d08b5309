/*
 * Builds the `DialogConfirmTip` from the shared `confirmViews`, with fixed Chinese words for title
 * and buttons.
 */
import { prefab } from '#engine';
import { confirmViews } from './confirm-views';
import { DialogConfirmTip } from './dialog-confirm-tip';

export default prefab(() => {
  const { node, parts } = confirmViews('dialog-confirm-tip', { title: '提示', ok: '确定', cancel: '取消' });
  return node.add(DialogConfirmTip, parts).node;
});
