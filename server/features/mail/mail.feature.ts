/*
 * Serves a player's mailbox over HTTP: two lists, and one route for each act on a single mail. The
 * mail service holds the mails and decides whether an act succeeds; the only thing kept here is
 * who has been welcomed. The welcome is sent when a list is first asked for.
 */
import {
  ExtractedAward,
  ExtractedAwardAck,
  GetMailListAck,
  GetMailStateListAck,
  MailStateData,
  MarkDeleted,
  MarkDeletedAck,
  MarkRead,
  MarkReadAck,
} from '#messages/mail';
import { bytesOf, type MessageClass } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';
import { furniture, welcome } from './letters';

const PATH = '/mibo/v1/game/mail';

/** Players read, claim and delete what other features send them. */
export const mailbox: Feature = ({ routes, store, mail, extras }) => {
  const welcomed = store.table<true>('mail-welcomed');

  function mailOf(uid: string) {
    // The mark is kept apart from the letters, so that a player who has deleted them, or let them
    // expire, does not get them again.
    if (!welcomed.get(uid)) for (const letter of welcome) mail.send(uid, letter);
    welcomed.set(uid, true);
    return mail.of(uid);
  }

  function aboutOne(name: string, kind: MessageClass<{ mailId: string }>, answer: (uid: string, id: string) => object) {
    // The message gives only the mail's id. The owner is the uid of the request, so an id is
    // looked up among the sender's own mails.
    routes.post(`${PATH}/${name}`, ({ uid, body }) => bytesOf(answer(uid, decode(kind, bytesIn(body, 'info')).mailId)));
  }

  routes.get(`${PATH}/mail_list`, ({ uid }) => bytesOf(new GetMailListAck({ mailList: mailOf(uid) })));

  routes.get(`${PATH}/mail_state_list`, ({ uid }) => {
    const mailState = mailOf(uid).map(({ mailId, haveRead, extracted }) => {
      return new MailStateData({ mailId, haveRead, extracted });
    });
    return bytesOf(new GetMailStateListAck({ mailState }));
  });

  aboutOne('read_mail', MarkRead, (uid, id) => {
    return new MarkReadAck({ code: MarkReadAck.AckCode[mail.read(uid, id) ? 'Success' : 'Fail'] });
  });

  aboutOne('extracted_award', ExtractedAward, (uid, id) => {
    const items = mail.claim(uid, id);
    return new ExtractedAwardAck(items ? { Item: items } : { code: ExtractedAwardAck.AckCode.Fail });
  });

  aboutOne('delete_mail', MarkDeleted, (uid, id) => {
    return new MarkDeletedAck({ code: MarkDeletedAck.AckCode[mail.delete(uid, id) ? 'Success' : 'Fail'] });
  });

  extras.furnishes((uid) => {
    for (const { isDone, ...letter } of furniture) {
      const id = mail.send(uid, letter);
      // Claiming also marks a mail as read, so read is needed only where the claim gives nothing
      // back.
      if (isDone && !mail.claim(uid, id)) mail.read(uid, id);
    }
  });
};
