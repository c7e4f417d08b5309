/*
 * Builds the confirm and cancel dialog for changes to blocks; the text set here stays only when
 * its data has no desc.
 */
import { prefab } from '#engine';
import { confirmViews } from '#ui/confirm/confirm-views';
import { BlockTopicSlotSurePop } from './block-topic-slot-sure-pop';

export default prefab(() => {
  const { node, parts } = confirmViews('blockTopicSlotSurePop', { title: '确定吗?', ok: '确定', cancel: '取消' });
  const { popNode, closeBtnArray, content, ok } = parts;
  content.text = '所有砖块将恢复默认主题';
  return node.add(BlockTopicSlotSurePop, { popNode, closeBtnArray, content, ok }).node;
});
