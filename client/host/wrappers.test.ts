/*
 * Runs the platform wrappers against a fake app and checks both sides of them in two tables. The
 * first table, `passed`, names an operation and the single call, with its fields, that the app
 * must receive. The second, `answered`, fixes what the app replies and compares what the operation
 * returns. In both, `playIn` sets up the platform before the operation runs, because the wrappers
 * act differently from one platform to the next. The constants between the imports and the tables
 * are inputs and expected values that several rows share, so changing one of them changes the
 * meaning of each row that uses it.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { RefreshType, SubContextShowType } from '#core/player/friend-ranking';
import { PayState } from '#core/player/pay-state';
import { headless, pass } from '#engine/testing';
import { AlipaySdk } from './alipay/alipay-sdk';
import { TtSdk } from './douyin/tt-sdk';
import { resetSubView, updateFriendCount, updateTodayCount } from './friend-ranking';
import { HuaweiSdk } from './huawei/huawei-sdk';
import { JdSdk } from './jd/jd-sdk';
import { KsSdk } from './kuaishou/ks-sdk';
import { OppoSdk } from './oppo/oppo-sdk';
import { QqSdk } from './qq/qq-sdk';
import * as Sdk from './sdk';
import { field, playIn, refuse } from './testing';
import { type Calls, type Options, reply } from './testing/fake-app';
import { VivoSdk } from './vivo/vivo-sdk';
import { WxSdk } from './wechat/wx-sdk';

headless();
// Puts fixed values into the shared `release` object, where the wrappers read them: `gameIconAd`
// comes back in a row as the `adUnitId` `'icon'`, and `welfareWeek` as the `openlink` `'week'`.
// `Object.assign` replaces whole entries and doesn't merge them, so `release.wechat` has just
// these four fields here, and a wrapper that reads another one needs it added.
Object.assign(release, {
  weibo: { appId: 'weibo', path: 'wx-page' },
  wechat: { gameIconAd: 'icon', gameCircle: 'circle', welfareWeek: 'week', channels: 'maker' },
  qq: { weiboPath: 'qq-page', group: 'group' },
  douyin: { shareTemplate: 'template', feedContents: ['f1', 'f2'], gameBox: ['g1', 'g2'], recommended: 'other' },
  kuaishouPage: 'page',
  huaweiAppId: 'hw',
});

/**
 * The names of the platforms, not their values: the tests look the value up with `Platform[app]`,
 * and a misspelt name in a table doesn't compile.
 */
type App = keyof typeof Platform;

const { friendRank } = SubContextShowType;
const card = { title: 't', imageUrl: 'p', query: 'q' };
/**
 * The two product ids differ so that a row shows which one was used: `obtainProductInfo` must ask
 * for `'theirs'`, while the purchase row, whose order has no `thirdSkuId`, must send `'ours'`.
 * Rows that expect `order` itself check that the wrapper passes it on with nothing added.
 */
const order = { orderId: 'o1', skuId: 'ours', thirdSkuId: 'theirs' };
const shop = { appId: 'app', payPublicKey: 'key' };
/**
 * The space in the value shows that parameters are encoded: an empty path becomes `?a=1%202`, and
 * `?x=1` becomes `?x=1&a=1%202`, joined by `&` because the query has begun already.
 */
const map = new Map([['a', '1 2']]);
/**
 * What a friend count of 7 becomes. It is compared as text, so the order of its keys counts too.
 * WeChat gets it as `scoreObjString`, QQ as `score`.
 */
const count = '{"moonCount":7,"score":7,"isJudgeOld":false}';
/**
 * Serves as the expected call in the first table and as a computed key for the app's answer in the
 * second.
 */
const jump = 'navigateToMiniProgram';
/**
 * A dotted name stands for a call on an object that the app has handed out, not on the app itself;
 * `pages.load` and `recorder.clipVideo` in the table are of the same kind.
 */
const post = 'openData.postMessage';
/**
 * Common to the WeChat and Xiaohongshu rows, which add their own `shareTypes`. The JD and QQ rows
 * spell their fields out, since no `menus` may reach those apps.
 */
const menu = { withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] };
/**
 * An answer for the app, not a value to compare: the rows of the game club button hand it to
 * `playIn` so that the button's place can be worked out.
 */
const screen = { getSystemInfoSync: { windowWidth: 390, safeArea: { top: 47 } } };
/**
 * The place that belongs to `screen`: the button spans 340 to 380 across, which leaves 10 of the
 * window's 390 at the right, and its top of 187 is 140 below the safe area's 47. Change these
 * numbers together with those of `screen`.
 */
const club = { icon: 'dark', style: { left: 340, top: 187, width: 40, height: 40 } };
/**
 * The fields that saving a score and showing the ranking have in common. If the two calls differed
 * here, they would not mean the same board.
 */
const board = { dataType: 0, zoneId: 'default' };
/**
 * How `shop` must look on its way to Huawei: `appId` turns into `applicationID` and `payPublicKey`
 * into `publicKey`. `isEnvReady` and `obtainProductInfo` send the id without the key, so their
 * rows don't use this.
 */
const purchase = { applicationID: 'app', publicKey: 'key' };

/** An operation, the app's call that it leads to, and that call's fields. Without fields there must be no call. */
// biome-ignore format: a table
const passed: [App, () => unknown, call: string, fields?: unknown, Calls?][] = [
  ['wx', () => Sdk.setOnShareAppMessage(card), 'showShareMenu', { ...menu, shareTypes: '' }],
  ['xhs', () => Sdk.setOnShareAppMessage(card), 'showShareMenu', { ...menu, shareTypes: 'normal,wx_friends,wx_moments' }],
  ['jd', () => Sdk.setOnShareAppMessage(card), 'showShareMenu', { withShareTicket: true, shareTypes: '' }],
  ['qq', () => Sdk.setOnShareAppMessage(card), 'showShareMenu', { withShareTicket: true }],
  ['jd', () => Sdk.setOnShareAppMessage(card), 'onShareAppMessage', undefined, { showShareMenu: undefined }],
  ['tt', () => {}, 'showShareMenu', {}],
  ['wx', () => {}, 'createGameIcon', { adUnitId: 'icon', count: 1, style: [] }],
  ['wx', () => WxSdk.wxShare('t', 'p'), 'shareAppMessage', { title: 't', imageUrl: 'p' }],
  ['xhs', () => WxSdk.wxShare('t', 'p'), 'shareAppMessage'],
  ['tt', TtSdk.shareTemplate, 'shareAppMessage', { templateId: 'template', query: '' }],

  ['wx', () => updateFriendCount(friendRank, 7), post, { event: 'update-friendRank', scoreObjString: count, type: 'add' }],
  ['qq', () => updateFriendCount(friendRank, 7), post, { cmd: 'update-friendRank', score: count, type: 'add' }],
  ['wx', () => updateTodayCount(3, 1), post, { event: 'update-todayRank', scoreObjString: '{"moonCount":3,"state":1}', type: 'add' }],
  ['wx', () => Sdk.rankScoreRemove(friendRank), post, { cmd: 'remove-friendRank', score: 0 }],
  ['qq', resetSubView, post, { cmd: 'reset-reset', score: 0 }],
  ['jd', () => updateFriendCount(friendRank, 7), post],
  ['xhs', () => WxSdk.wxRankReset(friendRank), post],
  ['qq', () => QqSdk.qqShowSubContext(friendRank, 'd', 3, 4), post, { cmd: 'show-friendRank', setData: 'd', w: 3, h: 4 }],
  ['ks', () => KsSdk.ksRankScoreUpdate(friendRank, '7', RefreshType.add), post, { cmd: 'update-friendRank', score: '7', type: 'add' }],
  ['tt', () => TtSdk.setScore(7), 'setImRankData', { ...board, value: '7', priority: 0, extra: 'extra' }],
  ['tt', () => TtSdk.setScore(0), 'setImRankData'],
  ['tt', TtSdk.showScoreRank, 'getImRankList', { ...board, relationType: 'default', rankType: 'all', suffix: '', rankTitle: '排行榜' }],

  ['wx', Sdk.weiBoJump, jump, { appId: 'weibo', path: 'wx-page' }],
  ['qq', Sdk.weiBoJump, jump, { appId: 'weibo', path: 'qq-page' }],
  ['ks', Sdk.weiBoJump, jump, { appId: 'weibo', path: 'pages/profile/profile?nickname=Tufflo' }],
  ['xhs', Sdk.weiBoJump, jump],
  ['wx', () => Sdk.CPSJump('a', 'p', '7'), jump, { appId: 'a', path: 'p', extraData: { uid: '7' } }],
  ['jd', () => Sdk.LinkJump({ appId: 'a', path: 'p' }), jump],
  ['wx', () => WxSdk.jumpToOther('a', '', map), jump, { appId: 'a', path: '?a=1%202', envVersion: 'release' }],
  ['jd', () => JdSdk.jumpToOther('a', '?x=1', map), jump, { appId: 'a', path: '?x=1&a=1%202', envVersion: 'release' }],
  ['wx', () => WxSdk.jumpToOther('a', 'p', new Map()), jump, { appId: 'a', path: 'p', envVersion: 'release' }],
  ['wx', () => WxSdk.jumpToOther('', 'p'), jump],
  ['wx', WxSdk.wxOpenPage, 'openPage', { openlink: 'circle' }],
  ['xhs', WxSdk.wxOpenPage, 'openPage'],
  ['wx', WxSdk.openUrl, 'pages.load', { openlink: 'week' }],
  ['wx', WxSdk.openChannelsUserProfile, 'openChannelsUserProfile', { finderUserName: 'maker' }],
  ['qq', QqSdk.qqOpenPage, 'openUrl', { url: 'group' }],
  ['ks', KsSdk.ksOpenPage, 'openPage', { openlink: 'page' }],
  ['wx', WxSdk.createGameClub, 'createGameClubButton', club, screen],
  ['ks', KsSdk.createGameClub, 'createGameClubButton', club, screen],
  ['xhs', WxSdk.createGameClub, 'createGameClubButton', undefined, screen],

  ['wx', Sdk.getSetting, 'getSetting', { withSubscriptions: true }],
  ['jd', JdSdk.authorizeLocation, 'authorize', { scope: 'scope.userLocation' }],
  ['qq', QqSdk.authorizeLocation, 'authorize', { scope: 'scope.userInfo' }],
  ['ks', Sdk.checkAuthorize, 'authorize'],
  ['ks', Sdk.checkAuthorize, 'authorize', { scope: 'scope.userInfo' }, { getSetting: {} }],
  ['wx', () => Sdk.requestSubscribeSystemMessage(['S']), 'requestSubscribeSystemMessage', { msgTypeList: ['S'] }],
  ['jd', () => Sdk.requestSubscribeMessage(['X']), 'requestSubscribeMessage'],
  ['tt', TtSdk.getUserInfo, 'getUserInfo', { withCredentials: true }],
  ['tt', TtSdk.checkSession, 'login'],
  ['tt', TtSdk.checkSession, 'login', {}, { checkSession: refuse({}) }],
  ['tt', TtSdk.getAuthiorize, 'showToast', { title: '授权失败，请稍后重试', icon: 'none' }, { authorize: refuse({}) }],
  ['xhs', () => Sdk.createUserInfoButton({ text: 't', style: {} }, () => {}), 'createUserInfoButton', { type: 'text', text: 't', style: {} }],
  ['hw', HuaweiSdk.login, 'gameLoginWithReal', { forceLogin: 1, appid: 'hw' }],

  ['ks', () => KsSdk.vibrateShort(), 'vibrateShort', { type: 'light', style: 'light' }],
  ['alipay', () => Sdk.copyToClipboard('7'), 'setClipboard', { text: '7' }],
  ['hw', () => Sdk.copyToClipboard('7'), 'setClipboardData', { data: '7' }],
  ['xhs', () => Sdk.showToast({ title: 't' }), 'showToast'],
  ['hw', HuaweiSdk.isCreateDesktopIcon, 'installShortcut', { message: '添加小游戏到桌面' }],
  ['hw', HuaweiSdk.isCreateDesktopIcon, 'installShortcut', undefined, { hasShortcutInstalled: true }],
  ['ks', KsSdk.addDesktop, 'addShortcut', {}, { addShortcut: refuse({ code: -10005 }) }],

  ['tt', () => TtSdk.recorderClipLast('f', 120), 'recorder.clipVideo', { path: 'f', timeRange: [120, 0] }],
  ['tt', TtSdk.requestFeedSubscribe, 'requestFeedSubscribe', { type: 'play', scene: 3, contentIDs: ['f1', 'f2'] }],
  ['tt', TtSdk.gameBox, 'showMoreGamesModal'],
  ['tt', TtSdk.gameBox, 'showMoreGamesModal', { appLaunchOptions: ['g1', 'g2'].map((appId) => ({ appId, query: 'foo=bar&baz=qux', extraData: {} })) }, { getSystemInfoSync: { platform: 'android' } }],
  ['tt', () => TtSdk.createCps().then(TtSdk.createCps), 'createGridGamePanel', { gridCount: 'one', size: 'large', position: { top: 1000.5, left: 20 }, query: { other: 'from=failPop' } }],
  ['tt', () => [TtSdk.showBannerAd({ id: 'b' }), TtSdk.showBannerAd()], 'createBannerAd', { adUnitId: 'b', adIntervals: 30, style: { left: 0, top: 1334, width: 300 } }],
  ['wx', () => WxSdk.showRewardVideoAd('v'), 'createRewardedVideoAd', { adUnitId: 'v', disableFallbackSharePage: true }],
  ['qq', () => QqSdk.showRewardVideoAd('v'), 'createRewardedVideoAd', { adUnitId: 'v' }],

  ['wx', () => WxSdk.requestMidasPayment(order), 'requestMidasPayment', order],
  ['wx', () => WxSdk.openCustomerServiceConversation(order), 'openCustomerServiceConversation', order],
  ['qq', () => QqSdk.requestMidasPayment(order), 'requestMidasPayment', order],
  ['ks', () => KsSdk.requestGamePayment(order), 'requestGamePayment', order],
  ['tt', () => TtSdk.requestGamePayment(order), 'requestGamePayment', order],
  ['tt', () => TtSdk.openAwemeCustomerService(order), 'openAwemeCustomerService', order],
  ['oppo', () => OppoSdk.pay(order), 'pay', order],
  ['vivo', () => VivoSdk.pay({ orderInfo: '{}' }), 'pay', { orderInfo: '{}' }],
  ['hw', () => HuaweiSdk.isEnvReady(shop), 'isEnvReady', { isEnvReadyReq: { applicationID: 'app' } }],
  ['hw', () => HuaweiSdk.obtainProductInfo(order, shop), 'obtainProductInfo', { productInfoReq: { applicationID: 'app', productIds: ['theirs'], priceType: 0 } }],
  ['hw', () => HuaweiSdk.createPurchaseIntent({ orderId: 'o1', skuId: 'ours' }, shop), 'createPurchaseIntent', { purchaseIntentReq: { ...purchase, productId: 'ours', priceType: 0, developerPayload: 'o1' } }],
  ['hw', () => HuaweiSdk.obtainOwnedPurchases(shop), 'obtainOwnedPurchases', { ownedPurchasesReq: { ...purchase, priceType: 0 } }],
  ['hw', () => HuaweiSdk.consumeOwnedPurchase(order, shop, 'tk'), 'consumeOwnedPurchase', { consumeOwnedPurchaseReq: { ...purchase, developerChallenge: 'o1', purchaseToken: 'tk' } }],
];

// Turns each tuple into an object because the title takes its values by name. A row that ends
// early leaves `fields` or `answers` undefined, which means no call expected and no special
// answers.
test.each(passed.map(([app, run, call, fields, answers]) => ({ app, run, call, fields, answers })))(
  '$app hears $call with $fields',
  async ({ app, run, call, fields, answers }) => {
    // Must come before the operation, and already makes calls of its own: the rows whose operation
    // is `() => {}` check what happens here, such as `createGameIcon` in WeChat.
    const { calls } = playIn(Platform[app], answers);
    // The result is dropped, as only the calls matter in this table, but an operation that rejects
    // still fails its row.
    await run();
    // Gives work that the operation didn't wait for time to reach the app; the banner row, for
    // one, returns an array, whose items `await` doesn't wait for. The comparison below wants
    // exactly one call when there are fields, so that row also proves that showing a second banner
    // doesn't create another.
    await pass(0.1);
    // As data: without the functions that take the answer.
    expect(JSON.parse(JSON.stringify(calls(call)))).toEqual(fields ? [fields] : []);
  },
);

/**
 * The system information with a chosen version, and with `more` for rows that need a model, host
 * or app name. Several versions are picked to fail a comparison as text: `'3.10.0'` sorts before
 * `'3.6.7'` as a string, yet must count as newer.
 */
const version = (SDKVersion: string, more = {}) => ({ getSystemInfoSync: { SDKVersion, ...more } });
/**
 * For rows where it matters that the app refuses, not why. Where the reason decides the result, as
 * with code -10005 for shortcuts, the row makes its own refusal.
 */
const no = refuse({});
/**
 * Fails with two arguments, the reason and then a number. The cast is there so that `fail` can be
 * called with both.
 */
const hwFails = ({ fail }: Options) => (fail as (...told: unknown[]) => void)({ why: 'x' }, 60050);
/**
 * The result that `hwFails` must lead to: the second argument becomes `errCode`, and the first
 * becomes `errMsg` as JSON text. A call that throws has no such number, and its row expects
 * `errCode` 0 with the error's text in quotes.
 */
const hwFailure = { errCode: 60050, errMsg: '{"why":"x"}' };
/**
 * The list is two steps away: the app hands out a file manager, and that one answers through the
 * callbacks in its options. Sizes of 3 and 4 must add up to a count of 2 and a total of 7, and
 * `files(no)` makes the second step fail, for which undefined is expected.
 */
const files = (answer: unknown) => ({
  getFileSystemManager: { getSavedFileList: (options: Options) => reply(answer, options) },
});
/**
 * Throws during the call itself, where `no` refuses through the callback. A wrapper has to handle
 * both ways of failing: `obtainOwnedPurchases` must give false for either.
 */
const throws = () => {
  throw new Error('no');
};
/**
 * The first call throws and later ones get `answer`. For `createPurchaseIntent` the error is
 * expected and not `{ a: 1 }`, so the first failure must be what is told. The one throw is used up
 * by the first call, so each row needs a mock of its own.
 */
const throwsOnce = (answer: unknown) =>
  vi.fn((options?: Options) => reply(answer, options)).mockImplementationOnce(throws);
/**
 * The download succeeds as far as the app is concerned, whatever the status. Only the code tells a
 * picture from an error page: 200 must lead to true and 404 to false.
 */
const found = (statusCode: number) => ({ downloadFile: { statusCode, tempFilePath: 'f' } });

/** An operation, the app's answers, and the result. */
// biome-ignore format: a table
const answered: [App, () => unknown, Calls, unknown][] = [
  ['web', WxSdk.getLaunchOptionsSync, {}, {}],
  ['web', QqSdk.getHostAppId, {}, ''],
  ['wx', Sdk.getHostAppId, version('3', { host: { appId: 'qq' } }), 'qq'],
  ['wx', WxSdk.getAppBaseInfo, { getAppBaseInfo: { host: { appId: 'h' } } }, 'h'],
  ['ks', Sdk.onShareAppMessageQuery, { getEnterOptionsSync: { query: { a: '1' } } }, { a: '1' }],
  ['tt', Sdk.onShareAppMessageQuery, { getEnterOptionsSync: { query: { a: '1' } } }, {}],
  ['ks', Sdk.getLaunchOptions, { getLaunchOptionsSync: { form: 'sidebar_new' } }, undefined],
  ['wx', Sdk.getSystemInfo, {}, undefined],
  ['wx', WxSdk.getAppVersion, {}, '1.0.0'],
  ['xhs', WxSdk.getAppVersion, {}, ''],
  ['wx', WxSdk.getPlaform, { getDeviceInfo: { platform: 'ohos' } }, 'ohos'],
  ['xhs', WxSdk.getPlaform, { getDeviceInfo: { platform: 'ohos' } }, undefined],
  ['xhs', WxSdk.checkCanUseKeyboard, {}, true],
  ['xhs', WxSdk.checkCanUseKeyboard, { canIUse: undefined }, false],
  ['xhs', WxSdk.checkCanUseKeyboard, { canIUse: throwsOnce(true) }, true],
  ['wx', WxSdk.checkFileCache, files({ fileList: [{ size: 3 }, { size: 4 }] }), { fileCount: 2, totalSize: 7 }],
  ['wx', WxSdk.checkFileCache, files(no), undefined],
  ['tt', TtSdk.isTTIpad, version('3', { model: 'iPad Pro' }), true],
  ['tt', TtSdk.isTTIpad, {}, false],
  ['tt', () => ['a.b', 'c'].map(PayState.instance.canIUse), { canIUse: (name: string) => name === 'a.b' }, [true, false]],
  ['wx', () => PayState.instance.canIUse('a.b'), {}, false],

  ['wx', WxSdk.compareSDKVersion, version('3.6.7'), true],
  ['wx', WxSdk.compareSDKVersion, version('3.10.0'), true],
  ['wx', WxSdk.compareSDKVersion, version('3.5.9'), false],
  ['xhs', WxSdk.compareSDKVersion, version('3.6.7'), false],
  ['wx', () => WxSdk.isWxVersionLower('2.0.0'), version('1.10.5'), true],
  ['qq', () => QqSdk.isQqVersionHigher('1.9'), version('1.10.0'), true],
  ['xhs', () => WxSdk.isWxVersionLower('1.0.0'), {}, true],
  ['tt', TtSdk.isSupportShortcut, version('2.46.0'), true],
  ['tt', TtSdk.isSupportShortcut, version('3.0.0'), true],
  ['tt', TtSdk.isSupportShortcut, version('2.5.0'), false],
  ['tt', TtSdk.isSupportFocusDouYin, {}, true],
  ['tt', TtSdk.isSupportFocusDouYin, version('3.0.0', { appName: 'XiGua' }), false],

  ['wx', () => Sdk.requestSubscribeMessage(['X']), { requestSubscribeMessage: { X: 'accept' } }, true],
  ['wx', () => Sdk.requestSubscribeMessage(['X']), { requestSubscribeMessage: { X: 'reject' } }, false],
  ['wx', () => Sdk.requestSubscribeSystemMessage(['X']), { requestSubscribeSystemMessage: no }, false],
  ['wx', Sdk.getSetting, { getSetting: { authSetting: { 'scope.gameClubData': true } } }, { authSetting: { 'scope.gameClubData': true }, subscriptions: {} }],
  ['ks', Sdk.checkAuthorize, { getSetting: no }, false],
  ['ks', Sdk.checkAuthorize, { getSetting: {}, authorize: no }, false],
  ['wx', () => WxSdk.showShareImageMenu('u'), found(200), true],
  ['wx', () => WxSdk.showShareImageMenu('u'), found(404), false],
  ['wx', () => WxSdk.showShareImageMenu('u'), { ...found(200), showShareImageMenu: undefined }, false],
  ['wx', () => Sdk.CPSJump('a', 'p', '7'), { [jump]: no }, false],
  ['wx', () => WxSdk.jumpToOther('a'), { [jump]: no }, undefined],
  ['wx', WxSdk.createGameClub, { createGameClubButton: throws, ...screen }, undefined],
  ['wx', Sdk.requestReview, {}, false],
  ['web', () => WxSdk.showRewardVideoAd('v'), {}, { isWatched: false, reason: 'wx undefined' }],

  ['tt', TtSdk.shareTemplate, { shareAppMessage: no }, false],
  ['tt', TtSdk.addShortcut, {}, true],
  ['tt', TtSdk.openAwemeUserProfile, {}, 1],
  ['tt', TtSdk.checkFollowAwemeState, {}, 0],
  ['tt', TtSdk.checkFeedSubscribeStatus, {}, false],
  ['tt', TtSdk.checkFeedSubscribeStatus, { checkFeedSubscribeStatus: undefined }, true],
  ['tt', TtSdk.checkFeedSubscribeStatus, { checkFeedSubscribeStatus: no }, true],
  ['tt', TtSdk.checkShowFriendRank, { getOpenDataContext: undefined }, false],
  ['wx', () => TtSdk.recorderClipLast('f', 1), {}, null],

  ['ks', KsSdk.ksLogin, { login: no }, false],
  ['ks', KsSdk.checkAddDesktopPermission, { checkShortcut: { installed: true } }, true],
  ['ks', KsSdk.checkAddDesktopPermission, { checkShortcut: refuse({ code: -10005 }) }, false],
  ['ks', KsSdk.checkAddDesktopPermission, { checkShortcut: refuse({ msg: 'apk info is invalid' }) }, false],
  ['ks', KsSdk.checkAddDesktopPermission, { checkShortcut: refuse({ code: 1, msg: 'other' }) }, true],

  ['web', () => HuaweiSdk.isEnvReady(shop), {}, false],
  ['hw', () => HuaweiSdk.isEnvReady(shop), {}, true],
  ['hw', () => HuaweiSdk.obtainProductInfo(order, shop), { obtainProductInfo: hwFails }, hwFailure],
  ['hw', () => HuaweiSdk.createPurchaseIntent(order, shop), { createPurchaseIntent: { data: 1 } }, { data: 1 }],
  ['hw', () => HuaweiSdk.createPurchaseIntent(order, shop), { createPurchaseIntent: hwFails }, hwFailure],
  ['hw', () => HuaweiSdk.obtainOwnedPurchases(shop), { obtainOwnedPurchases: hwFails }, false],
  ['hw', () => HuaweiSdk.obtainOwnedPurchases(shop), { obtainOwnedPurchases: throws }, false],
  ['hw', () => HuaweiSdk.createPurchaseIntent(order, shop), { createPurchaseIntent: throwsOnce({ a: 1 }) }, { errCode: 0, errMsg: '"Error: no"' }],
  ['hw', () => HuaweiSdk.consumeOwnedPurchase(order, shop, 't'), { consumeOwnedPurchase: hwFails }, false],
  ['oppo', OppoSdk.login, { login: { data: { uid: 'u', token: 't' } } }, { uid: 'u', nickName: '', avatar: '', token: 't' }],
  ['oppo', OppoSdk.login, { login: no }, undefined],
  ['oppo', OppoSdk.getPlatformVersionCode, {}, 1100],
  ['oppo', OppoSdk.getPlatformVersionCode, { getSystemInfo: no }, false],
  ['vivo', () => VivoSdk.pay({ orderInfo: '' }), { pay: ({ cancel }: { cancel(why: object): void }) => cancel({ code: -1 }) }, { outcome: 'cancel', answer: { code: -1 } }],
  ['alipay', AlipaySdk.farmReportGamePlay, { gameBiz: undefined }, undefined],
  ['alipay', AlipaySdk.farmReportGamePlay, { gameBiz: field({ reportGamePlay: throws }) }, undefined],
];

// `row` is just for the title, where it tells apart rows with the same platform and result. It
// counts from 0.
test.each(answered.map(([app, run, answers, expected], row) => ({ app, run, answers, expected, row })))(
  'row $row: in $app the answer is $expected',
  async ({ app, run, answers, expected }) => {
    // In `answers`, a name set to undefined differs from a name left out: with `canIUse:
    // undefined` the keyboard check must give false, with `{}` it must give true.
    playIn(Platform[app], answers);
    // `await` takes plain results and promises alike, so synchronous operations fit the same
    // table. A rejection fails the row, so those that expect false or undefined after a refusal
    // also prove that the wrapper caught it.
    expect(await run()).toEqual(expected);
  },
);
