/*
 * Runs the calls for topics, the stage, areas and videos against one test server whose clock
 * stands still at noon. Three scripted residents give the topic known numbers. The tests check
 * what the calls return and what they leave in `player` or on the server, which keeps its state
 * from test to test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { player } from '#core/player/player';
import { getUserData } from '#core/save/save';
import { events } from '#engine';
import { DAY, SECOND } from '#schema/times';
import { getBulletData, getStageInfoData, reportAdCount, setArea } from './game-calls';
import { getAdCount } from './statistics';
import { enterServer } from './testing';
import { getMatchResult, getTopicData, joinTopic, topicRankInfo } from './topic-calls';
import { UserDataManager } from './user-data-manager';

/**
 * At noon, games that ended some seconds earlier still belong to the same day.
 */
const noon = Date.parse('2026-01-05T12:00');
const { server } = await enterServer({ clock: { time: noon, stopped: true } });
const { userID: uid } = getUserData();

const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));

// Other residents would change the sums below, so the town starts without them.
server.town.empty();
const resident = (nickName: string, side: number, game: object) =>
  server.town.script({ nickName, habits: { topicSide: side, game: { time: noon - SECOND, ...game } } });
resident('早起', 1, { percent: 100, fail: 2, time: noon - 5 * SECOND });
resident('不服', 2, { percent: 100, fail: 30 });
resident('差点', 2, { percent: 90, fail: 40 });

// The first test moves the clock on by a day, and the stage shows only the current day.
beforeEach(() => server.clock.set({ time: noon, stopped: true }));

test('a player takes one side for the day, and counts for it together with the residents', async () => {
  const heard = vi.fn();
  for (const event of [EMITKEY.TOPICACCOUNT, EMITKEY.TOPICRANKINFO] as const) events.on(event, heard);
  expect([await joinTopic({ side: 3 }), await joinTopic({ side: 2 })]).toEqual([false, true]);
  expect([await joinTopic({ side: 1 }), toasts.at(-1)]).toEqual([false, '今天已经选好阵营了']);
  // Side 2 then has two winners, 不服 and the player, whose second win adds nothing; 90 percent is
  // no win. Its failures are 30 + 40 + 1 = 71, with the player's one.
  for (const won of [false, true, true]) server.gameEnded.tell({ uid, kind: 'topic', won });

  await Promise.all([getTopicData(), topicRankInfo()]);
  const standings = { left: 1, left_fail: 2, right: 2, right_fail: 71, your_side: 2, your_index: 2 };
  expect(player.topicRankInfo).toMatchObject(standings);
  expect(player.topicModel).toMatchObject({ side: 2, index: 2, fail: 1 });
  expect(heard).toHaveBeenCalledTimes(2);

  // The number is kept here because `getTopicData` later puts the next day's topic into
  // `player.topicModel`, with no side chosen yet.
  const { topic_id } = player.topicModel;
  server.clock.set({ time: noon + DAY, stopped: true });
  expect(await getMatchResult()).toEqual({ ...standings, topic_id });
  await getTopicData();
  expect(player.topicModel.side).toBe(0);
  expect(player.topicModel.topic_id).not.toBe(topic_id);
});

// 差点 failed 40 times but never finished, so 不服 with 30 is the one who tried longest.
test("the stage is for the day's first winner, and for the one who tried longest", async () => {
  expect(await getStageInfoData()).toMatchObject({
    first: { nick_name: '早起' },
    most: { nick_name: '不服', fail: 30 },
  });
  expect(await getBulletData()).toContainEqual({ mid: 1, type: 1, content: expect.any(String) });
});

test('a player can only move to an area that exists', async () => {
  expect([await setArea(330106), await setArea(7)]).toEqual([true, false]);
  expect(server.players.get(uid).area).toBe('330106');
});

test('a video that is reported counts', async () => {
  // The report only tells the server; `getAdCount` then brings the total into `player`.
  await reportAdCount();
  await getAdCount();
  expect(player.total_ad_num).toBe(1);
  expect(await UserDataManager.instance.reqLotteryMail()).toBe(true);
});
