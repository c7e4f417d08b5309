import { afterEach, expect, type MockInstance, test, vi } from 'vitest';
import { answers, pass, until } from '#engine/testing';
import { within } from '#net/ask';
import { get, post } from '#net/server';
import { playing } from '#testing';
import { aCostume, coins, diamonds } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { catchUp } from './catch-up';

const game = await playing();
const { server, uid } = game;
afterEach(() => vi.restoreAllMocks());

const LIST = '/mibo/v1/game/item_list';
const timesAsked = (asked: MockInstance<typeof game.machine.request>): number =>
  asked.mock.calls.filter(([{ address }]) => address.includes(LIST)).length;

test('what unanswered requests have done is asked for when the server answers again, and now and then while a part of it fails', async () => {
  server.wallet.grant(uid, [coins(50), diamonds(3), aCostume(662)]);
  server.failures.set({ '/mibo/v1/server_time': { reply: 'cut', times: 1 }, [LIST]: { reply: 'cut' } });
  await post({ url: '/mibo/v1/server_time' }).catch(() => {});
  expect(differencesIn(game)).toHaveLength(3);
  const asked = vi.spyOn(game.machine, 'request');
  for (let second = 0; second < 12; second++) {
    if (second === 11) server.failures.set({});
    await get({ url: '/mibo/v1/health' });
    await pass(1);
  }
  expect(timesAsked(asked)).toBeLessThan(6);
  await pass(5);
  expect(differencesIn(game)).toEqual([]);
});

test('a lost claim is made up for also when the session ends meanwhile', async () => {
  const sessions = server.store.table<object>('sessions');
  for (const [id] of [...sessions.entries()]) sessions.delete(id);
  server.failures.set({ '/mibo/v1/server_time': { reply: 'cut', times: 1 } });
  await get({ url: '/mibo/v1/server_time' }).catch(() => {});
  server.wallet.grant(uid, [coins(50)]);
  const asked = vi.spyOn(game.machine, 'request');
  await get({ url: LIST });
  await until(() => expect(differencesIn(game)).toEqual([]));
  expect(timesAsked(asked)).toBe(2);
});

test.each([
  ['once, when the claim was lost', { reply: 'cut' }, 1],
  ['again, when the claim was still under way', { delay: 200 }, 2],
] as const)('goods that are asked for after a claim are asked for %s', async (_, failure, times) => {
  const asked = vi.spyOn(game.machine, 'request');
  server.failures.set({ '/mibo/v1/server_time': { ...failure, times: 1 } });
  await within(100, post({ url: '/mibo/v1/server_time' })).catch(() => {});
  catchUp();
  await answers();
  await get({ url: '/mibo/v1/health' });
  await pass(6);
  expect(timesAsked(asked)).toBe(times);
});
