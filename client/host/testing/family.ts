/*
 * Builds the answers of WeChat and its relatives in layers: `family` lays the common ground, then
 * each app spreads its services and its own calls over it. A later entry replaces an earlier one
 * of the same name, so the order of the spreads matters.
 */
import { everyApp, net, system, user } from './common';
import { type Calls, type FakeApp, type Options, reply } from './fake-app';
import { jdPayments } from './payments';
import { douyinServices, kuaishouServices, qqServices, services, wechatServices, wxServices } from './services';
import { videos } from './video';

/** WeChat, and the apps whose API is modelled on it. */

const signedUser = { userInfo: user, rawData: 'raw', signature: 'sig', encryptedData: 'enc', iv: 'iv' };

const family = (app: FakeApp): Calls => ({
  ...everyApp(app),
  ...net(app),
  ...services(app),
  login: { code: 'player' },
  getSetting: { authSetting: { 'scope.userInfo': true } },
  getUserInfo: signedUser,
  shareAppMessage: null,
  ...videos(app),
});

export const wechat = (app: FakeApp): Calls => ({
  ...family(app),
  ...wechatServices(app),
  // A function must answer by itself, hence `reply`. Signing at each call lets the signature
  // follow the account that `app.circle` has at that moment, in place of the fixed "sig".
  getUserInfo: (options: Options) => reply({ ...signedUser, signature: app.circle.sign(signedUser.rawData) }, options),
  getGameClubData: (options: Options) => reply(app.circle.data(options.dataTypeList as { type: number }[]), options),
  getDeviceInfo: system,
  checkSession: null,
});

export const jd = (app: FakeApp): Calls => ({
  ...family(app),
  ...wxServices(app),
  getDeviceInfo: system,
  ...jdPayments(app),
});

export const xiaohongshu = (app: FakeApp): Calls => ({
  ...family(app),
  ...wxServices(app),
  shareToWechatMessage: null,
});

export const qq = (app: FakeApp): Calls => ({ ...family(app), ...qqServices(app), getUserProfile: { userInfo: user } });

export const douyin = (app: FakeApp): Calls => ({
  ...family(app),
  ...douyinServices(app),
  login: { code: 'player', anonymousCode: 'stranger' },
  getSystemInfo: { ...system, appName: 'Douyin' },
  getSystemInfoSync: { ...system, appName: 'Douyin' },
});

/**
 * Replaces the family's `login` and `getSetting` whole: no `code` remains, and the scope sits
 * under `result`.
 */
export const kuaishou = (app: FakeApp): Calls => ({
  ...family(app),
  ...kuaishouServices(app),
  login: { gameUserId: 'player', gameToken: 'token' },
  getSetting: { result: { scope: { userInfo: true } } },
  getUserProfile: { userInfo: { userName: user.nickName, userHead: user.avatarUrl, gender: 'F' } },
});
