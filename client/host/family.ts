import type { AppApi } from './app-api';
import type { LaunchOptions, Permissions } from './host';

/** What the apps have in common that took WeChat for a model. */

/** The version of the app's API, as logins name it. */
export function sdkVersion(app: AppApi): string {
  try {
    return app.call<{ SDKVersion?: string }>('getSystemInfoSync').SDKVersion || '0.0.0';
  } catch {
    return '0.0.0';
  }
}

export const getLaunchOptions = (app: AppApi) => app.call<LaunchOptions>('getLaunchOptionsSync');

export async function getPermissions(app: AppApi): Promise<Permissions> {
  const { authSetting, subscriptionsSetting } = await app.ask<{
    authSetting: Record<string, boolean>;
    subscriptionsSetting?: { itemSettings?: Record<string, string> };
  }>('getSetting', { withSubscriptions: true });
  return {
    userInfo: Boolean(authSetting['scope.userInfo']),
    subscriptions: subscriptionsSetting?.itemSettings ?? {},
  };
}

export interface User {
  nickName: string;
  avatarUrl: string;
  gender?: number;
}

export async function getProfile(app: AppApi) {
  const { userInfo } = await app.ask<{ userInfo: User }>('getUserInfo');
  return { nickName: userInfo.nickName, avatar: userInfo.avatarUrl };
}

/** The profile with what proves to our server that it comes from the app. */
export async function askSignedProfile(app: AppApi) {
  const answer = await app.ask<
    (User | { userInfo: User }) & { rawData: string; signature: string; encryptedData: string; iv: string }
  >('getUserInfo', { withCredentials: true });
  const { nickName, avatarUrl: avatar, gender } = 'userInfo' in answer ? answer.userInfo : answer;
  const { rawData, signature, encryptedData, iv } = answer;
  return { nickName, avatar, gender, proof: { rawData, signature, encryptedData, iv } };
}
