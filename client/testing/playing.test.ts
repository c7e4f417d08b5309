/*
 * Tests the helpers that other tests stand on: the clean hall between tests, the messages of
 * failed waits, the shared passing of time, and gifts that outlast a restart. All tests here use
 * one game and one server, so what one leaves behind meets the next.
 */
import { expect, test } from 'vitest';
import { type NoData, ResConfig, ResStruct } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { assets, prefab } from '#engine';
import { pass } from '#engine/testing';
import { get } from '#net/server';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { coins } from '../../server/services/gifts';

const { server, open, taps, sleeps, isSeen, sees } = await playing({ give: [coins(70)] });

// The same body runs twice because `playing` calls `backToHall` only from the second test on. The
// first run ends with an open dialog and a failing health path, and the second passes only if both
// are gone.
test.each(['first', 'second'])('the %s test finds the hall, with nothing over it', async () => {
  expect([isSeen('main-layer/hall'), PopManagerNew.instance.hasAnyPop()]).toEqual([true, false]);
  expect((await get({ url: '/mibo/v1/health' }))?.data).toBe('ok');
  await taps('menu');
  await open(ResConfig.confirmTipPop, { content: '再见' });
  expect(isSeen('再见')).toBe(true);
  server.failures.set({ '/mibo/v1/health': { code: 1 } });
});

test('errors name a dialog that breaks, and a longer text that only contains the wanted one', async () => {
  const broken = new ResStruct<NoData>('test/broken');
  assets.prefabs[broken.path] = async () => ({
    default: prefab(() => {
      throw new Error('no such picture');
    }),
  });
  await expect(open(broken)).rejects.toThrow("test/broken doesn't open");
  await open(ResConfig.confirmTipPop, { content: '再见' });
  // “再” is only a part of “再见”, and a part doesn't count as seen, so the wait runs out and names
  // the near match.
  await expect(sees('再')).rejects.toThrow('Nobody sees "再", only “再见”.');
});

test('time passes alike for game and server, also while an answer never comes', async () => {
  const before = server.clock.now;
  server.failures.set({ '/mibo/v1/health': { reply: 'never' } });
  // Nobody awaits this request, as its answer never comes. The empty catch keeps a late rejection
  // from failing the run.
  get({ url: '/mibo/v1/health' }).catch(() => {});
  await pass(2);
  expect(server.clock.now - before).toBe(2 * SECOND);
  await sleeps(3);
  expect(DateManager.instance.serverTime).toBe(server.clock.now);
});

test('the player has what was given, also after a restart of the server', async () => {
  await server.restart();
  const { data } = (await get<{ list: object[] }>({ url: '/mibo/v1/game/item_list' }))!;
  // The whole list is compared, so any item besides the 70 coins would fail the test, too.
  expect(data!.list).toEqual([{ item_id: ItemId.PlanetCoin, item_count: 70 }]);
});
