/*
 * Checks how players get in on each platform, how long their session holds and what happens when
 * it ends. `playIn` sets the answers of the platform's app, and a real server answers the client's
 * login requests unless a failure is set for them. The tests then look at the saved user data, the
 * events, the toasts and the calls that were made. Storage, user data and failures are cleared
 * before each test, but the server keeps its players, so a code used twice means the same player.
 */
import { afterAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { ERankState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { loadGamePassData, saveGamePassData } from '#core/game/pass-data';
import { clearToken, getUserData, isLogin, removeUserData, saveUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { events } from '#engine';
import { headless } from '#engine/testing';
import { NativeBridge } from '#host/native/native-bridge';
import type { PartnerLoginInfo } from '#host/native/native-def';
import { playIn, refuse, silence } from '#host/testing';
import { DAY, MINUTE, SECOND } from '#schema/times';
import type { Failure } from '../../server/frame/failures';
import { startServer } from '../../server/server';
import { beginLogin, checkLogin, clearLoginInfo, LoginBannedEvent, LoginEvent, login, relogin } from './login';
import { get, init } from './server';

const server = await startServer();
afterAll(() => server.close());
const machine = Object.assign(headless(), { origin: server.address });
const { storage } = machine;

/**
 * Spread beside `userInfo` in the WeChat answer, but beside the name itself in the one for
 * Xiaohongshu, because the two apps nest the profile differently.
 */
const signed = { rawData: 'raw', signature: 'sig', encryptedData: 'enc', iv: 'iv' };
const wxUser = { userInfo: { nickName: '小雨', avatarUrl: 'a.png', gender: 2 }, ...signed };
const granted = { authSetting: { 'scope.userInfo': true } };
const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));

// The order counts: `init` asks the server, so the failures of the last test have to be gone
// first. The toasts are emptied in place because the listener above holds on to this array.
beforeEach(async () => {
  for (const key of storage.keys()) storage.remove(key);
  removeUserData();
  server.failures.set({});
  toasts.length = 0;
  expect(await init(1069)).toBe(0);
});

/**
 * Serves two platforms that read it differently: OPPO players are known by `uid`, vivo players by
 * `token`.
 */
const quickLogin = { data: { uid: '7', nickName: '小雨', avatar: 'a.png', token: 'qg-token' } };
const partner: PartnerLoginInfo = {
  status: '1',
  userId: '7',
  userName: '小雨',
  token: 'partner',
  channelNo: '3',
  game: 'tufflo',
  thirdImageUrl: '',
};

// Each row has the app's answers and the `openid` that must come of them. Douyin gives an empty
// `code`, so `anonymousCode` counts. Kuaishou refuses `getSetting`, and the name must arrive all
// the same.
test.each<[string, Platform, Record<string, unknown>, string]>([
  ['WeChat', Platform.wx, { login: { code: 'wx1' }, getSetting: granted, getUserInfo: wxUser }, 'wx1'],
  ['JD', Platform.jd, { login: { code: 'jd1' }, getSetting: granted, getUserInfo: wxUser }, 'jd1'],
  [
    'Xiaohongshu',
    Platform.xhs,
    { login: { code: 'xhs1' }, getSetting: granted, getUserInfo: { ...wxUser.userInfo, ...signed } },
    'xhs1',
  ],
  ['QQ', Platform.qq, { login: { code: 'qq1' }, getUserInfo: wxUser, getUserProfile: wxUser }, 'qq1'],
  ['Douyin', Platform.tt, { login: { code: '', anonymousCode: 'tt1' }, getUserInfo: wxUser }, 'tt1'],
  [
    'Kuaishou',
    Platform.ks,
    {
      login: { gameUserId: 'ks1', gameToken: 't' },
      getSetting: refuse('no'),
      getUserProfile: { userInfo: { userName: '小雨', userHead: 'a.png', gender: 'F' } },
    },
    'ks1',
  ],
  ['OPPO', Platform.oppo, { login: quickLogin }, '7'],
  [
    'vivo',
    Platform.vivo,
    { login: quickLogin, getProfile: { data: { nickName: '小雨', smallAvatar: 'a.png' } } },
    'qg-token',
  ],
  [
    'Huawei',
    Platform.hw,
    { gameLoginWithReal: { playerId: 'hw1', displayName: '小雨', imageUri: 'a.png' }, getOAID: { oaid: 'device' } },
    'hw1',
  ],
  [
    'Alipay',
    Platform.alipay,
    { getAuthCode: { authCode: 'ali1' }, getAuthUserInfo: { nickName: '小雨', avatar: 'a.png' } },
    'ali1',
  ],
])('a player from %s is let in, with name and picture', async (_, platform, answers, openid) => {
  playIn(platform, answers);
  const entered = vi.fn();
  LoginEvent.once(entered);
  expect(await beginLogin()).toBe(true);
  expect(getUserData()).toMatchObject({ openid, token: expect.stringMatching(/.{20}/) });
  // A new registration is expected, so the identities in the table must not have been used on this
  // server before.
  expect(entered).toHaveBeenCalledWith(expect.objectContaining({ is_register: true }));
  // Asks repeatedly, since the login may be over before the server knows the name and the picture.
  await vi.waitFor(async () => {
    const reply = await get<{ user: object }>({ url: '/mibo/v1/game/user_rank_info' });
    expect(reply?.data?.user).toMatchObject({ nick_name: '小雨', avatar: 'a.png' });
  });
});

// The third column is the argument of `beginLogin`, the last one the number of uploads. WeChat
// follows the argument, OPPO and Alipay upload even without it, and Huawei and the browser don't
// even with it.
test.each<[string, Platform, boolean, number]>([
  ['WeChat', Platform.wx, true, 1],
  ['WeChat', Platform.wx, false, 0],
  ['OPPO', Platform.oppo, false, 1],
  ['Alipay', Platform.alipay, false, 1],
  ['Huawei', Platform.hw, true, 0],
  ['a browser', Platform.web, true, 0],
])(
  'a login during the game in %s (app %i, profile wanted: %s) uploads the profile %i times',
  async (_, platform, wanted, times) => {
    // One set of answers for all rows: `login` has both the `code` for WeChat and the `data` for
    // OPPO, and each platform takes what it knows.
    playIn(platform, {
      login: { code: 'c', ...quickLogin },
      getUserInfo: wxUser,
      getAuthCode: { authCode: 'c' },
      getAuthUserInfo: quickLogin.data,
      gameLoginWithReal: { playerId: 'c' },
      getOAID: {},
    });
    const sent = vi.spyOn(globalThis, 'fetch');
    // Without this the next row would get the same spy, with the uploads of this row still
    // counted.
    onTestFinished(() => sent.mockRestore());
    await beginLogin(wanted);
    // One more round trip gives an upload that the login didn't wait for the time to be sent
    // before the count.
    await get({ url: '/mibo/v1/health' });
    expect(sent.mock.calls.filter(([url]) => `${url}`.includes('update_user'))).toHaveLength(times);
  },
);

test('the partner’s app tells later who plays, and the partner hears of new players', async () => {
  playIn(Platform.ios);
  const call = vi.spyOn(NativeBridge, 'callNative').mockReturnValue();
  // Nobody is known yet, so the login only asks the app to show its own and gives false. The next
  // attempt finds `loginInfo` filled in.
  expect(await login()).toBe(false);
  expect(call.mock.calls).toEqual([['dasmirLogin']]);
  NativeBridge.loginInfo = partner;
  expect(await login()).toBe(true);
  // The first call is skipped because it was the request for the login. The two reports after it
  // tell of the login and of the new player.
  expect(call.mock.calls.slice(1).map(([, report]) => (report as { eventKey: string }).eventKey)).toEqual([
    'af_login,af_login',
    'af_character,af_character',
  ]);
  // Once the server has refused the partner's data, trying again must lead back to the app's login
  // instead of ending in the same refusal each time.
  server.failures.set({ '/mibo/v1/user/login_dasmir': { code: 10001 } });
  expect(await relogin()).toBe(false);
  expect(await relogin()).toBe(false);
  expect(call).toHaveBeenLastCalledWith('dasmirLogin');
  call.mockRestore();
});

test('the game starts with the name that WeChat may tell', async () => {
  const answers = { login: { code: 'wx2' }, getUserInfo: wxUser };
  // The login succeeds without the permission, and the name simply stays empty.
  playIn(Platform.wx, { ...answers, getSetting: { authSetting: {} } });
  expect([await login(), getUserData().nickName]).toEqual([true, '']);
  clearLoginInfo();
  playIn(Platform.wx, { ...answers, getSetting: granted });
  expect([await login(), getUserData().nickName]).toEqual([true, '小雨']);
  // The next start reads it from the save.
  expect([await checkLogin(), getUserData().nickName]).toEqual([true, '小雨']);
});

test('an app that never answers holds up neither the start nor a game that needs a session', async () => {
  // `getSetting` is asked during the login and `checkSession` at the next start. Neither will
  // answer, so only the client's own limits can end the waiting.
  const answers = { login: { code: 'wx2' }, getSetting: silence, checkSession: silence };
  playIn(Platform.wx, answers);
  // The promise is made before this function runs, as it is an argument. So its time limit is
  // already set when the clock moves. In the other order the limit would start too late and
  // wouldn't run out.
  const waits = (limit: number, what: Promise<boolean>) => {
    vi.advanceTimersByTime(limit);
    return what;
  };
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const start = login();
  // The session is there while `login` still waits for the profile. The eleven seconds that follow
  // are enough for it to stop waiting.
  await vi.waitFor(() => expect(isLogin()).toBe(true));
  await vi.advanceTimersByTimeAsync(11 * SECOND);
  expect(await start).toBe(true);
  expect(await waits(10 * SECOND, checkLogin())).toBe(false);

  playIn(Platform.wx, { login: silence });
  expect(await waits(MINUTE, relogin())).toBe(false);
  // The login that got no answer must not stay in the way: once it has timed out, a new one starts
  // and succeeds.
  playIn(Platform.wx, answers);
  expect(await relogin()).toBe(true);
});

test('a session that WeChat gives up has ended, and our server hears of it by its token', async () => {
  const { calls } = playIn(Platform.wx, { login: { code: 'wx3' }, checkSession: refuse('no') });
  await login();
  // Kept here because `clearLoginInfo` forgets it, and the request below must still carry the old
  // token.
  const { token } = getUserData();
  expect(await checkLogin()).toBe(false);
  clearLoginInfo();
  const url = expect.stringContaining('/game/check_session');
  // Nothing gives the test a promise for this request, so it looks at the calls until the request
  // turns up.
  await vi.waitFor(() =>
    expect(calls('request')).toContainEqual(
      expect.objectContaining({ url, header: expect.objectContaining({ t: token }) }),
    ),
  );
});

test('old vivo apps have no login', async () => {
  const { calls } = playIn(Platform.vivo, { getSystemInfoSync: { platformVersionCode: 1062 }, login: quickLogin });
  // The empty list matters as much as the false: the app's `login` isn't even called.
  expect([await login(), calls('login')]).toEqual([false, []]);
});

test('WeChat players hear why they are not let in', async () => {
  playIn(Platform.wx, { login: refuse({ errMsg: 'no net' }) });
  expect(await login()).toBe(false);
  expect(toasts).toEqual(['wx.login err {"errMsg":"no net"}']);
});

const path = '/mibo/v1/user/login_beta';
// The last column has the toasts of one attempt. Only a refusal is told to the player. Without
// `err_msg` the text ends in a space after the code, as in `login err 5 `.
test.each([
  ['was refused', { code: 10001 }, ['login err 10001 This path was asked to fail.']],
  ['was refused without a word', { body: { err_code: 5 } }, ['login err 5 ']],
  ['got nothing', { body: { err_code: 0 } }, []],
  ['found no server', { status: 502 }, []],
])('a player who %s is not logged in', async (_, failure, told) => {
  server.failures.set({ [path]: failure });
  expect([await login(), await beginLogin(), isLogin()]).toEqual([false, false, false]);
  // Both `login` and `beginLogin` were tried, so each toast is expected twice.
  expect(toasts).toEqual([...told, ...told]);
});

test('a banned player hears the number of the account', async () => {
  // In this refusal `data` carries the number of the account, and the event hands it on.
  server.failures.set({ [path]: { body: { err_code: 10028, err_msg: 'banned', data: '100001' } } });
  const banned = vi.fn();
  LoginBannedEvent.once(banned);
  expect(await login()).toBe(false);
  expect(banned).toHaveBeenCalledWith('100001');
});

test('a session holds over a restart while four days of it are left', async () => {
  expect(await checkLogin()).toBe(false);
  expect(await login()).toBe(true);
  // The end of the session as the client saved it. The times below are counted back from it.
  const end = JSON.parse(storage.get('LoginExpirationTime')!).data;
  const clock = vi.spyOn(DateManager.instance, 'serverTime', 'get');
  // Checks the login as if just `ms` milliseconds of the session were left.
  const leave = (ms: number) => {
    clock.mockReturnValue(end - ms);
    return checkLogin();
  };
  const fourDays = 4 * DAY;
  // The limit itself still counts: exactly four days are enough, one millisecond less is not.
  expect([await leave(fourDays), await leave(fourDays - 1)]).toEqual([true, false]);
  clock.mockRestore();

  // A session with a `time` of 0 can be entered, but it doesn't last until the next start.
  server.failures.set({ [path]: { body: { err_code: 0, data: { uid: 1, token: 'short', time: 0 } } } });
  expect(await relogin()).toBe(true);
  expect(await checkLogin()).toBe(false);
});

test('a browser stays the same player when all else is forgotten', async () => {
  await login();
  const { userID, token } = getUserData();
  // Takes away user data and session but not the browser's own identity, which is stored apart. So
  // the next login finds the same player and gets a new token.
  removeUserData();
  expect(isLogin()).toBe(false);
  await login();
  expect(getUserData().userID).toBe(userID);
  expect(getUserData().token).not.toBe(token);
});

// The first change leaves valid JSON, so parsing alone wouldn't notice it. The second can't be
// parsed at all.
test.each<[string, (text: string) => string]>([
  ['one changed character', (text) => text.replace('"channel":0', '"channel":1')],
  ['one that breaks it', (text) => text.replace('{', '[')],
])('a save with %s leads to a new login, and an unsent result is still there', async (_, spoil) => {
  await login();
  const { userID, token } = getUserData();
  const result = { rank_state: ERankState.passed };
  saveGamePassData(GAMETYPE.GAMEDAILY, result);
  // Only the user's save is spoiled. The unsent result was stored before and must outlast both the
  // damage and `clearLoginInfo`.
  storage.set('gameUserLocalData', spoil(storage.get('gameUserLocalData')!));
  expect(await checkLogin()).toBe(false);
  clearLoginInfo();
  expect(await login()).toBe(true);
  expect(getUserData().userID).toBe(userID);
  expect(getUserData().token).not.toBe(token);
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toEqual(result);
});

test('all callers who want a new session at the same time share one login', async () => {
  await login();
  const sent = vi.spyOn(globalThis, 'fetch');
  const { token } = getUserData();
  const first = relogin();
  // The token goes while the first login is still on its way. The callers after it must join that
  // login and not start their own because they find no token.
  clearToken();
  expect(await Promise.all([first, relogin(), beginLogin(false)])).toEqual([true, true, true]);
  // Three callers, but a single request to the login path.
  expect(sent.mock.calls.filter(([address]) => String(address).includes(path))).toHaveLength(1);
  expect(getUserData().token).not.toBe(token);
  sent.mockRestore();
});

// The first column is how often the app's login is called for three questions. After a clear no,
// from the app or from the server, the later questions don't try again. When the server's answer
// was lost, there is one more try.
test.each<[number, string, Record<string, unknown>, Failure]>([
  [1, 'the app gives no login', { login: refuse('no') }, {}],
  [1, 'our server refuses it', { login: { code: 'late' } }, { code: 10001 }],
  [2, 'our server gives no answer', { login: { code: 'late' } }, { reply: 'cut' }],
])('three questions after the end of the session log in %i times when %s', async (times, _, answers, failure) => {
  playIn(Platform.wx, { login: { code: 'late' } });
  await relogin();
  // The server doesn't know this token, so each question is refused for want of a session and asks
  // for a new one.
  saveUserData({ ...getUserData(), token: 'old' });
  machine.time += MINUTE;
  // Begins a new record of calls, so the login made above isn't counted. The failure is set only
  // now because that login had to succeed.
  const { calls } = playIn(Platform.wx, answers);
  server.failures.set({ '/mibo/v1/user/login_wx': failure });
  for (const _ of [1, 2, 3]) await get({ url: '/mibo/v1/game/get_user_setting' });
  expect(calls('login')).toHaveLength(times);
});

test('the game restarts for another player, who finds a session and nothing of the first player', async () => {
  const logInAs = (code: string) => {
    playIn(Platform.wx, { login: { code } });
    return relogin();
  };
  await logInAs('first');
  // A value that differs from that of a new player, which is 2. It shows later whether the data
  // was kept or replaced.
  saveUserData({ ...getUserData(), prop_cancel: 0 });
  // All tests share this machine, so restarts from before are wiped out first.
  machine.restarts = 0;
  await logInAs('first');
  // The same player logging in again causes no restart and keeps the data.
  expect([machine.restarts, getUserData().prop_cancel]).toEqual([0, 0]);
  await logInAs('second');
  // Another player causes one restart and begins with fresh data. The session is already saved, so
  // the restarted game needs no further login.
  expect([machine.restarts, getUserData().prop_cancel, isLogin()]).toEqual([1, 2, true]);
});
