import { use } from '#core/feature';
import type { Component } from '#engine';
import { ItemType } from '#schema/items';
import { ItemDataManager, type RewardOptions } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import { Block } from '../block/block.api';
import { Costume } from '../costume/costume.api';

const items = ItemDataManager.instance;

/** What the server has granted is the player's at once, whatever becomes of its show. */
export function book(rewards: readonly Reward[]): void {
  for (const { ItemId: itemId, ItemType: itemType, ItemCount: itemCount } of rewards) {
    if (itemType === ItemType.skin) use(Costume)?.addNewSkin(itemId);
    else if (itemType === ItemType.block) use(Block)?.addBlock([itemId]);
    else if (itemType !== ItemType.ClientShow) items.addItem({ itemId, itemType, itemCount });
  }
}

/** Shows what is booked. Resolves when the last of its dialogs has closed. */
export const showBooked = (rewards: readonly Reward[], options?: RewardOptions): Promise<void> =>
  items.receiveReward(rewards, { ...options, add: false });

/** Gives a call that runs once: when it is called, or else when the view goes. */
export function atTheLatest(view: Component, call: () => unknown): () => void {
  let isDone = false;
  const once = (): void => {
    if (isDone) return;
    isDone = true;
    call();
  };
  if (view.isValid) view.whenGone(once);
  else once();
  return once;
}

export const costumeIn = (rewards: readonly Reward[]): Reward | undefined =>
  rewards.find((reward) => reward.ItemType === ItemType.skin);
