/*
 * Plays the race through a test server whose clock stands still until a test moves it. Each test
 * picks a day of the calendar, reports ended games straight to the server, and then asks the
 * race's routes as a client would, with encoded messages. Moving the clock by whole days takes the
 * race past its close, and starting a second server on the same data folder stands for downtime.
 * The expected numbers depend on the race's tables, so a change there can fail these tests without
 * any change in the code.
 */
import { expect, test } from 'vitest';
import { ClaimRewardAck } from '#messages/common';
import {
  C2LS_ClaimRaceCarMissionReward,
  C2LS_ClaimRaceCarRankReward,
  C2LS_ClaimRaceCarReward,
  LS2C_ClaimRaceCarMissionRewardAck as FuelAck,
  LS2C_GetRaceCarMissionInfoAck as MissionsAck,
  LS2C_GetRaceCarRoomInfoAck as RoomAck,
  ERaceCarMissionType as Type,
} from '#messages/race-car';
import { toBase64 } from '#schema/base64';
import { ItemId, ItemType } from '#schema/items';
import { MailType } from '#schema/mails';
import { bytesOf, type MessageClass } from '#schema/message';
import { DAY, SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { GameServer } from '../../server';
import type { Outcome } from '../../services/game-ended';
import { TestPlayer, testFolder, testServer } from '../../testing';

const { Success, Fail, AlreadyClaimed } = ClaimRewardAck.AckCode;
/** The race's days are 23 to 29; it settles on 30 and 31. */
const onDay = (day: number, data?: string) =>
  testServer({ activities: ['race-car'], data, clock: { time: timeOf(day + 0.5), stopped: true } });

/**
 * Enters a player and returns the race's actions bound to that player. Without an account name,
 * the test player's default one is used.
 */
async function driver(server: GameServer, account?: string) {
  const player = await TestPlayer.enter(server, account);
  const { uid } = player;
  async function ask<Ack>(path: string, kind: MessageClass<Ack>, message?: object): Promise<Ack> {
    // The claims are POST routes that read their message from `info`. The two GET routes take no
    // message and so get no body.
    const body = message && { info: toBase64(bytesOf(message)) };
    const reply = await player.fetch(`/mibo/v1/game/race_car/${path}`, { body });
    return kind.decode(new Uint8Array(await reply.arrayBuffer()));
  }
  return {
    uid,
    // Skips the game's own routes and tells the listeners of `gameEnded` directly, which is all
    // that the race hears of a game.
    plays: (game: Omit<Outcome, 'uid'>) => server.gameEnded.tell({ uid, ...game }),
    fuel: async (missionId: number) =>
      (await ask('mission_reward', FuelAck, new C2LS_ClaimRaceCarMissionReward({ missionId }))).rewardCount,
    room: () => ask('info', RoomAck),
    missions: async () => (await ask('mission_info', MissionsAck)).missions,
    claims: (awardId: number) => ask('claim_reward', ClaimRewardAck, new C2LS_ClaimRaceCarReward({ awardId })),
    settles: () => ask('claim_rank_reward', ClaimRewardAck, new C2LS_ClaimRaceCarRankReward()),
  };
}
type Driver = Awaited<ReturnType<typeof driver>>;

/**
 * Asking for the room also pays fuel that is still unclaimed, so this is the score after all
 * missions were taken. It is undefined if the player has no lane.
 */
const scoreOf = async ({ room, uid }: Driver) =>
  (await room()).runWays.find(({ user }) => user!.userId === uid)?.user?.score;

// `score` is given only where it differs from the claimed fuel: a won daily game pays 0 for the
// world mission, yet its own 900 reach the kart. Mahjong pays 0 because no kind of game is counted
// for it.
test.each<[Type, Omit<Outcome, 'uid'>, fuel: number, score?: number]>([
  [Type.ERaceCarDefaultGame, { kind: 'daily', won: false, percent: 29 }, 0],
  [Type.ERaceCarDefaultGame, { kind: 'daily', won: false, percent: 52 }, 300],
  [Type.ERaceCarDefaultGame, { kind: 'daily', won: true }, 900],
  [Type.ERaceCarWorldGame, { kind: 'worldHelp', won: false, percent: 80 }, 240],
  // Fuel that was never claimed waits on the road.
  [Type.ERaceCarWorldGame, { kind: 'daily', won: true }, 0, 900],
  [Type.ERaceCarZandor, { kind: 'zandor', won: false, percent: 90 }, 0],
  [Type.ERaceCarZandor, { kind: 'zandor', won: true }, 120],
  [Type.ERaceCarFennix, { kind: 'fennix', won: false, score: 85 }, 120],
  [Type.ERaceCarStackCard, { kind: 'stackCard', won: true }, 120],
  [Type.ERaceCarMahjong, { kind: 'mahjong', won: true }, 0],
])('mission %i after %o pays %i, once', async (type, game, fuel, score = fuel) => {
  const server = await onDay(23);
  const ann = await driver(server);
  ann.plays(game);
  // A client that asks again at once hasn't got the answer.
  expect([await ann.fuel(type), await ann.fuel(type)]).toEqual([fuel, fuel]);
  // Exactly 15 seconds are already too long for a repeat, so the next claim answers 0.
  server.clock.advance(15 * SECOND);
  // A player who never got fuel has no score to be found, so a 0 in the table is expected as
  // undefined.
  expect([await ann.fuel(type), await scoreOf(ann)]).toEqual([0, score || undefined]);
});

test('each day has its own missions, and the close pays what was never claimed', async () => {
  const server = await onDay(28);
  const ann = await driver(server);
  // This win is worth 120 and stays unclaimed on purpose.
  ann.plays({ kind: 'zandor', won: true });
  server.clock.advance(DAY);
  // The third mission of day 29 has an id of its own, so yesterday's win leaves it at 0.
  expect((await ann.missions()).map(({ missionId, progress }) => [missionId, progress])[2]).toEqual([33, 0]);
  ann.plays({ kind: 'daily', won: true });
  server.clock.advance(DAY);
  ann.plays({ kind: 'stackCard', won: true });
  // On day 30 the race has closed, and the stack card game counts for nothing. The score is what
  // the close paid: 120 from day 28 and 900 from day 29.
  expect([await ann.fuel(Type.ERaceCarStackCard), await scoreOf(ann)]).toEqual([0, 1020]);
});

test('players share a room of twenty, whose residents drive on until the close', async () => {
  const server = await onDay(23);
  const [ann, bob] = [await driver(server), await driver(server, 'test654321')];
  for (const each of [ann, bob]) {
    each.plays({ kind: 'daily', won: true });
    await each.fuel(Type.ERaceCarDefaultGame);
  }
  const scores = async () => (await ann.room()).runWays.map(({ user }) => user!.score);
  const first = await scores();
  // Both players see the same lanes in the same order, which shows that they share one room.
  expect((await bob.room()).runWays).toEqual((await ann.room()).runWays);
  expect(first.filter((score) => score > 0)).toHaveLength(20);
  server.clock.advance(7 * DAY);
  const last = await scores();
  // The lanes are compared by index, so karts must keep their places in the list. Ann and Bob play
  // no more, which leaves 18 of the 20 to get further.
  expect(last.filter((score, lane) => score > first[lane]!)).toHaveLength(18);
  expect(last.filter((score) => score >= 9600).length).toBeLessThanOrEqual(2);
  server.clock.advance(DAY);
  // Day 31 still belongs to the settling, when the karts stand still.
  expect(await scores()).toEqual(last);
});

test('rewards are paid once when they are due, and the rest comes by mail after downtime', async () => {
  const data = testFolder();
  const server = await onDay(23, data);
  const ann = await driver(server);
  const code = async (answer: Promise<ClaimRewardAck>) => (await answer).code;
  // Without any fuel the player isn't a driver yet, so even the reward at the start is refused.
  expect(await code(ann.claims(1))).toBe(Fail);
  ann.plays({ kind: 'daily', won: false, percent: 50 });
  await ann.fuel(Type.ERaceCarDefaultGame);
  // In turn: a reward within reach, the same one again, one too far down the road, and an id that
  // doesn't exist. Reward 1 is left unclaimed for the mail below.
  const codes = [
    await code(ann.claims(2)),
    await code(ann.claims(2)),
    await code(ann.claims(3)),
    await code(ann.claims(-1)),
  ];
  // The last Fail is for the place, which can't be claimed while the race is still running.
  expect([...codes, await code(ann.settles())]).toEqual([Success, AlreadyClaimed, Fail, Fail, Fail]);
  // The first server must let go of the data folder before another one opens it.
  await server.close();

  // Day 52 lies in the next run, so both the close and the end of the first one fell into the
  // downtime and have to be made up for.
  const later = await onDay(52, data);
  const again = await driver(later);
  const gifts = later.mail
    .of(ann.uid)
    .flatMap(({ mailType, attachments }) => (mailType === MailType.Unclaimed ? attachments : []));
  // The reward at the start, and that for the last place.
  expect(gifts).toMatchObject([{ ItemId: ItemId.PlanetCoin, ItemCount: 400 }]);
  // The new run knows nothing of the old one: no lane, no claimed rewards and no settled place.
  expect(await again.room()).toMatchObject({ runWays: [], claimedList: [], isSettlement: false });
});

test('fuel ends at the line, and all who cross it get the winner’s reward', async () => {
  const server = await onDay(23);
  server.town.empty();
  // Three residents reach the line at 9600 as well, so Ann has to share it.
  for (const _ of [1, 2, 3]) server.town.script({ habits: { carFuel: [9600] } });
  const ann = await driver(server);
  for (let day = 0; day < 7; day++) {
    // None of this fuel is claimed, so it is the close after the seventh day that brings her kart
    // to the line.
    for (const kind of ['daily', 'world', 'zandor', 'stackCard'] as const) ann.plays({ kind, won: true });
    server.clock.advance(DAY);
  }
  // Fuel beyond the line is lost, and the score stops at exactly 9600.
  expect(await scoreOf(ann)).toBe(9600);
  expect((await ann.settles()).Item.map((item) => item.ItemType)).toEqual([
    ItemType.skin,
    ItemType.block,
    ItemType.block,
  ]);
  expect((await ann.settles()).code).toBe(AlreadyClaimed);
});
