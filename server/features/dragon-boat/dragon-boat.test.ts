import { expect, test } from 'vitest';
import { EActivityType } from '#messages/activity';
import { ClaimRewardAck } from '#messages/common';
import {
  ClaimRewardEx,
  GetPlayerDragonBoatRaceInfoAck as InfoAck,
  GetDragonBoatRoomInfoAck as RoomAck,
  PS2C_DragonBoatFurnitureVoucher_Ack as VoucherAck,
} from '#messages/dragon-boat-race';
import { ItemId, ItemType } from '#schema/items';
import { MailType } from '#schema/mails';
import { bytesOf, type MessageClass } from '#schema/message';
import { DAY, HOUR, MINUTE } from '#schema/times';
import { timeOf } from '../../frame/days';
import { putInGuild } from '../../services/guilds/prepared';
import { lastingServer, TestPlayer, testServer } from '../../testing';
import { regatta, scores } from './testing';

const { NoRoom } = RoomAck.AckCode;
const { Success, Fail, AlreadyClaimed } = ClaimRewardAck.AckCode;
const morning = (day: number) => ({ time: timeOf(day) + 10 * HOUR, stopped: true });
const opened = { activities: ['dragon-boat'], clock: morning(1) };

async function racer(server: Parameters<typeof TestPlayer.enter>[0], account?: string) {
  const player = await TestPlayer.enter(server, account);
  const ask = async <Ack>(path: string, kind: MessageClass<Ack>, body?: Record<string, string>) => {
    const reply = await player.fetch(`/mibo/v1/game/dragon_boat/${path}`, { body });
    return kind.decode(new Uint8Array(await reply.arrayBuffer()));
  };
  return {
    uid: player.uid,
    room: () => ask('info', RoomAck),
    info: () => ask('player_race_info', InfoAck),
    vouchers: () => ask('get_furniture_voucher', VoucherAck),
    claim(rankLevel: number, activityType = EActivityType.DragonBoatActivity) {
      const info = Buffer.from(bytesOf(new ClaimRewardEx({ activityType, rankLevel }))).toString('base64');
      return ask('claim_reward', ClaimRewardAck, { info });
    },
  };
}

const crewOf = ({ teams }: RoomAck, uid: string) =>
  teams.find(({ Users }) => Users.some(({ UserId }) => UserId === uid))!;
const scoreOf = (room: RoomAck, uid: string) => crewOf(room, uid).Users.find(({ UserId }) => UserId === uid)!.Score;
const totals = ({ teams }: RoomAck) => teams.map(({ Users }) => Users.reduce((sum, { Score }) => sum + Score, 0));

test('the best percent of the day counts once, and the town scores as the day goes on', async () => {
  const server = await testServer(opened);
  const ann = await racer(server);
  expect([(await ann.room()).code, (await ann.info()).isInRoom]).toEqual([NoRoom, false]);
  scores(server, ann.uid, 30);
  putInGuild(server, ann.uid);
  const early = await ann.room();
  expect([early.teams.length, scoreOf(early, ann.uid)]).toEqual([3, 600]);
  for (const [percent, points] of [
    [75, 3000],
    [50, 3000],
    [100, 5200],
  ] as const) {
    scores(server, ann.uid, percent);
    expect(scoreOf(await ann.room(), ann.uid)).toBe(points);
  }
  const noon = await ann.room();
  server.clock.advance(13 * HOUR);
  const late = await ann.room();
  expect(Math.min(...totals(late))).toBeGreaterThan(Math.min(...totals(noon)));
  for (const { Users } of late.teams) expect(Users).toEqual([...Users].sort((one, other) => other.Score - one.Score));
});

test('a latecomer has a room of the town; from the next day on players meet, in boats with new ids', async () => {
  const server = await testServer(opened);
  const [ann, bob] = [await racer(server), await racer(server, 'test654321')];
  for (const { uid } of [ann, bob]) putInGuild(server, uid);
  const ids = async (who: typeof ann) => (await who.room()).teams.map(({ TeamId }) => TeamId);
  const first = [...(await ids(ann)), ...(await ids(bob))];
  server.clock.advance(DAY);
  for (const who of [ann, bob]) await who.room().then(who.info);
  expect(await ids(bob)).toEqual(await ids(ann));
  expect(new Set([...first, ...(await ids(ann))]).size).toBe(9);
});

test('a member with points keeps the seat until midnight; without points it is free for the next', async () => {
  const server = await testServer(opened);
  const [ann, bob] = [await racer(server), await racer(server, 'test654321')];
  regatta(server, ann.uid, [20, 3]);
  const { id, members } = server.guilds.of(ann.uid)!;
  scores(server, ann.uid, 50);
  putInGuild(server, ann.uid, { size: 1 });
  putInGuild(server, bob.uid, { id });
  expect([(await bob.room()).code, (await bob.info()).isInRoom]).toEqual([NoRoom, false]);
  expect(crewOf(await ann.room(), ann.uid).PlanetId).toBe(id);

  const idle = members.find(({ uid }) => server.town.gameOf(uid)?.percent === 0 && uid !== ann.uid)!;
  server.store.transaction(() => server.guilds.remove(idle.uid));
  expect(crewOf(await bob.room(), bob.uid).Users).toHaveLength(20);
});

test('a server that was down over midnight pays once, and tells the latest day once', async () => {
  const server = await lastingServer(opened);
  const [ann, bob] = [await racer(server), await racer(server, 'test654321')];
  regatta(server, ann.uid, [2, 1, 1]);
  putInGuild(server, bob.uid, { id: server.guilds.of(ann.uid)!.id });
  scores(server, ann.uid, 25);
  await server.restart();
  server.clock.set(morning(2));
  const settled = await ann.room();
  expect(settled).toMatchObject({ isSettlement: true, rewardZongZiCount: 5, rewardFurnitureVoucherCount: 3 });
  expect([totals(settled), settled.teams.map(({ AwardNum }) => AwardNum)]).toEqual([
    [5800, 5200, 5200],
    [5, 3, 1],
  ]);
  // Its answer may have been lost.
  server.clock.advance(MINUTE);
  expect(await ann.room()).toEqual(settled);
  expect((await ann.info()).totalZongZiCount).toBe(5);
  await server.restart();
  expect([(await ann.room()).isSettlement, (await ann.vouchers()).num]).toEqual([false, 3]);
  // A player without points sees how the day ended, too, and gets nothing.
  expect(await bob.room()).toMatchObject({ isSettlement: true, rewardZongZiCount: 0 });

  server.clock.set(morning(5));
  expect((await ann.room()).rewardZongZiCount).toBe(0);
  await ann.info();
  expect((await ann.room()).isSettlement).toBe(false);
  await server.close();
});

test('a run: rewards are claimed once, the piece comes with the 25th voucher, the rest by mail; the next begins afresh', async () => {
  const server = await testServer({ calendar: true, clock: morning(11) });
  const ann = await racer(server);
  regatta(server, ann.uid, [2]);
  const { id } = server.guilds.of(ann.uid)!;
  expect([(await ann.room()).code, (await ann.claim(1)).code]).toEqual([NoRoom, Fail]);
  for (let day = 12; day <= 21; day++) {
    server.clock.set(morning(day));
    scores(server, ann.uid, 25);
    expect(server.homes.owns(id, 30015)).toBe(day === 21);
  }
  const codes = [];
  for (const level of [1, 1, 14, 99]) codes.push((await ann.claim(level)).code);
  expect([...codes, (await ann.claim(2, EActivityType.SprintActivity)).code]).toEqual([
    Success,
    AlreadyClaimed,
    Fail,
    Fail,
    Fail,
  ]);
  const types = async (level: number) => (await ann.claim(level)).Item.map((item) => item.ItemType);
  expect([await types(8), await types(13)]).toEqual([[ItemType.block, ItemType.block], [ItemType.skin]]);

  server.clock.set(morning(26));
  expect((await ann.room()).isSettlement).toBe(true);
  await ann.info();
  expect([(await ann.room()).code, (await ann.claim(2)).code]).toEqual([NoRoom, Success]);
  server.clock.advance(2 * DAY);
  const left = server.mail.of(ann.uid).flatMap((mail) => server.mail.claim(ann.uid, mail.mailId) ?? []);
  expect(left.filter((item) => item.ItemType === ItemType.skin)).toHaveLength(3);
  expect(left.map((item) => item.ItemId)).not.toContain(ItemId.LimitBlockCard);

  server.clock.set(morning(40));
  expect(await ann.info()).toMatchObject({ totalZongZiCount: 0, redeemedList: [], isPlayed: false, isInRoom: true });
  expect(await ann.vouchers()).toMatchObject({ num: 0, needNum: 25, furnitureId: 10013 });
});

test('a guild races from the first day though its player stays away, and the free reward comes by mail', async () => {
  const server = await testServer({ calendar: true, clock: morning(11) });
  const ann = await racer(server);
  regatta(server, ann.uid, [2]);
  server.clock.set(morning(14));
  expect([(await ann.vouchers()).num, (await ann.info()).totalZongZiCount]).toEqual([6, 0]);
  const unclaimed = () => server.mail.of(ann.uid).filter(({ mailType }) => mailType === MailType.Unclaimed);
  server.clock.set(morning(27));
  const before = unclaimed().length;
  server.clock.set(morning(28));
  expect(unclaimed()).toHaveLength(before + 1);
});
