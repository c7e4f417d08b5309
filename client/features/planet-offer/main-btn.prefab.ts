import { prefab } from '#engine';
import { sticker } from '#live/entrance/sticker';
import { entrance, MainOfferBtn } from './main-offer-btn';

export default prefab(
  () => {
    const { node, mainBtn } = sticker(entrance);
    node.name = 'offer-btn';
    return node.add(MainOfferBtn, { planetOfferBtn: mainBtn }).node;
  },
  'act',
  'offer-entrance',
);
