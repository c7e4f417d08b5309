import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { player, saveDailyData } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { assets, events, type Node, prefab } from '#engine';
import { clearStage, run } from '#engine/testing';
import { GameTypeBase, GoToGameTypeEvent } from '#live/game-type-base';
import { PopManagerNew } from '#ui/dialog';
import { startServer } from '../../../server/server';
import { EventMatchBeganResult, Hall } from './hall.api';
import { arrive, enterHall, played, prefabOf, until } from './testing';

const START = '/mibo/v1/game/map_info_ex';
const { GAMEDAILY, GAME_WORLD } = GAMETYPE;
const server = await startServer();
afterAll(() => server.close());

class World extends GameTypeBase {
  override init(parameters: unknown): void {
    if (parameters === 'broken') throw new Error('broken');
  }
}

const toasts: string[] = [];
const begun: boolean[] = [];
let hall: Node;
beforeAll(async () => {
  await arrive(server);
  const world = prefab(() => {
    assets.picture('match/arrow');
    return prefabOf(World).build();
  }, 'match');
  assets.prefabs[ResConfig.miboMove.path] = async () => ({ default: world });
  events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));
  EventMatchBeganResult.on((started) => void begun.push(started));
});
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue().mockClear();
  vi.spyOn(console, 'warn').mockReturnValue();
  server.failures.set({});
  player.todayDailyData = { win: false, winTime: 0 };
  toasts.length = 0;
  begun.length = 0;
  hall = await enterHall();
});
afterEach(clearStage);

const isLoading = () => PopManagerNew.instance.isPopExist(ResConfig.gameLoading);
const seesHall = () => hall.active && hall.find('hall')!.active;

test('a game begins once, and the hall is there again when it is over', async () => {
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect(played).toHaveLength(1));
  expect([seesHall(), begun, isLoading()]).toEqual([false, [true], false]);
  expect(played[0]!.levelDataArray).toHaveLength(2);
  use(Hall)!.showMainLayer();
  run(1);
  expect([seesHall(), played.length]).toEqual([true, 1]);
});

test.each([
  ['is won already', () => saveDailyData(true), [], ['每日一关，今天已挑战成功']],
  ['has no answer', () => server.failures.set({ [START]: { status: 502 } }), [false], []],
])('a challenge that %s leaves the hall as it is', async (_, prepare, results, told) => {
  prepare();
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect([begun, toasts]).toEqual([results, expect.arrayContaining(told)]));
  expect([seesHall(), played, isLoading()]).toEqual([true, [], false]);
});

test('a game that was overtaken by another one never comes', async () => {
  const changes: (() => void)[] = [];
  events.offOwner(hall, EMITKEY.SHOWTRANSITLAYER);
  events.on(EMITKEY.SHOWTRANSITLAYER, (change) => void changes.push(change), hall);
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect(changes).toHaveLength(1));
  events.emit(EMITKEY.BEGINGAME, GAMEDAILY);
  await until(() => expect(changes).toHaveLength(2));
  changes[0]!();
  expect([played.length, seesHall()]).toEqual([0, true]);
  changes[1]!();
  expect([played.length, seesHall()]).toEqual([1, false]);
});

test('a feature takes the place of the hall until it is left', async () => {
  GoToGameTypeEvent.emit(GAME_WORLD);
  await until(() => expect(seesHall()).toBe(false));
  const world = hall.getBelow(World);
  expect(world).not.toBeNull();
  GoToGameTypeEvent.emit(GAME_WORLD);
  await until(() => expect(hall.getBelow(World)).not.toBe(world));
  expect([seesHall(), hall.getAllBelow(World).length]).toEqual([false, 1]);
  events.emit(EMITKEY.SHOWMODULE);
  expect([seesHall(), hall.getBelow(World)]).toEqual([true, null]);
});

test.each([
  ['that is missing', GAMETYPE.GAME_Mahjong, undefined],
  ['that fails when it opens', GAME_WORLD, 'broken'],
])('a feature %s leads back to the hall', async (_, type, parameters) => {
  GoToGameTypeEvent.emit(type, parameters);
  const complaint = [expect.anything(), expect.stringMatching('^玩法'), expect.any(Error)];
  await until(() => expect(console.error).toHaveBeenCalledWith(...complaint));
  expect([seesHall(), hall.getBelow(World), isLoading()]).toEqual([true, null, false]);
});
