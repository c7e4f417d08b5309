import { everyApp, net, user } from './common';
import type { Calls, FakeApp } from './fake-app';

const profile = { nickName: user.nickName, avatar: user.avatarUrl };

export const alipay = (app: FakeApp): Calls => ({
  ...everyApp(app),
  ...net(app),
  getAuthCode: { authCode: 'player' },
  getUserInfo: { userInfo: profile },
  getAuthUserInfo: profile,
  showSharePanel: null,
});
