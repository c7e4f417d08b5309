/*
 * Follows one run of the activity from its announcement to its end, as a player meets it at the
 * entrance. The tests share one game and its clock, and each needs the guild, the day and the
 * screen that the one before has left.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { player } from '#core/player/player';
import { pass } from '#engine/testing';
import { sleepsDays } from '#live/testing';
import { playing } from '#testing';
import { joinsGuild } from '../planet/lobby/testing';
import { Planet } from '../planet/planet.api';
import { announced, raceWays } from './testing';

// One run from its announcement to its end: each test goes on where the one before has stopped.
const game = await playing(announced);
const { server, uid, taps, does, sees, isSeen, machine } = game;
const ENTRANCE = 'top-right/骏马飞驰';

test('a run is announced with its day and its rules', async () => {
  await does(ENTRANCE);
  await sees('1月16日活动开启!');
  await taps('规则详情');
  await sees('三个星球，每天一场');
});

test('a player without a guild is offered one; the race’s music ends when a member goes on to the game', async () => {
  await sleepsDays(game, 1);
  await does(ENTRANCE);
  await sees('立即加入');
  joinsGuild(game);
  // The guild was joined on the server's side, so the client has to ask for its status before the
  // entrance can lead to the race.
  await use(Planet)!.reqPlanetStatus();
  await game.backToHall();
  await raceWays(game).opens();
  await does('开始挑战', '开始!');
  await pass(5);
  const heard = [...machine.speaker.voices].map(({ address }) => address).join();
  // Neither the race's music nor the hall's may still be heard once the daily game has begun.
  expect([isSeen('dragon-boat-race'), heard]).toEqual([false, expect.not.stringMatching(/dragon-boat|main_music/)]);
});

test("a race that stays open at midnight sends its player into the new day's game", async () => {
  await game.backToHall();
  // Marks today's game as won, so the race has no challenge to offer. After midnight the win is a
  // day old, and the button for the challenge must come back.
  Object.assign(player.todayDailyData, { win: true, winTime: server.clock.now });
  await raceWays(game).opens();
  await sees('已加入咪波群');
  await game.sleeps(24);
  await sees('开始挑战');
  expect(game.texts().filter((words) => words.startsWith('本场比赛'))).toEqual([]);
});

test('a player who has neither guild nor zongzi at the end is told that the race is over', async () => {
  // Takes the player out of the guild on the server, then lets the client learn of it.
  server.store.transaction(() => server.guilds.remove(uid));
  await use(Planet)!.reqPlanetStatus();
  // After a week away the player would count as returning, and see no entrance.
  for (const days of [5, 5, 4]) {
    await sleepsDays(game, days);
    await pass(12);
  }
  await does(ENTRANCE);
  await sees('活动已结束，下次早点来哦～');
});
