import { inTime, sleep } from '#core/calls';
import { getEnvConfig } from '#core/environment/data-env';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { SECOND } from '#schema/times';
import { AppApi } from '../app-api';
import { purchases } from './purchases';

const qg = new AppApi('qg', Platform.hw);

interface Player {
  ts: string;
  playerId: string;
  playerLevel: number;
  gameAuthSign: string;
  displayName: string;
  imageUri: string;
}

/** The player who is logged in at Huawei, under their real name. */
export const askPlayer = () => qg.ask<Player>('gameLoginWithReal', { forceLogin: 1, appid: release.huaweiAppId });

let oaid: Promise<string> | undefined;
/** How long requests to our server wait for the device's number. */
const OAID_LIMIT = 3 * SECOND;

/** What the game asks of Huawei. */
export const HuaweiSdk = {
  ...purchases(qg),

  login: (): Promise<boolean> =>
    askPlayer().then(Boolean, (error) => {
      Log.Warn('华为登录失败', error);
      return false;
    }),
  /** The number by which advertisers know the device; empty when the app doesn't tell. */
  async getOaid(): Promise<string> {
    if (qg.part('getOAID')) {
      // The app is asked only once, because every request waits for the number.
      oaid ??= inTime(OAID_LIMIT, qg.ask<{ oaid?: string }>('getOAID')).then(
        (answer) => answer?.oaid ?? '',
        () => '',
      );
    }
    return oaid ?? '';
  },

  vibrateShort: () => qg.order('vibrateShort'),
  vibrateLong: () => qg.order('vibrateLong'),
  setClipboardData: (data: string) => qg.attempt('setClipboardData', { data }),

  /** Offers an icon on the device's desktop, unless the game has one there. */
  isCreateDesktopIcon(): void {
    qg.ask('hasShortcutInstalled').then(
      (isThere) => isThere || HuaweiSdk.createDesktopIcon(),
      (error) => Log.Info('查询桌面图标失败', error),
    );
  },
  createDesktopIcon: () => qg.order('installShortcut', { message: '添加小游戏到桌面' }),

  /** Shares one of four pictures. `success` is called when the player did, and nothing when they didn't. */
  async share({ success }: { success?: () => void }): Promise<void> {
    const picture = Math.floor(3 * Math.random() + 1.5);
    const imagePath = `${getEnvConfig().cfgHost}images/share-picture/mibo-rally-${picture}.jpg`;
    if (!(await qg.attempt('serviceShare', { shareType: 2, imagePath }))) return;
    await sleep(0.1 * SECOND);
    success?.();
  },
};
