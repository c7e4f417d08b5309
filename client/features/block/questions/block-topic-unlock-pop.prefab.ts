/*
 * Builds the dialog that offers a place for a plan in exchange for a video, with a text that stays
 * unless the opener passes a desc.
 */
import { prefab } from '#engine';
import { costsVideo } from '#ui/ad-marks';
import { confirmViews } from '#ui/confirm/confirm-views';
import { BlockTopicUnlockPop } from './block-topic-slot-sure-pop';

export default prefab(() => {
  const { node, parts } = confirmViews('blockTopicSlotUnlockPop', { title: '解锁搭配栏', ok: '解锁', cancel: '取消' });
  const { popNode, closeBtnArray, content, ok } = parts;
  content.text = '观看一个广告解锁';
  costsVideo(ok);
  return node.add(BlockTopicUnlockPop, { popNode, closeBtnArray, content, ok }).node;
});
