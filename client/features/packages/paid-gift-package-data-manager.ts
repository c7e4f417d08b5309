/*
 * Keeps what the server says about package offers, platform gifts and the weekly card, and passes
 * it on through events and dialogs. `askOffer` is the one place that stores an offer's answer: the
 * check that opens a dialog, the single request and the check for a sale all go through it. The
 * weekly card has an order: its info comes first, then the report on an ad, and from there the
 * view that opens the dialog. A request that gets no answer leaves the stored state as it was.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import { PayState } from '#core/player/pay-state';
import { player } from '#core/player/player';
import { type NoData, ResConfig, type ResStruct } from '#core/res-config';
import type { Item } from '#messages/common';
import {
  C2LS_CheckPassGameGift,
  C2LS_ClaimChooseGift,
  C2LS_GetChooseGiftList,
  C2LS_UaWeekCardAd,
  C2LS_UaWeekCardInfo,
  C2LS_UaWeekCardView,
  LS2C_CheckPassGameGift_Ack,
  LS2C_ClaimChooseGift_Ack,
  LS2C_GetChooseGiftList_Ack,
  LS2C_UaWeekCardAd_Ack,
  LS2C_UaWeekCardInfo_Ack,
  LS2C_UaWeekCardView_Ack,
  type PlatformGiftInfoPb,
} from '#messages/shop';
import { type Answer, ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { LIMITED_TIME_PACKAGE } from '#schema/packages';
import { EReturnType } from '#schema/returning';
import { openDialog } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { claim } from '#ui/reward/claim';
import type { PackagesManager } from './packages.api';

/** What players did with a package. Reports hold these numbers. */
export enum PackageAction {
  Shown = 1,
  Closed = 2,
  Bought = 3,
  Picked = 4,
}

/** Keeps the offers and the platform's gifts, as the server last sent them. Its requests never reject. */
export class PaidGiftPackageDataManager implements PackagesManager {
  static readonly instance = new PaidGiftPackageDataManager();
  readonly event = { passPackageDataUpdate: new TEvent(), weeklyCardPackageDataUpdate: new TEvent() };
  /** The name of the queue for gifts and their rewards. */
  readonly STR = { packageReceive: 'packageReceive' };

  /**
   * Keeps its `skuId` after a purchase, with `expireTime` at 0, so `checkPassPackageData` doesn't
   * ask again.
   */
  passPackageData: LS2C_CheckPassGameGift_Ack | undefined;
  /** Claimed gifts become undefined, so that the others keep their index. */
  platformGifts: (PlatformGiftInfoPb | undefined)[] | undefined;
  UaWeekCardInfo: LS2C_UaWeekCardInfo_Ack | undefined;

  get isLimitedTime(): boolean {
    return this.passPackageData?.skuType === LIMITED_TIME_PACKAGE;
  }

  get passPackagePrefabPath(): ResStruct<NoData> {
    return this.isLimitedTime ? ResConfig.limitedTimePackage : ResConfig.passPackage;
  }

  get isMeetWeeklyCardPackageReq(): boolean {
    return player.back_flow_type === EReturnType.Advert30;
  }

  async checkPassPackageData(): Promise<void> {
    if (this.passPackageData?.skuId || !PayState.instance.payOpen) return;
    // Taken before the request, so that the wait below can take into account what happened while
    // the answer was on its way.
    const newGame = InPlay.watch();
    await this.learnOffer();
    await newGame();
    if (this.passPackageData?.skuId) openDialog(this.passPackagePrefabPath, {}, { inTurn: true });
  }

  /**
   * Asks without the repeats of `learnOffer`, but stores the answer and sends the event just the
   * same. False stands for a refusal as well as for no answer.
   */
  async reqGetPassGameGiftInfo(): Promise<LS2C_CheckPassGameGift_Ack | false> {
    return (await this.askOffer()).ack ?? false;
  }

  readonly learnOffer = mustKnow(() => this.askOffer());

  private async askOffer(): Promise<Answer<LS2C_CheckPassGameGift_Ack>> {
    const answer = await ask('logic', new C2LS_CheckPassGameGift(), LS2C_CheckPassGameGift_Ack);
    // A refusal can carry a message, too, and with it the gifts. Without any message nothing new
    // is known, so no event is sent.
    const told = answer.ack ?? answer.failure.ack;
    if (!told) return answer;
    // A refusal keeps the old package, which is why `checkSold` has to end it.
    if (answer.ack) this.passPackageData = answer.ack;
    // With an unknown code the previous gifts stay.
    if (told.code in LS2C_CheckPassGameGift_Ack.AckCode) this.platformGifts = told.platformGifts;
    this.event.passPackageDataUpdate.emit();
    return answer;
  }

  /** Ends the offer of this package. Another one may be on offer by now. */
  buySuccess(skuId: number): void {
    // If a late payment for package 6 succeeds while 7 is on offer, 7 keeps its time.
    if (this.passPackageData?.skuId === skuId) this.passPackageData.expireTime = 0;
    this.event.passPackageDataUpdate.emit();
  }

  /** Returns whether a package can't be bought because it was bought on another device. If so, ends its offer. */
  async checkSold(skuId: number): Promise<boolean> {
    const { failure } = await this.askOffer();
    // A lost connection brings no `ack` and so doesn't count as sold: the offer stays.
    const isSold = failure?.ack?.code === LS2C_CheckPassGameGift_Ack.AckCode.NoGift;
    if (isSold) this.buySuccess(skuId);
    return isSold;
  }

  destroyPlatformGifts(index: number): void {
    // Sends no event. An index outside the list, or one already claimed, changes nothing.
    if (this.platformGifts?.[index]) this.platformGifts[index] = undefined;
  }

  /** Does nothing without a package. */
  reportDot(action: PackageAction, itemIds = this.passPackageData?.items.map(({ ItemId }) => ItemId) ?? []): void {
    // The default for `itemIds` is worked out before this check, hence its `?.` and `[]`.
    if (!this.passPackageData) return;
    const { skuId } = this.passPackageData;
    // Items 3 and 5 become `[3,5]`, while no items give an empty text in place of `[]`.
    const gift_list = itemIds.length > 0 ? JSON.stringify(itemIds) : '';
    reportTACommon('package_6', { icon_id: skuId % 2, sku_id: skuId, action, gift_list });
  }

  async reqGetGiftList(itemId: number): Promise<LS2C_GetChooseGiftList_Ack | false> {
    const { ack } = await ask('logic', new C2LS_GetChooseGiftList({ itemId }), LS2C_GetChooseGiftList_Ack);
    return ack ?? false;
  }

  async reqChooseGift(itemId: number, chooseGiftIds: number[]): Promise<Item[] | false> {
    const { Fail } = LS2C_ClaimChooseGift_Ack.AckCode;
    const wish = new C2LS_ClaimChooseGift({ itemId, chooseGiftIds });
    const toasts = { Fail: '选择奖励失败 code:{code}', else: '' };
    // Not awaited here, because `claim` takes the running request and gets the items from its
    // answer.
    const coming = ask('logic', wish, LS2C_ClaimChooseGift_Ack, { pays: true, toasts });
    const { ack } = await claim(coming, ({ items }) => items, [Fail]);
    return ack?.items ?? false;
  }

  readonly reqUaWeekCardInfo = mustKnow(async () => {
    const answer = await ask('logic', new C2LS_UaWeekCardInfo(), LS2C_UaWeekCardInfo_Ack);
    if (!answer.ack) return answer;
    this.UaWeekCardInfo = answer.ack;
    this.event.weeklyCardPackageDataUpdate.emit();
    return answer;
  });

  async reqUaWeekCardAdStatus(isViewedAd: boolean): Promise<void> {
    const info = this.UaWeekCardInfo;
    // There is nothing to report before the info has come, after the card was viewed, or once it
    // can be bought.
    if (!info || info.isViewed || info.canBuy) return;
    const { ack } = await ask('logic', new C2LS_UaWeekCardAd({ isViewedAd }), LS2C_UaWeekCardAd_Ack);
    if (!ack) return;
    // A watched ad ends the matter. Without one, the server's terms for buying are copied in and
    // the view follows.
    if (isViewedAd) info.isViewed = true;
    else {
      Object.assign(info, { canBuy: ack.canBuy, expireBuyTime: ack.expireBuyTime, skuId: ack.skuId });
      void this.reqUaWeekCardView();
    }
  }

  async reqUaWeekCardView(): Promise<void> {
    const { ack } = await ask('logic', new C2LS_UaWeekCardView(), LS2C_UaWeekCardView_Ack);
    if (!ack || !this.UaWeekCardInfo) return;
    // Marked before the dialog opens, so that a later `reqUaWeekCardAdStatus` returns at its first
    // check.
    this.UaWeekCardInfo.isViewed = true;
    openDialog(ResConfig.weeklyCardPackage, {}, { inTurn: true });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    /**
     * Adds this dialog's data to the shared `Dialogs` type. Both fields may be missing, and then
     * the dialog closes by itself.
     */
    packageReceive: { info?: PlatformGiftInfoPb; index?: number };
  }
}
