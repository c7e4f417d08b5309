/*
 * Plays one player through offers, platform gifts, prize chests and cash desks, against a test
 * server and with the real dialogs. The setup leaves a paid package and a won game behind, and
 * `atTheStart` takes the dialogs these bring before the first test runs. The tests go on with the
 * same game, wallet and manager, so what one leaves behind can reach the next. They compare the
 * screen and the toasts with what the server holds.
 */
import { expect, test, vi } from 'vitest';
import { reports } from '#core/analytics/analytics';
import { getEnvConfig } from '#core/environment/data-env';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { setBaseConfig } from '#core/switches/base-config';
import { pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { EAccountPlatform } from '#messages/pay';
import { C2LS_CheckPassGameGift, ChooseGift, LS2C_GetChooseGiftList_Ack, PlatformGiftInfoPb } from '#messages/shop';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { holdNextRequest, loseAnswers, playing, watchLimits } from '#testing';
import { openDialog, PopManagerNew, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { hangFiles } from '../../testing/hold-files';
import { Block } from '../block/block.api';
import { PaidGiftPackageDataManager } from './paid-gift-package-data-manager';

const game = await playing({
  controls: true,
  before(server, uid) {
    const { orders, gameEnded, players } = server;
    // On their first day players get no offers.
    players.change(uid, { registered: 0 });
    // A package that was paid while the game was closed.
    gameEnded.tell({ uid, kind: 'daily', won: true });
    // Settling the order without the client makes its goods late: the player finds them at the
    // next start.
    orders.settle(orders.create(uid, orders.sku(4001)!, EAccountPlatform.PlatformWx)!.id);
    // The first answer with the gift list is lost, too, so the start depends on the client asking
    // again.
    loseAnswers(C2LS_CheckPassGameGift);
  },
});
const { server, uid, open, taps, sees, isSeen, toasts, sleeps, backToHall } = game;

const packages = PaidGiftPackageDataManager.instance;
const dialogs = PopManagerNew.instance;
const offers = server.store.table<{ day: number; end?: number }>('package-offers');
const chest = { itemId: ItemId.OptionalTreasure, preview: false };

/** Takes everything that pops up, and returns which dialogs those were. */
async function takesAll(): Promise<string[]> {
  const met: string[] = [];
  // Waits before each check, because the next dialog in the queue needs time to appear after the
  // last one closes.
  for (await pass(3); dialogs.hasAnyPop(); await pass(3)) {
    const { node } = game.shown(UiDialog);
    // The taps that finish each dialog. An item dialog with an active `prize` is left by tapping
    // that, any other by its confirm button. A dialog without an entry here makes the lookup
    // undefined, and the test fails.
    const ways: Record<string, string[]> = {
      'item-new-pop': [node.find('prize')?.active ? 'prize' : 'item-new-pop/confirm'],
      'dialog-optional-gift': ['choice-0', 'choice-1', 'choice-2', 'receive'],
      'dialog-package-receive': ['panel/claim'],
    };
    // Notes only the last step, so that a dialog counts once: the chest takes four taps but adds
    // just `receive`.
    met.push(...ways[node.name]!.slice(-1));
    for (const step of ways[node.name]!) await taps(step);
  }
  return met;
}

/**
 * Goes by the items in the server's wallet. The id stands on both sides so that a failed
 * comparison names its item.
 */
function expectServersCounts(): void {
  for (const [id, count] of Object.entries(server.wallet.of(uid))) {
    expect([id, ItemDataManager.instance.getItemCount(Number(id))]).toEqual([id, count]);
  }
}

/**
 * Wins a game, which brings the next offer. The three days between two offers pass only in the server's record. If
 * they really passed, the player would come back from a week away, and be welcomed in the middle of a test.
 */
async function winsAnOffer(): Promise<void> {
  // Needs an earlier offer on record. One made on day 10 then reads as day 7, so the next is due.
  offers.update(uid, (last) => ({ ...last!, day: last!.day - 3 }));
  server.gameEnded.tell({ uid, kind: 'daily', won: true });
  // `checkPassPackageData` returns at once while a package with a `skuId` is held, so the old one
  // has to go first.
  packages.passPackageData = undefined;
  await packages.checkPassPackageData();
}

// Takes all that has popped up by itself at the start, before any test opens something.
const atTheStart = await takesAll();

test('late goods, their chest and the gift are each shown once at the start, even if their list was lost at first', () => {
  const times = (way: string) => atTheStart.filter((each) => each === way).length;
  // The lost answer must neither drop the gift nor bring it twice.
  expect(['prize', 'receive', 'panel/claim'].map(times)).toEqual([1, 1, 1]);
  // Coins, prop cards and the random prize; three picks; the gift.
  expect(times('item-new-pop/confirm')).toBeGreaterThanOrEqual(7);
  expectServersCounts();
});

test('a gift is shown once however often the offers change, and comes again until it is claimed', async () => {
  const items = server.wallet.show([{ id: ItemId.PlanetCoin, count: 5 }]);
  packages.platformGifts = ['甲', '乙', '丙'].map((title) => new PlatformGiftInfoPb({ title, items }));
  // Both events point to the same three gifts, and none may be queued twice.
  for (let times = 0; times < 2; times++) packages.event.passPackageDataUpdate.emit();
  await sees('甲');
  for (const each of ['panel/claim', 'item-new-pop/confirm']) await taps(each);
  await sees('丙');
  // Closing without claiming keeps 丙 in the list. It must stay away for now, and come back with
  // the return to the hall.
  await taps('panel/close');
  await sees('乙');
  await taps('panel/claim');
  expect(await takesAll()).toEqual(['item-new-pop/confirm']);
  await backToHall();
  await sees('丙');
  expect(await takesAll()).toEqual(['panel/claim', 'item-new-pop/confirm']);
});

test('a player cannot leave or pay twice while buying a package, and can buy it again after cancelling', async () => {
  const app = playIn(Platform.ks);
  const actions: unknown[] = [];
  // Replaces the reports, and keeps the action numbers of packages alone.
  vi.spyOn(reports, 'add').mockImplementation(({ name, properties }) => {
    if (name === 'package_6') actions.push(properties.action);
  });
  setBaseConfig({ report: { [getEnvConfig().reportPrefix!]: true } });
  await winsAnOffer();
  // The first payment fails, as when the player cancels. The second stays open until `tellsLate`.
  app.till.ends.push({ error: { code: -1 } }, 'late');
  await taps('buy');
  await pass(2);
  toasts.length = 0;
  // The first tap begins the payment. The second one and the attempt to leave each get the same
  // toast.
  for (const each of ['buy', 'buy', 'offer/close']) await taps(each);
  expect(toasts).toEqual(['正在购买中，请稍后', '正在购买中，请稍后']);

  await app.till.tellsLate();
  await until(() => expect(toasts).toContain('购买成功'));
  expect(await takesAll()).toContain('receive');
  // Shown, bought, closed, picked: the cancelled payment leaves no action, and the picks come last
  // because the chest is taken after the package has closed.
  expect([actions, isSeen('礼包')]).toEqual([[1, 3, 2, 4], false]);
  expectServersCounts();
});

test('the limited-time package is offered once a run, and its entrance disappears when the offer ends', async () => {
  await winsAnOffer();
  await sees('限时礼包');
  await taps('offer/close');
  // The manager still holds the package, so this returns before it asks the server or opens a
  // dialog.
  await packages.checkPassPackageData();
  expect(dialogs.hasAnyPop()).toBe(false);
  // The entrance shows the time left, and a tap opens the offer again, so the dialog is open while
  // the offer runs out.
  await taps('23时59分后失效');
  await sleeps(24);
  await sees('优惠失效时间：活动已结束');
  await pass(2.1);
  expect(isSeen('礼包')).toBe(false);
});

test('an offer after a won game reaches the hall even if its answer was lost', async () => {
  loseAnswers(C2LS_CheckPassGameGift);
  await winsAnOffer();
  // The check ended without an offer, so the entrance can come only from a repeated request, whose
  // answer sends the update event.
  expect(isSeen('礼包')).toBe(false);
  await sees('礼包');
});

test('nothing is offered while players cannot pay', async () => {
  await game.switches({ pay_open_by_client_ver: false });
  await winsAnOffer();
  expect(dialogs.hasAnyPop()).toBe(false);
  // `checkPassPackageData` stops while payment is closed. This request goes past that check and
  // fetches the package, so it is the switch that keeps the entrance hidden.
  await packages.reqGetPassGameGiftInfo();
  await pass(2);
  expect(isSeen('礼包')).toBe(false);
  await game.switches({ pay_open_by_client_ver: true });
  await sees('礼包');
});

test('a player can leave the chest only after picking, and without a claim only after six reminders', async () => {
  await open(ResConfig.optionalGift, chest);
  // The first two taps come before any pick and bring the first two toasts. After three picks
  // `choice-3` is refused, and giving up `choice-1` makes room for it.
  for (const each of [
    'chest/close',
    'receive',
    'choice-0',
    'choice-1',
    'choice-2',
    'choice-3',
    'choice-1',
    'choice-3',
  ]) {
    await taps(each);
  }
  // `splice(0)` also empties the list, so the reminders below are counted from none.
  expect(toasts.splice(0)).toEqual(['请选择3个奖励', '请选择3个奖励', '最多选择3个奖励']);
  for (let times = 0; times < 7; times++) {
    await pass(1.1);
    await taps('chest/close');
  }
  expect([toasts, dialogs.hasAnyPop()]).toEqual([Array(6).fill('请点击奖励按钮领取奖励'), false]);
});

test('a player picks all gifts of a short list, and can leave after a refused claim', async () => {
  // Two gifts are fewer than the usual three picks, so both together must be enough for a claim.
  const gifts = [1, 2].map((id) => new ChooseGift({ id, items: server.wallet.show([{ id: ItemId.Diamond }]) }));
  vi.spyOn(packages, 'reqGetGiftList').mockResolvedValueOnce(new LS2C_GetChooseGiftList_Ack({ gifts }));
  await open(ResConfig.optionalGift, chest);
  // After the refusal a single tap on close is enough, without the six reminders.
  for (const each of ['choice-0', 'choice-1', 'receive', 'chest/close']) await taps(each);
  expect([toasts, dialogs.hasAnyPop()]).toEqual([['选择奖励失败 code:0'], false]);
});

test('the player gets the picked gifts even if the answer is lost', async () => {
  server.wallet.grant(uid, [{ id: ItemId.OptionalTreasure }]);
  await open(ResConfig.optionalGift, chest);
  for (const each of ['choice-0', 'choice-1', 'choice-3']) await taps(each);
  // The server carries out the claim and only its reply is cut, so the chest is spent before the
  // client knows it.
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  for (const each of ['receive', 'chest/close']) await taps(each);
  expect([server.wallet.count(uid, ItemId.OptionalTreasure), dialogs.hasAnyPop()]).toEqual([0, false]);
  expectServersCounts();
  expect(use(Block)!.getHaveBlockList()).toEqual(server.blocks.of(uid).owned);
});

test('a chest whose dialog does not load at first opens as soon as it does', async () => {
  // Holds back the dialog's files until `mendLine` is called. The chest must then open without a
  // tap on 重试.
  const mendLine = hangFiles(/optional-gift/);
  await open(ResConfig.itemNewPop, { item_id: ItemId.OptionalTreasure, item_count: 1 });
  await taps('prize');
  await sees('重试');
  await pass(20);
  mendLine();
  await sees('choice-0');
  expect(isSeen('重试')).toBe(false);
});

test('a player with two chests who claims again while the server is slow opens only one', async () => {
  server.wallet.grant(uid, [{ id: ItemId.OptionalTreasure, count: 2 }]);
  await open(ResConfig.optionalGift, chest);
  for (const each of ['choice-0', 'choice-1', 'choice-3']) await taps(each);
  const runOut = watchLimits();
  // The first claim is held on its way until its time limit runs out. The second tap must not
  // spend the other chest: 2 - 1 = 1 is left, with one toast.
  const arrive = holdNextRequest();
  await taps('receive');
  await runOut();
  await taps('receive');
  arrive();
  await until(() => expect(toasts).toEqual(['领取奖励成功']));
  await takesAll();
  expect(server.wallet.count(uid, ItemId.OptionalTreasure)).toBe(1);
  expectServersCounts();
});

test.each(['weeklyCardPackage', 'packageReceive'] as const)(
  '%s with nothing to show closes without a toast',
  async (name) => {
    await open<object>(ResConfig[name]);
    expect([toasts, dialogs.hasAnyPop()]).toEqual([[], false]);
  },
);

test.each([{ status: 500 }, { reply: 'never' } as const])('a chest without a list closes: %o', async (failure) => {
  server.failures.set({ [messagePaths.logic]: failure });
  openDialog(ResConfig.optionalGift, chest);
  // Long enough for the request without a reply to be given up, too.
  await pass(10.5);
  expect([toasts, dialogs.hasAnyPop()]).toEqual([['获取自选奖励失败'], false]);
});

test('a player can leave a package while the cash desk is silent, and buys it once when the desk answers at last', async () => {
  const app = playIn(Platform.ks);
  // Taken before `answers` replaces the call, so that `speak` can hand the order to the usual desk
  // later.
  const pays = app.api.requestGamePayment as (order: object) => void;
  let speak = () => {};
  app.answers({
    requestGamePayment(order: object) {
      speak = () => pays(order);
    },
  });
  await winsAnOffer();
  await taps('buy');
  // After 5 seconds closing is still refused with a toast. After 5 + 8 = 13 it is allowed, though
  // the desk hasn't answered.
  for (const seconds of [5, 8]) {
    expect(isSeen('offer')).toBe(true);
    await pass(seconds);
    await taps('offer/close');
  }
  await until(() => !isSeen('offer'));
  await taps('礼包');
  await sees('buy');
  speak();
  await until(() => expect(toasts).toEqual(['正在购买中，请稍后', '购买成功']));
  await until(() => !isSeen('offer'));
});

test('a package that was bought on another device disappears with the next tap', async () => {
  await winsAnOffer();
  // Only the server knows that the offer ended. The client still shows it until the refused order
  // makes it ask again.
  offers.update(uid, (offer) => ({ ...offer!, end: 0 }));
  await taps('buy');
  await until(() => !dialogs.hasAnyPop());
  await pass(1);
  expect([toasts, isSeen('礼包')]).toEqual([['创建订单失败'], false]);
});
