/*
 * Tests how players find, join and found guilds, through the HTTP calls of the test players and
 * the services of the server. Guilds are prepared in the state a case needs, and time passes only
 * by advancing the clock, which also sets off what residents do. Some cases restart the server on
 * the same data folder, to show that waiting applications are kept.
 */
import { expect, test } from 'vitest';
import {
  CancelApply,
  CancelApplyAck,
  CreatePlanetAck,
  GetPlanetAck,
  GetPlanetList,
  GetPlanetListAck,
  JoinPlanetAck,
} from '#messages/planet-join';
import { MailType } from '#schema/mails';
import { DAY, MINUTE } from '#schema/times';
import type { GameServer } from '../../server';
import { activityOf, chiefOf, EJoinLimit, type Guild, hasRoom } from '../../services/guilds/guild';
import { freeResidents, type Preparation, putInGuild } from '../../services/guilds/prepared';
import { testFolder, testServer } from '../../testing';
import { guildPlayers } from './testing';
import { flawOf } from './wishes';

const { AckCode: Join, JoinStatus } = JoinPlanetAck;
const { AckCode: Create } = CreatePlanetAck;
const { ALLOW_ANYONE, NEEDS_APPROVAL, NOT_ALLOWED } = EJoinLimit;

/** A guild of residents alone. */
const guildOf = (server: GameServer, preparation: Preparation): Guild =>
  putInGuild(server, freeResidents(server, 1, 'test')[0]!, { job: 'chief', ...preparation });
const mailsOf = (server: GameServer, uid: string) => server.mail.of(uid).map(({ mailType }) => mailType);

test("the town's guilds are of all kinds, and keep the rules that players' do", async () => {
  const { guilds, cards } = await testServer();
  const all = guilds.all();
  const members = all.flatMap((guild) => guild.members);
  // Counts distinct values. Where it equals the number of items, there are no duplicates.
  const count = (values: unknown[]) => new Set(values).size;
  expect([count(all.map(({ id }) => id)), count(all.map(({ name }) => name))]).toEqual([100, 100]);
  // flawOf gives undefined for settings that keep the rules, so the filter leaves just the guilds
  // with a flaw or with an id that isn't six digits.
  expect(all.filter((guild) => flawOf(guild) || !/^\d{6}$/.test(guild.id))).toEqual([]);
  expect([count(all.map(({ joinLimit }) => joinLimit)), count(all.map(({ skinLimit }) => skinLimit))]).toEqual([3, 4]);
  expect(all.some((guild) => !hasRoom(guild))).toBe(true);
  expect(count(members.map(({ uid }) => uid))).toBe(members.length);
  // The key joins guild, table and seat. As many keys as members means that no two of a guild
  // share a seat.
  expect(count(all.flatMap(({ id, members }) => members.map(({ table, seat }) => [id, table, seat].join())))).toBe(
    members.length,
  );
  expect(cards.of(chiefOf(all[3]!).uid)).toMatchObject({ planetId: all[3]!.id, planetName: all[3]!.name });
});

test('founding takes five won days, and is possible again after three', async () => {
  const server = await testServer();
  const [ann] = await guildPlayers(server, 'ann');
  // Each round asks before it adds a win, so founding is refused with zero to four wins. The fifth
  // win comes at the end of the last round.
  for (let day = 0; day < 5; day++) {
    expect((await ann.founds()).code).toBe(Create.WithoutPassed);
    server.clock.advance(DAY);
    server.gameEnded.tell({ uid: ann.uid, kind: 'daily', won: true });
  }
  const { planetId } = await ann.founds();
  // The pause is given as a moment in seconds: 3 × 86,400 = 259,200 after the founding.
  const createCD = server.clock.seconds + 3 * 86_400;
  expect(await ann.status()).toMatchObject({ planetId, joinStatus: GetPlanetAck.JoinStatus.Joined, createCD });
  // The pause is running too, but the guild is checked first and decides the answer.
  expect((await ann.founds()).code).toBe(Create.PlanetExists);
  // Ann was the only member, so the guild ends with her leaving. The pause outlives it.
  server.guilds.remove(ann.uid);
  expect([server.guilds.get(planetId), (await ann.founds()).code]).toEqual([undefined, Create.CDNotReached]);
  // The pause is over at its very last second, so exactly three days are enough.
  server.clock.advance(3 * DAY);
  // The lookahead rules out the old id: the new guild must have another six digits.
  expect((await ann.founds()).planetId).toMatch(new RegExp(`^(?!${planetId})\\d{6}$`));
});

test('no guild is founded with a bad name or with unknown limits', async () => {
  const server = await testServer({ with: ['guild-founder'] });
  const [ann] = await guildPlayers(server, 'ann');
  // A refused attempt leaves neither a guild nor a pause behind, so one player can try all the
  // names. Nine characters are one too many; the eight at the end of the test pass.
  for (const name of ['', '  ', '一二三四五六七八九', '白痴星', 'a*', 'a|b', 'a:b', 'a\nb'])
    expect([name, (await ann.founds({ name })).code]).toEqual([name, Create.InvalidName]);
  for (const wish of [{ joinRestriction: 0 }, { joinRestriction: 4 }, { skinNumLimit: 0 }, { skinNumLimit: 5 }])
    expect((await ann.founds(wish)).code).toBe(Create.Fail);
  expect((await ann.founds({ name: '一二三四五六七八' })).code).toBe(Create.Success);
});

test.each<[string, Preparation, number, number]>([
  ['open', {}, Join.Success, Join.Success],
  ['closed', { joinLimit: NOT_ALLOWED }, Join.NoPermission, Join.Success],
  ['full', { size: 20 }, Join.PlanetFull, Join.PlanetFull],
  ['asking for more costumes', { skinLimit: 3 }, Join.Insufficient, Join.Insufficient],
  ['out of room for applicants', { joinLimit: NEEDS_APPROVAL, applicants: 20 }, Join.ApplicantFull, Join.Success],
])('a guild that is %s, for a stranger and for an invited player', async (_, preparation, stranger, invited) => {
  const server = await testServer();
  const [ann, bob] = await guildPlayers(server, 'ann', 'bob');
  const { id } = guildOf(server, preparation);
  // Stands in for a real invitation. It lifts the join limit and the wait for approval, but
  // neither the limit of members nor the demand for costumes.
  server.admissions.isInvited = (uid) => uid === bob.uid;
  expect([(await ann.joins(id)).code, (await bob.joins(id)).code]).toEqual([stranger, invited]);
  // Success is zero, so the negated code says whether the player should now be in a guild.
  expect([ann, bob].map(({ uid }) => Boolean(server.guilds.of(uid)))).toEqual([!stranger, !invited]);
});

test('of two who ask for the last place one gets it', async () => {
  const server = await testServer();
  const both = await guildPlayers(server, 'ann', 'bob');
  // A guild holds 20, so 19 leaves one place.
  const { id } = guildOf(server, { size: 19 });
  const answers = await Promise.all(both.map((player) => player.joins(id)));
  // Sorted, because it doesn't matter which of the two gets in. Success is zero and comes first.
  expect(answers.map(({ code }) => code).sort()).toEqual([Join.Success, Join.PlanetFull]);
  expect(server.guilds.get(id)!.members).toHaveLength(20);
});

test('a player can join three guilds a day, and does no tasks until midnight after changing guilds', async () => {
  const server = await testServer({ with: ['guild-founder'] });
  const [ann] = await guildPlayers(server, 'ann');
  const { id } = guildOf(server, {});
  // The newest member is last in the list, which here is Ann.
  const canJoinMissions = async () => (await ann.visits()).members.at(-1)!.canJoinMissions;
  await ann.founds();
  // The first guild of a player is no change, so tasks are open at once. Joining another needs
  // leaving first.
  expect([await canJoinMissions(), (await ann.joins(id)).code]).toEqual([true, Join.Exist]);
  // Founding counts as a join: with it, two more make three, and the next is refused.
  for (const code of [Join.Success, Join.Success, Join.TodayLimitReached]) {
    server.guilds.remove(ann.uid);
    expect((await ann.joins(id)).code).toBe(code);
  }
  server.clock.advance(DAY);
  // Ann has left her last guild in the loop and was refused, so she joins from outside on the new
  // day.
  await ann.joins(id);
  expect(await canJoinMissions()).toBe(false);
  server.clock.advance(DAY);
  expect(await canJoinMissions()).toBe(true);
});

test.each([
  [true, MailType.PlanetAdmitted],
  [false, MailType.PlanetRefused],
])('a resident chief decides within a minute, also over a restart: admits is %s', async (admits, mail) => {
  const data = testFolder();
  const first = await testServer({ data });
  const [ann] = await guildPlayers(first, 'ann');
  // Two guilds, since a player can have just one application at a time: the second must answer
  // UnderReview.
  const [guild, other] = [0, 1].map(() => guildOf(first, { joinLimit: NEEDS_APPROVAL }));
  // The chief's decision is fixed before Ann applies, so that both outcomes can be tested.
  first.town.script({ uid: chiefOf(guild!).uid, habits: { admits } });
  expect(await ann.joins(guild!.id)).toMatchObject({ joinStatus: JoinStatus.Joining, planetId: guild!.id });
  expect((await ann.joins(other!.id)).code).toBe(Join.UnderReview);
  // The first server closes before the chief has decided. The second opens the same folder and
  // must find both the application and the decision that is due.
  await first.close();

  const server = await testServer({ data });
  server.clock.advance(MINUTE);
  // Mails come newest first, so the first one tells of the decision.
  expect([server.guilds.of(ann.uid)?.id, mailsOf(server, ann.uid)[0]]).toEqual([admits ? guild!.id : undefined, mail]);
  expect(server.admissions.appliedTo(ann.uid)).toBeUndefined();
});

test('an application that is taken back is never decided', async () => {
  const server = await testServer();
  const [ann] = await guildPlayers(server, 'ann');
  const { id: planetId } = guildOf(server, { joinLimit: NEEDS_APPROVAL });
  await ann.joins(planetId);
  // Taken before the withdrawal. If the chief decided after all, a further mail would show.
  const mails = mailsOf(server, ann.uid);
  await ann.asks('cancel_apply', CancelApplyAck, new CancelApply({ planetId }));
  server.clock.advance(MINUTE);
  expect([(await ann.status()).joinStatus, mailsOf(server, ann.uid)]).toEqual([GetPlanetAck.JoinStatus.NotJoin, mails]);
});

test('the list has each guild that takes members once, those of real players first', async () => {
  const server = await testServer({ with: ['guild-founder'] });
  const [ann, bob] = await guildPlayers(server, 'ann', 'bob');
  const { planetId } = await ann.founds();
  const listed: string[] = [];
  // Four pages of 30 hold 120 entries, more than the town's 100 guilds and Ann's together. Pages
  // past the end are empty.
  for (const pageNo of [1, 2, 3, 4]) {
    const { baseInfo } = await bob.asks(
      'recommended_list',
      GetPlanetListAck,
      new GetPlanetList({ pageNo, pageSize: 30 }),
    );
    listed.push(...baseInfo.map((guild) => guild.planetId));
  }
  const welcoming = server.guilds.all().filter((guild) => hasRoom(guild) && guild.joinLimit !== NOT_ALLOWED);
  // The order matters here: listed[0] is read before sort rearranges the same array.
  expect([listed[0], listed.sort()]).toEqual([planetId, welcoming.map(({ id }) => id).sort()]);
});

test('a quick join takes the most active open guild that fits, and founds one where there is none', async () => {
  const server = await testServer();
  const [ann, bob] = await guildPlayers(server, 'ann', 'bob');
  // A new player has enough costumes for the limits 1 and 2, but not for 3.
  const fitting = server.guilds
    .all()
    .filter((each) => hasRoom(each) && each.joinLimit === ALLOW_ANYONE && each.skinLimit < 3);
  const { planetId } = await ann.asks('quick_join', JoinPlanetAck);
  // Compares activity and not ids, as several guilds may share the highest.
  expect(activityOf(server.guilds.get(planetId)!)).toBe(Math.max(...fitting.map(activityOf)));

  // Now no open guild fits Bob. He founds one although he has won no games, and its generated
  // settings must keep the rules as well.
  for (const { id } of fitting) server.guilds.change(id, (guild) => Object.assign(guild, { skinLimit: 3 }));
  expect((await bob.asks('quick_join', JoinPlanetAck)).joinStatus).toBe(JoinStatus.CreateAndJoined);
  expect([chiefOf(server.guilds.of(bob.uid)!).uid, flawOf(server.guilds.of(bob.uid)!)]).toEqual([bob.uid, undefined]);
});

test.each([
  [ALLOW_ANYONE, [2, 0], [15, 0]],
  [NEEDS_APPROVAL, [1, 1], [1, 14]],
  [NOT_ALLOWED, [1, 0], [1, 0]],
])(
  "residents come to a player's guild with the join limit %i: soon, and then day by day",
  async (limit, soon, later) => {
    const server = await testServer({ with: ['guild-founder'] });
    const [ann] = await guildPlayers(server, 'ann');
    const { planetId } = await ann.founds({ joinRestriction: limit });
    // Members first, founder included, then applicants. With NEEDS_APPROVAL nobody decides here,
    // so the 14 who come later in all stay applicants.
    const counts = () => [server.guilds.get(planetId)!.members.length, server.admissions.applicants(planetId).length];
    server.clock.advance(2 * MINUTE);
    expect(counts()).toEqual(soon);
    for (let day = 0; day < 16; day++) {
      server.clock.advance(DAY);
      // One request a day keeps the founder present. The 16 days are longer than the 14 after
      // which an absent chief loses the post.
      await ann.status();
    }
    expect(counts()).toEqual(later);
  },
);
