/*
 * Tests the recruiting board through its HTTP routes, with real encoded messages, against a server
 * whose clock the tests move by hand. The first two tests empty the town, so that residents' posts
 * and invitations don't disturb the expected lists, and the last one relies on residents. Each
 * test enters players through atTheBoard and uses the server's services directly for what isn't
 * part of the board, such as guilds, mail and joining.
 */
import { expect, test } from 'vitest';
import { JoinPlanetAck } from '#messages/planet-join';
import {
  C2SS_GetPlanetOfferPlanetInfo,
  C2SS_GetPlanetOffers,
  C2SS_SendPlanetOffer,
  C2SS_SendPlanetOfferRecruitment,
  PS2C_GetPlanetOfferPlanetInfoAck,
  SS2C_GetPlanetOfferInfoAck,
  SS2C_SendPlanetOfferAck,
  SS2C_SendPlanetOfferRecruitmentAck,
} from '#messages/planet-offer';
import { toBase64 } from '#schema/base64';
import { MailType } from '#schema/mails';
import { bytesOf, type MessageClass } from '#schema/message';
import { OFFER_PATH } from '#schema/planet-offer';
import { DAY, HOUR, MINUTE } from '#schema/times';
import type { GameServer } from '../../server';
import { EJoinLimit } from '../../services/guilds/guild';
import { putInGuild } from '../../services/guilds/prepared';
import { TestPlayer, testFolder, testServer } from '../../testing';

const { AckCode: Post } = SS2C_SendPlanetOfferRecruitmentAck;
const { AckCode: Invite } = SS2C_SendPlanetOfferAck;

/**
 * Enters a player and wraps the board's routes in short methods. Each request goes through asks,
 * which encodes the message as base64 in the info field and decodes the reply as the given kind.
 */
async function atTheBoard(server: GameServer, name: string) {
  const player = await TestPlayer.enter(server, `${name}123456`);
  async function asks<Ack>(path: string, message: object, Kind: MessageClass<Ack>): Promise<Ack> {
    const reply = await player.fetch(`${OFFER_PATH}/${path}`, { body: { info: toBase64(bytesOf(message)) } });
    return Kind.decode(new Uint8Array(await reply.arrayBuffer()));
  }
  return {
    uid: player.uid,
    reads: async (timestamps = 0) =>
      (await asks('info', new C2SS_GetPlanetOffers({ timestamps }), SS2C_GetPlanetOfferInfoAck)).list,
    posts: (type: number, words: number) =>
      asks(
        'send_recruitment',
        new C2SS_SendPlanetOfferRecruitment({ type, wordsId: [words] }),
        SS2C_SendPlanetOfferRecruitmentAck,
      ),
    invites: async (id: string) =>
      (await asks('send_offer', new C2SS_SendPlanetOffer({ id }), SS2C_SendPlanetOfferAck)).code,
    opensMail: async (id: string) =>
      (await asks('planet_info_from_mail', new C2SS_GetPlanetOfferPlanetInfo({ id }), PS2C_GetPlanetOfferPlanetInfoAck))
        .planet,
  };
}

test('players post once a day in the words of their role; posts last three days, also over a restart', async () => {
  const data = testFolder();
  let server = await testServer({ data });
  server.town.empty();
  const [ann, bob] = [await atTheBoard(server, 'ann'), await atTheBoard(server, 'bob')];
  putInGuild(server, ann.uid, { job: 'chief', size: 1, skinLimit: 3 });
  const codes: number[] = [];
  // Type 0 is for seekers and type 1 for those who manage a guild. Words 5 belong to type 1 and
  // words 99 don't exist, so both fail with type 0. Bob's last try comes too soon after his first
  // post.
  for (const [who, type, words] of [
    [ann, 0, 1],
    [bob, 1, 5],
    [bob, 0, 5],
    [bob, 0, 99],
    [ann, 1, 5],
    [bob, 0, 1],
    [bob, 0, 2],
  ] as const)
    codes.push((await who.posts(type, words)).code);
  expect(codes).toEqual([
    Post.IsManager,
    Post.IsNotManager,
    Post.Fail,
    Post.Fail,
    Post.Success,
    Post.Success,
    Post.InCD,
  ]);
  // The newest post comes first, so Bob's is ahead of Ann's.
  const [second, first] = await ann.reads();
  // A guild's post carries its name and skin limit; Bob's words 1 carry his wins and skins.
  // Reading from the time of Ann's post leaves out that post itself.
  expect([first!.params, second!.params, await ann.reads(first!.timestamps)]).toEqual([
    ['星光茶园', '3'],
    ['0', `${server.cards.of(bob.uid)!.skinCount}`],
    [second],
  ]);

  await server.close();
  server = await testServer({ data });
  // A day and a minute is past the waiting time but within the three days, so Bob's new post makes
  // three.
  server.clock.advance(DAY + MINUTE);
  expect((await (await atTheBoard(server, 'bob')).posts(0, 2)).code).toBe(Post.Success);
  expect(await (await atTheBoard(server, 'ann')).reads()).toHaveLength(3);
  // The first two posts are now three days and a minute old and gone, while Bob's second is two
  // days old.
  server.clock.advance(2 * DAY);
  expect(await (await atTheBoard(server, 'ann')).reads()).toHaveLength(1);
});

test('an invitation is for one player, and lets them into a closed guild once, within a week', async () => {
  const server = await testServer();
  const { admissions, guilds, mail, clock } = server;
  server.town.empty();
  const [ann, bob, cyd] = [
    await atTheBoard(server, 'ann'),
    await atTheBoard(server, 'bob'),
    await atTheBoard(server, 'cyd'),
  ];
  const { id } = putInGuild(server, ann.uid, { job: 'chief', size: 1, joinLimit: EJoinLimit.NOT_ALLOWED });
  const post = (await bob.posts(0, 2)).info!.OfferId;
  // Cyd manages no guild, no post has the id 7, and Ann's second invitation meets her first, which
  // still stands.
  const codes = [await cyd.invites(post), await ann.invites('7'), await ann.invites(post), await ann.invites(post)];
  expect(codes).toEqual([Invite.IsNotManager, Invite.OfferEmpty, Invite.Success, Invite.AlreadySendToUser]);
  const { mailId } = mail.of(bob.uid)[0]!;
  // The mail's id alone is not enough: Cyd gets no guild for it.
  expect([(await bob.opensMail(mailId))?.planetId, await cyd.opensMail(mailId)]).toEqual([id, undefined]);

  const { Success, NoPermission } = JoinPlanetAck.AckCode;
  expect([admissions.join(cyd.uid, id).code, admissions.join(bob.uid, id).code]).toEqual([NoPermission, Success]);
  guilds.remove(bob.uid);
  // Joining used up the invitation, so Bob can't return by it, but it doesn't stop Ann from
  // sending another.
  expect([admissions.join(bob.uid, id).code, await ann.invites(post)]).toEqual([NoPermission, Invite.Success]);
  // An invitation has to be less than seven days old, so it has run out at exactly seven.
  clock.advance(7 * DAY);
  expect(admissions.join(bob.uid, id).code).toBe(NoPermission);
});

test('residents post a few times an hour, invite a seeker, and follow some of the ten invitations of a day', async () => {
  const server = await testServer();
  const [ann, bob] = [await atTheBoard(server, 'ann'), await atTheBoard(server, 'bob')];
  const [newest] = await ann.reads();
  server.clock.advance(6 * HOUR);
  // Six hours hold 18 spans of 20 minutes with at most one post each. Some may stay empty, as when
  // the author has posted too recently, hence the lower bound.
  expect((await ann.reads(newest!.timestamps)).length).toBeGreaterThan(12);

  const { id } = putInGuild(server, ann.uid, { job: 'chief', size: 1, joinLimit: EJoinLimit.NOT_ALLOWED });
  // Words up to 4 are those of seekers. Eleven posts are one more than a guild may answer in a
  // day.
  const seekers = (await ann.reads()).filter(({ wordsId }) => wordsId[0]! <= 4).slice(0, 11);
  const codes: number[] = [];
  for (const [at, { uid, OfferId }] of seekers.entries()) {
    // Scripting the habit replaces chance: the first four accept and the others don't.
    server.town.script({ uid, habits: { takesInvitation: at < 4 } });
    codes.push(await ann.invites(OfferId));
  }
  expect(codes).toEqual([...Array(10).fill(Invite.Success), Invite.TooMany]);

  await bob.posts(0, 4);
  // Residents act after at most 90 seconds, both to answer Ann and to invite Bob.
  server.clock.advance(2 * MINUTE);
  // Ann and the four who accepted.
  expect(server.guilds.get(id)!.members).toHaveLength(5);
  const { mailId } = server.mail.of(bob.uid).find(({ mailType }) => mailType === MailType.PlanetInvite)!;
  const { planetId } = (await bob.opensMail(mailId))!;
  expect(server.admissions.join(bob.uid, planetId).joinStatus).toBe(JoinPlanetAck.JoinStatus.Joined);
});
