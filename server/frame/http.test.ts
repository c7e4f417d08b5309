/*
 * Sends real requests and socket handshakes to a test server, and checks who is admitted, how
 * bodies are compressed and what clients may cache. `ask` hands back the raw bytes, so a test
 * unpacks them itself and sees which encoding was used. The tests of compression and caching get
 * their server from `serve` along with its page folder, where they can add or rewrite files while
 * the server runs.
 */
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { type IncomingMessage, request } from 'node:http';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { brotliCompressSync, brotliDecompressSync, gunzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { WebSocket } from 'ws';
import type { GameServer } from '../server';
import { TestPlayer, testFolder, testServer } from '../testing';

/** Asks with any headers, and leaves the answer as it comes. */
async function ask({ address }: GameServer, path: string, headers: Record<string, string> = {}, body?: string) {
  // Unlike `fetch`, Node's `request` lets the caller set `host` and `origin`, and doesn't unpack a
  // compressed answer.
  const sent = request(address + path, { headers, method: body ? 'POST' : 'GET' }).end(body);
  const [reply] = (await once(sent, 'response')) as [IncomingMessage];
  return { status: reply.statusCode, headers: reply.headers, bytes: await buffer(reply) };
}

// Some refused rows have names that merely begin like a local one, such as 127.0.0.1.example.com.
// A check of only the start of a host would let them in.
test.each<[Record<string, string>, boolean]>([
  [{}, true],
  [{ origin: 'http://localhost:5173', host: 'localhost:5173' }, true],
  [{ origin: 'app://tufflo', host: '10.0.2.2:8123' }, true],
  [{ host: 'play.example.org' }, true],
  [{ origin: 'https://play.example.org', host: 'play.example.org' }, true],
  [{ origin: 'https://example.com', host: 'play.example.org' }, false],
  [{ origin: 'https://example.com' }, false],
  [{ origin: 'http://localhost.example.com' }, false],
  [{ origin: 'null' }, false],
  [{ host: 'example.com:8123' }, false],
  [{ origin: 'app://tufflo', host: '127.0.0.1.example.com' }, false],
])('a visitor with %o is let in, by request and by socket: %s', async (headers, isAdmitted) => {
  const server = await testServer({ publicAddress: 'https://play.example.org' });
  server.visitors.letIn({ origin: 'app://tufflo', host: '10.0.2.2' });
  const reply = await ask(server, '/mibo/v1/user/login_beta', headers, 'open_id=ann');
  // A refused login must leave no player behind: the 403 has to come before the route runs.
  expect([reply.status, server.players.all().length]).toEqual(isAdmitted ? [200, 1] : [403, 0]);
  expect(reply.headers['access-control-allow-origin']).toBe(isAdmitted ? headers.origin : undefined);
  // A browser keeps one copy of a file for all who may have it.
  const file = await ask(server, '/content/resources.json', headers);
  expect([file.status, file.headers['access-control-allow-origin'], file.headers.vary]).toEqual(
    isAdmitted ? [200, '*', 'accept-encoding'] : [403, undefined, 'origin, accept-encoding'],
  );

  const { token } = await TestPlayer.enter(server);
  const socket = new WebSocket(`${server.address.replace('http', 'ws')}/gateway/ws?token=${token}`, { headers });
  // `once` rejects when the socket emits an error, and `String` turns that error into a text that
  // contains the status of the refused handshake.
  const outcome = await once(socket, 'open').then(() => 'open', String);
  expect(outcome).toContain(isAdmitted ? 'open' : '403');
});

/**
 * 7 characters times 1000 make 7000 bytes, well above the 1024 from which bodies are compressed.
 */
const script = 'play();'.repeat(1000);

async function serve() {
  const page = testFolder();
  mkdirSync(join(page, 'assets'));
  for (const name of ['index.html', 'assets/main-B1Uf-gcV.js', 'sky.webp']) writeFileSync(join(page, name), script);
  return { page, server: await testServer({ page }) };
}

// `br;q=0` forbids Brotli, so gzip is chosen despite its low weight. The picture holds the same
// text as the page, so only its kind keeps it uncompressed.
test.each([
  ['/', 'gzip, deflate, br', 'br', brotliDecompressSync],
  ['/', 'br;q=0, gzip;q=0.5', 'gzip', gunzipSync],
  ['/', '', undefined, Buffer.from],
  ['/sky.webp', 'br', undefined, Buffer.from],
])('%s goes to clients that accept "%s" as %s', async (path, accepted, encoding, unpack) => {
  const { headers, bytes } = await ask((await serve()).server, path, { 'accept-encoding': accepted });
  expect([headers['content-encoding'], `${unpack(bytes)}`]).toEqual([encoding, script]);
});

test('a script that the build has compressed goes out compressed, but only to clients that can unpack it', async () => {
  const { page, server } = await serve();
  const path = '/assets/main-B1Uf-gcV.js';
  // This text differs from the script on purpose: it shows that the build's file was sent, and not
  // the script compressed on request.
  writeFileSync(join(page, `${path}.br`), brotliCompressSync('packed'));
  const [packed, other] = [await ask(server, path, { 'accept-encoding': 'br' }), await ask(server, path)];
  expect([`${brotliDecompressSync(packed.bytes)}`, `${other.bytes}`]).toEqual(['packed', script]);
});

test('clients may keep hashed files for good and others until they change, but no answers or failures', async () => {
  const { page, server } = await serve();
  const keeping = async (path: string) => (await ask(server, path)).headers['cache-control'];
  const hashed = ['/assets/main-B1Uf-gcV.js', new URL(server.town.faces()[0]!).pathname];
  for (const path of hashed) expect(await keeping(path)).toContain('immutable');
  expect(await keeping('/content/resources.json')).toBe('no-cache');
  // Without `times` the failure lasts. Its body goes out with status 200 under a hashed name, and
  // a client that kept it would have a broken script for good.
  server.failures.set({ [hashed[0]!]: { body: 'play(' } });
  for (const path of [hashed[0]!, '/assets/gone-B1Uf-gcV.js', '/mibo/v1/server_time'])
    expect(await keeping(path)).toBe('no-store');

  const known = { 'if-none-match': (await ask(server, '/')).headers.etag! };
  expect(await ask(server, '/', known)).toMatchObject({ status: 304, bytes: Buffer.of() });
  // The etag comes from the file's bytes, so new bytes make the known one stale and the whole body
  // is sent again.
  writeFileSync(join(page, 'index.html'), 'new');
  expect(await ask(server, '/', known)).toMatchObject({ status: 200, bytes: Buffer.from('new') });
});
