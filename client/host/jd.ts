import { AppApi } from './app-api';
import {
  checkUpdateManager,
  createProfileButton,
  entrances,
  savePng,
  sdkVersion,
  services,
  setOnShareAppMessage,
  signedProfile,
} from './family';
import { client, type Host } from './host';
import { sendByFetch } from './send';

/** JD brings the API of WeChat along. */
const wx = new AppApi('wx');

const externalAd = '4-00-m4icpr';

export const jd: Host = {
  ...services(wx),
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  tellsFailedLogin: true,
  send: sendByFetch,
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    return { path: 'login_jd', body: { code, sdk_version: sdkVersion(wx), ...client() } };
  },
  ...signedProfile(wx),
  createProfileButton: createProfileButton(wx),
  ...entrances(wx),
  checkIsAdConvertScene: (scene) => scene === externalAd,
  checkUpdateManager: () => checkUpdateManager(wx),
  savePng: () => savePng(wx, '京东授权', '截图已保存至相册,快快分享吧'),
  setOnShareAppMessage: (card) => setOnShareAppMessage(wx, card, { shareTypes: '' }),
  share: (card) => wx.call('shareAppMessage', card),
  trustsReturn: true,
};
