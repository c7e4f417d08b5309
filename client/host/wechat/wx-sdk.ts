import { getOperatingSystem, isPlatform, OperatingSystem, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { compareVersions } from '#rules/versions';
import { AppApi } from '../app-api';
import { albumRight, saveImage, screen, screenshotAsync } from '../family/album';
import { getUserInfo } from '../family/profile';
import { fillShareMenu, forEverybody } from '../family/sharing';
import { getHostAppId, sdkVersion } from '../family/system';
import { showRewardVideoAd } from '../family/video';
import { wxLike } from '../family/wx-like';
import type { AppButton, ShareCard, SystemInfo } from '../host';

export const wx = new AppApi('wx', Platform.wx);
const common = wxLike(wx);

/** The first version that can show the welfare week. */
const WELFARE_VERSION = '3.6.7';

const ICON_LOOK = {
  appNameHidden: false,
  color: '#713A0CC8',
  size: 60,
  borderWidth: 5,
  borderColor: '#ffffff77',
  left: 0,
  top: 200,
};

/** An advertisement for another game, no larger than its icon. */
let gameIconAd: (AppButton & { load(): Promise<unknown> }) | undefined;
let gameIconAdShown = false;

/** What the game asks of WeChat, and of Xiaohongshu, which has the same API. */
export const WxSdk = {
  ...common,

  init(): void {
    common.init();
    gameIconAd = wx.tryCall('createGameIcon', { adUnitId: release.wechat.gameIconAd, count: 1, style: [] }, ICON_LOOK);
    gameIconAdShown = false;
  },

  getHostAppId: () => getHostAppId(wx),
  /** Does the same as `getHostAppId`, in newer versions of WeChat. */
  getAppBaseInfo: (): string => wx.tryCall<SystemInfo>('getAppBaseInfo')?.host?.appId ?? '',
  /** The device's system, such as "ohos". */
  getPlaform: () => (wx.isOwn ? wx.tryCall<SystemInfo>('getDeviceInfo')?.platform : undefined),
  compareSDKVersion: (): boolean => wx.isOwn && compareVersions(sdkVersion(wx), WELFARE_VERSION) >= 0,
  getUserInfo: () => getUserInfo(wx),

  onShareAppMessage(card: ShareCard): void {
    const shareTypes = isPlatform(Platform.xhs) ? 'normal,wx_friends,wx_moments' : '';
    fillShareMenu(wx, { shareTypes, menus: ['shareAppMessage', 'shareTimeline'] }, forEverybody(card));
  },

  saveImage: (path: string) =>
    saveImage(wx, path, { right: albumRight('微信授权'), thanks: '截图已保存至相册,快快分享到朋友圈吧' }),
  /** The path of a file with all that the screen shows; empty when that fails. */
  async getTempFilePathAsync(): Promise<string> {
    const canvas = screen();
    if (!canvas) return '';
    const [width, height] = [Math.floor(canvas.width), Math.floor(canvas.height)];
    if (width <= 0 || height <= 0) {
      Log.Warn('Canvas 尺寸异常:', width, height);
      return '';
    }
    const quality = getOperatingSystem() === OperatingSystem.Ohos ? 0.8 : 1;
    return screenshotAsync({
      x: 0,
      y: 0,
      width,
      height,
      destWidth: width,
      destHeight: height,
      fileType: 'jpg',
      quality,
    });
  },
  savePng: async (): Promise<void> => WxSdk.saveImage(await WxSdk.getTempFilePathAsync()),

  showRewardVideoAd: (adUnitId: string) => showRewardVideoAd(wx, { adUnitId, disableFallbackSharePage: true }),
  async showGameIcon(): Promise<void> {
    if (!gameIconAd || gameIconAdShown) return;
    try {
      await gameIconAd.load();
      gameIconAd.show();
      gameIconAdShown = true;
    } catch (error) {
      Log.Info('游戏图标加载失败', error);
      gameIconAd.hide();
    }
  },
  hideGameIcon(): void {
    gameIconAd?.hide();
    gameIconAdShown = false;
  },

  /** Opens the page of the welfare week. A device that can't show it isn't offered that again. */
  async openUrl(): Promise<void> {
    const pages = wx.tryCall<{ load(page: object): Promise<unknown>; show(): void }>('createPageManager');
    if (!pages) return Log.Info('当前环境不支持 createPageManager 方法');
    try {
      await pages.load({ openlink: release.wechat.welfareWeek });
      pages.show();
    } catch {
      tell('当前设备暂不支持该活动');
      setItem(STORAGEKEY.WelfareWeek, 1);
    }
  },

  /** The picture that the player picks from the album, or takes. Rejects when they don't. */
  async chooseImage(): Promise<{ tempFilePath: string; size: number } | undefined> {
    const { tempFiles } = await wx.ask<{ tempFiles: { tempFilePath: string; size: number }[] }>('chooseMedia', {
      count: 1,
      mediaType: ['image'],
      sourceType: ['album', 'camera'],
      sizeType: ['compressed'],
      camera: 'back',
      maxDuration: 30,
    });
    return tempFiles[0];
  },
  async readAsBase64(filePath: string): Promise<string> {
    const files = wx.call<{ readFile(options: object): void }>('getFileSystemManager');
    const read = new Promise<{ data: string }>((success, fail) =>
      files.readFile({ filePath, encoding: 'base64', success, fail }),
    );
    return (await read).data;
  },

  /** Asks the player whether to book the next live stream of the maker's video account, and books it. */
  async reserveLive(question: { title: string; content: string; confirmText: string }): Promise<boolean> {
    try {
      const { noticeId } = await wx.ask<{ noticeId?: string }>('getChannelsLiveNoticeInfo', {
        finderUserName: release.wechat.channels,
      });
      if (!noticeId || !(await wx.ask<{ confirm: boolean }>('showModal', { ...question, showCancel: true })).confirm)
        return false;
      wx.order('reserveChannelsLive', { noticeId });
      return true;
    } catch (error) {
      Log.Info('预约直播失败', error);
      return false;
    }
  },

  /** These two give the app's answer, or reject with its error. */
  openCustomerServiceConversation: (options: object = {}) => wx.ask('openCustomerServiceConversation', options),
  requestMidasPayment: (order: object) => wx.ask('requestMidasPayment', order),
};
