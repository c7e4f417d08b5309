/*
 * These tests check the shop through client messages and compare the wallet's balances afterwards.
 * The customer helper enters one player on a fresh server and returns shortcuts for counting items
 * and for the two steps of a video, start and claim. Days and the repeat window of exchanges are
 * passed by advancing the server's clock.
 */
import { expect, test } from 'vitest';
import { EAccountPlatform } from '#messages/pay';
import {
  C2LS_Exchange,
  C2PS_ClaimCoin,
  C2PS_ClaimCoinStart,
  C2PS_Exchange,
  C2PS_GetFreeCoin,
  LS2C_Exchange_Ack,
  PS2C_ClaimCoinAck,
  PS2C_ClaimCoinStartAck,
  PS2C_Exchange_Ack,
  PS2C_GetFreeCoin_Ack,
} from '#messages/shop';
import { ItemId } from '#schema/items';
import { DAY, SECOND } from '#schema/times';
import { coins, diamonds } from '../../services/gifts';
import { TestPlayer, testServer } from '../../testing';

async function customer() {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  const count = (id: ItemId) => server.wallet.count(player.uid, id);
  const start = () => player.ask('planet', new C2PS_ClaimCoinStart(), PS2C_ClaimCoinStartAck);
  // Another player can be named as the one who claims, to try a token that isn't theirs.
  const claim = (adToken: string, who = player) =>
    who.ask('planet', new C2PS_ClaimCoin({ adToken }), PS2C_ClaimCoinAck);
  return { server, player, uid: player.uid, count, start, claim };
}

test('the free coins come once, and a token pays its own player once', async () => {
  const { server, player, count, start, claim } = await customer();
  const free = () => player.ask('planet', new C2PS_GetFreeCoin(), PS2C_GetFreeCoin_Ack);
  expect(await free()).toMatchObject({ CoinCount: 500, AddCoinCount: 500 });
  expect((await free()).code).toBe(PS2C_GetFreeCoin_Ack.AckCode.AlreadyClaimed);

  const { ErrToken } = PS2C_ClaimCoinAck.AckCode;
  // Before the first start the player has neither an open nor a paid token, so no string can
  // match.
  expect((await claim('')).code).toBe(ErrToken);
  const { adToken } = await start();
  expect((await claim(adToken, await TestPlayer.enter(server, 'other12345'))).code).toBe(ErrToken);
  const first = await claim(adToken);
  // The token paid last gets the same answer again, with the balance still at 700.
  expect(await claim(adToken)).toEqual(first);
  await claim((await start()).adToken);
  // The second video's token has taken the place of the first as the last one paid, so the first
  // is now unknown.
  expect((await claim(adToken)).code).toBe(ErrToken);
  // 500 as the gift and 200 for each of two videos.
  expect(count(ItemId.PlanetCoin)).toBe(900);
});

test('videos pay five times a day, and not to the rich', async () => {
  const { server, uid, count, start, claim } = await customer();
  for (let video = 0; video < 5; video++) await claim((await start()).adToken);
  // Five videos at 200 make 1000 coins, and a sixth can't be started on the same day.
  expect([(await start()).code, count(ItemId.PlanetCoin)]).toEqual([PS2C_ClaimCoinStartAck.AckCode.UpToLimit, 1000]);

  server.clock.advance(DAY);
  const { adToken } = await start();
  // This brings the player to exactly 20,000, where the refusal begins. The token was fetched
  // before, so the claim has to check the balance again.
  server.wallet.grant(uid, [coins(19_000)]);
  expect((await claim(adToken)).code).toBe(PS2C_ClaimCoinAck.AckCode.TooManyCoins);
  expect((await start()).code).toBe(PS2C_ClaimCoinStartAck.AckCode.TooManyCoins);
});

test('an exchange takes its price in its own currency, within the limit of the day', async () => {
  const { server, player, uid, count } = await customer();
  const { AckCode } = LS2C_Exchange_Ack;
  const forDiamonds = async (id: number) =>
    AckCode[(await player.ask('logic', new C2LS_Exchange({ id }), LS2C_Exchange_Ack)).code];
  const forCoins = async (id: number) =>
    AckCode[(await player.ask('planet', new C2PS_Exchange({ id }), PS2C_Exchange_Ack)).code];
  server.wallet.grant(uid, [diamonds(25), coins(1000)]);

  // Entry 2 costs 60 diamonds and the player has 25. Entry 11 is priced in coins and entry 1 in
  // diamonds, so each fails when asked for in the other currency. Entry 99 doesn't exist.
  const answers = [await forDiamonds(2), await forDiamonds(11), await forCoins(1), await forDiamonds(99)];
  expect(answers).toEqual(['NotEnough', 'Fail', 'Fail', 'Fail']);
  // Ten diamonds become 1000 coins, which leaves 15 diamonds and 2000 coins for what follows.
  await forDiamonds(1);
  for (const code of ['Success', 'Success', 'Success', 'Limit']) {
    // The network may deliver a request twice. It counts once, also when the thing is sold out afterwards.
    for (const _ of [1, 2]) expect(await forCoins(11)).toBe(code);
    // One full second ends the repeat window, so the next round is a new purchase.
    server.clock.advance(SECOND);
  }
  server.clock.advance(DAY);
  expect(await forCoins(11)).toBe('Success');
  // Four mushrooms at 500 coins used up the 2000.
  expect([ItemId.Diamond, ItemId.PlanetCoin, ItemId.Mushroom].map(count)).toEqual([15, 0, 4]);
});

test('the times of cards add up', async () => {
  const { server, uid } = await customer();
  const { orders, adFree, clock } = server;
  for (const id of [1001, 1002]) orders.settle(orders.create(uid, orders.sku(id)!, EAccountPlatform.PlatformWx)!.id);
  // A card of 30 days and one of 7 give 37. Rounding absorbs the little time that passes during
  // the test.
  expect(Math.round((adFree.of(uid).end - clock.seconds) / 86_400)).toBe(37);
});
