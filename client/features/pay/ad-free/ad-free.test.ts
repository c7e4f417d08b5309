/*
 * Tries the small payment that replaces a video, from the tick in the box to the grant, the
 * balance and the report, in the board's dialog and in the small games. `beforeEach` resets the
 * tick, the card and the reports but not the wallet, so tests that depend on diamonds call `has`
 * first. `offer` then opens the dialog, and `claims` taps its button, which pays or plays a video
 * as the box decides.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { PayState } from '#core/player/pay-state';
import { getTtMiniPaySelected, setTtMiniPaySelected } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { removeItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameMapOption, setBaseConfig } from '#core/switches/base-config';
import { Node, stage } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { PropType } from '#rules/operation';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Place } from '#ui/place';
import { diamonds } from '../../../../server/services/gifts';
import { StackCardPopCfg } from '../../stack-card/stack-card.api';
import type { AdFreeCommonBox } from '../pay.api';
import { PayDataMgr } from '../pay-data-mgr';

const { server, uid, toasts, open, taps, sees, isSeen } = await playing({ hall: false });
const report = vi.spyOn(analytics, 'reportTACommon');
const reported = (key: string) => report.mock.calls.flatMap(([each, told]) => (each === key ? [told] : []));
const balance = () => server.wallet.count(uid, ItemId.Diamond);

beforeEach(async () => {
  await PayDataMgr.instance.reqCardList();
  // 1 is ticked, so a test starts with a player who has chosen to pay.
  await setTtMiniPaySelected(1);
  PayState.instance.adFree = false;
  setBaseConfig({});
  report.mockClear();
});

async function has(count: number): Promise<void> {
  // Spends whatever is left, so that the balance becomes exactly `count`. The client's items are
  // loaded again afterwards, because these changes happen on the server.
  server.wallet.pay(uid, diamonds(balance()));
  server.wallet.grant(uid, [diamonds(count)]);
  await ItemDataManager.instance.reqItems();
}

/** Opens an offer, and returns the calls of its grant: `[true]` for a payment, `[]` for a video. */
async function offer(popType: PropType.remove | PropType.relive = PropType.remove) {
  const freeCallBack = vi.fn();
  await open(ResConfig.getPropPop, { popType, freeCallBack });
  // This is the mock's live list, so grants made after the return show up in it.
  return freeCallBack.mock.calls;
}

async function claims(): Promise<void> {
  await pass(5);
  await taps('claim');
}

test('a player who ticks the box pays diamonds, one who unticks it watches a video, and one with too few pays nothing', async () => {
  await has(19);
  const grants = await offer(PropType.relive);
  await taps('免广告');
  await claims();
  // The tap unticked the box, so a video played: a grant without arguments, and all 19 diamonds
  // are left.
  expect([grants, getTtMiniPaySelected(), balance()]).toEqual([[[]], 2, 19]);
  await taps('免广告');
  await claims();
  // With the box ticked again, the payment takes 10 of the 19.
  expect([grants, balance(), isSeen('9')]).toEqual([[[], [true]], 9, true]);
  await claims();
  // 9 are fewer than 10, so there is a toast and the shop, but no grant. The reports below don't
  // list this attempt, as `charge` reports nothing when `pay` gives `undefined`.
  expect([grants.length, balance(), toasts]).toEqual([2, 9, ['钻石不足！']]);
  expect(PopManagerNew.instance.isPopExist(ResConfig.dialogPlanetCoinShop)).toBe(true);
  expect(reported('diamond_cost')).toEqual([{ action: 2 }, { action: 1 }, { action: 3, desc: '复活', type: 0 }]);
});

test('a player whose payment got no answer does not pay again, even with the last diamonds in Douyin', async () => {
  const app = playIn(Platform.tt);
  await has(10);
  await offer();
  await pass(5);
  // The server takes the 10 diamonds, but its reply is lost.
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  await taps('claim');
  expect([balance(), toasts]).toEqual([0, ['网络异常，请稍后再试']]);

  await taps('refuse');
  // Now the client knows of 0 diamonds, too, where Douyin's own payment could step in. The earlier
  // payment has to count instead, so neither of Douyin's calls may happen.
  await ItemDataManager.instance.reqItems();
  const grants = await offer();
  await claims();
  expect([grants, balance(), app.calls('requestGamePayment'), app.calls('openAwemeCustomerService')]).toEqual([
    [[true]],
    0,
    [],
    [],
  ]);
});

test.each([
  ['android', 'requestGamePayment', { goodType: 2, orderAmount: 100, goodName: '小额支付 10 钻' }, { errCode: -1 }],
  ['ios', 'openAwemeCustomerService', { currencyType: 'DIAMOND_PROP', buyQuantity: 10 }, { errNo: -1 }],
])("Douyin's small payment on %s grants only for a plain yes", async (platform, call, fields, error) => {
  const app = playIn(Platform.tt, { getSystemInfoSync: { platform } });
  // One diamond short of the price, so Douyin's payment takes over.
  await has(9);
  const grants = await offer();
  // Only the first attempt fails and reports 4. The second is paid and reports 3, and the 9
  // diamonds stay because Douyin took the payment.
  app.till.ends.push({ error });
  await claims();
  expect(grants).toEqual([]);
  await claims();
  expect([grants, balance()]).toEqual([[[true]], 9]);
  expect(app.calls(call)).toMatchObject([fields, fields]);
  expect(reported('tt_diamond')).toEqual([4, 3].map((action) => ({ action, desc: '移除' })));
});

test('while the cash desk opens nothing can be tapped, and a later tap begins no second payment', async () => {
  // This never calls back, so the payment stays open behind the loading dialog.
  const app = playIn(Platform.tt, { openAwemeCustomerService: () => {} });
  await has(0);
  const grants = await offer();
  await claims();
  expect(PopManagerNew.instance.isPopExist(ResConfig.gameLoading)).toBe(true);
  await claims();
  expect([grants, app.calls('openAwemeCustomerService').length]).toEqual([[], 1]);
});

test.each([
  ['while payment is closed', () => Object.assign(PayState.instance, { canPay: false })],
  ['while a card removes the ads', () => Object.assign(PayState.instance, { adFree: true })],
  ['where a share is offered', () => setBaseConfig({ absent: GameMapOption.share })],
])('nobody pays %s', async (_, prepare) => {
  await has(50);
  prepare();
  const grants = await offer();
  await claims();
  // The box stays hidden although the setting is ticked, and the claim grants without a payment.
  expect([isSeen('免广告'), grants, balance()]).toEqual([false, [[]], 50]);
});

test('the hint comes with the fourth showing of the box, and then more seldom', async () => {
  // Unticked, since a ticked box wants no hint. With the stored mark removed below, the first
  // threshold is 3.
  await setTtMiniPaySelected(2);
  removeItem(STORAGEKEY.TTSmallPayment);
  PayState.instance.smallPayTriggersCount = 0;
  const hints: number[] = [];
  for (let showing = 1; showing <= 12; showing++) {
    await offer();
    // The tweens need 0.1 + 0.3 + 0.4 + 0.2 = 1 second until the bubble has its full size.
    await pass(1);
    if (isSeen('广告看烦了？ 开启跳过广告')) hints.push(showing);
    PopManagerNew.instance.closeAll();
  }
  // Showings 1 to 3 raise the count to 3, so the fourth brings the hint and sets the count to 0.
  // With a threshold of 5 to 7 the next comes at the 10th to 12th, and a third no sooner than the
  // 16th.
  expect(hints).toEqual([4, expect.toBeOneOf([10, 11, 12])]);
});

test("the small games' box names the button's picture, and grants by its own call", async () => {
  await has(10);
  let box: AdFreeCommonBox | undefined;
  const host = {
    seat(seated: AdFreeCommonBox) {
      box = seated;
    },
    follow: vi.fn(),
  };
  stage.root
    .addChild(new Node({ x: 375, y: 667 }))
    .add(Place<'pay/ad-free-common'>, { at: 'pay/ad-free-common', host });
  const grant = vi.fn();
  // The box hands itself over through `seat` when it starts, so it isn't there at once.
  await until(() => expect(box).toBeDefined());
  await box!.init(false, grant, '提示', 3);
  await sees('免广告');
  expect([host.follow.mock.lastCall, box!.getPaySelected()]).toEqual([[true, 'pay/diamond'], true]);
  // `getPaySelected` returns true as soon as the payment begins, and the grant follows with the
  // answer.
  await answers();
  expect([grant.mock.calls.length, balance()]).toEqual([1, 0]);
  expect(reported('diamond_cost')).toEqual([{ action: 3, desc: '提示', type: 3 }]);

  await taps('免广告');
  expect(host.follow.mock.lastCall).toEqual([true, 'rewardIcon/reward_video_block']);
  PayState.instance.adFree = true;
  // `init` picks the usual picture anew, so the card's icon replaces the video's even though the
  // box is hidden.
  await box!.init(false, grant, '提示', 3);
  expect(host.follow.mock.lastCall).toEqual([false, 'rewardIcon/vip-icon']);
});

test("a small game's offer is paid only once, even if the first answer is lost", async () => {
  await has(25);
  const reviveFunc = vi.fn();
  await open(StackCardPopCfg.stackCardRevive, { closeFunc() {}, reviveFunc });
  await sees('免广告');
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  // The first claim costs 10 of the 25 but reports 4, as its answer is lost. The second settles
  // the same payment, so 15 remain and the revival comes once.
  for (const _ of [1, 2]) await claims();
  expect([reviveFunc.mock.calls.length, balance()]).toEqual([1, 15]);
  expect(reported('diamond_cost')).toMatchObject([4, 3].map((action) => ({ action, type: 4 })));
});
