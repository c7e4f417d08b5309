import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import type { Component } from '#engine';
import { ItemType } from '#schema/items';
import { OpenDialogDataMgr, openDialog } from '#ui/dialog';
import { CardKeeper, type Reward } from '#ui/reward/keepers';

/** The wheel itself may be the head of the main queue. */
const QUEUE = 'lucky-wheel';

/** Shows what stages have paid, one dialog at a time, for as long as the owner is there. It is counted already. */
export async function showRewards(owner: Component, rewards: readonly Reward[]): Promise<void> {
  // A box leaves gaps where it took its cards.
  const pool: (Reward | null)[] = [...rewards];
  while (pool.length > 0) {
    const box = pool[0]?.ItemType === ItemType.Card ? pool.findIndex((each) => each?.ItemType === ItemType.CardBox) : 0;
    const [reward] = pool.splice(Math.max(0, box), 1);
    if (reward) await owner.wait(OpenDialogDataMgr.instance.whenClosed(() => show(reward, pool)));
  }
}

function show({ ItemId: id, ItemType: type, ItemCount: count }: Reward, pool: (Reward | null)[]): void {
  const cards = use(CardKeeper);
  const report = (num: number): void => reportTACommon('card_roller', { num });
  if (type === ItemType.CardBox) cards?.openCardBoxPop(id, pool).forEach(report);
  else if (type !== ItemType.Card)
    openDialog(ResConfig.itemNewPop, { item_id: id, item_count: count }, { inTurn: true, queue: QUEUE });
  else {
    cards?.openCardGetPop([id]);
    report(id);
  }
}
