import { tell } from '#core/events/tell';
import type { EditBox } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { PayGoodsSuccessEvent, SupplementOrderEvent } from '../pay.api';
import { PayDataMgr } from '../pay-data-mgr';

/** For testers: buys any sku by its number, with a real payment. */
export class DialogShopGm extends UiDialogCloseable {
  sku!: EditBox;
  buyBtn!: UiButton;

  private isBuying = false;

  protected override onLoad(): void {
    this.buyBtn.onClick(() => void this.buy());
  }

  private async buy(): Promise<void> {
    if (this.isBuying) return tell('正在购买中，请稍后');
    if (!this.sku.text) return tell('请输入skuId');
    if (!/^\s*\d+\s*$/.test(this.sku.text)) return tell('skuId不合法');
    const skuId = Number(this.sku.text);
    this.isBuying = true;
    // This dialog doesn't show the goods itself. They are shown like those of late orders.
    const stopHearing = PayGoodsSuccessEvent.on(
      (delivered, items) => delivered === skuId && SupplementOrderEvent.emit(items),
    );
    const isBought = await PayDataMgr.instance.payOrder(skuId);
    stopHearing?.();
    this.isBuying = false;
    if (isBought) tell('购买成功');
  }
}
