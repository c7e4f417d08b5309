/*
 * Plays through the guild's daily and weekly tasks on a test server, from the end of a game to the
 * answers that a client gets. The clock stands still, so time passes only where a test moves it.
 * Daily tasks look at the kind and percent of a game, the weekly one at its kind alone, which is
 * why lost games will do for it. Most guilds here have a size of 1, so that no resident adds to
 * the counts; the last two tests are about the residents themselves.
 */
import { expect, test } from 'vitest';
import { PS2C_SyncPlanetExpAndLevel } from '#messages/planet';
import {
  C2PS_ClaimMemberMissionReward,
  C2PS_GetMemberMissionInfo,
  C2PS_GetPlanetMissionInfo,
  C2PS_PlanetMissionSettleRound,
  PS2C_ClaimMemberMissionReward_Ack as ClaimAck,
  PS2C_GetMemberMissionInfo_Ack as DailyAck,
  PS2C_PlanetMissionSettleRound_Ack as SettleAck,
  PS2C_GetPlanetMissionInfo_Ack as WeeklyAck,
} from '#messages/planet-task';
import { DAY, HOUR } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { Outcome } from '../../services/game-ended';
import { putInGuild } from '../../services/guilds/prepared';
import { testFolder, testServer } from '../../testing';
import { GuildPlayer } from '../planet/testing';

/**
 * Day 1 is a Monday in a week with an even number, so the weekly task asks for fennix; from day 8
 * on it asks for mahjong.
 */
const MONDAY = timeOf(1) + 10 * HOUR;

/**
 * A second server on the same `data` folder goes on with what the first has stored.
 */
async function started({ time = MONDAY, data }: { time?: number; data?: string } = {}) {
  const server = await testServer({ clock: { time, stopped: true }, data });
  // The same name gives the same player again. Without a `preparation` nothing changes their
  // guild: they have none at first, or the one that `data` holds.
  async function member(name: string, preparation?: Parameters<typeof putInGuild>[2]) {
    const player = await GuildPlayer.enter(server, `${name}123456`);
    const { uid } = player;
    if (preparation) putInGuild(server, uid, preparation);
    await player.visits();
    // Below 100 percent the game is lost. What `tell` returns names the tasks that this game has
    // finished.
    const ends = (kind: Outcome['kind'], percent = 100) =>
      server.store.transaction(() => server.gameEnded.tell({ uid, kind, percent, won: percent === 100 }));
    return Object.assign(player, {
      ends,
      // Lost on purpose: the weekly task counts them too, while they can't finish a daily task.
      plays: (games: number, kind: Outcome['kind'] = 'fennix') => Array.from({ length: games }, () => ends(kind, 0)),
      guild: () => server.guilds.of(uid)!,
      contribution: () => server.guilds.contributions.get(server.guilds.of(uid)!.id, uid, 'total').amount,
      daily: async () => (await player.says(new C2PS_GetMemberMissionInfo(), DailyAck))!,
      weekly: async () => (await player.says(new C2PS_GetPlanetMissionInfo(), WeeklyAck))!,
      claims: async (boxId: number) => (await player.says(new C2PS_ClaimMemberMissionReward({ boxId }), ClaimAck))!,
      settles: async (settledRound: number) =>
        (await player.says(new C2PS_PlanetMissionSettleRound({ settledRound }), SettleAck))!.code,
    });
  }
  return { server, member };
}

/**
 * `toMatchObject` compares the length of lists, so `shown()` asks for a list that is there but
 * empty.
 */
const shown = (...tasks: object[]) => ({ planet_mission_data: { planet_mission_show: tasks } });

// The day asks for 60% and 100% of the daily game, 80% on the world map and one win in zandor. So
// 59 finishes nothing, 75 the first task, and 10 neither pays again nor lowers the 75. A stackCard
// win fits no task of this day.
test('a task pays once, when a game finishes it, lost or won; the next day has others', async () => {
  const { server, member } = await started();
  const ann = await member('ann', { size: 1 });
  expect(ann.ends('daily', 59)).toMatchObject(shown());
  expect(ann.ends('daily', 75)).toMatchObject(shown({ desc: '常规关卡进度60%', reach_num: 1, total_num: 4 }));
  expect(ann.ends('daily', 10)).toMatchObject(shown());
  expect(ann.ends('zandor', 0)).toMatchObject(shown());
  expect(ann.ends('zandor')).toMatchObject(shown({ desc: '通关Zandor', reach_num: 2 }));
  ann.ends('stackCard');
  // One message for each of the two finished tasks, with the guild's experience after it: 5, then
  // 5 more.
  expect((await ann.heard(PS2C_SyncPlanetExpAndLevel)).map(({ exp }) => exp)).toEqual([5, 10]);
  expect(ann.contribution()).toBe(2);
  expect((await ann.daily()).missions.map(({ process, target }) => `${process}/${target}`)).toEqual([
    '75/60',
    '0/80',
    '1/1',
    '75/100',
  ]);
  // Day 7 is the Sunday of the same week, with the seventh set of four tasks: 25 to 28.
  server.clock.set({ time: timeOf(7), stopped: true });
  await ann.visits();
  expect((await ann.daily()).missions).toMatchObject([25, 26, 27, 28].map((missionId) => ({ missionId, process: 0 })));
});

// Here the order matters: the win comes first, the guild after it. At 100% it finishes both tasks
// of the daily game, for 6 stars and 20 experience.
test("a daily game that was won before joining counts, for it can't be played again", async () => {
  const { server, member } = await started();
  const ann = await member('ann');
  ann.ends('daily');
  putInGuild(server, ann.uid, { size: 1 });
  expect([(await ann.daily()).totalStar, ann.guild().exp]).toEqual([6, 20]);
});

// Two servers share one folder. Chest 1 stays closed on the first, to show that the second still
// opens what is left.
test('a chest opens for enough stars, once a day, also after a restart', async () => {
  const data = testFolder();
  const first = await started({ data });
  const ann = await first.member('ann', { size: 1 });
  ann.ends('daily');
  expect(await ann.claims(2)).toMatchObject({ code: 0, boxId: 2, items: [{ ItemCount: 200 }] });
  // A chest that needs more stars, one of a past festival, and one that doesn't exist.
  for (const boxId of [3, 4, 99]) expect((await ann.claims(boxId)).code).toBe(ClaimAck.AckCode.Fail);
  // The first server has to let go of the folder before another one starts on it.
  await first.server.close();

  // No preparation, so the guild, the 6 stars and the opened chest must all come from the folder.
  const again = await (await started({ data })).member('ann');
  expect(await again.daily()).toMatchObject({ totalStar: 6, redeemedList: [2], boxes: { length: 3 } });
  expect([(await again.claims(2)).code, (await again.claims(1)).code]).toEqual([ClaimAck.AckCode.Fail, 0]);
});

// The 3 stars from before the move remain, but nothing is added to them.
test('nothing counts on the day on which a member has come from another guild', async () => {
  const { server, member } = await started();
  const ann = await member('ann', { size: 1 });
  ann.ends('world', 80);
  server.guilds.changeMember(ann.uid, { movedOn: server.clock.dayNumber });
  // The property is missing altogether, unlike the empty list of a game that counts but finishes
  // nothing.
  expect(ann.ends('daily')).not.toHaveProperty('planet_mission_data');
  // Fennix would be the right game this week, so only the move keeps `process` at 0.
  ann.plays(1);
  expect([(await ann.daily()).totalStar, (await ann.weekly()).process, (await ann.claims(1)).code]).toEqual([3, 0, 1]);
});

// Ann's 19 games leave the round one short, as mahjong isn't this week's game. With 6 more there
// are 25: round 1 pays her 20 * 2 = 40, and 5 games go towards round 2.
test('a round pays when it completes, a newcomer has nothing to settle, and the last round stays full', async () => {
  const { server, member } = await started();
  const ann = await member('ann', { size: 1 });
  ann.plays(19);
  ann.plays(3, 'mahjong');
  expect([ann.guild().exp, ann.contribution()]).toEqual([0, 0]);
  ann.plays(6);
  const bob = await member('bob', { id: ann.guild().id });
  expect(await ann.weekly()).toMatchObject({ round: 1, settledRound: 0, process: 5, target: 20, maxRound: 3 });
  // Round 1 was over before bob came, so it counts as seen by him; ann has yet to settle it.
  expect((await bob.weekly()).settledRound).toBe(1);
  // Only 35 of the 50 fit below the limit of 60. Round 2 has 5 games of ann's and 15 of bob's,
  // round 3 has 20 of bob's: ann ends with 40 + 10, bob with 30 + 40.
  bob.plays(50);
  expect([ann.guild().exp, ann.guild().vouchers, ann.contribution(), bob.contribution()]).toEqual([300, 30, 50, 70]);
  // There is no round 4. Settling 1 after 3 succeeds, but `settledRound` stays at 3.
  expect([await ann.settles(4), await ann.settles(3), await ann.settles(1)]).toEqual([1, 0, 0]);
  const done = await ann.weekly();
  expect(done).toMatchObject({ round: 3, settledRound: 3, process: 20, members: [{ process: 25 }, { process: 35 }] });
  // Settling only notes what was seen; the vouchers came when the rounds were completed.
  expect(ann.guild().vouchers).toBe(30);

  // A new week starts from nothing, and now the mahjong games count and the fennix game doesn't.
  server.clock.set({ time: timeOf(8), stopped: true });
  await ann.visits();
  ann.plays(2, 'mahjong');
  ann.plays(1);
  expect(await ann.weekly()).toMatchObject({
    missionId: done.missionId + 1,
    type: 4,
    round: 0,
    settledRound: 0,
    process: 2,
  });
});

// Once the clock runs through two weeks, once it jumps over them. Both are within the longest
// break that is made up for, so the same deeds must be booked.
test('a full guild of residents ends two rounds a week, whether the server runs or not', async () => {
  const outcomes = [];
  for (const isDown of [false, true]) {
    const { server, member } = await started({ time: timeOf(1) });
    // A resident as chief would spend the vouchers.
    const ann = await member('ann', { size: 20, job: 'chief' });
    if (isDown) server.clock.set({ time: timeOf(15), stopped: true });
    else server.clock.advance(14 * DAY);
    const { level, exp, vouchers } = ann.guild();
    outcomes.push({ level, exp, vouchers });
  }
  expect(outcomes[0]).toEqual(outcomes[1]);
  // Two weeks of two rounds, at 10 vouchers each.
  expect(outcomes[0]!.vouchers).toBe(40);
  expect(outcomes[0]!.level).toBeGreaterThan(2);
});

// Day 7.5 is the middle of Sunday, when the residents have most of their week behind them.
test("a player who joins a guild of the town late in the week finds its task under way, and isn't paid for that", async () => {
  const { server, member } = await started({ time: timeOf(7.5) });
  // Level and experience are taken before ann joins, to compare them with those after it.
  const { id, level, exp } = server.guilds.all().find(({ members }) => members.length === 17)!;
  const ann = await member('ann', { id });
  const { round, settledRound } = await ann.weekly();
  expect(round).toBeGreaterThan(0);
  expect([settledRound, ann.guild().level, ann.guild().exp]).toEqual([round, level, exp]);
  // What the others have contributed is known, though.
  const [day, week, total] = (['day', 'week', 'total'] as const).map((span) =>
    server.guilds.contributions.of(ann.guild(), span).reduce((sum, { amount }) => sum + amount, 0),
  );
  // The residents' earlier activity is booked in the week before, so it shows in the total but not
  // in the week.
  expect([day! > 0, week! > day!, total! > week!]).toEqual([true, true, true]);
});
