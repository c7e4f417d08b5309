/*
 * Plays the rally through a real test server: Puller speaks for a client over its socket, while
 * the rig lays items, moves residents and reads tracks directly. Most tests start from rivals,
 * which fixes the items on the host's ground so that points, times and shares can be computed by
 * hand. The clock is moved by the tests themselves. Refusals are checked by comparing the stored
 * tables before and after, and the last group lets the residents act on their own.
 */
import { describe, expect, test } from 'vitest';
import {
  AckCode,
  C2RS_ClaimFarmScoreReward,
  C2RS_GetCampMushroomRank,
  C2RS_GetFarmMemberContributeList,
  C2RS_GetFarmRoomInfo,
  C2RS_GetMyCheerInfo,
  C2RS_GuideFinish,
  C2RS_LogList,
  C2RS_RefreshBeach,
  C2RS_TransportInfo,
  C2RS_UseMushroom,
  LogType,
  RS2C_AnimalSync,
  RS2C_ClaimFarmScoreReward_Ack,
  RS2C_GetCampMushroomRank_Ack,
  RS2C_GetFarmMemberContributeList_Ack,
  RS2C_GetFarmRoomInfo_Ack,
  RS2C_GetMyCheerInfoAck,
  RS2C_GuideFinishAck,
  RS2C_LogList,
  RS2C_NotifySettleAward,
  RS2C_PlayerInfo,
  RS2C_RedPointSync,
  RS2C_SyncMultiTrackState,
  RS2C_SyncRefreshedTracks,
  RS2C_TransportInfo,
  RS2C_UseMushroom_Ack,
} from '#messages/rally';
import { campsOn } from '#rules/rally/ground';
import { ItemId } from '#schema/items';
import { DAY, HOUR, MINUTE, SECOND } from '#schema/times';
import type { GameServer } from '../../server';
import { putInGuild } from '../../services/guilds/prepared';
import { testFolder, testServer } from '../../testing';
import { mushrooms } from './accounts';
import { rigRally } from './rigging';
import { Puller } from './testing';

const [SMALL, BIG, BOWL] = [1, 3, 4];
/**
 * The tests about residents leave rally-still out, since they wait for residents to act unasked.
 */
const still = { activities: ['rally'], with: ['rally-still'] };

/** Two players of different guilds. On the host's ground lie four small ingots and, on the last track, a bowl. */
async function rivals(options = {}) {
  // Given options come last and can replace the defaults, as the restart test does with its
  // folder.
  const server = await testServer({ ...still, ...options });
  const host = await Puller.enter(server, 'host01');
  const guest = await Puller.enter(server, 'guest1');
  const rig = rigRally(server);
  // All five tracks are laid anew with the point in the middle, so the distance to either goal is
  // known.
  for (const idx of [0, 1, 2, 3, 4]) rig.lay(host.uid, idx, idx < 4 ? SMALL : BOWL, { currPoint: 0 });
  // Turns the guest's connection to the host's ground. Without it the guest would hear none of the
  // track changes that the tests wait for.
  await guest.visits(host.fid);
  /** Both speak now and then: the server closes silent sockets. */
  async function passes(time: number): Promise<void> {
    // Goes in steps of a minute at most: 90 seconds become 60 and 30.
    for (let left = time; left > 0; left -= MINUTE) {
      server.clock.advance(Math.min(left, MINUTE));
      for (const { socket } of [host, guest]) await socket.heard();
    }
  }
  return { server, host, guest, rig, passes };
}

const roomOf = async ({ socket }: Puller) => (await socket.says(new C2RS_GetFarmRoomInfo(), RS2C_GetFarmRoomInfo_Ack))!;
const logOf = async ({ socket }: Puller, page = 0) =>
  (await socket.says(new C2RS_LogList({ page }), RS2C_LogList))!.logs;
/**
 * Takes the first track of the newest message, which is enough as a change of camp reports just
 * one track.
 */
const lastSeen = async ({ socket }: Puller) => (await socket.heard(RS2C_SyncMultiTrackState)).at(-1)!.tracks[0]!;
const claims = async ({ socket }: Puller, rewardId: number) =>
  (await socket.says(new C2RS_ClaimFarmScoreReward({ rewardId }), RS2C_ClaimFarmScoreReward_Ack))!.code;
const feeds = async ({ socket }: Puller, whoseGround: string, cnt: number) =>
  (await socket.says(new C2RS_UseMushroom({ whoseGround, cnt }), RS2C_UseMushroom_Ack))!;
/**
 * The three tables that a refused request must leave as they were. Wallet and cheer counts lie
 * elsewhere and are checked apart.
 */
const stored = ({ store }: GameServer) =>
  ['rally/grounds', 'rally/workers', 'rally/accounts'].map((name) => [...store.table(name).entries()]);

describe('a pull', () => {
  test('is seen alike by both, turned by more workers, stopped by equal ones, and paid once', async () => {
    const { server, host, guest, passes } = await rivals();
    const start = server.clock.seconds;
    await host.pulls(host.fid, 0, host.workers(2));
    // Two workers pull 10 points a second each, so 6000 points take 300 seconds.
    expect(await lastSeen(guest)).toMatchObject({ goalPoint: 6000, finishTs: start + 300 });

    await passes(10 * SECOND);
    await guest.pulls(host.fid, 0, guest.workers(2));
    // After 10 seconds the item has moved 10 * 20 = 200 points. Equal sides hold it there, and
    // without an end in sight finishTs is 0.
    expect(await lastSeen(host)).toMatchObject({ currPoint: 200, finishTs: 0 });
    await passes(HOUR);
    await guest.pulls(host.fid, 0, guest.workers(9));
    const turned = await lastSeen(host);
    expect(turned).toEqual(await lastSeen(guest));
    // An hour of standstill moved nothing. Nine workers against two leave 70 points a second, and
    // from 200 to -6000 there are 6200: 88.57 seconds, rounded up to 89.
    expect(turned).toMatchObject({ currPoint: 200, goalPoint: -6000, finishTs: start + 3610 + 89 });

    // The item has arrived, and is paid at the next whole second.
    await passes(88.8 * SECOND);
    // At 88.8 seconds the pull is decided but its timer isn't due yet, so even ten workers come
    // too late.
    expect(await host.pulls(host.fid, 0, host.workers(10))).toBe('Fail');
    await passes(HOUR);
    const heard = await guest.socket.heard(RS2C_NotifySettleAward, RS2C_SyncMultiTrackState, RS2C_RedPointSync);
    // The dots are left out, as they come along with both the credit and the log entry. What
    // remains shows one payment, and then the emptied track.
    expect(heard.filter((each) => !(each instanceof RS2C_RedPointSync))).toMatchObject([
      { awardCnt: 10, awardID: SMALL },
      { tracks: [{ awardId: 0, groundOwner: { fid: host.fid } }] },
    ]);
    expect(await host.socket.heard(RS2C_NotifySettleAward)).toEqual([]);
    // The losing side has to be told as well that its workers are free.
    expect((await host.socket.heard(RS2C_AnimalSync)).at(-1)!.animals.filter(({ status }) => status)).toEqual([]);
    // Ten points reach the first step of the ladder, hence the open reward. The record is read
    // before the log, because reading the log puts its dot out.
    expect(await guest.record()).toMatchObject({ score: 10, hasLog: true, hasReward: true });
    expect(await logOf(guest)).toMatchObject([{ type: LogType.Attack, isSuccess: true, enemies: [{ fid: host.fid }] }]);
    expect(await logOf(host)).toMatchObject([{ type: LogType.Defend, enemies: [{ fid: guest.fid }] }]);
    expect((await guest.record()).hasLog).toBe(false);
  });

  test('at a bowl is split by power, with mushrooms and cheers, and the remainder goes to the first', async () => {
    const { server, host, rig, passes } = await rivals();
    const [one, other, fan] = rig.residentsAround(host.uid).mates as [string, string, string];
    server.wallet.grant(host.uid, [mushrooms(3)]);
    await host.pulls(host.fid, 4, host.workers(5));
    // Joins before the feeding and gets its bonus, unlike the other mate, who comes after it.
    rig.pull(one, host.uid, 4, 6);
    rig.pull(fan, host.uid, 0, 1);
    // Feeding reaches each camp of the host's side on the ground, also the fan's on track 0. Of
    // three mushrooms one is left.
    expect(await feeds(host, host.fid, 2)).toMatchObject({ code: AckCode.Success, cnt: 1 });
    rig.pull(other, host.uid, 4, 5);
    rig.cheer(fan, one, host.uid, 4);
    const powers = [4, 0].map((idx) => rig.track(host.uid, idx).defendCamps.map(({ power }) => power));
    // Two mushrooms add a fifth: the host's 50 becomes 60 and the fan's 10 becomes 12. The second
    // camp also has the cheer, and the last one, who came later, stays at 50.
    expect(powers).toEqual([[60, 87, 50], [12]]);
    const givers = new C2RS_GetCampMushroomRank({ groundFid: host.fid, fid: host.fid, trackIndex: 4 });
    // Two camps on this track carry the same two mushrooms, yet the host is listed once, with 2
    // and not 4.
    expect((await host.socket.says(givers, RS2C_GetCampMushroomRank_Ack))!.ranks).toMatchObject([{ cnt: 2 }]);

    // Residents may have scored already, so only what they gain is compared.
    const before = [one, other].map((uid) => rig.scoreOf(uid));
    await passes(HOUR);
    // The bowl's 300 are split over a power of 197: 60 gives 91, 87 gives 132 and 50 gives 76,
    // rounded down. That makes 299, and the one left over goes to the first camp: 92.
    expect([rig.scoreOf(host.uid), rig.scoreOf(one) - before[0]!, rig.scoreOf(other) - before[1]!]).toEqual([
      92, 132, 76,
    ]);
    // Newest first: the bowl with its two helpers, then track 0, which the fan pulled alone for
    // the host.
    expect((await logOf(host)).map(({ type, enemies }) => [type, enemies.length])).toEqual([
      [LogType.BeHelped, 2],
      [LogType.BeHelped, 1],
    ]);
    const scores = await host.socket.says(new C2RS_GetFarmMemberContributeList(), RS2C_GetFarmMemberContributeList_Ack);
    // The team's sum has to match the members listed one by one, residents among them.
    const own = scores!.teams.find(({ planetId }) => planetId === host.guildId)!;
    expect(own.score).toBe(scores!.members.reduce((sum, { score }) => sum + score, 0));
  });

  test('is fed by anybody of its side, from whatever guild', async () => {
    const { server, host, guest, rig } = await rivals();
    const ally = await Puller.enter(server, 'third1');
    server.wallet.grant(ally.uid, [mushrooms(1)]);
    for (const each of [host, guest]) await each.pulls(host.fid, 0, each.workers(1));
    // The ally belongs to neither guild. Not being of the owner's guild puts the feeder on the
    // attackers' side.
    expect(await feeds(ally, host.fid, 1)).toMatchObject({ code: AckCode.Success, cnt: 0 });
    // Defenders are listed first: the host's camp got nothing, the guest's one mushroom.
    expect(campsOn(rig.track(host.uid, 0)).map(({ potionCnt }) => potionCnt)).toEqual([0, 1]);
  });

  test('that is given up loses its bonuses', async () => {
    const { host, rig } = await rivals();
    await host.pulls(host.fid, 0, host.workers(1));
    rig.feed(host.uid, host.uid, 5);
    await host.pulls(host.fid, 0, []);
    // With its only camp given up, the player has nothing under way to report.
    expect((await host.socket.says(new C2RS_TransportInfo(), RS2C_TransportInfo))!.trackStates).toEqual([]);
    await host.pulls(host.fid, 0, host.workers(1));
    // The same worker comes back with the plain power of 10; the five mushrooms are gone with the
    // old camp.
    expect(rig.track(host.uid, 0).defendCamps).toMatchObject([{ power: 10, potionCnt: 0 }]);
  });

  test('that ends while the server is down is paid once', async () => {
    const data = testFolder();
    const { server, host, guest } = await rivals({ data });
    // Five workers need 6000 / 50 = 120 seconds, well within the ten minutes that pass while the
    // server is down.
    await guest.pulls(host.fid, 0, guest.workers(5));
    await host.pulls(host.fid, 4, host.workers(5));
    const clock = { time: server.clock.now + 10 * MINUTE, stopped: true };
    await server.close();
    // Both starts use the same folder and the same time. The second shows that the emptied track
    // was stored along with the score: a pull paid again would give 20.
    for (const _ of ['first start', 'second start']) {
      const again = await testServer({ ...still, data, clock });
      // Moves no time, but lets timers that are already due fire.
      again.clock.advance(0);
      expect(rigRally(again).scoreOf(guest.uid)).toBe(10);
      // The host's pull at the bowl isn't over by then, and must survive both starts.
      expect(rigRally(again).track(host.uid, 4).defendCamps).toHaveLength(1);
      await again.close();
    }
  });
});

describe('refusals', () => {
  test("of two who ask for a side's last place one gets it, and a guild attacks two tracks at most", async () => {
    const { server, host, guest } = await rivals();
    const mate = await Puller.enter(server, 'mate01', { id: guest.guildId });
    // Either of the two may win the race, so the answers are sorted before they are compared.
    const asked = await Promise.all([guest, mate].map((each) => each.pulls(host.fid, 0, each.workers(1))));
    expect(asked.sort()).toEqual(['Success', 'TooManyAttacker']);
    expect(await guest.pulls(host.fid, 4, guest.workers(5, 1))).toBe('Success');
    // The guild now attacks tracks 0 and 4, whoever of the two got the first. A third track is
    // refused, but joining the mate at the bowl adds none.
    expect(await mate.pulls(host.fid, 1, mate.workers(1, 1))).toBe('AttackLimit');
    expect(await mate.pulls(host.fid, 4, mate.workers(5, 1))).toBe('Success');
  });

  test('forged requests change nothing', async () => {
    const { server, host, guest, rig, passes } = await rivals();
    // Without a guild there is no seat in any room.
    const stranger = await Puller.enter(server, 'nobody', null);
    server.wallet.grant(guest.uid, [mushrooms(2)]);
    rig.rally.accounts.credit(guest.uid, 10);
    await guest.pulls(host.fid, 0, guest.workers(1));
    const refreshes = async () => (await guest.socket.says(new C2RS_RefreshBeach(), RS2C_SyncRefreshedTracks))!.code;
    // Done before the snapshot: the refresh starts the pause that is tested below, and the claim
    // uses up reward 1, which brings a third mushroom.
    expect([await refreshes(), await claims(guest, 1)]).toEqual([AckCode.Success, AckCode.Success]);
    const before = stored(server);

    // The first worker is busy on track 0, so the valid one for the forged requests is the second.
    const [free] = guest.workers(1, 1) as [string];
    // In turn: somebody else's worker, a busy one, one named twice, none without a camp to give
    // up, four where the bowl asks for five, two indexes off the ground, and an unknown ground.
    const camps: [ground: string, idx: number, workers: string[]][] = [
      [host.fid, 1, host.workers(1)],
      [host.fid, 1, guest.workers(1)],
      [host.fid, 1, [free, free]],
      [host.fid, 1, []],
      [host.fid, 4, guest.workers(4, 1)],
      [host.fid, 5, [free]],
      [host.fid, -1, [free]],
      ['nobody', 1, [free]],
    ];
    for (const camp of camps) expect(await guest.pulls(...camp)).toBe('Fail');
    expect(await stranger.pulls(host.fid, 1, stranger.workers(1))).toBe('Fail');
    // Three are held, so 4 is too many; 0 and -1 fall below the least count.
    for (const count of [4, 0, -1]) expect((await feeds(guest, host.fid, count)).code).toBe(AckCode.Fail);
    // The guest may act at home, but nobody pulls there, so no mushroom is taken.
    expect((await feeds(guest, guest.fid, 1)).code).toBe(AckCode.Fail);
    // Reward 1 is claimed already, 2 needs 30 points where the guest has 10, and 99 doesn't exist.
    for (const reward of [1, 2, 99]) expect(await claims(guest, reward)).toBe(AckCode.Fail);
    // One worker needs 6000 / 10 = 600 seconds, so after 540 the guest's pull hasn't ended and the
    // tables can still equal the snapshot. The refresh pause is just as long.
    await passes(9 * MINUTE);
    expect(await refreshes()).toBe(AckCode.LimitExceeded);
    expect([stored(server), server.wallet.count(guest.uid, ItemId.Mushroom)]).toEqual([before, 3]);
    await passes(MINUTE);
    expect(await refreshes()).toBe(AckCode.Success);
  });

  test('a cheer counts once, for a pull that still goes on, and within the allowance', async () => {
    const { server, host, guest, rig } = await rivals();
    const fan = await Puller.enter(server, 'nobody', null);
    const { roomId } = await roomOf(host);
    // Reads the serial id when called, so each card fits the pull that is on the track at that
    // time.
    const cardOf = (whichTrack: number) => {
      const trackSerialId = rig.track(host.uid, whichTrack).serialId;
      return { roomId, forWhom: host.fid, whoseGround: host.fid, whichTrack, trackSerialId };
    };
    // A different worker for each track; the bowl stays without a camp of the host.
    for (const idx of [0, 1, 2, 3]) await host.pulls(host.fid, idx, host.workers(1, idx));
    // Three cheers from residents and the fan's make four, after which the pull is full for the
    // guest below.
    for (const mate of rig.residentsAround(host.uid).mates.slice(0, 3)) rig.cheer(mate, host.uid, host.uid, 0);
    expect(await fan.cheers(cardOf(0))).toBe('Success');

    const before = stored(server);
    const refused = [
      [fan, cardOf(0), 'AlreadyCheered'],
      [guest, cardOf(0), 'Full'],
      [host, cardOf(1), 'CanNotCheerSelf'],
      [fan, cardOf(4), 'NoCarry'],
      [fan, { ...cardOf(1), trackSerialId: 'old' }, 'FinishCarry'],
      [fan, { ...cardOf(1), whichTrack: 7 }, 'ParamsErr'],
      [fan, { ...cardOf(1), roomId: 'other' }, 'ParamsErr'],
      [fan, { ...cardOf(1), forWhom: 'nobody' }, 'ParamsErr'],
      [fan, {}, 'ParamsErr'],
    ] as const;
    // The fan's second cheer on track 0 is answered with AlreadyCheered although the pull is full
    // too: that reason comes first.
    for (const [who, card, code] of refused) expect(await who.cheers(card)).toBe(code);
    expect(stored(server)).toEqual(before);
    // One cheer was used before the refusals. That two more succeed and the next doesn't shows
    // that refused ones cost nothing.
    const rest = [await fan.cheers(cardOf(1)), await fan.cheers(cardOf(2)), await fan.cheers(cardOf(3))];
    expect(rest).toEqual(['Success', 'Success', 'NoCnt']);

    // Cheers for guild mates are counted apart.
    putInGuild(server, fan.uid, { id: host.guildId });
    // The same card was refused a moment ago. As a guild mate the fan now draws on the other
    // allowance, 1 of 5, while the first stays at 3 of 3.
    expect(await fan.cheers(cardOf(3))).toBe('Success');
    const allowance = await fan.socket.says(new C2RS_GetMyCheerInfo(), RS2C_GetMyCheerInfoAck);
    expect(allowance).toMatchObject({ cheerCnt: 3, cheerMax: 3, planetCheerCnt: 1, planetCheerMax: 5 });
  });
});

describe('a run', () => {
  test('seats guilds with players together, four in a room', async () => {
    const { server, host, guest } = await rivals();
    const others = [];
    for (const name of ['third1', 'fourth', 'fifth1']) others.push(await Puller.enter(server, name));
    const rooms = await Promise.all([host, guest, ...others].map(roomOf));
    // The fifth guild gets another room, and that one is filled up to four teams as well.
    expect(rooms.map(({ roomId, teams }) => [roomId === rooms[0]!.roomId, teams.length])).toEqual(
      [true, true, true, true, false].map((isFirst) => [isFirst, 4]),
    );
    const fifth = others[2]!;
    // The fifth player may look at a ground in another room, but not pull there.
    expect((await fifth.visits(host.fid)).code).toBe(AckCode.Success);
    expect(await fifth.pulls(host.fid, 0, fifth.workers(1))).toBe('Fail');
  });

  test('a player who changes guilds loses all camps and keeps the score', async () => {
    const { server, host, guest, rig, passes } = await rivals();
    rig.rally.accounts.credit(host.uid, 70);
    // Only the host's ground was laid by rivals, so the guest's needs an item before the host can
    // pull there.
    rig.lay(guest.uid, 0, BIG);
    await host.pulls(guest.fid, 0, host.workers(3));
    await guest.pulls(host.fid, 0, guest.workers(3));
    // Both directions are under way at this point: the host's camp abroad and the guest's camp on
    // the host's ground. The move has to end both.
    putInGuild(server, host.uid, { id: guest.guildId });
    await passes(HOUR);
    expect([host, guest].flatMap(({ uid }) => campsOn(rig.track(uid, 0)))).toEqual([]);
    const { score, animals, groundState } = await host.record();
    // The 70 points are neither lost nor added to, no worker is busy, and the ground shows its
    // owner with the new guild.
    expect([score, animals.some(({ status }) => status), groundState!.owner!.planetId]).toEqual([
      70,
      false,
      guest.guildId,
    ]);
  });

  test('credits the guide once, closes pulls unpaid, mails the unclaimed, and begins anew', async () => {
    const { server, host, guest, rig } = await rivals();
    expect((await host.record()).status).toBe(RS2C_PlayerInfo.PlayerStatus.Guide);
    for (const _ of ['once', 'again']) await host.socket.says(new C2RS_GuideFinish(), RS2C_GuideFinishAck);
    // The guide gives 10 points once. The mushroom of the first reward is already in the wallet,
    // so no reward is left open.
    expect(await host.record()).toMatchObject({ status: 0, score: 10, mushroom: 1, hasReward: false });

    const { closes, ends } = rig.rally.activity.current!;
    // Makes 100 points in all, which opens rewards 2, 3 and 4.
    rig.rally.accounts.credit(host.uid, 90);
    server.clock.set({ time: (closes - 60) * SECOND, stopped: true });
    // The clock has jumped far ahead in one go, and silent sockets are closed, so the client
    // connects anew.
    await guest.connects();
    // One worker would need 600 seconds, but the activity closes in 60.
    expect(await guest.pulls(host.fid, 0, guest.workers(1))).toBe('Success');
    server.clock.advance(HOUR);
    await host.connects();
    // The guest's unfinished pull paid nothing. Reached rewards can still be claimed between
    // closing and end.
    expect([rig.scoreOf(guest.uid), await claims(host, 2)]).toEqual([0, AckCode.Success]);
    // Fail and not LimitExceeded: the closed activity refuses before any pause is looked at.
    expect((await host.socket.says(new C2RS_RefreshBeach(), RS2C_SyncRefreshedTracks))!.code).toBe(AckCode.Fail);

    server.clock.set({ time: ends * SECOND + DAY, stopped: true });
    // Reward 1 came with the guide and 2 was claimed, so the mail brings 3 and 4: the block and
    // the mushroom.
    expect(server.mail.of(host.uid)[0]!.attachments).toMatchObject([
      { ItemId: ItemId.LimitBlockCard },
      { ItemId: ItemId.Mushroom },
    ]);
    rig.rally.activity.openNow();
    // The score begins again at 0, while the finished guide is remembered from run to run.
    expect(await host.connects()).toMatchObject({ status: 0, score: 0 });
  });

  test('the log keeps the newest thirty, twelve a page', async () => {
    const { host, rig } = await rivals();
    // Of the times 1 to 35 the log keeps 35 down to 6.
    for (let ts = 1; ts <= 35; ts++)
      rig.rally.accounts.note(host.uid, { type: LogType.Attack, enemies: [], award: SMALL, isSuccess: true, ts });
    const pages = [await logOf(host), await logOf(host, 2), await logOf(host, 3)];
    // The first page runs from 35 to 24. Page 2 begins at the 25th entry, time 11, and holds the
    // last six; page 3 is past the end.
    expect(pages.map((logs) => [logs.length, logs[0]?.ts])).toEqual([
      [12, 35],
      [6, 11],
      [0, undefined],
    ]);
  });
});

describe('residents', () => {
  test('raid a player soon, never hold more than two tracks, and go on unwatched', async () => {
    const server = await testServer({ activities: ['rally'] });
    const host = await Puller.enter(server, 'host01');
    const rig = rigRally(server);
    const { mates, rivals: others } = rig.residentsAround(host.uid);
    const total = () => [...mates, ...others].reduce((sum, uid) => sum + rig.scoreOf(uid), 0);
    // Counts tracks with attackers, not the attackers themselves.
    const raided = () => [0, 1, 2, 3, 4].filter((idx) => rig.track(host.uid, idx).attackCamps.length > 0).length;
    // Residents are welcomed to a player only after the guide, so without this no raid would be
    // called.
    rig.rally.finishGuide(host.uid);
    // A first look at an empty ground doesn't use the raid up.
    await host.record();
    server.clock.advance(20 * MINUTE);
    // The goal is so far away that a raid on these tracks doesn't arrive during the test, and its
    // camp stays to be counted.
    for (const idx of [0, 1, 2, 3, 4]) rig.lay(host.uid, idx, BIG, { goalPoint: 1e9 });
    await host.connects();
    server.clock.advance(5 * MINUTE);
    expect(raided()).toBeGreaterThan(0);

    const before = total();
    // Nobody is connected to watch for these four days; the raids must stay at two tracks while
    // residents score elsewhere.
    server.clock.advance(4 * DAY);
    expect(raided()).toBe(2);
    expect(total()).toBeGreaterThan(before + 5000);
    expect((await host.connects()).hasLog).toBe(true);
    const { teams } = await roomOf(host);
    const grounds = teams.flatMap(({ users }) => users);
    // A ground without items is listed with no awards, so this shows that residents keep theirs
    // stocked.
    expect(grounds.filter(({ awards }) => awards.length > 0).length).toBeGreaterThan(grounds.length * 0.8);
  });

  test('answer an attack within two minutes, and join a mate at a bowl', async () => {
    const server = await testServer({ activities: ['rally'] });
    const raider = await Puller.enter(server, 'raider');
    const rig = rigRally(server);
    const owner = rig.residentsAround(raider.uid).rivals[0]!;
    // Fixes the habit for this owner, so that the answer doesn't depend on chance.
    server.town.script({ uid: owner, habits: { defendsGround: true } });
    // Only the bowl is left on the ground, which gives the owner and the raider's mates one track
    // to come to.
    for (const idx of [0, 1, 2, 3, 4]) rig.lay(owner, idx, idx === 2 ? BOWL : 0);
    await raider.pulls(rig.fidOf(owner), 2, raider.workers(5));
    server.clock.advance(2 * MINUTE);
    const { defendCamps, attackCamps } = rig.track(owner, 2);
    expect(defendCamps[0]!.playerInfo.fid).toBe(rig.fidOf(owner));
    // The second attacker is a resident of the raider's own guild, who joined without being asked.
    expect(attackCamps.slice(0, 2).map(({ playerInfo }) => playerInfo.planetId)).toEqual([
      raider.guildId,
      raider.guildId,
    ]);
  });
});
