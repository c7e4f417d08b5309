import { TEvent } from '#core/events/t-event';
import { Log } from '#core/log';
import { getUserData, saveUserData } from '#core/save/save';
import { host } from '#host/hosts';
import type { Fields } from '#host/send';
import { isDone, post } from './server';

/** The game server has accepted the player's name and picture. */
export const UserInfoUpdateEvent = new TEvent();

/** The player is back after some time away. Nothing raises this event yet. */
export const BackUserEvent = new TEvent();

/** Tells the game server the player's name and picture as the save has them. */
export async function updateUserInfo(more: Fields = {}): Promise<void> {
  const { nickName, avatar } = getUserData();
  const data = { nick_name: nickName, avatar, ...more };
  if (await isDone(post({ url: '/mibo/v1/game/update_user', data }))) UserInfoUpdateEvent.emit();
  else Log.Warn('更新用户信息数据失败');
}

/**
 * Takes the player's name and picture from the app, and tells the game server. Rejects when the app doesn't give them.
 */
export async function takeProfile(): Promise<void> {
  const profile = await host().askProfile?.();
  if (!profile) return;
  const { nickName, avatar, gender, proof } = profile;
  saveUserData({ ...getUserData(), nickName, avatar });
  await updateUserInfo({ gender, ...proof });
}

/** Like `takeProfile`, but only logs a failure. Apps that give no profile have told all they know by the login. */
export async function uploadProfile(): Promise<void> {
  if (host().askProfile) await takeProfile().catch((error) => Log.Error('getUserInfo 调用失败', error));
  else await updateUserInfo();
}
