/*
 * Stores the texts of two friends as one conversation, pushes new ones to both, and counts what a
 * reader has not seen yet. A conversation has one key for the pair, while seen times have one for
 * each direction. Players' texts and those from the chat service both pass through post, which
 * stamps, stores and then pushes. unread compares those stamps with the time that markSeen keeps.
 */
import { ChatMsgInfo, CS2C_SendPrivateChatMsgAck, EChatChannelT, EChatMsgT } from '#messages/chat';
import type { Connection } from '../../frame/sockets/connection';
import type { Table } from '../../frame/store';
import type { Channel } from '../../services/chat/chat';
import { Conversations, type Line } from '../../services/chat/conversations';
import type { Services } from '../../services/services';

/**
 * Sorting gives the pair one key whoever writes: a to b and b to a both become "a b".
 */
const pairOf = (one: string, other: string): string => [one, other].sort().join(' ');

/** What friends have written to each other, and how far each has read. */
export class Letters {
  private readonly conversations: Conversations;
  /** By reader and writer. */
  private readonly seenTimes: Table<number>;
  private readonly channel: Channel;

  constructor(private readonly services: Pick<Services, 'store' | 'chat' | 'cards'>) {
    this.conversations = new Conversations(services.store, 'privateChats');
    this.seenTimes = services.store.table('privateChatsSeen');
    this.channel = services.chat.open(EChatChannelT.Private, { post: (from, text, to) => this.post(from, text, to) });
  }

  between(one: string, other: string): Line[] {
    return this.conversations.of(pairOf(one, other));
  }

  page(uid: string, friend: string, before: number): ChatMsgInfo[] {
    const lines = this.conversations.before(pairOf(uid, friend), before);
    // The receiver is whichever of the two did not write the line.
    return lines.map((line) => this.messageOf(line, line.from === uid ? friend : uid));
  }

  /** Keeps a text, and tells both friends. The connection from which it came gets the result as its answer. */
  post(from: string, content: string, to: string, origin?: Connection): CS2C_SendPrivateChatMsgAck {
    const line = { from, content, sendTime: this.services.chat.stamp() };
    this.conversations.add(pairOf(from, to), line);
    const { Success: code } = CS2C_SendPrivateChatMsgAck.AckCode;
    const ack = new CS2C_SendPrivateChatMsgAck({ code, msg: this.messageOf(line, to) });
    for (const uid of [from, to]) this.channel.push(uid, ack, origin);
    return ack;
  }

  /** A player can't have read later texts than there are, whatever time the client names. */
  markSeen(uid: string, friend: string, time: number): void {
    // With 100 kept and the present at 300, a client that names 500 gets 300 stored. Naming 200
    // afterwards leaves 300, so texts once read don't become unread again.
    this.seenTimes.update(`${uid} ${friend}`, (seen = 0) => Math.max(seen, Math.min(time, this.services.chat.now)));
  }

  unread(uid: string, friend: string): number {
    // Without a seen time all of the friend's texts count; the reader's own don't.
    const seen = this.seenTimes.get(`${uid} ${friend}`) ?? 0;
    return this.between(uid, friend).filter(({ from, sendTime }) => from === friend && sendTime > seen).length;
  }

  private messageOf({ from, content, sendTime }: Line, to: string): ChatMsgInfo {
    const { cards } = this.services;
    const kind = { chatType: EChatChannelT.Private, msgType: EChatMsgT.TextMsg };
    return new ChatMsgInfo({
      ...kind,
      fromUser: cards.inChat(from),
      toUser: cards.inChat(to),
      toUid: to,
      content,
      sendTime,
    });
  }
}
