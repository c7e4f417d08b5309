import { reportTACommon } from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { AppApi } from '../app-api';
import { quickAlbum } from '../family/album';
import { fillShareMenu, forEverybody } from '../family/sharing';
import { wxLike } from '../family/wx-like';
import type { ShareCard } from '../host';
import type { LaunchOptions } from '../launch-options';

/** JD has the API of WeChat, and one of its own for the shop around the game. */
export const wx = new AppApi('wx', Platform.jd);
const shop = new AppApi('jd');
const common = wxLike(wx);

let assignmentParam: string | null = null;

const regret = (content: string): void => shop.tryCall('showModal', { title: '提示', content });

/** What the game asks of JD. */
export const JdSdk = {
  ...common,
  ...quickAlbum(wx, '京东授权'),

  getLaunchOptionsSync(): LaunchOptions {
    const options = common.getLaunchOptionsSync();
    reportTACommon('jd_data', { desc: JSON.stringify(options.query) });
    assignmentParam = options.query?.assignmentParams || assignmentParam;
    return options;
  },
  /** The task in JD for which the player came. */
  getAssignmentParam: () => assignmentParam,

  onShareAppMessage: (card: ShareCard) => fillShareMenu(wx, { shareTypes: '' }, forEverybody(card)),

  /** Opens a page of the shop. True when the player is back from there, false when it didn't open. */
  async navigateToNative(url: string): Promise<boolean> {
    if (!shop.part('navigateToNative')) {
      regret('当前京东版本过低，无法使用该功能，请升级到最新京东版本后重试。');
      return false;
    }
    return new Promise((done) => {
      const back = () => done(true);
      common.setOnShowOnce(back);
      const dataParam = { url: release.jd.openApp, params: { category: 'jump', url, des: 'm', param: {} } };
      shop.ask('navigateToNative', { dataParam }).catch((error) => {
        Log.Warn('京东跳转失败', error);
        common.setOffShowOnce(back);
        regret('跳转失败，请稍后重试。');
        done(false);
      });
    });
  },
};
