/*
 * Builds the prop offer on the shared layout, with title and line left empty because
 * DialogZandorProp sets them for each type.
 */
import { prefab } from '#engine';
import { DialogZandorProp } from './dialog-zandor-prop';
import { offerDialog } from './offer';

export default prefab(() => {
  const note = '(观看视频广告获取道具，视频广告时间不计入通关用时)';
  const words = { title: '', take: '获得', refuse: '不，谢谢', note };
  const { node, title, line, item, parts } = offerDialog('dialog-zandor-prop', words);
  return node.add(DialogZandorProp, { ...parts, itemSprite: item, titleLabel: title, textLabel: line }).node;
});
