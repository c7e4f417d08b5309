import { TEvent } from '#core/events/t-event';

/** Emitted when a purchase begins or ends. The store is covered in between. */
export const ShopLoadEvent = new TEvent<[isLoading?: boolean]>();
/** The inventory has got this much of a currency. The store shows that, and lets it fly to its counter. */
export const ShopAddPlanetCoinEvent = new TEvent<[itemId: number, count: number]>();

/** The toast after a purchase. */
export const ORDER_DONE = '订单已完成';
