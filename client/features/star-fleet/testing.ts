import { pass } from '#engine/testing';
import { ItemId } from '#schema/items';
import type { RunningGame } from '#testing';
import { dialogStarFleetTask } from './dialogs';
import { StarFleetRankDataManager } from './rank-data-manager';

/** Opens the tasks as the race does: with the room known. */
export async function opensTasks({ open }: RunningGame, index = 0): Promise<void> {
  void StarFleetRankDataManager.instance.reqStarFleetRankRaceRoomData();
  await open(dialogStarFleetTask, { index });
  await pass(0.5);
}

/** Sets the player's gacha coins on the server. */
export function holdsCoins({ server: { wallet }, uid }: RunningGame, count: number): void {
  wallet.pay(uid, { id: ItemId.GachaCoin, count: wallet.count(uid, ItemId.GachaCoin) });
  wallet.grant(uid, [{ id: ItemId.GachaCoin, count }]);
}
