import { everyApp, net, user } from './common';
import type { Calls, FakeApp } from './fake-app';

/** The apps of the makers of phones. */

const { nickName, avatarUrl: avatar } = user;

export const oppo = (app: FakeApp): Calls => ({
  ...everyApp(app),
  login: { data: { uid: 'player', token: 'token', nickName, avatar } },
});

export const vivo = (app: FakeApp): Calls => ({
  ...everyApp(app),
  ...net(app),
  login: { data: { token: 'player', nickName, avatar } },
  getProfile: { data: { nickName, smallAvatar: avatar } },
});

export const huawei = (app: FakeApp): Calls => ({
  ...everyApp(app),
  gameLoginWithReal: {
    ts: '1',
    playerId: 'player',
    playerLevel: 1,
    gameAuthSign: 'sig',
    displayName: nickName,
    imageUri: avatar,
  },
  getOAID: { oaid: '' },
});
