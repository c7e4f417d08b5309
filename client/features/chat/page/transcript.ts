import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { Component, type Node } from '#engine';
import { type ChatMsgInfo, SendChatMsgAck } from '#messages/chat';
import type { FlatList } from '#ui/chat/flat-list';
import { sentBefore } from '../messages';

/** What a page tells its transcript about a conversation. */
interface Talk {
  /** All its messages that have been loaded, the oldest first. */
  stored(): readonly ChatMsgInfo[];
  reqHistory(): void;
  markSeen(): void;
  /** Undefined for kinds of messages without a view. */
  createItem(msg: ChatMsgInfo): Node | undefined;
}

/** How many messages one step upward adds, and how many are shown at most. */
const EACH_REQ_CHAT_ITEMS_AMOUNT = 20;
const MOST = 100;

const { Fail, NoPermission, ChatTooFast, Sensitive } = SendChatMsgAck.AckCode;
const refusals: Record<number, string> = {
  [Fail]: '发送失败',
  [NoPermission]: '发送失败，无权限',
  [ChatTooFast]: '发送失败，聊天太快',
  [Sensitive]: '发言违规',
};

/** Tells why a message wasn't sent. */
export function tellRefusal(code: number): void {
  if (refusals[code]) tell(refusals[code]);
}

/** Shows a conversation in a list: new messages at its end, and older ones when the player scrolls to its top. */
export class Transcript extends Component {
  list!: FlatList;
  /** Shows when the conversation has loaded and is empty. */
  blank: Node | null = null;
  /** The messages that are shown, the oldest first. */
  curChatItemsArray: readonly ChatMsgInfo[] = [];
  /** The server has no older messages. */
  canNotReqHistoryChatItems = false;

  private talk: Talk | null = null;

  /** Loaded messages that aren't shown yet, because they are older. */
  get older(): readonly ChatMsgInfo[] {
    return sentBefore(this.talk?.stored() ?? [], this.curChatItemsArray[0]?.sendTime ?? 0);
  }

  /** Shows another conversation, beginning with an empty list. */
  follow(talk: Talk): void {
    this.talk = talk;
    this.curChatItemsArray = [];
    this.canNotReqHistoryChatItems = false;
    this.list.clear();
  }

  /** Shows one more step of older messages; in an empty list those are the newest. */
  pushChatItems(): void {
    const shown = this.curChatItemsArray;
    const room = Math.min(EACH_REQ_CHAT_ITEMS_AMOUNT, MOST - shown.length);
    const msgs = room > 0 ? this.older.slice(-room) : [];
    this.curChatItemsArray = [...msgs, ...shown];
    this.list.prepend(this.itemsOf(msgs));
    if (shown.length === 0) this.list.scrollToBottom();
    if (this.blank) this.blank.active = this.curChatItemsArray.length === 0;
    this.talk?.markSeen();
  }

  /** Shows new messages: at the end, or after a drop also between the others. False if there are none. */
  showNewer(): boolean {
    const shown = this.curChatItemsArray;
    const all = this.talk?.stored().slice(shown.length > 0 ? this.older.length : 0) ?? [];
    const goesOn = shown.every((msg, index) => msg === all[index]);
    if (all.length === 0 || (goesOn && all.length === shown.length)) return false;
    if (shown.length === 0) {
      this.pushChatItems();
      return true;
    }
    if (!goesOn) {
      // After a new connection only the newest page is loaded, so older ones can be fetched again.
      this.canNotReqHistoryChatItems = false;
      this.list.clear();
    }
    this.curChatItemsArray = all;
    this.list.append(this.itemsOf(goesOn ? all.slice(shown.length) : all));
    this.list.scrollToBottom(goesOn ? 0.2 : 0);
    this.talk?.markSeen();
    return true;
  }

  protected override onLoad(): void {
    this.list.scroll.events.on('top', this.onScrollViewToTop, this);
  }

  private onScrollViewToTop(): void {
    if (this.curChatItemsArray.length >= MOST) Log.Info('not need update');
    else if (this.older.length < EACH_REQ_CHAT_ITEMS_AMOUNT && !this.canNotReqHistoryChatItems) this.talk?.reqHistory();
    else if (this.older.length > 0) this.pushChatItems();
  }

  private itemsOf(msgs: readonly ChatMsgInfo[]): Node[] {
    return msgs.flatMap((msg) => this.talk?.createItem(msg) ?? []);
  }
}
