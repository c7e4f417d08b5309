/*
 * Sorts a prize by item type: skins go to the item manager, each prop gets a dialog in the queue,
 * and the blocks are gathered for a single dialog queued after the loop. Items of other types are
 * passed over.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { Item } from '#messages/common';
import { ItemId, ItemType } from '#schema/items';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';

/** Shows the winner of a room their prizes, one dialog after the other; the blocks come last, and together. */
export function showAward(items: readonly Item[]): void {
  const inventory = ItemDataManager.instance;
  for (const { ItemId: itemId, ItemType: itemType, ItemCount: itemCount } of items) {
    if (itemType === ItemType.skin) inventory.openNewSkin(itemId);
    if (itemType !== ItemType.prop) continue;
    // Runs when the dialog's turn comes, so the message appears with the coins and not while
    // earlier prizes are showing.
    const onTurn = () => itemId === ItemId.PlanetCoin && tell('砖块已满，将自动兑换为星球币！');
    openDialog(ResConfig.itemNewPop, { item_id: itemId, item_count: itemCount }, { inTurn: true, onTurn });
  }
  const list = items.filter((item) => item.ItemType === ItemType.block).map((item) => item.ItemId);
  if (list.length > 0) openDialog(ResConfig.blockPackagePop, { list, noFly: true }, { inTurn: true });
}
