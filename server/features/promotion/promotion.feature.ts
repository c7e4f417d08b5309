import { ItemId } from '#schema/items';
import { Refusal, refusals, wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';

/** What the maker's account platform gives once for following the game elsewhere. */
const rewards: Record<string, readonly { item_id: number; item_count: number }[]> = {
  DyWatchReward: [{ item_id: ItemId.PlanetCoin, item_count: 20 }],
};

/** The maker's account platform: rewards that a player can have once. */
export const promotion: Feature = ({ routes, store, items }) => {
  const taken = store.table<true>('platformRewards');

  routes.post('/platform/reward/once/get', ({ uid, body }) => {
    const name = body.text('event_name');
    const reward = Object.hasOwn(rewards, name) ? rewards[name]! : undefined;
    if (!reward) throw wrong('event_name names no reward.');
    const key = `${uid}:${name}`;
    if (taken.get(key)) throw new Refusal(refusals.rewardTaken, 'This reward was taken before.');
    taken.set(key, true);
    for (const { item_id, item_count } of reward) items.add(uid, item_id, item_count);
    return { reward_items: reward };
  });
};
