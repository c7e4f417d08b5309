/*
 * Tests the guild as its members see it over the socket: requests and their answers, and the news
 * that the others hear. Most cases start from guildOfThree, act as one player and then compare
 * what each of the others was told. A call of says returns the answer to the sender, while heard
 * returns what has arrived of the given kinds since it was last asked. Longer processes, such as
 * an absent chief, are played by advancing the clock.
 */
import { expect, test } from 'vitest';
import {
  ApplyForApproval,
  ApplyForApprovalAck,
  C2PS_UserSignIn,
  ClaimDefaultPlanetCoinNum,
  ClaimUpdatePlanetCoinNum,
  EJob,
  GetApplyList,
  GetApplyListAck,
  MemberInfo,
  PS2C_SyncPlanetExpAndLevel,
  PS2C_UserSignInAck,
  QuitPlanet,
  QuitPlanetAck,
  RemoveUserFromPlanet,
  RemoveUserFromPlanetAck,
  SetAutomaticKick,
  SetPlanetBaseInfo,
  SetPlanetBaseInfoAck,
  SetPlanetUserJob,
  SetPlanetUserJobAck,
  UserChangeFlagAck,
  UserPlanetMove,
  UserPlanetMoveAck,
} from '#messages/planet';
import { ItemId } from '#schema/items';
import { MailType } from '#schema/mails';
import { DAY, HOUR, MINUTE, SECOND } from '#schema/times';
import type { Posted } from '../../frame/messages';
import type { ServerOptions } from '../../server';
import { chiefOf, EJoinLimit, memberOf } from '../../services/guilds/guild';
import { putInGuild } from '../../services/guilds/prepared';
import { testFolder, testServer } from '../../testing';
import { type GuildPlayer, guildPlayers } from './testing';

const { Insert, Update, Delete } = MemberInfo.ChangeFlag;
const { Agree, Refuse } = ApplyForApproval.OptionType;
const { AckCode: Setting } = SetPlanetBaseInfoAck;
const { AckCode: Move } = UserPlanetMoveAck;
const { AckCode: Approval } = ApplyForApprovalAck;

/**
 * Settings that pass all checks. A test spoils or changes one field, so the answer can be due to
 * that field alone.
 */
const wish = { name: '星光茶园', notice: '新的公告', joinRestriction: EJoinLimit.NEEDS_APPROVAL, skinNumLimit: 2 };

/** A guild of three real players who are in its lobby, and a stranger at its socket. The town is empty. */
async function guildOfThree(options?: ServerOptions) {
  const server = await testServer(options);
  // Residents would join, apply and move by themselves, and disturb the exact lists that the tests
  // expect.
  server.town.empty();
  const [chief, admin, member, stranger] = await guildPlayers(server, 'chief', 'admin', 'member', 'stranger');
  const { id } = putInGuild(server, chief.uid, { job: 'chief', joinLimit: EJoinLimit.NEEDS_APPROVAL });
  putInGuild(server, admin.uid, { id, job: 'admin' });
  putInGuild(server, member.uid, { id });
  // Opens the lobby for each in turn. The stranger has no guild yet, but needs the socket to send
  // requests and hear news.
  for (const player of [chief, admin, member, stranger]) await player.visits();
  // Reads the guild afresh on each call, so a test sees its present state, or undefined once it
  // has ended.
  const guild = () => server.guilds.get(id)!;
  const coinsOf = ({ uid }: GuildPlayer) => server.wallet.count(uid, ItemId.PlanetCoin);
  return { server, id, guild, coinsOf, chief, admin, member, stranger };
}

/**
 * Reduces the news to flag and uid, in the order of arrival, so a whole history fits in one
 * comparison.
 */
const newsOf = async (player: GuildPlayer) =>
  (await player.heard(UserChangeFlagAck)).map(({ member }) => [member!.flag, member!.userId]);

test('forged requests change nothing, and only their sender hears of it', async () => {
  const { server, id, guild, chief, admin, member, stranger } = await guildOfThree();
  // Leaves an application open, so that the forged approvals have something real to aim at.
  await stranger.joins(id);
  const before = guild();
  // The pairs stay tuples by "as const", which lets them be spread into the typed rows below.
  const removal = ({ uid }: GuildPlayer) => [new RemoveUserFromPlanet({ uid }), RemoveUserFromPlanetAck] as const;
  const job = ({ uid }: GuildPlayer, job: EJob) => [new SetPlanetUserJob({ uid, job }), SetPlanetUserJobAck] as const;
  // Who sends, what, and the kind of answer. The rows go through members acting above their rank,
  // administrators against the chief or themselves, actions on players outside the guild, settings
  // with one bad field, and moves that aren't possible.
  const forgeries: [GuildPlayer, object, Posted<{ code: number }>][] = [
    [member, ...removal(admin)],
    [admin, ...removal(chief)],
    [admin, ...removal(admin)],
    [chief, ...removal(stranger)],
    [stranger, ...removal(member)],
    [admin, ...job(member, EJob.Admin)],
    [member, ...job(member, EJob.Chief)],
    [chief, ...job(chief, EJob.Member)],
    [chief, ...job(member, EJob.Default)],
    [chief, ...job(stranger, EJob.Admin)],
    [admin, new SetPlanetBaseInfo(wish), SetPlanetBaseInfoAck],
    [chief, new SetPlanetBaseInfo({ ...wish, name: 'a|b' }), SetPlanetBaseInfoAck],
    [chief, new SetPlanetBaseInfo({ ...wish, notice: '加微信' }), SetPlanetBaseInfoAck],
    [chief, new SetPlanetBaseInfo({ ...wish, skinNumLimit: 9 }), SetPlanetBaseInfoAck],
    [member, new SetAutomaticKick(), SetPlanetBaseInfoAck],
    [member, new GetApplyList(), GetApplyListAck],
    [member, new ApplyForApproval({ uid: stranger.uid, option: Agree }), ApplyForApprovalAck],
    [stranger, new ApplyForApproval({ uid: stranger.uid, option: Agree }), ApplyForApprovalAck],
    [chief, new ApplyForApproval({ uid: '100099', option: Agree }), ApplyForApprovalAck],
    [chief, new QuitPlanet(), QuitPlanetAck],
    [stranger, new C2PS_UserSignIn(), PS2C_UserSignInAck],
    [stranger, new UserPlanetMove({ tableId: 2 }), UserPlanetMoveAck],
    [member, new UserPlanetMove({ tableId: 5 }), UserPlanetMoveAck],
    [member, new UserPlanetMove({ tableId: 1, seatId: 1 }), UserPlanetMoveAck],
  ];
  // Success is zero, so any refusal is above it. The message names the row, as the loop would
  // otherwise hide which one failed.
  for (const [at, [forger, message, Kind]] of forgeries.entries())
    expect((await forger.says(message, Kind))!.code, `forgery ${at}`).toBeGreaterThan(0);
  // The application must still be there too: neither a forged approval nor a refusal may use it
  // up.
  expect([guild(), server.admissions.applicants(id)]).toEqual([before, [stranger.uid]]);
  // The senders got their answers through says already. Whatever is still found here would have
  // been sent to somebody who didn't ask.
  for (const player of [chief, admin, member, stranger])
    expect(await player.heard(UserChangeFlagAck, ...forgeries.map(([, , Kind]) => Kind))).toEqual([]);
});

test('an applicant is refused, then admitted; the lobby sees them come, change costumes and go', async () => {
  const { server, id, chief, admin, member, stranger } = await guildOfThree();
  const { uid } = stranger;
  const decides = async (option: number) =>
    (await admin.says(new ApplyForApproval({ uid, option }), ApplyForApprovalAck))!.code;
  await stranger.joins(id);
  expect((await admin.says(new GetApplyList(), GetApplyListAck))!.member).toMatchObject([
    { userId: uid, skinCount: 20 },
  ]);
  // The refusal removes the application, so agreeing afterwards has nothing to grant.
  expect([await decides(Refuse), await decides(Agree)]).toEqual([Approval.Success, Approval.Fail]);
  await stranger.joins(id);
  // After a new application the first Agree admits, and the second finds the player in the guild
  // already.
  expect([await decides(Agree), await decides(Agree)]).toEqual([Approval.Success, Approval.Joined]);
  // The newest member is last, at table 1 behind the three who were there.
  expect((await stranger.visits()).members.at(-1)).toMatchObject({
    userId: uid,
    tableId: 1,
    seatId: 4,
    job: EJob.Member,
  });
  server.costumes.change(uid, (wardrobe) => Object.assign(wardrobe, { worn: 7 }));
  // The order of the next two steps shows in the lists below: the stranger is gone before the
  // member quits, and so hears nothing of that.
  expect((await admin.says(new RemoveUserFromPlanet({ uid }), RemoveUserFromPlanetAck))!.code).toBe(0);
  expect((await member.says(new QuitPlanet(), QuitPlanetAck))!.code).toBe(0);

  const [came, dressed, removed, quit] = [
    [Insert, uid],
    [Update, uid],
    [Delete, uid],
    [Delete, member.uid],
  ];
  expect(await newsOf(chief)).toEqual([came, dressed, removed, quit]);
  // Who acts gets an answer instead of the news. The administrator therefore lacks the removal,
  // and the member their own leaving.
  expect(await newsOf(admin)).toEqual([came, dressed, quit]);
  expect(await newsOf(member)).toEqual([came, dressed, removed]);
  // The stranger isn't told of their own arrival, but is told of their own removal.
  expect(await newsOf(stranger)).toEqual([dressed, removed]);
  const { PlanetRemoved, PlanetAdmitted, PlanetRefused } = MailType;
  // Newest first: the refusal at the end of the list was the first to arrive.
  expect(server.mail.of(uid).map(({ mailType }) => mailType)).toEqual([PlanetRemoved, PlanetAdmitted, PlanetRefused]);
  expect((await stranger.visits()).planetId).toBe('');
});

test('an applicant waits while the guild is full', async () => {
  const server = await testServer();
  const [ann] = await guildPlayers(server, 'ann');
  // With 19 members there is one place for two applicants.
  const { id } = putInGuild(server, ann.uid, { job: 'chief', size: 19, applicants: 2 });
  const [first, second] = server.admissions.applicants(id);
  await ann.visits();
  for (const [uid, code] of [
    [first, Approval.Success],
    [second, Approval.MembersFull],
  ] as const)
    expect((await ann.says(new ApplyForApproval({ uid, option: Agree }), ApplyForApprovalAck))!.code).toBe(code);
  // MembersFull leaves the application as it was, so the second can be admitted when a place is
  // free.
  expect(server.admissions.applicants(id)).toEqual([second]);
});

test('a chief who hands over is a plain member; a member who was away is told in one snapshot', async () => {
  const { chief, admin, member } = await guildOfThree();
  // Leaves the lobby, not the guild. The change of job must wait for the next visit.
  await member.leaves();
  await chief.says(new SetPlanetUserJob({ uid: member.uid, job: EJob.Chief }), SetPlanetUserJobAck);
  // One request changes two members, and both come in a single message, so nobody sees a guild
  // with two chiefs or none.
  expect((await admin.heard(SetPlanetUserJobAck))[0]!.member).toMatchObject([
    { userId: chief.uid, job: EJob.Member },
    { userId: member.uid, job: EJob.Chief },
  ]);
  // A time above zero in the snapshot marks a change of job that the player hasn't been told of
  // yet.
  const isTold = async (player: GuildPlayer) =>
    (await player.visits()).members.some((each) => each.LastUpdateJobTime > 0);
  // The chief was in the lobby and heard of it directly. The member finds it at the first visit,
  // and the second visit shows that it is told once.
  expect([await isTold(chief), await isTold(member), await isTold(member)]).toEqual([false, true, false]);
});

test('a new name stays for three days, and saving the same one is no change', async () => {
  const { server, chief, admin } = await guildOfThree();
  const saves = async (name: string) =>
    (await chief.says(new SetPlanetBaseInfo({ ...wish, name }), SetPlanetBaseInfoAck))!.code;
  // The first save can't have started the wait, or the second would fail. The second brings a new
  // name and starts it, the third repeats that name and passes, and the fourth is too early.
  const codes = [await saves('星光茶园'), await saves('草莓星'), await saves('草莓星'), await saves('柠檬星')];
  expect(codes).toEqual([Setting.Success, Setting.Success, Setting.Success, Setting.Fail]);
  const heard = await admin.heard(SetPlanetBaseInfoAck);
  // Three messages for the three successes. The failed save is told to nobody but the chief.
  expect(heard.map(({ code }) => code)).toEqual([Setting.Changed, Setting.Changed, Setting.Changed]);
  expect(heard[2]!.info).toMatchObject({ name: '草莓星', notice: '新的公告', joinLimit: 2, skinLimitType: 2 });
  // Exactly three days are enough.
  server.clock.advance(3 * DAY);
  await chief.visits();
  expect(await saves('柠檬星')).toBe(Setting.Success);
});

test('a member moves once a second at most, and only one gets the last seat', async () => {
  const { server, guild, id, chief, admin, member } = await guildOfThree();
  const moves = async (player: GuildPlayer, tableId: number) =>
    (await player.says(new UserPlanetMove({ tableId }), UserPlanetMoveAck))!.code;
  // The clock stands still between the two moves, so the second comes within the same second.
  expect([await moves(member, 2), await moves(member, 3)]).toEqual([Move.Success, Move.TooFast]);
  expect((await chief.heard(UserPlanetMoveAck)).flatMap(({ members }) => members)).toMatchObject([
    { userId: member.uid, tableId: 2, seatId: 1 },
  ]);
  // Fills table 4 with residents except for seat 3. They are added to the guild first, since just
  // a member can be given a seat.
  for (const seat of [1, 2, 4, 5, 6]) {
    const { uid } = server.town.script();
    server.guilds.add(id, uid);
    server.guilds.changeMember(uid, { table: 4, seat });
  }
  // Without this the member's next move would be too fast, and the test would never reach the full
  // table.
  server.clock.advance(SECOND);
  // No seat is named, so the member gets the free one. The administrator asks next and finds none.
  expect([await moves(member, 4), await moves(admin, 4)]).toEqual([Move.Success, Move.TableFull]);
  expect(memberOf(guild(), member.uid)).toMatchObject({ table: 4, seat: 3 });
});

test('residents change tables while somebody watches, and only then', async () => {
  const server = await testServer({ with: ['guild-member'] });
  const [ann] = await guildPlayers(server, 'ann');
  await ann.status();
  await ann.visits();
  // A second visit mustn't set off a second round of moves. The upper limit below would notice
  // that.
  await ann.visits();
  let moves = 0;
  for (let minute = 0; minute < 8; minute++) {
    server.clock.advance(MINUTE);
    moves += (await ann.heard(UserPlanetMoveAck)).length;
  }
  // In eight minutes there may be four to eight moves, at most one a minute on average. Chance has
  // a part in it, so the test takes a range.
  expect(moves).toBeGreaterThanOrEqual(4);
  expect(moves).toBeLessThanOrEqual(8);
  await ann.leaves();
  // Kept after Ann has left. An hour without a watcher must change neither the tables nor anything
  // else about the members.
  const { members } = server.guilds.of(ann.uid)!;
  server.clock.advance(HOUR);
  expect(server.guilds.of(ann.uid)!.members).toEqual(members);
});

test('the first visit ever brings coins; the chest comes once a day whatever the guild, the seventh with a prop', async () => {
  const { server, id, coinsOf, stranger: ann } = await guildOfThree();
  const opens = async () => (await ann.says(new C2PS_UserSignIn(), PS2C_UserSignInAck))!;
  // Gathers what a visit shows: whether the member is new to this guild, whether the chest is
  // waiting, and the coins as balance before and amount.
  const visits = async () => {
    const { members, signInFlag } = await ann.visits();
    const grants = (await ann.heard(ClaimDefaultPlanetCoinNum)).map(({ num, oldNum }) => [oldNum, num]);
    return { isNew: members.at(-1)!.lastLoginTime === 0, signInFlag, grants };
  };
  server.guilds.add(id, ann.uid);
  expect(await visits()).toEqual({ isNew: true, signInFlag: true, grants: [[0, 300]] });
  expect([(await opens()).addCoinCount, (await opens()).code]).toEqual([100, PS2C_UserSignInAck.AckCode.Fail]);
  expect(await visits()).toEqual({ isNew: false, signInFlag: false, grants: [] });
  // In another guild Ann is new again, but the chest of the day is opened and the first coins were
  // paid. Both belong to the player, not to the membership.
  putInGuild(server, ann.uid, { isNew: true });
  expect(await visits()).toEqual({ isNew: true, signInFlag: false, grants: [] });

  const props: number[] = [];
  // The first chest was opened above, so this covers the days 2 to 8. The prop of day 7 is at
  // index 5, and day 8 begins a new round without one.
  for (let day = 2; day <= 8; day++) {
    server.clock.advance(DAY);
    await ann.visits();
    props.push((await opens()).items.length);
  }
  // 300 coins for the first visit and 8 × 100 for the chests make 1100.
  expect([props, coinsOf(ann), server.wallet.count(ann.uid, ItemId.AdCard)]).toEqual([[0, 0, 0, 0, 0, 1, 0], 1100, 1]);
});

test('level-ups pay at once, or as one sum at the next visit, also after a restart', async () => {
  const data = testFolder();
  const { server, id, guild, chief, member } = await guildOfThree({ data });
  // The member misses the level-ups, and their coins have to wait.
  await member.leaves();
  server.guilds.addExperience(id, 340);
  // 340 + 380 = 720. Two levels take 700 of it, which leaves level 3 with 20. The next 700 lead to
  // level 4, again with 20.
  server.guilds.addExperience(id, 380);
  server.guilds.addExperience(id, 700);
  // The first gain brings no new level and so just the new experience. With a level-up the changed
  // settings come before it.
  expect(await chief.heard(SetPlanetBaseInfoAck, PS2C_SyncPlanetExpAndLevel)).toMatchObject([
    { level: 1, exp: 340 },
    { code: Setting.Changed, info: { level: 3 } },
    { level: 3, exp: 20 },
    { code: Setting.Changed, info: { level: 4 } },
    { level: 4, exp: 20 },
  ]);
  // 100 coins for each level: the step over two levels pays 200 in one sum.
  expect(await chief.heard(ClaimUpdatePlanetCoinNum)).toMatchObject([
    { oldNum: 0, num: 200 },
    { oldNum: 200, num: 100 },
  ]);
  const before = guild();
  await server.close();

  const again = await testServer({ data });
  expect(again.guilds.get(id)).toEqual(before);
  const [back] = await guildPlayers(again, 'member');
  // The first visit pays the three levels together, and the second nothing more. The debt has
  // outlived the restart.
  for (const grants of [[{ oldNum: 0, num: 300 }], []]) {
    await back.visits();
    expect(await back.heard(ClaimUpdatePlanetCoinNum)).toMatchObject(grants);
  }
  // Far more than the levels need: the level stops at 100.
  again.guilds.addExperience(id, 1_000_000);
  expect(again.guilds.get(id)!.level).toBe(100);
});

test('a chief who stays away is replaced by the most active, idle members go, and a deserted guild ends', async () => {
  const { server, id, guild, chief, admin, member, stranger } = await guildOfThree();
  // On each day the present players send one request before the clock moves on. Whoever isn't
  // named counts as away.
  const passes = async (days: number, ...present: GuildPlayer[]) => {
    for (let day = 0; day < days; day++) {
      for (const player of present) await player.status();
      server.clock.advance(DAY);
    }
  };
  await admin.says(new SetAutomaticKick(), SetPlanetBaseInfoAck);
  // The chief has by far the most activity, but it doesn't help against staying away. Among the
  // others the member leads the administrator.
  server.guilds.addActivity(chief.uid, 90);
  server.guilds.addActivity(member.uid, 10);
  // The last sign of the chief. The days of absence count from here.
  await chief.status();
  await passes(13, admin, member);
  // After 13 days the chief still has the post; the fourteenth takes it.
  expect(chiefOf(guild()).uid).toBe(chief.uid);
  await passes(1, admin, member);
  // In the order of chief, administrator and member. Activity decides and not rank, so the plain
  // member is promoted past the administrator.
  expect(guild().members.map(({ job }) => job)).toEqual([EJob.Member, EJob.Admin, EJob.Chief]);
  // As a plain member the former chief can now be removed for idleness, one day after losing the
  // post.
  await passes(1, admin, member);
  expect([server.guilds.of(chief.uid), server.mail.of(chief.uid)[0]!.mailType]).toEqual([
    undefined,
    MailType.PlanetRemoved,
  ]);

  await stranger.joins(id);
  // Nobody is present any more. After 14 days the guild ends, and the stranger's open application
  // goes with it.
  await passes(14);
  expect([guild(), server.guilds.of(member.uid), server.admissions.appliedTo(stranger.uid)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
