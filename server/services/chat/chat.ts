import {
  ChatUserCommonInfo,
  type EChatChannelT,
  JoinChatType,
  JoinChatTypeAck,
  QuitChatType,
  QuitChatTypeAck,
} from '#messages/chat';
import { Dice } from '../../frame/dice';
import type { Frame } from '../../frame/frame';
import type { Connection } from '../../frame/sockets/connection';
import type { Sockets } from '../../frame/sockets/sockets';
import type { Table } from '../../frame/store';
import type { Town } from '../town/town';

export interface ChannelRules {
  /** Who may join; without it everybody. */
  admits?(uid: string): boolean;
  /** Up to when a player has read, in ms. */
  seenTime?(uid: string): number;
  /** Hears each join that is granted, before it is answered. */
  onJoin?(uid: string): void;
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

  /** To a player who isn't in the channel it goes nowhere. */
  push(uid: string, message: object, except?: Connection): void {
    for (const each of this.connections) if (each.uid === uid && each !== except) each.send(message);
  }

  pushToAll(message: object): void {
    this.sockets.pushToGroup(this.group, message);
  }
}

/** How many borders there are for heads. One resident in five wears one. */
const HEAD_BORDERS = 4;

/** The chat route, which several features serve: each opens its channel here, and answers its own messages. */
export class Chat {
  private readonly channels = new Map<EChatChannelT, Channel>();
  private readonly stamps: Table<number>;

  constructor(
    private readonly frame: Pick<Frame, 'sockets' | 'store' | 'clock'>,
    private readonly town: Town,
  ) {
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

  /** The time of a new message in ms, which no other has: clients tell messages apart by it. */
  stamp(): number {
    return this.stamps.update('last', (last = 0) => Math.max(this.frame.clock.now, last + 1));
  }

  /** What a chat shows of somebody, real or resident. */
  user(uid: string): ChatUserCommonInfo {
    const profile = this.town.profile(uid);
    if (!profile) return new ChatUserCommonInfo({ UserId: uid });
    const { fid, nickName, avatar, area, gender, isResident } = profile;
    const dice = new Dice('head border', uid);
    return new ChatUserCommonInfo({
      UserId: uid,
      fid,
      Name: nickName || `咪波咪波${fid.slice(-4)}`,
      Avatar: avatar,
      adCode: area === '0' ? '' : area,
      gender,
      headBorder: isResident && dice.chance(1 / 5) ? dice.between(1, HEAD_BORDERS) : 0,
    });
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
