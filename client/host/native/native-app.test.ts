/*
 * Plays the native app on Android and iOS against a pretended partner, and checks what the game
 * asks of it and how it takes the answers. `playInApp` sets up an app for each case; its `partner`
 * records the calls in `asked`, and `tells` speaks to the game in the partner's name. Replies come
 * later, so tests wait with `answers` or `pass` before they look. Many cases run on both systems,
 * because the same wish takes a different method name and different arguments on each.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { PayState } from '#core/player/pay-state';
import { getUserData, saveUserData } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import { events, page, scenes } from '#engine';
import { answers, headless, pass } from '#engine/testing';
import { host } from '../hosts';
import { copyToClipboard, requestReview, VibrateType, vibrateLong, vibrateShort } from '../sdk';
import { Share } from '../share';
import { NativeBridge } from './native-bridge';
import { NativeCaller } from './native-caller';
import { NativeFun, type PartnerLoginInfo } from './native-def';
import { NativeEvent } from './native-event';
import { AndroidSdk, IosSdk } from './native-sdks';
import { goAbroad, playInApp } from './testing/play-in-app';

headless();

const systems = ['android', 'ios'] as const;
const json = JSON.stringify;
const ask =
  (name: NativeFun, parameters = {}) =>
  () =>
    NativeBridge.callNative(name, parameters);
const terms = (which: 'user' | 'children') => () => host().showTerms!(which);

/** All that an event brings from now on. */
function heard(name: NativeEvent): unknown[][] {
  const all: unknown[][] = [];
  // Removes every earlier listener of the event too, so nothing but the collecting one below
  // reacts to it.
  events.offAll(name);
  events.on(name, (...told) => void all.push(told));
  // The list is handed out while still empty and fills as events come, so it must be read after
  // the action.
  return all;
}

/** The errors that are logged in this test. */
function complaints(): unknown[][] {
  const error = vi.spyOn(console, 'error');
  onTestFinished(() => error.mockRestore());
  // This is the spy's own list, which goes on growing with errors logged later.
  return error.mock.calls;
}

/**
 * The method's name, followed by its arguments. Null means that this system must not be asked at
 * all.
 */
type Dialect = (string | number)[] | null;
/**
 * The order of the keys counts: for iOS the values are passed as three separate arguments in this
 * order.
 */
const report = { plugName: 'FF', eventKey: 'af_x,af_x', eventValue: '{"a":1}' };

describe.each<[string, () => unknown, android: Dialect, ios: Dialect]>([
  ['a short buzz', () => vibrateShort(VibrateType.Medium), ['Vibrate', 20], ['vibrate:', '{"type":20}']],
  ['a long buzz', vibrateLong, ['Vibrate', 400], null],
  ['a copy', () => copyToClipboard('7'), ['copyToClipboard', '7'], ['copyToClipboard:', '{"copy":"7"}']],
  ['the licence', terms('user'), ['showLicense', '{}'], ['start:param:', 'License', '']],
  ['the terms for children', terms('children'), ['showChildrenPrivacy', '{}'], ['start:param:', 'ChildrenPrivacy', '']],
  ['the account centre', ask(NativeFun.dasmirAccountCenter), ['dasmirAccountCenter', '{}'], ['accountCenter']],
  ['a purchase', ask(NativeFun.reqPay, { a: 1 }), ['reqPay', '{"a":1}'], ['pay:', '{"a":1}']],
  ['prices', ask(NativeFun.reqProductInfo), ['reqProductInfo', '{}'], ['getProductInfo:', '{}']],
  [
    'the player who came',
    () => NativeBridge.NotifyLogin({ uid: '1' }),
    ['notifyLogin', '{"uid":"1"}'],
    ['notifyLogin:', '{"uid":"1"}'],
  ],
  [
    'a report',
    () => NativeBridge.dasmirReport('af_x', { a: 1 }),
    ['dasmirEventReport', json(report)],
    ['eventReport:eventKey:eventInfo:', ...Object.values(report)],
  ],
  [
    'an event',
    ask(NativeFun.analyticsEventReport, { eventName: 'e', properties: {} }),
    ['analyticsEventReport', '{"eventName":"e","properties":{}}'],
    ['taTrack:param:', 'e', '{}'],
  ],
  ['a review', requestReview, null, ['requestReview']],
])('%s', (_, act, android, ios) => {
  test.each(systems)('is asked for in the dialect of %s', async (os) => {
    const { partner } = playInApp(os);
    const errors = complaints();
    await act();
    // `callApp` catches a failing call and only logs it, so a wrong method name would show up here
    // and not as an exception.
    expect(errors).toEqual([]);
    const [method, ...args] = { android, ios }[os] ?? [];
    // The list holds one set of arguments for each call, so this also demands that the method was
    // called exactly once.
    if (method) expect(partner.calls(`${method}`)).toEqual([args]);
    else expect(partner.asked).toEqual([]);
  });
});

test('only Android has other advertisements than videos', () => {
  const show = (sdk: typeof IosSdk) => {
    sdk.showInterstitialAd('a');
    sdk.showFullScreenAd({ tag: 'b' });
    sdk.showBigImageAd({ tag: 'c' });
    sdk.hideBigImageAd({ tag: 'c' });
  };
  const { partner } = playInApp('android');
  // Called while the Android app is in play, so anything that `IosSdk` passed on would appear in
  // the list below in addition to the four calls of `AndroidSdk`.
  show(IosSdk);
  show(AndroidSdk);
  expect(partner.asked.map(([, method, , tag]) => `${method} ${tag}`)).toEqual([
    'showInterstitial a',
    'showFullScreenAd b',
    'showBigImage c',
    'hideBigImage c',
  ]);
});

test.each([
  ['1', true],
  [1, true],
  ['0', false],
])('an app that says %o to payment lets players pay: %s', (payment, isOpen) => {
  // Changing the script after the start is early enough, because `appLetsPay` reads the app's
  // config anew at each call.
  playInApp('android').partner.script.payment = payment;
  expect(PayState.instance.appLetsPay()).toBe(isOpen);
});

test.each(systems)('an older app on %s works without the functions that it lacks', async (os) => {
  // Holds the names of both systems, with and without the colon, so that one list serves both
  // runs.
  const lacks = ['getSdkConfig', 'isApiAvailable', 'isApiAvailable:', 'requestReview'];
  const { partner } = playInApp(os);
  const errors = complaints();
  // Proves that this app lets players pay as long as nothing is lacking. Without `getSdkConfig`
  // the payment is undefined, its number is NaN, and the answer turns to false.
  expect(PayState.instance.appLetsPay()).toBe(true);
  partner.script.lacks = lacks;
  expect([PayState.instance.appLetsPay(), await requestReview()]).toEqual([false, false]);
  terms('children')();
  // Without `isApiAvailable` the page for children counts as missing, and the general privacy page
  // opens in its place.
  expect(partner.asked.at(-1)).toContain(os === 'ios' ? 'Privacy' : 'showPrivacy');

  // Empties the spy's list in place, so that only the errors of the second half are counted.
  errors.length = 0;
  partner.script.lacks = ['callNative', 'notifyLogin:', 'Vibrate', 'vibrate:'];
  host().arrived!();
  host().vibrateShort!(VibrateType.Light);
  // One error for the notice of arrival and one for the buzz. Neither stops the game.
  expect(errors).toHaveLength(2);
});

test('iOS begins in the player’s language, and logs in when it is ready', async () => {
  const { partner } = playInApp('ios', { isSlow: true });
  vi.spyOn(I18n.instance, 'langCode', 'get').mockReturnValueOnce('zh_hk');
  ask(NativeFun.initDasmirSdk)();
  ask(NativeFun.dasmirLogin)();
  // The app is slow, so it isn't ready yet: the login that was asked for must not have reached it,
  // only the start in the player's language.
  expect(partner.asked.map((call) => call.slice(1))).toEqual([['init:', 'zh-HK']]);
  // Holds for a single reading of the current scene, so it has to be set right before the app
  // reports that it is ready.
  vi.spyOn(scenes, 'current', 'get').mockReturnValueOnce('main');
  partner.finishesInit();
  await answers();
  expect(NativeBridge).toMatchObject({ sdkInitEnd: true, appVersion: '1.0', extend: '{"idfa":"f1"}' });
  expect(partner.calls('eventReport:eventKey:eventInfo:')[0]![2]).toContain('"osVer":"14","media":"","type":"8"');
  ask(NativeFun.initDasmirSdk)();
  // The second request to start leaves the count at one, because the app is already running.
  expect([partner.calls('init:').length, partner.calls('taInit:')]).toEqual([1, [['7']]]);
});

test('reports tell what Android has said about itself', async () => {
  playInApp('android', { channel: '5' });
  ask(NativeFun.initDasmirSdk)();
  // Until the app has told about the device, `getPublicInfo` lacks these fields.
  await answers();
  expect(host().getPublicInfo!()).toMatchObject({ ver: '2.0', channel: '5', media: 'shop', androidid: 'a1' });
  NativeCaller('outAppPayNotify', json({ channelNo: '6' }));
  expect(host().getPublicInfo!().channel).toBe('6');
});

// `told` counts the events for a login and for a failed one, in this order. In 'main' a login is
// told by an event and keeps the token; in 'game' it loads a scene and clears the token; in
// 'hotupdate' it clears the token without either.
test.each([
  ['main', 'dasmirLogin', '1', { told: [1, 0], token: 't', loads: 0, isKnown: true }],
  ['main', 'dasmirLogin', '0', { told: [0, 1], token: '', loads: 0, isKnown: false }],
  ['main', 'dasmirLoginErr', '1', { told: [0, 1], token: '', loads: 0, isKnown: false }],
  ['game', 'dasmirLogin', '1', { told: [0, 0], token: '', loads: 1, isKnown: true }],
  ['game', 'dasmirLogout', '1', { told: [0, 0], token: '', loads: 1, isKnown: false }],
  ['hotupdate', 'dasmirLogin', '1', { told: [0, 0], token: '', loads: 0, isKnown: true }],
])('in the scene %s the app says %s with status %s', (scene, name, status, expected) => {
  const { partner } = playInApp('android');
  saveUserData({ ...getUserData(), token: 't' });
  const current = vi.spyOn(scenes, 'current', 'get').mockReturnValue(scene);
  const load = vi.spyOn(scenes, 'load').mockResolvedValue();
  // Has to come before the app speaks. It also takes away the game's own listeners for both
  // events, so the counts show only what the message itself sets off.
  const told = [heard(NativeEvent.DasmirLoginInfo), heard(NativeEvent.DasmirLoginErr)];
  partner.tells(name, { status, userId: '7' });
  expect({
    told: told.map((each) => each.length),
    token: getUserData().token,
    loads: load.mock.calls.length,
    isKnown: NativeBridge.loginInfo !== null,
  }).toEqual(expected);
  // True counts as 1 and false as 0: the public parameters are sent once if the player is known
  // afterwards, and otherwise not at all.
  expect(partner.calls('publicParamsInfo').length).toBe(Number(expected.isKnown));
  // These replies last until they are restored, and would otherwise reach into the next row.
  for (const spy of [current, load]) spy.mockRestore();
});

test('a message that can’t be read changes nothing, and its text stays out of the log', () => {
  playInApp('android');
  const errors = complaints();
  // A copy, because `NativeBridge` itself would change along and the comparison would prove
  // nothing.
  const before = { ...NativeBridge };
  NativeCaller('dasmirLogin', '{"token":"secret"');
  // Every plain object inherits a `constructor`, so a careless lookup by name would find a
  // function here. It has to count as an unknown message.
  NativeCaller('constructor', '{"token":"secret"}');
  expect({ ...NativeBridge }).toEqual(before);
  // One error for the text that breaks off and one for the unknown name.
  expect([errors.length, json(errors).includes('secret')]).toEqual([2, false]);
  NativeCaller('sdkInitEnd', '');
  expect(NativeBridge.sdkInitEnd).toBe(true);
});

test.each(systems)('a share on %s is done when the partner answers, whatever it says, and once', async (os) => {
  playInApp(os, { shares: [false] });
  const success = vi.fn();
  Share.initiativeShare({ title: 't', imageUrl: 'p', success });
  // Coming back to the game doesn't finish a share by itself; only the partner's answer does.
  page.emit('show');
  expect(success).not.toHaveBeenCalled();
  await answers();
  // A second answer for the same share must not call `success` again.
  NativeCaller('dasmirShare', json({ status: '1' }));
  expect(success).toHaveBeenCalledOnce();
});

// The picture's number may differ from run to run, so each pattern allows a range of them.
test.each([
  ['android', 'at home', '100001', /dasmirshare.*photo.*images\/app_[1-8]\.jpg/],
  ['ios', 'at home', '7', /dasmirshare.*photo.*images\/app_0_[1-8]\.jpg/],
  ['android', 'abroad', '100001', /system.*netPhoto.*images\/os_[1-5]\.png/],
  ['ios', 'abroad', '7', /system.*"photo.*images\/os_[1-5]\.png/],
] as const)('%s %s in channel %s shares in its own way', (os, where, channelNo, asked) => {
  const { partner } = playInApp(os);
  if (where === 'abroad') goAbroad();
  // Only the channel is filled in, and the cast covers the missing fields.
  NativeBridge.loginInfo = { channelNo } as PartnerLoginInfo;
  Share.initiativeShare(Share.buildShareParams('t', 'p'));
  expect(json(partner.asked)).toMatch(asked);
});

test('a purchase gets all answers that have a meaning for it', () => {
  const { partner } = playInApp('ios');
  const told: unknown[] = [];
  const note =
    (what: string) =>
    (...more: string[]) =>
      told.push([what, ...more]);
  // Comes before any purchase was asked for, so it must reach none of the callbacks below.
  partner.tells('onPayCallback', { status: '1' });
  NativeBridge.dasmirPayRequest({}, { success: note('paid'), fail: note('failed'), cancel: note('cancelled') });
  // Takes the digits one by one. Four answers bring three calls, and a failure or a cancellation
  // doesn't close the purchase: 'paid' still arrives after both.
  for (const status of '2341') partner.tells('onPayCallback', { status, resultMsg: 'm' });
  expect(told).toEqual([['failed', '2', 'm'], ['cancelled'], ['paid', 'm']]);
});

test('the prices of iOS have the form of Android’s', () => {
  const { partner } = playInApp('ios');
  const lists = heard(NativeEvent.ProductInfoRst);
  const product = { productId: 'p', title: 't', description: 'd', currency: 'USD', currencySymbol: '$', price: '4.1' };
  // 'null' and the broken text bring no event. The empty list and the list with one product bring
  // one each, which makes two.
  for (const told of ['null', '[', '[]', [product]]) partner.tells('onProductInfoRecv', told);
  const price = { name: 't', price: 'USD$4.1', price_amount_micros: 4_100_000, price_currency_code: 'USD' };
  expect(lists).toMatchObject([[[]], [[price]]]);
});

// The columns are the system, the texts told, the ends seen after 0.9 and those after 1.1. Success
// on Android arrives between the two, while iOS tells it at once. In the first row the later code
// 1 is ignored, since the request has already ended.
test.each([
  ['android', ['{"code":"0"}', '{"code":1}'], [], ['watched']],
  ['android', ['null'], [], [1]],
  ['android', ['{"code":null}'], [], [Number.NaN]],
  ['ios', ['2', '5', '5'], ['watched'], ['watched']],
  ['ios', ['3', '5'], [1], [1]],
  ['ios', ['1004', '2', '5'], [1004, 'watched'], [1004, 'watched']],
] as const)('a video on %s that is told as %j', async (os, told, atOnce, inTheEnd) => {
  const { partner, phone } = playInApp(os);
  // The phone stays mute when a video is asked for, so the only answers are those from the table.
  Object.assign(phone, { callStatic: () => {} });
  const sdk = os === 'ios' ? IosSdk : AndroidSdk;
  const ends: unknown[] = [];
  // Success is called without an argument and is noted as 'watched'; a failure brings its code.
  const end = (code: unknown = 'watched') => void ends.push(code);
  // The second request takes the place of this one, whose callback must not be heard in any row.
  sdk.showRewardVideoAd('', () => end('an older request'));
  sdk.showRewardVideoAd('', end, end);
  for (const text of told) partner.tells(os === 'ios' ? 'onAdCallback' : 'showRewardVideoAdRst', text);
  await pass(0.9);
  expect(ends).toEqual(atOnce);
  await pass(0.2);
  expect(ends).toEqual(inTheEnd);
});
