/*
 * Plays through a player's first days against one real server, with the client's real modules.
 * Each `start` loads these modules afresh, while engine, storage and server stay, so only what was
 * saved carries over from one start to the next. The test then follows one daily game from its
 * level maps to the ranking, and sends its result again under conditions in which it must not
 * count.
 */
import { afterAll, expect, test, vi } from 'vitest';
import * as engine from '#engine';
import { headless } from '#engine/testing';
import { DAY, SECOND } from '#schema/times';
import { startServer } from '../../server/server';
import { winningPlay } from '../../server/testing';

/**
 * Without a zone this is local time, and noon keeps the test far from midnight, when the daily
 * game changes.
 */
const noon = Date.parse('2025-03-07T12:00');
const server = await startServer({ clock: { time: noon } });
afterAll(() => server.close());
const { storage } = Object.assign(headless(), { origin: server.address });

/** Starts the client again, on the same device. */
async function start() {
  // Forgets the loaded modules, so the imports below build new state. The engine is handed over as
  // it is, because a new one would lose the storage and the server's address.
  vi.resetModules();
  vi.doMock('#engine', () => engine);
  const client = {
    ...(await import('#core/time/date-manager')),
    ...(await import('#core/game/game-result')),
    ...(await import('#core/game/game-type')),
    ...(await import('#core/player/player')),
    ...(await import('#core/save/save')),
    ...(await import('#core/player/user-setting')),
    ...(await import('./connect')),
    ...(await import('./game-calls')),
    ...(await import('./join-game')),
    ...(await import('./level-maps')),
    ...(await import('./login')),
    ...(await import('./results')),
    ...(await import('./server')),
  };
  client.connect();
  expect(await client.init(1069)).toBe(0);
  await client.getDataVersion();
  await client.DateManager.instance.initServerTime();
  return client;
}

const first = await start();

test('a player logs in, comes back, plays the daily game and is in the ranking', async () => {
  expect(await first.checkLogin()).toBe(false);
  expect(await first.login()).toBe(true);
  expect(first.player.isNew).toBe(true);

  // `first` keeps its own modules and remains usable for comparison with the new client.
  const client = await start();
  expect(await client.checkLogin()).toBe(true);
  expect(client.getUserData()).toEqual(first.getUserData());
  expect([await client.getUserSetting(), await client.joinGame()]).toEqual([true, true]);

  const { GAMEDAILY } = client.GAMETYPE;
  const { serverMapInfo: yesterday } = (await client.getAndLoadMap(GAMEDAILY))!;
  server.clock.set({ time: noon + DAY });
  // The first level is the last to arrive.
  server.failures.set({ [`/maps/${yesterday.map_md5[0]}.map`]: { delay: 0.05 * SECOND } });
  const sent = vi.spyOn(globalThis, 'fetch');
  const { serverMapInfo: info, levelDataArray: levels } = (await client.getAndLoadMap(GAMEDAILY))!;
  // The first level has fewer blocks than the second, so the counts show whether the levels are in
  // the order of play, whichever file came first.
  const blocks = levels.map(({ levelData }) => Object.values(levelData).flatMap(({ list }) => list).length);
  expect(blocks).toHaveLength(2);
  expect(blocks[0]).toBeLessThan(blocks[1]!);
  expect(info.map_seed.some(Boolean)).toBe(true);
  const exchange = sent.mock.calls.find(([address]) => String(address).includes('map_info_ex_seed'))!;
  expect(new URLSearchParams(exchange[1]!.body as string).get('encryptKeyVersion')).toMatch(/^\d+$/);

  const result = {
    rank_state: client.ERankState.passed,
    rank_time: 61,
    map_seed_2: info.map_seed_2,
    version: '1069',
    play_info: winningPlay(info.map_md5, info.map_seed),
    removed: blocks[1]!,
    rand_times: 7,
    encrypt_key_version: 1,
    skin: 7,
  };
  const reply = await client.gameOver(GAMEDAILY, result);
  expect(reply).toMatchObject({ err_code: 0, data: { today_challenge_times: 1 } });
  // The same result sent twice gets the same reply: the count of today's challenges stays at 1.
  expect(await client.gameOver(GAMEDAILY, result)).toEqual(reply);
  expect(await client.getUserRankInfo()).toMatchObject({ state: client.ERankState.passed, skin: 7 });
  // The id belongs to the game of the day before, so the server refuses the result although the
  // rest of it is unchanged.
  const old = { ...result, map_seed_2: yesterday.map_seed_2 };
  expect(await client.gameOver(GAMEDAILY, old)).toMatchObject({ err_code: 28002 });

  client.clearLoginInfo();
  // A browser's identity outlives the login data under this key. Without its removal the login
  // would lead to the same player, and the last check needs a stranger to whom the game doesn't
  // belong.
  storage.remove('BetaOpenId');
  expect(await client.login()).toBe(true);
  expect(client.getUserData().userID).not.toBe(first.getUserData().userID);
  expect(await client.gameOver(GAMEDAILY, result)).toMatchObject({ err_code: 28001 });
});
