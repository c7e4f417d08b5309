import type { ChatMsgInfo } from '#messages/chat';

/** How many messages are shown at most, and how many are added in one frame. */
const MAX_COMMENT_COUNT = 99;
const FRAME_CREATE_COUNT = 10;

/** Negative when `a` comes first. Indexes start again from 0, so if they are `window` apart, the larger is first. */
export function compareMsg(a?: ChatMsgInfo, b?: ChatMsgInfo, window = 100): number {
  if (!a || !b) return 0;
  const steps = a.index - b.index;
  return a.sendTime - b.sendTime || (Math.abs(steps) < window ? steps : -steps);
}

/** Messages to add at one end of the list, the oldest first. `surplus` messages leave at its top for them. */
interface Group {
  msgs: ChatMsgInfo[];
  isNew: boolean;
  surplus: number;
}

/** Decides which world messages are shown: each once, in order and without a hole, in small groups. */
export class WorldChatFeed {
  /** The shown messages, the oldest first. */
  shown: ChatMsgInfo[] = [];
  /** Batches that wait for their turn. */
  private readonly _netCommentCache: (readonly ChatMsgInfo[])[] = [];
  /** After a drop: the messages since then, collected until they reach back to the shown ones. */
  private missed: ChatMsgInfo[] | null = null;

  get isFull(): boolean {
    return this.shown.length >= MAX_COMMENT_COUNT;
  }

  get isCatchingUp(): boolean {
    return this.missed !== null;
  }

  get hasWaiting(): boolean {
    return this._netCommentCache.length > 0;
  }

  /** The next page is the one before this message. Undefined for the newest page. */
  get oldest(): ChatMsgInfo | undefined {
    return (this.missed ?? this.shown)[0];
  }

  /** The channel was joined again, so there may be messages since the last one. */
  catchUp(): void {
    this.missed = this.shown.length > 0 ? [] : null;
  }

  /** Takes a page, or a new message. */
  receive(list: readonly ChatMsgInfo[]): void {
    if (!this.missed) {
      this._netCommentCache.push(list);
      return;
    }
    const { missed } = this;
    missed.push(...list.filter((msg) => missed.every((held) => compareMsg(msg, held) !== 0)));
    missed.sort(compareMsg);
    const hasHole =
      list.length > 0 && missed.length < MAX_COMMENT_COUNT && compareMsg(missed[0], this.shown.at(-1)) > 0;
    if (hasHole) return;
    this._netCommentCache.push(missed);
    this.missed = null;
  }

  /** The next group, which counts as shown from now on. */
  take(): Group | undefined {
    for (; this.hasWaiting; this._netCommentCache.shift()) {
      const { msgs, isNew } = this.nextOf(this._netCommentCache[0]!);
      if (msgs.length === 0) continue;
      const all = isNew ? [...this.shown, ...msgs] : [...msgs, ...this.shown];
      this.shown = all.slice(-MAX_COMMENT_COUNT);
      return { msgs, isNew, surplus: all.length - this.shown.length };
    }
    return undefined;
  }

  /** The messages of a batch that come right before or after the shown ones. */
  private nextOf(batch: readonly ChatMsgInfo[]): Omit<Group, 'surplus'> {
    const { shown } = this;
    if (shown.length === 0) return { msgs: batch.slice(-FRAME_CREATE_COUNT), isNew: true };
    const newer = batch.filter((msg) => compareMsg(msg, shown.at(-1)) > 0);
    if (newer.length > 0) return { msgs: newer.slice(0, FRAME_CREATE_COUNT), isNew: true };
    const room = Math.min(FRAME_CREATE_COUNT, MAX_COMMENT_COUNT - shown.length);
    const older = batch.filter((msg) => compareMsg(msg, shown[0]) < 0);
    return { msgs: room > 0 ? older.slice(-room) : [], isNew: false };
  }
}
