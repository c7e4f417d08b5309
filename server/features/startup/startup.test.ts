/*
 * Calls the start-up routes on a new server for each test, with one player already entered.
 * Several tests also look into the server's store, mail and players, to check what an answer alone
 * does not show. Where days matter, the clock is stopped at a set time, so that the real time
 * cannot change the result.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { DAY } from '#schema/times';
import { type GameServer, startServer } from '../../server';
import { TestPlayer } from '../../testing';
import type { EventCount } from './events';

let server: GameServer;
let player: TestPlayer;
beforeEach(async () => {
  server = await startServer();
  player = await TestPlayer.enter(server);
});
afterEach(() => server.close());

test('a player who comes back hears how many days it was', async () => {
  const join = async (time: number) => {
    server.clock.set({ time, stopped: true });
    return (await player.post('/mibo/v1/game/join_game', { is_cross_day: 'false' })).data;
  };
  const first = 1_700_000_000_000;
  expect(await join(first)).toMatchObject({ last_login_time: 0, offline_day: 0 });
  // Three and a half days away count as 3, and the last login is told in seconds, here
  // 1,700,000,000.
  const back = { last_login_time: first / 1000, offline_day: 3 };
  expect(await join(first + 3.5 * DAY)).toMatchObject(back);
  // A client that never got the answer asks again.
  for (const later of [12_000, 26_000, 60_000, 130_000, 260_000]) {
    // Repeated calls, up to 260 seconds later, must not take the first call of this return for the
    // last login, or the days away would drop to 0.
    expect(await join(first + 3.5 * DAY + later)).toMatchObject(back);
  }
  server.clock.set({ time: first + 60 * DAY, stopped: true });
  player = await TestPlayer.enter(server);
  // About 56 days have passed since the last join, yet the answer stops at 30.
  expect(await join(first + 60 * DAY)).toMatchObject({ offline_day: 30 });
});

test('the account platform gives a reward once, and finds the player’s token in the body', async () => {
  const body = JSON.stringify({ game_id: 1, t: player.token, event_name: 'DyWatchReward' });
  const claim = async () =>
    (await fetch(`${server.address}/platform/reward/once/get`, { method: 'POST', body })).json();
  // Without a link to 'tt' the claim is refused with 10001; once linked, the first claim succeeds
  // and the second gets 15004.
  expect(await claim()).toMatchObject({ err_code: 10001 });
  server.players.link(player.uid, 'tt');
  expect(await claim()).toMatchObject({ err_code: 0 });
  expect(await claim()).toMatchObject({ err_code: 15004 });
  expect(server.mail.of(player.uid).filter(({ title }) => title === '关注有礼')).toHaveLength(1);
});

test('a marker stays until the client removes it', async () => {
  // Written straight into the table, so this relies on 100001 being the uid of the player who
  // entered.
  server.store.table('markers').set('100001', { segment_award: 1, other: 1 });
  await player.post('/mibo/v1/game/remove_msg_marker', { marker_key: 'segment_award' });
  const { data } = await player.get('/mibo/v1/game/get_msg_markers');
  expect(data).toEqual([{ marker_key: 'other', marker_state: 1 }]);
});

test('analytics arrive from players without a session too, and keep what they said last', async () => {
  const send = async (body: string) =>
    (await (await fetch(`${server.address}/analytics/events`, { method: 'POST', body })).json()).err_code;
  const report = (...events: object[]) => send(JSON.stringify({ events }));
  expect(await report({ name: 'game_start', properties: { level: 1 } }, { name: 'login' })).toBe(0);
  expect(await report({ name: 'game_start', properties: { level: 2 } })).toBe(0);
  expect(await report({ name: 'no name' })).toBe(10001);
  // Brackets nested 50,000 deep are still valid JSON, but must be refused.
  const deep = '['.repeat(50_000) + ']'.repeat(50_000);
  expect(await send(`{"events":[{"name":"game_start","deep":${deep}}]}`)).toBe(10001);
  // Neither refused report counts: two game_start events got through, and the properties of the
  // second replaced those of the first.
  const { count, last } = server.store.table<EventCount>('events').get('game_start')!;
  expect([count, last]).toEqual([2, { properties: { level: 2 } }]);
});

test('reports are cut down in number, length and depth, so that the store can read them again', async () => {
  const table = server.store.table<EventCount>('events');
  const send = (events: object[]) =>
    fetch(`${server.address}/analytics/events`, { method: 'POST', body: JSON.stringify({ events }) });
  const deep = JSON.parse('['.repeat(2500) + ']'.repeat(2500));
  await send([
    { name: 'login', deep },
    { name: 'fatal_error', payload: 'a'.repeat(100_000) },
  ]);
  // An oversized report is kept as cut text, since a kept object would read "[object Object]"
  // here. Uncut, the nested one would have 5001 characters behind its key (5000 brackets and the
  // closing brace), one more than the pattern allows.
  for (const [, { last }] of table.entries()) expect(`${last}`).toMatch(/^\{"(deep|payload)":.{1,5000}$/);
  await send(Array.from({ length: 5000 }, (_, at) => ({ name: `event${at}` })));
  expect(table.size).toBeLessThan(2000);
  await send([{ name: 'login' }]);
  // A name that is already in the table still counts after that flood, and a report with nothing
  // but a name replaces the cut text.
  expect(table.get('login')).toEqual({ count: 2, last: {} });
});

test('no text that players send is long enough to burden the store, or the players who meet them', async () => {
  const [name, avatar] = ['小雨', 'https://example.com/a.png'];
  const long = '长'.repeat(200_000);
  const tell = async (path: string, body: Record<string, string>) => (await player.post(path, body)).err_code;
  expect(await tell('/mibo/v1/game/update_user', { nick_name: name, avatar })).toBe(0);
  for (const [path, body] of [
    ['/mibo/v1/game/update_user', { nick_name: long }],
    ['/mibo/v1/game/update_user', { avatar: long }],
    ['/mibo/v1/game/user_setting', { set_key: 'notes', set_str_value: long }],
    ['/mibo/v1/user/login_beta', { open_id: 'test123456', nick_name: long }],
    ['/mibo/v1/user/login_beta', { open_id: long }],
  ] as const)
    expect(await tell(path, body)).toBe(10001);
  // The array must match in length too: there is still a single player, with the name and avatar
  // that were accepted first.
  expect(server.players.all()).toMatchObject([{ nickName: name, avatar }]);
});
