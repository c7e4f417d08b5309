/*
 * Answers what the store sells and which benefits a player has bought, and decides when the store
 * opens unasked. A hook on requests counts each player's days in `visits`, and the list of goods
 * reads that count to set its alert. Prices, purchases and time without videos are read from the
 * order and ad-free services at each request.
 */
import {
  Benefit,
  C2LS_GetPlayerBenefits,
  C2LS_GetSkuList,
  LS2C_GetPlayerBenefits_Ack,
  LS2C_GetSkuList_Ack,
  Sku,
} from '#messages/pay';
import type { Feature } from '../../services/feature';

/** The store opens by itself once, when a player has come on this many days. */
const ALERT_DAY = 7;

/** Tells players what is for sale, and what they have from earlier purchases. */
export const offers: Feature = ({ routes, messages, store, clock, switches, orders, adFree, wallet }) => {
  switches.add({ pay_open_by_client_ver: true });

  const visits = store.table<{ days: number; lastDay: string; wasAlerted?: true }>('visits');
  // Later requests on the same day change nothing, and the days needn't follow one another.
  // Counting stops once the alert is used.
  routes.beforeEach((uid) => {
    const { days = 0, lastDay, wasAlerted } = visits.get(uid) ?? {};
    if (!wasAlerted && lastDay !== clock.day) visits.set(uid, { days: days + 1, lastDay: clock.day });
  });

  function takeAlert(uid: string): boolean {
    // Relies on the hook having stored a row for this player earlier in the request.
    const visit = visits.get(uid)!;
    if (visit.wasAlerted || visit.days < ALERT_DAY) return false;
    // Stored before the answer leaves, so a second list on the same day has no alert.
    visits.set(uid, { ...visit, wasAlerted: true });
    return true;
  }

  messages.on('logic', C2LS_GetSkuList, (_, { uid }) => {
    const canPay = orders.canPay(uid);
    const skus = orders.skus.map(({ id: skuId, price, oldPrice = 0, goods = [], bonus = [], limit = 0 }) => {
      const [items, exItems] = [wallet.show(goods), wallet.show(bonus)];
      return new Sku({ skuId, price, oldPrice, items, exItems, limit, boughtTimes: orders.paid(uid, skuId).length });
    });
    const { Success: code } = LS2C_GetSkuList_Ack.AckCode;
    // The order of the two matters: a player who can't pay doesn't use up the one alert.
    return new LS2C_GetSkuList_Ack({ code, skus, canPay, alert: canPay && takeAlert(uid) });
  });

  messages.on('logic', C2LS_GetPlayerBenefits, (_, { uid }) => {
    const { card, end } = adFree.of(uid);
    return new LS2C_GetPlayerBenefits_Ack({
      code: LS2C_GetPlayerBenefits_Ack.AckCode.Success,
      adFree: card ? [new Benefit({ skuId: card, expireTime: end })] : [],
      hasPaid: orders.paid(uid).length > 0,
      isShow: Boolean(card),
    });
  });
};
