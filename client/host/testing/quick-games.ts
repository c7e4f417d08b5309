/*
 * Builds the tables of calls that the fake apps of three phone makers answer. Each table starts
 * from `everyApp` and `videos` and adds the maker's own payments and login. Where two parts give
 * the same name, the later one wins, so the order of the spreads matters.
 */
import { everyApp, net, system, user } from './common';
import { type Calls, type FakeApp, having } from './fake-app';
import { huaweiPayments, oppoPayments, vivoPayments } from './payments';
import { videos } from './video';

/** The apps of phone makers. */

const { nickName, avatarUrl: avatar } = user;

export const oppo = (app: FakeApp): Calls => ({
  ...everyApp(app),
  ...videos(app),
  ...having('vibrateShort vibrateLong showToast saveImageToPhotosAlbum'),
  ...oppoPayments(app),
  getSystemInfo: system,
  login: { data: { uid: 'player', token: 'token', nickName, avatar } },
});

export const vivo = (app: FakeApp): Calls => ({
  ...everyApp(app),
  ...videos(app),
  ...net(app),
  ...having('vibrateShort vibrateLong share'),
  ...vivoPayments(app),
  login: { data: { token: 'player', nickName, avatar } },
  getProfile: { data: { nickName, smallAvatar: avatar } },
});

/**
 * The login answer holds the player's data at its top level, while `oppo` and `vivo` wrap theirs
 * in `data`.
 */
export const huawei = (app: FakeApp): Calls => ({
  ...everyApp(app),
  ...videos(app),
  gameLoginWithReal: {
    ts: '1',
    playerId: 'player',
    playerLevel: 1,
    gameAuthSign: 'sig',
    displayName: nickName,
    imageUri: avatar,
  },
  ...having('vibrateShort vibrateLong setClipboardData installShortcut serviceShare'),
  ...having('isEnvReady obtainProductInfo'),
  ...huaweiPayments(app),
  hasShortcutInstalled: false,
  getOAID: { oaid: '' },
});
