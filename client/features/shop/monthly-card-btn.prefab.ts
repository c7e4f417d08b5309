import { prefab } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';

export default prefab(() => {
  const { node, mainBtn, spine } = figureSticker({ name: '商店', paint: 'sun', dot: 'game,shop' }, 'shop/signs');
  spine.play('50Shop', 0);
  return node.add(ActEntranceComp, { mainBtn }).node;
}, 'act');
