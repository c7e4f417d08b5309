/*
 * Starts whole servers and speaks to them mostly over HTTP, to check what must hold across
 * requests and restarts. For a restart, a test closes one server, starts another on the same data
 * folder and goes on with the old token. Small features made here are passed in as options, to
 * reach the frame's rules without the game's own features. Where replies don't show enough, the
 * tests look at the server's services or at the store's file.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { Agent, request } from 'node:http';
import { join } from 'node:path';
import { describe, expect, onTestFinished, test } from 'vitest';
import { C2LS_StatisticsGet } from '#messages/player';
import { ItemId, ItemType } from '#schema/items';
import { DAY } from '#schema/times';
import { Journal } from './frame/journal';
import { startServer } from './server';
import type { Feature } from './services/feature';
import { aCostume, coins } from './services/gifts';
import { TestPlayer, testFolder, testServer } from './testing';

/**
 * `value` names the field as well as its content: `set_value: '8'` is read back as the number 8,
 * while `set_str_value: '12'` stays text.
 */
const setting = (player: TestPlayer, set_key: string, value: Record<string, string>) =>
  player.post('/mibo/v1/game/user_setting', { set_key, ...value });

test('a session, its player and the data version outlive a restart; a new store has a new version', async () => {
  const data = testFolder();
  const before = await startServer({ data });
  const player = await TestPlayer.enter(before);
  await setting(player, 'setup', { set_value: '8' });
  await setting(player, 'read_match_award', { set_str_value: '12' });
  const version = await player.get('/mibo/v1/data_version');
  await before.close();

  // This player object takes over nothing but the token and doesn't log in, so session and
  // settings have to come from the folder.
  const again = Object.assign(new TestPlayer(await testServer({ data, clock: {} })), { token: player.token });
  expect(await again.get('/mibo/v1/game/get_user_setting')).toMatchObject({
    err_code: 0,
    data: { setup: 8, read_match_award: '12' },
  });
  expect(await again.get('/mibo/v1/data_version')).toEqual(version);
  expect(await new TestPlayer(await testServer()).get('/mibo/v1/data_version')).not.toEqual(version);
});

describe('sessions', () => {
  test('end after 30 days, and open nothing at another server', async () => {
    const server = await testServer({ clock: {} });
    const player = await TestPlayer.enter(server);
    const path = '/mibo/v1/game/check_session';
    expect(await player.get(path)).toMatchObject({ err_code: 0 });
    // The session began shortly before `Date.now()` is read here. Ten seconds on either side of
    // the 30 days keep the time that the test itself takes from deciding the result.
    server.clock.set({ time: Date.now() + 30 * DAY - 10_000 });
    expect(await player.get(path)).toMatchObject({ err_code: 0 });
    server.clock.set({ time: Date.now() + 30 * DAY + 10_000 });
    expect(await player.get(path)).toMatchObject({ err_code: 10007 });
    // The codes differ: a session that has run out gives 10007, a token that this server never
    // gave out gives 10006.
    const elsewhere = Object.assign(new TestPlayer(await testServer()), { token: player.token });
    expect(await elsewhere.get(path)).toMatchObject({ err_code: 10006 });
  });

  test('of one account belong to one player, whether the host sends a form or JSON', async () => {
    const server = await testServer();
    // `fetch` labels URLSearchParams as a form, but a plain string as text. The JSON therefore
    // arrives without a JSON content type and must be understood all the same.
    const login = async (host: string, body: BodyInit) =>
      (await fetch(`${server.address}/mibo/v1/user/login_${host}`, { method: 'POST', body })).json();
    const first = await login('wx', JSON.stringify({ code: 'ann', osType: 1 }));
    const second = await login('wx', new URLSearchParams({ code: 'ann' }));
    const other = await login('qq', new URLSearchParams({ code: 'ann' }));
    // The same code at another host is another account: `ann` of `qq` registers anew, though `ann`
    // of `wx` is known by then.
    expect([first.data.is_register, second.data.is_register, other.data.is_register]).toEqual([true, false, true]);
    expect(second.data.uid).toBe(first.data.uid);
    expect(other.data.uid).not.toBe(first.data.uid);
    expect(second.data.token).toMatch(/^[\w-]{43}$/);
    // The first token is tried after the second login, so a new session must not end an older one
    // of the same player.
    const reply = await fetch(`${server.address}/mibo/v1/game/check_session`, { headers: { t: first.data.token } });
    expect(await reply.json()).toMatchObject({ err_code: 0 });
  });
});

test('changes made at the same moment are all kept', async () => {
  const data = testFolder();
  const server = await startServer({ data });
  // Both enter without a name and so are one player with two sessions. What the phone's token
  // reads later includes the tablet's changes.
  const [phone, tablet] = [await TestPlayer.enter(server), await TestPlayer.enter(server)];
  const other = await TestPlayer.enter(server, 'testother');
  // 120 requests set out together. The phone writes the odd keys and the tablet the even ones,
  // while the other player writes 0 to the same keys: a mix-up of players would show in every key
  // but `key_0`.
  await Promise.all(
    Array.from({ length: 30 }, (_, at) => [
      phone.post('/mibo/v1/game/item/share/incr', { item_id: '1' }),
      tablet.post('/mibo/v1/game/item/share/incr', { item_id: '1' }),
      setting(at % 2 ? phone : tablet, `key_${at}`, { set_value: `${at}` }),
      setting(other, `key_${at}`, { set_value: '0' }),
    ]).flat(),
  );
  await server.close();
  const again = Object.assign(new TestPlayer(await testServer({ data, clock: {} })), { token: phone.token });
  const { data: settings } = await again.get<Record<string, number>>('/mibo/v1/game/get_user_setting');
  expect(settings).toEqual(Object.fromEntries(Array.from({ length: 30 }, (_, at) => [`key_${at}`, at])));
  // 30 from the phone and 30 from the tablet make 60. If two requests read the same old count, one
  // step would be lost and the sum would be smaller.
  expect(await again.get('/mibo/v1/game/item/share/info_map')).toMatchObject({
    data: { item_map: { 1: { count: 60 }, 2: { count: 0 } } },
  });
});

describe('on demand', () => {
  const path = '/mibo/v1/server_time';

  test('a path refuses, breaks, comes late or loses its answer, as often as was asked', async () => {
    const server = await testServer({ failures: { [path]: { code: 10028, times: 2 } }, controls: true });
    const player = new TestPlayer(server);
    // The elements are awaited one after another, so the two failures meet the first two requests
    // and the third gets through.
    expect([await player.get(path), await player.get(path), await player.get(path)]).toMatchObject([
      { err_code: 10028 },
      { err_code: 10028 },
      { err_code: 0 },
    ]);

    // A new failure takes the place of the path's last one: after `status: 500`, the delayed
    // answer comes with `err_code` 0 again.
    const fail = (failure: object) =>
      fetch(`${server.address}/controls/failures`, { method: 'PUT', body: JSON.stringify({ [path]: failure }) });
    await fail({ status: 500 });
    expect((await player.fetch(path)).status).toBe(500);
    await fail({ delay: 50 });
    const asked = performance.now();
    expect(await player.get(path)).toMatchObject({ err_code: 0 });
    // A timer and `performance.now()` don't round alike, so a delay of 50 ms can measure slightly
    // less.
    expect(performance.now() - asked).toBeGreaterThan(45);
    await fail({ reply: 'cut' });
    await expect(player.fetch(path)).rejects.toThrow('fetch failed');
  });

  test('a lost answer still did its work', async () => {
    const server = await testServer();
    const player = await TestPlayer.enter(server);
    const share = '/mibo/v1/game/item/share/incr';
    server.failures.set({ [share]: { reply: 'cut', times: 1 } });
    await expect(player.post(share, { item_id: '2' })).rejects.toThrow();
    // The count is 1 although the client saw an error: the handler's change was kept before the
    // answer got lost.
    expect(await player.get('/mibo/v1/game/item/share/info_map')).toMatchObject({
      data: { item_map: { 2: { count: 1 } } },
    });
  });

  test('the clock stands at another day, and the counts of the day begin afresh', async () => {
    // A date and time without a zone is read as local time, so the day changes at midnight where
    // the test runs. The clock is stopped, or the reply couldn't equal the set time exactly.
    const server = await testServer({ clock: { time: new Date('2025-03-07T23:59').getTime(), stopped: true } });
    const player = await TestPlayer.enter(server);
    expect(await player.get(path)).toMatchObject({ data: { utc_ms: new Date('2025-03-07T23:59').getTime() } });
    await player.post('/mibo/v1/game/item/share/incr', { item_id: '3' });
    server.clock.set({ time: new Date('2025-03-08T00:00').getTime(), stopped: true });
    expect(await player.get('/mibo/v1/game/item/share/info_map')).toMatchObject({
      data: { item_map: { 3: { count: 0 } } },
    });
  });
});

// Some of these lead out of a folder, by dots, by encoded slashes and backslashes, or by an
// absolute path behind an open prefix. Others can upset the reading of the path itself: `/%00`
// decodes to a zero byte, and `/%` can't be decoded at all. They must end in a 404 too, not in a
// 500.
test.each([
  '/../package.json',
  '/..%2fpackage.json',
  '/content/%2e%2e/%2e%2e/package.json',
  '/content/..%5c..%5cpackage.json',
  '/datas//etc/passwd',
  '/%00',
  '/%',
  '//',
])('no file outside the open folders: %s', async (path) => {
  const { port } = new URL((await testServer()).address);
  // `fetch` would tidy the path first.
  const status = await new Promise((done) => request({ port, path }, (reply) => done(reply.resume().statusCode)).end());
  expect(status).toBe(404);
});

test('a body that is too large is refused, and the connection serves the next request', async () => {
  const { port } = new URL((await testServer()).address);
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  onTestFinished(() => agent.destroy());
  const send = (method: string, path: string, body?: string) =>
    new Promise((done) => {
      // `resume` reads the answer to its end without using it. Until that has happened the agent
      // doesn't get its connection back, and with `maxSockets: 1` the next request would wait for
      // ever.
      request({ port, path, method, agent }, (reply) => done(reply.resume().statusCode)).end(body);
    });
  expect(await send('POST', '/analytics/events', 'x'.repeat(9_000_000))).toBe(413);
  expect(await send('GET', '/mibo/v1/health')).toBe(200);
});

describe('all or nothing', () => {
  // Both tests push to this list and nothing empties it. The exact comparisons in the first test
  // rely on its running before the second.
  const heard: string[] = [];
  /** Sells a costume for 100 coins, in three writes and with a push and a timer. */
  const stall: Feature = ({ routes, store, wallet, timers }) => {
    routes.post('/buy', ({ uid, body }) => {
      wallet.pay(uid, coins(100));
      wallet.grant(uid, [aCostume(body.integer('id'))]);
      store.table<number>('sold').update('all', (count = 0) => count + 1);
      store.afterWrite(() => heard.push('push'));
      timers.after(1, uid, () => heard.push('timer'));
      // The throw comes last on purpose of the check: by now the payment, the goods, the count,
      // the push and the timer have all been asked for, and all of them have to be undone.
      if (body.flag('breaks')) throw new Error('Broken.');
    });
  };

  test('a handler that pays, grants and then throws leaves nothing', async () => {
    const data = testFolder();
    const server = await testServer({ data, features: [stall] });
    const player = await TestPlayer.enter(server);
    server.wallet.grant(player.uid, [coins(100)]);
    const file = () => readFileSync(join(data, 'store.jsonl'), 'utf8');
    const before = file();
    expect((await player.fetch('/buy', { body: { id: '21', breaks: '1' } })).status).toBe(500);
    // Gives the failed purchase's timer the moment at which it would fire; without this step an
    // empty `heard` would prove nothing about it.
    server.clock.advance(1);
    expect([file(), heard, server.costumes.has(player.uid, 21)]).toEqual([before, [], false]);
    expect(await player.post('/buy', { id: '21' })).toMatchObject({ err_code: 0 });
    // The 100 coins survived the broken purchase and paid for costume 21, so nothing is left for
    // 22. This refusal must leave no push or timer either, which is why `heard` ends with one of
    // each.
    expect(await player.post('/buy', { id: '22' })).toMatchObject({ err_code: 28004 });
    server.clock.advance(1);
    expect(heard).toEqual(['push', 'timer']);
  });

  test('a file that is cut at any byte loses whole requests only', async () => {
    const data = testFolder();
    const path = join(data, 'store.jsonl');
    // The second run begins with the file that the first one's changes were shrunk to.
    for (const id of ['21', '22']) {
      const server = await testServer({ data, features: [stall] });
      const player = await TestPlayer.enter(server);
      if (id === '21') server.wallet.grant(player.uid, [coins(300)]);
      await player.post('/buy', { id });
      await server.close();
    }
    const whole = readFileSync(path);
    const states = new Set<string>();
    // Size 0 is an empty file and `whole.length` the complete one, so every possible cut is tried,
    // also those within a line.
    for (let size = 0; size <= whole.length; size++) {
      writeFileSync(path, whole.subarray(0, size));
      // The second element of each entry is skipped, since one player and one counter are all that
      // matters here. When a table comes up again, its later entry replaces the earlier one in the
      // map.
      const kept = new Map(new Journal(data).read().map(([table, , text]) => [table, text && JSON.parse(text)]));
      states.add(`${kept.get('items')?.[ItemId.PlanetCoin]} ${kept.get('costumes')?.owned.length} ${kept.get('sold')}`);
    }
    // Each text holds coins, number of costumes and sales: 300 − 100 gives `200 21 1`, the next
    // purchase `100 22 2`. The 21 and 22 here are counts, not the ids bought. A purchase kept by
    // half would add another state, such as `100 21 1`. The set keeps the order of first
    // appearance, so the states must also come in the order of the purchases.
    expect([...states]).toEqual(['undefined undefined undefined', '200 21 1', '100 22 2']);
  });
});

test.each<[string, Feature]>([
  ['path', ({ routes }) => routes.get('/mibo/v1/game/item_list', () => 1)],
  ['opcode', ({ messages }) => messages.on('logic', C2LS_StatisticsGet, () => ({}))],
  ['switch', ({ switches }) => switches.add({ mode: 'topic' })],
  ['extra', ({ calendar }) => calendar.add('furnished', { effective: 1 })],
  ['kind of reward', ({ wallet }) => [1, 2].map(() => wallet.addKind(ItemType.acorn, () => []))],
  ['kind of timer', ({ timers }) => [1, 2].map(() => timers.lasting('bell', () => {}))],
])('no two features have the same %s', async (_, feature) => {
  // `startServer` closes what it had opened before it passes the error on, so there is no server
  // left to close here.
  await expect(startServer({ features: [feature] })).rejects.toThrow('Two features');
});

describe('what is asked for by name', () => {
  const offers: Feature = ({ switches, extras, wallet }) => {
    // A switch can be a plain value or a function of the player. `is_rich` needs 900 coins,
    // exactly what one grant of `rich` gives.
    switches.add({ stall_open: false, is_rich: (uid) => wallet.count(uid, ItemId.PlanetCoin) >= 900 });
    extras.offerPlayer('rich', 'a player with coins', (uid) => wallet.grant(uid, [coins(900)]));
  };
  const told = async (player: TestPlayer) => (await player.get('/mibo/v1/game/challenge/info')).data;

  test('turns a switch on, and prepares each player once, also while the server runs', async () => {
    const server = await testServer({ features: [offers], with: ['stall_open'], controls: true });
    const player = await TestPlayer.enter(server);
    expect(await told(player)).toMatchObject({ stall_open: true, is_rich: false });
    await fetch(`${server.address}/controls/with`, { method: 'PUT', body: '{"names":["rich"]}' });
    // Asked twice, because a player who was prepared at each request would have 1800 coins after
    // the second. The player had entered before the name was turned on, and is prepared
    // nevertheless.
    expect([await told(player), await told(player)]).toMatchObject([{ is_rich: true }, { is_rich: true }]);
    expect(server.wallet.count(player.uid, ItemId.PlanetCoin)).toBe(900);
  });

  test('is off otherwise, as the controls are; a wrong name is answered with the right ones', async () => {
    const server = await testServer({ features: [offers] });
    expect((await fetch(`${server.address}/controls/with`, { method: 'PUT' })).status).toBe(404);
    expect(await told(await TestPlayer.enter(server))).toMatchObject({ stall_open: false });
    // With the flag `s` the dot also matches line breaks, so the list of right names may stand on
    // other lines than the wrong name.
    await expect(startServer({ features: [offers], with: ['ritch'] })).rejects.toThrow(/"ritch".*rich +a player/s);
  });

  test('a furnished player has a face that loads, and goods', async () => {
    const server = await testServer();
    const { uid } = await TestPlayer.enter(server);
    server.furnish(uid);
    // `fetch` in Node takes only absolute addresses, so the avatar must be stored with its
    // server's address and not as a bare path.
    expect((await fetch(server.town.profile(uid)!.avatar)).headers.get('content-type')).toBe('image/png');
    expect(server.wallet.count(uid, ItemId.PlanetCoin)).toBeGreaterThan(0);
  });
});
