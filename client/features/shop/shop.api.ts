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

/** Diamonds, planet coins and mushrooms, and the store where players exchange them. None of the requests reject. */
export const Shop = new Feature<ShopManager>();

export interface ShopManager {
  /** Opens the store, or turns the open one to another page. */
  openStore(index?: StorePage): void;
  /** For players who lack planet coins: opens the store, or offers a video where players can't pay. */
  popAddPlanetCoinPop(data?: Dialogs['getGameCoinPop']): void;

  /** The server's last answers. They are undefined before the first ones. */
  readonly claimCoinInfo: LS2C_GetClaimCoinInfo_Ack | undefined;
  readonly diamondInfo: LS2C_GetDiamond_Ack | undefined;
  readonly exchangeShopInfo: LS2C_ExchangeShopInfo_Ack | undefined;
  readonly diamondCostConfigCfg: LS2C_DiamondCostConfig_Ack | undefined;

  reqGetClaimCoinInfo(): Promise<void>;
  /** These two set the inventory's counts. */
  reqGetDiamondInfo(): Promise<boolean>;
  reqGetMushroomInfo(): Promise<boolean>;
  reqGetExchangeShopInfo(): Promise<boolean>;
  /** Fetches the prices in diamonds. Once is enough. */
  getDiamondCostConfigCfg(): Promise<boolean>;

  /** Pays for an entry of the store, and books its goods. */
  exchangeShop(entry: ExchangeEntry): Promise<boolean>;
  /** Pays diamonds, once for each order id. The caller hands out the goods. If there are too few, the store opens. */
  consumeDiamond(orderId: string, costType: EDiamondCostType): Promise<boolean>;
  /** Like `consumeDiamond`. An `unanswered` order may be paid, so the caller keeps its id for the next try. */
  spendDiamonds(orderId: string, costType: EDiamondCostType): Promise<'paid' | 'refused' | 'unanswered'>;
  /** The price of Douyin's small payment, if the player can use it because of too few diamonds. */
  getIsCanSmallPay(): number | false;

  /**
   * Shows a video and claims its coins. Toasts tell the player about failures. No video begins when `view` is gone,
   * but `paid` is called in any case, as soon as the inventory has the coins. If a claim gets no answer, the next call
   * claims the same video again. `source` is the `AdSource` under which the video is reported.
   */
  claimCoinsByVideo(view: Component, paid: (coins: number) => void, source?: number): Promise<void>;
}

export enum StorePage {
  Diamonds = 0,
  PlanetCoins = 1,
  /** This page has no tab. The store shows the diamonds instead. */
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

/** The data for `ResConfig.collectCoinPop`. The inventory has the amount already. */
export interface CollectCoinData {
  /** The counter to which things fly. */
  targetNode: Node;
  /** The paths of the counter's label and picture, below `targetNode`. */
  labelCompPath: string;
  coinPath?: string;
  amount: number;
  /** The default is planet coins. */
  itemId?: number;
  /** Adds one of the things that fly. By default they are coins. */
  itemPrefab?: (parent: Node) => Node;
  /** Called once, when all have arrived or the flight is cut short. */
  finishCb?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogPlanetCoinShop: { index?: StorePage };
    collectCoinPop: CollectCoinData;
    /** Offers coins for a video. The guild feature has this dialog. */
    getGameCoinPop: { count?: number; gameType?: number };
  }
}
