import { Log } from '#core/log';
import { getUserData } from '#core/save';
import type { LaunchOptions, Permissions } from './host';
import { host } from './hosts';

/** What features ask of the app they run in, whichever it is. */

/** How the game was opened; nothing where the app doesn't say. */
export const getLaunchOptions = (): LaunchOptions | undefined => host().getLaunchOptions?.();

export const getLaunchQueryScene = (): string => getLaunchOptions()?.query?.scene ?? '';

/** Takes name and picture over from the app, as far as it tells them unasked. False when it doesn't. */
export async function getUserInfo(): Promise<boolean> {
  try {
    const profile = await host().getProfile?.();
    if (!profile) return false;
    const { nickName, avatar } = profile;
    Object.assign(getUserData(), { nickName, avatar });
    return true;
  } catch (error) {
    Log.Warn('获取用户信息失败', error);
    return false;
  }
}

/** What the player lets us do. That is nothing where the app doesn't say. */
export async function getPermissions(): Promise<Permissions> {
  try {
    const permissions = await host().getPermissions?.();
    if (permissions) return permissions;
  } catch (error) {
    Log.Warn('获取授权信息失败', error);
  }
  return { userInfo: false, subscriptions: {} };
}
