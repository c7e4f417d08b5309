/*
 * Connects the private chat requests to Letters, which keeps the texts, and to penFriends, which
 * lets residents write through the same Letters. Clients name a friend by fid, and town.find leads
 * from it to the uid under which the texts are kept. Sending and history run over sockets, while
 * seen times and unread counts come as friend messages.
 */
import {
  C2CS_GetHistoryPrivateChatMsg,
  C2CS_SendPrivateChatMsg,
  CS2C_GetHistoryPrivateChatMsgAck,
  CS2C_SendPrivateChatMsgAck,
  EChatMsgT,
} from '#messages/chat';
import {
  C2FS_GetNotReadInfo,
  C2FS_SeenPrivateMsg,
  FS2C_GetNotReadInfo_Ack,
  FS2C_SeenPrivateMsg_Ack,
} from '#messages/friend';
import { chatLengths } from '#schema/chat';
import { Manners } from '../../services/chat/conversations';
import type { Feature } from '../../services/feature';
import { Letters } from './letters';
import { penFriends } from './pen-friends';

/** Friends write to each other. */
export const privateChat: Feature = (services) => {
  const { sockets, messages, switches, town, friendships } = services;
  const letters = new Letters(services);
  const residents = penFriends(services, letters);
  const manners = new Manners(services, chatLengths.private);
  switches.add({ chat_private: true });

  sockets.on('chat', C2CS_SendPrivateChatMsg, ({ fid, content, msgType }, connection) => {
    const { uid } = connection;
    const refuse = (why: keyof typeof CS2C_SendPrivateChatMsgAck.AckCode & string) =>
      new CS2C_SendPrivateChatMsgAck({ code: CS2C_SendPrivateChatMsgAck.AckCode[why] });
    const friend = town.find('fid', fid);
    if (!friend || !friendships.are(uid, friend.uid)) return refuse('NoPermission');
    // An objection is the name of an AckCode, and none means that the text may be sent. Message
    // types other than plain text fail without a look at their content.
    const objection = msgType === EChatMsgT.TextMsg ? manners.check(uid, content) : 'Fail';
    if (objection) return refuse(objection);
    // This only schedules an answer, at least five seconds ahead, so the answer comes after the
    // text that is posted below.
    if (friend.isResident) residents.hears(friend.uid, uid, content);
    return letters.post(uid, content, friend.uid, connection);
  });

  sockets.on('chat', C2CS_GetHistoryPrivateChatMsg, ({ fid, sendTime }, { uid }) => {
    const { Success, Fail } = CS2C_GetHistoryPrivateChatMsgAck.AckCode;
    const friend = town.find('fid', fid);
    if (!friend) return new CS2C_GetHistoryPrivateChatMsgAck({ code: Fail });
    // Counts the whole conversation, while msgs holds one page of it from before sendTime.
    const maxNum = letters.between(uid, friend.uid).length;
    return new CS2C_GetHistoryPrivateChatMsgAck({
      code: Success,
      maxNum,
      msgs: letters.page(uid, friend.uid, sendTime),
    });
  });

  messages.on('friend', C2FS_SeenPrivateMsg, ({ fid, seenTime }, { uid }) => {
    const friend = town.find('fid', fid);
    if (friend) letters.markSeen(uid, friend.uid, seenTime);
    return new FS2C_SeenPrivateMsg_Ack({ code: FS2C_SeenPrivateMsg_Ack.AckCode[friend ? 'Success' : 'Fail'] });
  });

  messages.on('friend', C2FS_GetNotReadInfo, (_, { uid }) => {
    // The request for unread counts serves as the sign that the player is in the game. An opener
    // comes minutes later, so it isn't in this count.
    residents.noticed(uid);
    const info = friendships.of(uid).flatMap((friend) => {
      const count = letters.unread(uid, friend);
      return count > 0 ? { fid: town.profile(friend)?.fid, count } : [];
    });
    return new FS2C_GetNotReadInfo_Ack({ code: FS2C_GetNotReadInfo_Ack.AckCode.Success, info });
  });
};
