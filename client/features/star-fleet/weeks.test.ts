/*
 * Takes a player through the weeks of the race: without a guild, then in one, with chests to
 * claim, after the week's end and into the next segment. The tests share one game and build on
 * each other, so their order counts: the guild joined for the welcome is the one that later earns
 * points and rises. Only the last test, on table rows, stands apart.
 */
import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { answers, pass, until } from '#engine/testing';
import { EActEventState, EActPriority, EActSceneType, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { messagePaths } from '#schema/paths';
import { HOUR } from '#schema/times';
import { holdNextAnswer, holdNextRequest, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { levelsIn } from '../../../server/features/star-fleet/fleet';
import { addPoints, nextWeek } from '../../../server/features/star-fleet/testing';
import { putInGuild } from '../../../server/services/guilds/prepared';
import { Planet } from '../planet/planet.api';
import { raceWays } from './race/testing';
import { StarFleetRankDataManager } from './rank-data-manager';
import { opensTasks } from './testing';

const game = await playing({ activities: ['star-fleet'], furnished: false });
const { server, uid, does, taps, sees, isSeen, texts, toasts } = game;
const { reaches, skips, endsWeek } = raceWays(game);
const league = StarFleetRankDataManager.instance;
const ENTRANCE = '飞船赛/body';
const dots = () => RedDotManager.instance.getRedDotCount('game,starFleetRaceActivity');
const refreshes = () => Promise.all([league.reqStarFleetRankRaceRoomData(), pass(1)]);

test('without a guild the entrance offers one', async () => {
  await does(ENTRANCE);
  expect([league.getIsNoPlanet(), isSeen('dialog-planet-tip'), isSeen('star-fleet-race')]).toEqual([true, true, false]);
});

test('a player who taps the entrance twice on a slow line is offered a guild once', async () => {
  // The hold is set before the first tap, so that answer is still out when the second tap comes.
  const arrives = holdNextAnswer(messagePaths.planet);
  await taps(ENTRANCE);
  await pass(1.1);
  await taps(ENTRANCE);
  await arrives();
  await sees('dialog-planet-tip');
  // A second dialog from the other tap would show once the first is closed, hence the wait before
  // the check.
  PopManagerNew.instance.close(ResConfig.planetTipPop);
  await pass(1);
  expect(isSeen('dialog-planet-tip')).toBe(false);
});

test('a welcome that gets its turn leads to the race, and ends its turn', async () => {
  putInGuild(server, uid, { size: 1 });
  await Promise.all([Planet.manager!.reqPlanetStatus(), pass(1)]);
  const { StarFleetRankRace: actType } = EActType;
  const act = ActMaster.instance.getSceneActList(EActSceneType.MainScene).find((each) => each.actType === actType)!;
  const priority = EActPriority.StarFleetWelcome;
  const event = { actType, priority, sceneType: EActSceneType.MainScene, eventName: '', state: EActEventState.None };
  // Not awaited, because the turn goes on until the player taps the button below. Ending it moves
  // the event's state from None to Focused.
  void act.takeFocus(event);
  await does('立即参与');
  await sees('青铜赛场');
  expect(event.state).toBe(EActEventState.Focused);
});

test('a claimed chest is no longer offered, even if the answer to its claim was lost', async () => {
  addPoints(server, uid, 12_000);
  await refreshes();
  // The points reach three chests, one dot each. After the claim below two dots are left and the
  // room lists chest 1 as claimed, although the caller gets no items.
  expect(dots()).toBe(3);
  server.failures.set({ [messagePaths.planet]: { reply: 'cut', times: 1 } });
  const [chest] = (await league.getPointRewardConfigs())!;
  const [items] = await Promise.all([league.reqClaimScoreReward(chest!), pass(1)]);
  expect([items, league.getRoomInfo()!.claimedPointRewards, dots()]).toEqual([undefined, [1], 2]);
});

test('a request for the room that fails late keeps the room that another request has brought', async () => {
  const sends = holdNextRequest();
  const first = league.reqStarFleetRankRaceRoomData();
  await answers();
  await league.reqStarFleetRankRaceRoomData();
  // Set only now, when the second request has its answer. Set earlier, the single failure would
  // strike that one instead of the held first request.
  server.failures.set({ [messagePaths.planet]: { reply: 'cut', times: 1 } });
  sends();
  await first;
  expect(league.getRoomInfo()).toBeDefined();
});

test('after the week the tasks are shut, and the mail names the segments', async () => {
  await endsWeek();
  await until(() => texts().some((text) => text.endsWith('后开启')));
  await opensTasks(game);
  expect([toasts, isSeen('task-list')]).toEqual([['任务未开启'], false]);
  await does('console/close', '菜单', '邮件', '舰队赛季结算');
  await until(() => /青铜.*黄金/.test(texts().join('')));
});

test('on Monday the race starts at zero in the new segment, and the best guilds circle over the hall', async () => {
  // The difference is in milliseconds and the sleep in hours, so this wakes five hours into the
  // new week.
  await game.sleeps((nextWeek(server) - server.clock.now) / HOUR + 5);
  await until(() => league.activityIsOpen() && league.getRoomInfo()?.selfStartSegRank === 3, 120);
  await pass(1);
  // Claims and dots belong to one week: chest 1, claimed before, is no longer listed.
  expect([league.getRoomInfo()!.claimedPointRewards, dots()]).toEqual([[], 0]);
  const kings = server.guilds.all().filter(({ id }) => levelsIn(server.store).get(id) === 8);
  expect(kings.filter(({ name }) => texts().includes(name))).toHaveLength(5);
  await taps(ENTRANCE);
  await skips();
  await reaches('Finish');
  await sees('黄金赛场');
});

test('a table’s row for one week replaces only a row above it', () => {
  const row = (id: number, box: number, newDate = '') => ({ id, box, newDate });
  const rows = [row(1, 4), row(2, 4, '7'), row(3, 2, '7'), row(4, 2), row(5, 1, '8')];
  // For week 7, row 5 drops out as it belongs to week 8. Row 2 replaces row 1, which stands above
  // it with the same box. Row 3 doesn't replace row 4, which stands below. The result is ordered
  // by box: 2, 2, 4.
  expect(league.filterNewDateConfByPropKey(rows, ['box'], 7).map(({ id }) => id)).toEqual([3, 4, 2]);
});
