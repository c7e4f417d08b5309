/*
 * Describes QQ as a `Host` by binding the shared functions of the family to one `AppApi`.
 * Requests, login, profile, album and sharing all go through that same `app`.
 */
import { AppApi } from './app-api';
import {
  checkUpdateManager,
  entrances,
  getHostAppId,
  getProfile,
  getSetting,
  saveToAlbum,
  screenshot,
  sdkVersion,
  services,
  setOnShareAppMessage,
  shareAndHear,
  type User,
} from './family';
import { client, type Host } from './host';
import { sendByTask } from './send';

const app = new AppApi('qq');

/**
 * The order of the spreads matters: a member written below `services` or `entrances` replaces one
 * of the same name from them.
 */
export const qq: Host = {
  ...services(app),
  isNewLogo: true,
  isShowUserPrivacyProtocol: true,
  send: sendByTask(app),
  async login() {
    const { code } = await app.ask<{ code: string }>('login');
    return { path: 'login_qq', body: { code, sdk_version: sdkVersion(app), ...client() } };
  },
  getProfile: () => getProfile(app),
  async askProfile() {
    const { userInfo } = await app.ask<{ userInfo: User }>('getUserProfile', { desc: '用于完善个人资料' });
    // The app calls the picture `avatarUrl`, but the host's profile has it as `avatar`, so it is
    // renamed here.
    const { nickName, avatarUrl: avatar, gender } = userInfo;
    return { nickName, avatar, gender };
  },
  getSetting: () => getSetting(app),
  ...entrances(app),
  getHostAppId: () => getHostAppId(app),
  checkUpdateManager: () => checkUpdateManager(app),
  savePng: () => saveToAlbum(app, screenshot(), '授权', '截图已保存至相册,快快分享吧'),
  setOnShareAppMessage: (card) => setOnShareAppMessage(app, card),
  share: shareAndHear(app),
};
