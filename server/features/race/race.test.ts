/*
 * Plays daily games on a server with a stopped clock, moves that clock over hours, midnights and
 * restarts, and compares what the routes, wallet and mail then show. Each test gets its own server
 * from `start`, with ann already entered, and adds further players through `racer`. Games are told
 * to the server directly, while boards, seasons and awards are mostly read back through the
 * routes. Since rooms and residents follow the clock, the order of plays and clock moves is part
 * of what each test checks.
 */
import { expect, onTestFinished, test } from 'vitest';
import { EActivityType, GetUserActivityData, GetUserActivityDataAck } from '#messages/activity';
import { C2LS_GetSeasonAwardInfo, LS2C_GetSeasonAwardInfo_Ack, SegmentAwardInfo } from '#messages/race';
import { toBase64 } from '#schema/base64';
import { ItemId } from '#schema/items';
import { MailType } from '#schema/mails';
import { bytesOf, type MessageClass } from '#schema/message';
import type { RaceBoard, RaceSeasonInfo } from '#schema/race';
import { DAY, HOUR, MINUTE } from '#schema/times';
import { timeOf } from '../../frame/days';
import { lastingServer, TestPlayer } from '../../testing';
import { ladderOf } from './seasons';

const PATH = '/mibo/v1/game';
/**
 * Ten hours into the day, which leaves room to advance by half a day without crossing midnight.
 */
const on = (day: number) => ({ time: timeOf(day + 10 / 24), stopped: true });

async function start(day = 1) {
  const server = await lastingServer({ activities: ['race', 'sprint'], clock: on(day) });
  onTestFinished(() => server.close());
  async function racer(account: string) {
    const player = await TestPlayer.enter(server, account);
    const { uid } = player;
    // These routes answer with an encoded message instead of JSON, so the raw bytes are decoded
    // with the class of the expected reply.
    const read = async <Ack>(Kind: MessageClass<Ack>, reply: Promise<Response>) =>
      Kind.decode(new Uint8Array(await (await reply).arrayBuffer()));
    const info = (message: object) => ({ info: toBase64(bytesOf(message)) });
    const board = async () => (await player.get<RaceBoard>(`${PATH}/race/rank_list`)).data;
    return {
      uid,
      board,
      // Needs a game played before, since the list is empty until the player has a room or a final
      // board.
      own: async () => (await board()).list.find((entry) => entry.uid === uid)!,
      // Skips the level itself and reports its end, in a transaction. The default of two blocks
      // for each percent fits the usual level of 200, so 50 percent are 100 blocks. The result
      // holds what the listeners answered, such as `sprint_items`.
      plays: (percent: number, blocks = 2 * percent, size?: number) =>
        server.store.transaction(() =>
          server.gameEnded.tell({ uid, kind: 'daily', won: percent === 100, percent, blocks, size }),
        ),
      season: async () => (await player.get<RaceSeasonInfo>(`${PATH}/race/info`)).data,
      stages: (season: number) => {
        const body = info(new C2LS_GetSeasonAwardInfo({ season }));
        return read(LS2C_GetSeasonAwardInfo_Ack, player.fetch(`${PATH}/race/stage_award`, { body }));
      },
      settlement: () => read(SegmentAwardInfo, player.fetch(`${PATH}/race/season_award`)),
      // Takes away the marker that `endSeason` has set. While it is there, the season info shows
      // the old standing as the current one.
      seesEnd: () => player.post(`${PATH}/remove_msg_marker`, { marker_key: 'segment_award' }),
      sprint: async () => {
        const query = info(new GetUserActivityData({ activityType: EActivityType.SprintActivity }));
        return (await read(GetUserActivityDataAck, player.fetch(`${PATH}/activity/info`, { query }))).activityData;
      },
      has: (id: number) => server.wallet.count(uid, id),
    };
  }
  return { server, racer, ann: await racer('ann') };
}

test('a room fills within an hour, with real players first, and nobody ever changes seats', async () => {
  const { server, racer, ann } = await start();
  expect(await ann.board()).toMatchObject({ over: false, list: [] });
  ann.plays(40);
  const first = await ann.board();
  expect(first).toMatchObject({ race_id: '20260105', expire: server.clock.seconds + 60 });
  // Ann and the six residents who come at once make seven. The room's number stands at the end of
  // the id, behind padding zeros.
  expect([first.list.length, first.race_uid.slice(17)]).toEqual([7, '1']);
  expect(first.list.map(({ uid }) => server.cards.of(uid)!.division)).toEqual(Array(7).fill(1));

  // After one minute no latecomer has arrived, as the first needs at least 20, so bob gets the
  // eighth seat in place of a resident.
  server.clock.advance(MINUTE);
  const [bob, cid] = [await racer('bob'), await racer('cid')];
  bob.plays(10);
  server.clock.advance(HOUR);
  const seats = (await bob.board()).list.map(({ uid }) => uid);
  expect(seats.slice(0, 8)).toEqual([...first.list.map(({ uid }) => uid), bob.uid]);
  expect(new Set(seats).size).toBe(10);
  // All ten seats are taken by now, so cid opens a second room.
  cid.plays(10);
  expect((await cid.board()).race_uid).not.toBe(first.race_uid);

  server.clock.advance(12 * HOUR);
  const late = (await ann.board()).list;
  expect(late.map(({ uid }) => uid)).toEqual(seats);
  // Ann doesn't play again, so her own gain is 0. A minimum of 0 therefore means that no resident
  // fell back, and the maximum shows that somebody improved.
  const gains = first.list.map(({ percent }, seat) => late[seat]!.percent - percent);
  expect([Math.min(...gains), Math.max(...gains) > 0]).toEqual([0, true]);
});

test('about two residents of a room win', async () => {
  const { server, ann } = await start();
  const winners = new Set<number>();
  for (let day = 0; day < 20; day++) {
    ann.plays(1);
    server.clock.advance(DAY);
    // Midnight has settled the room and ann has no new one yet, so this is yesterday's final
    // board. Her 1 percent never wins, which leaves only residents to count.
    winners.add((await ann.board()).list.filter(({ percent }) => percent === 100).length);
  }
  expect([...winners].sort()).toEqual([1, 2, 3]);
});

test('residents take as many blocks as the level has for their percent', async () => {
  const { ann } = await start();
  // The first game fixes the room's level at 1000 blocks, and the size of later games doesn't
  // change it. A resident at 40 percent then has 400 blocks, against 360 for ann in the next game.
  // Measured on 200 blocks they would have 80 and rank below her.
  ann.plays(1, 10, 1000);
  const resident = (await ann.board()).list.find(({ uid }) => uid !== ann.uid)!;
  ann.plays(resident.percent, 9 * resident.percent);
  const { list } = await ann.board();
  expect(list.find(({ uid }) => uid === resident.uid)!.rank).toBeLessThan((await ann.own()).rank);
});

test('the best percent ranks, then blocks, then who was first; midnight pays each place once, also after downtime', async () => {
  const { server, racer, ann } = await start();
  server.town.empty();
  const others = await Promise.all(['bob', 'cid', 'dan', 'eve'].map(racer));
  const [bob, cid, dan, eve] = others as [typeof ann, typeof ann, typeof ann, typeof ann];
  // Ann and bob tie on percent and blocks, so her earlier game decides. Cid beats both by one
  // block, and ann's second game is worse than her first and must not replace it.
  const games = [
    [ann, 50, 100],
    [bob, 50, 100],
    [cid, 50, 101],
    [ann, 20, 40],
    [dan, 100, 200],
    [eve, 70, 140],
  ] as const;
  for (const [player, percent, blocks] of games) {
    server.clock.advance(MINUTE);
    player.plays(percent, blocks);
  }
  const places = async () => (await ann.board()).list.map(({ rank, exp }) => [rank, exp]);
  // Rows are in the order of seats. Before midnight only a win shows its carrots, because its
  // prize doesn't depend on the place.
  expect(await places()).toEqual([
    [4, 0],
    [5, 0],
    [3, 0],
    [1, 10],
    [2, 0],
  ]);

  await server.restart();
  // The clock jumps over several midnights. Settling deletes a room once it is paid, so the race
  // of the first day must not pay again for the days between.
  server.clock.set(on(4));
  await server.restart();
  expect(await ann.board()).toMatchObject({ over: true, race_id: '20260105' });
  expect(await places()).toEqual([
    [4, 5],
    [5, 4],
    [3, 6],
    [1, 10],
    [2, 7],
  ]);
  // The winner's carrots have reached two stages, the second of which is a prop card too.
  expect([ann, bob, cid, dan, eve].map(({ has }) => has(ItemId.AdCard))).toEqual([0, 0, 1, 2, 1]);
  const [card, block] = (await dan.own()).award_list;
  expect([card!.id, server.blocks.of(dan.uid).owned.at(-1)]).toEqual([ItemId.AdCard, block!.id]);
  // Ten carrots at 5 a step lift dan from step 1 to 3, and `last_rank` keeps the step before that
  // race.
  expect(await dan.season()).toMatchObject({ last_rank: { division: 1 }, current_rank: { division: 3 }, end_state: 0 });
  const { radishTotalNum, items, stageAwardList } = await dan.stages(36);
  expect([radishTotalNum, stageAwardList.length, stageAwardList.at(-1)!.count]).toEqual([10, 45, 225]);
  expect(JSON.parse(items)).toMatchObject([{ ItemId: ItemId.PlanetCoin, ItemCount: 100 }, { ItemId: ItemId.AdCard }]);
  // Bob's 4 carrots reach no stage, so there are no items to show. He has no standing in season
  // 35, and in this message code 0 means failure.
  expect([(await bob.stages(36)).items, (await bob.stages(35)).code]).toEqual(['', 0]);
});

test('the last race of a season counts for it; its end pays once, and is the old season until it was seen', async () => {
  const { server, ann } = await start(22);
  // Four wins in first place give 40 carrots. The last is paid at the midnight that also ends
  // season 36.
  for (let day = 22; day <= 25; day++) {
    ann.plays(100);
    server.clock.set(on(day + 1));
  }
  await server.restart();
  // 30 carrots before the last race are step 7, and 40 after it are step 9. The new season begins
  // at 1 + floor(8 / 3) = 3.
  expect(await ann.season()).toMatchObject({
    ...{ current_season_id: 37, end_state: 1, end_division: 3 },
    last_rank: { season_id: 36, division: 7 },
    current_rank: { season_id: 36, division: 9, end_time: timeOf(26) / 1000 },
  });
  expect(await ann.settlement()).toMatchObject({
    ...{ code: 0, lastSeasonId: 36, rankLevel: 9, curSeasonId: 37, curLevel: 3 },
    awardList: [{ awardId: ItemId.PlanetCoin, awardCnt: 350 }],
  });
  // The mail only tells of the change. The coins were granted when the season ended, so nothing is
  // attached.
  expect(server.mail.of(ann.uid)).toMatchObject([
    {
      mailType: MailType.RaceSeasons,
      content: 'last_season:36|current_season:37|segment:9|inherit:3',
      attachments: [],
    },
  ]);
  expect([(await ann.stages(36)).radishTotalNum, (await ann.stages(37)).radishTotalNum]).toEqual([40, 0]);

  // Seeing the end switches the rank to the new season, but `end_state` stays 1 until the next
  // game seats her in a room.
  await ann.seesEnd();
  expect(await ann.season()).toMatchObject({ end_state: 1, current_rank: { season_id: 37, division: 3 } });
  ann.plays(5);
  expect([(await ann.season()).end_state, server.cards.of(ann.uid)!.division]).toEqual([0, 3]);
});

test('a season of wins ends at the top with the costume, also when the tables have ended', async () => {
  const { server, racer, ann } = await start(86);
  server.town.empty();
  // Thirty wins make 300 carrots, which would be step 61, so the ladder's 58 steps cap it. The
  // next start is 1 + floor(57 / 3) = 20.
  for (let day = 86; day < 116; day++) {
    ann.plays(100);
    server.clock.set(on(day + 1));
  }
  const back = await racer('ann');
  expect(await back.settlement()).toMatchObject({ lastSeasonId: 39, rankLevel: 58, curLevel: 20 });
  expect(JSON.stringify(server.costumes.of(ann.uid).owned)).toContain('2690');
});

test('every step of every ladder has a prize, and the later ones have the stars that the rules tell', async () => {
  const { server } = await start();
  const rows = Array.from({ length: 37 }, (_, season) => ladderOf(season + 1)).flat();
  // There is no expectation here: an award that can't be dropped or shown has to throw to fail the
  // test.
  for (const { awardId } of rows) server.wallet.show(server.wallet.drop(awardId));
  expect([1, 2, 14, 15].map((season) => ladderOf(season).length)).toEqual([20, 32, 32, 58]);
  // The map keeps the last level for each rank, so this lists the stars at the highest step of
  // every division.
  const stars = [...new Map(ladderOf(37).map(({ rank, level }) => [rank, level])).values()];
  expect(stars).toEqual([0, 1, 1, 2, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 4, 4, 4, 13]);
});

test('the sprint gives each of a day’s two blocks once, and the next run has another theme', async () => {
  const { server, ann } = await start(8);
  const today = async () => (await ann.sprint()).find(({ indexEndTime }) => indexEndTime > server.clock.seconds)!;
  // Each day of the run has two blocks, so the day with index 7 holds `blocks[14]` and
  // `blocks[15]`.
  const blocks = (await ann.sprint()).flatMap(({ activityConfig }) =>
    activityConfig!.activityConf.map(({ awardList }) => awardList[0]!.awardId),
  );
  expect(blocks).toEqual(server.blocks.ofTheme(20));
  expect(await today()).toMatchObject({ activityIndex: 7, awardProgress: -1, progress: 0 });
  expect(ann.plays(59).sprint_items).toEqual([]);
  expect(ann.plays(60)).toMatchObject({
    sprint_items: [{ ItemId: blocks[14] }],
    activities_data: { main_challenge_progress: { today_old_progress: 59, today_highest_progress: 60 } },
  });
  await server.restart();
  expect(await today()).toMatchObject({ awardProgress: 0, progress: 60 });
  expect(ann.plays(100).sprint_items).toMatchObject([{ ItemId: blocks[15] }]);
  expect(ann.plays(100).sprint_items).toEqual([]);

  server.clock.advance(DAY);
  expect(await today()).toMatchObject({ activityIndex: 0, awardProgress: -1, progress: 0 });
  // One game of 80 percent passes both limits of the day and gives both blocks at once, while 60
  // was enough for the first alone.
  expect(ann.plays(80).sprint_items).toMatchObject(
    server.blocks
      .ofTheme(19)
      .slice(0, 2)
      .map((ItemId) => ({ ItemId })),
  );
});
