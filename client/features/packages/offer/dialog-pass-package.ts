import { ResConfig } from '#core/res-config';
import { inYuan } from '#core/text/price';
import { Component, type Label, type Node, type Picture, type Sprite } from '#engine';
import type { LS2C_CheckPassGameGift_Ack } from '#messages/shop';
import { ItemType } from '#schema/items';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import type { Reward } from '#ui/reward/keepers';
import { showLarge } from '../package-receive-item';
import { type PackageAction, PaidGiftPackageDataManager } from '../paid-gift-package-data-manager';
import { PackageDialog } from './package-dialog';

/** One thing of a package. A tap on a chest tells what may be in it. */
export class PassPackageItem extends Component {
  item!: ItemIcon;
  treasureChest!: Node;
  treasureChestBtn!: UiButton;

  init(reward?: Reward): void {
    if (!reward?.ItemId) return;
    const isOptionalGift = reward.ItemType === ItemType.OptionalTreasure;
    const isChest = isOptionalGift || reward.ItemType === ItemType.RandomTreasure;
    this.node.active = true;
    this.treasureChest.active = isChest;
    this.treasureChestBtn.node.active = isChest;
    this.treasureChestBtn.onClick(() => {
      if (isOptionalGift) openDialog(ResConfig.optionalGift, { itemId: reward.ItemId, preview: true });
      else openDialog(ResConfig.randomGiftNotice);
    });
    showLarge(this.item, reward);
  }
}

/** The package after a won game: a present with its chests, at a fifth of its price. */
export class DialogPassPackage extends PackageDialog {
  bg!: Sprite;
  /** The present's picture for an even sku number, and for an odd one. */
  bgPictures!: Picture[];
  originalPriceLabel!: Label;
  passPackageItemList!: PassPackageItem[];

  protected override reportDot(action: PackageAction): void {
    PaidGiftPackageDataManager.instance.reportDot(action);
  }

  protected draw({ skuId, oldPrice, items }: LS2C_CheckPassGameGift_Ack): void {
    this.bg.picture = this.bgPictures[skuId % 2]!;
    this.originalPriceLabel.text = inYuan(oldPrice);
    for (const [index, slot] of this.passPackageItemList.entries()) slot.init(items[index]);
  }
}
