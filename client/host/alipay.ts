/*
 * This connects the game to Alipay: login, profile, sharing, vibration and the clipboard go
 * through the app's global `my` object. The farm edition also hears when a new player has
 * registered and when loading is done.
 */
import { getEnvConfig, isAlipayFarmOrTest } from '#core/environment/data-env';
import { AppApi } from './app-api';
import { client, type Host } from './host';
import { sendByAlipay } from './send';

const my = new AppApi('my');

/** Tells the farm, of which one edition is a part, how far the player has come. */
function tellFarm(report: 'reportAuthorized' | 'reportLoadingCompleted'): void {
  // Does nothing outside the farm and test editions, or where the app lacks `gameBiz` or this
  // report.
  if (isAlipayFarmOrTest()) my.part<Partial<Record<typeof report, () => void>>>('gameBiz')?.[report]?.();
}

export const alipay: Host = {
  isNewLogo: false,
  isShowUserPrivacyProtocol: true,
  send: sendByAlipay(my),
  async login() {
    const { authCode } = await my.ask<{ authCode?: string }>('getAuthCode', { scopes: 'auth_user' });
    // Without a code there is nothing to log in with, so the caller gets undefined instead of a
    // request.
    if (!authCode) return undefined;
    // The environment `onlineAlipay` has its own login path; any other environment here uses the
    // farm's.
    const path = getEnvConfig().evn === 'onlineAlipay' ? 'login_alipay' : 'login_ali_farm';
    return { path, body: { auth_code: authCode, ...client() } };
  },
  entered({ is_register }) {
    if (is_register) tellFarm('reportAuthorized');
  },
  loaded: () => tellFarm('reportLoadingCompleted'),
  async getProfile() {
    // This answer wraps the profile in `userInfo`, while `getAuthUserInfo` below gives the fields
    // directly.
    const { userInfo } = await my.ask<{ userInfo: { nickName: string; avatar: string } }>('getUserInfo');
    return userInfo;
  },
  async askProfile() {
    const { nickName, avatar } = await my.ask<{ nickName: string; avatar: string }>('getAuthUserInfo');
    return { nickName, avatar, gender: 1 };
  },
  alwaysUploadsProfile: true,
  vibrateShort: () => my.tryCall('vibrateShort'),
  vibrateLong: () => my.tryCall('vibrateLong'),
  copyToClipboard: (text) => my.tryCall('setClipboard', { text }),
  // The app calls this function itself when the player shares, so it has to be put into `my`
  // beforehand.
  setOnShareAppMessage: ({ title, imageUrl, query }) =>
    my.setPart('onShareAppMessage', () => ({ title, bgImgUrl: imageUrl, query })),
  share: ({ title, imageUrl, query }) => my.tryCall('showSharePanel', { title, imageUrl, bgImgUrl: imageUrl, query }),
  trustsReturn: true,
};
