import { tell } from '#core/events/tell';
import type { NoData } from '#core/res-config';
import type { EditBox } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { PayDataMgr } from '../pay-data-mgr';

/** For testers: buys any sku by its number, with a real payment. */
export class DialogShopGm extends UiDialogCloseable<NoData> {
  sku!: EditBox;
  buyBtn!: UiButton;

  private isBuying = false;

  protected override onLoad(): void {
    super.onLoad();
    this.buyBtn.onClick(() => void this.buy());
  }

  private async buy(): Promise<void> {
    if (this.isBuying) return tell('正在购买中，请稍后');
    if (!this.sku.text) return tell('请输入skuId');
    if (!/^\s*\d+\s*$/.test(this.sku.text)) return tell('skuId不合法');
    this.isBuying = true;
    const isBought = await PayDataMgr.instance.payOrder(Number(this.sku.text));
    this.isBuying = false;
    if (isBought) tell('购买成功');
  }
}
