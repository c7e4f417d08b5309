export enum WxShopIcon {
  None = 0,
  AdCardAndCoin = 1,
  AdCardAndBlock = 2,
  RandomMibo = 3,
  Coin = 4,
}

/** How an item is earned. */
export enum BuyType {
  Offer = 0,
  Video = 1,
}

export interface ShopItem {
  id: string;
  title: string;
  /** A backslash and an n stand for a new line. */
  desc: string;
  icon: WxShopIcon;
  buyType: BuyType;
  /** 0 means that there is no limit. */
  dailyLimit: number;
  currentDailyBuyTimes: number;
  lifeLimit: number;
  currentLifeBuyTimes: number;
}

export interface ShopInfo {
  open: boolean;
  refreshAtSeconds: number;
  list: ShopItem[];
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogWxShop: ShopInfo;
  }
}
