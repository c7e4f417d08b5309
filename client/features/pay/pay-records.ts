/*
 * Keeps the server's latest answers about goods and cards, so that getters can reply at once.
 * `reqCardList` and `reqUserCardInfo` replace them, copy some flags to `PayState`, and only then
 * emit their events, so listeners read the new values. Before the first answers the lists are
 * empty.
 */
import { getOperatingSystem, OperatingSystem } from '#core/environment/platform-utils';
import { PayState } from '#core/player/pay-state';
import { getItem, removeItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import {
  type Benefit,
  C2LS_GetPlayerBenefits,
  C2LS_GetSkuList,
  EOsType,
  LS2C_GetPlayerBenefits_Ack,
  LS2C_GetSkuList_Ack,
  type Sku,
} from '#messages/pay';
import { ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { CommodityListUpdateEvent, MonthlyCardUpdateEvent } from './pay.api';

/**
 * Goes from one enum to the other by name, so both must spell a system alike. A name that
 * `EOsType` lacks gives undefined, in spite of the return type.
 */
export const getPayOsType = (): EOsType => EOsType[OperatingSystem[getOperatingSystem()] as keyof typeof EOsType];

/** The server's answers about purchases: what is for sale, and which cards the player has. */
export class PayRecords {
  readonly getPayOsType = getPayOsType;
  isHasPaid = false;
  isShowBenefitBtn = false;
  private adFreeInfo: Benefit[] = [];
  private commodityList: Sku[] = [];
  /** Both lists are asked for again after each purchase, so answers may overtake each other. */
  private readonly benefits = new UpToDate();
  private readonly offers = new UpToDate();
  /** Undefined until it has been read from the device's storage. */
  private alert?: boolean;

  get notAdEndTime(): number {
    // The leading 0 keeps an empty list from giving -Infinity. With ends at 100 and 300, second
    // 200 gives 300, and second 301 gives 0.
    const end = Math.max(0, ...this.adFreeInfo.map(({ expireTime }) => expireTime));
    return end >= DateManager.instance.serverSeconds ? end : 0;
  }

  get needAlertShop(): boolean {
    this.alert ??= getItem<string>(STORAGEKEY.AutoAlertShop) === '1';
    return this.alert;
  }

  hasAlertShop(): void {
    this.alert = false;
    removeItem(STORAGEKEY.AutoAlertShop);
  }

  getCommodityList(): Sku[] {
    return this.commodityList;
  }

  getCommodityDataOnce(skuId: number | string): Sku | null {
    return this.commodityList.find((sku) => sku.skuId === Number(skuId)) ?? null;
  }

  getAdCardInfo(): Benefit[] {
    return this.adFreeInfo;
  }

  isOpenAdFree(): boolean {
    return this.notAdEndTime > 0;
  }

  readonly reqUserCardInfo = mustKnow(() =>
    this.benefits.ask(
      () => ask('logic', new C2LS_GetPlayerBenefits(), LS2C_GetPlayerBenefits_Ack),
      ({ ack }) => {
        this.adFreeInfo = ack.adFree;
        this.isHasPaid = ack.hasPaid;
        this.isShowBenefitBtn = ack.isShow;
        // `isOpenAdFree` reads `adFreeInfo`, so the new list must be in place before this.
        Object.assign(PayState.instance, { hasPaid: ack.hasPaid, adFree: this.isOpenAdFree() });
        MonthlyCardUpdateEvent.emit();
      },
    ),
  );

  readonly reqCardList = mustKnow(() =>
    this.offers.ask(
      () => ask('logic', new C2LS_GetSkuList(), LS2C_GetSkuList_Ack),
      ({ ack }) => {
        this.commodityList = ack.skus;
        PayState.instance.canPay = ack.canPay;
        // The getter loads the stored flag first, so a wish from an earlier run isn't lost. An
        // answer without `alert` doesn't clear it either; only `hasAlertShop` does.
        this.alert = this.needAlertShop || ack.alert;
        if (this.alert) setItem(STORAGEKEY.AutoAlertShop, '1');
        CommodityListUpdateEvent.emit();
      },
    ),
  );
}
