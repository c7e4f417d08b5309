/*
 * Plays purchases from the tap to the delivered goods, against a test server and fake apps. The
 * tests share one player, one server and one `PayDataMgr`, so `beforeEach` settles what is left
 * over and takes a new baseline. A test usually picks an app with `on`, queues in `till.ends` how
 * the next payments go, buys, and compares the result with `handed`, `gained` and the toasts. Time
 * is simulated, so a purchase that waits goes on while `ends` or `pass` lets frames run.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import * as env from '#core/environment/data-env';
import { Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { PayState } from '#core/player/pay-state';
import { ResConfig } from '#core/res-config';
import { answers, page, pass, run, until } from '#engine/testing';
import { playInApp } from '#host/native/testing/play-in-app';
import { oppoLogin } from '#host/oppo/oppo';
import { playIn, refuse } from '#host/testing';
import { type Calls, type FakeApp, silence } from '#host/testing/fake-app';
import type { PaymentEnd, Till } from '#host/testing/till';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { MINUTE, SECOND } from '#schema/times';
import { holdNextAnswer, playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Failure } from '../../../server/frame/failures';
import { propCards } from '../../../server/services/gifts';
import { SetupType } from '../hall/hall.api';
import { DialogQrCodePay } from './dialogs/dialog-qr-code-pay';
import { PayGoodsSuccessEvent, SupplementOrderEvent } from './pay.api';
import { PayDataMgr } from './pay-data-mgr';
import { PayRecords } from './pay-records';

/**
 * `PARCEL` and `OTHER` have the same goods and price, so they differ by sku alone. `CARD` has no
 * goods and works through `onPaid`. A price of 600 is 6 yuan.
 */
const [PARCEL, CARD, CHEST, OTHER] = [9001, 9002, 9003, 9004];
/**
 * Tells the player to wait: the purchase returned false, but its order stays open and may still
 * bring the goods. A cancelled order shows no such toast.
 */
const LATE = '订单发货延迟，请稍后查收';

const { server, uid, toasts, open, taps, types, sees, shown, isSeen, sleeps } = await playing({
  controls: true,
  hall: false,
  features: [
    ({ orders, adFree }) =>
      orders.sell(
        { id: PARCEL, name: '小包裹', price: 600, goods: [propCards(1)] },
        { id: CARD, name: '日卡', price: 100, onPaid: (uid) => adFree.add(uid, 1, { card: CARD }) },
        { id: CHEST, name: '宝箱', price: 600, goods: [{ id: ItemId.OptionalTreasure }] },
        { id: OTHER, name: '别的包裹', price: 600, goods: [propCards(1)] },
      ),
  ],
});
const pay = PayDataMgr.instance;
/**
 * Sees the name and body of outgoing messages. `failsAt` also hangs its failures on this spy.
 */
const sent = vi.spyOn(Log, 'C2S');
const report = vi.spyOn(analytics, 'reportTACommon');

/** The deliveries in this test: whether the buyer waited for them, and how many things they had. */
let handed: string[] = [];
/** How many ad cards the player had before this test. */
let had = 0;
PayGoodsSuccessEvent.on((_, items) => handed.push(`buyer ${items.length}`));
// Empty late deliveries are skipped, since asking in vain is normal. An empty purchase is noted,
// because a card gives `buyer 0`.
SupplementOrderEvent.on((items) => items.length > 0 && handed.push(`late ${items.length}`));

/**
 * Counted in the server's wallet, so it shows what was delivered, whatever the client displays.
 * One parcel adds 1.
 */
const gained = () => server.wallet.count(uid, ItemId.AdCard) - had;
const lastOrder = () => server.orders.of(uid).at(-1)!;
const messages = (name: string) => sent.mock.calls.flatMap(([each, message]) => (each === name ? [message] : []));
const reported = (key: string) => report.mock.calls.flatMap(([each, told]) => (each === key ? [told] : []));

beforeEach(async () => {
  // Settles and fetches the late orders of the last test.
  for (const { id } of server.orders.of(uid)) server.orders.settle(id);
  // The late goods must be in before the baseline is taken below, or they would count as gains of
  // the next test.
  await pay.supplementOrder();
  await pay.reqCardList();
  [handed, had] = [[], server.wallet.count(uid, ItemId.AdCard)];
  // A reset, where the other spy is just cleared, because it also drops an implementation that
  // `failsAt` has left behind.
  sent.mockReset();
  report.mockClear();
});

/**
 * `calls` is spread last, so a test can replace the defaults as well as add to them.
 */
function on(name: keyof typeof Platform, platform = 'android', calls: Calls = {}): FakeApp {
  const system = { platform, osType: platform, SDKVersion: '3.6.7' };
  return playIn(Platform[name], { getDeviceInfo: system, getSystemInfoSync: system, ...calls });
}

/** Lets time pass until a purchase has ended. */
async function ends(purchase: Promise<boolean>): Promise<boolean> {
  // Awaiting the purchase directly would hang, since its timers need frames. 130 rounds of half a
  // second make 65 seconds, a little more than the minute it may take. After that the result is
  // undefined in spite of the type, and the caller's expectation fails.
  let result: boolean | undefined;
  void purchase.then((isBought) => {
    result = isBought;
  });
  await answers();
  for (let frame = 0; result === undefined && frame < 130; frame++) {
    // The frames are slow, because a purchase may take a minute.
    run(0.5, 2);
    await answers();
  }
  return result!;
}

async function buys(sku = PARCEL): Promise<boolean> {
  // Moves the server's clock on, so that orders made one after the other don't fall on the same
  // moment.
  server.clock.advance(SECOND);
  return ends(pay.payOrder(sku));
}

/**
 * What wx and tt share on Android. A price of 600 becomes 60 coins, ten to the yuan.
 */
const coins = { mode: 'game', env: 0, zoneId: '1', currencyType: 'CNY', buyQuantity: 60 };
/**
 * Matched as text, line breaks included: the unquoted key and the last comma mean that it can't be
 * parsed as JSON.
 */
const extraInfo = expect.stringMatching(/^{\n +version: "1069",\n +}$/);
const refused = { error: { errCode: 7, errMsg: 'no' } };

/** The app, its system, its call with the fields, its answer when the player cancels, and the error sent after that. */
type Desk = [keyof typeof Platform, os: string, call: string, object, no: PaymentEnd, errCode: number, errMsg: string];
/**
 * The fields are compared in part, so a row lists just what matters there. An ohos device pays as
 * `android`. Apps differ in what reaches the server after a refusal: wx on Android passes on code
 * and text, tt the code alone, and wx on ios sends 0 and no text. When vivo gives no message, the
 * code is -1 and the whole error is sent as JSON.
 */
const desks: Desk[] = [
  [
    'wx',
    'android',
    'requestMidasPayment',
    { ...coins, platform: 'android', offerId: 'tufflo-local' },
    refused,
    7,
    'no',
  ],
  ['wx', 'ohos', 'requestMidasPayment', { platform: 'android' }, refused, 7, 'no'],
  ['wx', 'windows', 'requestMidasPayment', { platform: 'windows' }, refused, 7, 'no'],
  [
    'wx',
    'ios',
    'openCustomerServiceConversation',
    { showMessageCard: true, sendMessageTitle: '充值6元' },
    refused,
    0,
    '',
  ],
  ['tt', 'android', 'requestGamePayment', { ...coins, platform: 'android', extraInfo }, refused, 7, ''],
  ['tt', 'ohos', 'requestGamePayment', { platform: 'android' }, refused, 7, ''],
  ['tt', 'windows', 'requestGamePayment', { platform: 'windows' }, refused, 7, ''],
  [
    'tt',
    'ios',
    'openAwemeCustomerService',
    { currencyType: 'DIAMOND', buyQuantity: 60 },
    { error: { errNo: 4 } },
    4,
    '',
  ],
  ['qq', 'android', 'requestMidasPayment', { setEnv: 0, starCurrency: 60 }, refused, 7, 'no'],
  ['oppo', 'android', 'pay', { appId: 'tufflo-local', token: 'token', paySign: 'unsigned' }, refused, 7, 'no'],
  ['vivo', 'android', 'pay', {}, { error: { code: 3, message: 'no' }, isCancel: true }, 3, 'no'],
  ['vivo', 'android', 'pay', {}, { error: { code: 3 } }, -1, '{"code":3}'],
  ['jd', 'ios', 'navigateToNative', {}, refused, 0, ''],
  [
    'ks',
    'android',
    'requestGamePayment',
    { os: 'android', product_type: 1 },
    { error: { code: 5, msg: 'no' } },
    5,
    'no',
  ],
  ['ks', 'ios', 'requestGamePayment', { os: 'ios', extension: '', buy_quantity: 60 }, { error: { code: 5 } }, 5, ''],
  [
    'hw',
    'android',
    'createPurchaseIntent',
    { purchaseIntentReq: { productId: 'tufflo.9001' } },
    { error: 60000 },
    0,
    '',
  ],
];

/**
 * Makes three purchases at one till. With nothing queued a payment succeeds, so the first one goes
 * through; `no` then ends the second and `late` the third.
 */
async function paysCancelsAndPaysLate(till: Till, no: PaymentEnd, errCode: number, errMsg: string): Promise<void> {
  expect([await buys(), handed, gained()]).toEqual([true, ['buyer 1'], 1]);
  expect(reported('pay')).toMatchObject([{ billno: lastOrder().id, money: 6, price: 600, sku_id: PARCEL }]);

  till.ends.push(no, 'late');
  expect(await buys()).toBe(false);
  // Lets the cancellation reach the server before the message and the order's state are checked.
  await answers();
  expect(messages('C2LS_PayCancel')).toMatchObject([{ orderId: lastOrder().id, errCode, errMsg }]);
  expect([lastOrder().state, toasts]).toEqual(['cancelled', []]);

  expect([await buys(), toasts, gained()]).toEqual([false, [LATE], 1]);
  await till.tellsLate();
  // Asks twice on purpose. Both requests succeed, but the goods come once: a single `late 1`, and
  // 2 gained in all.
  for (const _ of [1, 2]) expect(await pay.supplementOrder()).toBe(true);
  expect([handed, gained()]).toEqual([['buyer 1', 'late 1'], 2]);
}

describe('paid, cancelled and paid late', () => {
  test.each(desks)('in %s on %s', async (name, os, call, fields, ...refusal) => {
    const app = on(name, os);
    await paysCancelsAndPaysLate(app.till, ...refusal);
    // The refused and the late purchase must reach the cash desk with the same fields as the paid
    // one, hence three equal entries.
    expect(app.calls(call)).toMatchObject([fields, fields, fields]);
    // Huawei's purchases have to be consumed after delivery. Two of the three were paid, the first
    // and the late one; the refused one has nothing to consume.
    expect(app.calls('consumeOwnedPurchase')).toHaveLength(name === 'hw' ? 2 : 0);
  });

  test.each([
    ['android', 'reqPay', { error: 'no' }, 2, 'no'],
    ['ios', 'pay:', { error: 'no', isCancel: true }, 0, ''],
  ] as const)('in our own app on %s', async (os, call, no, errCode, errMsg) => {
    const { partner } = playInApp(os);
    await paysCancelsAndPaysLate(partner.till, no, errCode, errMsg);
    const purchase = { productId: 'tufflo.9001', productName: '小包裹', price: '600', count: '1', userId: uid };
    // Our own app gets its fields as one JSON text, with price and count as strings.
    expect(JSON.parse(`${partner.calls(call)[0]}`)).toMatchObject(purchase);
  });
});

// Closing the code doesn't cancel the order. Without a scan the wait runs out, with false and the
// toast; after a scan the money is already there and the result is true.
test('on a Mac the order goes on when the player closes the code, scanned or not', async () => {
  const { till } = on('wx', 'mac');
  for (const isScanned of [false, true]) {
    const purchase = pay.payOrder(PARCEL);
    await sees('购买星球币');
    // Decoding runs in real time.
    await vi.waitUntil(() => shown(DialogQrCodePay).code.picture);
    expect(shown(DialogQrCodePay).expiry.text).toMatch(/^2026年01月05日 \d\d:\d\d:\d\d前支付有效，超时自动过期$/);
    if (isScanned) await till.takes(lastOrder().id);
    await taps('close');
    expect(await ends(purchase)).toBe(isScanned);
  }
  expect([toasts, handed]).toEqual([[LATE], ['buyer 1']]);

  const resolve = vi.fn();
  // A picture that can't be loaded brings a toast, but closing the dialog still resolves with
  // true, so a waiting order would go on as usual.
  await open(ResConfig.dialogQrCodePay, { qrCodeImage: 'AAAA', resolve });
  await vi.waitUntil(() => toasts.length > 1);
  await taps('close');
  expect([toasts.at(-1), resolve.mock.calls]).toEqual(['付款码加载失败，请稍后重试', [[true]]]);
});

// A row without a state expects that no order was made, because the purchase stopped before that.
// `cancelled` means that the order was made and then taken back.
test.each<[keyof typeof Platform, string, Calls, toast: string[], state?: string]>([
  ['qq', 'ios', {}, ['请使用Android设备进行支付']],
  ['oppo', 'android', { getSystemInfo: refuse('no') }, ['无法获取平台版本号']],
  ['oppo', 'android', { login: refuse('no') }, ['登录凭证实效且无法获取,请重新启动游戏']],
  ['alipay', 'android', {}, [], 'cancelled'],
  ['xhs', 'android', {}, [], 'cancelled'],
  ['tt', 'mac', {}, [], 'cancelled'],
  ['wx', 'android', { requestMidasPayment: undefined }, [], 'cancelled'],
  ['ks', 'windows', {}, ['不支持的操作系统'], 'cancelled'],
  [
    'ks',
    'ios',
    { requestGamePayment: refuse({ code: 509 }) },
    ['未实名用户不能正常充值，请尽快完成实名认证'],
    'cancelled',
  ],
  [
    'ks',
    'ios',
    { requestGamePayment: refuse({ code: 113 }), login: refuse('no') },
    ['用户id无效且登陆失败'],
    'cancelled',
  ],
])('nothing is bought in %s on %s with %j', async (name, os, calls, told, state) => {
  on(name, os, calls);
  // A token kept from an earlier test would spare the login, and the row that refuses it would
  // never get that far.
  oppoLogin.token = '';
  // Also the index of the order that this purchase would make. If nothing is found there
  // afterwards, none was made.
  const before = server.orders.of(uid).length;
  expect(await buys()).toBe(false);
  await answers();
  expect([toasts, server.orders.of(uid)[before]?.state]).toEqual([told, state]);
});

test('when the session in Kuaishou has ended, the game logs in again once', async () => {
  const app = on('ks');
  const stale = { error: { code: 113 } };
  // The first purchase takes `stale`, logs in and is paid. The second takes `stale`, logs in and
  // meets `stale` again, which ends it. That makes two logins for two purchases, not a loop.
  app.till.ends.push(stale, 'paid', stale, stale);
  expect([await buys(), await buys(), app.calls('login').length]).toEqual([true, false, 2]);
});

test("when the server refuses OPPO's token, the next order fetches a new one", async () => {
  const app = on('oppo', 'android', { login: { data: { token: '' } } });
  oppoLogin.token = '';
  expect([await buys(), toasts]).toEqual([false, ['登录失效，请重新点击购买']]);
  app.answers({ login: { data: { token: 'fresh' } } });
  expect(await buys()).toBe(true);
  // Index 1 is the second order's message. The fresh token in it shows that the refused one was
  // not kept.
  expect(messages('C2LS_CreatePayOrder')[1]).toMatchObject({
    token: 'fresh',
    appVersion: '1069',
    engineVersion: '1100',
  });
  expect(reported('payFail').map((told) => told!.desc)).toEqual(['new token', 'old token', 'new token']);
});

test('when Douyin is unsure the server decides, and a payment that comes during the wait ends it', async () => {
  const { till } = on('tt');
  // For tt, -1 leaves open whether the player has paid. The order is therefore not cancelled, as
  // it would be for the 7 in the table above, but waits for the server.
  till.ends.push({ error: { errCode: -1 } });
  const purchase = pay.payOrder(PARCEL);
  await pass(4);
  // After four seconds the first order still waits, so a second one is turned away with a toast
  // and the first goes on undisturbed.
  expect([await pay.payOrder(PARCEL), toasts]).toEqual([false, ['上一个订单处理中，请稍后重试！']]);
  await till.takes(lastOrder().id);
  // Another part of the game gets the listing first.
  await pay.supplementOrder();
  // The other request fetched the goods, yet the waiting purchase must still end with true, and
  // the goods count once, as the buyer's and not as late ones.
  expect([await ends(purchase), handed]).toEqual([true, ['buyer 1']]);
  expect(reported('payFail')).toEqual([{ platform: 'tt', osType: 'android', errNo: -1 }]);
});

test.each(['wx', 'hw'] as const)('in %s an order that was paid late comes with one for other goods', async (name) => {
  const { till } = on(name);
  till.ends.push('late');
  await buys();
  await till.tellsLate();
  // One purchase brings both orders. Just the goods asked for count as the buyer's, and since
  // either may be noted first, the list is sorted.
  expect([await buys(OTHER), handed.sort(), gained()]).toEqual([true, ['buyer 1', 'late 1'], 2]);
});

/** Lets the next message of this name fail. */
function failsAt(step: string, failure: Failure): void {
  // Keeps the failure to the first message of this name. Without it, each later one would set the
  // failure again and a retry could not succeed.
  let isCut = false;
  // The spy runs as the message goes out, so the failure is in place for that very request.
  // Setting it earlier could hit another message, because they share one path.
  sent.mockImplementation((name) => {
    if (name !== step || isCut) return;
    isCut = true;
    server.failures.set({ [messagePaths.logic]: { ...failure, times: 1 } });
  });
}

test.each<[string, Failure, isBought: boolean, paid: number, afterNextTap: number]>([
  ['C2LS_CreatePayOrder', { status: 500 }, false, 0, 1],
  ['C2LS_CreatePayOrder', { reply: 'cut' }, false, 0, 1],
  ['C2LS_PayDeliver', { status: 500 }, true, 1, 2],
  ['C2LS_QueryPayNotDeliverOrder', { status: 500 }, true, 1, 2],
  // The player was told to wait. The next tap finds that the goods are paid already.
  ['C2LS_QueryPayNotDeliverOrder', { reply: 'cut' }, false, 1, 1],
])('cut off at %s by %j, a player owns what they paid for and can buy again', async (step, failure, ...expected) => {
  // For example, with the answer to the query cut, the first tap returns false though the server
  // has given 1. The next tap returns true and the count stays at 1, as it brings the paid order;
  // the tap after that buys again and makes it 2. Where the first tap returned true, the next one
  // is a new purchase, so 1 becomes 2 at once.
  const [isBought, paid, afterNextTap] = expected;
  on('wx');
  failsAt(step, failure);
  expect([await ends(pay.buy(PARCEL)), gained()]).toEqual([isBought, paid]);
  expect(toasts[0]).toMatch(/^网络异常/);
  await answers();
  // The client's own count must catch up with the server's, even if the answer that listed the
  // goods was lost.
  if (paid) expect(ItemDataManager.instance.getItemCount(ItemId.AdCard)).toBe(had + paid);
  expect([await buys(), gained()]).toEqual([true, afterNextTap]);
  expect([await buys(), gained()]).toEqual([true, afterNextTap + 1]);
});

test.each([
  ['for ten seconds', 10, false],
  ['until the player is back in the game', 1, true],
])('a silent cash desk covers the screen only %s, and the player can buy again later', async (_, seconds, comes) => {
  const app = on('wx');
  // Kept, so that the cash desk can be put back once the silent purchase is over.
  const desk = app.api.requestMidasPayment;
  app.answers({ requestMidasPayment: silence });
  const busy = vi.fn();
  server.clock.advance(SECOND);
  const purchase = pay.buy(PARCEL, { busy });
  await until(() => expect(app.calls('requestMidasPayment')).toHaveLength(1));
  // Stands for the player's return to the game. From then on the screen stays covered for one
  // second instead of ten.
  if (comes) page.emit('show');
  // Looks half a second before and after the limit: at 9.5 and 10.5 seconds, or at 0.5 and 1.5
  // after the return.
  await pass(seconds - 0.5);
  expect(busy.mock.lastCall).toEqual([true]);
  await pass(1);
  // The cover is gone, but the purchase itself still runs, so another tap is refused with a toast.
  expect([busy.mock.lastCall, await pay.buy(PARCEL)]).toEqual([[false], false]);
  // Long enough for the game to give the purchase up. It then ends with false and the toast, and
  // frees the way for the next one.
  run(300, 1);
  expect([await ends(purchase), toasts]).toEqual([false, ['正在购买中，请稍后', LATE]]);
  app.answers({ requestMidasPayment: desk });
  expect([await buys(), gained()]).toEqual([true, 1]);
});

test('a player can also buy again after a login to the app that never answered', async () => {
  const app = on('oppo', 'android', { login: () => {} });
  oppoLogin.token = '';
  // The login calls nothing back, so it takes the time limit of a minute to end this purchase.
  const runOut = watchLimits(MINUTE);
  const purchase = pay.payOrder(PARCEL);
  await runOut();
  expect([await purchase, toasts]).toEqual([false, ['网络异常,请稍后重试1']]);
  app.answers({ login: { data: { token: 'fresh' } } });
  expect(await buys()).toBe(true);
});

test("a browser's order whose answer was lost brings its goods all the same", async () => {
  server.clock.advance(SECOND);
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  // No app is set, so this is the browser. The order was carried out and just its answer lost: the
  // tap returns false, and the goods follow as a late delivery without another tap.
  expect(await pay.buy(PARCEL)).toBe(false);
  await until(() => expect([handed, gained()]).toEqual([['late 1'], 1]));
});

test('a player is not told that the game has asked for late orders in vain', async () => {
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  expect([await pay.supplementOrder(), toasts]).toEqual([false, []]);
});

test('a payment while the server is down arrives after its restart', async () => {
  const app = on('wx');
  const desk = app.api.requestMidasPayment as (options: object) => void;
  // Stops the server after the order is made but before the money is taken, so the payment finds
  // nobody to record it.
  app.answers({ requestMidasPayment: (options: object) => void server.stop().then(() => desk(options)) });
  const purchase = pay.payOrder(PARCEL);
  await vi.waitUntil(() => messages('C2LS_PayDeliver').length > 0);
  expect([await ends(purchase), toasts.at(-1)]).toEqual([false, LATE]);
  await server.restart();
  await app.till.tellsLate();
  // The second restart comes between the payment's notice and the request for the goods. The paid
  // order must be in the server's storage by then, not just in its memory.
  await server.restart();
  await pay.supplementOrder();
  expect([handed, gained()]).toEqual([['late 1'], 1]);
});

test('a buy button needs the switch, is busy meanwhile, and shows its goods', async () => {
  on('qq');
  const busy = vi.fn();
  PayState.instance.canPay = false;
  expect(await pay.buy(PARCEL, { busy })).toBe(false);
  // Fetching the list also sets the switch again from the server's answer, so the next tap can
  // buy.
  await pay.reqCardList();
  const purchase = pay.buy(PARCEL, { busy });
  // The items are evaluated in order: the second tap is refused while the first purchase is open,
  // and after that the first is allowed to end.
  expect([await pay.buy(PARCEL), await ends(purchase)]).toEqual([false, true]);
  expect([toasts, busy.mock.calls[0], busy.mock.lastCall]).toEqual([
    ['正在购买中，请稍后', '购买成功'],
    [true],
    [false],
  ]);
  await sees('道具卡');
});

test('a card has no items and is delivered all the same; it counts until it ends', async () => {
  on('wx');
  expect([await buys(CARD), handed]).toEqual([true, ['buyer 0']]);
  await pay.reqUserCardInfo();
  expect(PayState.instance).toMatchObject({ adFree: true, hasPaid: true });
  expect(pay.notAdEndTime).toBe(server.adFree.of(uid).end);
  // The unit is hours, as 1/12 means five minutes further down. 25 hours outlast a card of one
  // day.
  await sleeps(25);
  await pay.reqUserCardInfo();
  expect([pay.notAdEndTime, PayState.instance.adFree, pay.isShowBenefitBtn]).toEqual([0, false, true]);
});

test('a card that was bought is not undone by an older answer', async () => {
  const arrives = holdNextAnswer(messagePaths.logic);
  const older = pay.reqUserCardInfo();
  // Has the server answer the first request while there is no card yet. The held answer is thus
  // out of date when it arrives after the newer one, and must not overwrite it.
  await answers();
  server.adFree.add(uid, 7, { card: CARD });
  await pay.reqUserCardInfo();
  await arrives();
  await older;
  expect(pay.isOpenAdFree()).toBe(true);
});

test("the server's wish to open the store is kept for the next run, until the player has seen the store", async () => {
  server.store.table('visits').set(uid, { days: 7, lastDay: server.clock.day });
  const run = new PayRecords();
  // Fetched twice, because a later answer must not wipe out a wish that the player hasn't seen
  // yet.
  for (const _ of [1, 2]) await run.reqCardList();
  // A new `PayRecords` stands for the next run. It has asked the server nothing, so its wish can
  // only come from what the first one stored.
  expect([run.needAlertShop, new PayRecords().needAlertShop]).toEqual([true, true]);
  run.hasAlertShop();
  expect([run.needAlertShop, new PayRecords().needAlertShop]).toEqual([false, false]);
});

test('testers can buy any sku after five taps in the settings, in a browser only on test servers', async () => {
  await open(ResConfig.setupPop, { setupType: SetupType.Common });
  for (let tap = 1; tap <= 5; tap++) {
    // Checked before each tap, so the dialog must stay away through four taps and come with the
    // fifth.
    expect(isSeen('购买')).toBe(false);
    await taps('payGmBtn');
    await pass(0.5);
  }
  // In the order of the toasts expected below. The last sku has spaces around it, which must not
  // keep it from being bought.
  for (const sku of ['', 'abc', '1', ` ${PARCEL} `]) {
    await types('input', sku);
    await taps('购买');
  }
  // Its goods come up over the testers' dialog.
  await taps('item-new-pop/confirm');
  // From here on the game takes its server for a released one, and the browser refuses the same
  // sku. The spy is taken back afterwards, because later tests share the module.
  const isTest = vi.spyOn(env, 'checkIsTest').mockReturnValue(false);
  onTestFinished(() => isTest.mockRestore());
  await taps('购买');
  const released = '该设备暂不支持支付，请前往手机端进行支付！';
  expect([toasts, gained()]).toEqual([['请输入skuId', 'skuId不合法', '找不到充值配置', '购买成功', released], 1]);
});

test('what a tester buys in an app is shown and counted', async () => {
  await pay.supplementOrder();
  on('qq');
  await open(ResConfig.gmPop);
  await types('input', '3002');
  await taps('购买');
  await until(() => expect(ItemDataManager.instance.getItemCount(ItemId.Diamond)).toBe(60));
});

type Happens = (till: Till) => unknown;
/**
 * Without news the app decides. On wx for Android the next tap waits; wx on ios and jd have merely
 * sent the player elsewhere to pay, so there it makes a new order.
 */
const nothing: Happens = () => {};
const comes: Happens = (till) => till.tellsLate();
/**
 * Fetches the goods before the next tap. They are then noted as late, and the tap has to make an
 * order of its own.
 */
const isShown: Happens = (till) => till.tellsLate().then(() => pay.supplementOrder());
const losesListing: Happens = (till) => {
  failsAt('C2LS_QueryPayNotDeliverOrder', { reply: 'cut' });
  return till.tellsLate();
};
const isOff: Happens = () => server.orders.change(lastOrder().id, { state: 'cancelled' });
/**
 * On wx for ios this tap makes a second order instead of waiting. Both are then paid, and the next
 * tap brings them together as `buyer 2`, without a third.
 */
const anotherIsMade: Happens = async (till) => {
  till.ends.push('late');
  await buys();
  await till.tellsLate();
};

/** What happens to a late order, in which app; whether the next tap on the same goods buys them; orders; deliveries. */
test.each<[string, Happens, keyof typeof Platform, os: string, isBought: boolean, orders: number, handed: string[]]>([
  ['comes', comes, 'wx', 'android', true, 1, ['buyer 1']],
  ['comes', comes, 'wx', 'ios', true, 1, ['buyer 1']],
  ['comes', comes, 'jd', 'android', true, 1, ['buyer 1']],
  ['comes with a second one', anotherIsMade, 'wx', 'ios', true, 2, ['buyer 2']],
  ['is shown meanwhile', isShown, 'wx', 'android', true, 2, ['late 1', 'buyer 1']],
  ['comes, but whose listing is lost', losesListing, 'wx', 'android', false, 1, []],
  ['comes, but whose listing is lost', losesListing, 'wx', 'ios', false, 1, []],
  ['is on its way', nothing, 'wx', 'android', false, 1, []],
  ['is on its way for five minutes', () => sleeps(1 / 12), 'wx', 'android', true, 2, ['buyer 1']],
  ['was cancelled', isOff, 'wx', 'android', true, 2, ['buyer 1']],
  ['may never have been paid', nothing, 'wx', 'ios', true, 2, ['buyer 1']],
  ['may never have been paid', nothing, 'jd', 'android', true, 2, ['buyer 1']],
])(
  'after a late order that %s, the next tap buys, delivers or waits',
  async (_, happens, name, os, isBought, ...expected) => {
    const { till } = on(name, os);
    till.ends.push('late');
    // The late order itself is counted too: a difference of 1 means that the next tap made no new
    // order, and 2 that it did.
    const before = server.orders.of(uid).length;
    expect([await buys(), toasts]).toEqual([false, [LATE]]);
    await happens(till);
    toasts.length = 0;
    expect([await buys(), server.orders.of(uid).length - before, handed]).toEqual([isBought, ...expected]);
    expect(toasts.at(-1)).toBe(isBought ? undefined : LATE);
    // For a player who was told to wait, this brings the payment, and the tap below delivers the
    // old order. In the other cases that tap is free to be a new purchase.
    await till.tellsLate();
    expect(await buys()).toBe(true);
    // Players who were told to wait don't pay a second time.
    if (!isBought) expect(server.orders.of(uid)).toHaveLength(before + 1);
  },
);

const leavesChest = () => server.wallet.grant(uid, [{ id: ItemId.OptionalTreasure }]);
const buysLateChest = async (till: Till) => {
  till.ends.push('late');
  await buys(CHEST);
  await till.tellsLate();
};

test.each<[string, Happens]>([
  ['was left closed', leavesChest],
  ['comes late', buysLateChest],
])('a chest that %s comes up once, however often its owner is told to wait for an order', async (_, happens) => {
  const { till } = on('wx');
  await happens(till);
  till.ends.push('late');
  // Two taps are told to wait, and the third comes after the payment. The prize has to be on the
  // screen each time, without piling up behind itself.
  for (const isHere of [false, false, true]) {
    if (isHere) await till.tellsLate();
    expect(await buys()).toBe(isHere);
    await sees('prize');
  }
  PopManagerNew.instance.close(ResConfig.itemNewPop);
  await pass(5);
  expect(isSeen('prize')).toBe(false);
  // Takes the chest out of the wallet that the tests share. Left there, it would come up again at
  // a purchase in a later test.
  server.wallet.tryPay(uid, { id: ItemId.OptionalTreasure });
});

test('a paid chest opens once, even if the first answer is lost and the second lists it', async () => {
  const { till } = on('wx');
  till.ends.push('late');
  failsAt('C2LS_QueryPayNotDeliverOrder', { reply: 'cut' });
  const purchase = pay.buy(CHEST);
  await until(() => toasts.includes('网络异常'));
  // The money is reported after the first answer was lost but while the purchase still waits, so a
  // later request within the same purchase lists the chest.
  await till.tellsLate();
  expect(await ends(purchase)).toBe(true);
  // A second copy could wait behind the first dialog and show once that is closed. Hence the
  // second look, five seconds after the close.
  for (const isUp of [true, false]) {
    await pass(5);
    expect(isSeen('prize')).toBe(isUp);
    PopManagerNew.instance.close(ResConfig.itemNewPop);
  }
  server.wallet.tryPay(uid, { id: ItemId.OptionalTreasure });
});

/**
 * Returns a function, so the failure is set when the row's test runs and not while the table is
 * built.
 */
const losesAnswerTo = (name: string) => () => failsAt(name, { reply: 'cut' });
/**
 * Sets no `times`, unlike the one-off cuts of `failsAt`, so the test clears the failures itself
 * before the next tap.
 */
const losesCounts = () => server.failures.set({ '/mibo/v1/game/item_list': { reply: 'cut' } });

const losesListInHall = () => {
  losesAnswerTo('C2LS_QueryPayNotDeliverOrder')();
  return pay.supplementOrder();
};

test.each<[string, PaymentEnd, first: () => void, next: () => unknown]>([
  ['the answer that lists it is lost', 'paid', losesAnswerTo('C2LS_QueryPayNotDeliverOrder'), () => {}],
  ['it is late, and the next tap also brings the counts', 'late', losesCounts, () => {}],
  ['it is late, and its list is lost in the hall', 'late', () => {}, losesListInHall],
  ['it is late, and the next tap loses its list', 'late', () => {}, losesAnswerTo('C2LS_QueryPayNotDeliverOrder')],
])('a paid chest opens once, even if %s', async (_, end, first, next) => {
  const { till } = on('wx');
  till.ends.push(end);
  first();
  expect(await ends(pay.buy(CHEST))).toBe(false);
  server.failures.set({});
  await till.tellsLate();
  await next();
  server.clock.advance(SECOND);
  // The result is not checked, because in the last row this tap loses its list as well. What
  // counts is that the chest comes up once.
  await ends(pay.buy(CHEST));
  for (const isUp of [true, false]) {
    await pass(5);
    expect(isSeen('prize')).toBe(isUp);
    PopManagerNew.instance.close(ResConfig.itemNewPop);
  }
  // Showing the prize has not used the chest up: it must still be there to take, which also clears
  // it away for later tests.
  expect(server.wallet.tryPay(uid, { id: ItemId.OptionalTreasure })).toBe(true);
});
