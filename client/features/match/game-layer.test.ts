/*
 * Plays whole games against a test server and follows what happens once they are won, lost or
 * overtaken by midnight. Before each test a fresh game begins and the win dialog's `init` is
 * replaced, so `wins` shows when and how often that dialog was opened. `win` and the board's
 * `failed` event end a game without playing it on the board. The tests then compare three places:
 * the server's own records, the result saved on the device, and what the player sees. Server and
 * store are shared by all tests, so counts are compared with a value read beforehand.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { ERankState, ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { loadGamePassData, saveGamePassData } from '#core/game/pass-data';
import { saveDailyData, todayIsWin } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { assets, events, type Node, Skeleton, stage } from '#engine';
import { answers, pass, run, tap, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { clearWXEncryptInfo } from '#net/cipher-key';
import { RESULT_LIMIT } from '#net/results';
import { Solver } from '#rules/solver';
import { ItemId } from '#schema/items';
import { DAY } from '#schema/times';
import { holdNextAnswer, playing, watchLimits } from '#testing';
import { DialogConfirmTip } from '#ui/confirm/dialog-confirm-tip';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { readMap } from '../../../server/services/day-levels';
import { coins } from '../../../server/services/gifts';
import { Ads } from '../ads/ads.api';
import { Costume } from '../costume/costume.api';
import { UploadRuntimeInfoEvent } from '../hall/hall.api';
import { MatchStateName } from './confirmed/match-state-base';
import { isIn } from './confirmed/testing';
import { FailPop } from './fail/fail-pop';
import { LoseLovePop } from './fail/lose-love-pop';
import { GameLayer } from './game-layer';
import type { WinData } from './match.api';
import { GetPropPop } from './props/get-prop-pop';
import { AbnormalPop } from './result/abnormal-pop';
import { takeGrants } from './result/grants';
import { beginsGame, gameOnServer } from './testing';
import { WinPop } from './win/win-pop';

const OVER = '/mibo/v1/game/game_over_ex';
const game = await playing();
const { server, toasts, shown } = game;

/** What the win dialog was opened with. */
const wins: WinData[] = [];
let layer: GameLayer;

beforeEach(async () => {
  wins.length = 0;
  // Replaces the filling of the dialog, so it opens without its contents and the tests read the
  // data instead.
  vi.spyOn(WinPop.prototype, 'init').mockImplementation((data) => void wins.push(data));
  // Skips the party as soon as it begins.
  events.on(EMITKEY.GAMEOVEREMOVEALL, () => events.emit(EMITKEY.GAMEOVERPARTYSKIP), stage.root.children[0]);
  // The last test may have won today.
  saveDailyData(false);
  await beginsGame(game);
  layer = shown(GameLayer);
});
// Clocks, loaders and reports that a test has replaced are real again before the next game begins.
afterEach(() => vi.restoreAllMocks());

/**
 * Reads the server's store and not the client's idea of it, so a result that was sent twice would
 * show. A player without a record has 0.
 */
const winsOnServer = (): number =>
  server.store.table<{ record: { played: Record<string, number> } }>('results').get(getUserData().userID)?.record.played
    .daily ?? 0;

/** Wins the last level, with the log of a game in which every block was taken. */
function win(): void {
  // The log must fit the map and the seed that the server gave out, so the solver plays that very
  // game. Earlier operations are dropped first, or they would stand in front of the solution.
  const { map, mapSeed } = gameOnServer(game);
  GameManager.instance.resetOp();
  for (const { id, color } of new Solver(readMap(map)).solve(mapSeed)!.log) GameManager.instance.addOp(id, color);
  layer.board.events.emit('won');
}

// `times` limits a failure to the first requests, so a later try gets through. The row with the
// cut reply is the one where a repeat could count twice: the server has the result, but the client
// doesn't know it.
test.each([
  ['at once', {}],
  ['when the network is back', { status: 502, times: 3 }],
  ['though its answer was lost', { reply: 'cut', times: 1 } as const],
  ['with a new session', { code: 10030, times: 1 }],
  ['with a new session, which others ask for too', { code: 10006, times: 1 }],
  ['with a new key', { code: 10031, times: 1 }],
  ['though a gate answered nothing', { body: {}, times: 1 }],
  ['though a gate answered for itself', { body: { message: 'busy' }, times: 1 }],
])('a win counts once, %s', async (_, failure) => {
  const before = winsOnServer();
  // The first row has no failure to set.
  if (Object.keys(failure).length > 0) server.failures.set({ [OVER]: failure });
  win();
  await until(() => expect(wins).toHaveLength(1));
  run(10);
  // One more win on the server, one dialog, and no saved result left that the hall could send
  // again. The ten seconds before this give a stray repeat time to show itself.
  expect([winsOnServer(), wins.length, loadGamePassData(GAMETYPE.GAMEDAILY)]).toEqual([before + 1, 1, undefined]);
  expect(PopManagerNew.instance.isPopExist(ResConfig.gameLoading)).toBe(false);
});

test.each([{ code: 10001 }, { body: { err_code: 0 } }, { body: { err_code: 0, data: {} } }])(
  'a win counts, though the first request for the key meets %j',
  async (failure) => {
    const before = winsOnServer();
    // Without a key in memory the win has to ask for a new one, and that request meets the
    // failure. Two of the bodies report success but carry no key, so `err_code` 0 alone must not
    // be enough.
    clearWXEncryptInfo();
    server.failures.set({ '/mibo/v1/game/cipher_key': { ...failure, times: 1 } });
    win();
    await until(() => expect(wins).toHaveLength(1));
    expect(winsOnServer()).toBe(before + 1);
  },
);

test('coins of a result count once, even if a list has told of them before the answer', async () => {
  // Pays once, for the first result, so that games ended later in this file bring no coins.
  let isRich = true;
  server.gameEnded.on(() => {
    if (!isRich) return undefined;
    isRich = false;
    // The same 100 coins reach the client by two ways: in the wallet's list and in the answer to
    // the result. Adding both would give 200.
    server.wallet.grant(game.uid, [coins(100)]);
    return { coin: 100 };
  });
  const count = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);
  const before = count();
  const arrives = holdNextAnswer(OVER);
  win();
  // The server has handled the result by now, while its answer is still held back. So the list
  // that is asked for next already contains the coins.
  await until(() => expect(isRich).toBe(false));
  await ItemDataManager.instance.reqItems();
  await until(() => expect(count()).toBe(before + 100));
  await arrives();
  await until(() => expect(wins).toHaveLength(1));
  // The answer comes after the list and must leave the count at 100 more than before, not 200.
  await until(() => expect(count()).toBe(before + 100));
});

/** Wins a game whose result can't be sent. The player taps what `choose` returns. */
async function winOffline(choose: (dialog: AbnormalPop) => Node): Promise<void> {
  // Without `times` the failure lasts until it is lifted below, so the client's own repeats fail
  // as well.
  server.failures.set({ [OVER]: { status: 502 } });
  win();
  await until(() => expect(stage.root.getBelow(AbnormalPop)).not.toBeNull());
  run(0.5);
  // No win is celebrated while the player still has to choose.
  expect(wins).toEqual([]);
  // The network is back before the tap, so sending again can succeed.
  server.failures.set({});
  tap(choose(stage.root.getBelow(AbnormalPop)!));
  await until(() => expect(wins).toHaveLength(1));
}

test('a player who was offline can send the result again', async () => {
  const before = winsOnServer();
  await winOffline(({ againBtn }) => againBtn.node);
  expect([winsOnServer(), loadGamePassData(GAMETYPE.GAMEDAILY)]).toEqual([before + 1, undefined]);
});

test('a player who was offline can leave the result to the hall', async () => {
  const before = winsOnServer();
  await winOffline(({ closeBtnArray }) => closeBtnArray[0]!.node);
  // The win dialog has come, but the server knows nothing yet: the result stays saved on the
  // device. Opening the hall then sends it and clears it.
  expect([winsOnServer(), loadGamePassData(GAMETYPE.GAMEDAILY)]).toEqual([before, expect.anything()]);
  events.emit(EMITKEY.SHOWMAINLAYER);
  await until(() => expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toBeUndefined());
  expect(winsOnServer()).toBe(before + 1);
});

test('a win that still waits is not forgotten for a game that is lost after it', async () => {
  // Stands for a win of an earlier game that was not sent. The lost game must neither replace nor
  // clear it.
  const won = { map_seed_2: 'the last game', rank_state: ERankState.passed };
  saveGamePassData(GAMETYPE.GAMEDAILY, won);
  const before = server.today.get(game.uid).fail;
  // With the relive used up, the loss is final at once and its result is sent without a tap.
  GameManager.instance.miboMark.resurgenceCount = 1;
  layer.board.events.emit('failed');
  await until(() => expect(server.today.get(game.uid).fail).toBe(before + 1));
  // Lets the client deal with the answer first, since that is when it might clear the saved win.
  await answers();
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toEqual(won);
  // Leaves no saved win behind for the tests that follow.
  saveGamePassData(GAMETYPE.GAMEDAILY);
});

test('a lost game that the server does not answer holds nobody back, and counts once', async () => {
  // Has to be set up before the request, so that the test can let its time limit run out later
  // without waiting for it.
  const runOut = watchLimits(RESULT_LIMIT);
  const before = server.today.get(game.uid).fail;
  server.failures.set({ [OVER]: { reply: 'never', times: 1 } });
  GameManager.instance.miboMark.resurgenceCount = 1;
  layer.board.events.emit('failed');
  // Longer than the 10 seconds for which a bar may keep the buttons back, so the way on must be
  // open although the result is unanswered.
  await pass(13);
  await game.taps('重新挑战');
  await until(() => expect(PopManagerNew.instance.hasAnyPop()).toBe(false));
  // The first request is given up here. The failure was for one request, so the next gets through,
  // and the loss is counted once.
  await runOut();
  await until(() => expect(server.today.get(game.uid).fail).toBe(before + 1));
});

test('a late answer leaves the result of the next game alone', async () => {
  server.failures.set({ [OVER]: { delay: 100, times: 1 } });
  win();
  // The win is saved before its answer arrives. Waiting for that makes sure that the line below
  // replaces it, and not the other way round.
  await vi.waitFor(() => expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toBeDefined());
  const next = { map_seed_2: 'the next game' };
  saveGamePassData(GAMETYPE.GAMEDAILY, next);
  await until(() => expect(wins).toHaveLength(1));
  // The late answer belongs to the first game, so it may clear that game's result but not the one
  // saved since.
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toEqual(next);
  saveGamePassData(GAMETYPE.GAMEDAILY);
});

/**
 * Both halves matter: the hall must be visible and the game's layer must be switched off.
 */
const seesHall = (): boolean => game.isSeen('main-layer/hall') && !layer.node.active;

test('a win that the server refuses is not celebrated, and leaves the day open', async () => {
  server.failures.set({ [OVER]: { code: 28003 } });
  win();
  await game.sees('本局成绩未计入');
  await game.taps('返回咪波群');
  await until(() => expect(seesHall()).toBe(true));
  // A refusal is final. The result isn't kept for another try, and today isn't marked as won.
  expect([wins, todayIsWin(), loadGamePassData(GAMETYPE.GAMEDAILY)]).toEqual([[], ETodayWinState.failed, undefined]);
});

/** From now on this dialog can't be loaded. */
function loses({ path: lost }: { path: string }) {
  // The real method is taken before the spy replaces it. Otherwise the paths that should still
  // load would call the mock again without end.
  const load = assets.load.bind(assets);
  return vi
    .spyOn(assets, 'load')
    .mockImplementation((path, kind) => (path === lost ? Promise.reject(new Error('offline')) : load(path, kind)));
}

test('a win dialog that does not load comes at the next try', async () => {
  const load = loses(ResConfig.winPop);
  win();
  await game.sees('重试');
  // Loading works again before the tap, so the second try finds the dialog.
  load.mockRestore();
  await game.taps('重试');
  await until(() => expect(wins).toHaveLength(1));
});

// Each row names the dialog that can't be loaded, how the game ends, and what the player sees
// after declining to wait. Without the offer of a relive the fail dialog still comes, so that row
// ends at its restart button and not in the hall.
test.each([
  ['winPop', 'won', 'main-layer/hall'],
  ['failPop', 'failed', 'main-layer/hall'],
  ['getPropPop', 'failed', '重新挑战'],
] as const)('a player who does not wait for %s is led on', async (dialog, end, wayOn) => {
  loses(ResConfig[dialog]);
  // A win needs the solver's log to be accepted by the server; a loss needs just the event.
  if (end === 'won') win();
  else layer.board.events.emit(end);
  await game.sees('重试');
  await game.taps(shown(DialogConfirmTip).cancel.node);
  await game.sees(wayOn);
});

test('without the network a game can still be lost, given up or ended by midnight, and no dialog is empty', async () => {
  // Neither files nor code can be fetched from here on. Whatever the dialogs show must have been
  // loaded together with the game.
  vi.spyOn(game.machine, 'read').mockRejectedValue(new Error('offline'));
  vi.spyOn(assets, 'importCode').mockRejectedValue(new Error('offline'));
  await game.taps('game-ui/settings');
  await game.taps('放弃挑战');
  await game.sees('再试试');
  await pass(0.5);
  // The mascot has its skeleton data, so the dialog isn't an empty frame. The relive offer and the
  // gravestone are checked the same way below.
  expect(shown(LoseLovePop).mibo.node.getBelow(Skeleton)?.data).toBeTruthy();
  await game.taps('再试试');
  events.emit('closeAllPop');
  layer.board.events.emit('failed');
  await game.sees('复活吗');
  await pass(0.5);
  expect(shown(GetPropPop).demo.spine.data).not.toBeNull();
  await game.taps('refuse');
  await game.sees('重新挑战');
  expect(shown(FailPop).tomb.spine.data).not.toBeNull();
  const { serverTime } = DateManager.instance;
  // A day passes while the fail dialog is open, and even the notice of the new map must come
  // without the network.
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(serverTime + DAY);
  vi.spyOn(DateManager.instance, 'reqServerTime').mockResolvedValue(true);
  await game.sees('dialog-map-update/panel');
});

/** An error where nobody expects one. */
const breaks = (): never => {
  throw new Error('broken');
};

/** Opening this dialog throws. */
function refuses(dialog: { path: string }): void {
  const { instance } = PopManagerNew;
  // Bound before the spy is set, so that other dialogs still open as usual.
  const open = instance.open.bind(instance);
  vi.spyOn(instance, 'open').mockImplementation((res, ...more) =>
    res.path === dialog.path ? breaks() : open(res, ...more),
  );
}

/**
 * Matches a report whose payload contains `start`. The stack that follows differs between machines
 * and is left out.
 */
const fatal = (start: string) => ({ payload: expect.stringContaining(start) });

test('a fail dialog that can’t be shown is reported', () => {
  const report = vi.spyOn(analytics, 'reportFatalError');
  refuses(ResConfig.failPop);
  layer.board.events.emit('failed');
  // The report is there as soon as `emit` returns, and the error doesn't escape to the board.
  expect(report.mock.calls).toEqual([[fatal('失败弹出失败:{"name":"Error","message":"broken"')]]);
});

test('a relive that can’t be offered is reported, and the player can go back', async () => {
  const report = vi.spyOn(analytics, 'reportFatalError');
  // Here the fail dialog itself opens and just the offer on it breaks, so its button to the hall
  // must still come.
  refuses(ResConfig.getPropPop);
  layer.board.events.emit('failed');
  await game.taps('返回咪波群');
  await game.sees('main-layer/hall');
  expect(report.mock.calls).toEqual([[fatal('[failPop] playShowAnimate 有异常, err: Error: broken, stack: ')]]);
});

test('a costume that is listed twice is reported, and comes to the party once', () => {
  const report = vi.spyOn(analytics, 'reportFatalError');
  const costumes = use(Costume)!;
  const [first] = costumes.getMiboClothesData().filter(({ unlock }) => unlock);
  // The list holds the same costume twice. The report gives the length 2, and the crowd gets one
  // figure.
  vi.spyOn(costumes, 'getMiboClothesData').mockReturnValue([first!, first!]);
  events.emit(EMITKEY.GAMEPARTYSHOW);
  expect(report.mock.calls).toEqual([[{ payload: '通过的时候，存在相同皮肤，数据长度为:2' }]]);
  expect(layer.node.find('party/floor/crowd')!.children).toHaveLength(1);
});

test('a win whose record can’t be made is reported, and shown all the same', async () => {
  const report = vi.spyOn(analytics, 'reportTACommon');
  // The costume is read while the record of the game is made, so the error strikes in the middle
  // of a win. The dialog must come nevertheless.
  vi.spyOn(use(Costume)!, 'getCurrentSkinId').mockImplementation(breaks);
  win();
  await until(() => expect(wins).toHaveLength(1));
  expect(report).toHaveBeenCalledWith('match_data_upload_exception', { rank_state: 1, ...fatal('step: 1, stack: ') });
});

test('the report of a win tells how far the player has come in the race', async () => {
  const report = vi.spyOn(analytics, 'reportTACommon');
  win();
  await until(() => expect(wins).toHaveLength(1));
  expect(report).toHaveBeenCalledWith('regular_level', { status: 1, percentage: 100 });
});

test.each([
  [Platform.wx, 0],
  [Platform.hw, 300],
])('in app %i the costume for a first win in Huawei is %i', (platform, costume) => {
  playIn(platform);
  // The server's answer is the same in both rows. The app decides whether the costume 300 is
  // granted or 0 stands for none.
  const { hwSkinId } = takeGrants({ activities_data: { hw_first_pass_skin_id: 300 } });
  expect(hwSkinId).toBe(costume);
});

test('a win after midnight does not count, and leads back to the hall', async () => {
  const before = winsOnServer();
  // The argument is worked out while the spy still passes on the real time, so the clock stands at
  // one day from now and no longer moves.
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(DateManager.instance.serverTime + DAY);
  win();
  expect(toasts).toEqual(['每日关卡已更新, 快去挑战今日关卡吧']);
  run(3);
  // Nothing stays saved either, or the hall would send yesterday's win after all.
  expect([seesHall(), winsOnServer(), loadGamePassData(GAMETYPE.GAMEDAILY)]).toEqual([true, before, undefined]);
});

test('a player who begins anew after midnight may stay, though the last game leads back to the hall', async () => {
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(DateManager.instance.serverTime + DAY);
  // The loss after midnight sets the way back to the hall in motion, and the restart right after
  // it has to call that off.
  events.emit(EMITKEY.GAMEOVERRESTART);
  events.emit(EMITKEY.RESTARTNOWLEVEL, 0);
  await vi.waitFor(() => expect(PopManagerNew.instance.hasAnyPop()).toBe(false));
  // The test before this one finds the player in the hall after the same three seconds.
  run(3);
  expect(seesHall()).toBe(false);
});

test('a player who begins anew on a day with confirmed games plays on their board', async () => {
  // The mode changes while a classic game is open, so it takes effect when the player begins anew.
  server.modes.choose('daily', 'confirmed');
  layer.board.events.emit('failed');
  await game.does('refuse', '重新挑战');
  await isIn(game, MatchStateName.MatchLevelPlayingState);
  // The classic layer must have stopped, or two games would run at once.
  expect([layer.isRunning, toasts]).toEqual([false, []]);
  // The server serves the following tests too, and they expect the classic board.
  server.modes.choose('daily', 'classic');
});

test('players hear of midnight, even if the server has no answer at first', async () => {
  const { serverTime } = DateManager.instance;
  // Hour 24 is the first moment of the next day in local time, so the clock below starts 1.5
  // seconds before it.
  const midnight = new Date(serverTime).setHours(24, 0, 0, 0);
  const clock = vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(midnight - 1500);
  const ask = vi.spyOn(DateManager.instance, 'reqServerTime').mockResolvedValue(false);
  const isTold = () => PopManagerNew.instance.isPopExist(ResConfig.mapUpdate);
  // A second question shows that the first `false` was not taken as final. Until the server
  // agrees, no notice may come.
  await until(() => expect(ask).toHaveBeenCalledTimes(2));
  expect(isTold()).toBe(false);
  clock.mockReturnValue(midnight + 500);
  ask.mockResolvedValue(true);
  await until(() => expect(isTold()).toBe(true));
});

test('players hear of midnight when a game was asked for before it and comes after it', async () => {
  // The answer with the map is held back, so midnight passes between the request and the start of
  // the game.
  const arrives = holdNextAnswer('/mibo/v1/game/map_info_ex');
  events.emit(EMITKEY.RESTARTNOWLEVEL, 0);
  await answers();
  const { serverTime } = DateManager.instance;
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(serverTime + DAY);
  vi.spyOn(DateManager.instance, 'reqServerTime').mockResolvedValue(true);
  await arrives();
  await game.sees('dialog-map-update');
});

test('players hear of midnight after a video for a relive', async () => {
  // The video never ends by itself. Its request stays in the mock, and the test reports success
  // further down.
  const watch = vi.spyOn(use(Ads)!, 'watchAdV2').mockReturnValue();
  layer.board.events.emit('failed');
  await game.taps('claim');
  const { serverTime } = DateManager.instance;
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(serverTime + DAY);
  vi.spyOn(DateManager.instance, 'reqServerTime').mockResolvedValue(true);
  await game.sees('dialog-map-update');
  watch.mock.calls[0]![0].success();
  // Going on closes all dialogs, the notice of the new day among them. It has to come again, or
  // the player would go on with yesterday's map unaware.
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  await game.sees('dialog-map-update');
});

test("a new day doesn't send winners away from their prizes", async () => {
  win();
  await until(() => expect(wins).toHaveLength(1));
  const { serverTime } = DateManager.instance;
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(serverTime + DAY);
  vi.spyOn(DateManager.instance, 'reqServerTime').mockResolvedValue(true);
  await pass(5);
  // Five seconds after the day has changed the win dialog is still undisturbed.
  expect(PopManagerNew.instance.isPopExist(ResConfig.mapUpdate)).toBe(false);
});

test('reports of players tell which blocks lie on top and how they look', () => {
  const info: { blockinfo?: { color: number; uv: number[] }[]; GameLayer?: object } = {};
  // The listeners fill in the object that they are given, so it can be read as soon as `emit`
  // returns.
  UploadRuntimeInfoEvent.emit(info);
  expect(info.blockinfo).toHaveLength(10);
  expect(info.blockinfo![0]).toMatchObject({ color: expect.any(Number), s: [1, 1, 255, expect.any(Number)] });
  expect(info.GameLayer).toMatchObject({ blockArea: 18 });
});

test('the next game begins anew, or the player is back in the hall', async () => {
  events.emit(EMITKEY.RESTARTNOWLEVEL, 0);
  await until(() => expect(PopManagerNew.instance.hasAnyPop()).toBe(false));
  expect([seesHall(), toasts]).toEqual([false, []]);
  // The failure has no limit, so repeats don't help and the second restart has to end in the hall,
  // with a toast that says why.
  server.failures.set({ '/mibo/v1/game/map_info_ex': { status: 502 } });
  events.emit(EMITKEY.RESTARTNOWLEVEL, 0);
  await until(() => expect(seesHall()).toBe(true));
  expect(toasts).toEqual(['获取关卡数据失败']);
  // A layer that has gone must not keep listening, or the next game's restart would be handled
  // twice.
  expect([events.has(EMITKEY.RESTARTNOWLEVEL), events.has(EMITKEY.GAMEOVERRESTART)]).toEqual([false, false]);
});
