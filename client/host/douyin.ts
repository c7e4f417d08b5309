import { AppApi } from './app-api';
import { askSignedProfile, getLaunchOptions, offerUpdate, sdkVersion, services, shareAndHear } from './family';
import { client, type Host } from './host';
import { sendByFetch } from './send';

const tt = new AppApi('tt');
const { vibrateLong, copyToClipboard } = services(tt);

export const douyin: Host = {
  newLogo: true,
  asksForAgreement: false,
  send: sendByFetch,
  async login() {
    const { code, anonymousCode } = await tt.ask<{ code: string; anonymousCode: string }>('login');
    return {
      path: 'login_tt',
      body: { code, anonymous_code: anonymousCode, sdk_version: sdkVersion(tt), ...client() },
    };
  },
  askProfile: () => askSignedProfile(tt),
  getLaunchOptions: () => getLaunchOptions(tt),
  getAppName: async () => (await tt.ask<{ appName: string }>('getSystemInfo')).appName,
  offerUpdate: () => offerUpdate(tt),
  // It knows one strength.
  vibrateShort: () => tt.tryCall('vibrateShort'),
  vibrateLong,
  copyToClipboard,
  share: shareAndHear(tt),
};
