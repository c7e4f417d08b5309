import { sleep } from '#core/calls';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { DateManager } from '#core/time/date-manager';
import type { DiamondCost } from '#messages/shop';
import { NO_ANSWER } from '#net/ask';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { Shop } from '../../shop/shop.api';
import { Pay } from '../pay.api';

/** What a player can pay in place of one video. */
export interface SkipPrice {
  /** Also the name of its reports. */
  way: 'tt_diamond' | 'diamond_cost';
  amount: number;
  /** Whether it was paid; nothing when that wasn't even tried. */
  pay(): Promise<boolean | undefined>;
}

/** Milliseconds within which Douyin's cash desk lies over the game. */
const DESK_OPENS = 3 * SECOND;

/** The order of a spend whose answer never came. It may be paid, so the next spend is that one again. */
let unanswered: string | undefined;

/** In Douyin, for players who lack the diamonds. */
export function smallPayPrice(): SkipPrice | undefined {
  const amount = !unanswered && use(Shop)?.getIsCanSmallPay();
  return amount ? { way: 'tt_diamond', amount, pay: () => payAtDesk(amount) } : undefined;
}

export const diamondPrice = (cost: DiamondCost): SkipPrice => ({
  way: 'diamond_cost',
  amount: cost.costNum,
  pay: () => spend(cost),
});

/** The offer can't be turned down while the desk opens. A desk that never answers holds nobody up. */
async function payAtDesk(amount: number): Promise<boolean | undefined> {
  showLoading();
  const payment = use(Pay)?.smallPayment(amount);
  await Promise.race([payment, sleep(DESK_OPENS)]).finally(hideLoading);
  return payment;
}

async function spend({ costType, costNum }: DiamondCost): Promise<boolean | undefined> {
  const shop = use(Shop)!;
  if (!unanswered && ItemDataManager.instance.getItemCount(ItemId.Diamond) < costNum) {
    tell('钻石不足！');
    shop.openStore();
    return undefined;
  }
  const orderId = unanswered ?? `${DateManager.instance.serverSeconds}`;
  // Nobody shall turn down what they are paying for.
  showLoading();
  const outcome = await shop.spendDiamonds(orderId, costType);
  hideLoading();
  unanswered = outcome === 'unanswered' ? orderId : undefined;
  if (unanswered) tell(NO_ANSWER);
  return outcome === 'paid';
}
