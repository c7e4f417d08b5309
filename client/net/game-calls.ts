import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { player } from '#core/player/player';
import { setDataVersion } from '#core/save/versions';
import { dataOf, isDone } from './asking';
import { get, post } from './server';

/** Small questions of several features. A refusal and a lost connection are the same to them. */

/** Wipes the device when the server holds other data than at the last start. */
export async function getDataVersion(): Promise<void> {
  const version = await dataOf(get({ url: '/mibo/v1/data_version' }));
  setDataVersion(`${version ?? ''}`);
}

/** The activity on the world map. */
export async function getSeverActivity(): Promise<number | undefined> {
  const data = await dataOf(get<{ world_activity_id: number }>({ url: '/mibo/v1/game/open_activity' }));
  return data?.world_activity_id;
}

/** Learns the player's place in the match between two topics. */
export async function getTopicData(): Promise<void> {
  const topic = await dataOf(get<typeof player.topicModel>({ url: '/mibo/v1/game/topic/info' }));
  if (topic) player.topicModel = topic;
}

/** The player puts a costume on. */
export const updateUserSkin = (skin: number): Promise<boolean> =>
  isDone(get({ url: '/mibo/v1/game/update_user_skin', params: { skin } }));

interface Costume {
  skin_id?: number;
}

const TAKEN = 30000;

/** Claims the costume for players who come from an app such as `wx`. Gives its number when the player won it now. */
export async function getPublicSKin(plat: string): Promise<number | undefined> {
  const reply = await post<Costume>({ url: '/mibo/v1/game/skin/reward', data: { plat } }).catch(() => null);
  if (reply?.err_code === TAKEN && isPlatform(Platform.ks)) {
    tell('已经领取过，不能再领');
  }
  return reply?.err_code === 0 ? reply.data?.skin_id : undefined;
}

/** The same for players who log in at Huawei. */
export async function huaweiPublicGetSkin(): Promise<number | undefined> {
  return (await dataOf(post<Costume>({ url: '/mibo/v1/game/skin/hw_login_skin' })))?.skin_id;
}

/** How often today each prop was earned by sharing, by the prop's number. */
export async function getShareCount(): Promise<Record<string, { count: number }> | undefined> {
  const url = '/mibo/v1/game/item/share/info_map';
  return (await dataOf(get<{ item_map: Record<string, { count: number }> }>({ url })))?.item_map;
}

export const setShareCount = (itemId: number): Promise<boolean> =>
  isDone(post({ url: '/mibo/v1/game/item/share/incr', data: { item_id: itemId } }));
