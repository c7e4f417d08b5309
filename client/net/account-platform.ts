import { checkIsTest, getEnvConfig } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { storedToken } from '#core/save/save';
import { post } from './server';

const REWARD_TAKEN = 15004;

interface RewardItem {
  item_id: number;
  item_count: number;
}

/** The apps, as the account platform numbers them. The game server has other numbers. */
export enum CorvanePlatform {
  Wx = 1,
  QQ = 2,
  TT = 3,
  VIVO = 4,
  OPPO = 5,
  KS = 6,
  Veltra = 7,
  HW = 8,
  Zfb = 9,
  Xhs = 10,
  Jd = 11,
  Beta = 999,
}

const apps: Partial<Record<Platform, CorvanePlatform>> = {
  [Platform.wx]: CorvanePlatform.Wx,
  [Platform.qq]: CorvanePlatform.QQ,
  [Platform.tt]: CorvanePlatform.TT,
  [Platform.vivo]: CorvanePlatform.VIVO,
  [Platform.oppo]: CorvanePlatform.OPPO,
  [Platform.ks]: CorvanePlatform.KS,
  [Platform.hw]: CorvanePlatform.HW,
  [Platform.alipay]: CorvanePlatform.Zfb,
  [Platform.xhs]: CorvanePlatform.Xhs,
  [Platform.jd]: CorvanePlatform.Jd,
};

/** The app in which the game runs. Nothing in the game uses this. */
export const getCorvanePlatform = (): CorvanePlatform =>
  (!checkIsTest() && apps[getPlatform()]) || CorvanePlatform.Beta;

function getAddress(): string {
  const { released, beta, others } = release.accounts;
  if (!checkIsTest()) return released;
  return getEnvConfig().evn === 'beta' ? beta : others;
}

/** Claims a reward that the maker's account platform gives once for an event. Gives nothing when there is none. */
export async function corvaneRewardGet(eventName: string): Promise<RewardItem[] | undefined> {
  const reply = await post<{ reward_items: RewardItem[] }>({
    host: getAddress() || undefined,
    url: '/platform/reward/once/get',
    data: { game_id: 1, t: storedToken(), event_name: eventName },
  }).catch(() => null);
  if (reply?.err_code === REWARD_TAKEN) tell('奖励只能领取一次哦！');
  return reply?.err_code === 0 ? (reply.data?.reward_items ?? []) : undefined;
}
