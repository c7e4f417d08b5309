import { AppApi } from './app-api';
import { askSignedProfile, getLaunchOptions, sdkVersion } from './family';
import { client, type Host } from './host';
import { sendByFetch } from './send';

const tt = new AppApi('tt');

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
};
