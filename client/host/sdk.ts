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

/** Tells whenever the player comes back to the game, and how, until its owner is gone. */
export const setOnShow = (call: ShowCall, owner?: object): void => void page.on('show', call as () => void, owner);
export const setOffShow = (call: ShowCall, owner?: object): void => void page.off('show', call as () => void, owner);

/** Tells whenever they leave. */
export function setOnHide(call: () => void): void {
  const { lists } = host();
  if (lists) lists.setOnHide(call);
  else page.on('hide', call);
}

export function setOffHide(call: () => void): void {
  host().lists?.setOffHide(call);
  page.off('hide', call);
}

/** These tell only the next time, and only in apps with `lists`. */
export const setOnShowOnce = (call: ShowCall): void => host().lists?.setOnShowOnce(call);
export const setOffShowOnce = (call: ShowCall): void => host().lists?.setOffShowOnce(call);
export const setOnHideOnce = (call: () => void): void => host().lists?.setOnHideOnce(call);

/** How the game was opened; nothing where the app doesn't say. */
export const getLaunchOptions = (): LaunchOptions | undefined => host().getLaunchOptions?.();

export const getLaunchQueryScene = (): string => getLaunchOptions()?.query?.scene ?? '';

export const getLaunchHostScene = (): string => getLaunchOptions()?.hostExtraData?.host_scene ?? '';

/** What the player brought along when they came last. */
export const onShareAppMessageQuery = (): Record<string, string> => host().onShareAppMessageQuery?.() ?? {};

/** What an app with several editions tells of itself; nothing elsewhere, and when it fails. */
export const getSystemInfo = async (): Promise<SystemInfo | undefined> =>
  host()
    .getSystemInfo?.()
    .catch(() => undefined);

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
    // The next start may find this session, and asks no app.
    saveUserData({ ...getUserData(), nickName, avatar });
    return true;
  } catch (error) {
    Log.Warn('获取用户信息失败', error);
    return false;
  }
}

/** Milliseconds for which an app is waited for that has nothing to ask the player. */
const PATIENCE = 10_000;

/** What the player lets us do. That is nothing where the app doesn't say. */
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

/** No app tells these two here. */
export const getDeviceId = (): string => '';
export const getAppVersion = (): string => '';

/** WeChat's game is being run by QQ. */
export const isInsideQQ = (): boolean => isPlatform(Platform.wx) && getHostAppId() === release.qqHostAppId;

/** Offers the player a newer version of the game as soon as the app has one. */
export const checkUpdateManager = (): void => host().checkUpdateManager?.();

/** Does nothing for players who switched that off. */
export function vibrateShort(type = VibrateType.Light): void {
  if ((userSetting.setup & SetupKey.Shake) === 0) host().vibrateShort?.(type);
}

/** Is felt in any case. */
export const vibrateLong = (type = VibrateType.Long): void => host().vibrateLong?.(type);

/** Copies a text, and says so. OPPO and vivo can't. An app that never answers counts as one that refuses. */
export async function copyToClipboard(text: string, words = '已复制到剪贴板'): Promise<void> {
  const app = host();
  const copy = async () => (app.copyToClipboard ? app.copyToClipboard(text) : false);
  const isDone = await inTime(PATIENCE, copy()).catch(() => false);
  tell(isDone === false ? '复制失败' : words);
}

/** Whether the game runs in WeChat. Elsewhere the player is told to open it there, and the log what can't be done. */
export function requireWeChat(lack: string): boolean {
  if (isPlatform(Platform.wx)) return true;
  Log.Info(lack);
  tell('请在微信中打开');
  return false;
}

/** A message in the app's own look, where it has one. It is in the log, too. */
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

/** These three tell the app's ranking of friends; `friend-ranking.ts` has what features say. */
export const rankScoreUpdate = (view: SubContextShowType, score: string, type: RefreshType): void =>
  host().rank?.update(view, score, type);
export const rankScoreRemove = (view: SubContextShowType): void => host().rank?.remove(view);
export const rankReset = (view: SubContextShowType): void => host().rank?.reset(view);

/** Opens another program in WeChat. */
export const LinkJump = (program: Program): void => host().LinkJump?.(program);

/** Opens another game there and tells it who comes. True when the player went. */
export const CPSJump = async (appId: string, path: string, uid: string): Promise<boolean> =>
  (await host().CPSJump?.(appId, path, uid)) ?? false;

/** Opens the game's page on Weibo. */
export const weiBoJump = (): void => host().weiBoJump?.();

/** Fills the card of the app's own menu. */
export const setOnShareAppMessage = (card: ShareCard): void => host().setOnShareAppMessage?.(card);

/** Tells how sharing with one of the friends went whom WeChat itself offers. */
export const setOnShareMessageToFriend = (call: FriendCall): void => host().setOnShareMessageToFriend?.(call);
export const offShareMessageToFriend = (call: FriendCall): void => host().offShareMessageToFriend?.(call);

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

const choosers: Partial<Record<Platform, string>> = {
  [Platform.wx]: '---wxChooseImage---',
  [Platform.tt]: '---ttChooseImage---',
  [Platform.web]: '---h5ChooseImage---',
};

/** Only notes that somebody wanted a picture; `WxSdk` lets the player choose one. */
export function chooseImage(): void {
  const note = choosers[getPlatform()];
  if (note) Log.Info(note);
}
