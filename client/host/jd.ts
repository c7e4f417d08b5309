import { AppApi } from './app-api';
import {
  createProfileButton,
  entrances,
  offerUpdate,
  saveScreen,
  sdkVersion,
  services,
  setShareMenu,
  signedProfile,
} from './family';
import { client, type Host } from './host';
import { sendByFetch } from './send';

/** JD brings the API of WeChat along. */
const wx = new AppApi('wx');

const externalAd = '4-00-m4icpr';

export const jd: Host = {
  ...services(wx),
  newLogo: true,
  asksForAgreement: false,
  tellsFailedLogin: true,
  send: sendByFetch,
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    return { path: 'login_jd', body: { code, sdk_version: sdkVersion(wx), ...client() } };
  },
  ...signedProfile(wx),
  createProfileButton: createProfileButton(wx),
  ...entrances(wx),
  isAdScene: (scene) => scene === externalAd,
  offerUpdate: () => offerUpdate(wx),
  saveScreen: () => saveScreen(wx, '京东授权', '截图已保存至相册,快快分享吧'),
  setShareMenu: (card) => setShareMenu(wx, card, { shareTypes: '' }),
  share: (card) => wx.call('shareAppMessage', card),
  trustsReturn: true,
};
