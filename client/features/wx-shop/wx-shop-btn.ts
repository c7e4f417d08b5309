import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { formatTimeLeft } from '#core/text/time-texts';
import { SECONDS_A_DAY } from '#core/time/dates';
import { Component, type Label } from '#engine';
import { showToast } from '#host/sdk';
import { showEntrance } from '#live/entrance/slot';
import { watchPlace } from '#live/watch-place';
import { mustKnow } from '#net/must-know';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import type { ShopInfo } from './shop-info';
import { WxShop } from './wx-shop';

/** The hall's button for the shop. It counts down to the next day's items. */
export class WxShopBtn extends Component {
  mainBtn!: UiButton;
  remainTimeLabel!: Label;

  private info: ShopInfo | undefined;

  protected override onLoad(): void {
    this.setShown(false);
    this.mainBtn.onClick(() => {
      reportTACommon('wx_shop_btn_click', { action: 'mainBtn' });
      void this.reloadShopInfo();
    }, SECOND);
    WxShop.prepare();
    // The shop isn't opened again for players who have closed it.
    const isOpen = () => PopManagerNew.instance.isPopExist(ResConfig.dialogWxShop);
    const refresh = () => void this.reloadShopInfo(isOpen);
    WxShop.setOnSuccess(refresh);
    WxShop.setOnCancel(refresh);
    void this.fetchWxShopInfo();
  }

  /** Shows the button for an open shop, and hides it while the shop's server refuses or is out of reach. */
  private readonly fetchWxShopInfo = mustKnow(async () => {
    this.info = undefined;
    try {
      this.info = await this.wait(WxShop.fetchShopInfo());
    } finally {
      if (!this.info) this.setShown(false);
      else if (this.info.open) this.announce(this.info.refreshAtSeconds);
    }
    return true;
  }, this);

  private async reloadShopInfo(isWanted = watchPlace()): Promise<void> {
    await this.fetchWxShopInfo();
    if (!isWanted()) return;
    if (this.info?.open) openDialog(ResConfig.dialogWxShop, this.info);
    else showToast({ title: '商店未开启', icon: 'none' });
  }

  /** Shows the button, with a countdown to the next day's items. */
  private announce(refreshAt: number): void {
    const onEnd = () => this.announce(refreshAt + SECONDS_A_DAY);
    countdown(this.remainTimeLabel, refreshAt, { format: formatTimeLeft, endText: '', onEnd });
    this.setShown(true);
  }

  private setShown(isShown: boolean): void {
    showEntrance(this.node, this.mainBtn.node, isShown);
  }
}
