import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Item } from '#messages/common';
import type { Benefit, EOsType, Sku } from '#messages/pay';

/** All that costs real money. Prices are in fen. Whether players may pay at all is `PayState.instance.payOpen`. */
export const Pay = new Feature<PayManager>();

export interface PayManager {
  /**
   * What a buy button does: nothing while payment is closed, a toast while another purchase runs, else `payOrder` with
   * its goods and its toast. True when it is bought.
   */
  buy(skuId: number, purchase?: Purchase): Promise<boolean>;
  /**
   * The bare order, from its creation to its delivery. An earlier one for the same goods that is late takes its place. It
   * tells players why it failed, and never rejects.
   */
  payOrder(skuId: number): Promise<boolean>;
  /** Fetches what was paid and hasn't been shown yet: it comes as `SupplementOrderEvent`. */
  supplementOrder(): Promise<boolean>;
  /** In Douyin: pays so many of its diamonds, without an order. The caller gives what they were for. */
  smallPayment(count: number): Promise<boolean>;
  getPayOsType(): EOsType;

  /** Fetches the skus and the pay switch; `CommodityListUpdateEvent` follows. */
  reqCardList(): Promise<void>;
  getCommodityList(): Sku[];
  getCommodityDataOnce(skuId: number | string): Sku | null;
  /** The server wants the store to open by itself, until `hasAlertShop` says that it has been seen. */
  readonly needAlertShop: boolean;
  hasAlertShop(): void;

  /** Fetches the player's cards; `MonthlyCardUpdateEvent` follows. */
  reqUserCardInfo(): Promise<void>;
  getAdCardInfo(): Benefit[];
  isOpenAdFree(): boolean;
  /** When the last running card ends, in seconds; 0 without one. */
  readonly notAdEndTime: number;
  readonly isHasPaid: boolean;
  readonly isShowBenefitBtn: boolean;
}

export interface Purchase {
  /** Raises and lowers the buyer's own cover. It is also down while a cash desk keeps silent. */
  busy?(isBusy: boolean): void;
  /**
   * Takes the delivered goods in place of the reward flow. In a browser none come: there the order is paid when it is
   * made, and all but diamonds follow as `SupplementOrderEvent`.
   */
  goods?(items: Item[]): void;
  /** What players are told when it is bought, if not "购买成功". */
  toast?: string;
}

export const MonthlyCardUpdateEvent = new TEvent();
export const CommodityListUpdateEvent = new TEvent();
/** The order that is being waited for has been delivered. It comes before `payOrder` ends. */
export const PayGoodsSuccessEvent = new TEvent<[skuId: number, items: Item[]]>();
/** The goods of orders that nobody waits for; the server has booked them. Each order comes once. Cards have no items. */
export const SupplementOrderEvent = new TEvent<[items: Item[]]>();

/** The dialog of a prop or a relive, as the box beneath its video button sees it. */
export interface AdFreeHost<Box> {
  /** The box has loaded, and waits for its `init`. */
  seat(box: Box): void;
  /** Whether the box is seen, and the picture that the button shall have in place of the dialog's own. */
  follow(isShown: boolean, icon?: string): void;
}

/** The board's box. When `getPaySelected` says true the player pays, and no video may be shown. */
export interface AdFreeModuleBox {
  init(isShare: boolean): Promise<void>;
  getPaySelected(popData: { popType: number; freeCallBack(isPaid: true): void }, refresh: () => void): boolean;
}

/** The same for the small games. It always names the button's picture. `gameType` is an `AdActionType`. */
export interface AdFreeCommonBox {
  init(isShare: boolean, successFunc: () => void, propName: string, gameType: number): Promise<void>;
  getPaySelected(): boolean;
}

declare module '#ui/place' {
  interface Places {
    /** Both are the middle of a room of 560 × 70, with some more above it for a hint. */
    'pay/ad-free-module': AdFreeHost<AdFreeModuleBox>;
    'pay/ad-free-common': AdFreeHost<AdFreeCommonBox>;
  }
}
