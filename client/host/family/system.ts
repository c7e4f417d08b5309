import { Log } from '#core/log';
import { isVersionLower } from '#rules/versions';
import type { AppApi } from '../app-api';
import { type HostToast, type SystemInfo, VibrateType } from '../host';
import type { LaunchOptions } from '../launch-options';

export const systemInfo = (app: AppApi): SystemInfo => app.call('getSystemInfoSync');

/** The version of the app's API. */
export function sdkVersion(app: AppApi): string {
  try {
    return systemInfo(app).SDKVersion || '0.0.0';
  } catch {
    return '0.0.0';
  }
}

/** Whether the app's API has at most that version. The API of another app counts as older. */
export const hasVersionUpTo = (app: AppApi, version: string): boolean =>
  !app.isOwn || isVersionLower(sdkVersion(app), version);

export const getHostAppId = (app: AppApi): string => (app.exists && systemInfo(app).host?.appId) || '';

export const getLaunchOptionsSync = (app: AppApi): LaunchOptions => app.tryCall('getLaunchOptionsSync') ?? {};

type Strength = 'light' | 'medium' | 'heavy';

const strengths: Partial<Record<VibrateType, Strength>> = {
  [VibrateType.Light]: 'light',
  [VibrateType.Medium]: 'medium',
};

/** How strong a buzz is, as these apps name it. */
export const strengthOf = (type: VibrateType): Strength => strengths[type] ?? 'heavy';

/** True when the app has copied the text. */
export async function setClipboardData(app: AppApi, data: string): Promise<boolean> {
  const isDone = await app.attempt('setClipboardData', { data });
  if (isDone) app.tryCall('getClipboardData', { success: (read: { data: string }) => Log.Info('剪贴板', read.data) });
  return isDone;
}

interface UpdateManager {
  onCheckForUpdate(call: (result: { hasUpdate: boolean }) => void): void;
  onUpdateReady(call: () => void): void;
  applyUpdate(): void;
}

/** Offers to restart the game as soon as the app has fetched a newer version. */
export function checkUpdateManager(app: AppApi): void {
  const manager = app.isOwn ? app.tryCall<UpdateManager>('getUpdateManager') : undefined;
  manager?.onCheckForUpdate(({ hasUpdate }) => Log.Info('是否有新版本', hasUpdate));
  manager?.onUpdateReady(() =>
    app.call('showModal', {
      title: '更新提示',
      content: '新版本已经准备好，是否重启应用？',
      success: ({ confirm }: { confirm: boolean }) => confirm && manager.applyUpdate(),
    }),
  );
}

/** Logging in through our own app doesn't work in these apps. */
export const appLogin = async (): Promise<never> => {
  throw new Error('Method not implemented.');
};

/** Small services of all apps whose API is modelled on WeChat's. Versions that lack one do nothing. */
export const services = (app: AppApi) => ({
  getLaunchOptionsSync: () => getLaunchOptionsSync(app),
  /** The query of the link by which the player last came. */
  onShareAppMessageQuery: () => app.tryCall<LaunchOptions>('getEnterOptionsSync')?.query ?? {},
  /** The version of the game, as the app knows it. */
  getAppVersion: (): string =>
    (app.isOwn && app.tryCall<{ miniProgram: { version: string } }>('getAccountInfoSync')?.miniProgram.version) || '',
  vibrateShort: (type: Strength = 'light'): void => app.tryCall('vibrateShort', { type, style: type }),
  vibrateLong: (): void => app.tryCall('vibrateLong', {}),
  setClipboardData: (text: string) => setClipboardData(app, text),
  showToast: (toast: HostToast): void => app.tryCall('showToast', toast),
  /** The game has no such advertisements in these apps. */
  showBannerAd(): void {},
  hideBannerAd(): void {},
  showInterstitialAd(): void {},
});
