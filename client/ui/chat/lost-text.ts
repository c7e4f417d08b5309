import { DateManager } from '#core/time/date-manager';
import type { ChatMsgInfo } from '#messages/chat';
import { isOwn } from './own-message';

/** A text that got no answer may have been posted all the same. Who sends it again then posts it once. */
export class LostText {
  private lost: { content: string; after: number } | undefined;

  /** @param second What a second is in the chat's `sendTime`. */
  constructor(private readonly second: 1 | 1000) {}

  /**
   * Begins to send a text, and gives what to call when no answer comes. Nothing when it is the lost one, and has come back
   * among the messages meanwhile.
   */
  send(content: string, messages: readonly ChatMsgInfo[]): (() => void) | undefined {
    const lost = this.lost?.content === content ? this.lost : undefined;
    this.lost = undefined;
    const own = messages.filter(isOwn);
    if (lost && own.some((msg) => msg.content === content && msg.sendTime > lost.after)) return undefined;
    // The history may not be here yet, and has older ones like it. The client's copy of the clock may be off a little.
    const after = Math.max((DateManager.instance.serverSeconds - 1) * this.second, own.at(-1)?.sendTime ?? 0);
    return () => {
      this.lost = lost ?? { content, after };
    };
  }
}
