import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { AppApi } from '../app-api';
import { gameClub } from '../family/game-club';
import { rankMessages } from '../family/open-data';
import { getUserInfo } from '../family/profile';
import { fillShareMenu } from '../family/sharing';
import { showAndHide } from '../family/show-and-hide';
import { appLogin, services } from '../family/system';
import { showRewardVideoAd } from '../family/video';
import type { ShareCard } from '../host';

export const ks = new AppApi('ks', Platform.ks);
const lists = showAndHide(ks);
const rank = rankMessages(ks);

interface Failure {
  code?: number;
  msg?: string;
}

/** The device has no shortcuts. */
const UNSUPPORTED = -10005;

const timeline = { title: 'Tufflo', imageUrl: '', query: 'a=1&b=2' };

/** What the game asks of Kuaishou. */
export const KsSdk = {
  ...lists,
  ...services(ks),
  ...gameClub(ks),

  init: lists.registerShowHide,

  onShareAppMessage: (card: ShareCard) => fillShareMenu(ks, {}, { onShareAppMessage: card, onShareTimeline: timeline }),
  weiBoJump: () =>
    ks.order('navigateToMiniProgram', { appId: release.weibo.appId, path: 'pages/profile/profile?nickname=Tufflo' }),
  ksOpenPage(): void {
    if (ks.isOwn) ks.order('openPage', { openlink: release.kuaishouPage });
  },

  /** Whether the player shows us the profile. Asks them, unless they allowed it before. */
  checkAuthorize: (): Promise<boolean> =>
    ks.ask<{ result?: { scope?: { userInfo?: unknown } } }>('getSetting').then(
      ({ result }) => Boolean(result?.scope?.userInfo) || KsSdk.authorize(),
      () => false,
    ),
  authorize: () => ks.attempt('authorize', { scope: 'scope.userInfo' }),
  authorizeLocation: () => ks.order('authorize', { scope: 'scope.userLocation' }),
  /** Renews the app's own session, which payments need. */
  ksLogin: () => ks.attempt('login'),
  ksAppLogin: appLogin,
  getUserInfo: () => getUserInfo(ks),

  addDesktop(): void {
    if (!ks.isOwn) return;
    ks.ask('addShortcut').then(
      () => Log.Info('添加桌面成功'),
      ({ code, msg }: Failure) => Log.Info('添加桌面失败', code === UNSUPPORTED ? '暂不支持该功能' : msg),
    );
  },
  /** Whether the game is on the device's desktop. A failure that we don't know counts as yes. */
  checkAddDesktopPermission: (): Promise<boolean> =>
    ks.ask<{ installed?: boolean }>('checkShortcut').then(
      ({ installed }) => Boolean(installed),
      ({ code, msg }: Failure) => code !== UNSUPPORTED && msg !== 'apk info is invalid',
    ),

  ksRankScoreUpdate: rank.update,
  ksRankScoreRemove: rank.remove,
  ksShowSubContext: rank.show,

  showRewardVideoAd: (adUnitId: string) => showRewardVideoAd(ks, { adUnitId }),
  /** Gives the app's answer, or rejects with its error. */
  requestGamePayment: (order: object) => ks.ask('requestGamePayment', order),
};
