/*
 * Builds the dialog that offers a make-up, and hands its parts to `Anniversary2ndResignPop`, which
 * puts in the day's picture and the price.
 */
import { prefab } from '#engine';
import { ItemId } from '#schema/items';
import { itemIcon } from '#ui/item/item-views';
import { picture } from '#ui/kit';
import { makeUpView } from '../make-up-view';
import { Anniversary2ndResignPop } from './anniversary-resign-pop';
import { FOLDER } from './anniversary-sign-mgr';

export default prefab(() => {
  const { node, window, ok, parts } = makeUpView('anniversary-resign-pop', '花费3个钻石补签来获得奖励', '');
  picture(window, 'anniversary/light', { scale: 1.2 });
  const giftSprite = picture(window, `${FOLDER}/image/reward-block-1`, { scale: 1.5, y: 8 });
  itemIcon(ok.node, 72, { x: -46, y: 5 }).init({ id: ItemId.Diamond });
  // Makes room for the diamond on the left. The button's own label serves as `countLabel`, so the
  // price is written on the button.
  ok.label.node.x = 38;
  return node.add(Anniversary2ndResignPop, { ...parts, giftSprite, countLabel: ok.label }).node;
}, 'anniversary');
