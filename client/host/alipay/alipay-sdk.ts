import { Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { AppApi } from '../app-api';
import { getUserInfo } from '../family/profile';
import { showAndHide } from '../family/show-and-hide';
import type { ShareCard } from '../host';
import type { LaunchOptions } from '../launch-options';

export const my = new AppApi('my', Platform.alipay);
const lists = showAndHide(my);

/** How the player first came to the game in this run. Alipay's farm credits their games to that entrance. */
let launchOptions: LaunchOptions | undefined;

/** Tells the farm in Alipay how far the player has come. One edition of the game belongs to that farm. */
const farmReport = (report: string, words: string) => (): void => {
  try {
    my.part<Record<string, (() => void) | undefined>>('gameBiz')?.[report]?.();
    Log.Info(words);
  } catch (error) {
    Log.Warn('支付宝农场上报失败', error);
  }
};

/** What the game asks of Alipay. */
export const AlipaySdk = {
  ...lists,

  init(): void {
    launchOptions = undefined;
    lists.registerShowHide();
  },
  getLaunchOptionsSync(): LaunchOptions {
    // If the app refuses, the next call asks it again.
    launchOptions ??= my.tryCall('getLaunchOptionsSync');
    return launchOptions ?? {};
  },
  vibrateShort: () => my.order('vibrateShort'),
  vibrateLong: () => my.order('vibrateLong'),
  setClipboardData: (text: string) => my.attempt('setClipboard', { text }),
  onShareAppMessage: ({ title, imageUrl, query }: ShareCard) =>
    my.setPart('onShareAppMessage', () => ({ title, bgImgUrl: imageUrl, query })),
  getUserInfo: () => getUserInfo<{ nickName: string; avatar: string }>(my),

  farmReportLoadingComplete: farmReport('reportLoadingCompleted', '支付宝加载完成'),
  farmReportAuthorized: farmReport('reportAuthorized', '支付宝授权登陆'),
  farmReportGamePlay: farmReport('reportGamePlay', '支付宝成功进入'),
};
