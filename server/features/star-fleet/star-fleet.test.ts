/*
 * Exercises the weekly guild race against a test server: offers, tasks, limits, chests, the
 * settlement of a week, the residents' play and the capsule machine. Most tests enter players
 * through sailor, lay out guilds with armada or putInGuild, then send messages and move the clock
 * to reach refills, expiries and week ends. Results are read back from acknowledgements, mails and
 * the wallet. Within a test the steps build on each other, because points, used chances and time
 * carry over. Three tests need no server and call drawOffer, segmentAfter and drawCapsule
 * directly.
 */
import { expect, test } from 'vitest';
import {
  MahjongEnterScene,
  MahjongEnterSceneAck,
  MahjongOperate,
  MahjongQuickStart,
  MahjongQuickStartAck,
  MahjongReadyAck,
  MahjongTableSync,
} from '#messages/mahjong';
import * as G from '#messages/planet-game';
import { C2PS_PlanetShipLuckyWheel, PS2C_PlanetShipLuckyWheel_Ack } from '#messages/planet-task';
import * as M from '#messages/star-fleet';
import { FennixData } from '#rules/fennix/fennix-data';
import { playMoves } from '#rules/fennix/testing';
import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { ItemId, ItemType } from '#schema/items';
import { MailType } from '#schema/mails';
import { bytesOf } from '#schema/message';
import { gamePaths } from '#schema/paths';
import { DAY, HOUR, MINUTE, SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { GameServer } from '../../server';
import type { GameKind } from '../../services/game-ended';
import { coins } from '../../services/gifts';
import { putInGuild } from '../../services/guilds/prepared';
import { lastingServer, TestPlayer, testServer, winningPlay } from '../../testing';
import { cardRows } from '../card/seasons';
import { rigMahjong } from '../mahjong/rigging';
import { guildPlayers } from '../planet/testing';
import { rigWheel } from '../planet-wheel/draw';
import { layGift, meadow } from '../world/rigging';
import { Walker } from '../world/testing';
import { drawCapsule } from './machine';
import { drawOffer, minutesFor } from './offers';
import { segmentAfter, segmentOf } from './tables';
import { addPoints, armada, changeFleet, nextWeek, offerTask, weekEnd } from './testing';

const { Success, Fail, NoRoom, CountLimit, TaskLimit, NoAuth, AbandonLimit } = M.SpaceshipTaskAckCode;
const Type = M.ESpaceshipTaskType;
const Room = M.PS2C_GetSpaceshipRoomInfo_Ack;
/**
 * Ten hours into day 1 with the clock stopped, so that expiry and refill times can be compared
 * exactly and time moves on when a test advances it.
 */
const opened = { activities: ['star-fleet'], clock: { time: timeOf(1) + 10 * HOUR, stopped: true } };

/**
 * Enters a player and binds the requests of the race to that player. Tests with two players pass
 * an account name for the second one.
 */
async function sailor(server: GameServer, account?: string) {
  const player = await TestPlayer.enter(server, account);
  const { uid } = player;
  const accept = (taskId: number) =>
    player.ask('planet', new M.C2PS_AcceptSpaceshipTask({ taskId }), M.PS2C_AcceptSpaceshipTask_Ack);
  const room = () => player.ask('planet', new M.C2PS_GetSpaceshipRoomInfo(), Room);
  return {
    uid,
    player,
    room,
    accept,
    // Finds the crew by its seats and not by the guild, so it still finds a member who has left
    // the guild. It gives undefined, despite the assertion, when no crew has this player.
    team: async () => (await room()).teams.find(({ Users }) => Users.some(({ UserId }) => UserId === uid))!,
    tasks: () => player.ask('planet', new M.C2PS_GetSpaceshipTaskInfo(), M.PS2C_GetSpaceshipTaskInfo_Ack),
    // Lays an offer with the wanted fields before accepting it, so a test doesn't depend on what
    // the dice put into the slots.
    takes: (TaskType: M.ESpaceshipTaskType = Type.ESpaceshipZandor, fields = {}) =>
      accept(offerTask(server, uid, { TaskType, ...fields })),
    abandon: (taskId: number) =>
      player.ask('planet', new M.C2PS_AbandonSpaceshipTask({ taskId }), M.PS2C_AbandonSpaceshipTask_Ack),
    revoke: (taskId: number) =>
      player.ask('planet', new M.C2PS_AdminRevokeSpaceshipTask({ taskId }), M.PS2C_AdminRevokeSpaceshipTask_Ack),
    slot: async (slotIndex: number) =>
      (await player.ask('planet', new M.C2PS_GetRefreshSlotInfo({ slotIndex }), M.PS2C_GetRefreshSlotInfo_Ack))
        .taskInfo,
    claim: (rewardId: number) =>
      player.ask('planet', new M.C2PS_ClaimSpaceshipScoreReward({ rewardId }), M.PS2C_ClaimSpaceshipScoreReward_Ack),
    claimRank: () => player.ask('planet', new M.C2PS_ClaimSpaceshipRankReward(), M.PS2C_ClaimSpaceshipRankReward_Ack),
    draw: (gachaType: number) => player.ask('logic', new M.C2LS_GachaMachine({ gachaType }), M.LS2C_GachaMachine_Ack),
    // Reports a finished game straight to gameEnded without playing it. The default of 100 percent
    // counts as won, and any lower share as not won.
    plays: (kind: GameKind, percent = 100) =>
      server.store.transaction(() => server.gameEnded.tell({ uid, kind, won: percent === 100, percent })),
    // The request travels as a base64 message inside the body, and the answer is raw message bytes
    // that must be decoded. The path chooses between the ladder of one segment and the king_rank
    // list.
    async ladder(level: number, path = 'rank') {
      const info = Buffer.from(bytesOf(new M.C2SS_GetSpaceshipRankInfo({ level }))).toString('base64');
      const reply = await player.fetch(`/mibo/v1/game/spaceship/${path}`, { body: { info } });
      return M.SS2C_GetSpaceshipRankInfo_Ack.decode(new Uint8Array(await reply.arrayBuffer())).teams;
    },
  };
}

const total = ({ Users }: M.SpaceshipTeam) => Users.reduce((sum, { Score }) => sum + Score, 0);

test('an offer goes to one member, both see it taken and done, and only a manager revokes', async () => {
  const server = await testServer(opened);
  const [ann, ben] = [await sailor(server), await sailor(server, 'ben1234567')];
  expect((await ann.room()).code).toBe(Room.AckCode.NoPlanet);
  // With the default size of 1, armada makes Ann chief and removes the founder. Ben then joins as
  // her only crewmate, which gives the manager and the plain member that the revoking below needs.
  armada(server, ann.uid);
  putInGuild(server, ben.uid, { id: server.guilds.of(ann.uid)!.id });

  const { personalTask, refreshTime } = await ann.takes();
  expect((await ben.accept(personalTask!.TaskId)).code).toBe(Fail);
  const seen = await ben.tasks();
  // A Zandor task runs 1440 minutes, which is 24 * 3600 seconds. TaskBoard.take would shorten that
  // to the close of the week if it came sooner.
  expect(seen.tasks).toMatchObject([{ ReceiveUserId: ann.uid, ExpireTime: server.clock.seconds + 24 * 3600 }]);
  // Taking the offer emptied slot 0, which is shown as TaskId 0 together with the same refill time
  // that Ann was told.
  expect(seen.refreshTasks[0]).toMatchObject({ TaskId: 0, RefreshTime: refreshTime });
  expect((await ann.accept(seen.refreshTasks[1]!.TaskId)).code, 'one at a time').toBe(Fail);
  ann.plays('zandor');
  expect((await ben.team()).Users.map(({ Score }) => Score)).toEqual([150, 0]);
  // Exactly the refill time of a slot. The board compares with refillAt <= now, so the new offer
  // is there at this very second.
  server.clock.advance(10 * MINUTE);
  expect((await ben.slot(0))!.TaskId).toBeGreaterThan(0);

  let { TaskId } = seen.refreshTasks[1]!;
  expect((await ben.revoke(TaskId)).code).toBe(NoAuth);
  // Each revoke answers with the offer that replaces the old one, so the loop must carry the new
  // id along. Five succeed, and the sixth meets the daily limit.
  for (let turn = 0; turn < 5; turn++) TaskId = (await ann.revoke(TaskId)).newTask!.TaskId;
  expect((await ann.revoke(TaskId)).code).toBe(CountLimit);
  // The count of revokes belongs to the day: a day later the same request succeeds and the count
  // is 1, not 6.
  server.clock.advance(DAY);
  expect((await ann.revoke(TaskId)).counterInfo!.DailyRipCount).toBe(1);
});

test('each kind of task scores once through its own feature, and by nothing else', async () => {
  const server = await testServer({ ...opened, activities: ['star-fleet', 'cards', 'mahjong'] });
  const [member] = await guildPlayers(server, 'ann');
  const ann = await sailor(server, 'ann123456');
  const { uid, player } = ann;
  // This test takes eleven tasks with one member. Segment 1 would stop her after five chances, so
  // the fleet starts in the top segment.
  armada(server, uid, { level: 8 });
  const walker = await Walker.enter(server, 'ann123456', meadow());
  server.wallet.grant(uid, [coins(10_000)]);
  await member.visits();

  // Returns a function instead of granting at once, because the item must arrive after the task
  // has been taken.
  const grant = (id: number, type?: ItemType) => () => server.wallet.grant(uid, [{ id, type }]);
  const card = (star: number) => grant(cardRows().find(({ cardStar }) => cardStar === star)!.cardId, ItemType.Card);
  const spin = (cell: number) => async () => {
    rigWheel(server, uid, cell);
    await player.ask('planet', new C2PS_PlanetShipLuckyWheel(), PS2C_PlanetShipLuckyWheel_Ack);
  };
  // Plays the daily game through its real routes. The share decides how far the play gets: 0.6
  // stays below a goal of 75, and 0.9 passes it.
  const daily = (share: number) => async () => {
    const { data } = await player.get<{ map_md5: string[]; map_seed_2: string }>(gamePaths.daily.start);
    const { seal, mapSeed } = server.games.get(data.map_seed_2)!;
    const play_info = winningPlay(data.map_md5, mapSeed, share);
    await player.post(gamePaths.daily.over, { map_seed_2: `${data.map_seed_2}.${seal}`, rank_state: '2', play_info });
  };
  // Array elements are evaluated in order, so the second request leaves after the first is
  // answered. Repeating a claim in this way shows that one win isn't counted twice.
  const twice = async (send: () => Promise<unknown>) => [await send(), await send()];
  async function zandor(): Promise<void> {
    const gameType = G.PlanetGameType.Zandor;
    await member.says(new G.AskStartPlanetGame({ gameType }), G.AskStartPlanetGameAck);
    await twice(() => member.says(new G.ClaimPlanetGameReward({ gameType }), G.ClaimPlanetGameRewardAck));
  }
  async function fennix(): Promise<void> {
    const { gameToken: matchToken } = await player.ask('planet', new G.C2PS_Start_Game(), G.PS2C_Start_Game_Ack);
    const start = await player.ask('room', new G.C2PS_FennixMatch_Start({ matchToken }), G.PS2C_FennixMatch_Start_Ack);
    // The moves must be worked out from the seeds that the server handed out, and the token goes
    // back with them, so that score and steps belong to this match.
    const { seeds, gameToken } = FennixData.stringToGameInfo(start.matchData);
    const { steps, score } = playMoves(seeds, 3);
    const matchData = JSON.stringify({ clientSeeds: seeds, clientToken: gameToken, clientSteps: steps });
    await player.ask('room', new G.C2PS_FennixMatch_End({ version: 1, matchData, score }), G.PS2C_FennixMatch_End_Ack);
    await twice(() => player.ask('planet', new G.C2PS_End_Game(), G.PS2C_End_Game_Ack));
  }
  async function pool(): Promise<void> {
    const gameType = G.EPlanetGameType.StackCard;
    await player.ask('planet', new G.C2PS_AskStartGame({ gameType }), G.PS2C_AskStartGame_Ack);
    await twice(() => player.ask('planet', new G.C2PS_AskEndGame({ gameType }), G.PS2C_AskEndGame_Ack));
  }
  const world = (won: boolean) => () => walker.takes(100).then(() => walker.plays(won));
  // The gift is laid in the name of another resident, which makes this a game of help and not one
  // of the player's own.
  const help = (won: boolean) => async () => {
    layGift(server, walker.record, 100, { owner: server.town.script().uid });
    await walker.asksToStart();
    await walker.plays(won);
  };
  async function mahjong(): Promise<void> {
    rigMahjong(server, riggedWall([waitingHand(1, 2, 3, 4, 13)], [13]));
    await member.says(new MahjongEnterScene(), MahjongEnterSceneAck);
    await member.says(new MahjongQuickStart(), MahjongQuickStartAck);
    // The clock stands still, so the table is brought to its start by advancing one second at a
    // time until the first sync is heard.
    while ((await member.heard(MahjongTableSync)).length === 0) server.clock.advance(SECOND);
    await member.says(new MahjongOperate({ operate: MahjongOperate.EOperate.Hu }), MahjongReadyAck);
    server.clock.advance(3 * SECOND);
  }

  // Each row holds the kind of task, the fields of its offer, a play that must not finish it and
  // one that must. With a goal of 2, the first zandor claims twice but wins once, so it falls
  // short and the second completes it. Other rows use a foreign feature or a different item as the
  // play that falls short.
  const cases = [
    [Type.ESpaceshipMainGame, { MaxProgress: 75 }, daily(0.6), daily(0.9)],
    [Type.ESpaceshipWorldGame, {}, world(false), world(true)],
    [Type.ESpaceshipWorldHelp, {}, help(false), help(true)],
    [Type.ESpaceshipZandor, { MaxProgress: 2 }, zandor, zandor],
    [Type.ESpaceshipFennix, { MaxProgress: 2 }, fennix, fennix],
    [Type.ESpaceshipStackCard, {}, zandor, pool],
    [Type.ESpaceshipMahjong, {}, fennix, mahjong],
    [Type.ESpaceshipWheel, { ItemId: 160002, MaxProgress: 3 }, spin(7), spin(8)],
    [Type.ESpaceshipCard, { ItemId: 2 }, card(3), card(2)],
    [Type.ESpaceshipCardBox, { ItemId: 170001 }, grant(170002), grant(170001)],
  ] as const;
  // The index equals the number of tasks done before, and each is worth 150 points. In the third
  // row, done is 2: the total must stay at 300 after the first play and be 450 after the second.
  for (const [done, [TaskType, fields, fallsShort, finishes]] of cases.entries()) {
    expect((await ann.takes(TaskType, fields)).isFinished).toBe(false);
    await fallsShort();
    expect(total(await ann.team()), Type[TaskType]).toBe(150 * done);
    await finishes();
    expect(total(await ann.team()), Type[TaskType]).toBe(150 * (done + 1));
    // A finished task is announced once. The first request tells it and the second no longer does.
    const told = [await ann.tasks(), await ann.tasks()].map(({ finishedTask }) => finishedTask?.TaskType);
    expect(told).toEqual([TaskType, undefined]);
  }
  // The same box that finished the last task now brings nothing, as no task is taken: ten tasks at
  // 150 points remain 1500.
  await grant(170001)();
  expect(total(await ann.team())).toBe(1500);
  // Today's daily result already passes 75, so the task is finished on being taken. The answer
  // itself says so, and the next request doesn't announce it again.
  const atOnce = await ann.takes(Type.ESpaceshipMainGame, { MaxProgress: 75 });
  expect(atOnce).toMatchObject({ isFinished: true, counterInfo: { FinishCount: 11, SingleTaskCount: 11 } });
  expect((await ann.tasks()).finishedTask).toBeUndefined();
});

test('no offer asks for more wins than its game allows in a day', () => {
  const dice = new Dice('offers');
  // The dice are shared by all draws and move on with each, so fifty draws show the whole range of
  // goals for one kind of task.
  const goalsOf = (type: M.ESpaceshipTaskType) =>
    new Set(Array.from({ length: 50 }, () => drawOffer(1, 1, [type], dice).MaxProgress));
  const types = [Type.ESpaceshipWorldGame, Type.ESpaceshipStackCard, Type.ESpaceshipZandor];
  expect(types.map(goalsOf)).toEqual([new Set([1]), new Set([1]), new Set([1, 2, 3])]);
  // A task that is taken after today's wins can still be done.
  expect([...types, Type.ESpaceshipFennix].map(minutesFor)).toEqual([1440, 1440, 1440, 720]);
});

test('abandoned and expired tasks use chances, and a guild at its limit gets no more offers', async () => {
  const server = await testServer(opened);
  const ann = await sailor(server);
  armada(server, ann.uid);
  // The comparison relies on the order of the enum, in which the card kinds come last. Only
  // star-fleet is open here, so none of them may be offered.
  const types = (await ann.tasks()).refreshTasks.map(({ TaskType }) => TaskType);
  expect(
    types.filter((type) => type >= Type.ESpaceshipCard),
    'no cards out of season',
  ).toEqual([]);
  for (const used of [1, 2]) {
    const { counterInfo } = await ann.abandon((await ann.takes()).personalTask!.TaskId);
    expect(counterInfo!.FinishCount).toBe(used);
  }
  // Two abandoned tasks on one day bar a third take, although the member still has chances left.
  // The next day lifts this bar.
  expect((await ann.takes()).code).toBe(AbandonLimit);
  server.clock.advance(DAY);
  await ann.takes();
  // The task expires exactly now, so the win that follows scores nothing. It still uses a chance:
  // two abandoned and one expired make 3.
  server.clock.advance(DAY);
  ann.plays('zandor');
  expect(await ann.tasks()).toMatchObject({ tasks: [], info: { FinishCount: 3, SingleTaskCount: 0 } });

  // Segment 1 allows 90 tasks. With 89 done and one taken the room is 0, so the emptied slot gets
  // no offer and no refill time, even after an hour.
  changeFleet(server, ann.uid, (fleet) => Object.assign(fleet, { tasksDone: 89 }));
  expect(await ann.takes()).toMatchObject({ code: Success, refreshTime: 0 });
  ann.plays('zandor');
  server.clock.advance(HOUR);
  expect(await ann.slot(0)).toMatchObject({ TaskId: 0, RefreshTime: 0 });
  expect((await ann.takes()).code).toBe(TaskLimit);
  // Lifts the limit of the guild so that the member's own limit is what refuses. Two abandoned,
  // one expired and two finished tasks use up all five chances.
  changeFleet(server, ann.uid, (fleet) => Object.assign(fleet, { tasksDone: 0 }));
  await ann.takes();
  ann.plays('zandor');
  expect((await ann.takes()).code).toBe(CountLimit);
});

test('a member who leaves with points keeps seat and chests, and takes no tasks; the successor has no seat', async () => {
  const server = await testServer(opened);
  const [ann, ben] = [await sailor(server), await sailor(server, 'ben1234567')];
  armada(server, ann.uid, { sizes: [20], scores: [3000] });
  const { id } = server.guilds.of(ann.uid)!;
  server.guilds.remove(ann.uid);
  putInGuild(server, ben.uid, { id });
  expect([(await ben.room()).code, (await ben.claim(1)).code]).toEqual([Room.AckCode.NoRoom, Fail]);
  // Ann now belongs to another guild, yet her seat stays with the fleet for which she scored, as
  // the old PlanetId shows.
  putInGuild(server, ann.uid, { size: 1 });
  expect([(await ann.team()).PlanetId, (await ann.tasks()).code]).toEqual([id, NoRoom]);
  // The claims run in order: chest 2 is refused at 3000 points, chest 1 is paid, and its
  // repetition is refused, which leaves a single coin.
  const codes = [await ann.claim(2), await ann.claim(1), await ann.claim(1)].map(({ code }) => code);
  expect([codes, server.wallet.count(ann.uid, ItemId.GachaCoin)]).toEqual([[Fail, Success, Fail], 1]);
});

// The columns are segment, place, points and next segment. From segment 3, first place moves up 2
// to 5, but without points the gain is cut to 0 and the fleet stays at 3. In segment 8 the places
// up to 5 stay and place 6 drops to 7.
test.each([
  [3, 1, 100, 5],
  [7, 1, 100, 8],
  [3, 2, 100, 4],
  [3, 4, 100, 3],
  [3, 5, 100, 2],
  [1, 5, 100, 1],
  [3, 1, 0, 3],
  [8, 5, 100, 8],
  [8, 6, 100, 7],
])('from segment %i, place %i with %i points leads to %i', (level, rank, score, next) => {
  expect(segmentAfter(level, rank, score)).toBe(next);
});

test('a week that closed while the server was down settles once, and the next begins clean', async () => {
  const server = await lastingServer({ calendar: true, clock: opened.clock });
  const [ann, ben] = [await sailor(server), await sailor(server, 'ben1234567')];
  armada(server, ann.uid, { level: 3, sizes: [3, 2, 2], scores: [6000, 5000, 0] });
  await ann.claim(1);
  const { personalTask } = await ann.takes();
  await server.restart();
  expect((await ann.tasks()).tasks).toEqual([personalTask]);
  expect((await ann.claimRank()).code).toBe(Fail);

  await server.stop();
  // The week closes while the server is stopped, so the settlement has to happen at the start. The
  // second restart would reveal a repeated settlement as a second mail.
  server.clock.set({ time: weekEnd(server) + HOUR });
  await server.restart();
  await server.restart();
  expect(server.mail.of(ann.uid).filter(({ mailType }) => mailType === MailType.FleetSeason)).toMatchObject([
    { content: 'air_segment:3|air_inherit:5' },
  ]);
  const levelSettleInfo = { oldLevel: 3, currLevel: 5, isLevelSettled: false };
  expect(await ann.room()).toMatchObject({ isGotRankReward: false, gotScoreReward: [1], levelSettleInfo });
  // Until the next week begins, the room keeps showing the old segment 3, and tasks are closed.
  // The new segment 5 appears in levelSettleInfo alone.
  expect([(await ann.team()).level, (await ann.tasks()).code]).toEqual([3, NoRoom]);
  await ann.player.ask('planet', new M.C2PS_SpaceshipLevelSettle(), M.PS2C_SpaceshipLevelSettle_Ack);
  expect([(await ann.claimRank()).item.length, (await ann.claimRank()).code]).toEqual([2, Fail]);
  expect(await ann.room()).toMatchObject({ isGotRankReward: true, levelSettleInfo: { isLevelSettled: true } });
  putInGuild(server, ben.uid, { id: server.guilds.of(ann.uid)!.id });
  expect((await ben.claim(1)).code, 'who comes late has not flown').toBe(Fail);

  // With the new week, chests that were reached but not claimed arrive by mail, and the player's
  // claims start empty.
  server.clock.set({ time: nextWeek(server) });
  const [left] = server.mail.of(ann.uid);
  expect(left).toMatchObject({
    mailType: MailType.Unclaimed,
    attachments: server.wallet.show(server.wallet.drop(7431)),
  });
  expect(await ann.room()).toMatchObject({ gotScoreReward: [], levelSettleInfo: { isLevelSettled: false } });
  // Ben had no seat in the closed week, but the new one seats him with the guild, in segment 5 and
  // without points.
  expect([(await ben.team()).level, total(await ben.team())]).toEqual([5, 0]);
});

test('the town fills every segment, week after week, and leaves real members their offers and chances', async () => {
  const server = await testServer(opened);
  const [ann, ben] = [await sailor(server), await sailor(server, 'ben1234567')];
  putInGuild(server, ann.uid, { size: 20 });
  putInGuild(server, ben.uid, { size: 3 });
  let busy = 0;
  while (server.clock.now + 3 * HOUR < weekEnd(server)) {
    server.clock.advance(3 * HOUR);
    const { tasks, refreshTasks, info } = await ann.tasks();
    // Adds up what each sample shows, so a task that lasts longer than three hours is counted more
    // than once.
    busy += tasks.length;
    expect(refreshTasks.filter(({ TaskId }) => TaskId).length).toBeGreaterThanOrEqual(4);
    // Of the 90 tasks of the guild at least five must remain, as many as one member has chances in
    // segment 1.
    expect(info!.SingleTaskCount + tasks.length).toBeLessThanOrEqual(90 - 5);
  }
  expect(busy).toBeGreaterThan(20);
  addPoints(server, ann.uid, 1);

  for (const week of [1, 2]) {
    server.clock.set({ time: weekEnd(server) });
    expect((await ann.room()).teams.map(({ TeamId }) => TeamId).sort()).toEqual([0, 1, 2, 3, 4]);
    for (let level = 1; level <= 8; level++) {
      const ladder = await ann.ladder(level);
      expect(ladder.length, `segment ${level} of week ${week}`).toBeGreaterThanOrEqual(10);
      // Only full guilds of 20 are measured, since a small crew can't be expected to reach a like
      // share of the segment's high point.
      for (const { score } of ladder.filter(({ PlanetId }) => server.guilds.get(PlanetId)!.members.length === 20)) {
        expect(score / segmentOf(level).highPoint).toBeGreaterThan(0.39);
        expect(score / segmentOf(level).highPoint).toBeLessThan(1.1);
      }
    }
    // The king_rank list is the first five of segment 8, whatever level the request names.
    expect(await ann.ladder(1, 'king_rank')).toEqual((await ann.ladder(8)).slice(0, 5));
    server.clock.set({ time: nextWeek(server) });
  }
});

test('guilds of real players begin a week in one room', async () => {
  const server = await testServer(opened);
  const [ann, ben] = [await sailor(server), await sailor(server, 'ben1234567')];
  server.clock.set({ time: weekEnd(server) });
  // Both guilds are made after the week has closed, so they have no room until the next one
  // begins. Equal team lists then prove that they share it.
  for (const { uid } of [ann, ben]) putInGuild(server, uid, { size: 2 });
  expect((await ann.room()).code).toBe(Room.AckCode.NoRoom);
  server.clock.set({ time: nextWeek(server) });
  expect((await ann.room()).teams).toEqual((await ben.room()).teams);
});

test('the machine draws by its published chances', () => {
  const dice = new Dice('chances');
  const drawn = Array.from({ length: 100_000 }, () => drawCapsule(dice, (id) => id === 1887));
  // Of 100,000 draws, 1000 make one percent, so dividing by 1000 gives percent directly.
  const percentOf = (...ids: number[]) => drawn.filter(({ id }) => ids.includes(id)).length / 1000;
  const things = [80001, 170003, 170002, 80003, 170001, 2011].map((id) => Math.round(percentOf(id)));
  expect([...things, percentOf(1887)]).toEqual([1, 6, 17, 21, 25, 25, 0]);
  // The expected share is about 3.04 percent. A precision of 0.5 digits makes toBeCloseTo accept a
  // difference below 10 ** -0.5 / 2, about 0.16.
  expect(percentOf(1888, 2127, 2128, 2228, 2229, 2361, 2362)).toBeCloseTo((5 * 700) / 1150, 0.5);
  expect(Array.from({ length: 200 }, () => drawCapsule(dice, () => true).type)).not.toContain(ItemType.skin);
});

test('ten capsules cost ten coins, and their boxes come before their cards', async () => {
  const server = await testServer({ ...opened, activities: ['cards'] });
  const ann = await sailor(server);
  server.wallet.grant(ann.uid, [{ id: ItemId.GachaCoin, count: 19 }]);
  const { items, gachaTicketNum } = await ann.draw(1);
  const boxes = items.filter(({ ItemType: type }) => type === ItemType.CardBox);
  // A normal box holds one card and any other box three, and the cards are listed beside the ten
  // capsules. Comparing the head of the list with the filtered boxes proves that no card precedes
  // a box.
  const cards = boxes.reduce((sum, box) => sum + (box.ItemId === ItemId.NormalCardBox ? 1 : 3), 0);
  expect([gachaTicketNum, items.length, items.slice(0, boxes.length)]).toEqual([9, 10 + cards, boxes]);
  const { NotEnoughCoin, Fail: Refused } = M.LS2C_GachaMachine_Ack.AckCode;
  // Nine coins are left of 19, one too few for another ten capsules. Type 0 still works below,
  // because it costs a single coin.
  expect([(await ann.draw(1)).code, (await ann.draw(7)).code]).toEqual([NotEnoughCoin, Refused]);
  expect((await ann.draw(0)).gachaTicketNum).toBe(8);
});
