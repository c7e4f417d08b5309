/*
 * Checks how a board game begins and is given up, above all that an ad card is spent only on a
 * game that really begins. The tests call `getAndLoadMap` and `giveUpGame` against a real server,
 * which is told to refuse, delay or drop the answer of one step: game, level files, key or seed.
 * Then they look at the hooks, the requests sent and the server's count of cards. The server keeps
 * games and cards between tests, so those about cards first set the count themselves.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { reports } from '#core/analytics/analytics';
import { GAMETYPE } from '#core/game/game-type';
import { getUserData } from '#core/save/save';
import { C2SS_GameGiveUp } from '#messages/match';
import { fromBase64 } from '#schema/base64';
import { ItemId } from '#schema/items';
import { isSet } from '#schema/message';
import { holdNextAnswer } from '../testing/line-trouble';
import { watchLimits } from '../testing/time-limits';
import { clearWXEncryptInfo } from './cipher-key';
import { getAndLoadMap, giveUpGame, levelMapHooks, START_LIMIT } from './level-maps';
import { relogin } from './login';
import { PATIENCE } from './server';
import { enterServer } from './testing';

const { server } = await enterServer({ activities: ['theme'] });

const SEED = '/mibo/v1/game/map_info_ex_seed';
const KEY = '/mibo/v1/game/cipher_key';
const sent = vi.spyOn(globalThis, 'fetch');
const showDeviceChange = vi.spyOn(levelMapHooks, 'showDeviceChange');
beforeEach(() => {
  server.failures.set({});
  sent.mockClear();
  showDeviceChange.mockClear();
});

// The second column is the mode expected in the message. `undefined` means that the field isn't
// set at all, which differs from a mode of 0.
test.each([
  ['GAMETOPIC', undefined],
  ['GAMEDAILY', 0],
  ['GAME_ThemeLevel', 7],
] as const)('after a game of %s was given up, the next device finds no open game', async (name, mode) => {
  const type = GAMETYPE[name];
  await getAndLoadMap(type);
  // A new session makes the open game look like one from another device, so the next start calls
  // the hook once.
  await relogin();
  const game = await getAndLoadMap(type);
  expect(showDeviceChange).toHaveBeenCalledOnce();

  await giveUpGame(type, game!.serverMapInfo.map_seed_2);
  const form = new URLSearchParams(sent.mock.lastCall![1]!.body as string);
  const told = C2SS_GameGiveUp.decode(fromBase64(form.get('info')!)!);
  expect(isSet(told, 'gameMode') ? told.gameMode : undefined).toBe(mode);
  await relogin();
  await getAndLoadMap(type);
  // Still one call in total: after giving up, the third start found nothing open.
  expect(showDeviceChange).toHaveBeenCalledOnce();
});

test.each([
  [GAMETYPE.GAMETOMB, 1],
  [GAMETYPE.GAME_Mahjong, 0],
])('a game of type %i, which has no board, is given up as mode %i', async (type, mode) => {
  await giveUpGame(type, 'seed');
  const form = new URLSearchParams(sent.mock.lastCall![1]!.body as string);
  expect(C2SS_GameGiveUp.decode(fromBase64(form.get('info')!)!).gameMode).toBe(mode);
});

// The last column lists the fatal reports. A refused start is only logged, while a refused seed is
// reported twice, first by `getRealSeed` and then by `withRealSeed`.
test.each([
  ['the game', 'map_info_ex', []],
  ['the real seed', 'map_info_ex_seed', ['获取真实种子失败', '加密模式，获取真实seed失败']],
])('without %s no game begins', async (_, path, told) => {
  const add = vi.spyOn(reports, 'add').mockClear();
  server.failures.set({ [`/mibo/v1/game/${path}`]: { code: 10001 } });
  expect(await getAndLoadMap(GAMETYPE.GAMEDAILY)).toBeUndefined();
  const fatal = add.mock.calls.flatMap(([{ name, properties }]) => (name === 'fatal_error' ? properties.payload : []));
  expect(fatal).toEqual(told.map((text) => expect.stringContaining(text)));
});

test('a level that cannot be read fails the start', async () => {
  // Loaded once just to learn the file names. The failure set for such a name works because the
  // next start is given the same maps.
  const { serverMapInfo } = (await getAndLoadMap(GAMETYPE.GAMEDAILY))!;
  server.failures.set({ [`/maps/${serverMapInfo.map_md5[1]}.map`]: { body: 'no map' } });
  await expect(getAndLoadMap(GAMETYPE.GAMEDAILY)).rejects.toThrow('no blocks');
});

test('a level that never comes fails the start, and is waited for no longer', async () => {
  const { serverMapInfo } = (await getAndLoadMap(GAMETYPE.GAMEDAILY))!;
  const path = `/maps/${serverMapInfo.map_md5[1]}.map`;
  server.failures.set({ [path]: { reply: 'never' } });
  const runOut = watchLimits(START_LIMIT);
  const start = getAndLoadMap(GAMETYPE.GAMEDAILY).catch(({ message }: Error) => message);
  const asked = () => sent.mock.calls.findLast(([address]) => `${address}`.includes(path))?.[1]?.signal;
  // Drops the earlier download of the same file. Otherwise `asked` would find its signal and the
  // wait below would end at once.
  sent.mockClear();
  await vi.waitFor(() => expect(asked()).toBeDefined());
  await runOut();
  // The aborted signal shows that the download itself was ended, not merely that the caller
  // stopped waiting.
  expect([await start, asked()!.aborted]).toEqual(['request timeout', true]);
});

test('an ad card isn’t lost when the file of a level doesn’t load', async () => {
  server.store.table('items').set(getUserData().userID, { 2001: 1 });
  const { serverMapInfo } = (await getAndLoadMap(GAMETYPE.GAMEDAILY))!;
  server.failures.set({ [`/maps/${serverMapInfo.map_md5[1]}.map`]: { status: 404 } });
  // The files are loaded before the seed is asked for, and it is the question for the seed that
  // takes the card. So a 404 here leaves the count at 1.
  await expect(getAndLoadMap(GAMETYPE.GAMEDAILY, 1)).rejects.toThrow();
  expect(server.wallet.count(getUserData().userID, ItemId.AdCard)).toBe(1);
  server.failures.set({});
  expect((await getAndLoadMap(GAMETYPE.GAMEDAILY, 1))!.serverMapInfo.user_item).toBe(true);
});

// A cut answer rejects and leads to the second question at once. With silence it is sent after
// half of `START_LIMIT`, which is 7.5 seconds. As `times` is 1, the second question is answered.
test.each(['cut', 'never'] as const)('an ad card isn’t lost when the seed’s answer is lost (%s)', async (reply) => {
  server.store.table('items').set(getUserData().userID, { 2001: 1 });
  server.failures.set({ [SEED]: { reply, times: 1 } });
  const halfOver = watchLimits(START_LIMIT / 2);
  const start = getAndLoadMap(GAMETYPE.GAMEDAILY, 1);
  await vi.waitFor(() => expect(sent.mock.calls.some(([address]) => `${address}`.includes(SEED))).toBe(true));
  await halfOver();
  expect((await start)?.serverMapInfo.user_item).toBe(true);
});

// The third column is how long the second answer with the key is held back. `PATIENCE` comes from
// `./server` and isn't the minute of the same name in `level-maps.ts`. After `START_LIMIT` the
// wait for the key has run out, so the seed isn't asked for.
test.each([
  ['begins, though the first answer with the key is lost', PATIENCE, true],
  ['costs no ad card if it was given up before the key came', START_LIMIT, false],
])('the first game of a run %s', async (_, wait, begins) => {
  server.store.table('items').set(getUserData().userID, { 2001: 1 });
  server.failures.set({ [KEY]: { reply: 'never', times: 1 } });
  // Forgets the key kept from earlier games, so that this start has to ask the server for it.
  clearWXEncryptInfo();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const start = getAndLoadMap(GAMETYPE.GAMEDAILY, 1);
  // Once the key is asked for, game and level files are already here. Only then is the next answer
  // held, so it is that of the second try.
  await vi.waitFor(() => expect(`${sent.mock.lastCall![0]}`).toContain(KEY));
  const arrives = holdNextAnswer(KEY);
  await vi.advanceTimersByTimeAsync(wait);
  await arrives();
  expect(Boolean(await start)).toBe(begins);
  expect(server.wallet.count(getUserData().userID, ItemId.AdCard)).toBe(begins ? 0 : 1);
});

test('an ad card is used once', async () => {
  const pay = vi.fn();
  const payAdCard = vi.spyOn(levelMapHooks, 'payAdCard').mockReturnValue(pay);
  server.store.table('items').set(getUserData().userID, { 2001: 1 });
  await getAndLoadMap(GAMETYPE.GAMEDAILY, 1);
  await getAndLoadMap(GAMETYPE.GAMEDAILY, 1);
  // The second game found no card left, so `user_item` was false and neither the hook nor the
  // function it gave was called again.
  expect([payAdCard, pay].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  // The next game lacks it, as when it was used on another device.
  const lackAdCard = vi.spyOn(levelMapHooks, 'lackAdCard');
  await getAndLoadMap(GAMETYPE.GAMEDAILY, 1);
  expect(lackAdCard).toHaveBeenCalledOnce();
});
