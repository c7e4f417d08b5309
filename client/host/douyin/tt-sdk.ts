import { release } from '#core/environment/release';
import { compareVersions } from '#rules/versions';
import { saveImage, screenshot, THANKS } from '../family/album';
import { getUserInfo } from '../family/profile';
import { checkUpdateManager, getLaunchOptionsSync, sdkVersion, setClipboardData, systemInfo } from '../family/system';
import type { SystemInfo } from '../host';
import { advertisements } from './advertisements';
import { feed } from './feed';
import { inRecordScreen, recording } from './recording';
import { tt } from './tt';
import { TTAppName } from './tt-names';

export { TTCommonCode } from './feed';
export { TTApp, TTAppName, TTSceneID } from './tt-names';

const album = { right: { scope: 'scope.album', title: '授权' }, thanks: THANKS, regret: '截图保存失败' };
const profile = { scope: 'scope.userInfo' };
const ranking = { dataType: 0, zoneId: 'default' };

const hasVersion = (version: string): boolean => tt.isOwn && compareVersions(sdkVersion(tt), version) >= 0;

/** 1 when the player follows the game's account. Rejects with the app's error, which has an `errNo`. */
const askFollowed = async (call: string) => (await tt.ask<{ hasFollowed: number }>(call)).hasFollowed;

/** What the game asks of Douyin. */
export const TtSdk = {
  ...recording,
  ...feed,
  ...advertisements,
  get inRecordScreen(): boolean {
    return inRecordScreen();
  },

  init: () => tt.order('showShareMenu'),
  checkUpdateManager: () => checkUpdateManager(tt),
  /** Douyin has only one strength. */
  vibrateShort: (): void => tt.tryCall('vibrateShort', {}),
  vibrateLong: (): void => tt.tryCall('vibrateLong', {}),
  setClipboardData: (text: string) => setClipboardData(tt, text),
  getSystemInfo: (): Promise<SystemInfo> => tt.ask('getSystemInfo'),
  getSystemInfoSync: () => systemInfo(tt),
  getOperatingSystem: (): string => systemInfo(tt).platform,
  isTTIpad: (): boolean => tt.isOwn && (systemInfo(tt).model ?? '').includes('iPad'),
  getLaunchOptionsSync: () => getLaunchOptionsSync(tt),
  canIUse: (name: string): boolean => Boolean(tt.tryCall('canIUse', name)),
  reportScene: (report: { sceneId: number; costTime: number }) => tt.order('reportScene', report),

  login: () => tt.order('login'),
  /** Renews the app's own session when it is over. */
  async checkSession(): Promise<void> {
    if (!(await tt.attempt('checkSession'))) TtSdk.login();
  },
  openSetting: () => tt.order('openSetting'),
  authorize: () => tt.order('authorize', profile),
  /** Asks the player to show us the profile. True when they do. */
  async getAuthiorize(): Promise<boolean> {
    try {
      return Boolean((await tt.ask<{ data?: Record<string, unknown> }>('authorize', profile)).data?.[profile.scope]);
    } catch {
      tt.tryCall('showToast', { title: '授权失败，请稍后重试', icon: 'none' });
      return false;
    }
  },
  getUserInfo: () => getUserInfo(tt, { withCredentials: true }),

  /** Shares the card that the app keeps for the game. True when the player did. */
  shareTemplate: () => tt.attempt('shareAppMessage', { templateId: release.douyin.shareTemplate, query: '' }),

  checkFollowAwemeState: () => askFollowed('checkFollowAwemeState'),
  openAwemeUserProfile: () => askFollowed('openAwemeUserProfile'),
  focusDouYin: () => tt.order('openAwemeUserProfile'),
  isSupportFocusDouYin: (): boolean => hasVersion('1.84.0') && systemInfo(tt).appName === TTAppName.DOUYIN,
  addShortcut: () => tt.attempt('addShortcut'),
  isSupportShortcut: () => hasVersion('2.46.0'),

  saveImage: (path: string) => saveImage(tt, path, album),
  savePng: () => saveImage(tt, screenshot({ x: 0, y: 0, fileType: 'jpg', quality: 1 }), album),

  checkShowFriendRank: (): boolean => tt.isOwn && tt.part('getOpenDataContext') !== undefined,
  /** Sets the score that friends see in the ranking. */
  setScore(score: number): void {
    if (score !== 0) tt.order('setImRankData', { ...ranking, value: `${score}`, priority: 0, extra: 'extra' });
  },
  /** Opens the app's own ranking. */
  showScoreRank: () =>
    tt.order('getImRankList', {
      ...ranking,
      relationType: 'default',
      rankType: 'all',
      suffix: '',
      rankTitle: '排行榜',
    }),

  /** Opens a chat with our customer service. */
  openCustomerServiceConversation: () => tt.order('openCustomerServiceConversation', { type: 1 }),
  /** These two give the app's answer, or reject with its error. */
  requestGamePayment: (order: object) => tt.ask('requestGamePayment', order),
  openAwemeCustomerService: (order: object) => tt.ask('openAwemeCustomerService', order),
};
