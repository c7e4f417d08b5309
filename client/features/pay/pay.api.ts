import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Item } from '#messages/common';
import type { Benefit, EOsType, Sku } from '#messages/pay';

/** All that costs real money. Prices are in fen. Whether players may pay at all is `PayState.instance.payOpen`. */
export const Pay = new Feature<PayManager>();

export interface PayManager {
  /**
   * For buy buttons. Does nothing while payment is closed, and shows a toast while another purchase runs. Else it runs
   * `payOrder`, and shows the goods and a toast. Returns whether the player has bought it.
   */
  buy(skuId: number, purchase?: Purchase): Promise<boolean>;
  /**
   * Runs an order from its creation to its delivery. If an earlier order for the same goods is late, it takes its
   * place. Players are told why an order failed. Never rejects.
   */
  payOrder(skuId: number): Promise<boolean>;
  /** Fetches paid goods that haven't been shown yet. `SupplementOrderEvent` follows. */
  supplementOrder(): Promise<boolean>;
  /** Pays this many of Douyin's own diamonds, without an order. The caller hands out the goods. */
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
  /** Covers and uncovers the buyer's screen. It is also uncovered when a cash desk is silent for too long. */
  busy?(isBusy: boolean): void;
  /**
   * Called with the delivered goods, which otherwise are shown as rewards. In a browser it isn't called: there an
   * order is paid when it is made, and all goods except diamonds follow with `SupplementOrderEvent`.
   */
  goods?(items: Item[]): void;
  /** The toast after the purchase. The default is "购买成功". */
  toast?: string;
}

export const MonthlyCardUpdateEvent = new TEvent();
export const CommodityListUpdateEvent = new TEvent();
/** The order that the buyer is waiting for has been delivered. Emitted before `payOrder` ends. */
export const PayGoodsSuccessEvent = new TEvent<[skuId: number, items: Item[]]>();
/** The goods of late orders, which the server has booked. Each order comes only once. Cards have no items. */
export const SupplementOrderEvent = new TEvent<[items: Item[]]>();

/** The dialog of a prop or a relive, as the box beneath its video button sees it. */
export interface AdFreeHost<Box> {
  /** The box has loaded, and waits for its `init`. */
  seat(box: Box): void;
  /** Says whether the box is shown, and which picture the button should have in place of the dialog's own. */
  follow(isShown: boolean, icon?: string): void;
}

/** The board's box. When `getPaySelected` returns true the player pays, and no video may be shown. */
export interface AdFreeModuleBox {
  init(isShare: boolean): Promise<void>;
  getPaySelected(popData: { popType: number; freeCallBack(isPaid: true): void }, refresh: () => void): boolean;
}

/** The box of the small games. It always names the button's picture. `gameType` is an `AdActionType`. */
export interface AdFreeCommonBox {
  init(isShare: boolean, successFunc: () => void, propName: string, gameType: number): Promise<void>;
  getPaySelected(): boolean;
}

declare module '#ui/place' {
  interface Places {
    /** Both are the middle of a free area of 560 × 70, with some more room above for a hint. */
    'pay/ad-free-module': AdFreeHost<AdFreeModuleBox>;
    'pay/ad-free-common': AdFreeHost<AdFreeCommonBox>;
  }
}
