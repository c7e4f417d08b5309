/*
 * Checks that the game's goods agree with the server's again after requests whose outcome is
 * unknown, without flooding the server with questions. Tests change the server's wallet or cut,
 * delay and hold requests, then compare both sides with `differencesIn`. A spy on the machine's
 * `request` counts how often the item list was asked for. That list stands in the counts for a
 * whole round of `catchUp`, which asks for it each time.
 */
import { afterEach, expect, type MockInstance, test, vi } from 'vitest';
import { answers, pass, until } from '#engine/testing';
import { C2LS_Exchange, LS2C_Exchange_Ack } from '#messages/shop';
import { ask, within } from '#net/ask';
import { get, post } from '#net/server';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { aCostume, coins, diamonds } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { holdNextRequest } from '../../testing/line-trouble';
import { watchLimits } from '../../testing/time-limits';
import { catchUp } from './catch-up';

const game = await playing();
const { server, uid } = game;
afterEach(() => vi.restoreAllMocks());

const LIST = '/mibo/v1/game/item_list';
const timesAsked = (asked: MockInstance<typeof game.machine.request>): number =>
  asked.mock.calls.filter(([{ address }]) => address.includes(LIST)).length;

test('when the server is back, the game asks what lost requests did, ever more seldom while a part fails', async () => {
  server.wallet.grant(uid, [coins(50), diamonds(3), aCostume(662)]);
  // The post is cut once, but the list fails until the failures are cleared. So the catching up
  // starts and can't finish.
  server.failures.set({ '/mibo/v1/server_time': { reply: 'cut', times: 1 }, [LIST]: { reply: 'cut' } });
  await post({ url: '/mibo/v1/server_time' }).catch(() => {});
  expect(differencesIn(game)).toHaveLength(3);
  const asked = vi.spyOn(game.machine, 'request');
  // Each answered health request shows that the line works, which gives the game 120 occasions to
  // ask. Fewer than 9 questions for the list mean that the pauses grow.
  for (let second = 0; second < 120; second++) {
    await get({ url: '/mibo/v1/health' });
    await pass(1, 10);
  }
  expect(timesAsked(asked)).toBeLessThan(9);
  server.failures.set({});
  await until(() => expect(differencesIn(game)).toEqual([]), 60);
});

test('a lost claim is made up for also when the session ends meanwhile', async () => {
  const sessions = server.store.table<object>('sessions');
  // With its session gone, the next request is refused, and the catching up has to survive a new
  // login. The entries are copied first because the loop deletes from the table.
  for (const [id] of [...sessions.entries()]) sessions.delete(id);
  server.failures.set({ '/mibo/v1/server_time': { reply: 'cut', times: 1 } });
  await get({ url: '/mibo/v1/server_time' }).catch(() => {});
  server.wallet.grant(uid, [coins(50)]);
  const asked = vi.spyOn(game.machine, 'request');
  await get({ url: LIST });
  await until(() => expect(differencesIn(game)).toEqual([]));
  // These are the question above, those about the lost claim, and those that were refused with the old session.
  expect(timesAsked(asked)).toBeLessThan(6);
});

test.each([
  ['once, when the claim was lost', { reply: 'cut' }, 1],
  ['again, when the claim was still under way', { delay: 0.2 * SECOND }, 2],
] as const)('goods that are asked for after a claim are asked for %s', async (_, failure, times) => {
  const asked = vi.spyOn(game.machine, 'request');
  server.failures.set({ '/mibo/v1/server_time': { ...failure, times: 1 } });
  // Gives up after 0.1 seconds. The cut request is over by then, but the delayed one needs 0.2 and
  // may still change what the player owns after `catchUp` has asked, so a second question is
  // needed.
  await within(0.1 * SECOND, post({ url: '/mibo/v1/server_time' })).catch(() => {});
  catchUp();
  await answers();
  await get({ url: '/mibo/v1/health' });
  await pass(6);
  expect(timesAsked(asked)).toBe(times);
});

test.each([
  ['is counted', false],
  ['and was tried again is paid for once', true],
])('an exchange that comes after the player has heard of a failure %s', async (_, isRepeated) => {
  server.wallet.grant(uid, [diamonds(30)]);
  // Counted after the grant of 30. One exchange costs 10, so the player could afford a second one,
  // and paying twice would show as `before - 20`.
  const before = server.wallet.count(uid, ItemId.Diamond);
  const exchange = () => ask('logic', new C2LS_Exchange({ id: 1 }), LS2C_Exchange_Ack, { pays: true });
  const arrive = holdNextRequest();
  const giveUp = watchLimits();
  const first = exchange();
  await giveUp();
  expect((await first).failure).toEqual({ kind: 'unanswered' });
  catchUp();
  await pass(6);
  // Sent while the first request is still held back, so the server gets both and must charge for
  // one.
  const second = isRepeated && exchange();
  arrive();
  if (second) expect((await second).ack).toBeDefined();
  await until(() => expect([server.wallet.count(uid, ItemId.Diamond), differencesIn(game)]).toEqual([before - 10, []]));
});

test('on a line where every answer comes too late, the game asks for everything anew ever more seldom', async () => {
  // The real method is kept before the spy takes its place. Late questions go through it, with the
  // machine as `this`.
  const send = game.machine.request;
  const late: (() => void)[] = [];
  const asked = vi.spyOn(game.machine, 'request').mockImplementation((question) => ({
    answer: new Promise((arrive) => late.push(() => arrive(send.call(game.machine, question).answer))),
    abort() {},
  }));
  const giveUp = watchLimits();
  void post({ url: '/mibo/v1/server_time' }).catch(() => {});
  for (let round = 0; round < 5; round++) {
    await giveUp();
    // `splice(0)` empties the list first, so questions that these answers set off wait for the
    // next round.
    for (const arrive of late.splice(0)) arrive();
    await pass(6);
  }
  expect(timesAsked(asked)).toBeLessThan(4);
});
