/*
 * Checks the daily packages, the first-purchase gift, both kinds of chest and the week card
 * against a whole test server. Most tests start from `customer`, which enters one player and wraps
 * winning, asking for the offer and buying. Games are reported and orders settled directly on the
 * server's services, while offers and claims go through messages as a client would send them. Time
 * passes when a test advances the server's clock, so the order of wins, checks and advances
 * decides what is on offer.
 */
import { expect, test } from 'vitest';
import { EAccountPlatform } from '#messages/pay';
import {
  C2LS_CheckPassGameGift,
  C2LS_ClaimChooseGift,
  C2LS_UaWeekCardAd,
  LS2C_CheckPassGameGift_Ack,
  LS2C_ClaimChooseGift_Ack,
  LS2C_UaWeekCardAd_Ack,
} from '#messages/shop';
import { ItemId } from '#schema/items';
import { randomChest } from '#schema/packages';
import { EReturnType } from '#schema/returning';
import { DAY, HOUR, SECOND } from '#schema/times';
import { TestPlayer, testServer } from '../../testing';

async function customer() {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  const { uid } = player;
  const { orders } = server;
  return {
    server,
    player,
    uid,
    plays: (won = true, kind: 'daily' | 'world' = 'daily') => server.gameEnded.tell({ uid, kind, won }),
    check: () => player.ask('logic', new C2LS_CheckPassGameGift(), LS2C_CheckPassGameGift_Ack),
    /** False when no order is made. */
    buys(id: number): boolean {
      // Settling at once plays the part of the host's payment, so true means that the order was
      // both made and paid.
      const order = orders.create(uid, orders.sku(id)!, EAccountPlatform.PlatformWx);
      return order !== undefined && orders.settle(order.id);
    },
  };
}

test('won daily games bring the packages in turn, from the second day on every third, each for a day and one purchase', async () => {
  const { server, plays, check, buys } = await customer();
  plays(false);
  plays(true, 'world');
  // A lost daily game and a won world game bring nothing, and a package that isn't running can't
  // be bought either.
  expect([(await check()).skuId, buys(4001)]).toEqual([0, false]);

  const offered: number[] = [];
  // Day 0 is the day of registration, whose win is passed over. The win on day 1 brings turn 0,
  // and the next offers need three more days each, so they fall on days 4, 7 and 10.
  for (let day = 0; day < 11; day++) {
    if (day > 0) server.clock.advance(DAY);
    plays();
    offered.push((await check()).skuId);
    // The package of day 1 ended exactly one day later, and the win on day 2 came too early to
    // bring another.
    if (day === 2) expect(buys(4001)).toBe(false);
  }
  // Day 10 is turn 3, and 3 % 3 is 0, so the round starts again with 4001.
  expect(offered).toEqual([0, 4001, 0, 0, 4002, 0, 0, 4003, 0, 0, 4001]);
  // Only the package whose turn it is can be bought. Its purchase sets the end to 0, which refuses
  // the second purchase and empties the offer on the same day.
  expect([buys(4002), buys(4001), buys(4001), (await check()).skuId]).toEqual([false, true, false, 0]);
});

test('nothing is offered in an app in which nobody can pay', async () => {
  const server = await testServer();
  const player = new TestPlayer(server);
  const { token, uid } = (await player.post<{ token: string; uid: number }>('/mibo/v1/user/login_xhs', { code: 'a' }))
    .data;
  // The login answers with a numeric uid, while the services key their tables by text.
  Object.assign(player, { token, uid: `${uid}` });
  server.clock.advance(DAY);
  server.gameEnded.tell({ uid: player.uid, kind: 'daily', won: true });
  // The day's advance, the daily win and the returner's type meet the other conditions, so that
  // only `canPay` can hold back the package and the card.
  server.returners.begin(player.uid, EReturnType.Advert30);
  const offer = await player.ask('logic', new C2LS_CheckPassGameGift(), LS2C_CheckPassGameGift_Ack);
  const card = await player.ask('logic', new C2LS_UaWeekCardAd({ isViewedAd: false }), LS2C_UaWeekCardAd_Ack);
  expect([offer.skuId, card.canBuy]).toEqual([0, false]);
});

test('the gift for a first purchase is granted at the next join, and listed once, or again when that was lost', async () => {
  const { server, player, uid, check, buys } = await customer();
  const gifts = async () => (await check()).platformGifts.length;
  const joins = () => player.post('/mibo/v1/game/join_game');
  await joins();
  buys(1002);
  // The purchase alone lists nothing, because the gift is granted by a join.
  expect(await gifts()).toBe(0);
  // The first round finds the gift granted and lists it twice within the ten seconds. The second
  // round joins after another purchase, but the stored time of the first listing keeps the gift
  // from being granted again.
  for (const listed of [1, 0]) {
    await joins();
    expect([await gifts(), await gifts()]).toEqual([listed, listed]);
    // The grace ends at exactly ten seconds, since the age must be less than `GRACE`.
    server.clock.advance(10 * SECOND);
    expect(await gifts()).toBe(0);
    buys(1002);
  }
  // One gift is 300 coins, so a second grant would show here as 600.
  expect(server.wallet.count(uid, ItemId.PlanetCoin)).toBe(300);
});

test('random chests open at once, about as their notice says', async () => {
  const { server, uid } = await customer();
  expect(randomChest.reduce((sum, { percent }) => sum + percent, 0)).toBe(100);
  const prizes = server.wallet.grant(uid, [{ id: ItemId.RandomTreasure, count: 500 }]);
  const tickets = prizes.filter(({ ItemId: id }) => id === ItemId.WorldMoveCard).length;
  // From 56 to 174 tickets pass. With independent draws at 23 percent the share strays by about
  // 0.02, so a tolerance of 0.12 hardly ever fails by chance.
  expect(Math.abs(tickets / 500 - 0.23)).toBeLessThan(0.12);
  expect(server.wallet.count(uid, ItemId.RandomTreasure)).toBe(0);
});

test('an optional chest pays three different picks, once', async () => {
  const { server, player, uid } = await customer();
  const claim = async (chooseGiftIds: number[], itemId = ItemId.OptionalTreasure) =>
    (await player.ask('logic', new C2LS_ClaimChooseGift({ itemId, chooseGiftIds }), LS2C_ClaimChooseGift_Ack)).items;
  server.wallet.grant(uid, [{ id: ItemId.OptionalTreasure }, { id: ItemId.AdCard }]);
  // Taken after the grant, so it holds the unopened chest, which every refused claim must leave in
  // place.
  const before = server.wallet.of(uid);
  for (const picks of [
    [1, 1, 2],
    [1, 2],
    [1, 2, 3, 3],
    [1, 2, 3, 4],
    [1, 2, 7],
  ])
    await claim(picks);
  // The picks are valid here and the player owns the item, so the refusal can only come from the
  // item not being an optional chest.
  await claim([1, 2, 3], ItemId.AdCard);
  expect(server.wallet.of(uid)).toEqual(before);

  expect(await claim([2, 4, 5])).toMatchObject([{ ItemId: ItemId.Diamond }, { ItemType: 3 }, { ItemCount: 200 }]);
  // The single chest is spent by now, so the same picks pay nothing.
  expect(await claim([2, 4, 5])).toEqual([]);
});

// Each row gives the returner's type, whether each video was watched, the hours that pass after
// the first, and whether the card is sold. The offer lasts 24 hours, so 23 still sells and 25
// doesn't, and the last row's second video must not start the day anew.
test.each([
  ['an ordinary returner who quits the video', EReturnType.Return30, [false], 0, false],
  ['a returner by advertisement who watched the first video', EReturnType.Advert30, [true, false], 0, false],
  ['a returner by advertisement who quit the first video', EReturnType.Advert30, [false], 23, true],
  ['a returner by advertisement who quits another a day later', EReturnType.Advert30, [false, false], 25, false],
])('the week card, for %s', async (_, type, videos, hours, isSold) => {
  const { server, player, uid, buys } = await customer();
  server.returners.begin(uid, type);
  for (const [index, isViewedAd] of videos.entries()) {
    await player.ask('logic', new C2LS_UaWeekCardAd({ isViewedAd }), LS2C_UaWeekCardAd_Ack);
    if (index === 0) server.clock.advance(hours * HOUR);
  }
  // The second purchase fails in each row, either for want of an offer or because the card was
  // already bought. Time without videos must follow from the sale alone.
  expect([buys(1003), buys(1003), server.adFree.of(uid).end > server.clock.seconds]).toEqual([isSold, false, isSold]);
});
