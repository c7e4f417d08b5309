import { DateManager } from '#core/time/date-manager';
import type { ChatMsgInfo } from '#messages/chat';
import { isOwn } from './own-message';

/** A text that got no answer may have been posted all the same. This keeps players from posting it twice. */
export class LostText {
  private lost: { content: string; after: number } | undefined;

  /** @param second 1 when the chat's `sendTime` is in seconds, 1000 when it is in milliseconds. */
  constructor(private readonly second: 1 | 1000) {}

  /**
   * Call it before a text is sent. It returns a function to call when no answer comes. It returns undefined when the
   * text must not be sent, because it is the lost one and is among the messages by now.
   */
  send(content: string, messages: readonly ChatMsgInfo[]): (() => void) | undefined {
    const lost = this.lost?.content === content ? this.lost : undefined;
    this.lost = undefined;
    const own = messages.filter(isOwn);
    if (lost && own.some((msg) => msg.content === content && msg.sendTime > lost.after)) return undefined;
    // Messages from before don't count, also when the history loads late. The client's clock may be off by a second.
    const after = Math.max((DateManager.instance.serverSeconds - 1) * this.second, own.at(-1)?.sendTime ?? 0);
    return () => {
      this.lost = lost ?? { content, after };
    };
  }
}
