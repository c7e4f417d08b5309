/*
 * Makes the card that flies in the hall. The prefab builds a face at 0.55 of its size and collects
 * the backgrounds for owned cards; `setData` later puts the picture and the fitting background on
 * it.
 */
import { Node, type Picture, prefab, type Sprite } from '#engine';
import { FlyItemBase } from '#ui/fly/fly-item-base';
import { showPicture } from '#ui/loaded-picture';
import { cardFace, cardPicturePath, frameOf, starFrames } from '../face/card-face';
import { CardDataMgr } from '../manager/card-data-mgr';

/** A card that flies to the collection's button in the hall. */
class FlyItemCard extends FlyItemBase<number> {
  cardIcon!: Node;
  bg!: Sprite;
  bgStarFrames: readonly Picture[] = [];

  /**
   * The background follows the card's stars. For a card without a configuration `frameOf` gets
   * undefined instead of a number.
   */
  setData(cardId: number): void {
    void showPicture(this.cardIcon, cardPicturePath(cardId));
    this.bg.picture = frameOf(this.bgStarFrames, CardDataMgr.instance.getCardCfg(cardId)?.cardStar);
  }
}

export default prefab(() => {
  const node = new Node('fly-card');
  const { icon, bg } = cardFace(node.addChild(new Node({ name: 'face', scale: 0.55 })));
  return node.add(FlyItemCard, { cardIcon: icon.node, bg, bgStarFrames: starFrames('owned') }).node;
}, 'card-face');
