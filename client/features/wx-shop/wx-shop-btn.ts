import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { formatTimeLeft } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, machine } from '#engine';
import { showToast } from '#host/sdk';
import { CELL } from '#live/entrance/slot';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ShopInfo } from './shop-info';
import { WxShop } from './wx-shop';

const DAY = 86_400;

/** The hall's way into the shop. It counts down to the next day's items. */
export class WxShopBtn extends Component {
  mainBtn!: UiButton;
  remainTimeLabel!: Label;

  private refreshAtSeconds = 0;

  protected override onLoad(): void {
    this.setShown(false);
    this.mainBtn.onClick(() => {
      reportTACommon('wx_shop_btn_click', { action: 'mainBtn' });
      void this.reloadShopInfo();
    }, 1000);
    WxShop.prepare();
    WxShop.setOnSuccess(() => void this.reloadShopInfo());
    WxShop.setOnCancel(() => void this.reloadShopInfo());
    void this.fetchWxShopInfo();
  }

  /** Nothing while the shop is closed or out of reach. */
  private async fetchWxShopInfo(): Promise<ShopInfo | undefined> {
    const info = await this.wait(WxShop.fetchShopInfo().catch((error) => void Log.Warn('获取商店信息失败', error)));
    if (!info) this.setShown(false);
    if (!info?.open) return undefined;
    this.refreshAtSeconds = info.refreshAtSeconds;
    this.writeTime();
    this.schedule(this.writeTime, 1);
    this.setShown(true);
    return info;
  }

  private async reloadShopInfo(): Promise<void> {
    const data = await this.fetchWxShopInfo();
    if (data) openDialog(ResConfig.dialogWxShop, data);
    else showToast({ title: '商店未开启', icon: 'none' });
  }

  private writeTime(): void {
    const isPast = this.refreshAtSeconds < machine().date() / 1000;
    const left = this.refreshAtSeconds + (isPast ? DAY : 0) - DateManager.instance.serverSeconds;
    this.remainTimeLabel.text = formatTimeLeft(left);
  }

  private setShown(isShown: boolean): void {
    this.mainBtn.node.active = isShown;
    this.node.height = isShown ? CELL.height : 0;
  }
}
