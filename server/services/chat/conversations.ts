import { SECOND } from '#schema/times';
import type { Clock } from '../../frame/clock';
import type { Frame } from '../../frame/frame';
import type { Store, Table } from '../../frame/store';
import { hasRefusedWord } from '../words';

/** A message as it is kept. Its sender's name and face are looked up when it is sent out. */
export interface Line {
  from: string;
  content: string;
  sendTime: number;
}

const KEPT = 200;

/** Conversations, by key. Of each the last messages are kept, the oldest first. */
export class Conversations<Kept extends Line = Line> {
  private readonly table: Table<Kept[]>;

  constructor(
    store: Store,
    name: string,
    private readonly pageSize = 20,
  ) {
    this.table = store.table(name);
  }

  of(key: string): Kept[] {
    return this.table.get(key) ?? [];
  }

  add(key: string, ...lines: Kept[]): void {
    this.table.set(key, [...this.of(key), ...lines].slice(-KEPT));
  }

  /** Replaces the message that has the same time. */
  replace(key: string, line: Kept): void {
    this.table.set(
      key,
      this.of(key).map((each) => (each.sendTime === line.sendTime ? line : each)),
    );
  }

  /** The last page of the messages that are wanted. */
  page(key: string, isWanted: (line: Kept) => boolean): Kept[] {
    return this.of(key).filter(isWanted).slice(-this.pageSize);
  }

  /** The page before a time; for 0 the newest. */
  before(key: string, time: number): Kept[] {
    return this.page(key, ({ sendTime }) => time === 0 || sendTime < time);
  }

  delete(key: string): void {
    this.table.delete(key);
  }
}

/** Why a text is refused. The answers of all chats have a code of this name. */
type Objection = 'Fail' | 'ChatTooFast' | 'Sensitive';

/** What a chat asks of every text: its length, its words, and a pause since the writer's last one. */
export class Manners {
  private readonly clock: Clock;
  private readonly lastTimes: Table<number>;

  constructor(
    { store, clock }: Pick<Frame, 'store' | 'clock'>,
    private readonly maxLength: number,
    private readonly pause = SECOND,
  ) {
    this.clock = clock;
    this.lastTimes = store.memory();
  }

  /** Without an objection the text counts as written. */
  check(uid: string, content: string): Objection | undefined {
    const { elapsed } = this.clock;
    if (content === '' || content.length > this.maxLength) return 'Fail';
    if (elapsed - (this.lastTimes.get(uid) ?? Number.NEGATIVE_INFINITY) < this.pause) return 'ChatTooFast';
    if (hasRefusedWord(content)) return 'Sensitive';
    this.lastTimes.set(uid, elapsed);
    return undefined;
  }
}
