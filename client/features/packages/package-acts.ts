import type { TEvent } from '#core/events/t-event';
import { PayState } from '#core/player/pay-state';
import { ResConfig } from '#core/res-config';
import { ChallengeInfoEvent } from '#core/switches/game-model-data-manager';
import { DateManager } from '#core/time/date-manager';
import { EActEntranceContainerType, EActSceneType, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import type { PlatformGiftInfoPb } from '#messages/shop';
import { ReturnStatusEvent } from '#net/join-game';
import { openDialog } from '#ui/dialog';
import { CommodityListUpdateEvent, MonthlyCardUpdateEvent } from '../pay/pay.api';
import { PaidGiftPackageDataManager } from './paid-gift-package-data-manager';

export const PASS_ENTRANCE = 'shop/prefab/pass-package-btn';
export const WEEK_ENTRANCE = 'shop/dialog-weekly-card-package/prefab/weekly-card-btn';

const packages = PaidGiftPackageDataManager.instance;

/** After which players may pay, or no more. */
const payChanges: readonly TEvent[] = [ChallengeInfoEvent, CommodityListUpdateEvent];

/** Keeps an entrance in the hall for as long as an offer lasts, where players may pay. */
abstract class OfferAct extends BaseAct {
  /** After which the offer may be another. */
  protected abstract readonly changes: readonly TEvent[];
  /** In the server's seconds; 0 without an offer. */
  protected abstract get offerEnd(): number;

  override enterScene(): void {
    for (const event of payChanges) event.on(this.showEntrance, this);
    for (const event of this.changes) event.on(this.update, this);
    this.update();
  }

  override exitScene(): void {
    for (const event of payChanges) event.off(this.showEntrance, this);
    for (const event of this.changes) event.off(this.update, this);
  }

  override updateActState(scene: EActSceneType): EActState {
    return scene === EActSceneType.MainScene ? this.actState : EActState.Inactive;
  }

  protected update(): void {
    this.showEntrance();
  }

  private showEntrance(): void {
    this.actEntranceVisible = PayState.instance.payOpen && this.offerEnd > DateManager.instance.serverSeconds;
    this.actState = this.actEntranceVisible ? EActState.Active : EActState.Inactive;
  }
}

/** The package after a won game. It also brings up the platform's gifts, which come with the same answer. */
export class PassPackageAct extends OfferAct {
  readonly actType = EActType.PassPackage;
  override readonly entranceConfigs = [this.entrance(PASS_ENTRANCE, EActEntranceContainerType.TopRight, 13)];
  protected readonly changes = [packages.event.passPackageDataUpdate];
  /** Gifts whose dialog waits or is open. */
  private readonly queued = new Set<PlatformGiftInfoPb>();

  protected get offerEnd(): number {
    return packages.passPackageData?.skuId ? packages.passPackageData.expireTime : 0;
  }

  async initAct(): Promise<boolean> {
    void packages.learnOffer();
    return true;
  }

  override onClickEntrance(): void {
    this.showPassPackagePop();
  }

  showPassPackagePop(): boolean {
    openDialog(packages.passPackagePrefabPath);
    return true;
  }

  protected override update(): void {
    for (const [index, info] of packages.platformGifts?.entries() ?? []) {
      if (info && !this.queued.has(info)) void this.showGift(info, index);
    }
    super.update();
  }

  private async showGift(info: PlatformGiftInfoPb, index: number): Promise<void> {
    const turn = { inTurn: true, queue: packages.STR.packageReceive, jumpQueue: true } as const;
    this.queued.add(info);
    await openDialog(ResConfig.packageReceive, { info, index }, turn).closed;
    this.queued.delete(info);
  }
}

/** The week card at a lower price, for players who still see videos. */
export class WeeklyCardPackageAct extends OfferAct {
  readonly actType = EActType.WeeklyCardPackage;
  override readonly entranceConfigs = [this.entrance(WEEK_ENTRANCE, EActEntranceContainerType.TopRight, 14)];
  protected readonly changes = [packages.event.weeklyCardPackageDataUpdate, MonthlyCardUpdateEvent];

  protected get offerEnd(): number {
    const info = packages.UaWeekCardInfo;
    return info?.canBuy && info.skuId && !PayState.instance.adFree ? info.expireBuyTime : 0;
  }

  async initAct(): Promise<boolean> {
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
