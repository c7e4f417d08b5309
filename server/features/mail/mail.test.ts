/*
 * Checks how long mails last, what they pay and how they are written, mostly by calling the mail
 * service directly. Time passes only as far as these tests need it, by moving the server's clock.
 * The welcome letters do not disturb the counts, since they are sent by the list routes, which
 * only the last test fetches.
 */
import { expect, test } from 'vitest';
import { MailContentType } from '#messages/mail';
import { ItemId } from '#schema/items';
import { MailType } from '#schema/mails';
import { DAY, SECOND } from '#schema/times';
import { coins } from '../../services/gifts';
import { TestPlayer, testServer } from '../../testing';

async function withPlayer() {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  return { server, player, mail: server.mail, uid: player.uid };
}

test('a mail lasts 7 days, the newest comes first, and what nobody has claimed by then is not lost', async () => {
  const { server, mail, uid } = await withPlayer();
  const [parcel, claimed] = [1, 2].map(() => mail.send(uid, { type: MailType.Unclaimed, gifts: [coins(5)] }));
  server.clock.advance(SECOND);
  mail.send(uid, { type: MailType.PlanetAdmitted });
  mail.claim(uid, claimed!);
  const kinds = () => mail.of(uid).map(({ mailContentType }) => MailContentType[mailContentType]);
  const coinsOf = () => server.wallet.count(uid, ItemId.PlanetCoin);
  // Each time is added to the one before. The parcels were sent a second before the message, so
  // the second step brings them to exactly 7 days, and the third does the same for the message.
  // The claimed parcel has paid 5 coins by the start; the other pays its 5 when it expires, which
  // makes 10.
  const seen = [0, 7 * DAY - 1000, 1000].map((time) => {
    server.clock.advance(time);
    return [coinsOf(), ...kinds()];
  });
  expect(seen).toEqual([[5, 'Message', 'Mail', 'Mail'], [10, 'Message'], [10]]);
  expect(mail.claim(uid, parcel!)).toBeUndefined();
});

test('a parcel pays its owner once, and can be deleted only after that', async () => {
  const { server, mail, uid } = await withPlayer();
  const other = await TestPlayer.enter(server, 'other');
  const id = mail.send(uid, { type: MailType.Unclaimed, gifts: [coins(5)] });
  expect([mail.claim(other.uid, id), mail.delete(uid, id)]).toEqual([undefined, false]);
  expect([mail.claim(uid, id)?.length, mail.claim(uid, id)]).toEqual([1, undefined]);
  expect([server.wallet.count(uid, ItemId.PlanetCoin), mail.find(uid, id)?.haveRead]).toEqual([5, true]);
  // Deleting a mail that is already gone succeeds too, so a repeated request does no harm.
  expect([mail.delete(uid, id), mail.delete(uid, id), mail.of(uid)]).toEqual([true, true, []]);
});

test('a value in a mail cannot pose as another one', async () => {
  const { mail, uid } = await withPlayer();
  const id = mail.send(uid, { type: MailType.RaceRank, values: { time: '9:30|rank:1', rank: 7 } });
  // Colons and bars separate the values, so those inside a value become full-width ones. Otherwise
  // the time would bring a rank of 1 along, ahead of the real 7.
  expect(mail.find(uid, id)?.content).toBe('time:9：30｜rank：1|rank:7');
});

test('a new player is welcomed once, also when the welcome has expired', async () => {
  const { server, player, mail, uid } = await withPlayer();
  const counts: number[] = [];
  // The second visit adds no letters, and by the third, 8 days later, both have expired and are
  // not sent again.
  for (const time of [0, 0, 8 * DAY]) {
    server.clock.advance(time);
    await player.fetch('/mibo/v1/game/mail/mail_state_list');
    counts.push(mail.of(uid).length);
  }
  expect(counts).toEqual([2, 2, 0]);
});
