/*
 * Builds the parcel dialog that asks players to follow the account, with a dressed figure on its
 * cushion, and hands its panel and buttons to `DialogTtFollowPop`.
 */
import { prefab } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { PARCEL, parcel } from '../parcel';
import { DialogTtFollowPop } from './dialog-tt-follow-pop';

export default prefab(() => {
  const { node, panel, close, go, cushion } = parcel('dialog-tt-follow', {
    title: '关注有礼',
    phone: 'follow',
    words: '通关了，炫耀一下？\n关注咪波，这套装扮就寄给你！',
    action: '前往关注',
  });
  miboFigure(cushion, { scale: 0.85 }).wear(670, 'Jump2');
  return node.add(DialogTtFollowPop, { popNode: panel, closeBtnArray: [close], goBtn: go.button }).node;
}, PARCEL);
