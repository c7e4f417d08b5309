/*
 * Builds the `Host` for Douyin, mostly by handing over functions of `TtSdk`. Logging in, uploading
 * and sharing a screenshot go straight to `tt`, the same API object that `TtSdk` uses. The
 * functions are passed on detached from their object, so none of them may rely on `this`.
 */
import { screenshot } from '../family/album';
import { openDataOf } from '../family/open-data';
import { askSignedProfile, profileOf } from '../family/profile';
import { shareAndHear } from '../family/sharing';
import { sdkVersion } from '../family/system';
import { client, type Host } from '../host';
import { sendByMachine } from '../send';
import { recorder } from './recording';
import { tt } from './tt';
import { TTAppName, TtSdk } from './tt-sdk';

/** The editions that have a customer service. */
const serving: string[] = [TTAppName.DOUYIN, TTAppName.DOUYIN_LITE];

export const douyin: Host = {
  init: TtSdk.init,
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  send: sendByMachine,
  async login() {
    // A rejected login passes to the caller; no body is built without the app's answer.
    const { code, anonymousCode } = await tt.ask<{ code: string; anonymousCode: string }>('login');
    return {
      path: 'login_tt',
      body: { code, anonymous_code: anonymousCode, sdk_version: sdkVersion(tt), ...client() },
    };
  },
  // Asks through `TtSdk` and lets `profileOf` reshape the answer, whereas `askProfile` leaves both
  // steps to the family helper.
  getProfile: async () => profileOf(await TtSdk.getUserInfo()),
  askProfile: () => askSignedProfile(tt),
  authorizeProfile: TtSdk.getAuthiorize,
  // Compares the app's own name with the list: `douyin_lite` gives true, `Toutiao` false. If the
  // app can't tell its name, the answer is false rather than a rejection.
  hasCustomerService: () =>
    TtSdk.getSystemInfo().then(
      ({ appName }) => serving.includes(appName),
      () => false,
    ),
  openCustomerService: TtSdk.openCustomerServiceConversation,
  getLaunchOptions: TtSdk.getLaunchOptionsSync,
  getSystemInfo: TtSdk.getSystemInfo,
  canIUse: TtSdk.canIUse,
  checkUpdateManager: TtSdk.checkUpdateManager,
  vibrateShort: TtSdk.vibrateShort,
  vibrateLong: TtSdk.vibrateLong,
  copyToClipboard: TtSdk.setClipboardData,
  savePng: TtSdk.savePng,
  createCanvas: async () => tt.tryCall('shareAppMessage', { imageUrl: screenshot({ x: 0, y: 0 }) }),
  uploadFile: async (url, filePath, formData) =>
    (await tt.ask<{ data: string }>('uploadFile', { url, filePath, name: 'image_file', formData })).data,
  getOpenDataContext: () => openDataOf(tt),
  share: shareAndHear(tt),
  recorder,
};
