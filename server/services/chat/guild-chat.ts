import { ChatMsgInfo, EChatChannelT, EChatMsgT, SendChatMsgAck } from '#messages/chat';
import { ChatSubType } from '#schema/chat';
import { SECOND } from '#schema/times';
import type { Store, Table } from '../../frame/store';
import type { Cards } from '../cards';
import { type Guild, memberOf } from '../guilds/guild';
import type { Guilds } from '../guilds/guilds';
import type { Channel, Chat } from './chat';
import { Conversations, type Line } from './conversations';

interface GuildLine extends Line {
  msgType: EChatMsgT;
  subType?: ChatSubType;
  /** The member who gave the card for which this line asks. */
  to?: string;
}

/** What the members of each guild have said. Members who are in the channel hear it at once. */
export class GuildChat {
  private readonly conversations: Conversations<GuildLine>;
  private readonly seenTimes: Table<number>;
  private readonly channel: Channel;

  constructor(
    store: Store,
    private readonly chat: Chat,
    private readonly guilds: Guilds,
    private readonly cards: Cards,
  ) {
    this.conversations = new Conversations(store, 'guildChats');
    this.seenTimes = store.table('guildChatsSeen');
    this.channel = chat.open(EChatChannelT.Planet, {
      admits: (uid) => guilds.of(uid) !== undefined,
      seenTime: (uid) => this.seenTimes.get(uid) ?? 0,
      post: (uid, content) => this.say(uid, content),
    });
    guilds.on('join', (guild, from) => {
      this.post(guild, { from, content: '', msgType: EChatMsgT.SystemMsg, subType: ChatSubType.JoinPlanet });
    });
    guilds.on('leave', ({ id, members }) => members.length === 0 && this.clear(id));
  }

  /** The oldest first. */
  of(id: string): GuildLine[] {
    return this.conversations.of(id);
  }

  /** Members can't read what was said before they joined: anybody may walk into an open guild. */
  page(guild: Guild, uid: string, before: number): ChatMsgInfo[] {
    const since = memberOf(guild, uid)!.joined * SECOND;
    const lines = this.conversations.before(guild.id, before).filter(({ sendTime }) => sendTime >= since);
    return lines.map((line) => this.messageOf(line));
  }

  /** Writes a text, or with a `subType` a link. Does nothing for somebody without a guild. */
  say(from: string, content: string, subType?: ChatSubType): GuildLine | undefined {
    const guild = this.guilds.of(from);
    return (
      guild && this.post(guild, { from, content, subType, msgType: subType ? EChatMsgT.LinkMsg : EChatMsgT.TextMsg })
    );
  }

  /** A member has given the card that a line asks for. */
  answer(ask: GuildLine, giver: string): void {
    const guild = this.guilds.of(giver)!;
    const line = { ...ask, to: giver };
    this.conversations.replace(guild.id, line);
    this.tell(guild, line);
  }

  markSeen(uid: string, time: number): void {
    this.seenTimes.update(uid, (seen = 0) => Math.max(seen, Math.min(time, this.chat.now)));
  }

  clear(id: string): void {
    this.conversations.delete(id);
  }

  private post(guild: Guild, said: Omit<GuildLine, 'sendTime'>): GuildLine {
    const line = { ...said, sendTime: this.chat.stamp() };
    this.conversations.add(guild.id, line);
    this.tell(guild, line);
    return line;
  }

  private tell(guild: Guild, line: GuildLine): void {
    for (const connection of this.channel.connections) {
      if (!memberOf(guild, connection.uid)) continue;
      connection.send(new SendChatMsgAck({ code: SendChatMsgAck.AckCode.Success, msg: this.messageOf(line) }));
    }
  }

  private messageOf({ from, to, ...line }: GuildLine): ChatMsgInfo {
    const users = { fromUser: this.cards.inChat(from), toUser: to ? this.cards.inChat(to) : undefined };
    return new ChatMsgInfo({ chatType: EChatChannelT.Planet, ...line, ...users, toUid: to });
  }
}
