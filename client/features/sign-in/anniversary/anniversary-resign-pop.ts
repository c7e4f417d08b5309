import { use } from '#core/feature';
import { assets, type Label, type Sprite } from '#engine';
import { EDiamondCostType } from '#messages/shop';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { Shop } from '../../shop/shop.api';
import { presentOf } from './anniversary-sign-item';
import type { ResignData } from './anniversary-sign-mgr';

/** Offers the present of a missed day for diamonds. */
export class Anniversary2ndResignPop extends UiDialogCloseable<ResignData> {
  btn!: UiButton;
  giftSprite!: Sprite;
  countLabel!: Label;

  override async init({ signData, resignFunc }: ResignData): Promise<void> {
    this.giftSprite.picture = assets.picture(presentOf(signData));
    this.btn.onClick(() => {
      resignFunc();
      this.close();
    }, 2 * SECOND);
    const shop = use(Shop);
    if (shop && !shop.diamondCostConfigCfg) await this.wait(shop.getDiamondCostConfigCfg());
    const prices = shop?.diamondCostConfigCfg?.configs;
    // If the prices couldn't be loaded, no number is shown here. The dialog's text names the price, too.
    if (!prices) return;
    this.countLabel.text = `x${prices.find(({ costType }) => costType === EDiamondCostType.LoginAct)?.costNum ?? 0}`;
  }
}
