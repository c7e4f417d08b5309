/*
 * Tests what starts of a small guild game cost and what its wins pay. Each test has its own server
 * and a player with a known number of coins, so the expected sums follow from the price of 200.
 * Within a test the steps build on each other, because purse, clock and last game carry over.
 */
import { expect, test } from 'vitest';
import { PlanetGameType } from '#messages/planet-game';
import { ItemId, ItemType } from '#schema/items';
import { TestPlayer, testServer } from '../testing';
import { coins } from './gifts';
import { Starts } from './starts';

async function playerWith(count: number, isFree = () => false) {
  const server = await testServer();
  const starts = new Starts<{ isOwed?: boolean }>(server, PlanetGameType.Invalid, {
    isFree,
    // Gets the data kept from the last start, not that of the start being made.
    isOwed: ({ isOwed = false }) => isOwed,
  });
  const { uid } = await TestPlayer.enter(server);
  const purse = () => server.wallet.count(uid, ItemId.PlanetCoin);
  // Empties the purse first, so that the player holds exactly `count`, whatever a new player is
  // given.
  server.wallet.pay(uid, coins(purse()));
  server.wallet.grant(uid, [coins(count)]);
  return { server, starts, uid, purse };
}

test('a second start is free for 30 s after the paid one, or while the player is owed the game', async () => {
  let isFree = false;
  const { server, starts, uid, purse } = await playerWith(500, () => isFree);
  // The purse is read after the start, so it shows what that start took.
  const after = (seconds: number, data = {}) => {
    server.clock.advance(seconds * 1000);
    return [starts.start(uid, data), purse()];
  };
  expect(after(0)).toEqual([true, 300]);
  expect(after(20)).toEqual([true, 300]);
  // The payment is 40 s old, as the repeat didn't renew it, and the last data owed nothing: 300 -
  // 200 = 100. The flag passed here helps only the next start.
  expect(after(20, { isOwed: true })).toEqual([true, 100]);
  expect(after(600)).toEqual([true, 100]);
  expect(after(1)).toEqual([false, 100]);
  isFree = true;
  expect(after(0)).toEqual([true, 100]);
  isFree = false;
  // The free start before has no `paidAt`, so it opens no 30 s of repeats.
  expect(after(0)).toEqual([false, 100]);
});

test('a win needs a start, pays and counts once, and the next start is paid again', async () => {
  const { server, starts, uid, purse } = await playerWith(400);
  let told = 0;
  server.gameEnded.on(() => void told++);
  expect(starts.win(uid, 'zandor')).toBeUndefined();
  starts.start(uid, {});
  const prize = starts.win(uid, 'zandor');
  expect(prize).toMatchObject([{ ItemType: ItemType.block }]);
  expect(starts.win(uid, 'zandor')).toEqual(prize);
  expect(told).toBe(1);
  // The finished game can't be repeated, however recent its payment: 400 - 2 × 200 = 0.
  starts.start(uid, {});
  expect(purse()).toBe(0);
});

test('players who have all blocks gain no coins by winning', async () => {
  const { server, starts, uid, purse } = await playerWith(200);
  for (const block of server.blocks.lacking(uid)) server.blocks.add(uid, block);
  // The second round can be paid only from the first win: 200, 0, 200, 0, 200.
  for (let game = 0; game < 2; game++) {
    expect(starts.start(uid, {})).toBe(true);
    expect(starts.win(uid, 'zandor')).toMatchObject([{ ItemId: ItemId.PlanetCoin, ItemCount: 200 }]);
  }
  expect(purse()).toBe(200);
});
