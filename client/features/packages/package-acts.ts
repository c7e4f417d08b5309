/*
 * Decides when the entrances of the package and the week card are visible, and opens their
 * dialogs. Each act supplies the end of its offer, and the shared base compares it with the
 * server's clock. Between enterScene and exitScene the package's act also listens for new data and
 * queues a dialog for each of the platform's gifts.
 */
import { PayState } from '#core/player/pay-state';
import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { EActEntranceContainerType, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import type { PlatformGiftInfoPb } from '#messages/shop';
import { ReturnStatusEvent } from '#net/join-game';
import { openDialog } from '#ui/dialog';
import { PaidGiftPackageDataManager } from './paid-gift-package-data-manager';

export const PASS_ENTRANCE = 'shop/prefab/pass-package-btn';
export const WEEK_ENTRANCE = 'shop/dialog-weekly-card-package/prefab/weekly-card-btn';

const packages = PaidGiftPackageDataManager.instance;

/** Shows an entrance in the hall while an offer lasts and players may pay. */
abstract class OfferAct extends BaseAct {
  /** When the offer ends, in the server's seconds. 0 without an offer. */
  protected abstract get offerEnd(): number;

  override updateActState(): EActState {
    // The end itself is excluded: an offer that ends at 1000 is hidden once the clock reads 1000.
    // An end of 0 therefore hides the entrance.
    this.actEntranceVisible = PayState.instance.payOpen && this.offerEnd > DateManager.instance.serverSeconds;
    this.actState = this.actEntranceVisible ? EActState.Active : EActState.Inactive;
    return this.actState;
  }
}

/** The package after a won game. The act also shows the platform's gifts, which come with the same answer. */
export class PassPackageAct extends OfferAct {
  readonly actType = EActType.PassPackage;
  override readonly entranceConfigs = [this.entrance(PASS_ENTRANCE, EActEntranceContainerType.TopRight, 13)];
  /** Gifts whose dialog waits or is open. */
  private readonly queued = new Set<PlatformGiftInfoPb>();

  protected get offerEnd(): number {
    // An answer without a sku number counts as no offer, whatever its expireTime says.
    return packages.passPackageData?.skuId ? packages.passPackageData.expireTime : 0;
  }

  async initAct(): Promise<boolean> {
    // Not awaited, so the act doesn't wait for the answer. Until there is data, offerEnd is 0 and
    // the entrance stays hidden.
    void packages.learnOffer();
    return true;
  }

  override enterScene(): void {
    packages.event.passPackageDataUpdate.on(this.showGifts, this);
    // The event covers only later updates, so gifts that arrived before the scene was entered need
    // this call.
    this.showGifts();
  }

  override exitScene(): void {
    packages.event.passPackageDataUpdate.off(this.showGifts, this);
  }

  override onClickEntrance(): void {
    this.showPassPackagePop();
  }

  showPassPackagePop(): boolean {
    openDialog(packages.passPackagePrefabPath);
    return true;
  }

  private showGifts(): void {
    // Empty places are skipped but still counted, because the dialog uses the index to remove a
    // claimed gift from the same list.
    for (const [index, info] of packages.platformGifts?.entries() ?? []) {
      if (info && !this.queued.has(info)) void this.showGift(info, index);
    }
  }

  /**
   * Keeps the gift marked until its dialog has closed, so that further updates meanwhile don't
   * queue it twice. A gift that is still listed after that is shown again at the next update or
   * when the scene is entered.
   */
  private async showGift(info: PlatformGiftInfoPb, index: number): Promise<void> {
    const turn = { inTurn: true, queue: packages.STR.packageReceive, jumpQueue: true } as const;
    this.queued.add(info);
    await openDialog(ResConfig.packageReceive, { info, index }, turn).closed;
    this.queued.delete(info);
  }
}

/** The week card at a lower price, for players who still see ads. */
export class WeeklyCardPackageAct extends OfferAct {
  readonly actType = EActType.WeeklyCardPackage;
  override readonly entranceConfigs = [this.entrance(WEEK_ENTRANCE, EActEntranceContainerType.TopRight, 14)];

  protected get offerEnd(): number {
    const info = packages.UaWeekCardInfo;
    // All conditions must hold, or the end is 0. A player who becomes ad-free thus loses the
    // entrance at the next updateActState, even if the offer still runs.
    return info?.canBuy && info.skuId && !PayState.instance.adFree ? info.expireBuyTime : 0;
  }

  async initAct(): Promise<boolean> {
    // Asks once now and again at each ReturnStatusEvent, since the condition in learnOffer may
    // hold only later.
    ReturnStatusEvent.on(this.learnOffer, this);
    this.learnOffer();
    return true;
  }

  override onClickEntrance(): void {
    this.showWeeklyCardPackagePop();
  }

  showWeeklyCardPackagePop(): boolean {
    openDialog(ResConfig.weeklyCardPackage);
    return true;
  }

  private learnOffer(): void {
    if (packages.isMeetWeeklyCardPackageReq) void packages.reqUaWeekCardInfo();
  }
}
