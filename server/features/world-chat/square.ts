import { ChatMsgInfo, CS2C_GetHistoryWorldChatMsgAck, EChatChannelT, EChatMsgT } from '#messages/chat';
import { SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import type { Channel } from '../../services/chat/chat';
import { Conversations, type Line } from '../../services/chat/conversations';
import { phrases } from '../../services/chat/small-talk';
import type { Services } from '../../services/services';

/** Its `sendTime` is in seconds, and `index` counts within that second. */
interface WorldLine extends Line {
  index: number;
}

/** None of them names a time of day: they may be said at any. */
const worldLines = phrases('world-lines');

const ALL = 'world';
const PAGE = 30;
/** In seconds. A resident speaks in the first half of each turn: every 20 to 60 s. */
const TURN = 40;
/** How many turns are made up for when nobody has listened. */
const PAST = 200;
/** Shares no divisor with the number of lines, so that all are said before one comes again. */
const STRIDE = 67;

const secondOf = (turn: number): number => turn * TURN + new Dice('world turn', turn).between(0, TURN / 2);

/** The one room that all share. Residents talk there all the time, but it is written down only when somebody comes. */
export class Square {
  private readonly lines: Conversations<WorldLine>;
  private readonly turns: Table<number>;
  private readonly channel: Channel;

  constructor(private readonly services: Pick<Services, 'store' | 'clock' | 'timers' | 'chat' | 'cards' | 'town'>) {
    this.lines = new Conversations(services.store, 'worldChat', PAGE);
    this.turns = services.store.table('worldChatTurns');
    this.channel = services.chat.open(EChatChannelT.World, {
      onJoin: () => this.listen(),
      post: (uid, content) => this.post(uid, content),
    });
  }

  post(from: string, content: string): void {
    this.catchUp();
    this.add([{ from, content, sendTime: this.services.clock.seconds }]);
  }

  /** The page before a message; for the time 0 the newest. */
  page({ sendTime, index }: Pick<WorldLine, 'sendTime' | 'index'>): CS2C_GetHistoryWorldChatMsgAck {
    const isBefore = (line: WorldLine) => sendTime === 0 || (line.sendTime - sendTime || line.index - index) < 0;
    return this.ackOf(this.lines.page(ALL, isBefore));
  }

  /** Lets residents speak on time, for as long as anybody is in the channel. */
  private listen(): void {
    const { timers } = this.services;
    timers.cancel(this);
    timers.at(secondOf(this.catchUp()) * SECOND, this, () => this.channel.connections.length > 0 && this.listen());
  }

  /** Writes down what residents have said by now, and gives the next turn. */
  private catchUp(): number {
    const { seconds } = this.services.clock;
    let turn = Math.max(this.turns.get('next') ?? 0, Math.floor(seconds / TURN) - PAST);
    const said: Line[] = [];
    for (; secondOf(turn) <= seconds; turn++) said.push(...this.saidIn(turn));
    this.turns.set('next', turn);
    this.add(said);
    return turn;
  }

  private saidIn(turn: number): Line[] {
    const { town } = this.services;
    const speaker = new Dice('world speaker', turn).pick(town.residents);
    if (!speaker || !town.habit(speaker.uid, 'chats', turn, () => true)) return [];
    return [{ from: speaker.uid, content: worldLines[(turn * STRIDE) % worldLines.length]!, sendTime: secondOf(turn) }];
  }

  private add(said: readonly Line[]): void {
    let last = this.lines.of(ALL).at(-1);
    const lines = said.map((line) => {
      // Also when the clock was set back, each line comes after the last.
      const sendTime = Math.max(line.sendTime, last?.sendTime ?? 0);
      last = { ...line, sendTime, index: last?.sendTime === sendTime ? last.index + 1 : 0 };
      return last;
    });
    this.lines.add(ALL, ...lines);
    if (this.channel.connections.length > 0) for (const line of lines) this.channel.pushToAll(this.ackOf([line]));
  }

  private ackOf(lines: readonly WorldLine[]): CS2C_GetHistoryWorldChatMsgAck {
    const kind = { chatType: EChatChannelT.World, msgType: EChatMsgT.TextMsg };
    const msgs = lines.map(
      ({ from, ...line }) => new ChatMsgInfo({ ...kind, ...line, fromUser: this.services.cards.inChat(from) }),
    );
    return new CS2C_GetHistoryWorldChatMsgAck({ code: CS2C_GetHistoryWorldChatMsgAck.AckCode.Success, msgs });
  }
}
