import { prefab } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';

export default prefab(() => {
  const look = { name: '咪波卡册', paint: 'sun', dot: 'game,cardActivity' } as const;
  const { node, mainBtn, remainTimeLabel, spine } = figureSticker(look, 'card/spine/card_btn_s');
  spine.play('58Card_S', 0);
  return node.add(ActEntranceComp, { mainBtn, remainTimeLabel }).node;
}, 'act');
