import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { setDataVersion } from '#core/save/versions';
import { machine } from '#engine';
import { dataOf, get, isDone, post } from './server';

/** Small questions of several features. They treat a refusal like a lost connection. */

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

/** What players call out while others play. */
export const getBulletData = () =>
  dataOf(get<{ mid: number; type: number; content: string }[]>({ url: '/mibo/v1/game/get_bullet' }));

/** Who stands on today's stage. */
export const getStageInfoData = <Stage>() => dataOf(get<Stage>({ url: '/mibo/v1/game/rank_stage_info' }));

/** The player moves to another area. */
export const setArea = (areaId: number): Promise<boolean> =>
  isDone(post({ url: '/mibo/v1/game/update_user_area', data: { area_id: areaId } }));

/** Tells the server that the player watched a video. */
export const reportAdCount = (): Promise<boolean> =>
  isDone(post({ url: '/mibo/v1/game/report/ad', data: { code: machine().date() } }));

/** The player's costumes, in the form in which older clients asked for them. */
export const getSkinInfo = <Skin>() =>
  dataOf(get<{ skin_list?: Skin[]; current_id: number }>({ url: '/mibo/v1/game/skin/info' }));

/** Tells the server the costumes that the device knows of. */
export const uploadSkinInfo = (skins: readonly { id: number }[]): Promise<boolean> =>
  isDone(post({ url: '/mibo/v1/game/skin/upload_once', data: { skin_data: JSON.stringify(skins) } }));

/** The player puts a costume on. */
export const updateUserSkin = (skin: number): Promise<boolean> =>
  isDone(get({ url: '/mibo/v1/game/update_user_skin', params: { skin } }));

interface Costume {
  skin_id?: number;
}

const TAKEN = 30000;

/** Claims the costume for players who come from an app such as `wx`. */
export const platPublicGetSkin = (plat: string) =>
  post<Costume>({ url: '/mibo/v1/game/skin/reward', data: { plat } }).catch(() => null);

/**
 * Claims the same costume. Gives its number when the player has just won it, 0 when they had it already, and nothing
 * without an answer.
 */
export async function getPublicSKin(plat: string): Promise<number | undefined> {
  const reply = await platPublicGetSkin(plat);
  if (reply?.err_code === TAKEN && isPlatform(Platform.ks)) {
    tell('已经领取过，不能再领');
  }
  if (reply?.err_code === TAKEN) return 0;
  return reply?.err_code === 0 ? (reply.data?.skin_id ?? 0) : undefined;
}

/** Claims the costume for players who log in at Huawei. Gives 0 when there is none, and nothing without an answer. */
export async function huaweiPublicGetSkin(): Promise<number | undefined> {
  const reply = await post<Costume>({ url: '/mibo/v1/game/skin/hw_login_skin' }).catch(() => null);
  return reply ? (reply.data?.skin_id ?? 0) : undefined;
}

/** How often today each prop was earned by sharing, by the prop's number. */
export async function getShareCount(): Promise<Record<string, { count: number }> | undefined> {
  const url = '/mibo/v1/game/item/share/info_map';
  return (await dataOf(get<{ item_map: Record<string, { count: number }> }>({ url })))?.item_map;
}

export const setShareCount = (itemId: number): Promise<boolean> =>
  isDone(post({ url: '/mibo/v1/game/item/share/incr', data: { item_id: itemId } }));
