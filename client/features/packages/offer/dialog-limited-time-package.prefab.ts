/*
 * Builds the limited-time dialog from the shared frame of presentView, and adds a row for any
 * number of rewards.
 */
import { prefab } from '#engine';
import { rewardPuffs } from '../package-receive-item';
import { DialogLimitedTimePackage } from './dialog-limited-time-package';
import { presentView } from './present-view';

export default prefab(() => {
  const { node, time, parts } = presentView('dialog-limited-time-package', '限时礼包', 'lilac', 'presents/starry');
  time.width = 500;
  // The row keeps its scale of 1.25 up to a width of 560. At a width of 800 it gets 700 / 800 =
  // 0.875.
  const rewards = rewardPuffs(parts.popNode, 700, { y: 216, scale: 1.25 });
  return node.add(DialogLimitedTimePackage, { ...parts, rewards }).node;
}, 'presents');
