import { canSavePngToAlbum, getPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { SetupKey, userSetting } from '#core/player/user-setting';
import { getUserData } from '#core/save/save';
import { type HostToast, type LaunchOptions, type Permissions, VibrateType } from './host';
import { host } from './hosts';
import type { Fields } from './send';
import { Share } from './share';

export { canSavePngToAlbum as isCanSavePng, VibrateType };

/** What features ask of the app they run in, whichever it is. */

/** How the game was opened; nothing where the app doesn't say. */
export const getLaunchOptions = (): LaunchOptions | undefined => host().getLaunchOptions?.();

export const getLaunchQueryScene = (): string => getLaunchOptions()?.query?.scene ?? '';

export const getLaunchHostScene = (): string => getLaunchOptions()?.hostExtraData?.host_scene ?? '';

/** Takes name and picture over from the app, as far as it tells them. False when it doesn't. */
export async function getUserInfo(skipDouyin = false): Promise<boolean> {
  const platform = getPlatform();
  // Douyin would ask the player.
  if (skipDouyin && platform === Platform.tt) return false;
  // There the login has told all there is.
  if ([Platform.web, Platform.android, Platform.ios].includes(platform)) return true;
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
export async function getSetting(): Promise<Permissions> {
  try {
    const permissions = await host().getSetting?.();
    if (permissions) return permissions;
  } catch (error) {
    Log.Warn('获取授权信息失败', error);
  }
  return { userInfo: false, subscriptions: {} };
}

/** Asks the player for the right to the profile, where the app wants that. Rejects when they refuse. */
export const checkAuthorize = async (): Promise<void> => host().checkAuthorize?.();

/** The app inside which the game's own app runs; empty where there is none. */
export const getHostAppId = (): string => host().getHostAppId?.() ?? '';

/** Offers the player a newer version of the game as soon as the app has one. */
export const checkUpdateManager = (): void => host().checkUpdateManager?.();

/** Does nothing for players who switched that off. */
export function vibrateShort(type = VibrateType.Light): void {
  if ((userSetting.setup & SetupKey.Shake) === 0) host().vibrateShort?.(type);
}

/** Is felt in any case. */
export const vibrateLong = (type = VibrateType.Long): void => host().vibrateLong?.(type);

export const copyToClipboard = (text: string): void => host().copyToClipboard?.(text);

/** A message in the app's own look, where it has one. It is in the log, too. */
export function showToast(toast: HostToast): void {
  host().showToast?.(toast);
  if (toast.icon === 'error') Log.Error(toast.title);
  else Log.Info(toast.title);
}

/** True when the player wants that kind of notices. */
export const requestSubscribeMessage = async (template: string): Promise<boolean> =>
  (await host().requestSubscribeMessage?.(template)) ?? false;

/** Opens another program in WeChat. */
export function LinkJump(program: { appId: string; path: string; extraData?: Fields }): void {
  if (getPlatform() === Platform.wx) host().openProgram?.(program);
}

/** Opens another game there and tells it who comes. */
export const CPSJump = (appId: string, path: string, uid: string): void =>
  LinkJump({ appId, path, extraData: { uid } });

/** Opens the game's page on Weibo. */
export const weiBoJump = (): void => host().openProgram?.(release.weibo);

/** Shares the game for a reward. Where that can't be done, or nobody hears how it went, it counts as done. */
export function share(success: () => void, fail?: () => void): void {
  if (!host().share || getPlatform() === Platform.vivo) success();
  else Share.shareMethod({ success, fail });
}

/** Puts a picture of the screen into the player's album. Resolves when that is over, whatever became of it. */
export async function savePngToAlbum(): Promise<void> {
  const { savePng } = host();
  if (savePng) await savePng();
  else Log.Info('[sdk] savePngToAlbum no support platform');
}

/** Takes a picture of the screen: WeChat and JD keep it in the album, Douyin shares it. */
export const createCanvas = async (): Promise<void> => host().createCanvas?.();
