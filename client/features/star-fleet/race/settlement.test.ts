/*
 * Follows a race through the end of its week: the trophy, the rank chest, the ladder, the reward
 * list and the start of the next week on Monday. The tests share one game and one server clock, so
 * they depend on their order: one of them ends the week, and the last goes on from that settlement
 * to the new segment. Other tests check that closing the race early leaves nothing behind and that
 * failed requests can be repeated.
 */
import { expect, test, vi } from 'vitest';
import { removeItem } from '#core/save/items';
import { type Component, Label } from '#engine';
import { pass, until } from '#engine/testing';
import { SeatedMibo } from '#live/guild-race/seated-mibo';
import { HOUR } from '#schema/times';
import { holdNextAnswer, leftBehind, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { nextWeek } from '../../../../server/features/star-fleet/testing';
import { differencesIn } from '../../../testing/goods';
import { loseFiles } from '../../../testing/hold-files';
import { dialogStarFleetTask, StarFleetRankChangePop, StarFleetRankRaceUI, StarFleetRewardPop } from '../dialogs';
import { DialogStarFleetRankPop } from '../ladder/dialog-star-fleet-rank-ladder';
import { StarFleetRankDataManager } from '../rank-data-manager';
import { DialogStarFleetRankAwardBoxItem } from '../rewards/award-box-item';
import { DialogStarFleetRankAward } from '../rewards/dialog-star-fleet-rank-award';
import { RECORD } from './fleet-data-comp';
import { flying, raceWays } from './testing';

/**
 * The guild starts in segment 2 and leads its room with 6200 points, so the later tests can expect
 * a first place and a rise.
 */
const game = await playing(flying({ level: 2, sizes: [3, 2, 2], scores: [6200, 5900, 3100] }));
const { server, taps, sees, isSeen, toasts, shown, open } = game;
const { race, opens, skips, reaches, endsWeek } = raceWays(game);
const league = StarFleetRankDataManager.instance;
const PLANET = '/mibo/v1/game/planet_server/v2';

/** Collects the names on the trophy's plate until the dialog can be closed. */
async function trophySteps(): Promise<string[]> {
  const names = new Set<string>();
  await until(() => {
    for (const each of game.texts()) if (/..段位$/.test(each)) names.add(each);
    return isSeen('确定');
  });
  return [...names];
}

test('closed at any step, the race leaves nothing behind', async () => {
  // Seconds after the opening at which the race is closed. Once the list is used up, further runs
  // close it after 0.6 seconds.
  const moments = [0.3, 0, 3, 7.5, 8.5, 10, 21];
  const left = await leftBehind(game, async () => {
    // Without a record each run plays the whole race, so the later moments fall into the flight
    // too.
    removeItem(RECORD);
    await opens();
    await pass(moments.shift() ?? 0.6);
    PopManagerNew.instance.close(StarFleetRankRaceUI);
    await pass(0.2);
    const heard = [...game.machine.speaker.voices].map(({ address }) => address);
    expect(heard).toEqual([expect.stringContaining('main_music')]);
  });
  expect(left).toEqual({});
  // The next test skips the replay, and a skip is offered just for a whole race.
  removeItem(RECORD);
});

test('the list names the segments that open its higher chests, and a claim in it shows on the bar', async () => {
  loseFiles(/airship_rank_award/);
  await opens();
  await skips();
  await taps('活动奖励');
  await sees('award_1');
  const { boxPlaces, pointList } = shown(DialogStarFleetRankAward);
  await until(() => boxPlaces[0]!.getBelow(DialogStarFleetRankAwardBoxItem));
  const { content } = pointList;
  const goals = content.children.map((row) => row.getBelow(Label)!.text);
  // The track of segment 2 holds the first three chests, whose rows show points. The other six
  // rows name the segment that opens them.
  expect(goals.join()).toBe('3000,6000,9000,黄金开启,铂金开启,钻石开启,大师开启,超凡开启,王者开启');
  await taps('award_2');
  // The claim is made in the dialog, yet the bar of the race behind it has to show the tick.
  await until(() => race().rewardComp.chests[1]!.tick.active);
  expect(league.getRoomInfo()!.claimedPointRewards).toEqual([2]);
});

test('the ladder tells where the guild stands, and asks again for a list that failed', async () => {
  await opens();
  await taps('段位');
  const place = () => shown(DialogStarFleetRankPop).ownRow.rankLabel.text;
  await until(() => place() === '1');
  server.failures.set({ '/mibo/v1/game/spaceship/rank': { status: 500 } });
  await pass(1);
  // Holds the answer back so that the dialog can be looked at while its list is still on the way.
  const arrives = holdNextAnswer('/spaceship/rank');
  await game.does('tab_3');
  expect(shown(DialogStarFleetRankPop).ladder.node.active).toBe(false);
  await arrives();
  expect([toasts, place(), isSeen('不在当前段位')]).toEqual([['获取数据失败'], '-', true]);
  // A failed list isn't kept, so coming back to its tab asks again and brings the second toast.
  // The other tab adds none.
  await game.does('tab_2', 'tab_3');
  expect(toasts).toHaveLength(2);
});

test('after the week the trophy rises and the chest opens, once; a failed claim is made again next time', async () => {
  await opens();
  await reaches('Finish');
  await endsWeek();
  await sees('活动已结束');
  expect(isSeen('挑战任务')).toBe(false);
  await taps('menu/back');

  await opens();
  // The fleet rises from segment 2 to 4, and the plate names the one in between as well.
  expect([await trophySteps(), isSeen('段位提升')]).toEqual([['白银段位', '黄金段位', '铂金段位'], true]);
  // Set while the trophy is still open, because the claim of the chest follows its closing.
  server.failures.set({ [PLANET]: { code: 10001 } });
  await pass(0.3);
  await taps('确定');
  await until(() => toasts.includes('领取失败, 请稍后再试'));
  server.failures.set({});
  await game.does('close', 'menu/back');

  await opens();
  await sees('等待飞船赛开始');
  // The trophy has been seen and must not rise again, though the chest is still unclaimed.
  expect([isSeen('段位提升'), isSeen('排名奖励'), isSeen('挑战任务')]).toEqual([false, false, false]);
  const isCheering = ({ node }: Component) => node.getBelow(SeatedMibo)!.spine.playingName.includes('Cheer');
  // With three fleets the player's own is in the middle lane. It has won, so that lane alone
  // cheers.
  expect(race().fleetPerformers.map(isCheering)).toEqual([false, true, false]);
  await taps('活动奖励');
  await sees('opening/box');
  // The prize counts once, though the player's items are asked for in the middle of the show.
  await ItemDataManager.instance.reqItems();
  // The prize is shown though other code closes the dialog in the middle of the show.
  const received = vi.spyOn(ItemDataManager.instance, 'showBooked');
  PopManagerNew.instance.close(StarFleetRewardPop);
  await pass(1);
  expect(league.getRoomInfo()!.isRankRewardClaimed).toBe(true);
  // The prize is shown once, and the client's goods agree with the server's.
  expect([received.mock.calls.length, differencesIn(game)]).toEqual([1, []]);
});

test.each([
  [3, 1, '段位下降', ['黄金段位', '白银段位', '青铜段位']],
  [5, 5, '段位不变', ['钻石段位']],
])('from %i to %i the trophy shows every step', async (rank, nextRank, title, names) => {
  // Opens the trophy directly, so no week has to end for these cases. Falling from 3 to 1 names
  // three segments downwards, and staying at 5 names one.
  await open(StarFleetRankChangePop, { rank, nextRank });
  expect([await trophySteps(), isSeen(title)]).toEqual([names, true]);
});

test('on Monday a race that is still open closes, and the next one starts at zero in the new segment', async () => {
  await opens();
  await reaches('Finish');
  await taps('活动奖励');
  await open(dialogStarFleetTask, { index: 1 });
  // The added 0.01 hours put the clock 36 seconds past the start of the new week.
  await game.sleeps((nextWeek(server) - server.clock.now) / HOUR + 0.01);
  // The clock alone isn't enough: the game must first learn that the settlement is over.
  await until(() => !league.activityIsSettle(), 120);
  const dialogs = PopManagerNew.instance;
  expect([StarFleetRankRaceUI, StarFleetRewardPop, dialogStarFleetTask].some((res) => dialogs.isPopExist(res))).toBe(
    false,
  );
  await opens();
  await sees('挑战任务');
  // Segment 4 is the one to which the trophy rose. The ship starts at zero, and the chests claimed
  // last week are open again.
  expect([isSeen('铂金赛场'), race().selfFleetPerformer!.node.x, isSeen('已获取')]).toEqual([true, 0, false]);
});
