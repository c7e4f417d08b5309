/*
 * Fills one row of the shop's list from a `ShopItem` and hands taps back through `onTap`, leaving
 * orders and refusals to the dialog.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { SECOND } from '#schema/times';
import { type Button, paintButton } from '#ui/kit';
import { BuyType, type ShopItem, WxShopIcon } from './shop-info';

/**
 * A limit of 2 is used up at the second purchase; a limit of 0 never is.
 */
export const isUsedUpToday = (item: ShopItem): boolean =>
  item.dailyLimit > 0 && item.currentDailyBuyTimes >= item.dailyLimit;

/** One gift of the shop, with what the player has to do for it. */
export class WxShopItem extends Component {
  title!: Label;
  desc!: Label;
  icon!: Sprite;
  videoMark!: Node;
  greenMark!: Node;
  buyBtn!: Button;

  init(item: ShopItem, onTap: (item: ShopItem) => void): void {
    // Reaching the lifetime limit removes the row, while reaching the daily one only dims it.
    this.node.active = !(item.lifeLimit > 0 && item.currentLifeBuyTimes >= item.lifeLimit);
    this.title.text = item.title;
    this.desc.text = item.desc.replace(/\\n/g, '\n');
    // The enum's reverse lookup turns 4 into `Coin`; `None` and unknown numbers give no picture.
    const iconName = item.icon !== WxShopIcon.None && WxShopIcon[item.icon];
    this.icon.picture = iconName ? assets.picture(`wx-shop/${iconName}`) : null;

    const byVideo = item.buyType === BuyType.Video;
    const isUsedUp = isUsedUpToday(item);
    const { node, button, label } = this.buyBtn;
    this.videoMark.active = byVideo;
    this.greenMark.active = !byVideo;
    paintButton(this.buyBtn, byVideo ? 'sun' : 'mint', 'small');
    label.text = isUsedUp ? '已获得' : byVideo ? '看广告赠送' : '开通绿钻赠送';
    node.opacity = isUsedUp ? 150 : 255;
    button.defaultAnim = !isUsedUp;
    // Stays active on a used-up item, because the dialog answers that tap with a message.
    button.onClick(() => onTap(item), SECOND);
  }
}
