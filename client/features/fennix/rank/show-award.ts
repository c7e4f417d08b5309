import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { Item } from '#messages/common';
import { ItemId, ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { queueDialog } from '#ui/reward/queue-dialog';

/** Shows the winner of a room their prizes, one dialog after the other; the blocks come last, and together. */
export function showAward(items: readonly Item[]): void {
  const inventory = ItemDataManager.instance;
  for (const { ItemId: itemId, ItemType: itemType, ItemCount: itemCount } of items) {
    if (itemType === ItemType.skin) inventory.openNewSkin(itemId);
    if (itemType !== ItemType.prop) continue;
    queueDialog(ResConfig.itemNewPop, { item_id: itemId, item_count: itemCount }, {}, () => {
      if (itemId === ItemId.PlanetCoin) tell('砖块已满，将自动兑换为星球币！');
    });
  }
  const list = items.filter((item) => item.ItemType === ItemType.block).map((item) => item.ItemId);
  if (list.length > 0) queueDialog(ResConfig.blockPackagePop, { list, noFly: true });
}
