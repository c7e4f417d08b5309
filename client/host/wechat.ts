import { AppIdType } from '#core/data-type';
import { getItem } from '#core/items';
import { STORAGEKEY } from '#core/storage-key';
import { AppApi } from './app-api';
import { askSignedProfile, getLaunchOptions, getPermissions, sdkVersion } from './family';
import { client, type Host } from './host';
import { sendByTask } from './send';

const wx = new AppApi('wx');

/** Scenes of advertisements, as WeChat numbers them. */
const adScenes = [1045, 1046, 1067, 1084, 1095, 1200, 1201, 1205, 1206, 1219, 1228, 1230, 1238];

export const wechat: Host = {
  newLogo: true,
  asksForAgreement: false,
  tellsFailedLogin: true,
  send: sendByTask(wx),
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    const tester = { app_type: AppIdType.beta1, wx_name: getItem<string>(STORAGEKEY.BetaWxName) ?? '' };
    return { path: 'login_wx', body: { code, ...tester, sdk_version: sdkVersion(wx), ...client() } };
  },
  checkSession: () =>
    wx.ask('checkSession').then(
      () => true,
      () => false,
    ),
  getProfile: async () => ((await getPermissions(wx)).userInfo ? askSignedProfile(wx) : undefined),
  askProfile: () => askSignedProfile(wx),
  getPermissions: () => getPermissions(wx),
  getLaunchOptions: () => getLaunchOptions(wx),
  isAdScene: (scene) => adScenes.includes(Number(scene)),
  getPublicInfo() {
    const { version, SDKVersion } = wx.call<{ version: string; SDKVersion: string }>('getSystemInfoSync');
    return { wxVersion: version, wxSDKVersion: SDKVersion };
  },
};
