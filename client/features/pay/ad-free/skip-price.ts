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
  /** What the player pays with. Reports have the same name. */
  way: 'tt_diamond' | 'diamond_cost';
  amount: number;
  /** Returns whether the player has paid, or nothing when no payment was tried. */
  pay(): Promise<boolean | undefined>;
}

/** Douyin's cash desk covers the game within this time. */
const DESK_OPENS = 3 * SECOND;

/** The last order, if it got no answer. It may be paid, so the next payment repeats it. */
let unanswered: string | undefined;

/** Douyin's small payment, for players who lack the diamonds. */
export function smallPayPrice(): SkipPrice | undefined {
  const amount = !unanswered && use(Shop)?.getIsCanSmallPay();
  return amount ? { way: 'tt_diamond', amount, pay: () => payAtDesk(amount) } : undefined;
}

export const diamondPrice = (cost: DiamondCost): SkipPrice => ({
  way: 'diamond_cost',
  amount: cost.costNum,
  pay: () => spend(cost),
});

/** Blocks the screen only until the desk has opened, so that the player can't decline the offer meanwhile. */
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
  // Blocks the screen, so that the player can't decline the offer while paying for it.
  showLoading();
  const outcome = await shop.spendDiamonds(orderId, costType);
  hideLoading();
  unanswered = outcome === 'unanswered' ? orderId : undefined;
  if (unanswered) tell(NO_ANSWER);
  return outcome === 'paid';
}
