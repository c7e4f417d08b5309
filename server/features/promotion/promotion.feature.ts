import { Refusal, refusals, wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { coins, type Gift } from '../../services/gifts';

/** What the maker's account platform gives once for following the game elsewhere. */
const rewards = new Map<string, Gift[]>([['DyWatchReward', [coins(20)]]]);

/** The maker's account platform: rewards that a player can have once. */
export const promotion: Feature = ({ routes, wallet }) => {
  routes.post('/platform/reward/once/get', ({ uid, body }) => {
    const name = body.text('event_name');
    const reward = rewards.get(name);
    if (!reward) throw wrong('event_name names no reward.');
    const items = wallet.grantOnce(uid, name, reward);
    if (!items) throw new Refusal(refusals.rewardTaken, 'This reward was taken before.');
    return { reward_items: items.map(({ ItemId, ItemCount }) => ({ item_id: ItemId, item_count: ItemCount })) };
  });
};
