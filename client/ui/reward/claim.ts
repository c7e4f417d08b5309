import { use } from '#core/feature';
import type { Answer } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { ItemType } from '#schema/items';
import { InPlay } from '../in-play';
import { ItemDataManager, type Rewards } from '../item/item-data-manager';
import { catchUp } from './catch-up';
import { CardKeeper } from './keepers';

/** All claims. Lists of what was claimed need a `new UpToDate(claims)`, which ignores answers from before a claim. */
export const claims = new UpToDate();

/** Claims without an answer. When they are made again, the server lists goods that may be counted already. */
let lostClaims = 0;
/** For each kind of answer, how many had all goods counted anew because of a lost claim. */
const doubted = new Map<unknown, number>();

/**
 * Waits for the answer to a claim, and counts its goods at once. Views only show them. Everything that the player owns
 * is asked for anew when the answer is lost, or when its code is one of `taken`: these say that all was claimed before.
 */
export async function claim<Ack>(
  coming: Promise<Answer<Ack>>,
  goodsOf: (ack: Ack) => Rewards,
  taken: readonly number[] = [],
): Promise<Answer<Ack>> {
  const recount = ItemDataManager.instance.watchLists();
  const newGame = InPlay.watch();
  const answer = await coming;
  claims.changed();
  const { ack, failure } = answer;
  if (failure) {
    if (failure.kind === 'busy' || (failure.kind === 'refused' && !taken.includes(failure.code))) return answer;
    if (failure.kind !== 'refused') lostClaims++;
    catchUp();
    return answer;
  }
  const goods = goodsOf(ack);
  if (goods.length === 0) return answer;
  ItemDataManager.instance.book(goods);
  ItemDataManager.instance.showAfter(newGame(), goods);
  // Cards count when their bag opens, which may never happen. Until then only the server's list has them.
  if (goods.some((each) => each?.ItemType === ItemType.Card)) void use(CardKeeper)?.learnCards();
  const { constructor: Kind } = Object(ack);
  const doubts = doubted.get(Kind) ?? 0;
  if (doubts < lostClaims) {
    doubted.set(Kind, doubts + 1);
    catchUp();
  } else recount();
  return answer;
}
