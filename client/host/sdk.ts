import { inTime } from '#core/calls';
import { getEnvConfig } from '#core/environment/data-env';
import { canSavePngToAlbum, getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { RefreshType, SubContextShowType } from '#core/player/friend-ranking';
import { PayState } from '#core/player/pay-state';
import { ReviewPrompt } from '#core/player/review';
import { SetupKey, userSetting } from '#core/player/user-setting';
import { getUserData, saveUserData } from '#core/save/save';
import { page } from '#engine';
import { SECOND } from '#schema/times';
import type { ShowCall } from './family/show-and-hide';
import {
  type FriendCall,
  type Host,
  type HostToast,
  type Permissions,
  type Program,
  type ShareCard,
  type SystemInfo,
  VibrateType,
} from './host';
import { host } from './hosts';
import type { LaunchOptions } from './launch-options';
import { Share } from './share';

export { SHARE_CALLBACK_RATE, SHARE_CALLBACK_TIME } from './family/sharing';
export { canSavePngToAlbum as isCanSavePng, VibrateType };

/** What features ask of the app they run in, whichever it is. */

/** Sets the app up for the game, and lets the services of `core/` ask it. The game does this once, at its start. */
export function initHost(): void {
  Log.Info('运行环境', Platform[getPlatform()], getEnvConfig().evn);
  host().init?.();
  PayState.instance.canIUse = (name) => host().canIUse?.(name) ?? false;
  ReviewPrompt.instance.askHost = requestReview;
  try {
    checkUpdateManager();
  } catch (error) {
    Log.Warn('检查更新失败', error);
  }
}

/** Calls whenever the player comes back to the game, with the launch options, until the owner is gone. */
export const setOnShow = (call: ShowCall, owner?: object): void => void page.on('show', call as () => void, owner);
export const setOffShow = (call: ShowCall, owner?: object): void => void page.off('show', call as () => void, owner);

/** Calls whenever the player leaves the game. */
export function setOnHide(call: () => void): void {
  const { lists } = host();
  if (lists) lists.setOnHide(call);
  else page.on('hide', call);
}

export function setOffHide(call: () => void): void {
  host().lists?.setOffHide(call);
  page.off('hide', call);
}

/** These call only the next time, and only in apps with `lists`. */
export const setOnShowOnce = (call: ShowCall): void => host().lists?.setOnShowOnce(call);
export const setOffShowOnce = (call: ShowCall): void => host().lists?.setOffShowOnce(call);
export const setOnHideOnce = (call: () => void): void => host().lists?.setOnHideOnce(call);

/** How the game was opened; nothing where the app doesn't say. */
export const getLaunchOptions = (): LaunchOptions | undefined => host().getLaunchOptions?.();

export const getLaunchQueryScene = (): string => getLaunchOptions()?.query?.scene ?? '';

export const getLaunchHostScene = (): string => getLaunchOptions()?.hostExtraData?.host_scene ?? '';

/** The query of the link by which the player last came. */
export const onShareAppMessageQuery = (): Record<string, string> => host().onShareAppMessageQuery?.() ?? {};

/** What apps with several editions tell about themselves; nothing in other apps, or when the call fails. */
export const getSystemInfo = async (): Promise<SystemInfo | undefined> =>
  host()
    .getSystemInfo?.()
    .catch(() => undefined);

/** Takes the player's name and picture from the app. False when the app doesn't tell them. */
export async function getUserInfo(skipDouyin = false): Promise<boolean> {
  const platform = getPlatform();
  // Douyin would ask the player.
  if (skipDouyin && platform === Platform.tt) return false;
  // Here the login has already told name and picture.
  if ([Platform.web, Platform.android, Platform.ios].includes(platform)) return true;
  try {
    const profile = await host().getProfile?.();
    if (!profile) return false;
    const { nickName, avatar } = profile;
    // Saved, because the next start may go on with this session, without asking the app.
    saveUserData({ ...getUserData(), nickName, avatar });
    return true;
  } catch (error) {
    Log.Warn('获取用户信息失败', error);
    return false;
  }
}

/** How long to wait for an app that has nothing to ask the player. */
const PATIENCE = 10 * SECOND;

/** What the player lets us do; nothing when the app doesn't say. */
export async function getSetting(): Promise<Permissions> {
  try {
    const asked = host().getSetting?.();
    if (asked) return await inTime(PATIENCE, asked);
  } catch (error) {
    Log.Warn('获取授权信息失败', error);
  }
  return { authSetting: {}, subscriptions: {} };
}

/** Asks the player for the right to the profile, where the app wants that. False when they refuse. */
export const checkAuthorize = async (): Promise<boolean> => (await host().checkAuthorize?.()) ?? true;

/** Makes the app's button by which players show us the profile, where it has one. */
export const createUserInfoButton: NonNullable<Host['createUserInfoButton']> = (look, tapped) => {
  const button = host().createUserInfoButton?.(look, tapped);
  if (!button) Log.Info('[sdk] createUserInfoButton');
  return button;
};

/** The app inside which the game's own app runs; empty where there is none. */
export const getHostAppId = (): string => host().getHostAppId?.() ?? '';

/** These two are empty in all apps. */
export const getDeviceId = (): string => '';
export const getAppVersion = (): string => '';

/** Whether QQ runs the game that was made for WeChat. */
export const isInsideQQ = (): boolean => isPlatform(Platform.wx) && getHostAppId() === release.qqHostAppId;

/** Offers the player a newer version of the game as soon as the app has one. */
export const checkUpdateManager = (): void => host().checkUpdateManager?.();

/** Does nothing for players who switched that off. */
export function vibrateShort(type = VibrateType.Light): void {
  if ((userSetting.setup & SetupKey.Shake) === 0) host().vibrateShort?.(type);
}

/** Vibrates also for players who switched that off. */
export const vibrateLong = (type = VibrateType.Long): void => host().vibrateLong?.(type);

/** Copies a text, and says so. OPPO and vivo can't. An app that never answers counts as one that refuses. */
export async function copyToClipboard(text: string, words = '已复制到剪贴板'): Promise<void> {
  const app = host();
  const copy = async () => (app.copyToClipboard ? app.copyToClipboard(text) : false);
  const isDone = await inTime(PATIENCE, copy()).catch(() => false);
  tell(isDone === false ? '复制失败' : words);
}

/** Whether the game runs in WeChat. Elsewhere the player is told to open it there, and `lack` goes to the log. */
export function requireWeChat(lack: string): boolean {
  if (isPlatform(Platform.wx)) return true;
  Log.Info(lack);
  tell('请在微信中打开');
  return false;
}

/** Shows a message in the app's own look, if it has one. The message is in the log, too. */
export function showToast(toast: HostToast): void {
  host().showToast?.(toast);
  if (toast.icon === 'error') Log.Error(toast.title);
  else Log.Info(toast.title);
}

/** True when the player wants these kinds of notices. */
export const requestSubscribeMessage = async (templates: string[]): Promise<boolean> =>
  (await host().requestSubscribeMessage?.(templates)) ?? false;

export const requestSubscribeSystemMessage = async (types: string[]): Promise<boolean> =>
  (await host().requestSubscribeSystemMessage?.(types)) ?? false;

/** Lets the shop of our apps ask for a review. True when it did. */
export const requestReview = async (): Promise<boolean> => (await host().requestReview?.()) ?? false;

/** These three change the app's ranking of friends. Features use `friend-ranking.ts`. */
export const rankScoreUpdate = (view: SubContextShowType, score: string, type: RefreshType): void =>
  host().rank?.update(view, score, type);
export const rankScoreRemove = (view: SubContextShowType): void => host().rank?.remove(view);
export const rankReset = (view: SubContextShowType): void => host().rank?.reset(view);

/** Opens another program in WeChat. */
export const LinkJump = (program: Program): void => host().LinkJump?.(program);

/** Opens another game in WeChat and tells it who the player is. True when the player went there. */
export const CPSJump = async (appId: string, path: string, uid: string): Promise<boolean> =>
  (await host().CPSJump?.(appId, path, uid)) ?? false;

/** Opens the game's page on Weibo. */
export const weiBoJump = (): void => host().weiBoJump?.();

/** Fills the card of the app's own menu. */
export const setOnShareAppMessage = (card: ShareCard): void => host().setOnShareAppMessage?.(card);

/** Hears how sharing went with a friend whom WeChat itself had offered. */
export const setOnShareMessageToFriend = (call: FriendCall): void => host().setOnShareMessageToFriend?.(call);
export const offShareMessageToFriend = (call: FriendCall): void => host().offShareMessageToFriend?.(call);

/** Shares the game for a reward. In apps that can't share, or don't tell how it went, it counts as done. */
export function share(success: () => void, fail?: () => void): void {
  if (!host().share || getPlatform() === Platform.vivo) success();
  else Share.shareMethod({ success, fail });
}

/** Saves a picture of the screen in the player's album. Resolves when that is over, even if it failed. */
export async function savePngToAlbum(): Promise<void> {
  const { savePng } = host();
  if (savePng) await savePng();
  else Log.Info('[sdk] savePngToAlbum no support platform');
}

/** Takes a picture of the screen: WeChat and JD keep it in the album, Douyin shares it. */
export const createCanvas = async (): Promise<void> => host().createCanvas?.();

const choosers: Partial<Record<Platform, string>> = {
  [Platform.wx]: '---wxChooseImage---',
  [Platform.tt]: '---ttChooseImage---',
  [Platform.web]: '---h5ChooseImage---',
};

/** Only writes a line to the log. `WxSdk` lets the player choose a picture. */
export function chooseImage(): void {
  const note = choosers[getPlatform()];
  if (note) Log.Info(note);
}
