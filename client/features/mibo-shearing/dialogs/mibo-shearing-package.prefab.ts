/*
 * Offers a pack of scissors for money and closes after a successful purchase. The prefab lays out
 * the dialog with empty labels, and `init` fills them from the product whose id comes with the
 * pen's data. So the pen must have been loaded before this dialog opens.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { type Label, Layout, Node, prefab } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { button, dialog, picture, tag, text, well } from '#ui/kit';
import { oldPrice } from '#ui/old-price';
import { texts } from '#ui/theme';
import { Pay } from '../../pay/pay.api';
import { MiboShearingDataManager } from '../mibo-shearing-data-manager';

/** Sells more scissors. */
class MiboShearingPackage extends UiDialogCloseable {
  priceLabel!: Label;
  oldPriceLabel!: Label;
  discount!: Label;
  buyBtn!: UiButton;
  rewardContainer!: Node;
  /**
   * Stops a further tap from starting a second payment once the first has succeeded.
   */
  private isBought = false;

  override init(): void {
    const skuId = MiboShearingDataManager.instance.shearingActivityInfo?.skuId;
    const sku = skuId ? use(Pay)?.getCommodityDataOnce(skuId) : null;
    // Without an id or a product the dialog closes before the buy button gets its handler. The
    // toast tells which of the two was lacking.
    if (!sku) {
      tell(skuId ? '没有商品数据' : '没有活动礼包数据');
      this.close();
      return;
    }
    this.buyBtn.onClick(() => void this.buy(sku.skuId));
    // Prices are in hundredths of a yuan: 600 reads 6元.
    this.priceLabel.text = `${sku.price / 100}元`;
    this.oldPriceLabel.text = `${sku.oldPrice / 100}元`;
    // A 折 is a tenth of the old price, shown with at most one decimal. A price of 600 against 3000
    // gives 20, then 2折; 700 against 3000 gives 23.3, rounded to 23, then 2.3折.
    this.discount.text = `${Math.round((100 * sku.price) / sku.oldPrice) / 10}折`;
    this.rewardContainer.destroyChildren();
    for (const { ItemId: id, ItemType: type, ItemCount: count } of sku.items)
      itemIcon(this.rewardContainer, 160).init({ id, type, count, details: true });
  }

  /** The goods arrive even if the player closes the dialog during the payment. */
  private async buy(skuId: number): Promise<void> {
    // `Pay` can be asserted below, because `init` wires the button only after it got a product
    // through it. A payment without success leaves the dialog open for another try.
    if (this.isBought) tell('您已经购买过了');
    else if (await this.wait(use(Pay)!.buy(skuId))) {
      this.isBought = true;
      this.close();
    }
  }
}

export default prefab(() => {
  const { node, panel, close } = dialog('mibo-shearing-package', '剪刀礼包', 605, 680);
  const tray = well(panel, 510, 280, { y: 110 });
  picture(tray, 'mibo-shearing/package', { x: -120 });
  const rewardContainer = tray.addChild(new Node({ name: 'goods', x: 110 }));
  rewardContainer.add(Layout, { flow: 'row', spacingX: 20 });
  text(panel, '每天限购1次', texts.note, { x: 100, y: -90 });
  const buy = button(panel, '', { name: 'buy', size: 'large', paint: 'sun', width: 400, y: -214 });
  return node.add(MiboShearingPackage, {
    popNode: panel,
    closeBtnArray: [close],
    rewardContainer,
    discount: tag(tray, '', 'coral', { x: -206, y: 116, angle: 12, scale: 1.4 }).label,
    oldPriceLabel: oldPrice(panel, { x: -130, y: -90 }),
    priceLabel: buy.label,
    buyBtn: buy.button,
  }).node;
}, 'shearing');
