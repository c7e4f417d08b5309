/*
 * Checks the prize table's odds and then plays the dinner through messages and routes, from the
 * tasks to the next run. The clock stands still unless a test moves it, so the hours in which
 * residents come and the days of a run are exact. `guest` wraps one player's requests, and calling
 * it again without an account speaks for the same player.
 */
import { expect, test } from 'vitest';
import { InviteInfo, InviteJoin } from '#messages/activity';
import {
  LS2C_NewYearDinnerFillAddress_Ack as AddressAck,
  LS2C_NewYearDinnerBookLive_Ack as BookAck,
  C2LS_ClaimNewYearDinnerReward,
  C2LS_GetNewYearDinnerInfo,
  C2LS_NewYearDinnerBookLive,
  C2LS_NewYearDinnerFillAddress,
  LS2C_ClaimNewYearDinnerReward_Ack as DrawAck,
  LS2C_GetNewYearDinnerInfo_Ack as InfoAck,
} from '#messages/seasonal-dinner';
import { toBase64 } from '#schema/base64';
import { bytesOf } from '#schema/message';
import { DAY, HOUR } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { GameServer } from '../../server';
import { TestPlayer, testServer } from '../../testing';
import { prizeRows, rowAt } from './prizes';

/**
 * The run begins on day 15 with one day ahead of the dinner, so 16.5 lies in the middle of the
 * first day on which cards can be drawn.
 */
const firstDay = (activities = ['dinner']) => testServer({ activities, clock: { time: timeOf(16.5), stopped: true } });

async function guest(server: GameServer, account?: string) {
  const player = await TestPlayer.enter(server, account);
  return {
    uid: player.uid,
    info: () => player.ask('logic', new C2LS_GetNewYearDinnerInfo(), InfoAck),
    draws: () => player.ask('logic', new C2LS_ClaimNewYearDinnerReward(), DrawAck),
    books: async () => (await player.ask('logic', new C2LS_NewYearDinnerBookLive(), BookAck)).code,
    fills: async (name: string, phone: string, address: string) =>
      (await player.ask('logic', new C2LS_NewYearDinnerFillAddress({ name, phone, address }), AddressAck)).code,
    // This route answers with an encoded message instead of JSON, so its bytes are decoded by
    // hand.
    link: async () =>
      InviteInfo.decode(new Uint8Array(await (await player.fetch('/mibo/v1/game/invite/info')).arrayBuffer()))
        .inviteUid,
    joins: async (inviteUid: string) =>
      (await player.post('/mibo/v1/game/invite/join', { info: toBase64(bytesOf(new InviteJoin({ inviteUid }))) }))
        .err_code,
  };
}

test('draws fall as the table says, half of them on its last row', () => {
  const counts = prizeRows().map(() => 0);
  // Steps through 100,000 evenly spaced fractions from 0.000005 to 0.999995. The half keeps them
  // off the borders between rows, where rounding could tip a draw over.
  for (let step = 0.5; step < 100_000; step++) counts[rowAt(step / 100_000)]!++;
  expect([counts.length, counts.at(-1)]).toEqual([95, 50_000]);
  // The last row has no chance of its own and stands for the other 50 percent. A count divided by
  // 1000 is a percent.
  for (const [row, { chance = 50 }] of prizeRows().entries())
    expect(counts[row]! / 1000).toBeCloseTo(Number(chance), 2);
});

test.each([[['dinner']], [['dinner', 'invite']]])(
  'each task gives one draw, and a friend counts once (%s)',
  async (activities) => {
    const server = await firstDay(activities);
    const [ann, bob] = [await guest(server), await guest(server, 'test654321')];
    const left = async () => (await ann.info()).scratchCardCount;
    // No task is done at first, so the draw is refused; booking works once and brings one card.
    expect([(await ann.draws()).code, await ann.books(), await ann.books(), await left()]).toEqual([0, 1, 0, 1]);
    // 79 falls short, 80 finishes the task and 100 adds no second card.
    for (const percent of [79, 80, 100]) server.gameEnded.tell({ uid: ann.uid, kind: 'daily', won: false, percent });
    const link = await ann.link();
    expect([await bob.joins(link), await bob.joins(link)]).toEqual([0, 1]);
    server.clock.advance(HOUR);
    // One friend and one resident after an hour make 2 of 3, so only booking and playing have
    // brought cards.
    expect([(await ann.info()).tasks[1]!.progress, await left()]).toEqual([2, 2]);
    // A day brings far more residents than the task needs, yet it still gives just one card.
    server.clock.advance(DAY);
    // Three tasks allow three draws. The fourth is refused, and its answer lists no rewards.
    const draws = [await ann.draws(), await ann.draws(), await ann.draws(), await ann.draws()];
    expect(draws.map(({ code, rewards }) => [code, rewards.length])).toEqual([
      [1, 1],
      [1, 2],
      [1, 3],
      [0, 0],
    ]);
  },
);

test('a delivery must be whole, can be changed, and goes with the run', async () => {
  const server = await firstDay();
  const ann = await guest(server);
  const phone = '13800000000';
  // Each row breaks one rule: a blank name, ten digits, a letter in the phone, no address, and a
  // name and an address that are too long.
  const unsound = [
    [' ', phone, '家'],
    ['安', '1380000000', '家'],
    ['安', '1380000000x', '家'],
    ['安', phone, ''],
    ['安'.repeat(21), phone, '家'],
    ['安', phone, '家'.repeat(101)],
  ] as const;
  for (const [name, number, address] of unsound) expect(await ann.fills(name, number, address)).toBe(0);
  expect([await ann.fills('安', phone, '家'), await ann.fills('安', phone, '新家'), await ann.books()]).toEqual([
    1, 1, 1,
  ]);
  expect(await ann.info()).toMatchObject({ name: '安', phone, address: '新家' });
  // Day 30.5 lies past the effective days, so drawing is closed.
  server.clock.advance(14 * DAY);
  expect((await (await guest(server)).draws()).code).toBe(DrawAck.AckCode.ActivityNotOpen);
  // 14 and 42 days make the 56 from one run to the next. The new run is open, but the address and
  // the card from booking are gone.
  server.clock.advance(42 * DAY);
  expect(await (await guest(server)).info()).toMatchObject({ code: 1, address: '', scratchCardCount: 0 });
});
