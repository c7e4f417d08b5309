/*
 * Tests how the hall gives up the screen to a board game or a feature, gets it back, and frees the
 * player when a start fails. The tests share one running game: they emit the events that ask for a
 * game, wait with until, and compare whether the hall, the board and the loading dialog are seen.
 * World and Lost take over the prefab paths of two modes, so features can open or fail without
 * their real content. Since state carries over between tests, beforeEach clears the day's win and
 * the recorded starts.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { player, saveDailyData } from '#core/player/player';
import { ResConfig, type ResStruct } from '#core/res-config';
import { assets, events, Node, prefab } from '#engine';
import { pass, run, stage, until } from '#engine/testing';
import { ActMaster } from '#live/act/act-master';
import { GameTypeBase, GameTypeChangeEvent, GoToGameTypeEvent, NavigateToGameTypeEvent } from '#live/game-type-base';
import { START_LIMIT } from '#net/level-maps';
import { SECOND } from '#schema/times';
import { playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { MainPlanetClickEvent } from '../planet/planet.api';
import { EventMatchBeganResult, Hall } from './hall.api';
import { MainLayer } from './main-layer';

const START = '/mibo/v1/game/map_info_ex';
const { GAMEDAILY, GAME_WORLD } = GAMETYPE;

class World extends GameTypeBase {
  static readonly mainRes: ResStruct = ResConfig.miboMove;

  /**
   * Any parameter but 'broken' is accepted, so one class serves for a feature that opens and for
   * one that fails while opening.
   */
  override init(parameters: unknown): void {
    if (parameters === 'broken') throw new Error('broken');
  }
}

/**
 * Differs from World only in its prefab, whose path is made to reject below. It is the view that
 * never comes.
 */
class Lost extends World {
  static override readonly mainRes = ResConfig.mahjong;
}

const world = prefab(() => {
  assets.picture('match/arrow');
  return new Node('world').add(World).node;
}, 'match');

const { server, toasts, isSeen, shown, rests } = await playing();
// Entries are functions that return a promise of a module, like the imports of a feature file, so
// the prefab goes under default. This path is what GAME_WORLD opens; the mahjong path behaves like
// a lost connection.
assets.prefabs[ResConfig.miboMove.path] = async () => ({ default: world });
assets.prefabs[ResConfig.mahjong.path] = () => Promise.reject(new Error('no network'));

const begun: boolean[] = [];
EventMatchBeganResult.on((started) => void begun.push(started));
let hall: Node;
beforeEach(() => {
  // A daily game that is won can't be started again, so a win left by one test would block the
  // next.
  player.todayDailyData = { win: false, winTime: 0 };
  begun.length = 0;
  hall = shown(MainLayer).node;
});

const seesBoard = () => isSeen('第 1 关');
const isLoading = () => PopManagerNew.instance.isPopExist(ResConfig.gameLoading);
/**
 * A feature runs below the root, which then stays active while only the child 'hall' is hidden.
 * Looking at the root alone would report the hall as seen.
 */
const seesHall = () => hall.active && hall.find('hall')!.active;

test('a game begins once, and the hall is there again when it is over', async () => {
  const report = vi.spyOn(analytics, 'reportMatchStart');
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  // The second request comes before the first has been answered and must be dropped. Otherwise
  // begun and the report would hold two entries.
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect(seesBoard()).toBe(true));
  await rests();
  expect([seesHall(), begun, isLoading()]).toEqual([false, [true], false]);
  expect(report.mock.calls).toEqual([[{ matchType: 'GAMEDAILY', mapMd5: expect.stringMatching(/^\w+,\w+$/) }]]);
  use(Hall)!.showMainLayer();
  run(1);
  expect([seesHall(), seesBoard(), begun]).toEqual([true, false, [true]]);
});

// A day that is won already gives no result at all, because no start is attempted. A failed
// request gives false, so that whoever asked for the game learns that it won't begin.
test.each([
  ['is won already', () => saveDailyData(true), [], ['每日一关，今天已挑战成功']],
  ['has no answer', () => server.failures.set({ [START]: { status: 502 } }), [false], ['游戏开始失败']],
])('a challenge that %s leaves the hall as it is', async (_, prepare, results, told) => {
  prepare();
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect([begun, toasts]).toEqual([results, told]));
  expect([seesHall(), seesBoard(), isLoading()]).toEqual([true, false, false]);
});

test('a game never appears if another one was started after it', async () => {
  const changes: (() => void)[] = [];
  // With the transition layer switched off, the listener below collects the callbacks that change
  // the screen, and the test decides when each one runs.
  stage.root.find('game/transitions-layer')!.active = false;
  events.on(EMITKEY.SHOWTRANSITLAYER, (change) => void changes.push(change), hall);
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect(changes).toHaveLength(1));
  run(0.1);
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect(changes).toHaveLength(2));
  // The callback of the first game runs only after the second game was asked for. It must do
  // nothing: the board may appear with changes[1] alone.
  changes[0]!();
  expect([seesBoard(), seesHall()]).toEqual([false, true]);
  changes[1]!();
  expect([seesBoard(), seesHall()]).toEqual([true, false]);
});

test('a feature takes the place of the hall until it is left', async () => {
  GoToGameTypeEvent.emit(GAME_WORLD);
  await until(() => expect(seesHall()).toBe(false));
  const world = hall.getBelow(World);
  expect(world).not.toBeNull();
  GoToGameTypeEvent.emit(GAME_WORLD);
  // Asking for the feature that is already open replaces it, so the test waits for a different
  // instance. The count of 1 then shows that the old one is gone.
  await until(() => expect(hall.getBelow(World)).not.toBe(world));
  expect([seesHall(), hall.getAllBelow(World).length]).toEqual([false, 1]);
  events.emit(EMITKEY.SHOWMODULE);
  expect([seesHall(), hall.getBelow(World)]).toEqual([true, null]);
});

test.each([
  ['that is missing', GAMETYPE.GAME_Mahjong, undefined],
  ['that fails when it opens', GAME_WORLD, 'broken'],
])('a feature %s leads back to the hall', async (_, type, parameters) => {
  const log = vi.spyOn(console, 'error').mockClear();
  GoToGameTypeEvent.emit(type, parameters);
  const complaint = [expect.anything(), expect.stringMatching('^玩法'), expect.any(Error)];
  // The error in the log marks the moment when the failure has been dealt with. Checked earlier,
  // the hall might be seen simply because nothing had happened yet.
  await until(() => expect(log).toHaveBeenCalledWith(...complaint));
  expect([seesHall(), hall.getBelow(World), isLoading()]).toEqual([true, null, false]);
});

// Starting a game takes two requests, and either can hang, so each is left unanswered in turn.
test.each([START, `${START}_seed`])('without an answer to %s, the player is free again after a while', async (path) => {
  server.failures.set({ [path]: { reply: 'never' } });
  const runOut = watchLimits(START_LIMIT);
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(isLoading);
  await pass(1);
  await runOut();
  expect([seesHall(), isLoading(), toasts]).toEqual([true, false, ['游戏开始失败']]);
});

test('when a feature never loads, the player is free again after a while, and reads why', async () => {
  // The real load is kept before the spy replaces it and is called with assets as its this.
  // Calling assets.load inside the mock would lead back to the mock without end.
  const { load } = assets;
  const loads = vi.spyOn(assets, 'load');
  loads.mockImplementation((path, kind) =>
    path === ResConfig.theme.path ? new Promise(() => {}) : load.call(assets, path, kind),
  );
  const runOut = watchLimits(30 * SECOND);
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Theme);
  await pass(1);
  expect(isLoading()).toBe(true);
  await runOut();
  loads.mockRestore();
  expect([seesHall(), isLoading(), toasts]).toEqual([true, false, ['网络错误，请稍后重试~']]);
});

test("an activity's view can be opened from a board game, which goes on when the view doesn't come", async () => {
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect(seesBoard()).toBe(true));
  await rests();
  const log = vi.spyOn(console, 'error').mockClear();
  NavigateToGameTypeEvent.emit(Lost);
  await until(() => expect(log).toHaveBeenCalled());
  // The game type may change only once the new view is there. After the failed load it must still
  // be GAMEDAILY, as the board goes on.
  expect([seesBoard(), ActMaster.instance.gameType]).toEqual([true, GAMEDAILY]);
  NavigateToGameTypeEvent.emit(World);
  await until(() => expect(hall.getBelow(World)?.isRunning).toBe(true));
  expect([seesBoard(), seesHall(), ActMaster.instance.gameType]).toEqual([false, false, GAMETYPE.Game_Activity]);
});

test('a hall that wakes beneath a feature announces what is played there', async () => {
  GoToGameTypeEvent.emit(GAME_WORLD);
  await until(() => expect(hall.getBelow(World)?.isRunning).toBe(true));
  // Hides the hall as a board would, with the feature still in its place. showMainLayer(false)
  // then wakes the hall beneath that feature and must announce GAME_WORLD, while the later call
  // without an argument returns to the hall itself.
  use(Hall)!.hideMainLayer();
  const announced: GAMETYPE[] = [];
  const hears = (type: GAMETYPE) => void announced.push(type);
  GameTypeChangeEvent.on(hears);
  use(Hall)!.showMainLayer(false);
  use(Hall)!.hideMainLayer();
  use(Hall)!.showMainLayer();
  GameTypeChangeEvent.off(hears);
  expect(announced[0]).toBe(GAME_WORLD);
  // The set folds repeats, so GAMEMAIN may be announced more than once. It must come at least
  // once, though, and no other type may follow the first.
  expect(new Set(announced.slice(1))).toEqual(new Set([GAMETYPE.GAMEMAIN]));
});

test("asking for the guild's own game does what the guild's button does", async () => {
  const asked = vi.fn();
  // Listens before the request is sent, or the click could be missed. This type opens nothing in
  // place of the hall, which therefore stays in sight.
  MainPlanetClickEvent.once(asked);
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Zandor);
  await until(() => expect(asked).toHaveBeenCalledOnce());
  expect(seesHall()).toBe(true);
});
