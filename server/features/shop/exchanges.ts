/*
 * Trades diamonds, coins and mushrooms at fixed rates, and tells players their balances. Two
 * messages lead to the same exchange function, one for prices in diamonds and one for prices in
 * coins. It finds the entry, answers repeats, checks the day's limit, takes the price and only
 * then grants the goods. Daily counts per entry serve both the limit and the list shown to the
 * client.
 */
import {
  C2LS_Exchange,
  C2LS_ExchangeShopInfo,
  C2LS_GetDiamond,
  C2PS_Exchange,
  C2RS_GetMushroomCount,
  ExchangeEntry,
  LS2C_Exchange_Ack,
  LS2C_ExchangeShopInfo_Ack,
  LS2C_GetDiamond_Ack,
  PS2C_Exchange_Ack,
  RS2C_GetMushroom_Ack,
} from '#messages/shop';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { Daily } from '../../frame/daily';
import type { Feature } from '../../services/feature';
import { coins, diamonds, type Gift } from '../../services/gifts';

const mushrooms = (count: number): Gift => ({ id: ItemId.Mushroom, count });

/** What players can exchange for what. Limits are for one day. */
const entries: { id: number; gives: Gift; price: Gift; limit?: number }[] = [
  { id: 1, gives: coins(1000), price: diamonds(10) },
  { id: 2, gives: coins(6000), price: diamonds(60) },
  { id: 3, gives: coins(30_000), price: diamonds(300), limit: 3 },
  { id: 11, gives: mushrooms(1), price: coins(500), limit: 3 },
  { id: 12, gives: mushrooms(5), price: diamonds(20) },
  { id: 13, gives: mushrooms(30), price: diamonds(100) },
];

/** An equal request within this time is a repeat by the network: nobody buys the same thing that fast. */
const REPEAT = SECOND;

/** The balances of diamonds and mushrooms, and the exchange of one currency for another. */
export const exchanges: Feature = ({ messages, store, clock, wallet }) => {
  const bought = new Daily<Record<number, number>>(store, clock, 'exchanges', {});
  // Holds just the latest successful exchange of a player, so a different one in between makes an
  // equal request count as new.
  const last = store.memory<{ id: number; time: number }>();

  // The result is the name of an ack code, which both handlers look up in their own message's
  // enum. An entry priced in another currency counts as not found.
  function exchange(uid: string, wanted: number, currency: ItemId) {
    const entry = entries.find(({ id, price }) => id === wanted && price.id === currency);
    if (!entry) return 'Fail';
    const before = last.get(uid);
    // This must come before the limit: when the third of three purchases arrives twice, the second
    // copy would otherwise be told Limit although the purchase worked. It answers Success without
    // paying or granting again. After exactly one second the request counts as new.
    if (before?.id === wanted && clock.elapsed - before.time < REPEAT) return 'Success';
    const times = bought.get(uid)[wanted] ?? 0;
    // With a limit of 3, counts of 0, 1 and 2 pass. Entries without a limit skip the check.
    if (entry.limit && times >= entry.limit) return 'Limit';
    // A failed payment leaves the count and the last exchange untouched, so the player can try
    // again at once.
    if (!wallet.tryPay(uid, entry.price)) return 'NotEnough';
    wallet.grant(uid, [entry.gives]);
    bought.change(uid, (today) => Object.assign(today, { [wanted]: times + 1 }));
    last.set(uid, { id: wanted, time: clock.elapsed });
    return 'Success';
  }

  messages.on('logic', C2LS_ExchangeShopInfo, (_, { uid }) => {
    // The bought count stays undefined for an entry that the player has not used today.
    const items = entries.map(
      ({ id, gives, price, limit }) =>
        new ExchangeEntry({
          id,
          pageType: gives.id === ItemId.PlanetCoin ? 1 : 2,
          exchangeType: price.id === ItemId.Diamond ? 1 : 2,
          items: wallet.show([gives]),
          itemNum: price.count,
          bought: bought.get(uid)[id],
          limit,
        }),
    );
    return new LS2C_ExchangeShopInfo_Ack({ code: LS2C_ExchangeShopInfo_Ack.AckCode.Success, items });
  });

  messages.on('logic', C2LS_Exchange, ({ id }, { uid }) => {
    return new LS2C_Exchange_Ack({ code: LS2C_Exchange_Ack.AckCode[exchange(uid, id, ItemId.Diamond)] });
  });

  messages.on('planet', C2PS_Exchange, ({ id }, { uid }) => {
    return new PS2C_Exchange_Ack({ code: PS2C_Exchange_Ack.AckCode[exchange(uid, id, ItemId.PlanetCoin)] });
  });

  messages.on('logic', C2LS_GetDiamond, (_, { uid }) => {
    const { Success: code } = LS2C_GetDiamond_Ack.AckCode;
    return new LS2C_GetDiamond_Ack({ code, diamond: wallet.count(uid, ItemId.Diamond) });
  });

  messages.on('planet', C2RS_GetMushroomCount, (_, { uid }) => {
    const { Success: code } = RS2C_GetMushroom_Ack.AckCode;
    return new RS2C_GetMushroom_Ack({ code, count: wallet.count(uid, ItemId.Mushroom) });
  });
};
