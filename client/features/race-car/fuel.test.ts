/*
 * Plays through a race against a test server, from missions and fuel to road rewards, the end, and
 * a returning player. One game is shared by all tests and its clock only moves forward, so their
 * order matters: later tests need the paid missions and elapsed days that earlier ones leave
 * behind. Alone or reordered, some of them would start from the wrong state.
 */
import { afterEach, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { clock } from '#engine';
import { answers, pass } from '#engine/testing';
import { ActMaster } from '#live/act/act-master';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { sleepsDays } from '#live/testing';
import { ERaceCarMissionType as Type } from '#messages/race-car';
import { joinGame } from '#net/join-game';
import { ItemId } from '#schema/items';
import { EReturnType } from '#schema/returning';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Failure } from '../../../server/frame/failures';
import type { GameKind, Outcome } from '../../../server/services/game-ended';
import { Block } from '../block/block.api';
import { Costume } from '../costume/costume.api';
import { ERaceCarActivityMask, RaceCarDataMgr } from './race-car-data-mgr';
import { RaceCarMain } from './road/race-car-main';
import { closesWelcome, earnsFuel, raceDay, skipsRun } from './testing';

const game = await playing({ ...raceDay, with: ['guild-member', 'race-car-driver'] });
const { server, uid, does, sees, isSeen, machine } = game;
const data = RaceCarDataMgr.instance;
/**
 * True while any voice of the speaker plays a sound whose address contains `race-car`.
 */
const hearsRace = () => [...machine.speaker.voices].some(({ address }) => address.includes('race-car'));
// Done once for the whole file, before the first test needs the screen behind the dialog.
await closesWelcome(game);

afterEach(() => void vi.restoreAllMocks());

/** Two ways in which a game's first claim fails. */
const lost: Failure[] = [{ status: 502 }, { reply: 'cut' }];

// The last two columns are expected results: the fuel that the mission pays and the `action`
// reported for its button.
test.each<[string, GAMETYPE, Type, Omit<Outcome, 'uid' | 'won'>, fuel: number, action: number]>([
  ['挑战常规关卡', GAMETYPE.GAMEDAILY, Type.ERaceCarDefaultGame, { kind: 'daily', percent: 30 }, 60, 8],
  ['挑战大世界关卡', GAMETYPE.GAME_WORLD, Type.ERaceCarWorldGame, { kind: 'world' }, 360, 9],
  ['Zandor通关', GAMETYPE.GAME_Planet, Type.ERaceCarZandor, { kind: 'zandor' }, 120, 10],
  ['挑战Fennix', GAMETYPE.GAME_Fennix, Type.ERaceCarFennix, { kind: 'fennix', score: 100 }, 180, 11],
  ['泳池救援通关', GAMETYPE.GAME_StackCard, Type.ERaceCarStackCard, { kind: 'stackCard' }, 120, 14],
])('%s leads to its game, and the fuel leads back to the road', async (mission, place, type, outcome, fuel, action) => {
  // Noted before the road is opened, to check at the end that leaving it restores the rate.
  const { frameRate } = clock;
  const report = vi.spyOn(analytics, 'reportTACommon');
  await skipsRun(game);
  await does('开始挑战', mission);
  if (place === GAMETYPE.GAMEDAILY) await does('开始!');
  await pass(3);
  if (place === GAMETYPE.GAME_Planet) await does('dialog-planet-guide/panel/close');
  // The player must have left the road completely: the right game is on, the road's touch zone is
  // gone and its sound has stopped.
  expect([ActMaster.instance.gameType, isSeen('race-car/touch-zone'), hearsRace()]).toEqual([place, false, false]);

  server.gameEnded.tell({ uid, won: true, ...outcome });
  // The first claim is lost, or its answer is. The game has to claim again.
  server.failures.set({ '/mibo/v1/game/race_car/mission_reward': { ...lost[type % 2], times: 1 } });
  // Nothing here awaits the claim. The failure is set for one request, so the fuel dialog seen
  // next proves that a repeated claim went through.
  data.reqClaimRaceCarMissionReward(type);
  await sees(`x${fuel}`);
  await does('前往查看');
  await sees('race-car/touch-zone');
  await pass(2);
  const { primaryDistance, targetDistance } = game.shown(RaceCarMain).selfPlayer;
  // Each unit of fuel is worth 30 units of distance: the first row's 60 fuel must leave 1800
  // between the car's present distance and its target.
  expect([targetDistance - primaryDistance, hearsRace()]).toEqual([30 * fuel, true]);
  await does('race-car/back');
  await pass(2);
  expect([clock.frameRate, hearsRace()]).toEqual([frameRate, false]);
  const clicks = report.mock.calls.flatMap(([name, fields]) => (name === 'racecar_click' ? [fields] : []));
  // The exact list also shows that the repeated claim is not reported twice, since `claimFuel`
  // reports only after an answer that pays fuel.
  expect(clicks).toEqual([{ action: 6 }, { action }, { action: 5 }]);
});

// Needs the Zandor row of the test above, which used up that mission's fuel. The mission dialog
// stays open because `gotoGame` returns before closing it.
test('a mission that has paid all its fuel starts no game', async () => {
  await skipsRun(game);
  await does('开始挑战', 'Zandor通关');
  expect([game.toasts, isSeen('任务目标')]).toEqual([['当前任务已完成!'], true]);
});

test('coins, a block, a costume and both cards from the road are the player’s at once', async () => {
  const kinds: GameKind[] = ['daily', 'world', 'zandor', 'stackCard'];
  // Wins four kinds of game on each of seven days. The server is told directly, so no game is
  // played on the screen, and each sleep brings the next day's missions.
  for (let day = 0; day < 7; day++) {
    for (const kind of kinds) server.gameEnded.tell({ uid, kind, won: true });
    await sleepsDays(game, 1);
  }
  // Fetches the room with the fuel gathered above, and loads the award table in which
  // `reqClaimReward` looks up each id.
  await data.reqRoomInfo();
  const had = () => [use(Block)!.getHaveBlockList().length, use(Costume)!.getHaveCount()];
  const [blocks, costumes] = had();
  for (const id of [1, 2, 18, 20, 33]) {
    await data.reqClaimReward(id);
    // Closing one dialog may let another appear, so this repeats until none is open after a pass.
    for (await pass(1); PopManagerNew.instance.hasAnyPop(); await pass(1)) PopManagerNew.instance.closeAll();
  }
  // The five claims together must add two blocks and two costumes, without a new login in between.
  expect(had()).toEqual([blocks! + 2, costumes! + 2]);
  // Compares with the server's wallet, so the test needs no fixed number of coins.
  expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin));
});

test('a player who asks for missions just after the last day is told that the race is over', async () => {
  // The seven days slept in the previous test have used up the race. The server refuses, and
  // `reqMissionInfo` turns the refusal into this toast because the activity is no longer open.
  await data.reqMissionInfo();
  expect(game.toasts).toEqual(['活动已结束']);
});

test('a returning player sees the race only after their first fuel, which flies to the entrance', async () => {
  await sleepsDays(game, 20);
  server.returners.begin(uid, EReturnType.GM);
  // Joins again after the server has marked the player as returning.
  await joinGame();
  await sleepsDays(game, 0.6);
  expect(ActivityDataMgr.instance.checkActivityOpen(data.activityType)).toBe(true);
  // The race itself is open, as the line above checks, so the missing entrance and welcome dialog
  // are due to the returning player having no fuel yet.
  expect([isSeen('拉力赛'), isSeen('立即参与')]).toEqual([false, false]);
  earnsFuel(game);
  await sees('拉力赛');
  await sees('fly-item');
  // Lets the pending requests finish before the mask is read.
  await answers();
  expect(data.activityMask!.getValueAt(ERaceCarActivityMask.isReturnPlayerGetResItem)).toBe(true);
});
