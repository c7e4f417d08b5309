import { type EChatChannelT, JoinChatType, JoinChatTypeAck, QuitChatType, QuitChatTypeAck } from '#messages/chat';
import type { Frame } from '../../frame/frame';
import type { Connection } from '../../frame/sockets/connection';
import type { Sockets } from '../../frame/sockets/sockets';
import type { Table } from '../../frame/store';

interface ChannelRules {
  /** Who may join; without it everybody. */
  admits?(uid: string): boolean;
  /** Up to when a player has read, in ms. */
  seenTime?(uid: string): number;
  /** Hears each join that is granted, before it is answered. */
  onJoin?(uid: string): void;
  /** Keeps a text and passes it on: see `say`. */
  post?(uid: string, content: string, to: string): unknown;
}

/** Those connections of the chat route that have joined one channel. */
export class Channel {
  constructor(
    readonly group: string,
    readonly rules: ChannelRules,
    private readonly sockets: Sockets,
  ) {}

  get connections(): Connection[] {
    return this.sockets.members(this.group);
  }

  /** Does nothing for players who aren't in the channel. */
  push(uid: string, message: object, except?: Connection): void {
    for (const each of this.connections) if (each.uid === uid && each !== except) each.send(message);
  }

  pushToAll(message: object): void {
    this.sockets.pushToGroup(this.group, message);
  }
}

/** The chat route, which several features serve: each opens its channel here, and answers its own messages. */
export class Chat {
  readonly channels = new Map<EChatChannelT, Channel>();
  private readonly stamps: Table<number>;

  constructor(private readonly frame: Pick<Frame, 'sockets' | 'store' | 'clock'>) {
    this.stamps = frame.store.table('chatStamps');
    frame.sockets.on('chat', JoinChatType, ({ chatType }, connection) => this.join(chatType, connection));
    frame.sockets.on('chat', QuitChatType, ({ chatType }, connection) => {
      const channel = this.channels.get(chatType);
      if (channel) connection.leave(channel.group);
      return new QuitChatTypeAck({ code: QuitChatTypeAck.AckCode[channel ? 'Success' : 'Fail'] });
    });
  }

  /** No message so far has a later time than this. */
  get now(): number {
    return Math.max(this.frame.clock.now, this.stamps.get('last') ?? 0);
  }

  /** Lets players join a channel. */
  open(chatType: EChatChannelT, rules: ChannelRules = {}): Channel {
    if (this.channels.has(chatType)) throw new Error(`Two features have the chat channel ${chatType}.`);
    const channel = new Channel(`chat/${chatType}`, rules, this.frame.sockets);
    this.channels.set(chatType, channel);
    return channel;
  }

  /** The time of a new message, in ms. No other message has it, because clients tell messages apart by their times. */
  stamp(): number {
    return this.stamps.update('last', (last = 0) => Math.max(this.frame.clock.now, last + 1));
  }

  /** For tests and scenes: anybody says something, whatever the limits. `to` is the friend in a private chat. */
  say(chatType: EChatChannelT, uid: string, content: string, to = ''): void {
    this.frame.store.transaction(() => this.channels.get(chatType)?.rules.post?.(uid, content, to));
  }

  private join(chatType: EChatChannelT, connection: Connection): JoinChatTypeAck {
    const { Success, Fail } = JoinChatTypeAck.AckCode;
    const { uid } = connection;
    const channel = this.channels.get(chatType);
    if (!channel || channel.rules.admits?.(uid) === false) return new JoinChatTypeAck({ code: Fail, chatType });
    channel.rules.onJoin?.(uid);
    connection.join(channel.group);
    return new JoinChatTypeAck({ code: Success, chatType, seenTime: channel.rules.seenTime?.(uid) ?? 0 });
  }
}
