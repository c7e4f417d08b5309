/*
 * Builds the host of JD by handing one `AppApi` named `wx` to the shared helpers of the family.
 * The object is put together from spreads, and where two members have one name the later wins, so
 * their order counts. `login` only fetches the code and shapes the request. Both ways of saving
 * take a fresh screenshot first and differ in the text that thanks the player.
 */
import { AppApi } from './app-api';
import {
  checkUpdateManager,
  createUserInfoButton,
  entrances,
  saveToAlbum,
  screenshot,
  sdkVersion,
  services,
  setOnShareAppMessage,
  signedProfile,
} from './family';
import { client, type Host } from './host';
import { sendByMachine } from './send';

/** JD brings the API of WeChat along. */
const wx = new AppApi('wx');

const externalAd = '4-00-m4icpr';

/** Puts a file's picture into the player's album. */
export const jdSave = (path: string): Promise<void> => saveToAlbum(wx, path, '京东授权', '截图已保存至相册');

export const jd: Host = {
  ...services(wx),
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  tellsFailedLogin: true,
  send: sendByMachine,
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    return { path: 'login_jd', body: { code, sdk_version: sdkVersion(wx), ...client() } };
  },
  ...signedProfile(wx),
  createUserInfoButton: createUserInfoButton(wx),
  ...entrances(wx),
  // Compares without conversion, so a missing scene gives false.
  checkIsAdConvertScene: (scene) => scene === externalAd,
  checkUpdateManager: () => checkUpdateManager(wx),
  savePng: () => saveToAlbum(wx, screenshot(), '京东授权', '截图已保存至相册,快快分享吧'),
  createCanvas: () => jdSave(screenshot()),
  setOnShareAppMessage: (card) => setOnShareAppMessage(wx, card, { shareTypes: '' }),
  share: (card) => wx.call('shareAppMessage', card),
  trustsReturn: true,
};
