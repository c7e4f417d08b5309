import { prefab } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';

export default prefab(() => {
  const { node, mainBtn, remainTimeLabel, spine } = figureSticker(
    { name: '幸运转盘', paint: 'coral' },
    'planet-wheel/sign',
  );
  spine.play('idle', 0);
  return node.add(ActEntranceComp, { mainBtn, remainTimeLabel }).node;
}, 'act');
