/*
 * Loads the package on offer, shows its price and countdown, and runs the purchase, while a
 * subclass draws the contents and may report the steps. The buy button gets its handler only after
 * the offer has loaded, so a purchase has a sku number to work with. Two flags guard the flow:
 * _isBuying refuses taps and closing, and _isBought refuses a second purchase from the same
 * dialog.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { inYuan } from '#core/text/price';
import { getRemainTime } from '#core/text/time-texts';
import type { Label } from '#engine';
import type { LS2C_CheckPassGameGift_Ack } from '#messages/shop';
import { countdown } from '#ui/countdown';
import { PopManagerNew, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { Pay } from '../../pay/pay.api';
import { PackageAction, PaidGiftPackageDataManager } from '../paid-gift-package-data-manager';

const packages = PaidGiftPackageDataManager.instance;

const BUYING = '正在购买中，请稍后';

/** Shows the package on offer, and sells it. The player can't close it during the purchase. */
export abstract class PackageDialog extends UiDialogCloseable {
  buyBtn!: UiButton;
  priceLabel!: Label;
  countdownLabel!: Label;
  /** The text before the time that is left. */
  protected readonly timeWords: string = '';

  private _isBuying = false;
  private _isBought = false;

  override init(): void {
    void this.loadGiftPackage();
  }

  async loadGiftPackage(): Promise<void> {
    // An offer that is already known is shown without a request.
    const offer = packages.passPackageData ?? (await this.wait(packages.reqGetPassGameGiftInfo()));
    if (!offer) {
      tell('没有礼包数据');
      return this.close();
    }
    this.reportDot?.(PackageAction.Shown);
    countdown(this.countdownLabel, offer.expireTime, {
      format: (seconds) => this.timeWords + getRemainTime(seconds),
      endText: `${this.timeWords}活动已结束`,
    });
    this.priceLabel.text = inYuan(offer.price);
    this.buyBtn.onClick(() => void this.buyBtnClick(offer.skuId));
    this.draw(offer);
  }

  async buyBtnClick(skuId: number): Promise<void> {
    if (this._isBuying) return tell(BUYING);
    if (this._isBought) return tell('您已经购买过了');
    // Only this callback changes _isBuying, and Pay receives it. The dialog can't be closed for as
    // long as the last value passed was true.
    const busy = (isBusy: boolean) => {
      this._isBuying = isBusy;
    };
    // Without a Pay feature the result is undefined, which counts as not bought.
    if (!(await use(Pay)?.buy(skuId, { busy }))) {
      // After a purchase that didn't succeed the dialog stays open for another try, unless
      // checkSold confirms the sku.
      if (await this.wait(packages.checkSold(skuId))) this.close();
      return;
    }
    this._isBought = true;
    packages.buySuccess(skuId);
    // The close that follows a purchase goes through close() too, so it can report Closed after
    // Bought.
    this.reportDot?.(PackageAction.Bought);
    if (this.isValid) this.close();
    // A player who has left while the cash desk was silent may have opened the dialog again.
    else if (packages.passPackageData?.skuId === skuId) PopManagerNew.instance.close(packages.passPackagePrefabPath);
  }

  override close(): void {
    if (this._isBuying) tell(BUYING);
    else {
      this.reportDot?.(PackageAction.Closed);
      super.close();
    }
  }

  /**
   * Optional, hence the ?. at its calls: a subclass that doesn't define it reports nothing.
   */
  protected reportDot?(action: PackageAction): void;
  protected abstract draw(offer: LS2C_CheckPassGameGift_Ack): void;
}
