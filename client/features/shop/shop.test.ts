/*
 * Plays the store against a test server, mostly by taps on its words, and compares what the player
 * sees with what the server's wallet holds. One player goes through the whole run: coins,
 * diamonds, used-up limits and the clock carry over from test to test, so the order of the tests
 * matters and many expected numbers come from earlier ones. Lost, late and refused answers are
 * staged with server.failures, holdNextAnswer and holdNextRequest, to show that nothing is paid
 * twice or forgotten.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { PayState } from '#core/player/pay-state';
import { ResConfig } from '#core/res-config';
import { getDayEndTime } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { Node, stage } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { EAccountPlatform } from '#messages/pay';
import { C2PS_Exchange, EDiamondCostType, PS2C_Exchange_Ack } from '#messages/shop';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, holdNextRequest, playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { counter } from '#ui/kit';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { TestPlayer } from '../../../server/testing';
import { Pay } from '../pay/pay.api';
import { DialogPlanetCoinCollected } from './collect/dialog-planet-coin-collected';
import { Shop, StorePage } from './shop.api';
import { DialogPlanetCoinShop } from './store/dialog-planet-coin-shop';

const game = await playing({ controls: true, activities: ['rally'] });
const { server, uid, open, taps, sees, isSeen, shown, texts, toasts, sleeps } = game;

const { PlanetCoin, Diamond, Mushroom } = ItemId;
const store = ResConfig.dialogPlanetCoinShop;
const shop = use(Shop)!;
const owned = (id: ItemId) => server.wallet.count(uid, id);
const page = () => shown(DialogPlanetCoinShop).multiTab.tabIndex;

/** Gives the player exactly this much. */
function has(id: ItemId, count: number): void {
  // Pays away whatever is there and then grants the wanted count: from 700 to 10 means paying 700
  // and granting 10. This changes the server's wallet directly, without a request from the client.
  server.wallet.pay(uid, { id, count: owned(id) });
  server.wallet.grant(uid, [{ id, count }]);
}

/** Takes the reward, and lets it fly to its counter. Expects that to show the server's count then. */
async function collects(id: ItemId): Promise<void> {
  await taps('item-new-pop/confirm');
  // The label gets its final number in finishCb, so it is compared after the flight's dialog has
  // gone.
  await until(() => expect(PopManagerNew.instance.isPopExist(ResConfig.collectCoinPop)).toBe(false));
  expect(shown(DialogPlanetCoinShop).purses[id]!.label.text).toBe(`${owned(id)}`);
}

// With a cut reply the server has paid the 500 coins, but the client hears of a failure. The
// second tap must then learn that they were claimed, show the count, and clear the red dot.
test('free coins are not lost together with their answer, and the jar goes on to videos', async () => {
  await open(store, { index: StorePage.PlanetCoins });
  server.failures.set({ [messagePaths.planet]: { reply: 'cut', times: 1 } });
  await taps('免费领取');
  await pass(2);
  await taps('免费领取');
  expect(toasts).toEqual(['请求领取免费星球币失败，请稍后再试', '已经领取过啦！']);
  await sees('(5/5)');
  expect(ItemDataManager.instance.getItemCount(PlanetCoin)).toBe(500);
  expect(RedDotManager.instance.getRedDotCount('game,shop')).toBe(0);
});

// A video pays 200 coins, so the wallet goes from 500 to 700 and then to 900, while the jar counts
// down from (5/5) to (3/5).
test('the jar stays usable after a quit video or a failed start; a watched video is paid once, whatever closes or gets lost', async () => {
  const app = playIn(Platform.wx);
  await open(store, { index: StorePage.PlanetCoins });
  server.failures.set({ [messagePaths.planet]: { status: 500, times: 1 } });
  app.videos.push('quit');
  // The first tap meets the status 500, the second gets as far as the video, which is quit.
  // Neither may pay, nor use up one of the day's videos.
  for (const toast of ['请求看广告失败，请稍后再试', '获取失败,请稍候重试']) {
    await taps('free');
    await until(() => expect(toasts).toContain(toast));
    await pass(2);
  }
  expect(owned(PlanetCoin)).toBe(500);
  await taps('free');
  await collects(PlanetCoin);
  expect([owned(PlanetCoin), isSeen('(4/5)')]).toEqual([700, true]);

  // This video stays open until closes() is called, which leaves time to close the store under it.
  app.videos.push('playing');
  await taps('free');
  await pass(1);
  PopManagerNew.instance.close(store);
  toasts.length = 0;
  server.failures.set({ [messagePaths.planet]: { reply: 'cut', times: 1 } });
  app.video.closes({ isEnded: true });
  await until(() => expect(toasts).toContain('请求看广告失败，请稍后再试'));

  // The player would quit another video, and get nothing.
  app.videos.push('quit');
  await open(store, { index: StorePage.PlanetCoins });
  // The video that was watched before is still owed. This tap must claim it without starting
  // another, since a quit video would pay nothing.
  await taps('free');
  await collects(PlanetCoin);
  expect([owned(PlanetCoin), isSeen('(3/5)')]).toEqual([900, true]);
});

test('no video begins for a player who has left the store meanwhile', async () => {
  await open(store, { index: StorePage.PlanetCoins });
  // Not awaited here, so that the store closes while the request to start is still under way.
  const claim = shop.claimCoinsByVideo(shown(DialogPlanetCoinShop), () => {});
  PopManagerNew.instance.close(store);
  await claim;
  await pass(2);
  expect(owned(PlanetCoin)).toBe(900);
});

// The held answer knows the count from before the purchase. If it simply replaced the client's
// count, the coins from entry-1 would vanish from the counter.
test('when the answer about the coins for a video is late, coins that were bought meanwhile stay', async () => {
  has(Diamond, 10);
  await open(store, { index: StorePage.PlanetCoins });
  await shop.claimCoinsByVideo(shown(DialogPlanetCoinShop), () => {});
  const arrive = holdNextAnswer(messagePaths.planet);
  // Time enough for the video to end and its claim to be sent; the answer to that claim is the one
  // being held.
  await pass(1.5);
  await taps('entry-1');
  await arrive();
  expect(ItemDataManager.instance.getItemCount(PlanetCoin)).toBe(owned(PlanetCoin));
});

test('when the videos of the day are used up the jar says so, until the next day', async () => {
  await open(store, { index: StorePage.PlanetCoins });
  // Two videos were used by the second test and one by the test before this, so two more use up
  // the five.
  for (let video = 0; video < 2; video++) {
    await shop.claimCoinsByVideo(shown(DialogPlanetCoinShop), () => {});
    await pass(1.5);
  }
  await taps('(0/5)');
  expect(toasts).toEqual(['今日次数已用尽，明日再来吧！']);
  await sleeps(24);
  await sees('(5/5)');
});

test('coins that arrive after the store was closed are shown all the same, but not during a game', async () => {
  await open(store, { index: StorePage.PlanetCoins });
  await taps('free');
  const arrive = holdNextAnswer(messagePaths.planet);
  await pass(1.5);
  PopManagerNew.instance.close(store);
  // A node with InPlay stands for a running game. The count is updated at once, but the reward's
  // dialog waits until the node is destroyed.
  const board = stage.root.addChild(new Node('board'));
  board.add(InPlay);
  await arrive();
  await pass(2);
  expect([ItemDataManager.instance.getItemCount(PlanetCoin), isSeen('item-new-pop')]).toEqual([
    owned(PlanetCoin),
    false,
  ]);
  board.destroy();
  await sees('x200');
});

// At ten diamonds for a yuan, 18 yuan buy 180, so the 198 include a bonus of 18. The wallet
// started at 0, so a second delivery would show in the sum.
test('diamonds that an app delivers are counted once, with their bonus', async () => {
  playIn(Platform.ks);
  has(Diamond, 0);
  await open(store, { index: StorePage.Cards });
  // The store was asked for the cards, but opens on the diamonds and doesn't show the cards' tab.
  expect([page(), isSeen('咪波咪波会员')]).toEqual([StorePage.Diamonds, false]);
  await taps('18元');
  await sees('x198');
  await collects(Diamond);
  expect([owned(Diamond), toasts, isSeen('订单查询中......')]).toEqual([198, ['订单已完成'], false]);
});

// The held answer was made when there were 198 diamonds, and the list that overtakes it has 258.
// The older number must not win just because it arrives last.
test('when the count of diamonds is late, diamonds that were listed meanwhile stay', async () => {
  const arrive = holdNextAnswer(messagePaths.logic);
  const coming = shop.reqGetDiamondInfo();
  await answers();
  server.wallet.grant(uid, [{ id: Diamond, count: 60 }]);
  await ItemDataManager.instance.reqItems();
  await arrive();
  await coming;
  expect(ItemDataManager.instance.getItemCount(Diamond)).toBe(owned(Diamond));
});

// The count that is fetched in between already includes the 5 mushrooms. Adding the exchange's 5
// to it would show 10.
test('mushrooms that were counted before the answer to their exchange are counted only once', async () => {
  has(Diamond, 220);
  await shop.reqGetExchangeShopInfo();
  const arrive = holdNextAnswer(messagePaths.logic);
  const exchange = shop.exchangeShop(shop.exchangeShopInfo!.items.find(({ id }) => id === 12)!);
  await answers();
  expect(await shop.reqGetMushroomInfo()).toBe(true);
  await arrive();
  expect([await exchange, owned(Mushroom)]).toEqual([true, 5]);
  await until(() => expect(ItemDataManager.instance.getItemCount(Mushroom)).toBe(5));
  // Clears away what this test bought, because a later test expects exactly 3 mushrooms after its
  // own purchases.
  has(Mushroom, 0);
  has(Diamond, 198);
});

test('diamonds fly on when the store is closed', async () => {
  await open(store);
  await taps('18元');
  await taps('item-new-pop/confirm');
  await until(() => expect(isSeen('crowd/picture')).toBe(true));
  PopManagerNew.instance.close(store);
  await until(() => expect(PopManagerNew.instance.hasAnyPop()).toBe(false));
  // The next test starts from these 198 diamonds, and expects 208 after it has bought ten.
  has(Diamond, 198);
});

test('the cheapest diamonds are sold once, and nothing is sold while payment is closed', async () => {
  await open(store);
  // While payment is closed the tap leaves no toast and no diamonds, which is why just two toasts
  // are expected at the end.
  PayState.instance.canPay = false;
  await taps('1元');
  PayState.instance.canPay = true;
  expect(owned(Diamond)).toBe(198);
  await taps('1元');
  await collects(Diamond);
  await taps('1元');
  expect([owned(Diamond), toasts]).toEqual([208, ['订单已完成', '限购次数已达上限～']]);
});

// Three purchases at 500 use up both the 1500 coins and the limit of the day. The 19 diamonds are
// too few for entry-12, so that tap turns the store to the diamonds.
test('mushrooms sell out until midnight; a player with too few diamonds is led to the page that sells them', async () => {
  has(PlanetCoin, 1500);
  has(Diamond, 19);
  await open(store);
  await taps('蘑菇商店');
  for (const price of ['500 (0/3)', '500 (1/3)', '500 (2/3)']) {
    await taps(price);
    await collects(Mushroom);
  }
  await taps('500 (3/3)');
  await taps('entry-12');
  await pass(0.5);
  // The first three toasts belong to the three purchases.
  expect(toasts.slice(3)).toEqual(['每日限购3次哦～', '钻石不足']);
  expect([page(), owned(Mushroom), ItemDataManager.instance.getItemCount(PlanetCoin)]).toEqual([
    StorePage.Diamonds,
    3,
    0,
  ]);
  await taps('蘑菇商店');
  // The limit ends at midnight, even if the first answers of the new day are lost.
  server.failures.set({ [messagePaths.logic]: { status: 500 } });
  await sleeps(24);
  await pass(4);
  // While the requests fail, the old list stays on the page; the new one appears as soon as the
  // server answers again.
  expect(isSeen('500 (3/3)')).toBe(true);
  server.failures.set({});
  await sees('500 (0/3)');
  // On the new day the server gives some planet coins, as thanks for the first purchase.
  await until(() => owned(PlanetCoin) > 0);
});

test('a purchase that reaches the server after midnight is counted in the new day', async () => {
  // sleeps counts in hours, so 0.001 leaves 3.6 seconds before the day ends.
  await sleeps(getDayEndTime() / 3600 - 0.001);
  has(PlanetCoin, 500);
  await open(store);
  await taps('蘑菇商店');
  const leaves = holdNextRequest();
  await taps('500 (0/3)');
  const { exchangeShopInfo } = shop;
  // A new object means that the list of the new day has been loaded. Then the held request may
  // leave, and the purchase must count as the first of that day, not be lost with the old list.
  await until(() => shop.exchangeShopInfo !== exchangeShopInfo, 8);
  leaves();
  await sees('500 (1/3)');
});

test('what was bought on another device is sold out after the next tap', async () => {
  has(PlanetCoin, 2000);
  await open(store);
  // This device hasn't heard of the purchase.
  use(Pay)!.getCommodityDataOnce(3001)!.boughtTimes = 0;
  // The first tap is refused by the server, since this was bought in an earlier test. From that
  // the client learns the limit, and it stops the second tap with another toast.
  for (const _ of [1, 2]) await taps('1元');
  await taps('蘑菇商店');
  await sees('500 (1/3)');
  // The same token makes this a second device of the same player.
  const elsewhere = Object.assign(new TestPlayer(server), { token: getUserData().token });
  const { id } = shop.exchangeShopInfo!.items.find(({ itemNum, limit }) => itemNum === 500 && limit === 3)!;
  // One purchase was already made in the test before, so two of these fill the limit of three. The
  // shop on this device still shows (1/3) until its own tap is refused.
  for (let times = 0; times < 3; times++) {
    await elsewhere.ask('planet', new C2PS_Exchange({ id }), PS2C_Exchange_Ack);
    // Without a pause the server would take it for a repeated request.
    await pass(1.1);
  }
  await taps('500 (1/3)');
  await taps('500 (3/3)');
  expect(toasts).toEqual(['创建订单失败', '限购次数已达上限～', '超过购买限制', '每日限购3次哦～']);
  expect(ItemDataManager.instance.getItemCount(PlanetCoin)).toBe(owned(PlanetCoin));
});

// The free jar doesn't depend on the list, so it is there while entry-1 is missing.
test('a page asks again for a list that did not load; an exchange whose answer is lost still reaches the counters', async () => {
  has(PlanetCoin, 0);
  await open(store);
  server.failures.set({ [messagePaths.logic]: { status: 500 } });
  await taps('兑换星球币');
  expect([isSeen('free'), isSeen('entry-1'), isSeen('(5/0)')]).toEqual([true, false, true]);
  server.failures.set({});
  // Leaving the page and coming back is what makes it ask for the list again.
  for (const each of ['钻石购买', '兑换星球币']) await taps(each);
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  await taps('entry-1');
  const { purses, loadNode } = shown(DialogPlanetCoinShop);
  // Of the 19 diamonds from the test of the mushrooms, 10 went into 1000 coins, so 9 are left. The
  // cover must be gone too, though the answer was lost.
  expect([purses[PlanetCoin]!.label.text, purses[Diamond]!.label.text, loadNode.active]).toEqual(['1000', '9', false]);
});

test('when the server never answers, the store is covered for only ten seconds', async () => {
  await open(store, { index: StorePage.PlanetCoins });
  // Set before the tap, so that the time limit of its request is among those that runOut lets
  // pass.
  const runOut = watchLimits();
  server.failures.set({ [messagePaths.logic]: { reply: 'never', times: 1 } });
  await taps('entry-1');
  const { loadNode } = shown(DialogPlanetCoinShop);
  expect(loadNode.active).toBe(true);
  await runOut();
  expect(loadNode.active).toBe(false);
});

test('diamonds are spent once for an order; only a lack of them opens the store', async () => {
  const { LoginAct, Exchange, MatchItem } = EDiamondCostType;
  const spends = (order: string, type: EDiamondCostType) => shop.consumeDiamond(order, type);
  // Order 7 is sent twice and succeeds twice, but costs its 3 diamonds once: 9 become 6. The order
  // for Exchange fails for another reason than a lack of diamonds, so it must not open the store.
  expect([await spends('7', LoginAct), await spends('7', LoginAct), await spends('8', Exchange)]).toEqual([
    true,
    true,
    false,
  ]);
  await answers();
  expect([ItemDataManager.instance.getItemCount(Diamond), PopManagerNew.instance.isPopExist(store)]).toEqual([
    6,
    false,
  ]);
  expect([await spends('9', MatchItem), PopManagerNew.instance.isPopExist(store)]).toEqual([false, true]);
  expect(toasts).toEqual(['未开放功能', '钻石不足']);
});

test('two orders that were paid meanwhile are both shown, and a card among them runs', async () => {
  has(Diamond, 0);
  const { orders } = server;
  // 3002 and 3004 bring 60 and 330 diamonds, together the 390 below; 1002 is the card, which has
  // no reward to confirm here.
  for (const id of [3002, 1002, 3004])
    orders.settle(orders.create(uid, orders.sku(id)!, EAccountPlatform.PlatformWx)!.id);
  await open(store);
  // The rewards wait in a queue, so the second comes into sight after the first is confirmed.
  for (const count of ['x60', 'x330']) {
    await sees(count);
    await taps('item-new-pop/confirm');
  }
  expect([ItemDataManager.instance.getItemCount(Diamond), PayState.instance.adFree]).toEqual([390, true]);

  shown(DialogPlanetCoinShop).multiTab.init(StorePage.Cards);
  await sees('生效时间：6天23时');
  await sleeps(7 * 24);
  await sees('已过期');
  // The page shows the end of the card by itself, but adFree is compared after the cards were
  // asked for again.
  await use(Pay)!.reqUserCardInfo();
  expect(PayState.instance.adFree).toBe(false);
});

// Eight days are played, one more than needed, so that a second opening on the following day would
// be noticed.
test('the store opens by itself once, on the seventh day on which the player comes', async () => {
  let openings = 0;
  for (let day = 0; day < 8; day++) {
    await sleeps(24);
    await use(Pay)!.reqCardList();
    await pass(2);
    openings += Number(PopManagerNew.instance.isPopExist(store));
    // Closes the store, and the welcome of a player who was away for a week.
    PopManagerNew.instance.closeAll();
  }
  expect(openings).toBe(1);
});

// A step is worth 10 coins and there are at most 100 steps: 250 coins make 25, 2000 stop at 100,
// and 7 are too few for one. Without a label to count on, nothing flies.
test.each([
  { amount: 250, label: 'text', steps: 25 },
  { amount: 2000, label: 'text', steps: 100 },
  { amount: 7, label: 'text', steps: 0 },
  { amount: 250, label: 'missing', steps: 0 },
])('a flight of $amount coins to the label $label ends, and blocks no taps', async ({ amount, label, steps }) => {
  ItemDataManager.instance.updateItem(PlanetCoin, 5000);
  const targetNode = counter(stage.root.addChild(new Node()), 'coin', '', { x: 200, y: 1200 }).node;
  const counts = new Set<string>();
  let ends = 0;
  const finishCb = () => ends++;
  await open(ResConfig.collectCoinPop, { targetNode, labelCompPath: label, coinPath: 'icon', amount, finishCb });
  const flight = shown(DialogPlanetCoinCollected);
  expect(flight.flyMgr?.node.children.length ?? 0).toBeLessThanOrEqual(steps);
  await taps('menu');
  expect(flight.isValid).toBe(true);
  while (flight.isValid) {
    // A Set keeps the order in which the numbers first appeared, so its last entry is the number
    // that the flight ended on.
    for (const count of texts(flight.node)) counts.add(count);
    await pass(1 / 30);
  }
  expect([ends, [...counts].at(-1)]).toEqual([1, label === 'text' ? '5000' : undefined]);
  // Before the end, the label may show no more than has landed. For 2000 coins that is 3000 + 10 ×
  // 100 = 4000, and the last number then jumps to 5000.
  for (const count of [...counts].slice(0, -1)) expect(Number(count)).toBeLessThanOrEqual(5000 - amount + 10 * steps);
});
