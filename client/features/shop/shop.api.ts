import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import type { Component, Node } from '#engine';
import type {
  EDiamondCostType,
  ExchangeEntry,
  LS2C_DiamondCostConfig_Ack,
  LS2C_ExchangeShopInfo_Ack,
  LS2C_GetClaimCoinInfo_Ack,
  LS2C_GetDiamond_Ack,
} from '#messages/shop';

/** Diamonds, planet coins and mushrooms, and the store in which one becomes another. No request of it ever rejects. */
export const Shop = new Feature<ShopManager>();

export interface ShopManager {
  /** Opens the store, or turns the open one to another page. */
  openStore(index?: StorePage): void;
  /** The player lacks planet coins: leads to the store's, or to a video where nobody may pay. */
  popAddPlanetCoinPop(data?: Dialogs['getGameCoinPop']): void;

  /** The server's last words; nothing before the first. */
  readonly claimCoinInfo: LS2C_GetClaimCoinInfo_Ack | undefined;
  readonly diamondInfo: LS2C_GetDiamond_Ack | undefined;
  readonly exchangeShopInfo: LS2C_ExchangeShopInfo_Ack | undefined;
  readonly diamondCostConfigCfg: LS2C_DiamondCostConfig_Ack | undefined;

  reqGetClaimCoinInfo(): Promise<void>;
  /** These two set the inventory's counts. */
  reqGetDiamondInfo(): Promise<boolean>;
  reqGetMushroomInfo(): Promise<boolean>;
  reqGetExchangeShopInfo(): Promise<boolean>;
  /** Fetches what diamonds pay for. Once is enough. */
  getDiamondCostConfigCfg(): Promise<boolean>;

  /** Pays for an entry of the store, and books what it brings. */
  exchangeShop(entry: ExchangeEntry): Promise<boolean>;
  /** Pays diamonds, once for an order's id. The caller gives what they were for. Too few lead to the store. */
  consumeDiamond(orderId: string, costType: EDiamondCostType): Promise<boolean>;
  /** The same for a caller that must know whether to keep its order's id: that of an `unanswered` one may be paid. */
  spendDiamonds(orderId: string, costType: EDiamondCostType): Promise<'paid' | 'refused' | 'unanswered'>;
  /** The price of Douyin's small payment, where it takes the place of diamonds that the player lacks. */
  getIsCanSmallPay(): number | false;

  /**
   * Shows a video and has its coins paid, with a toast for all that fails. No video begins once `view` has gone, but
   * `paid` comes in any case, when the inventory has the coins. A video whose claim got no answer is claimed by the next
   * call. `source` is the `AdSource` under which the video is reported.
   */
  claimCoinsByVideo(view: Component, paid: (coins: number) => void, source?: number): Promise<void>;
}

export enum StorePage {
  Diamonds = 0,
  PlanetCoins = 1,
  /** It has no tab: who asks for it gets the diamonds. */
  Cards = 2,
  Mushrooms = 3,
}

/** What pays for an entry of the store. */
export enum planetShopItemExchangeType {
  DiamondTo = 1,
  PlanetCoinTo = 2,
}

/** `claimCoinInfo` has changed, or couldn't be fetched. */
export const ClaimCoinInfoEvent = new TEvent<[isKnown: boolean]>();
export const DiamondInfoEvent = new TEvent<[isKnown: boolean]>();
export const MushroomInfoEvent = new TEvent();

/** What `ResConfig.collectCoinPop` is opened with. The inventory has the amount already. */
export interface CollectCoinData {
  /** The counter to which things fly. */
  targetNode: Node;
  /** The paths of its label and its picture in it. */
  labelCompPath: string;
  coinPath?: string;
  amount: number;
  /** Planet coins without one. */
  itemId?: number;
  /** Adds one thing that flies, in place of a coin. */
  itemPrefab?: (parent: Node) => Node;
  /** Runs once, when all have arrived or the flight is cut short. */
  finishCb?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogPlanetCoinShop: { index?: StorePage };
    collectCoinPop: CollectCoinData;
    /** The guilds show it: coins for a video. */
    getGameCoinPop: { count?: number; gameType?: number };
  }
}
