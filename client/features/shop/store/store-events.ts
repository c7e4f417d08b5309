import { TEvent } from '#core/events/t-event';

/** A purchase runs, or is over: the store's cover follows. */
export const ShopLoadEvent = new TEvent<[isLoading?: boolean]>();
/** The inventory has got so much of a currency, which the store shows and lets fly to its counter. */
export const ShopAddPlanetCoinEvent = new TEvent<[itemId: number, count: number]>();

/** What a buyer is told. */
export const ORDER_DONE = '订单已完成';
