/*
 * Gathers the calls that the game makes to QQ around one exported `AppApi`. The lists for showing
 * and hiding, and the messages for the ranking of friends, are made once when the module loads,
 * and the members of `QqSdk` share them. `init` has to run before those lists can hear the app.
 */
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { AppApi } from '../app-api';
import { quickAlbum } from '../family/album';
import { rankMessages } from '../family/open-data';
import { getUserInfo } from '../family/profile';
import { fillShareMenu, type JudgedShare, sharePicture, shareWithCallBack, watchFriends } from '../family/sharing';
import { showAndHide } from '../family/show-and-hide';
import { appLogin, checkUpdateManager, getHostAppId, hasVersionUpTo, services } from '../family/system';
import { showRewardVideoAd } from '../family/video';
import type { ShareCard } from '../host';

export const app = new AppApi('qq', Platform.qq);
/**
 * One set of lists serves `init`, the members spread into `QqSdk`, and sharing with a callback. A
 * second set would not be the one that `init` registers.
 */
const lists = showAndHide(app);
const rank = rankMessages(app);

/** What the game asks of QQ. */
export const QqSdk = {
  ...lists,
  ...services(app),
  ...quickAlbum(app, '授权'),

  init(): void {
    watchFriends(app);
    lists.registerShowHide();
  },
  checkUpdateManager: () => checkUpdateManager(app),
  wxAppLogin: appLogin,
  getHostAppId: () => getHostAppId(app),
  isQqVersionLower: (version: string) => hasVersionUpTo(app, version),
  // The exact opposite of `isQqVersionLower`, so for a given version one of the two is true and
  // the other false. An equal version falls on the side that `hasVersionUpTo` gives it.
  isQqVersionHigher: (version: string) => !hasVersionUpTo(app, version),
  getUserInfo: () => getUserInfo(app),
  /** In QQ this asks for the profile. */
  authorizeLocation: () => app.order('authorize', { scope: 'scope.userInfo' }),

  onShareAppMessage: (card: ShareCard) => fillShareMenu(app, {}, { onShareAppMessage: card }),
  qqShare: (title: string, imageUrl?: string) => sharePicture(app, title, imageUrl),
  qqShareWithCallBack: (share: JudgedShare) => shareWithCallBack(app, lists, share),

  qqRankScoreUpdate: rank.update,
  qqRankScoreRemove: rank.remove,
  qqRankReset: rank.reset,
  qqShowSubContext: rank.show,

  weiBoJump: () => app.order('navigateToMiniProgram', { appId: release.weibo.appId, path: release.qq.weiboPath }),
  /** Opens the invitation to the players' group. */
  qqOpenPage(): void {
    // Where `isOwn` is false this does nothing, and the caller isn't told.
    if (app.isOwn) app.order('openUrl', { url: release.qq.group });
  },

  showRewardVideoAd: (adUnitId: string) => showRewardVideoAd(app, { adUnitId }),
  /** Gives the app's answer, or rejects with its error. */
  requestMidasPayment: (order: object) => app.ask('requestMidasPayment', order),
};
