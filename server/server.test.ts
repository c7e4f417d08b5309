import { mkdtempSync, rmSync } from 'node:fs';
import { Agent, request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, describe, expect, test } from 'vitest';
import { type GameServer, type ServerOptions, startServer } from './server';
import { TestPlayer } from './testing';

const cleanUp: (() => void | Promise<void>)[] = [];
afterEach(async () => {
  for (const step of cleanUp.splice(0).reverse()) await step();
});

async function start(options?: ServerOptions): Promise<GameServer> {
  const server = await startServer(options);
  cleanUp.push(() => server.close());
  return server;
}

function folder(): string {
  const path = mkdtempSync(join(tmpdir(), 'server-'));
  cleanUp.push(() => rmSync(path, { recursive: true }));
  return path;
}

const setting = (player: TestPlayer, set_key: string, value: Record<string, string>) =>
  player.post('/mibo/v1/game/user_setting', { set_key, ...value });

test('a session, its player and the data version outlive a restart; a new store has a new version', async () => {
  const data = folder();
  const before = await startServer({ data });
  const player = await TestPlayer.enter(before);
  await setting(player, 'setup', { set_value: '8' });
  await setting(player, 'read_match_award', { set_str_value: '12' });
  const version = await player.get('/mibo/v1/data_version');
  await before.close();

  const again = Object.assign(new TestPlayer(await start({ data })), { token: player.token });
  expect(await again.get('/mibo/v1/game/get_user_setting')).toMatchObject({
    err_code: 0,
    data: { setup: 8, read_match_award: '12' },
  });
  expect(await again.get('/mibo/v1/data_version')).toEqual(version);
  expect(await new TestPlayer(await start()).get('/mibo/v1/data_version')).not.toEqual(version);
});

describe('sessions', () => {
  test('end after 30 days, and open nothing at another server', async () => {
    const server = await start();
    const player = await TestPlayer.enter(server);
    const path = '/mibo/v1/game/check_session';
    expect(await player.get(path)).toMatchObject({ err_code: 0 });
    server.clock.set({ time: Date.now() + 30 * 86_400_000 - 10_000 });
    expect(await player.get(path)).toMatchObject({ err_code: 0 });
    server.clock.set({ time: Date.now() + 30 * 86_400_000 + 10_000 });
    expect(await player.get(path)).toMatchObject({ err_code: 10007 });
    const elsewhere = Object.assign(new TestPlayer(await start()), { token: player.token });
    expect(await elsewhere.get(path)).toMatchObject({ err_code: 10006 });
  });

  test('of one account belong to one player, whatever the host sends the body as', async () => {
    const server = await start();
    const login = async (host: string, body: BodyInit) =>
      (await fetch(`${server.address}/mibo/v1/user/login_${host}`, { method: 'POST', body })).json();
    const first = await login('wx', JSON.stringify({ code: 'ann', osType: 1 }));
    const second = await login('wx', new URLSearchParams({ code: 'ann' }));
    const other = await login('qq', new URLSearchParams({ code: 'ann' }));
    expect([first.data.is_register, second.data.is_register, other.data.is_register]).toEqual([true, false, true]);
    expect(second.data.uid).toBe(first.data.uid);
    expect(other.data.uid).not.toBe(first.data.uid);
    expect(second.data.token).toMatch(/^[\w-]{43}$/);
    const reply = await fetch(`${server.address}/mibo/v1/game/check_session`, { headers: { t: first.data.token } });
    expect(await reply.json()).toMatchObject({ err_code: 0 });
  });
});

test('changes made at the same moment are all kept', async () => {
  const data = folder();
  const server = await startServer({ data });
  const [phone, tablet] = [await TestPlayer.enter(server), await TestPlayer.enter(server)];
  const other = await TestPlayer.enter(server, 'testother');
  await Promise.all(
    Array.from({ length: 30 }, (_, at) => [
      phone.post('/mibo/v1/game/item/share/incr', { item_id: '1' }),
      tablet.post('/mibo/v1/game/item/share/incr', { item_id: '1' }),
      setting(at % 2 ? phone : tablet, `key_${at}`, { set_value: `${at}` }),
      setting(other, `key_${at}`, { set_value: '0' }),
    ]).flat(),
  );
  await server.close();
  const again = Object.assign(new TestPlayer(await start({ data })), { token: phone.token });
  const { data: settings } = await again.get<Record<string, number>>('/mibo/v1/game/get_user_setting');
  expect(settings).toEqual(Object.fromEntries(Array.from({ length: 30 }, (_, at) => [`key_${at}`, at])));
  expect(await again.get('/mibo/v1/game/item/share/info_map')).toMatchObject({
    data: { item_map: { 1: { count: 60 }, 2: { count: 0 } } },
  });
});

describe('on demand', () => {
  const path = '/mibo/v1/server_time';

  test('a path refuses, breaks, comes late or loses its answer, as often as was asked', async () => {
    const server = await start({ failures: { [path]: { code: 10028, times: 2 } }, controls: true });
    const player = new TestPlayer(server);
    expect([await player.get(path), await player.get(path), await player.get(path)]).toMatchObject([
      { err_code: 10028 },
      { err_code: 10028 },
      { err_code: 0 },
    ]);

    const fail = (failure: object) =>
      fetch(`${server.address}/controls/failures`, { method: 'PUT', body: JSON.stringify({ [path]: failure }) });
    await fail({ status: 500 });
    expect((await player.fetch(path)).status).toBe(500);
    await fail({ delay: 50 });
    const asked = performance.now();
    expect(await player.get(path)).toMatchObject({ err_code: 0 });
    expect(performance.now() - asked).toBeGreaterThan(45);
    await fail({ reply: 'cut' });
    await expect(player.fetch(path)).rejects.toThrow('fetch failed');
  });

  test('a lost answer still did its work', async () => {
    const server = await start();
    const player = await TestPlayer.enter(server);
    const share = '/mibo/v1/game/item/share/incr';
    server.failures.set({ [share]: { reply: 'cut', times: 1 } });
    await expect(player.post(share, { item_id: '2' })).rejects.toThrow();
    expect(await player.get('/mibo/v1/game/item/share/info_map')).toMatchObject({
      data: { item_map: { 2: { count: 1 } } },
    });
  });

  test('the clock stands at another day, and the counts of the day begin afresh', async () => {
    const server = await start({ clock: { time: new Date('2025-03-07T23:59').getTime(), stopped: true } });
    const player = await TestPlayer.enter(server);
    expect(await player.get(path)).toMatchObject({ data: { utc_ms: new Date('2025-03-07T23:59').getTime() } });
    await player.post('/mibo/v1/game/item/share/incr', { item_id: '3' });
    server.clock.set({ time: new Date('2025-03-08T00:00').getTime(), stopped: true });
    expect(await player.get('/mibo/v1/game/item/share/info_map')).toMatchObject({
      data: { item_map: { 3: { count: 0 } } },
    });
  });
});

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
  const { port } = new URL((await start()).address);
  // `fetch` would tidy the path first.
  const status = await new Promise((done) => request({ port, path }, (reply) => done(reply.resume().statusCode)).end());
  expect(status).toBe(404);
});

test('a body that is too large is refused, and the connection serves the next request', async () => {
  const { port } = new URL((await start()).address);
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  cleanUp.push(() => agent.destroy());
  const send = (method: string, path: string, body?: string) =>
    new Promise((done) => {
      request({ port, path, method, agent }, (reply) => done(reply.resume().statusCode)).end(body);
    });
  expect(await send('POST', '/analytics/events', 'x'.repeat(9_000_000))).toBe(413);
  expect(await send('GET', '/mibo/v1/health')).toBe(200);
});

test('serves the settings of the game to pages of this machine only', async () => {
  const server = await start();
  const ask = (origin: string) => fetch(`${server.address}/datas/baseconfig.json`, { headers: { origin } });
  const reply = await ask('http://localhost:5173');
  expect(await reply.json()).toMatchObject({ absent: 3 });
  expect(reply.headers.get('access-control-allow-origin')).toBe('http://localhost:5173');
  expect((await ask('http://localhost.example.com')).headers.get('access-control-allow-origin')).toBeNull();
});
