import { checkIsTest, getEnvConfig } from '#core/environment/data-env';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { storedToken } from '#core/save/save';
import { post } from './server';

const REWARD_TAKEN = 15004;

export interface RewardItem {
  item_id: number;
  item_count: number;
}

function getAddress(): string {
  const { released, beta, others } = release.accounts;
  if (!checkIsTest()) return released;
  return getEnvConfig().evn === 'beta' ? beta : others;
}

/** Claims what the maker's account platform gives once for an event. Gives nothing when there was nothing to have. */
export async function corvaneRewardGet(eventName: string): Promise<RewardItem[] | undefined> {
  const reply = await post<{ reward_items: RewardItem[] }>({
    host: getAddress() || undefined,
    url: '/platform/reward/once/get',
    data: { game_id: 1, t: storedToken(), event_name: eventName },
  }).catch(() => null);
  if (reply?.err_code === REWARD_TAKEN) tell('奖励只能领取一次哦！');
  return reply?.err_code === 0 ? reply.data?.reward_items : undefined;
}
