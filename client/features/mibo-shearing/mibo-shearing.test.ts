/*
 * Plays the hunt in the client against a test server, from the guiding hand to the end of one hunt
 * and the start of the next. The main concern is that the client's goods and pen agree with the
 * server's, even if an answer is late or lost, or the player closes a dialog too early. Failures
 * are set just before the tap that should meet them. Many tests end with the same comparison of
 * the client's counts and the server's wallet.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { getUserData } from '#core/save/save';
import { answers, pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { sleepsDays } from '#live/testing';
import { C2LS_Shearing, LS2C_Shearing_Ack } from '#messages/seasonal-shearing';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { TestPlayer } from '../../../server/testing';
import { MiboShearingDataManager } from './mibo-shearing-data-manager';
import { MiboShearingMain } from './pen/mibo-shearing-main';
import { MiboShearingMiboItem } from './pen/mibo-shearing-mibo-item';
import { cutsLeft, huntDay, opensPen, shears, tapsWool } from './testing';

const game = await playing({ ...huntDay, controls: true });
const { server, uid, sees, isSeen, does, toasts } = game;
const goods = [ItemId.Scissors, ItemId.PlanetCoin, ItemId.AdCard];
const GUIDE = '快去参与新活动吧！';

/** Taps on wool, and doesn't wait for the cut. */
const snips = ([mibo, block]: readonly number[]) =>
  game.shown(MiboShearingMain).node.getAllBelow(MiboShearingMiboItem)[mibo!]!.wool[block!]!.click();

/**
 * Call this when no answer is on its way. Until a cut is booked, the client's counts lag behind
 * the wallet.
 */
function expectGoodsOfServer(): void {
  const counts = goods.map((id) => ItemDataManager.instance.getItemCount(id));
  expect(counts).toEqual(goods.map((id) => server.wallet.count(uid, id)));
  // While the pen is open, its scissors plate must show the new number too, and not just the
  // stored count.
  if (isSeen('scissors')) expect(isSeen(`${counts[0]}`)).toBe(true);
}

test('the hand points at the entrance once, when the player comes back to the hall and it has loaded', async () => {
  await game.backToHall();
  await sees(GUIDE);
  // The act marks the guide as seen before it shows the hand, so this return must not bring it
  // again. The two seconds give a wrong hand time to appear.
  await game.backToHall();
  await pass(2);
  expect([isSeen(GUIDE), MiboShearingDataManager.instance.checkHaveGuide()]).toEqual([false, true]);
});

test('only one cut runs at a time, and no wool is cut twice', async () => {
  await does('寻宝节');
  const [first, second] = cutsLeft(game, 4);
  // The third tap goes to another mibo, and after index 5 to index 0. It shows that a cut on its
  // way blocks the whole pen and not just its own mibo.
  for (const cut of [first!, second!, [(first![0] + 1) % 6, 0]]) snips(cut);
  await answers();
  await tapsWool(game, first!);
  expect(toasts).toEqual(['正在剪咪波毛，请稍后', '正在剪咪波毛，请稍后！', '已经剪过了']);
  // Of the four taps just the first reaches the server, so one pair of scissors is gone.
  expect(server.wallet.count(uid, ItemId.Scissors)).toBe(49);
});

test.each([
  ['while the scissors are at work', 0.3],
  ['before the answer', undefined],
])('a player who closes the pen %s still sees what the cut has won', async (_, seconds) => {
  await opensPen(game);
  const pen = game.shown(MiboShearingMain);
  snips(cutsLeft(game, 1)[0]!);
  if (seconds) {
    // The cut is answered by now and its rewards are owed, but the effect still runs. Closing the
    // pen must then hand them over. Without the wait nothing is owed yet when the pen closes.
    await pass(seconds);
    // Fresh counts from the server already contain the cut's rewards. Showing these later must not
    // add them again.
    await ItemDataManager.instance.reqItems();
  }
  pen.close();
  await sees('x50');
  await does('confirm');
  // One confirmation is enough. A second dialog would mean that the rewards were handed over
  // twice.
  expect(isSeen('x50')).toBe(false);
  expectGoodsOfServer();
});

test('after a lost answer the player sees the pen and goods that the server has', async () => {
  await opensPen(game);
  const cut = cutsLeft(game, 1)[0]!;
  // The server makes the cut, but the client doesn't hear of it. Just one request fails, so the
  // reload that the doubt sets off gets through and removes the wool.
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  await tapsWool(game, cut);
  await pass(1);
  expect(isSeen(`mibo-${cut[0]}/wool-${cut[1]}`)).toBe(false);
  expectGoodsOfServer();
});

test('a cut that fails while the previous one is shown doesn’t count the previous one’s coins twice', async () => {
  await opensPen(game);
  const [first, second] = cutsLeft(game, 1);
  snips(first!);
  await answers();
  // The first cut is booked but not confirmed yet. The second one's failure reloads the pen in
  // between.
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  snips(second!);
  await does('confirm');
  expectGoodsOfServer();
});

test('a pen that is opened again before a slow cut is answered shows that cut', async () => {
  await opensPen(game);
  const cut = cutsLeft(game, 4)[0]!;
  // The new pen's request waits in the data manager until this cut is answered. Otherwise it could
  // bring back wool that is already cut.
  server.failures.set({ [messagePaths.logic]: { delay: 0.3 * SECOND, times: 1 } });
  snips(cut);
  game.shown(MiboShearingMain).close();
  await opensPen(game);
  expect(isSeen(`mibo-${cut[0]}/wool-${cut[1]}`)).toBe(false);
  expectGoodsOfServer();
});

test('the stage’s last reward brings one new pen', async () => {
  await opensPen(game);
  await shears(game, cutsLeft(game, 2, 4));
  await sees('第2阶段');
  // Covers the slide of one second and the load after it, and would leave time for a second change
  // of stage to show.
  await pass(2);
  const pen = game.shown(MiboShearingMain);
  // Six mibos with six blocks each make 36. An old pen left behind would add its own wool to the
  // number.
  expect(
    pen.node.getAllBelow(MiboShearingMiboItem).flatMap(({ wool }) => wool.filter(({ node }) => node.active)),
  ).toHaveLength(36);
  expect([pen.gotContainer.children, pen.rewardPlaces.map(({ active }) => active)]).toEqual([[], [true, true, true]]);
  expectGoodsOfServer();
});

test('after a cut on another device the player sees the pen and goods that the server has', async () => {
  await opensPen(game);
  const [index, blockId] = cutsLeft(game, 1)[0]!;
  // With the same token the server takes this second client for the same player, while the game on
  // the screen learns nothing of its cut.
  const elsewhere = Object.assign(new TestPlayer(server), { token: getUserData().token });
  await elsewhere.ask('logic', new C2LS_Shearing({ index, blockId }), LS2C_Shearing_Ack);
  // The block still has wool on this screen. The server refuses the cut, and the refusal makes the
  // pen reload.
  await tapsWool(game, [index!, blockId!]);
  await pass(1);
  expect(isSeen(`mibo-${index}/wool-${blockId}`)).toBe(false);
  expectGoodsOfServer();
});

test('without scissors nothing is cut, and a pen that fails to load closes', async () => {
  // Takes the whole stock, so the client itself refuses the cut below and sends nothing.
  server.wallet.pay(uid, { id: ItemId.Scissors, count: server.wallet.count(uid, ItemId.Scissors) });
  await opensPen(game);
  await tapsWool(game, [0, 0]);
  await does('screen/back');
  server.failures.set({ [messagePaths.logic]: { status: 500 } });
  await game.taps('寻宝节');
  await pass(1);
  expect([toasts, isSeen('scissors')]).toEqual([['剪刀数量不足', '活动数据请求失败'], false]);
});

test('a player who closes the package during the payment still gets the scissors', async () => {
  const app = playIn(Platform.wx, {
    getDeviceInfo: { platform: 'android' },
    getSystemInfoSync: { platform: 'android' },
  });
  // The payment's result comes after the dialog is gone, when `tellsLate` is called.
  app.till.ends.push('late');
  await opensPen(game);
  const before = server.wallet.count(uid, ItemId.Scissors);
  await does('剪刀礼包', '6元');
  game.shown(UiDialog).close();
  await app.till.tellsLate();
  await sees('x20');
  await does('confirm');
  expect(server.wallet.count(uid, ItemId.Scissors)).toBe(before + 20);
  expectGoodsOfServer();
});

test('the hunt ends and the next one begins without a reload, with a fresh pen and the guide', async () => {
  await opensPen(game);
  await sleepsDays(game, 7);
  // In a pen that is still open, a toast tells why nothing is cut.
  await tapsWool(game, cutsLeft(game, 1)[0]!);
  // The end of the hunt doesn't close the pen. The check for an open hunt comes before the one for
  // scissors, so this toast wins.
  expect([toasts.at(-1), isSeen('scissors')]).toEqual(['活动已结束', true]);
  await does('screen/back');
  await pass(12);
  expect(isSeen('寻宝节')).toBe(false);
  await sleepsDays(game, 48);
  // The hand is there for some seconds only. After a longer sleep it could be gone.
  await game.sleeps(24);
  await sees(GUIDE);
  await pass(12);
  await does('寻宝节');
  expect([isSeen('第1阶段'), cutsLeft(game, 1, 2, 4).length]).toEqual([true, 14]);
  expectGoodsOfServer();
});

test('the package is sold once a day', async () => {
  await opensPen(game);
  const before = server.wallet.count(uid, ItemId.Scissors);
  await does('剪刀礼包', '6元');
  // The old price stands in the package dialog, so its absence shows that the dialog has closed.
  expect([toasts, isSeen('30元')]).toEqual([['购买成功'], false]);
  await does('item-new-pop/confirm');
  expectGoodsOfServer();
  await does('剪刀礼包', '6元');
  // The second try adds a toast but no scissors, so the gain stays at 20.
  expect([server.wallet.count(uid, ItemId.Scissors), toasts.length]).toEqual([before + 20, 2]);
});
