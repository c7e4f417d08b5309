/*
 * Runs StartUp against a real local server and checks the order in which the player is told things
 * and the servers are asked. Both go into one list, told: paths as they are, toasts in round
 * brackets, and what the screen is asked to show in square ones. The tests therefore compare whole
 * stretches of that list. Loading the game scene is replaced by the note [game], which marks a
 * finished start. Failures are set on the server by path, and cleared before each test.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { getBuildNumber } from '#core/environment/build-only';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { SetupKey, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getUserData, removeUserData } from '#core/save/save';
import { setBaseConfig } from '#core/switches/base-config';
import { ServerStatus } from '#core/switches/server-status';
import { DateManager } from '#core/time/date-manager';
import { assets, events, machine, Node, prefab, scenes } from '#engine';
import { answers, headless, pass, until } from '#engine/testing';
import { NativeBridge } from '#host/native/native-bridge';
import { playIn, refuse } from '#host/testing';
import { connect } from '#net/connect';
import { relogin } from '#net/login';
import { askAhead } from '#net/server';
import { MINUTE, SECOND } from '#schema/times';
import { startServer } from '../../../server/server';
import { watchLimits } from '../../testing/time-limits';
import { type StartScreen, StartUp } from './start-up';

const server = await startServer();
afterAll(() => server.close());
Object.assign(headless(), { origin: server.address });
connect();

/** All that the player is told, and the paths that the servers are asked for, in order of time. */
let told: string[] = [];
// The listeners read the variable at each call, so they go on with the new list when a test
// empties told.
events.on(EMITKEY.SHOWMAINTIPS, (text) => void told.push(`(${text})`));
const screen: StartScreen = {
  isValid: true,
  showStatus: (text) => void told.push(text),
  showTexts() {},
  // A call with false hides the begin button and isn't noted, so [start] means that the player can
  // press it.
  showUpdate: (isShown) => void (isShown && told.push('[start]')),
  askForAgreement: () => void told.push('[agree]'),
  showErr: (text) => void told.push(`[${text}]`),
  showProgress() {},
};

beforeAll(async () => {
  assets.prefabs = { [ResConfig.mainLayer.path]: async () => ({ default: prefab(() => new Node()) }) };
  await assets.open('content/resources.json');
});
beforeEach(() => {
  // This has to come first, or the spies set below would meet those of the last test.
  vi.restoreAllMocks();
  vi.spyOn(scenes, 'preload').mockResolvedValue();
  vi.spyOn(scenes, 'load').mockImplementation(async () => void told.push('[game]'));
  // Read after the spies are gone, so it is the real fetch. A spy here would call itself.
  const send = globalThis.fetch;
  vi.spyOn(globalThis, 'fetch').mockImplementation((address, options) => {
    told.push(new URL(`${address}`).pathname);
    return send(address, options);
  });
  // With the storage and the user data emptied, the next StartUp meets a player it doesn't know.
  for (const key of machine().storage.keys()) machine().storage.remove(key);
  removeUserData();
  server.failures.set({});
  setBaseConfig({});
  told = [];
});

/** Starts the game for a new player, who agrees to the terms. */
async function enter(on = screen): Promise<StartUp> {
  const start = new StartUp(on);
  await start.run();
  await start.agree(true);
  return start;
}

test('a player who agrees while the game loads is not asked again, and no step is skipped', async () => {
  const start = new StartUp(screen);
  // Not awaited, so that the agreement arrives while the first steps are still running.
  const running = start.run();
  await start.agree(true);
  await running;
  expect(told).not.toContain('[agree]');
  // Agreeing early must neither skip the steps before the login nor keep the start from reaching
  // the game.
  expect(told).toEqual(expect.arrayContaining(['/mibo/v1/server_time', '[game]']));
});

test('a new player agrees first, and is known the next time', async () => {
  const start = new StartUp(screen);
  await start.run();
  const open = [
    'loadLayer init Process',
    'load base process ...',
    'loadLayer init Process',
    'loadLayer init check http health',
    '/mibo/v1/health',
    'loadLayer getDataVersion',
    '/mibo/v1/data_version',
    'loadLayer getServerStatus',
    '/mibo/config/server/status',
    'loadLayer sync server time',
    '/mibo/v1/server_time',
    '检查登录中...',
  ];
  const ask = ['登录失效，重新登录中...', '(阅读并同意用户协议和隐私条款)', '[agree]'];
  // The list is compared as a whole, so a step that is added, dropped or moved in the start has to
  // be changed here too.
  expect(told).toEqual([...open, ...ask]);

  told = [];
  await start.agree(true);
  const come = ['登录中...', '/mibo/v1/user/login_beta', '登录成功...'];
  const play = [
    // Asked for before its turn.
    '/datas_test/baseconfig.json',
    'ad report start',
    'request user Setting start',
    '/mibo/v1/game/get_user_setting',
    'request join game start',
    '/mibo/v1/game/join_game',
    'load item data',
    'load block data',
    'load base',
    'load game',
    '[game]',
  ];
  // The start doesn't wait for these.
  const aside = ['update_user', 'logic_server/v1', 'get_msg_markers'].map((path) => `/mibo/v1/game/${path}`);
  // Leaves out the questions that run aside, whose place in the order isn't fixed, and keeps the
  // first of equal entries: [a, b, a] becomes [a, b].
  const awaited = () => told.filter((each, place) => !aside.includes(each) && told.indexOf(each) === place);
  expect(awaited()).toEqual([...come, ...play]);

  told = [];
  await new StartUp(screen).run();
  // A known player is neither asked to agree nor logged in again, so ask and come are missing. The
  // set drops the second 'loadLayer init Process', as awaited() does.
  expect(awaited()).toEqual([...new Set([...open, ...play])]);
});

test('the start takes the answers that were asked for ahead, doesn’t ask again, and knows the time', async () => {
  await askAhead(getBuildNumber());
  // The answers must have arrived before the clock is moved, so that they are a minute old when
  // the start takes them.
  await answers();
  const ahead = ['health', 'data_version', 'status', 'server_time'];
  const asked = () => told.filter((each) => ahead.some((name) => each.endsWith(`/${name}`)));
  // Four questions went out ahead. The same count after the run shows that none was repeated.
  expect(asked()).toHaveLength(ahead.length);
  // A minute passes on the first screen.
  const now = vi.spyOn(machine(), 'now').mockReturnValue(machine().now() + MINUTE);
  await new StartUp(screen).run();
  now.mockRestore();
  expect(asked()).toHaveLength(ahead.length);
  // The answer held the time of a minute ago. The start has to add what has passed since, so its
  // time is about 60 seconds ahead of the server's clock, which didn't move along; 50 leaves room
  // for delays.
  expect(DateManager.instance.severRawData! - server.clock.now).toBeGreaterThan(50 * SECOND);
});

test.each([
  // At this step nobody can have agreed yet.
  ['the time', '/mibo/v1/server_time', false, '网络异常，请重试...', 'loadLayer getDataVersion', '[agree]'],
  ['a login', '/mibo/v1/user/login_beta', true, '登录失败，请重试...', '登录中...', '[game]'],
])('when %s has failed, the button repeats only what is needed', async (_, path, isAgreed, reason, again, end) => {
  server.failures.set({ [path]: { code: 10001 } });
  const start = new StartUp(screen);
  // For the failing login the player must have agreed, as the start would otherwise stop at the
  // terms before it.
  start.isAgreed = isAgreed;
  const running = start.run();
  await until(() => expect(told.at(-1)).toBe('[start]'));
  await running;
  expect(told.slice(-2)).toEqual([reason, '[start]']);
  server.failures.set({});
  told = [];
  // The second press comes while the first is still at work, so it gets a toast and starts
  // nothing.
  await Promise.all([start.start(), start.start()]);
  // The first entry shows where the start resumes: at the data version when the time failed, and
  // directly at the login when that failed.
  expect(told.slice(0, 2)).toEqual([again, '(正在加载中，请稍后)']);
  // With the time repaired the start gets as far as the terms, which nobody has accepted; with the
  // login repaired it reaches the game.
  expect(told.at(-1)).toBe(end);
});

test('when the server never answers, the player can try again before a minute is over', async () => {
  const silent = ['/mibo/v1/data_version', '/mibo/config/server/status', '/mibo/v1/server_time'];
  server.failures.set(Object.fromEntries(silent.map((path) => [path, { reply: 'never' }])));
  // Lets a test end the time limit of a waiting request at once, instead of sitting it out.
  const runOut = watchLimits();
  void new StartUp(screen).run();
  // Three of these are for the time, which is asked for three times.
  for (let wait = 1; wait <= 5; wait++) {
    expect(told).not.toContain('[start]');
    await runOut();
    await pass(3);
  }
  expect(told.slice(-2)).toEqual(['网络异常，请重试...', '[start]']);
});

test('the start goes on even if the server says that it isn’t well', async () => {
  server.failures.set({ '/mibo/v1/health': { code: 10001 } });
  await enter();
  // The failed health check is told as a toast, and the steps after it run as usual.
  expect(told).toContain('(网络初始化失败 code=-1)');
  expect(told.at(-1)).toBe('[game]');
});

test('when the app can’t load the code, the player can start the game again', async () => {
  playIn(Platform.wx);
  vi.spyOn(machine(), 'loadPackage').mockRejectedValue(new Error('no'));
  await new StartUp(screen).run();
  // The dialog comes first and the toast after it, and nothing follows: the start ends here until
  // the player restarts the game.
  expect(told.slice(-2)).toEqual(['[资源加载失败]', '(子包加载失败，请重试！)']);
});

test('the hall waits for the second try to begin the day, even if the first one took long', async () => {
  // The server stays silent for the first request alone, so the second one is answered.
  server.failures.set({ '/mibo/v1/game/join_game': { reply: 'never', times: 1 } });
  const runOut = watchLimits();
  void enter();
  const joins = () => told.filter((each) => each.endsWith('join_game')).length;
  await until(() => joins() === 1);
  // Makes the first try last long before its limit ends it. The time already spent must not make
  // the start go on without a second answer.
  await pass(9);
  await runOut();
  await until(() => expect(told).toContain('[game]'));
  expect(joins()).toBe(2);
});

test('the hall is loaded again after a failure, and the player reads why it takes long', async () => {
  // The first failure is that of loading ahead.
  vi.mocked(scenes.preload).mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('offline'));
  void enter();
  await until(() => expect(told).toContain('[game]'));
  // Looks only at what follows 'load game', since the same words before it would belong to another
  // step.
  expect(told.slice(told.indexOf('load game'))).toContain('网络异常，正在重试...');
});

test('the game can be closed for one app, and the player reads why', async () => {
  const closed = vi.spyOn(ServerStatus.instance, 'showClosed').mockReturnValue();
  // The keys are platform numbers and the values the reasons. The test runs as web, whose number
  // is 0, so a check that takes 0 for missing would let the player in.
  server.failures.set({ '/datas_test/baseconfig.json': { body: { platformLimit: { 3: 'wx', 0: 'web' } } } });
  await enter();
  expect(closed).toHaveBeenCalledWith('web');
  // The start ends at this step and the game isn't loaded.
  expect(told.at(-1)).toBe('load base');
});

test.each([
  ['检查登录中...', '登录中...'],
  ['load game', '[game]'],
])('when the first screen is closed at “%s”, the start doesn’t go on to “%s”', async (last, next) => {
  // The getter is asked anew at each look, so the screen counts as closed from the moment the
  // given text is told. It is set on a copy, which leaves the shared screen open for other tests.
  await enter(Object.defineProperty({ ...screen }, 'isValid', { get: () => !told.includes(last) }));
  expect(told).toContain(last);
  expect(told).not.toContain(next);
});

test('in Xiaohongshu on an iPhone, the sound effects are off', async () => {
  playIn(Platform.xhs, { login: { code: 'xhs1' }, getSetting: refuse('no') });
  await enter();
  // A set bit stands for sound effects that are off.
  expect(userSetting.setup & SetupKey.Sound).toBeTruthy();
});

describe('in the partner’s app', () => {
  const partner = { status: '1', userId: '7', userName: '', token: 't', channelNo: '', game: '', thirdImageUrl: '' };
  const path = '/mibo/v1/user/login_dasmir';
  // Counts how often the partner's app was asked for a login.
  const asked = () => vi.mocked(NativeBridge.callNative).mock.calls.filter(([name]) => name === 'dasmirLogin').length;
  let start: StartUp;
  beforeEach(async () => {
    playIn(Platform.android);
    vi.spyOn(NativeBridge, 'callNative').mockReturnValue();
    // With another player than in the last test, the game would restart.
    NativeBridge.loginInfo = partner;
    // Makes the partner's player the known one before the start runs.
    await relogin();
    start = new StartUp(screen);
    await start.run();
    // run() returns without an answer from the partner. The start has asked once and rests at the
    // login until partnerAnswered is called.
    expect([told.at(-1), asked()]).toEqual(['登录中...', 1]);
    NativeBridge.loginInfo = partner;
  });

  /** Enters the game in the app. On the way the app loads all costumes, a few in each frame. */
  async function entersApp(): Promise<void> {
    void start.partnerAnswered(true);
    await until(() => expect(told).toContain('[game]'));
  }

  test('the partner says who plays', async () => {
    await entersApp();
  });

  test('when the partner never answers, the player can ask again', async () => {
    // The limit for the partner's answer lies between 19 and 21 seconds: before it nothing
    // changes, after it the button appears.
    await pass(19);
    expect(told.at(-1)).toBe('登录中...');
    await pass(2);
    expect(told.at(-1)).toBe('[start]');
    await start.start();
    // The press asks the partner a second time, and the answer to that leads into the game.
    expect(asked()).toBe(2);
    await entersApp();
  });

  test('when the partner refuses, it is asked again', async () => {
    NativeBridge.loginInfo = null;
    await start.partnerAnswered(false);
    // A refusal leads to a new question without a press of the button. The pause before it is made
    // by LoadLayer, which this test leaves out.
    expect(asked()).toBe(2);
  });

  test('a player who changes the account during the start doesn’t play with the first one', async () => {
    const other = { ...partner, userId: '8' };
    const restart = vi.spyOn(machine(), 'restart').mockReturnValue();
    // Not awaited, so that the second answer arrives while the first is being worked on. Both name
    // the same player, so no restart is needed.
    void start.partnerAnswered(true);
    await start.partnerAnswered(true);
    expect(restart).not.toHaveBeenCalled();
    NativeBridge.loginInfo = other;
    await start.partnerAnswered(true);
    // Another player came in the middle of the start, so what has been loaded belongs to the wrong
    // one and the game restarts.
    expect(restart).toHaveBeenCalledOnce();
    await until(() => expect(told).toContain('[game]'));

    const { userID } = getUserData();
    // Once the start is over, an answer for another player changes the saved user.
    await start.partnerAnswered(true);
    expect(getUserData().userID).not.toBe(userID);
  });

  test.each([
    ['without a connection', { reply: 'cut' }],
    ['after our server has refused', { code: 10001 }],
  ] as const)('%s, the player can try again', async (_, failure) => {
    server.failures.set({ [path]: { ...failure, times: 1 } });
    await start.partnerAnswered(true);
    // The partner did its part and our login failed, so the button appears and the partner isn't
    // asked again by itself.
    expect([told.at(-1), asked()]).toEqual(['[start]', 1]);
    await start.start();
    expect(asked()).toBe(2);
    // The new question needs a new answer, as the first one went into the failed login.
    NativeBridge.loginInfo = partner;
    await entersApp();
  });
});
