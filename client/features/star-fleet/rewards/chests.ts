import { ResConfig } from '#core/res-config';
import type { Node } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';
import { ItemDataManager, type Rewards } from '#ui/item/item-data-manager';

/** A second tap on a chest within this time does nothing. */
export const CHEST_PAUSE = 2 * SECOND;

export function showPrizes(items: Rewards): void {
  void ItemDataManager.instance.showBooked(items, { queue: 'star-fleet-reward', jumpQueue: true });
}

/** Shows above a chest what is in it. */
export function preview(chest: Node, dropId: number): void {
  openDialog(ResConfig.dialogRewardPreview, { dropIdList: [dropId], mountWorldPos: chest.toWorld({ x: 0, y: 68 }) });
}
