/*
 * Builds Alipay's answers from the shared ones and its own, which win where names clash.
 */
import { everyApp, net, user } from './common';
import { type Calls, type FakeApp, field, having } from './fake-app';
import { videos } from './video';

/**
 * Alipay says `avatar` where the shared user has `avatarUrl`.
 */
const profile = { nickName: user.nickName, avatar: user.avatarUrl };

export const alipay = (app: FakeApp): Calls => ({
  ...everyApp(app),
  ...net(app),
  ...videos(app),
  getAuthCode: { authCode: 'player' },
  getUserInfo: { userInfo: profile },
  getAuthUserInfo: profile,
  ...having('showSharePanel vibrateShort vibrateLong setClipboard'),
  gameBiz: field(app.thing('gameBiz', having('reportLoadingCompleted reportAuthorized reportGamePlay'))),
});
