/*
 * Checks the theme event on servers whose clock is stopped at noon of a chosen day. Levels are
 * planned through to a win, while passes come from game ends told straight to the server, so that
 * no test has to play. The last test carries its data folder from one server to the next, to cover
 * an end of the event that no server was running for.
 */
import { expect, test } from 'vitest';
import {
  C2LS_GetThemeActivityReward,
  C2LS_ThemeActivityInfo,
  LS2C_GetThemeActivityReward_Ack as ClaimAck,
  LS2C_ThemeActivityInfo_Ack as InfoAck,
} from '#messages/seasonal-theme';
import { changesColour } from '#rules/block';
import { planWin } from '#rules/testing';
import { ItemId } from '#schema/items';
import { gamePaths } from '#schema/paths';
import { DAY } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { GameServer } from '../../server';
import { readMap } from '../../services/day-levels';
import { TestPlayer, testFolder, testServer } from '../../testing';
import { themeLevels } from './levels';

const { Success, Fail } = ClaimAck.AckCode;
/** The event's days are 32 to 45, and it settles on 46. */
const onDay = (day: number, data?: string) =>
  testServer({ calendar: true, data, clock: { time: timeOf(day + 0.5), stopped: true } });

/**
 * Enters under the same name each time, so another call on the same data gives the same player,
 * freshly entered.
 */
async function baker(server: GameServer) {
  const player = await TestPlayer.enter(server, 'ann');
  return {
    uid: player.uid,
    starts: () => player.get<{ map_md5: string[] }>(gamePaths.theme.start),
    ends: (won: boolean) => server.gameEnded.tell({ uid: player.uid, kind: 'theme', won }),
    info: () => player.ask('logic', new C2LS_ThemeActivityInfo(), InfoAck),
    claims: async (rewardId: number) =>
      (await player.ask('logic', new C2LS_GetThemeActivityReward({ rewardId }), ClaimAck)).ackCode,
  };
}

test.each([0, 1, 2, 3, 4, 5, 6])('the level of day %i has plain blocks only, and can be won', async (day) => {
  const { seeds } = await onDay(32);
  const { maps, solvers } = themeLevels(day);
  const level = readMap(maps[1]!);
  const blocks = Object.values(level.levelData).flatMap(({ list }) => list);
  expect([level.goldBlockData?.collectCount ?? 0, blocks.some(changesColour)]).toEqual([0, false]);
  // A win takes each block off once, so the plan has as many steps as there are blocks.
  expect(planWin(level, seeds.winnable(solvers))).toHaveLength(blocks.length);
});

test('one pass a day counts and brings a box of cards; no level begins after it, or in Pre', async () => {
  const server = await onDay(31);
  // Day 31 comes before the effective days, so the start is refused; a day later it works.
  expect((await (await baker(server)).starts()).err_code).not.toBe(0);
  server.clock.advance(DAY);
  const ann = await baker(server);
  expect((await ann.starts()).data!.map_md5).toHaveLength(2);
  // A lost game does not use up the day: the win after it still counts, and only a second win
  // brings nothing.
  expect(ann.ends(false).award_list).toBeUndefined();
  expect(ann.ends(true).award_list).toContainEqual(expect.objectContaining({ award_id: ItemId.NormalCardBox }));
  expect(ann.ends(true).award_list).toBeUndefined();
  expect(await ann.info()).toMatchObject({ passedCount: 1, isPassed: true, cakeNum: 24 });
  expect((await ann.starts()).err_code).not.toBe(0);
});

test('a reward is given once when it is reached; the rest comes by mail after downtime, and the next run is clean', async () => {
  const data = testFolder();
  const server = await onDay(32, data);
  const ann = await baker(server);
  // Passes on days 32, 33 and 34 reach rewards 1 and 2, which need 1 and 3 passes.
  for (let day = 0; day < 3; day++) {
    ann.ends(true);
    server.clock.advance(DAY);
  }
  const again = await baker(server);
  // Reward 1 can be claimed once, 3 needs 5 passes, and 9 does not exist. Reward 2 is left
  // unclaimed for the mail.
  expect([await again.claims(1), await again.claims(1), await again.claims(3), await again.claims(9)]).toEqual([
    Success,
    Fail,
    Fail,
    Fail,
  ]);
  await server.close();

  // Day 88 is the first effective day of the next run: 31 + 56 + 1.
  const later = await onDay(88, data);
  const gifts = later.mail.of(ann.uid).flatMap(({ attachments }) => attachments);
  // Just the gift of reward 2 arrives; reward 1 was claimed and is not sent again.
  expect(gifts).toMatchObject([{ ItemId: ItemId.AdCard, ItemCount: 2 }]);
  const info = await (await baker(later)).info();
  expect([info.passedCount, info.rewards.some(({ isGot }) => isGot)]).toEqual([0, false]);
});
