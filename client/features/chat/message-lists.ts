import type { ChatMsgInfo } from '#messages/chat';

/** Lists of messages by channel or by friend, each in the order of time and with no message twice. */
export class MessageLists<Key> {
  private readonly lists = new Map<Key, ChatMsgInfo[]>();
  /** The lists that may lack messages after a drop, with the time of their last message before it. */
  readonly gaps = new Map<Key, number>();

  constructor(private readonly areSame: (one: ChatMsgInfo, other: ChatMsgInfo) => boolean) {}

  get(key: Key): readonly ChatMsgInfo[] {
    return this.lists.get(key) ?? [];
  }

  add(key: Key, msg: ChatMsgInfo): void {
    const list = this.lists.get(key) ?? [];
    if (list.some((held) => this.areSame(held, msg))) return;
    const later = list.findIndex(({ sendTime }) => sendTime > msg.sendTime);
    list.splice(later < 0 ? list.length : later, 0, msg);
    this.lists.set(key, list);
  }

  /** Each list may lack messages since its last one. A gap that is still open keeps its beginning. */
  markGaps(): void {
    for (const [key, list] of this.lists) if (!this.gaps.has(key)) this.gaps.set(key, list.at(-1)!.sendTime);
  }

  /** Fetches pages from the newest back to the gap's beginning. When a page doesn't come, the gap stays open. */
  async closeGap(key: Key, fetchPage: (before: number) => Promise<readonly ChatMsgInfo[] | undefined>): Promise<void> {
    for (let before = 0; this.gaps.has(key); ) {
      const page = await fetchPage(before);
      if (!page) return;
      before = Math.min(...page.map(({ sendTime }) => sendTime));
      if (page.length === 0 || before <= (this.gaps.get(key) ?? before)) this.gaps.delete(key);
    }
  }

  delete(key: Key): void {
    this.lists.delete(key);
    this.gaps.delete(key);
  }

  clear(): void {
    this.lists.clear();
    this.gaps.clear();
  }
}
