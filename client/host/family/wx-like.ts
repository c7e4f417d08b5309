import { release } from '#core/environment/release';
import { Log } from '#core/log';
import type { RefreshType, SubContextShowType } from '#core/player/friend-ranking';
import { timers } from '#engine';
import type { AppApi } from '../app-api';
import type { FriendCall, Program } from '../host';
import { gameClub } from './game-club';
import { rankMessages } from './open-data';
import { plugIn } from './plug-in';
import { getSetting, type Setting, subscribe } from './profile';
import { type JudgedShare, sharePicture, shareWithCallBack, showShareImageMenu, watchFriends } from './sharing';
import { showAndHide } from './show-and-hide';
import { appLogin, checkUpdateManager, hasVersionUpTo, services } from './system';

/** What WeChat and JD have in common. Xiaohongshu uses it too, except for functions that ask for `isOwn`. */
export function wxLike(app: AppApi) {
  const lists = showAndHide(app);
  const miniGame = plugIn(app);
  const rank = rankMessages(app);
  return {
    ...lists,
    ...services(app),
    ...gameClub(app),
    ...miniGame,
    ...jumps(app),
    ...rights(app),

    init(): void {
      watchFriends(app);
      lists.registerShowHide();
      // The plug-in can wait until the first picture is drawn.
      timers.add(app, miniGame.initMiniGameCommon, { delay: 0.001, repeat: 0 });
    },
    checkUpdateManager: () => checkUpdateManager(app),
    wxAppLogin: appLogin,
    isWxVersionLower: (version: string) => hasVersionUpTo(app, version),
    isWxVersionHigher: (version: string) => !hasVersionUpTo(app, version),
    checkCanUseKeyboard: () => Boolean(app.tryCall('canIUse', 'showKeyboard')),
    checkFileCache: () => checkFileCache(app),

    wxShare: (title: string, imageUrl?: string) => sharePicture(app, title, imageUrl),
    wxShareWithCallBack: (share: JudgedShare) => shareWithCallBack(app, lists, share),
    showShareImageMenu: (imageUrl: string) => showShareImageMenu(app, imageUrl),
    setOnShareMessageToFriend: (call: FriendCall): void => app.tryCall('onShareMessageToFriend', call),
    offShareMessageToFriend: (call: FriendCall): void => app.tryCall('offShareMessageToFriend', call),

    wxRankScoreUpdate: (view: SubContextShowType, scoreObjString: string, type: RefreshType) =>
      rank.post({ event: `update-${view}`, scoreObjString, type }),
    wxRankScoreRemove: rank.remove,
    wxRankReset: rank.reset,
  };
}

/** Ways to other programs of the app, and to its pages about the game. */
function jumps(app: AppApi) {
  const jump = (program: Program) => app.attempt('navigateToMiniProgram', program);
  return {
    weiBoJump: (): void => void jump(release.weibo),
    /** Opens another game and tells it who the player is. True when the player went there. */
    CPSJump: (appId: string, path: string, uid: string) => jump({ appId, path, extraData: { uid } }),
    LinkJumpOfPara: ({ appId, path, extraData }: Program): void => void jump({ appId, path, extraData }),
    /** Resolves when the app is done with it, whether the player went or not. */
    async jumpToOther(appId: string, path = '', queryMap?: ReadonlyMap<string, string>): Promise<void> {
      if (!appId) return;
      const query = [...(queryMap ?? [])].map((pair) => pair.map(encodeURIComponent).join('=')).join('&');
      const address = query ? `${path}${path ? '&' : '?'}${query}` : path;
      await app.attempt('navigateToMiniProgram', { appId, path: address, envVersion: 'release' });
    },
    /** Opens the players' club. */
    wxOpenPage(): void {
      if (app.isOwn) app.order('openPage', { openlink: release.wechat.gameCircle });
    },
    /** Opens the maker's videos. */
    openChannelsUserProfile: () => app.order('openChannelsUserProfile', { finderUserName: release.wechat.channels }),
  };
}

/** What the player lets the game do. */
const rights = (app: AppApi) => ({
  getSetting: () => getSetting(app),
  /** Lets the player change these rights, and gives the new ones. */
  openSetting: (): Promise<Setting> => app.ask('openSetting'),
  authorize: (scope: string) => app.order('authorize', { scope }),
  authorizeLocation: () => app.order('authorize', { scope: 'scope.userLocation' }),
  requestSubscribeMessage: (ids: string[]) => subscribe(app, 'requestSubscribeMessage', 'tmplIds', ids),
  requestSubscribeSystemMessage: (types: string[]) =>
    subscribe(app, 'requestSubscribeSystemMessage', 'msgTypeList', types),
});

/** How much the game keeps on the device; nothing when the app doesn't tell. */
async function checkFileCache(app: AppApi): Promise<{ fileCount: number; totalSize: number } | undefined> {
  try {
    const { fileList } = await new Promise<{ fileList: { size: number }[] }>((success, fail) =>
      app.call<{ getSavedFileList(answers: object): void }>('getFileSystemManager').getSavedFileList({ success, fail }),
    );
    return { fileCount: fileList.length, totalSize: fileList.reduce((sum, { size }) => sum + size, 0) };
  } catch (error) {
    Log.Info('获取缓存文件失败', error);
    return undefined;
  }
}
