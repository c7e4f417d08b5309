/*
 * Sends the client's requests to two real servers started in this process, or through app calls
 * faked by `playIn`, and checks what goes out and what comes back. A test plans a failure with
 * `fail`, asks its question, and compares the reply or the error text from `outcome`. What was
 * sent is read from a spy on `fetch` or from the recorded app calls. Platform, hook and failures
 * are shared state, so their order within a test matters.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as env from '#core/environment/data-env';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { events } from '#engine';
import { headless } from '#engine/testing';
import { playIn } from '#host/testing';
import { MINUTE, SECOND } from '#schema/times';
import type { Failure } from '../../server/frame/failures';
import { startServer } from '../../server/server';
import { requestBefore } from './http';
import { get, getBytes, init, post, postWithRetry, uploadFile } from './server';

// Keeps the real functions but makes them replaceable, which the test with two hosts needs for
// `getEnvConfig`.
vi.mock('#core/environment/data-env', { spy: true });

const [server, other] = await Promise.all([startServer(), startServer()]);
afterAll(() => Promise.all([server.close(), other.close()]));
Object.assign(headless(), { origin: server.address });

const health = { url: '/mibo/v1/health' };
const fail = (failure: Failure) => server.failures.set({ [health.url]: failure });
/**
 * Turns a rejection into its message, so that failures can be compared like replies.
 */
const outcome = (answer: Promise<unknown>) => answer.catch((error: Error) => error.message);

beforeEach(() => {
  server.failures.set({});
});
afterEach(() => void vi.useRealTimers());

test.each([Platform.web, Platform.wx, Platform.qq, Platform.alipay, Platform.tt, Platform.ios])(
  'app %i brings JSON and bytes, and tells a refusal from a failure',
  async (platform) => {
    playIn(platform);
    expect(await init(1069)).toBe(0);
    expect(await get(health)).toMatchObject({ err_code: 0, data: 'ok' });
    const banned = vi.fn();
    events.on(EMITKEY.AccountBaned, banned);
    const bytes = '{"err_code":10028}';
    fail({ body: bytes });
    expect(new TextDecoder().decode(await getBytes(health))).toBe(bytes);
    expect(banned).not.toHaveBeenCalled();

    fail({ code: 10028 });
    expect(await get(health)).toMatchObject({ err_code: 10028 });
    expect(await outcome(getBytes(health))).toBe('10028');
    // One event comes from the refusal of `get`, one from that of `getBytes`. The bytes with the
    // same text and status 200 raised none.
    expect(banned).toHaveBeenCalledTimes(2);
    events.offAll(EMITKEY.AccountBaned);

    // Not JSON, a JSON string and an array: none of them has a number as `err_code`, so `askJson`
    // gives null.
    for (const body of ['<html>', '"ok"', '[]']) {
      fail({ body });
      expect(await get(health)).toBeNull();
    }
    fail({ status: 502 });
    expect(await outcome(getBytes(health))).toBe('status: 502');
    fail({ reply: 'cut' });
    expect(await outcome(get(health))).not.toMatchObject({ err_code: 0 });
  },
);

test('WeChat carries the sender in headers, a browser in the query; values may hold any character', async () => {
  await init(1069);
  const sent = vi.spyOn(globalThis, 'fetch');
  const question = { url: '/mibo/v1/game/user_setting', params: { q: 'a&b=c' }, data: { set_key: "it's", more: [1] } };
  await post(question);
  const [address, { body }] = sent.mock.lastCall as [string, RequestInit];
  // `t` is empty because nobody has logged in here, and `b` is the number given to `init`. In the
  // body a string goes as it is, while the array becomes the JSON text `[1]`.
  expect(Object.fromEntries(new URL(address).searchParams)).toEqual({ t: '', b: '1069', q: 'a&b=c' });
  expect(Object.fromEntries(new URLSearchParams(body as string))).toEqual({ set_key: "it's", more: '[1]' });

  const { calls } = playIn(Platform.wx);
  await post(question);
  expect(calls('request')).toEqual([
    expect.objectContaining({ url: `${server.address}${question.url}?q=a%26b%3Dc`, header: { t: '', b: '1069' } }),
  ]);
});

test('a hook may change every request; files go as a form of several parts', async () => {
  const sent = vi.spyOn(globalThis, 'fetch');
  requestBefore((request) => ({ ...request, query: { hooked: 1 } }));
  await post({ url: '/analytics/events', type: 'file', data: { note: 'a', picture: new Blob(['png']) } });
  // The hook is module state. Left in place, it would replace the query of later requests, too.
  requestBefore(null);
  // Rebuilds the request from the arguments of `fetch`, so that the platform's own parser reads
  // the form back.
  const request = new Request(...(sent.mock.lastCall as [string, RequestInit]));
  const form = await request.formData();
  expect(request.url).toContain('hooked=1');
  expect([form.get('note'), await (form.get('picture') as Blob).text()]).toEqual(['a', 'png']);

  const { calls } = playIn(Platform.tt, { uploadFile: { data: 'thanks' } });
  expect(await uploadFile({ url: '/up', file: 'a.png', data: { note: 'a' } })).toBe('thanks');
  expect(calls('uploadFile')).toMatchObject([{ url: `${server.address}/up`, filePath: 'a.png', name: 'image_file' }]);
});

// Three failures still end well and four don't, so a post is sent four times at most. The refusal
// with code 7 would happen only once, yet it reaches the caller: a refusal isn't sent again.
test.each<[Failure, unknown]>([
  [{ status: 502, times: 3 }, { err_code: 0 }],
  [{ status: 502, times: 4 }, 'status: 502'],
  [{ code: 7, times: 1 }, '接口请求失败:7,/analytics/events'],
])('a post that is sent again after failures meets %j', async (failure, expected) => {
  const url = '/analytics/events';
  server.failures.set({ [url]: failure });
  // The arrays are there because `toMatchObject` compares objects, and the expected value may be a
  // plain string.
  expect([await outcome(postWithRetry({ url, data: { events: [] } }))]).toMatchObject([expected]);
});

test('requests from Huawei carry the device’s number for advertisers', async () => {
  playIn(Platform.hw, { getOAID: { oaid: 'device' } });
  const sent = vi.spyOn(globalThis, 'fetch');
  await get(health);
  expect(sent.mock.lastCall![1]!.headers).toEqual({ oaid: 'device' });
});

test('a server that never answers doesn’t hold up the start: it tries the next one after five seconds', async () => {
  vi.mocked(env.getEnvConfig).mockReturnValue({ ...env.getEnvConfig(), host: [server.address, other.address] });
  // Only timeouts are faked, so the exchange with the servers goes on in real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  fail({ reply: 'never' });
  const start = init(1069);
  await vi.advanceTimersByTimeAsync(5 * SECOND);
  expect(await start).toBe(0);
  expect(await get(health)).toMatchObject({ data: 'ok' });

  // By now `init` has settled on the second server. The explicit `host` leads back to the silent
  // one, where the default limit of a minute ends the request.
  const answer = outcome(get({ ...health, host: server.address }));
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(await answer).toBe('request timeout');

  // An `err_code` of 0 isn't enough for `init`: `OK` in place of `ok` is turned down. With no
  // server accepted it gives -1, and the next question goes to the first host, which answers with
  // code 1.
  other.failures.set({ [health.url]: { body: { err_code: 0, data: 'OK' } } });
  fail({ code: 1 });
  expect(await init(1069)).toBe(-1);
  expect(await get(health)).toMatchObject({ err_code: 1 });
});
