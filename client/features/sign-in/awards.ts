import type { Component } from '#engine';
import { ItemType } from '#schema/items';
import type { Reward } from '#ui/reward/keepers';

/** Returns a function that runs `call` once. If it is never used, `call` runs when the view is destroyed. */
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
