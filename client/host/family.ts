import { Log } from '#core/log';
import { machine } from '#engine';
import type { AppApi } from './app-api';
import { type AppButton, type Host, type LaunchOptions, type Permissions, type ShareCard, VibrateType } from './host';

/** What the apps have in common that took WeChat for a model. */

/** The version of the app's API, as logins name it. */
export function sdkVersion(app: AppApi): string {
  try {
    return app.call<{ SDKVersion?: string }>('getSystemInfoSync').SDKVersion || '0.0.0';
  } catch {
    return '0.0.0';
  }
}

/** How players come to the game. */
export const entrances = (app: AppApi) =>
  ({
    getLaunchOptions: () => app.call<LaunchOptions>('getLaunchOptionsSync'),
    onReturn: (call) => app.tryCall('onShow', call),
  }) satisfies Partial<Host>;

export async function getSetting(app: AppApi): Promise<Permissions> {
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

/** The profile in apps that give it, signed, to a game with the player's permission. */
export const signedProfile = (app: AppApi) =>
  ({
    getSetting: () => getSetting(app),
    getProfile: async () => ((await getSetting(app)).userInfo ? askSignedProfile(app) : undefined),
    askProfile: () => askSignedProfile(app),
  }) satisfies Partial<Host>;

interface UserInfoButton extends AppButton {
  onTap(call: (answer: { iv?: string; signature?: string; userInfo?: User }) => void): void;
}

/** These apps ask for the profile only when the player taps such a button. */
export const createUserInfoButton =
  (app: AppApi): Host['createUserInfoButton'] =>
  (look, tapped) => {
    if (!app.part('createUserInfoButton')) return undefined;
    const button = app.call<UserInfoButton>('createUserInfoButton', { type: 'text', ...look });
    button.onTap(({ iv, signature, userInfo }) => tapped(Boolean(iv || signature || userInfo)));
    return button;
  };

/** How strong a buzz is, as these apps name it. */
const strengths: Partial<Record<VibrateType, string>> = {
  [VibrateType.Light]: 'light',
  [VibrateType.Medium]: 'medium',
};

/** The small services of an app, where its version has them. */
export const services = (app: AppApi) =>
  ({
    vibrateShort(type) {
      const strength = strengths[type] ?? 'heavy';
      app.tryCall('vibrateShort', { type: strength, style: strength });
    },
    vibrateLong: () => app.tryCall('vibrateLong'),
    copyToClipboard: (text) => app.tryCall('setClipboardData', { data: text }),
    showToast: (toast) => app.tryCall('showToast', toast),
    openProgram: (program) => app.tryCall('navigateToMiniProgram', program),
  }) satisfies Partial<Host>;

export const getHostAppId = (app: AppApi): string =>
  app.call<{ host?: { appId?: string } }>('getSystemInfoSync').host?.appId ?? '';

interface UpdateManager {
  onUpdateReady(call: () => void): void;
  applyUpdate(): void;
}

/** Offers to begin anew as soon as the app has fetched a newer version of the game. */
export function checkUpdateManager(app: AppApi): void {
  if (!app.part('getUpdateManager')) return;
  const manager = app.call<UpdateManager>('getUpdateManager');
  manager.onUpdateReady(() =>
    app.call('showModal', {
      title: '更新提示',
      content: '新版本已经准备好，是否重启应用？',
      success: ({ confirm }: { confirm: boolean }) => confirm && manager.applyUpdate(),
    }),
  );
}

/** What the app's own menu shares: the card, whoever it is for. `look` is what this app's menu wants to know besides. */
export function setOnShareAppMessage(app: AppApi, card: ShareCard, look: object = {}): void {
  if (!app.part('showShareMenu')) return;
  app.call('showShareMenu', { withShareTicket: true, ...look });
  for (const way of ['onShareAppMessage', 'onShareTimeline', 'onShareChat']) app.tryCall(way, () => card);
}

/** Shares by an app that tells how it went. */
export const shareAndHear =
  (app: AppApi): Host['share'] =>
  (card, told) =>
    app.call('shareAppMessage', { ...card, success: () => told(true), fail: () => told(false) });

/** The path of a file with all that the screen shows. */
export function screenshot(): string {
  const screen = machine().canvas as unknown as { toTempFilePathSync(options: object): string };
  return screen.toTempFilePathSync({ x: 0, y: 0, fileType: 'png', quality: '1.0' });
}

/** Puts a picture into the player's album and says so. Who refused that before is asked once more, under a title. */
export async function saveToAlbum(app: AppApi, filePath: string, title: string, thanks: string): Promise<void> {
  const album = 'scope.writePhotosAlbum';
  try {
    const mayWrite = await app.ask('authorize', { scope: album }).then(
      () => true,
      () => askForAlbum(app, title),
    );
    if (!mayWrite) return;
    await app.ask('saveImageToPhotosAlbum', { filePath });
    app.call('showToast', { title: thanks, icon: 'none', duration: 1500 });
  } catch (error) {
    Log.Warn('截图保存失败', error);
  }
}

async function askForAlbum(app: AppApi, title: string): Promise<boolean> {
  const { confirm } = await app.ask<{ confirm: boolean }>('showModal', {
    title,
    content: '保存到相册需要您的授权，请给予我们授权',
    showCancel: true,
    confirmText: '去授权',
  });
  if (!confirm) return false;
  const { authSetting } = await app.ask<{ authSetting?: Record<string, boolean> }>('openSetting');
  return authSetting?.['scope.writePhotosAlbum'] ?? false;
}
