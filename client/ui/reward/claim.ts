import { Log } from '#core/log';
import type { Answer } from '#net/ask';
import { ItemDataManager, type Rewards } from '../item/item-data-manager';
import { catchUp } from './catch-up';

/**
 * Waits for the answer to a claim. Its goods are the player's as soon as it is here, and views only show them. When it is
 * lost, or one of the codes says that all was `taken` before, everything that the player owns is asked for anew.
 */
export async function claim<Ack>(
  coming: Promise<Answer<Ack>>,
  goodsOf: (ack: Ack) => Rewards,
  taken: readonly number[] = [],
): Promise<Answer<Ack>> {
  const inventory = ItemDataManager.instance;
  const isListed = inventory.counts.watch();
  const answer = await coming;
  const { ack, failure } = answer;
  if (failure) {
    if (failure.kind !== 'busy' && (failure.kind !== 'refused' || taken.includes(failure.code))) catchUp();
    return answer;
  }
  const goods = goodsOf(ack);
  inventory.book(goods);
  // A list that came before this answer may have had them.
  if (goods.length > 0 && isListed()) inventory.reqItems().catch((error) => Log.Warn('奖励同步失败', error));
  return answer;
}
