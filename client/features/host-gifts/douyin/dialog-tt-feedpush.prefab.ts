/*
 * Builds the parcel dialog that offers the subscription, with a dressed figure on its cushion, and
 * hands its panel and buttons to `DialogTTFeedPush`, which does the rest.
 */
import { prefab } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { PARCEL, parcel } from '../parcel';
import { DialogTTFeedPush } from './dialog-tt-feedpush';

export default prefab(() => {
  const { node, panel, close, go, cushion } = parcel('dialog-tt-feedpush', {
    title: '订阅奖励',
    phone: 'feed',
    words: '订阅咪波，刷视频时也能遇见它，\n还送你一套限定装扮！',
    action: '立即订阅',
  });
  miboFigure(cushion, { scale: 0.85 }).wear(929, 'Jump2');
  return node.add(DialogTTFeedPush, { popNode: panel, closeBtns: [close], subscribeBtn: go.button }).node;
}, PARCEL);
