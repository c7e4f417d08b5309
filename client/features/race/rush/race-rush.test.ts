/*
 * Plays whole games against a test server and checks that the bar shows, and the client ends up
 * with, just what the server has paid. One game, one server and one spy on the fuel claims serve
 * all the tests, so goods add up from test to test and each test starts on a new day. The usual
 * path is to end a game at some percent, close the board, let the bar run and confirm its dialogs.
 * Failures set on the server stand for refused, cut and missing answers.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { GetRaceRushActResItemsEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { answers, clock, pass, until } from '#engine/testing';
import { JdSdk } from '#host/jd/jd-sdk';
import { playIn } from '#host/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { ERaceCarMissionType } from '#messages/race-car';
import { ItemId } from '#schema/items';
import { playing, watchLimits } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';
import { Block } from '../../block/block.api';
import { facesSecondLevel, fillsSlots } from '../../match/confirmed/testing';
import { fillsRow, noGrants } from '../../match/testing';
import { RaceCar } from '../../race-car/race-car.api';
import { confirmsAll, crowded, endsGame, reaches } from '../testing';
import { jdDataReport } from './jd-data-report';
import { RaceRush } from './race-rush';

const game = await playing(crowded);
const { server, uid, taps, sees, does, isSeen, shown, texts } = game;
const claimsFuel = vi.spyOn(use(RaceCar)!, 'reqClaimRaceCarMissionReward');
const BOARD = '/mibo/v1/game/race/rank_list';
const RESULT = '/mibo/v1/game/game_over_ex';

/** Each test has a day of its own, on which nothing pops up. */
beforeEach(async () => {
  userSetting.read_match_award = server.clock.day;
  await game.sleeps(24);
  catchUp();
  await pass(12);
  await game.backToHall();
  // Comes last, so that claims made on the way back to the hall don't count in the test.
  claimsFuel.mockClear();
});

function expectGoodsOfServer(): void {
  expect(ItemDataManager.instance.getItemCount(ItemId.Scissors)).toBe(server.wallet.count(uid, ItemId.Scissors));
  // The server's list is copied because `sort` works in place, and the first test reads the newest
  // two blocks from the end of that list.
  expect(use(Block)!.getHaveBlockList().sort()).toEqual([...server.blocks.of(uid).owned].sort());
}

/**
 * RaceEndBar waits for the board to close before it starts the run, so a test with a board gets no
 * further until this is done.
 */
async function closesBoard(): Promise<void> {
  await taps('stadium/room');
  await taps('确定');
}

test.each([60, 15])(
  'at %i frames a second a bar with every kind of station hands each award out once',
  async (rate) => {
    const told: (readonly number[])[] = [];
    onTestFinished(GetRaceRushActResItemsEvent.on((ids) => void told.push(ids))!);
    await endsGame(game, 30);
    await closesBoard();
    await ItemDataManager.instance.reqItems();
    // The server paid with the result, so the list just fetched holds the prize already. With new
    // lists refused from here on, a prize that the dialogs counted a second time would stay wrong
    // and show in the comparison.
    server.failures.set({ '/mibo/v1/game/item_list': { code: 10001 } });
    await until(() => !shown(RaceRush).animRunning);
    expect(await confirmsAll(game)).toEqual(['item-new-pop']);
    expectGoodsOfServer();
    server.failures.set({});
    await does('返回咪波群');
    told.length = 0;
    claimsFuel.mockClear();
    await endsGame(game, 100);
    await closesBoard();
    const bar = shown(RaceRush);
    expect(texts(bar.node)).toEqual(expect.arrayContaining(['30%', '600', '1000']));
    expect(texts(bar.node)).not.toContain('1400');
    while (bar.animRunning) {
      expect(isSeen('返回咪波群')).toBe(false);
      // From 30 to 100 the run takes 70 / 30 = 2.33 seconds. A frame moves the runner about half a
      // percent at 60 frames a second, but 2 percent at 15, so whole percents are skipped.
      clock.step(1 / rate);
      await answers();
    }
    // A second call finds the timeline of the first and returns, so nothing below may come out
    // doubled.
    void bar.progressChange();

    // Only the bags have a tick at this path: the sprint's hangs on its prize, and the bubbles
    // have none. The count matches the three card dialogs below.
    expect(bar.node.children.filter((each) => each.find('con/bubble/get-tip')?.active)).toHaveLength(3);
    expect(bar.scoreCon.scoreTxt.text).toBe('5200');
    const blocks = server.blocks.of(uid).owned.slice(-2);
    // The run gathers its ids in a set and emits them once, after the runner has stopped. Hence a
    // single entry, with both blocks in it.
    expect(told).toEqual([expect.arrayContaining([...blocks, 90002, 90003, 90004])]);
    expect(told[0]).not.toContain(90001);
    expect(await confirmsAll(game)).toEqual([
      ...Array(2).fill('block-package-pop'),
      ...Array(3).fill('dialog-card-get'),
      'item-new-pop',
    ]);
    expectGoodsOfServer();
    expect(claimsFuel.mock.calls).toEqual([[ERaceCarMissionType.ERaceCarDefaultGame]]);
    await sees('返回咪波群');
  },
);

test('a player who owns a block of the sprint already is told of the coins in its place', async () => {
  const day = ActivityDataMgr.instance.getActivityData(EActivityType.SprintActivity);
  const { awardId } = day!.activityConfig!.activityConf[0]!.awardList[0]!;
  // Must happen before the game ends, since the server pays with the result. `catchUp` then lets
  // the client know of the block.
  server.blocks.add(uid, awardId);
  catchUp();
  await endsGame(game, 60);
  await closesBoard();
  await until(() => !shown(RaceRush).animRunning);
  // No prize of the sprint has the block's id now, so SprintStations falls back to the first prize
  // that is no block.
  await sees('星球币');
  expect(game.toasts).toEqual(['砖块已满，将自动兑换为星球币！']);
  expect(await confirmsAll(game)).toEqual(['item-new-pop', 'dialog-card-get', 'item-new-pop']);
  expectGoodsOfServer();
});

test('a player who leaves before the bar runs gets its prizes, and sees no late board', async () => {
  await endsGame(game, 80);
  // The board is still open or on its way, so `hasRun` is false and RaceEndBar calls `catchUp` as
  // it goes.
  shown(RaceRush).node.parent!.parent!.destroy();
  await pass(4);
  expect(isSeen('stadium')).toBe(false);
  expectGoodsOfServer();
});

test.each(['comes', 'fails'])('a player who leaves before the bar’s file %s gets its prizes, too', async (fate) => {
  let arrives = (): void => {};
  const way = new Promise<void>((resolve, reject) => {
    arrives = fate === 'comes' ? resolve : reject;
  });
  const load = assets.importCode.bind(assets);
  const loads = vi.spyOn(assets, 'importCode').mockImplementation(async (path) => {
    if (path.includes('match/end-bar')) await way;
    return load(path);
  });
  onTestFinished(() => void loads.mockRestore());
  await endsGame(game, 80);
  // The player leaves while the bar's code is still held back, so RaceEndBar hasn't started and
  // can't yet have asked for the goods.
  await does('返回咪波群');
  arrives();
  await pass(4);
  expectGoodsOfServer();
});

test('a lost game whose result gets no answer has its buttons, and its prizes come when the hall sends it again', async () => {
  await fillsRow(game);
  // The server counts the game as one that has reached 80 percent.
  server.store.transaction(() => server.gameEnded.tell({ uid, kind: 'daily', won: false, percent: 80 }));
  server.failures.set({ [RESULT]: { reply: 'cut' } });
  await taps('refuse');
  await sees('重新挑战');
  // Has to come before the way back to the hall, where the result is sent again and must get
  // through.
  server.failures.set({});
  await does('返回咪波群');
  await pass(3);
  expectGoodsOfServer();
});

test('WeChat’s players are asked for their name and picture once, however often they gain', async () => {
  const button = { onTap() {}, show: vi.fn(), hide: vi.fn() };
  const { calls } = playIn(Platform.wx, { getSetting: { authSetting: {} }, createUserInfoButton: () => button });
  await endsGame(game, 20);
  await closesBoard();
  await taps('question/panel/close');
  expect([calls('createUserInfoButton').length, button.hide.mock.calls.length]).toEqual([1, 1]);
  await does('返回咪波群');
  await endsGame(game, 40);
  await closesBoard();
  await until(() => !shown(RaceRush).animRunning);
  // Gives a second question time to appear; without the wait its absence would prove little.
  await pass(2);
  expect([button.show.mock.calls, isSeen('question')]).toEqual([[], false]);
});

test('a board that never comes keeps neither buttons nor bar back for good', async () => {
  const runOut = watchLimits();
  server.failures.set({ [BOARD]: { reply: 'never' } });
  await endsGame(game, 20);
  // The buttons are checked first, while the board is still awaited. The bar gets to its 20% only
  // after the limits have run out.
  await pass(14);
  await sees('返回咪波群');
  await runOut();
  await sees('20%');
});

test('a first run reveals the blocks before it begins; one without gain has neither board, dialogs nor fuel', async () => {
  await endsGame(game, 24);
  await closesBoard();
  const bar = shown(RaceRush);
  // From 0 percent with a sprint the pause is 1 second. The covers go at 0.5 + 1 = 1.5, the run
  // starts at 2.5 and, at 30 percent a second, ends at 3.3; `animRunning` lasts until 4.8. The
  // checks fall at 1.4, 2.4 and 3.5.
  await pass(1.4);
  expect(isSeen('prize/cover')).toBe(true);
  await pass(1);
  expect([isSeen('prize/cover'), bar.rateTxt.text]).toEqual([false, '0%']);
  await pass(1.1);
  expect([bar.rateTxt.text, bar.animRunning]).toEqual(['24%', true]);
  await does('返回咪波群');

  claimsFuel.mockClear();
  // 20 is less than the 24 already reached today, so the target doesn't pass the start and
  // `progressChange` ends before any station is passed.
  await endsGame(game, 20);
  await pass(3);
  expect([isSeen('stadium'), shown(RaceRush).rateTxt.text, isSeen('返回咪波群')]).toEqual([false, '24%', true]);
  expect(claimsFuel).not.toHaveBeenCalled();
});

test('a winner who lingered at the board can’t leave while the bar runs', async () => {
  await endsGame(game, 45);
  // Longer than the 14 seconds after which the buttons are back without a board, so there is one
  // to tap while the bar runs.
  await pass(15);
  await closesBoard();
  await pass(0.1);
  await taps('返回咪波群');
  expect(isSeen('win-pop')).toBe(true);
  expect(game.toasts).toEqual(['小咪波还在跑，马上就到～']);
  await until(() => expect(shown(RaceRush).animRunning).toBe(false));
  await pass(0.1);
  await taps('返回咪波群');
  expect(isSeen('win-pop')).toBe(false);
});

// RaceEndBar logs either failure, has no board to wait for and still starts the run.
test.each([{ code: 10001 }, { reply: 'cut' as const }])(
  'without a board the bar runs all the same: %j',
  async (how) => {
    server.failures.set({ [BOARD]: how });
    await endsGame(game, 61);
    await sees('61%');
    expect(isSeen('stadium')).toBe(false);
    expect(await confirmsAll(game)).toEqual(['block-package-pop', 'dialog-card-get']);
    await sees('返回咪波群');
  },
);

test('the loss of a confirmed match has its board, too', async () => {
  server.modes.choose('daily', 'confirmed');
  // The server is shared, so the mode must go back even when the test fails.
  onTestFinished(() => server.modes.choose('daily', 'classic'));
  await facesSecondLevel(game);
  await fillsSlots(game);
  await taps('refuse');
  await closesBoard();
  await sees('race-rush');
  await does('返回咪波群');
});

test('a loss that the server refuses has buttons, and no bar', async () => {
  await fillsRow(game);
  // A refused game isn't counted: `showBoard` gives false before it asks for a board, and `run`
  // hides the bar.
  server.failures.set({ [RESULT]: { code: 28003 } });
  await taps('refuse');
  await pass(3);
  expect(['重新挑战', 'race-rush', 'stadium'].map(isSeen)).toEqual([true, false, false]);
});

test.each([
  [GAMETYPE.GAME_WORLD, [[ERaceCarMissionType.ERaceCarWorldGame]]],
  [GAMETYPE.GAME_ReturnLevel, []],
])('the win of a game of type %i has no bar, and claims %j', async (gameType, claims) => {
  // Opens the dialog with no game behind it. RaceEndBar leaves `onStart` early for types other
  // than GAMEDAILY, so the bar stays hidden as built.
  await game.open(ResConfig.winPop, { ...noGrants, isPending: false, gameType });
  await pass(4);
  expect([isSeen('race-rush'), claimsFuel.mock.calls]).toEqual([false, claims]);
});

test('JD hears of the progress of a player whom it sent with a task', async () => {
  const reports = server.store.table('race/jd-reports');
  playIn(Platform.jd, { getLaunchOptionsSync: () => ({ query: { assignmentParams: 'task-7' } }) });
  reaches(game, 42);
  // The launch query hasn't been read yet, so there is no task and nothing is sent. Waiting for
  // the answers gives a mistaken report time to arrive.
  jdDataReport(42);
  await answers();
  expect(reports.get(uid)).toBeUndefined();
  JdSdk.getLaunchOptionsSync();
  jdDataReport(42);
  // `jdDataReport` returns no promise, so the table is polled until the report is in.
  await until(() => expect(reports.get(uid)).toEqual({ assignmentParams: 'task-7', score: 42 }));
});
