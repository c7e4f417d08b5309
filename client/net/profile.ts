import { Log } from '#core/log';
import { getUserData, saveUserData } from '#core/save';
import { host } from '#host/hosts';
import type { Fields } from '#host/send';
import { post } from './server';

/** Tells the game server the player's name and picture as the save has them. */
export async function updateUserInfo(more: Fields = {}): Promise<void> {
  const { nickName, avatar } = getUserData();
  await post({ url: '/mibo/v1/game/update_user', data: { nick_name: nickName, avatar, ...more } }).catch((error) =>
    Log.Error('更新用户信息数据失败', error),
  );
}

/** Takes name and picture over from the app, which may ask the player, and tells the game server. */
export async function uploadProfile(): Promise<void> {
  const { askProfile } = host();
  if (!askProfile) return updateUserInfo();
  try {
    const profile = await askProfile();
    if (!profile) return;
    const { nickName, avatar, gender, proof } = profile;
    saveUserData({ ...getUserData(), nickName, avatar });
    await updateUserInfo({ gender, ...proof });
  } catch (error) {
    Log.Error('getUserInfo 调用失败', error);
  }
}
