import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { ItemId, ItemType } from '#schema/items';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { TopicNewType } from '#ui/reward/dialog-data';
import { CardKeeper, type Reward } from '#ui/reward/keepers';

const items = ItemDataManager.instance;
/** A queue of their own: they come over the paper, whatever waits in the hall. */
const queue = 'wishingBottle';

/** What a comment has won is the player's at once, and is shown one dialog after another. */
export function receiveCommentRewards(rewards: readonly Reward[]): void {
  items.book(rewards);
  for (const { ItemId: itemId, ItemType: itemType } of rewards) {
    reportTACommon('wish_click', { award: itemId });
    if (itemType === ItemType.Card) reportTACommon('card_level_get_card', { desc: 'wish', action: itemId });
  }
  rewards.forEach(checkResultReward);
}

/** A card box has no dialog: its cards follow it. */
function checkResultReward({ ItemId: id, ItemType: type, ItemCount: item_count }: Reward): void {
  if (id === ItemId.LimitSkinCard)
    openDialog(ResConfig.topicNewPop, { type: TopicNewType.advance }, { inTurn: true, queue });
  else if (type === ItemType.skin) items.openNewSkin(id, { queue });
  else if (type === ItemType.Card) use(CardKeeper)?.openCardGetPop([id], undefined, 1, queue);
  else if (type !== ItemType.CardBox)
    openDialog(ResConfig.itemNewPop, { item_id: id, item_count }, { inTurn: true, queue });
}
