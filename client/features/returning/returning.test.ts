/*
 * Plays the feature through in a running client against a test server: the welcome, the lottery, a
 * drawn level and the end of the returning status. All tests share one game and one player, so
 * `comesBack` puts both into a known state before each story. Failures are set on the server, or
 * in the way of its answers, and the tests then check both sides, what the player sees and what
 * the server has recorded.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { player } from '#core/player/player';
import { assets, events } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { EActEventState, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { watchPlace } from '#live/watch-place';
import { C2LS_ViewedBackFlowSkin, DrawMapInfo, EDrawMapType } from '#messages/activity';
import { joinGame } from '#net/join-game';
import { gamePaths, messagePaths } from '#schema/paths';
import { EReturnType } from '#schema/returning';
import { SECOND } from '#schema/times';
import { loseAnswers, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { drawsLevel, lotteryOf } from '../../../server/features/returning/testing';
import { Costume } from '../costume/costume.api';
import { DialogReturnLevelSelect } from './lottery/dialog-return-level-select';
import { popCfg, ReturnDataManager } from './return-data-manager';
import { clearsSecondBoard, reachesSecondBoard, winsDrawnLevel } from './testing';
import { DialogReturnWelcome } from './welcome/dialog-return-welcome';

const LOGIC = messagePaths.logic;
const game = await playing({
  with: ['returning'],
  // Joining fails three times, so the game starts without knowing that the player has returned.
  // The last test of the welcome depends on this.
  before: (server) => server.failures.set({ '/mibo/v1/game/join_game': { status: 502, times: 3 } }),
});
const { server, uid, taps, sees, isSeen, shown, toasts } = game;
const returns = ReturnDataManager.instance;
const act = () => ActMaster.instance.getAct(EActType.ReturnPlayer)!;
const welcome = () => act().eventConfigs[0]!;

// The welcome that comes by itself at the start. A test looks at it later, when the screen is a fresh one.
const atTheStart = await until(() => shown(DialogReturnWelcome)).catch(() => undefined);

afterEach(() => vi.restoreAllMocks());

/** Lets the player come back once more, and the game learn of it. */
async function comesBack({ isWelcomed = true, type = EReturnType.Return7 } = {}): Promise<void> {
  // Dialogs that an earlier test left open would cover the hall.
  PopManagerNew.instance.closeAll();
  server.returners.begin(uid, type);
  // `begin` changes only the server. Joining again brings the new status and costume to the
  // client.
  await joinGame();
  await answers();
  // Set by hand, because `onReturnStatus` asks for no focus when the act was active already, as it
  // is after an earlier test. It comes last, so that the welcome starts only when the answers are
  // in.
  welcome().state = isWelcomed ? EActEventState.Focused : EActEventState.WaitFocus;
}

const isOpen = (dialog: keyof typeof popCfg): boolean => PopManagerNew.instance.isPopExist(popCfg[dialog]);

describe('the welcome', () => {
  test('plays for 13.7 seconds, and leads to its costume and to the lottery', async () => {
    await comesBack({ isWelcomed: false });
    // Read before the welcome is claimed. If it is 5, the claim makes it 6, and `countWaiting`
    // takes the gift off again, so the bubble says 5.
    const waited = use(Costume)!.getHaveCount();
    await until(() => shown(DialogReturnWelcome));
    await pass(7);
    expect(shown(DialogReturnWelcome).miboWord.text).toContain(`你的${waited}只小咪波`);
    // 7 + 6.5 = 13.5 seconds, just before the end. The next half second passes 13.7.
    await pass(6.5);
    expect(isOpen('welcome')).toBe(true);
    await pass(0.5);
    expect(isOpen('welcome')).toBe(false);
    await taps('topic-new-pop/confirm');
    await sees('抽取关卡');
    // `onFocus` waits for the lottery to close before it sets the final state.
    expect(welcome().state).toBe(EActEventState.Focusing);
    await taps('dialog-return-level-select/pop/close');
    expect([welcome().state, use(Costume)!.getHaveCount()]).toEqual([EActEventState.Focused, waited + 1]);
  });

  test('is cut short by taps, and opens no lottery for a player who has drawn a level', async () => {
    await comesBack({ isWelcomed: false });
    drawsLevel(server, uid, EDrawMapType.EDrawMapTypeCoin);
    // `drawsLevel` changes only the server. The client has to learn of the level, since
    // `openReturnWelcomeAnim` looks at its own `selectMap`.
    await returns.reqReturnLevelSelectMap();
    await until(() => shown(DialogReturnWelcome));
    let count = 0;
    for (; isOpen('welcome'); count++) {
      await taps('点击跳过');
      // Longer than the 0.2 seconds that the skip button is given with its handler.
      await pass(0.25);
    }
    // If the taps took no time and skipped nothing, 13.7 seconds would need about 55 rounds of
    // 0.25.
    expect(count).toBeLessThan(20);
    await taps('topic-new-pop/confirm');
    expect([isOpen('levelSelect'), welcome().state]).toEqual([false, EActEventState.Focused]);
  });

  test('does not count as opened by the player: a link that is answered meanwhile still leads on', async () => {
    await comesBack({ isWelcomed: false });
    // Taken before the welcome opens, so that the opening itself is what gets tested.
    const isThere = watchPlace();
    await until(() => shown(DialogReturnWelcome));
    expect(isThere()).toBe(true);
  });

  test('can be cut off without losing the costume, and does not block other acts then', async () => {
    await comesBack({ isWelcomed: false });
    const costume = player.back_flow_skin;
    await until(() => isOpen('welcome') || expect.fail());
    // Closes the film before it calls `closeCb`, so neither the costume's dialog nor the lottery
    // follows. The costume is there all the same, because it was claimed before the film began.
    events.emit('closeAllPop');
    await pass(1);
    expect([use(Costume)!.getHaveSkin(costume), server.costumes.has(uid, costume)]).toEqual([true, true]);
    expect([welcome().state, PopManagerNew.instance.hasAnyPop()]).toEqual([EActEventState.Focused, false]);
  });

  test('leads to its costume and to the lottery even if it cannot be loaded', async () => {
    // Kept from before the spy, so that the other assets still load and the mock doesn't call
    // itself.
    const load = assets.load.bind(assets);
    vi.spyOn(assets, 'load').mockImplementation((path, kind) =>
      path === popCfg.welcome.path ? Promise.reject(new Error('no such file')) : load(path, kind),
    );
    await comesBack({ isWelcomed: false });
    // `onLost` is the same callback as the film's end, so a failed load goes on to the costume.
    await taps('topic-new-pop/confirm');
    await taps('dialog-return-level-select/pop/close');
    expect([welcome().state, PopManagerNew.instance.hasAnyPop()]).toEqual([EActEventState.Focused, false]);
  });

  test('offers no lottery to a player who was led into another game meanwhile', async () => {
    await comesBack({ isWelcomed: false });
    await until(() => shown(DialogReturnWelcome));
    GoToGameTypeEvent.emit(GAMETYPE.GAME_StackCard);
    // The film runs to its end in the other game. The costume is still shown after it, and only
    // then does the game type rule out the lottery.
    await pass(14);
    await taps('topic-new-pop/confirm');
    await pass(1);
    expect([isOpen('levelSelect'), welcome().state]).toEqual([false, EActEventState.Focused]);
  });

  test('whose answer is lost plays some seconds later, with its costume', async () => {
    await comesBack({ isWelcomed: false });
    const costume = player.back_flow_skin;
    // While no answer comes, the act yields its turn. The late answer makes it ask for focus
    // again.
    loseAnswers(C2LS_ViewedBackFlowSkin, 2);
    await until(() => shown(DialogReturnWelcome));
    expect([use(Costume)!.getHaveSkin(costume), server.costumes.has(uid, costume)]).toEqual([true, true]);
  });

  test('comes some seconds later if the game didn’t learn at its start that the player has returned', () => {
    // Uses what was caught when the tests began, as the dialog itself is long gone.
    expect(atTheStart).toBeDefined();
  });
});

describe('the lottery', () => {
  test.each([0, 1, 3, 10])('with %i levels on its reel stops at the one that the server drew', async (count) => {
    await comesBack();
    // Replaced after `comesBack`, whose answer would overwrite it. Three levels get the types 0, 0
    // and 1. The drawn level needn't be among them, and the reel may even be empty, yet it must
    // stop at the right one.
    returns.maps = Array.from({ length: count }, (_, index) => new DrawMapInfo({ id: index + 1, type: index >> 1 }));
    await taps('回归关卡');
    await taps('抽取关卡');
    await pass(3.8);
    // The start button must not give the result away while the reel still turns.
    expect(isSeen('开始游戏')).toBe(false);
    await sees('开始游戏');
    const middle = shown(DialogReturnLevelSelect).view.cards.find(({ node }) => Math.abs(node.x) < 1);
    expect(middle?.map).toBe(lotteryOf(server, uid).drawn);
  });

  test('goes on, card by card, until the right one is in the middle', async () => {
    await comesBack();
    await taps('回归关卡');
    const { view } = shown(DialogReturnLevelSelect);
    // The first check says that the wrong card is in the middle, so the reel has to move on and
    // the start button comes later.
    vi.spyOn(view, 'checkSelect').mockReturnValueOnce(false);
    await taps('抽取关卡');
    await pass(5);
    expect(isSeen('开始游戏')).toBe(false);
    await sees('开始游戏');
    expect([Math.round(view.middle.node.x), view.middle.map]).toEqual([0, lotteryOf(server, uid).drawn]);
  });

  test('makes one draw at a time, even for a tester, and keeps it if the player closes the dialog during the spin', async () => {
    // A tester has no limit, so running out of draws can't be what stops the second click.
    await comesBack({ type: EReturnType.GM });
    await taps('回归关卡');
    await game.rests();
    const { selectBtn } = shown(DialogReturnLevelSelect);
    selectBtn.click();
    // Moves the clock without awaiting anything, so the answer to the first click can't have been
    // handled yet.
    game.machine.time += 0.6 * SECOND;
    selectBtn.click();
    await pass(1);
    await taps('dialog-return-level-select/pop/close');
    await pass(4);
    // `reqSelectMap` stores the level when the answer comes, not when the reel stops.
    expect([lotteryOf(server, uid).draws, returns.selectMap?.id]).toEqual([1, lotteryOf(server, uid).drawn]);
  });

  test('counts a draw only once if its answer was lost', async () => {
    await comesBack();
    await taps('回归关卡');
    // The server makes the draw, but its answer doesn't arrive.
    server.failures.set({ [LOGIC]: { reply: 'cut' } });
    await taps('抽取关卡');
    await pass(1);
    server.failures.set({});
    await taps('抽取关卡');
    // A second draw on the server would leave one fewer.
    await sees('还能抽 2 次');
    expect(toasts).toEqual(['选关失败，请稍后重试']);
  });

  test('appears as soon as the server answers, if it refused at first', async () => {
    server.failures.set({ [LOGIC]: { code: 10001 } });
    // Clears what earlier tests left, which could show the button without any answer.
    returns.forgetLottery();
    await comesBack();
    await pass(2);
    expect(isSeen('回归关卡')).toBe(false);
    server.failures.set({});
    // The test asks for nothing here: `learnLottery` has to repeat its request by itself.
    await sees('回归关卡');
  });
});

describe('a drawn level', () => {
  async function begins(type: EDrawMapType): Promise<void> {
    await comesBack();
    drawsLevel(server, uid, type);
    // Without this the client would know of no level, and the tap would open the lottery instead
    // of the game.
    await returns.reqReturnLevelSelectMap();
    await taps('回归关卡');
  }

  test('has a fuse on its second board, which stands still behind the settings', async () => {
    await begins(EDrawMapType.EDrawMapTypeCountdown);
    await sees('第 1 关');
    expect(isSeen('cool-down-layer')).toBe(false);
    await reachesSecondBoard(game);
    const flame = await sees('cool-down-layer/plate/picture/flame');
    await pass(6);
    await taps('game-ui/settings');
    const { x } = flame;
    // A fuse that went on burning behind the settings would have moved the flame by now.
    await pass(40);
    expect(flame.x).toBe(x);
    await taps('setup-pop/panel/close');
    await pass(1);
    expect(flame.x).toBeGreaterThan(x);
  });

  // Each row has a name, the failures, and the taps that follow the wish for another level. In the
  // second row the draw succeeds, so the start button has to be tapped too.
  test.each([
    ['the draw is refused', { [LOGIC]: { code: 10001 } }, []],
    ['its game does not begin', { [gamePaths.returning.start]: { code: 10001 } }, ['开始游戏']],
  ])('that is won leads back to the hall if the player wants another one and %s', async (_, failures, more) => {
    await begins(EDrawMapType.EDrawMapTypeRandom);
    await winsDrawnLevel(game);
    // Set only after the win, whose result must still reach the server.
    server.failures.set(failures);
    for (const each of ['再抽一关', ...more]) await taps(each);
    await taps('menu');
  });

  test('that is won is no longer offered when the server has its late result', async () => {
    await begins(EDrawMapType.EDrawMapTypeRandom);
    await reachesSecondBoard(game);
    // One failure delays the result, which opens a gap in which the client knows of the win and
    // the server doesn't.
    server.failures.set({ [gamePaths.returning.over]: { status: 502, times: 1 } });
    await clearsSecondBoard(game);
    await until(() => returns.selectMap === undefined);
    await returns.reqReturnLevelSelectMap();
    // Asked within that gap, the server still lists the level that was won.
    expect(returns.selectMap).toBeDefined();
    // The answer to the result makes the act fetch the lottery again, which clears the level.
    await until(() => returns.selectMap === undefined);
    events.emit(EMITKEY.GAMEOVERPARTYSKIP);
    for (const each of ['topic-new-pop/confirm', '返回咪波群', 'menu']) await taps(each);
  });

  test('that is won is followed by no other until the server knows about the win', async () => {
    await begins(EDrawMapType.EDrawMapTypeRandom);
    await reachesSecondBoard(game);
    // Without `times` the failure lasts until it is taken back below.
    server.failures.set({ [gamePaths.returning.over]: { status: 502 } });
    await clearsSecondBoard(game);
    await taps('abnormal-pop/panel/close');
    await sees('- 点击跳过 -');
    events.emit(EMITKEY.GAMEOVERPARTYSKIP);
    await sees('返回咪波群');
    await pass(1);
    expect(isSeen('再抽一关')).toBe(false);
    await taps('返回咪波群');
    await pass(2);
    // The player is in the hall, but `isWinWaiting` keeps the button hidden.
    expect(['menu', '回归关卡'].map(isSeen)).toEqual([true, false]);
    server.failures.set({});
    await sees('回归关卡');
    // The repeated result counts as one win.
    expect(lotteryOf(server, uid).won).toHaveLength(1);
  });
});

test('a week later the player is an ordinary one, without a reload', async () => {
  await comesBack();
  await sees('回归关卡');
  for (let day = 0; day < 7; day++) {
    await game.sleeps(24);
    // Gives the hall time each day to ask for the status.
    await pass(10);
  }
  // The hall asks the server at some time after midnight, and the button goes a second later at the latest.
  await until(() => expect([returns.isReturnPlayer, isSeen('回归关卡')]).toEqual([false, false]));
});
