/*
 * Plays the shop from the hall's button to the mailbox, against a fake app and a test server.
 * `enters` opens the shop, `wants` taps an item, and the tests then compare the toasts, the new
 * mail and the button's text. All tests share one game and one player, so mail piles up from test
 * to test and time only moves on. That is why a day passes before each test and `earlier` is
 * filled anew on entering.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { sleep } from '#core/calls';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { getDayEndTime } from '#core/save/items';
import { DateManager } from '#core/time/date-manager';
import { pass, until } from '#engine/testing';
import type { FakeApp } from '#host/testing/fake-app';
import { MINUTE, SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { Ads } from '../ads/ads.api';
import { entersInWeChat } from './testing';
import { WxShop } from './wx-shop';
import { WxShopItem } from './wx-shop-item';
import { WxShopPop } from './wx-shop-pop';

const ENTRANCE = '绿钻活动/body';
const game = await playing({ controls: true });
const { server, uid, taps, isSeen, shown, sleeps, texts } = game;
/**
 * The spy lets calls through, so videos still play while their number is counted.
 */
const watch = vi.spyOn(use(Ads)!, 'watchAdV2');

const said = (app: FakeApp) => app.calls('showToast').map(({ title }) => title);
/**
 * Counts the mail that has come since `enters`, leaving out gifts from previous tests.
 */
const gifts = () => server.mail.of(uid).filter(({ mailId }) => !earlier.includes(mailId)).length;
const itemOf = (title: string) =>
  shown(WxShopPop)
    .node.getAllBelow(WxShopItem)
    .find((each) => each.title.text === title)!;
const isCovered = () => PopManagerNew.instance.isPopExist(ResConfig.gameLoading);
let earlier: string[] = [];

beforeEach(async () => {
  // Tests compare the number of videos asked for, so calls from the last test mustn't count.
  watch.mockClear();
  // Each test begins in a new app, and on a new day.
  Object.assign(WxShop, { component: undefined });
  // A full day renews the daily limits and outlasts the ten minutes that a list is kept.
  await sleeps(24);
});

async function enters(): Promise<FakeApp> {
  const app = await entersInWeChat(game);
  PopManagerNew.instance.closeAll();
  await taps(ENTRANCE);
  await game.sees('闯关补给');
  earlier = server.mail.of(uid).map(({ mailId }) => mailId);
  return app;
}

/**
 * Looks the row up at each call, because a refreshed list replaces the old rows.
 */
async function wants(title: string): Promise<void> {
  await pass(1);
  await taps(itemOf(title).buyBtn.node);
  await pass(2);
}

test("a video's gift goes to the mailbox, once a day; a video that is quit brings none", async () => {
  const app = await enters();
  app.videos.push('quit');
  // The first video is quit, the second is watched, and the third tap is refused before any video.
  for (const _ of [1, 2, 3]) await wants('一把星球币');
  expect(said(app)).toEqual(['广告拉取失败！', '奖励已经发放到邮箱，请注意查收', '今日已获得，明天再来吧！']);
  expect([gifts(), itemOf('一把星球币').buyBtn.label.text, isCovered()]).toEqual([1, '已获得', false]);
});

test('a watched video brings its gift even if it reaches the server only at the next try', async () => {
  const app = await enters();
  // The first confirmation fails after the video. The second tap uses the same item and date as
  // its key, so the watched video still counts and `watch` stays at one call.
  server.failures.set({ '/wx_shop/confirm_order': { status: 502, times: 1 } });
  for (const _ of [1, 2]) await wants('一把星球币');
  expect(said(app)).toEqual(['订单确认异常！', '奖励已经发放到邮箱，请注意查收']);
  expect([gifts(), watch.mock.calls.length]).toEqual([1, 1]);
});

test('after a gift whose answer was lost, the gift of the next day needs its own video', async () => {
  await enters();
  // Here the server does send the gift and just the answer is lost. The next day's date makes a
  // new key, so the second gift can't come from the first video.
  server.failures.set({ '/wx_shop/confirm_order': { reply: 'cut', times: 1 } });
  for (const day of [1, 2]) {
    await wants('一把星球币');
    expect([gifts(), watch.mock.calls.length]).toEqual([day, day]);
    await sleeps(24);
  }
});

test.each([0, 20])(
  'a player can get a gift just before midnight and again just after it, with a clock that is %i minutes slow',
  async (minutes) => {
    // `sleeps` takes hours: this stops 0.08 hours, or 4.8 minutes, before midnight, and the 0.1
    // hours further down are 6 minutes, enough to cross it.
    await sleeps(getDayEndTime() / 3600 - 0.08);
    game.machine.time -= minutes * MINUTE;
    await DateManager.instance.askServer();
    await enters();
    await wants('一把星球币');
    expect(itemOf('一把星球币').buyBtn.label.text).toBe('已获得');
    await sleeps(0.1);
    await until(() => expect(itemOf('一把星球币').buyBtn.label.text).toBe('看广告赠送'));
    // Reopening fetches through the button, so this also checks that no list from before midnight
    // is still kept.
    await taps('dialog-wx-shop/shop/close');
    await taps(ENTRANCE);
    expect(itemOf('一把星球币').buyBtn.label.text).toBe('看广告赠送');
    await sleeps(10);
  },
);

test("an offer's gift goes to the mailbox when the app has told the server; the costume is offered only once", async () => {
  const app = await enters();
  // The expected text has a real line break, made from the backslash and n in the server's text.
  expect(texts(itemOf('神秘装扮').node)).toContain('限定装扮 x1\n仅限一次');
  // The first offer is cancelled (1104), the second is reported late, and the third ends normally.
  app.till.ends.push({ error: { errCode: 1104 } }, 'late');
  await wants('闯关补给');
  await wants('闯关补给');
  expect(gifts()).toBe(0);
  await app.till.tellsLate();
  await wants('神秘装扮');
  expect(said(app)).toEqual(['用户取消订单', '等待获得结果', '获得成功，稍后在邮箱查看奖励。']);
  // The costume's row is gone because its lifetime limit is reached.
  expect([gifts(), isSeen('神秘装扮')]).toEqual([2, false]);
});

// A limit is told by `call` itself. For a video, `watchFor` then finds no order id and adds its
// own message, while `show` returns quietly for an offer; hence two toasts for 20001 and one for
// 20002.
test.each([
  ['confirm_order', { code: 10001 }, '砖块小礼', ['订单确认异常！']],
  ['confirm_order', { reply: 'cut' }, '砖块小礼', ['订单确认异常！']],
  ['create_order', { code: 20001 }, '砖块小礼', ['今日获取次数已用完，请明日再来。', '订单创建失败！']],
  ['create_order', { code: 20002 }, '闯关补给', ['获取次数已经用完。']],
  ['create_order', { code: 10001 }, '闯关补给', ['加载商品列表失败：订单创建失败']],
] as const)('%s that fails by %j is told, and the cover goes', async (path, failure, title, toasts) => {
  const app = await enters();
  server.failures.set({ [`/wx_shop/${path}`]: failure });
  await wants(title);
  expect([said(app), isCovered()]).toEqual([toasts, false]);
});

test('the cover stays ten seconds at most', async () => {
  const app = await enters();
  // The app's window stays open.
  vi.spyOn(app.till, 'takes').mockReturnValue(new Promise(() => {}));
  await wants('闯关补给');
  expect(isCovered()).toBe(true);
  // With the 2 seconds in `wants`, 10.5 seconds have passed since the tap.
  await pass(8.5);
  expect(isCovered()).toBe(false);
});

test('the shop does not open again for a player who has left it before the app tells how the order ended', async () => {
  const app = await enters();
  const cancelled = { error: { errCode: 1104 } };
  // The answer takes 15 seconds, so it comes after the cover has gone at 10 and the dialog is
  // closed.
  vi.spyOn(app.till, 'takes').mockReturnValue(sleep(15 * SECOND).then(() => cancelled));
  await wants('闯关补给');
  await until(() => !isCovered());
  await taps('dialog-wx-shop/shop/close');
  await until(() => said(app).length > 0);
  await pass(1);
  expect([said(app), isSeen('dialog-wx-shop')]).toEqual([['用户取消订单'], false]);
});

test('the list is kept for ten minutes; then a closed shop says so, and a refusal hides the button', async () => {
  const app = await enters();
  server.switches.force({ wx_shop_open: false });
  await taps('dialog-wx-shop/shop/close');
  await pass(1);
  await taps(ENTRANCE);
  // This tap needs an open dialog, so it shows that the kept list still opened the shop after the
  // switch went off.
  await taps('dialog-wx-shop/shop/close');
  // A sixth of an hour is the ten minutes of `CACHE_LIFE`.
  await sleeps(1 / 6);
  await taps(ENTRANCE);
  expect([said(app), isSeen(ENTRANCE)]).toEqual([['商店未开启'], true]);

  server.switches.force({ wx_shop_open: true });
  server.failures.set({ '/wx_shop/info': { code: 10001 } });
  // The closed shop's answer was kept too, so 12 minutes must pass before the server is asked
  // again.
  await sleeps(1 / 5);
  await taps(ENTRANCE);
  expect(isSeen(ENTRANCE)).toBe(false);
});

test('the button of a shop that is out of reach, at first or at a tap, comes back as soon as the shop answers', async () => {
  const fetching = vi.spyOn(WxShop, 'fetchShopInfo').mockRejectedValueOnce(new Error('offline'));
  await entersInWeChat(game);
  PopManagerNew.instance.closeAll();
  expect(isSeen(ENTRANCE)).toBe(false);
  await game.sees(ENTRANCE);
  // Replacing the whole method bypasses the kept list, so this tap does meet the failure.
  fetching.mockRejectedValueOnce(new Error('offline'));
  await taps(ENTRANCE);
  expect(isSeen(ENTRANCE)).toBe(false);
  await game.sees(ENTRANCE);
});

// The feature's `when` condition asks for `android`, so the entrance isn't placed here.
test('only players on Android have the shop', async () => {
  await entersInWeChat(game, 'ios');
  expect(isSeen(ENTRANCE)).toBe(false);
});
