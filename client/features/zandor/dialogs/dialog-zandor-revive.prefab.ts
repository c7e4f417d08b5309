import { prefab } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { DialogZandorRevive } from './dialog-zandor-revive';
import { offerDialog } from './offer';

export default prefab(() => {
  const words = { title: '确定吗?', take: '洗牌', refuse: '放弃' };
  const { node, line, item, parts } = offerDialog('dialog-zandor-revive', words);
  line.text = '当前已无可消除的砖块';
  line.node.y = 4;
  // So low that the banner of the fail dialog stays visible.
  parts.popNode.y = -96;
  void showPicture(item, 'rewardIcon/prop_random');
  return node.add(DialogZandorRevive, parts).node;
});
