/*
 * Builds the hall's sticker from the shared `entrance` data; `MainOfferBtn` makes its button open
 * the board.
 */
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { entrance, MainOfferBtn } from './main-offer-btn';

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker(entrance);
  node.name = 'offer-btn';
  return node.add(MainOfferBtn, { planetOfferBtn: mainBtn }).node;
}, 'offer-entrance');
