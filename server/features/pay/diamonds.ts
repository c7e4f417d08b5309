/*
 * Defines the diamond packs that are sold for money and lets players spend diamonds where a video
 * would be asked for. The packs go to the order service, which handles their payment, while a
 * spend goes through the wallet. `diamondCosts` feeds both the price list and the charge, so the
 * client is told the prices that `spend` takes.
 */
import {
  C2LS_CostDiamond,
  C2LS_DiamondCostConfig,
  DiamondCost,
  LS2C_CostDiamond_Ack,
  LS2C_DiamondCostConfig_Ack,
} from '#messages/shop';
import { diamondCosts } from '../../services/diamond-costs';
import type { Feature } from '../../services/feature';
import { diamonds } from '../../services/gifts';
import { type Sku, yuan } from '../../services/orders';

/** In Douyin's own diamonds. */
const SMALL_PAYMENT = 10;

/**
 * Ids follow the place in the list, so a price put in the middle would renumber the packs after
 * it. Place 2 is 3003: 18 yuan for 180 diamonds and a bonus of 18. The first pack can be bought
 * once.
 */
export const diamondSkus: readonly Sku[] = [1, 6, 18, 30, 68, 128].map((price, place) => ({
  id: 3001 + place,
  name: `${price * 10}钻石`,
  price: yuan(price),
  goods: [diamonds(price * 10)],
  bonus: place >= 2 ? [diamonds(price)] : [],
  limit: place === 0 ? 1 : 0,
}));

/** Sells diamonds, and takes them in place of videos. */
export const diamondTrade: Feature = ({ messages, store, switches, orders, wallet }) => {
  orders.sell(...diamondSkus);
  switches.add({ tt_mini_pay: [{ point: 'default', price: SMALL_PAYMENT }] });

  messages.on('logic', C2LS_DiamondCostConfig, () => {
    const configs = [...diamondCosts].map(([costType, costNum]) => new DiamondCost({ costType, costNum }));
    const { Success: code } = LS2C_DiamondCostConfig_Ack.AckCode;
    return new LS2C_DiamondCostConfig_Ack({ code, isEnable: true, configs });
  });

  const spends = store.table<true>('diamondSpends');
  const { Success, Fail, AlreadyCost, NotEnough, NotOpen } = LS2C_CostDiamond_Ack.AckCode;

  function spend(uid: string, { orderId, costType }: C2LS_CostDiamond) {
    const cost = diamondCosts.get(costType);
    if (!cost) return NotOpen;
    if (!orderId) return Fail;
    // The key has the type, so that the order id of something cheap can't pay for something dear.
    const key = `${uid} ${costType} ${orderId}`;
    // A repeated request for a spend that went through is answered without a second charge.
    if (spends.get(key)) return AlreadyCost;
    // The spend is recorded only after the wallet has paid, so an order id refused for lack of
    // diamonds can be tried again.
    if (!wallet.tryPay(uid, diamonds(cost))) return NotEnough;
    spends.set(key, true);
    return Success;
  }

  messages.on('logic', C2LS_CostDiamond, (cost, { uid }) => new LS2C_CostDiamond_Ack({ code: spend(uid, cost) }));
};
