/*
 * Sends messages through the one server that `enterServer` gives, and makes chosen paths fail
 * through `server.failures`. A spy on `fetch` counts what goes out, so the tests check how often a
 * message, login or key request is sent as well as how it ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { getUserData, saveUserData } from '#core/save/save';
import { C2SS_GetSeed, SS2C_GetSeedAck } from '#messages/match';
import { postPbWithRetry, postToServerCatchSessionInvalid } from './messages';
import { enterServer } from './testing';

const { server } = await enterServer();

const path = '/mibo/v1/game/map_info_ex_seed';
const sent = vi.spyOn(globalThis, 'fetch');
const sentTo = (part: string) => sent.mock.calls.filter(([address]) => String(address).includes(part)).length;
const ask = () => postToServerCatchSessionInvalid(new C2SS_GetSeed({ seed: 'nobody' }), SS2C_GetSeedAck, path, true);

beforeEach(() => {
  server.failures.set({});
  sent.mockClear();
});

test('a question that comes after the end of the session is answered all the same', async () => {
  saveUserData({ ...getUserData(), token: 'old' });
  expect((await ask()).code).toBe(SS2C_GetSeedAck.AckCode.Fail);
  expect(getUserData().token).not.toBe('old');
  expect(sentTo('login_beta')).toBe(1);
});

test('a server that knows no session is asked four times', async () => {
  server.failures.set({ [path]: { code: 10030 } });
  // One first try and three renewals make four. The logins between them succeed, so the player
  // still counts as logged in and the error blames the number of tries.
  await expect(ask()).rejects.toThrow('session无效次数过多');
  expect(sentTo(path)).toBe(4);
  server.failures.set({ [path]: { code: 10030 }, '/mibo/v1/user/login_beta': { code: 1 } });
  await expect(ask()).rejects.toThrow('重新登陆失败');
});

test('an old key is forgotten, and the next question fetches another', async () => {
  await ask();
  server.failures.set({ [path]: { code: 10031, times: 1 } });
  await expect(ask()).rejects.toThrow('全局登陆数据失效');
  sent.mockClear();
  await ask();
  await ask();
  // The refusal with 10031 dropped the key, so the first question fetches one and the second
  // reuses it.
  expect([sentTo('cipher_key'), sentTo(path)]).toEqual([1, 2]);
});

test('a message is sent again while the server cannot be reached, but not when it refuses', async () => {
  const url = '/mibo/v1/game/game_give_up';
  const give = () => postPbWithRetry(url, new C2SS_GetSeed({ seed: 'nobody' }));
  server.failures.set({ [url]: { status: 502, times: 3 } });
  // Three tries meet the 502. The fourth gets through and is refused with 28001, which ends the
  // loop.
  await expect(give()).rejects.toThrow(`接口请求失败:28001,${url}`);
  expect(sentTo(url)).toBe(4);
  server.failures.set({ [url]: { reply: 'cut' } });
  await expect(give()).rejects.toThrow('fetch failed');
  // The four sends from before are still counted, so 8 means four new ones.
  expect(sentTo(url)).toBe(8);
});
