/*
 * Runs the board games end to end against a real server, which is started anew for each test with
 * a stopped clock and one player who has entered. Most tests follow the same path: a start gives
 * maps and a first seed, the exchange turns that into the real seed and a sealed second one, and
 * an upload under the sealed seed ends the game. The helpers cover these steps, in clear or in
 * cipher, and the tests then check replies, refusals, the ranking and the wallet.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { C2SS_GameGiveUp, C2SS_GetSeed, SS2C_GetSeedAck } from '#messages/match';
import {
  C2LS_StatisticsAdd,
  C2LS_StatisticsGet,
  LS2C_StatisticsAdd_Ack,
  LS2C_StatisticsGet_Ack,
} from '#messages/player';
import { toBase64 } from '#schema/base64';
import { applyCipher, type CipherKey } from '#schema/cipher';
import { POST_HEAD, packPost } from '#schema/frame';
import { ItemId } from '#schema/items';
import { readLevelMap } from '#schema/level-map';
import { bytesOf, type MessageClass } from '#schema/message';
import { DAY } from '#schema/times';
import { type GameServer, startServer } from '../../server';
import type { EndedGame } from '../../services/game-ended';
import { TestPlayer, winningPlay } from '../../testing';

interface MapInfo {
  map_md5: string[];
  map_seed_2: string;
  is_device_changed: boolean;
  user_item: boolean;
}

/**
 * Without an offset this is read as local time, so it is noon wherever the tests run. The stopped
 * clock keeps a test within one day until it moves the clock itself.
 */
const noon = new Date('2025-03-07T12:00').getTime();
let server: GameServer;
let player: TestPlayer;
beforeEach(async () => {
  server = await startServer({ clock: { time: noon, stopped: true } });
  player = await TestPlayer.enter(server);
});
afterEach(() => server.close());

/**
 * Each call starts another game, of the daily kind unless the query says otherwise.
 */
const begin = async (who = player, query = {}) =>
  (await who.get<MapInfo>('/mibo/v1/game/map_info_ex', { matchType: '3', ...query })).data;

const keyOf = async (who: TestPlayer) => (await who.get<CipherKey>('/mibo/v1/game/cipher_key')).data;

/** Posts a message as clients do; gives the error code or the answer. */
async function post<T>(who: TestPlayer, path: string, message: object, Ack: MessageClass<T>, key?: CipherKey) {
  const frame = packPost(message);
  // Only what follows the head is enciphered; the head itself stays readable.
  if (key) frame.set(applyCipher(key, frame.subarray(POST_HEAD)), POST_HEAD);
  const version = key && { encryptKeyVersion: `${key.version}` };
  const reply = await who.fetch(path, { query: { isByte: 'true' }, body: { info: toBase64(frame), ...version } });
  const bytes = new Uint8Array(await reply.arrayBuffer());
  // A refusal comes back as a value with its status and text, so that tests can match it like any
  // answer.
  if (reply.status !== 200) return { status: reply.status, text: Buffer.from(bytes).toString() };
  // The same function that enciphers the request deciphers the answer.
  return Ack.decode(key ? applyCipher(key, bytes) : bytes);
}

async function exchange(who: TestPlayer, seed: string) {
  const path = '/mibo/v1/game/map_info_ex_seed';
  // The cast drops the error shape that `post` can also return. A refused seed still arrives as an
  // acknowledgement, with the code Fail.
  return (await post(who, path, new C2SS_GetSeed({ seed }), SS2C_GetSeedAck, await keyOf(who))) as SS2C_GetSeedAck;
}

/** Uploads a lost game, or one that was won by this play; enciphered, unless there is no key. */
function finish(who: TestPlayer, seed: string, key?: CipherKey, path = 'game_over_ex', play?: string) {
  // Without a play the game is uploaded as lost, which needs no log. With one it is claimed as
  // won, and the server replays it.
  const state: Record<string, string> = play === undefined ? { rank_state: '2' } : { rank_state: '1', play_info: play };
  const result = { map_seed_2: seed, ...state, rank_time: '61', skin: '7', version: '1069' };
  // URI encoding leaves plain ASCII, so each character is one byte under the cipher. The server
  // undoes it with decodeURIComponent.
  const text = new TextEncoder().encode(encodeURIComponent(JSON.stringify(result)));
  // The plain fields stay beside the cipher, but now claim a win. A lost game that is still ranked
  // as lost shows that the server read the enciphered state and not this one.
  const encrypted = key && {
    encrypt_data: toBase64(applyCipher(key, text)),
    encrypt_key_version: `${key.version}`,
    rank_state: '1',
  };
  return who.post(`/mibo/v1/game/${path}`, { ...result, ...encrypted });
}

test('a daily game from its maps to the ranking', async () => {
  const { map_md5, map_seed_2 } = await begin();
  const levels = map_md5.map(async (name) => {
    const file = await fetch(`${server.address}/maps/${name}.map`);
    return readLevelMap(new Uint8Array(await file.arrayBuffer()));
  });
  const sizes = (await Promise.all(levels)).map(
    ({ levelData }) => Object.values(levelData).flatMap((l) => l.list).length,
  );
  expect(sizes).toHaveLength(2);
  // The first of the two levels is the small one; results are judged on the last.
  expect(sizes[0]).toBeLessThan(sizes[1]!);

  const { code, mapSeed, mapSeed2 } = await exchange(player, map_seed_2);
  expect(code).toBe(SS2C_GetSeedAck.AckCode.Success);
  expect(mapSeed).toHaveLength(4);
  const key = await keyOf(player);
  const reply = await finish(player, mapSeed2, key);
  expect(reply).toMatchObject({ err_code: 0, data: { use_seconds: 61, today_challenge_times: 1 } });
  // The repeat gets the stored reply, with the count of games still at 1, so it wasn't booked
  // twice.
  expect(await finish(player, mapSeed2, key)).toEqual(reply);
  expect(await player.get('/mibo/v1/game/user_rank_info')).toMatchObject({
    data: { user: { state: 2, fail: 1, skin: 7, ad_code: expect.stringMatching(/^\d{6}$/) } },
  });
});

test('the ranking shows players only in costumes that they own', async () => {
  const { map_seed_2 } = await begin();
  // The player doesn't own this costume. The result is accepted all the same, and the row keeps
  // costume 1.
  const result = { map_seed_2: (await exchange(player, map_seed_2)).mapSeed2, rank_state: '2', skin: '99999' };
  expect((await player.post('/mibo/v1/game/game_over_ex', result)).err_code).toBe(0);
  expect(await player.get('/mibo/v1/game/user_rank_info')).toMatchObject({ data: { user: { fail: 1, skin: 1 } } });
});

test('a win counts when its play clears the last level, and the first verdict stays', async () => {
  // Starts a game and computes its winning play, but leaves the upload to the test, which can then
  // send any play for it.
  const play = async () => {
    const { map_md5, map_seed_2 } = await begin();
    const { mapSeed, mapSeed2 } = await exchange(player, map_seed_2);
    return {
      win: winningPlay(map_md5, mapSeed),
      upload: (info: string) => finish(player, mapSeed2, undefined, undefined, info),
    };
  };
  // Two games are begun one after the other, each with its own seed, so that the play of one can
  // be sent for the other.
  const [honest, other] = [await play(), await play()];
  const refused = { err_code: 28003 };
  expect(await other.upload(honest.win)).toMatchObject(refused);
  // Even the right play is refused now, because the first verdict was stored with the game.
  expect(await other.upload(other.win)).toMatchObject(refused);
  const purse = () => server.wallet.count(player.uid, ItemId.PlanetCoin);
  const before = purse();
  const reply = await honest.upload(honest.win);
  expect(reply).toMatchObject({ err_code: 0, data: { today_challenge_times: 1, skin_id: expect.any(Number) } });
  // On this day there are coins among the blocks.
  expect(purse() - before).toBeGreaterThan(0);
  expect(reply.data).toMatchObject({ coin: purse() - before });
  // This play belongs to the other game, yet the reply is the same: a settled game answers from
  // its stored reply before any play is judged.
  expect(await honest.upload(other.win)).toEqual(reply);
  const again = await play();
  // `toEqual` admits no further values, so this also checks that the second win of the day pays no
  // coins and gives no costume.
  expect((await again.upload(again.win)).data).toEqual({
    use_seconds: 61,
    today_challenge_times: 2,
    activities_data: expect.anything(),
  });
  expect(await player.get('/mibo/v1/game/user_rank_info')).toMatchObject({ data: { user: { state: 1, fail: 0 } } });
});

test('features hear once how far each game came, and add their shares to its reply', async () => {
  const heard: EndedGame[] = [];
  // `push` returns a number; `void` turns it into undefined, so this listener adds no share to the
  // reply.
  server.gameEnded.on((game) => void heard.push(game));
  // This listener and the next give the same two fields. The reply must hold both entries of the
  // object and both tasks, not just those of the last listener.
  server.gameEnded.on(({ best }) => ({ activities_data: { boats: best }, tasks: [1] }));
  server.gameEnded.on(({ bestBefore }) => ({ activities_data: { cards: bestBefore }, tasks: [2] }));
  const lose = async (playOf: (maps: string[], seed: number[]) => string) => {
    const { map_md5, map_seed_2 } = await begin();
    const { mapSeed, mapSeed2 } = await exchange(player, map_seed_2);
    const result = { map_seed_2: mapSeed2, rank_state: '2', play_info: playOf(map_md5, mapSeed) };
    // The result is sent twice and the second answer is returned. So the shares must also be in
    // the kept reply, and the listeners must still hear the game once.
    await player.post('/mibo/v1/game/game_over_ex', result);
    return (await player.post('/mibo/v1/game/game_over_ex', result)).data;
  };
  await lose((maps, seed) => winningPlay(maps, seed, 0.5));
  const half = heard[0]!.percent;
  expect(Math.abs(half - 50)).toBeLessThan(10);
  // This log can't be read and counts as empty: the game reaches 0 percent, while the best stays
  // at that of the first game.
  expect(await lose(() => '?')).toMatchObject({ activities_data: { boats: half, cards: half }, tasks: [1, 2] });
  await lose(winningPlay);
  // Matching an array also checks its length, so three games that were sent twice make exactly
  // three entries.
  expect(heard).toMatchObject([
    { uid: player.uid, kind: 'daily', won: false, bestBefore: 0, best: half },
    { percent: 0, blocks: 0, bestBefore: half, best: half },
    { won: false, percent: 99, best: 99 },
  ]);
  // The last game cleared its level, but the client didn't say that it was won.
  expect(heard[2]!.blocks).toBe(heard[2]!.size);
});

describe('a result is refused', () => {
  test('from another player, for another kind of game, and without the exchanged seed', async () => {
    const { map_seed_2 } = await begin();
    const { mapSeed2 } = await exchange(player, map_seed_2);
    const other = await TestPlayer.enter(server, 'testother');
    // The exchange reports a foreign seed by its own code, while the uploads below are refused
    // with an error code.
    expect((await exchange(other, map_seed_2)).code).toBe(SS2C_GetSeedAck.AckCode.Fail);
    const refused = { err_code: 28001 };
    expect(await finish(other, mapSeed2)).toMatchObject(refused);
    expect(await finish(player, mapSeed2, undefined, 'topic/game_over')).toMatchObject(refused);
    // This is the seed from before the exchange, without the seal that the server asks for.
    expect(await finish(player, map_seed_2)).toMatchObject(refused);
    // The refusals above didn't use up the game: its owner can still upload the result.
    expect(await finish(player, mapSeed2)).toMatchObject({ err_code: 0 });
  });

  test('after the day of its game, but a repeat is still answered', async () => {
    // The games are begun in turn, and only their exchanges run side by side.
    const [sent, late] = await Promise.all(
      [await begin(), await begin()].map(async ({ map_seed_2 }) => (await exchange(player, map_seed_2)).mapSeed2),
    );
    const reply = await finish(player, sent!);
    server.clock.set({ time: noon + DAY, stopped: true });
    // This game was begun on the day before and has no reply yet, so the check of the day applies
    // to it.
    expect(await finish(player, late!)).toMatchObject({ err_code: 28002 });
    expect(await finish(player, sent!)).toEqual(reply);
  });

  test('with an expired session or key, by codes on which clients try again', async () => {
    const { mapSeed2 } = await exchange(player, (await begin()).map_seed_2);
    const key = await keyOf(player);
    // The upload is enciphered with the right key but names a version that is one too high.
    expect(await finish(player, mapSeed2, { ...key, version: key.version + 1 })).toMatchObject({ err_code: 10031 });
    // This player never entered, so there is no session. The upload and the message below meet the
    // same error code, but the message gets it as text with status 202.
    const stranger = new TestPlayer(server);
    expect(await finish(stranger, mapSeed2)).toMatchObject({ err_code: 10030 });
    const refused = await post(stranger, '/mibo/v1/game/map_info_ex_seed', new C2SS_GetSeed(), SS2C_GetSeedAck);
    expect(refused).toMatchObject({ status: 202, text: expect.stringContaining('"err_code":10030') });
  });
});

test('a player is told once that a game is still open on another device, and never if they gave it up', async () => {
  // The same player enters a second time, which gives another session and so stands for another
  // device.
  const tablet = await TestPlayer.enter(server);
  await begin(tablet);
  const { map_seed_2: seed, is_device_changed } = await begin();
  expect(is_device_changed).toBe(true);
  // The start before has already reported the tablet's game, so this one has nothing new to tell.
  expect((await begin()).is_device_changed).toBe(false);
  expect((await begin(tablet)).is_device_changed).toBe(true);

  const last = await begin();
  // Both games of this device are given up, the older one too, and each call must succeed. After
  // that the tablet finds nothing open.
  for (const given of [seed, last.map_seed_2]) {
    const info = toBase64(bytesOf(new C2SS_GameGiveUp({ gameMode: 0, seed: given })));
    expect(await player.post('/mibo/v1/game/game_give_up', { info })).toMatchObject({ err_code: 0 });
  }
  expect((await begin(tablet)).is_device_changed).toBe(false);
});

test('a start spends an ad card only if the player has one, and only one even if its answer was lost', async () => {
  server.wallet.grant('100001', [{ id: ItemId.AdCard }]);
  // The answer is ignored, as if it had been lost. The card isn't paid yet, so the next start can
  // still use it.
  await begin(player, { use_item: '1' });
  const { user_item, map_seed_2 } = await begin(player, { use_item: '1' });
  expect(user_item).toBe(true);
  // The exchange shows that the game arrived, and it is here that the card is paid.
  await exchange(player, map_seed_2);
  expect((await begin(player, { use_item: '1' })).user_item).toBe(false);
  expect(await player.get('/mibo/v1/game/item_list')).toMatchObject({
    data: { list: [{ item_id: 2001, item_count: 0 }] },
  });
});

test('messages are answered at their server, in clear and in cipher', async () => {
  const logic = '/mibo/v1/game/logic_server/v1';
  const watch = new C2LS_StatisticsAdd({ action: C2LS_StatisticsAdd.Action.WatchAd, addCount: 1 });
  await post(player, logic, watch, LS2C_StatisticsAdd_Ack);
  await post(player, logic, watch, LS2C_StatisticsAdd_Ack, await keyOf(player));
  const get = new C2LS_StatisticsGet();
  // The total of 2 shows that the clear and the enciphered message were both counted.
  expect(await post(player, logic, get, LS2C_StatisticsGet_Ack)).toMatchObject({ code: 1, totalAdNum: 2 });
  // The same message is refused at a path whose server doesn't handle it.
  const elsewhere = await post(player, '/mibo/v1/game/card_server/v1', get, LS2C_StatisticsGet_Ack);
  expect(elsewhere).toMatchObject({ status: 202 });
});
