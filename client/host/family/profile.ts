import type { AppApi } from '../app-api';
import type { AppButton, Host, Permissions, Profile } from '../host';

export interface User {
  nickName: string;
  avatarUrl: string;
  gender?: number;
}

/** What the player lets the game do, by scope, and which notices they want. */
export interface Setting {
  authSetting?: Record<string, boolean>;
  subscriptionsSetting?: { itemSettings?: Record<string, string> };
}

export const getSetting = (app: AppApi): Promise<Setting> => app.ask('getSetting', { withSubscriptions: true });

export const permissionsOf = ({ authSetting = {}, subscriptionsSetting }: Setting): Permissions => ({
  authSetting,
  subscriptions: subscriptionsSetting?.itemSettings ?? {},
});

/** Rejects when the app doesn't tell. */
export const getUserInfo = async <Info = User>(app: AppApi, options?: object): Promise<Info> =>
  (await app.ask<{ userInfo: Info }>('getUserInfo', options)).userInfo;

export const profileOf = ({ nickName, avatarUrl, gender }: User): Profile => ({ nickName, avatar: avatarUrl, gender });

/** The profile, with a signature that proves to our server that it comes from the app. */
export async function askSignedProfile(app: AppApi): Promise<Profile> {
  const answer = await app.ask<
    (User | { userInfo: User }) & { rawData: string; signature: string; encryptedData: string; iv: string }
  >('getUserInfo', { withCredentials: true });
  const { rawData, signature, encryptedData, iv } = answer;
  const user = 'userInfo' in answer ? answer.userInfo : answer;
  return { ...profileOf(user), proof: { rawData, signature, encryptedData, iv } };
}

/** For apps that give the game a signed profile when the player allows it. */
export const signedProfile = (app: AppApi) =>
  ({
    getSetting: async () => permissionsOf(await getSetting(app)),
    getProfile: async () =>
      (await getSetting(app)).authSetting?.['scope.userInfo'] ? askSignedProfile(app) : undefined,
    askProfile: () => askSignedProfile(app),
  }) satisfies Partial<Host>;

interface UserInfoButton extends AppButton {
  onTap(call: (answer: { iv?: string; signature?: string; userInfo?: User }) => void): void;
}

/** For apps that ask for the profile only when the player taps a button of the app's own. */
export const createUserInfoButton =
  (app: AppApi): Host['createUserInfoButton'] =>
  (look, tapped) => {
    const button = app.tryCall<UserInfoButton>('createUserInfoButton', { type: 'text', ...look });
    button?.onTap(({ iv, signature, userInfo }) => tapped(Boolean(iv || signature || userInfo)));
    return button;
  };

/** Asks whether the player wants notices of these kinds. True when they want all of them. */
export const subscribe = (app: AppApi, call: string, field: string, kinds: string[]): Promise<boolean> =>
  app.ask<Record<string, string>>(call, { [field]: kinds }).then(
    (answers) => kinds.length > 0 && kinds.every((kind) => answers[kind] === 'accept'),
    () => false,
  );
