/*
 * Checks how a connection behaves, and what players see of it, when sockets, logins and address
 * lookups fail. A test sets failures on a real server, lets simulated seconds pass, taps dialogs
 * by their words, and then compares greetings, open dialogs and the connections the server holds.
 * The tests share one server and one `talker`, which is closed after each of them. Later groups
 * cover two connections at once, the choice of the address, questions with answers, and the
 * sockets of several apps.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { ResConfig, type ResStruct } from '#core/res-config';
import { clearToken, getUserData } from '#core/save/save';
import { machine } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { playIn, refuse } from '#host/testing';
import { JoinChatType, JoinChatTypeAck, QuitChatType, QuitChatTypeAck } from '#messages/chat';
import { NO_ANSWER } from '#net/ask';
import { get } from '#net/server';
import { NetStatus } from '#net/socket/net-consts';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import type { Failure } from '../../../server/frame/failures';
import type { Feature } from '../../../server/services/feature';
import { talk } from '../../../server/testing';
import { socketUrl } from './net-data-mgr-base';
import { Talker } from './testing';

/**
 * The channel number comes back as the answer's code, so a test picks the answer by what it asks.
 * `QuitChatType` has no handler here, which makes it the question without an answer.
 */
const desk: Feature = ({ routes, sockets }) => {
  routes.get('/talk/login', () => ({ id: 7 }));
  sockets.on('planet', JoinChatType, ({ chatType }) => new JoinChatTypeAck({ code: chatType as number }));
};

const { server, open, taps, sees, isSeen, toasts } = await playing({ hall: false, features: [talk, desk] });

/** Asks for its id on the route first. */
class Seeker extends Talker {
  /**
   * With no fixed address, the id from `/talk/login` has to be looked up before connecting.
   */
  protected override _defaultWs = undefined;
  protected override _routeUrl = '/talk/login';
  protected override _wssSuffix = '/ws_planet';
}

class Chatter extends Talker {
  protected override _defaultWs = socketUrl('/ws_chat');
}

const ROUTE = '/gateway/ws_planet';
/**
 * The ids in the addresses of the connections the server holds now. It is an empty string for one
 * that came without an id.
 */
const routeIds = () => server.sockets.of('planet').map(({ routeId }) => routeId);
/**
 * True for the loading dialog as well as for a question.
 */
const isCovered = () => PopManagerNew.instance.hasAnyPop();
const question = (code: number) => `网络断开(${code})，要重新连接么？`;

/**
 * Sets the failure for one path in place of those set before; without arguments it ends them all.
 * A failure without `times` goes on until then.
 */
async function fail(failure?: Failure, path = ROUTE): Promise<void> {
  server.failures.set(failure ? { [path]: failure } : {});
  await answers();
}

let talker: Talker;
async function enter(Kind = Talker): Promise<void> {
  // Assigned before the connection is made, so that `afterEach` closes it even when a test breaks
  // off.
  talker = new Kind();
  await talker.initNet();
  await answers();
}

afterEach(async () => {
  talker?.closeNet();
  await answers();
  vi.restoreAllMocks();
});

describe('what players see', () => {
  test('a cut heals behind the loading dialog, which tells each status', async () => {
    await enter();
    expect([talker.greetings, isCovered()]).toEqual([1, false]);
    await fail({ socket: 'cut', times: 1 });
    await sees('网络连接中(3)...');
    await pass(1);
    talker.say('back');
    // Much longer than the waiting times in these tests, so a late question or a second greeting
    // would show.
    await pass(100);
    expect([talker.greetings, talker.heard, isCovered()]).toEqual([2, ['back'], false]);
  });

  test.each<[Failure, number]>([
    [{ socket: 'close', code: 4000 }, 4000],
    [{ socket: 'close', code: 4001 }, 4001],
    [{ socket: 'cut' }, 1],
  ])('%j ends in the question with %i, whose OK connects again', async (failure, code) => {
    await enter();
    await fail(failure);
    // Long enough for the attempts after a lasting cut to run out. A kick brings its question
    // without them.
    await pass(32);
    expect([isSeen(question(code)), PopManagerNew.instance.isPopExist(ResConfig.gameLoading)]).toEqual([true, false]);
    await taps('确 定');
    // The failure still holds, so the first OK ends in the same question. It is ended before the
    // second OK, which therefore connects.
    await pass(32);
    await fail();
    await taps('确 定');
    expect([talker.greetings, talker.hasLeft, isCovered()]).toEqual([2, false, false]);
  });

  test('players who wait for attempts that neither open nor fail are asked after 40 seconds', async () => {
    const { openSocket } = machine();
    // A socket that reports nothing: it neither opens nor closes, so just the passing of time can
    // end the wait.
    vi.spyOn(machine(), 'openSocket').mockReturnValue({ send() {}, close() {} });
    await enter();
    await pass(39);
    expect(isSeen(question(1))).toBe(false);
    await pass(2);
    await taps('确 定');
    // The 40 seconds begin anew with the OK: nothing is asked 39 seconds after it, and the
    // question is there 2 seconds later.
    await pass(39);
    expect(isSeen(question(1))).toBe(false);
    // The real sockets are back before the second OK, so that one succeeds.
    vi.mocked(machine().openSocket).mockImplementation(openSocket);
    await pass(2);
    await taps('确 定');
    await until(() => expect([talker.greetings, isCovered()]).toEqual([1, false]));
    await pass(50);
    expect([talker.greetings, isCovered()]).toEqual([1, false]);
  });

  test('players whose session ended while they slept are back without a tap', async () => {
    await enter();
    // The server forgets the token the player holds, so the reconnect after the cut can't succeed
    // with it.
    server.store.table('sessions').clear();
    await fail({ socket: 'cut', times: 1 });
    await until(() => expect([talker.greetings, isCovered()]).toEqual([2, false]));
  });

  test('players whose session was renewed while they connected are back without a tap, too', async () => {
    talker = new Talker();
    // A token the server doesn't know, while the player's own session is still good.
    await talker.initNet('over');
    await until(() => expect([talker.greetings, isCovered()]).toEqual([1, false]));
  });

  test('players who have logged in elsewhere are asked first, though there is a new session by now', async () => {
    await enter();
    server.store.table('sessions').clear();
    const elsewhere = new Talker();
    // Gives the player a new session, with which the second connection pushes the first out.
    await get({ url: '/mibo/v1/game/check_session' });
    await elsewhere.initNet();
    await sees(question(4001));
    await pass(5);
    // The first connection has the new token within reach, yet stays down until the player
    // answers.
    expect([talker.greetings, elsewhere.net!.isNetStatusEnable()]).toEqual([1, true]);
    elsewhere.closeNet();
  });

  test.each([
    [4001, '取消'],
    [4002, '确定'],
  ])('after %i, %s leaves the feature, and nothing covers the screen', async (code, answer) => {
    // Set before the connection is made, so the very first attempt meets it. The dialog for 4002
    // has a single button, and even its OK gives the connection up.
    await fail({ socket: 'close', code });
    await enter();
    await sees(code === 4002 ? '服务器繁忙，稍后再试' : question(code));
    await taps(answer);
    expect([talker.hasLeft, isCovered()]).toEqual([true, false]);
  });

  test.each([4001, 4002])('after %i, a dialog that is closed from outside leaves the feature too', async (code) => {
    await fail({ socket: 'close', code });
    await enter();
    // No button is tapped here. Closing the dialog must count as a refusal, or the feature would
    // wait for an answer that can't come.
    PopManagerNew.instance.closeAll();
    expect(talker.hasLeft).toBe(true);
  });

  test.each<[string, ResStruct<object>, number]>([
    ['before', ResConfig.setupPop, 27],
    ['after', ResConfig.mailPop, 32],
  ])('a dialog that hangs %s this question has its own question, and each is answered', async (_, res, seconds) => {
    const onLost = vi.fn();
    // Loaded ahead, because `read` hangs below and the question couldn't get its prefab then.
    await PopManagerNew.instance.instantiationPreload(ResConfig.confirmTipPop);
    await enter();
    // The promise stays open, so the other dialog hangs while loading until it offers a retry.
    const read = vi.spyOn(machine(), 'read').mockReturnValue(new Promise(() => {}));
    await fail({ socket: 'cut' });
    // The question about the lost connection comes within 32 seconds of the cut. Opening the other
    // dialog at 27 puts its trouble before the question, and opening it at 32 puts it after.
    await pass(seconds);
    PopManagerNew.instance.open(res, { retryLoadPopName: '弹窗', onLost });
    await pass(12);
    // Reading works again and the failure is ended before the taps, so both the retry and the
    // reconnect can succeed.
    read.mockRestore();
    await fail();
    await taps('重试');
    await until(() => PopManagerNew.instance.getStanding(res) !== undefined);
    PopManagerNew.instance.close(res);
    await taps('确 定');
    // The other dialog did open in the end, so `onLost` must not have been called.
    await until(() => expect([talker.greetings, talker.hasLeft, onLost.mock.calls]).toEqual([2, false, []]));
  });

  test('players without a session are logged in first; while that fails, they are asked again and again', async () => {
    clearToken();
    await fail({ status: 500 }, '/mibo/v1/user/login_beta');
    await enter();
    for (const tries of [1, 2]) {
      await sees(question(1));
      // The login fails for the first OK, which brings the question back. It works from the second
      // on.
      if (tries === 2) await fail();
      await taps('确 定');
    }
    await until(() => expect([talker.greetings, talker.hasLeft, isCovered()]).toEqual([1, false, false]));
  });

  test('a new connection takes the question about the old one away', async () => {
    await fail({ socket: 'close', code: 4001, times: 1 });
    await enter();
    await sees(question(4001));
    await talker.initNet();
    await answers();
    // Taking the question away is no answer: `hasLeft` stays false, unlike when the dialog is
    // closed from outside.
    expect([talker.greetings, talker.hasLeft, isCovered()]).toEqual([1, false, false]);
  });

  test('closing during a reconnect closes the loading dialog, but not one that waits for something else', async () => {
    await fail({ socket: 'refuse' });
    await enter();
    expect(isCovered()).toBe(true);
    talker.closeNet();
    await fail();
    await pass(3);
    // The server accepts connections again by now, so an attempt still running after `closeNet`
    // would show up here.
    expect([routeIds(), isCovered()]).toEqual([[], false]);
    // Opened for no connection, so closing the talker once more must leave it standing.
    await open(ResConfig.gameLoading);
    talker.closeNet();
    expect(isCovered()).toBe(true);
  });

  test.each([
    ['重新连接', 1, 0],
    ['返回咪波群', 0, 1],
    ['close', 0, 1],
  ])("the world's dialog answers %s", async (button, oks, cancels) => {
    const [okFunc, cancelFunc] = [vi.fn(), vi.fn()];
    await open(ResConfig.netErrPop, { code: 4001, okFunc, cancelFunc });
    expect(isSeen('4001')).toBe(true);
    await taps(button);
    expect([okFunc.mock.calls.length, cancelFunc.mock.calls.length, isCovered()]).toEqual([oks, cancels, false]);
  });
});

describe('two connections', () => {
  let chatter: Chatter;
  // The talker comes first, then the chatter; the expected pairs below follow that order.
  const isUp = () => [talker, chatter].map(({ net }) => net?.isNetStatusEnable() ?? false);
  // Both paths go into one call, because a second call would replace the failure of the first.
  const failBoth = (planet: Failure, chat: Failure) =>
    server.failures.set({ [ROUTE]: planet, '/gateway/ws_chat': chat });

  beforeEach(async () => {
    chatter = new Chatter();
    await chatter.initNet();
    await enter();
    // Vitest runs a returned function after the test. The talker is closed by the outer
    // `afterEach`.
    return () => chatter.closeNet();
  });

  test.each([
    ['确 定', true],
    ['取消', false],
  ])('that are sent away share one question, and %s counts for both', async (answer, isBack) => {
    // `times: 1` for each route, so the attempts that follow an OK get through.
    const kick: Failure = { socket: 'close', code: 4001, times: 1 };
    failBoth(kick, kick);
    await taps(answer);
    expect([isUp(), talker.hasLeft, chatter.hasLeft, isCovered()]).toEqual([[isBack, isBack], !isBack, !isBack, false]);
  });

  test('that drop keep the loading dialog until both are back', async () => {
    await fail({ socket: 'cut', times: 1 });
    await pass(0.3);
    // The talker's first retry is refused, which makes it wait longer, while the chatter is cut
    // and soon returns. In between, one connection is up and the dialog must still stand.
    failBoth({ socket: 'refuse', times: 1 }, { socket: 'cut', times: 1 });
    await pass(1.5);
    expect([isUp(), isCovered()]).toEqual([[false, true], true]);
    await pass(2);
    expect([isUp(), isCovered()]).toEqual([[true, true], false]);
  });
});

describe('the address', () => {
  // A failed request, an error code and an id of 0 all lead to a connection without an id, so a
  // lookup that goes wrong doesn't keep the player out.
  test.each<[Failure | undefined, string]>([
    [undefined, '7'],
    [{ body: { err_code: 0, data: { id: 0 } } }, ''],
    [{ code: 1 }, ''],
    [{ status: 500 }, ''],
  ])('after a lookup with %j the id is "%s"', async (failure, id) => {
    await fail(failure, '/talk/login');
    await enter(Seeker);
    expect(routeIds()).toEqual([id]);
  });

  test('the third drop leads to the default address', async () => {
    await enter(Seeker);
    const ids = [];
    for (let drops = 3; drops > 0; drops--) {
      await fail({ socket: 'cut', times: 1 });
      await pass(3);
      // Taken after each reconnect: the first two drops keep the id, and the third gives it up.
      ids.push(...routeIds());
    }
    expect(ids).toEqual(['7', '7', '']);
  });

  test('a reconnect takes the token that the player has by then', async () => {
    const { token } = getUserData();
    talker = new Talker();
    // The first attempt carries the stale token and is refused, so the one that reaches the server
    // is a retry.
    await fail({ socket: 'refuse', times: 1 });
    await talker.initNet('stale');
    await pass(2);
    expect(server.sockets.of('planet')).toMatchObject([{ uid: server.players.session(token)!.uid }]);
  });

  test.each([
    ['initNet', 1],
    ['closeNet', 0],
  ] as const)('%s during the lookup has the last word', async (call, greetings) => {
    talker = new Seeker();
    // The second call comes while the lookup of the first is under way. Another `initNet` must
    // still end in one connection, not two, and `closeNet` must end in none.
    await Promise.all([talker.initNet(), talker[call]()]);
    await pass(1);
    expect([talker.greetings, routeIds().length, isCovered()]).toEqual([greetings, greetings, false]);
  });
});

const { Success: Joined, Fail } = JoinChatTypeAck.AckCode;

test('a question gets its answer, or tells why not', async () => {
  const join = (code: number) =>
    talker.ask(new JoinChatType({ chatType: code }), JoinChatTypeAck, { toasts: { Fail: '不行' } });
  talker = new Talker();
  // There is no connection yet, so the question fails right away and tells the player so.
  expect((await join(Joined)).failure).toEqual({ kind: 'unanswered' });
  await enter();
  expect(await Promise.all([join(Joined), join(Fail)])).toMatchObject([
    { ack: { code: Joined } },
    { failure: { kind: 'refused', code: Fail } },
  ]);
  // The limit is in milliseconds, while `pass` takes seconds. This question names no `toasts`, so
  // its failure adds nothing to the list checked below.
  const ignored = talker.ask(new QuitChatType(), QuitChatTypeAck, { limit: 3 * SECOND });
  await pass(3);
  expect((await ignored).failure).toEqual({ kind: 'unanswered' });
  expect(toasts).toEqual([NO_ANSWER, '不行']);
});

// An empty `toasts` still has a missing answer told. Leaving on purpose is the exception, as the
// player no longer waits for it.
test.each<[string, () => unknown, string[]]>([
  ['a player who leaves hears nothing', () => talker.closeNet(), []],
  ['a new connection tells that no answer comes', () => talker.initNet(), [NO_ANSWER]],
  ['a lost connection tells that no answer comes', () => fail({ socket: 'cut', times: 1 }), [NO_ANSWER]],
])('while a question is on its way, %s', async (_, ends, told) => {
  await enter();
  const asked = talker.ask(new QuitChatType(), QuitChatTypeAck, { toasts: {} });
  await ends();
  expect([(await asked).failure, toasts]).toEqual([{ kind: 'unanswered' }, told]);
});

test.each([
  [3 * SECOND, 'still gets what they have claimed, and nothing else', { ack: { code: Joined } }],
  [30 * SECOND, 'gets nothing after five seconds', { failure: { kind: 'unanswered' } }],
])('a player who leaves while the line is %i ms late %s', async (delay, _, answer) => {
  await enter();
  await fail({ socket: 'delay', delay });
  // Two equal questions that differ in `isClaim` alone. After `closeNet` the plain one ends at
  // once, and the claimed one may still wait for its answer.
  const [claimed, asked] = [true, false].map((isClaim) =>
    talker.ask(new JoinChatType({ chatType: Joined as number }), JoinChatTypeAck, { isClaim, toasts: {} }),
  );
  await answers();
  talker.closeNet();
  expect((await asked!).failure).toEqual({ kind: 'unanswered' });
  // Just past the five seconds a claim may wait. An answer 3 seconds late has come by then, one 30
  // seconds late hasn't, and in both cases the server holds no connection any more.
  await pass(5.1);
  expect([await claimed, routeIds(), toasts]).toMatchObject([answer, [], []]);
});

describe('in apps', () => {
  test.each(['wx', 'qq', 'tt', 'ks', 'xhs', 'jd', 'alipay', 'oppo'] as const)(
    '%s carries messages, drops and kicks',
    async (app) => {
      // In Douyin the game uses the app's recorder.
      const { calls } = playIn(Platform[app], { getGameRecorderManager: { onStop() {}, start() {} } });
      await enter();
      talker.say('你好');
      await pass(7);
      await fail({ socket: 'cut', times: 1 });
      await pass(2);
      talker.say('又来了');
      await answers();
      // One socket for the start and one for the reconnect. In the case of `oppo`, `connectSocket`
      // isn't called at all.
      expect([talker.heard, calls('connectSocket').length]).toEqual([['你好', '又来了'], app === 'oppo' ? 0 : 2]);
      await fail({ socket: 'close', code: 4001 });
      await sees(question(4001));
    },
  );

  test('a socket that the app refuses to make is tried again', async () => {
    const idle = () => {};
    // The task comes back although the call is refused, and its handlers do nothing. The refusal
    // is thus the one sign of failure.
    const task = { onOpen: idle, onError: idle, onClose: idle, onMessage: idle, close: idle };
    const { calls } = playIn(Platform.wx, {
      connectSocket: Object.assign(refuse({ errMsg: 'too many sockets' }), task),
    });
    await enter();
    await pass(1.5);
    // Two calls within 1.5 seconds: the refused one and a new try.
    expect([calls('connectSocket').length, talker.net!.getNetStatus()]).toEqual([2, NetStatus.UnConnected]);
  });
});
