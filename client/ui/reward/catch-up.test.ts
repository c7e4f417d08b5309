import { expect, test, vi } from 'vitest';
import { answers } from '#engine/testing';
import { within } from '#net/ask';
import { get, post } from '#net/server';
import { playing } from '#testing';
import { aCostume, coins, diamonds } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { catchUp } from './catch-up';

const game = await playing();
const { server, uid } = game;

test('what unanswered requests have done is asked for as soon as the server answers again, however often that fails', async () => {
  server.wallet.grant(uid, [coins(50), diamonds(3), aCostume(662)]);
  server.failures.set({
    '/mibo/v1/server_time': { reply: 'cut', times: 1 },
    '/mibo/v1/game/item_list': { reply: 'cut', times: 1 },
  });
  await post({ url: '/mibo/v1/server_time' }).catch(() => {});
  expect(differencesIn(game)).toHaveLength(3);
  await get({ url: '/mibo/v1/health' });
  await answers();
  await get({ url: '/mibo/v1/health' });
  await answers();
  expect(differencesIn(game)).toEqual([]);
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
  await answers();
  expect(asked.mock.calls.filter(([{ address }]) => address.includes('item_list'))).toHaveLength(times);
  asked.mockRestore();
});
