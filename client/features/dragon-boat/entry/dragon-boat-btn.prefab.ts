import { prefab } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';

export default prefab(() => {
  const { node, mainBtn, remainTimeLabel, spine } = figureSticker(
    { name: '骏马飞驰', paint: 'mint' },
    'dragon-boat/spine/entrance',
  );
  spine.play('idle', 0);
  return node.add(ActEntranceComp, { mainBtn, remainTimeLabel }).node;
}, 'act');
