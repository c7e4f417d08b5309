/*
 * Builds the tables of calls by which fake apps of WeChat's kind offer sharing, buttons, payments
 * and the like. Small groups such as `updates` and `friends` are spread into the table of each app
 * that has them. Fixed answers stand as plain data, while functions work theirs out from the
 * options of a call. Events, things and payments all go through the `FakeApp` handed in, so tables
 * made from one app act on the same app.
 */
import { type Calls, type FakeApp, field, having, type Options, reply } from './fake-app';
import { openDataContext } from './open-data';
import { douyinPayments, kuaishouPayments, qqPayments, wechatPayments } from './payments';

/** What WeChat, and the apps whose API is modelled on it, offer beside the game. */

/** A button of the app's own, whose `Tap` is told under its name. */
const button =
  (app: FakeApp, name: string) =>
  ({ style }: Options) =>
    app.thing(name, { ...having('show hide destroy'), style: field(style) }, 'Tap', 'Error');

/** What all of these apps have. */
export const services = (app: FakeApp): Calls => ({
  ...having('vibrateShort vibrateLong setClipboardData showToast showShareMenu authorize saveImageToPhotosAlbum'),
  ...app.events('ShareAppMessage'),
  getClipboardData: { data: '' },
  showModal: { confirm: true },
  openSetting: { authSetting: {} },
  getEnterOptionsSync: { query: {} },
  getAccountInfoSync: { miniProgram: { version: '1.0.0' } },
  getOpenDataContext: openDataContext(app),
});

/**
 * `app.thing` runs here once, while the table is built, and not at the game's call.
 */
const updates = (app: FakeApp): Calls => ({
  getUpdateManager: app.thing('updates', having('applyUpdate'), 'CheckForUpdate', 'UpdateReady'),
});

/**
 * Unlike the thing in `updates`, a button is made anew at each call, because `button` returns a
 * function that needs the `style` from the options.
 */
const friends = (app: FakeApp): Calls => ({
  ...app.events('ShareMessageToFriend', 'InteractiveStorageModified'),
  createUserInfoButton: button(app, 'userInfoButton'),
});

/** The one picture in the player's album, in Base64: a PNG of a single pixel. */
export const PHOTO = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNkYAAAAAYAAjCB0C8AAAAASUVORK5CYII=';

/**
 * The size is that of `PHOTO` once decoded: 92 characters with one padding sign give 92 / 4 * 3 -
 * 1 = 68 bytes, so a new picture needs a new size. `readFile` ignores the path it is given and
 * answers with `PHOTO` for any file.
 */
const album: Calls = {
  chooseMedia: { tempFiles: [{ tempFilePath: 'photo.png', size: 68 }] },
  getFileSystemManager: { readFile: (options: Options) => reply({ data: PHOTO }, options) },
};

/** Calls of WeChat that JD and Xiaohongshu have too. */
export const wxServices = (app: FakeApp): Calls => ({
  ...updates(app),
  ...friends(app),
  ...app.events('ShareTimeline', 'ShareChat'),
  ...having('navigateToMiniProgram openPage openChannelsUserProfile showShareImageMenu reserveChannelsLive'),
  getChannelsLiveNoticeInfo: { noticeId: 'notice-1' },
  canIUse: true,
  createGameClubButton: button(app, 'gameClubButton'),
  requestSubscribeMessage: {},
  requestSubscribeSystemMessage: {},
});

/**
 * The `load` functions are async though they do nothing, so a caller gets a promise that it can
 * wait for before `show`.
 */
export const wechatServices = (app: FakeApp): Calls => ({
  ...wxServices(app),
  ...wechatPayments(app),
  ...album,
  getAppBaseInfo: {},
  createVideo: app.films.create,
  createFeedbackButton: button(app, 'feedbackButton'),
  createGameIcon: app.thing('gameIcon', { load: async () => {}, ...having('show hide') }),
  createPageManager: app.thing('pages', { load: async () => {}, show: null }),
});

/**
 * Takes `updates` and `friends` by themselves, not through `wxServices`, whose timeline events and
 * subscription calls would come along.
 */
export const qqServices = (app: FakeApp): Calls => ({
  ...updates(app),
  ...friends(app),
  ...having('navigateToMiniProgram openUrl'),
  ...qqPayments(app),
});

export const kuaishouServices = (app: FakeApp): Calls => ({
  ...app.events('ShareTimeline'),
  ...having('navigateToMiniProgram openPage addShortcut'),
  ...kuaishouPayments(app),
  checkShortcut: { installed: false },
  checkSliderBarIsAvailable: { available: true },
  navigateToScene: null,
  createGameClubButton: button(app, 'gameClubButton'),
});

/**
 * The answers keep no state. `checkFollowAwemeState` says 0 and `openAwemeUserProfile` says 1, as
 * if the player followed while the profile was open, but a second check says 0 again.
 */
export const douyinServices = (app: FakeApp): Calls => ({
  ...updates(app),
  ...app.events('MoreGamesModalClose', 'NavigateToMiniGameBox'),
  ...having('checkSession reportScene addShortcut showMoreGamesModal setImRankData getImRankList'),
  ...douyinPayments(app),
  openCustomerServiceConversation: null,
  canIUse: true,
  authorize: { data: { 'scope.userInfo': 'ok' } },
  checkFollowAwemeState: { hasFollowed: 0 },
  openAwemeUserProfile: { hasFollowed: 1 },
  checkFeedSubscribeStatus: { status: false },
  requestFeedSubscribe: { success: true },
  ...having('navigateToScene navigateToMiniProgram'),
  checkScene: { isExist: true },
  getIncentiveTaskShareInfo: { data: {} },
  createContactButton: button(app, 'contactButton'),
  createBannerAd: app.thing('banner', having('show hide'), 'Load', 'Error'),
  createGridGamePanel: app.thing('panel', having('show hide')),
  getGameRecorderManager: app.thing(
    'recorder',
    {
      ...having('start pause resume'),
      // The microtask lets `stop` return before the listeners hear of the film. The film's path
      // differs from that of `clipVideo`, so a test can tell the whole recording from the clip.
      stop: () => queueMicrotask(() => app.tells('recorder.Stop', { videoPath: 'film.mp4' })),
      clipVideo: { videoPath: 'clip.mp4' },
    },
    'Stop',
  ),
});
