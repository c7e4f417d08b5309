import {
  C2FS_GetNotReadInfo,
  C2FS_SeenPrivateMsg,
  FS2C_GetNotReadInfo_Ack,
  FS2C_SeenPrivateMsg_Ack,
} from '#messages/friend';
import { type Answer, ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { ChatPrivateNotReadEvent, ChatPrivateSeenEvent } from './chat.api';

/** Unread messages of friends. The red dot follows the friend server's lists. New messages raise only the counts. */
export class PrivateUnread {
  private _chatPrivateNotReadMsg: { fid: string; count: number }[] = [];
  private _chatPrivateNotReadMsgMap = new Map<string, number>();
  private readonly lists = new UpToDate();
  /** By friend: up to when their messages were last read, whether a list has come since, and what tells the server. */
  private readonly readings = new Map<string, { seenTime: number; isListed(): boolean; tell(): Promise<void> }>();

  /** How many friends the server has listed. */
  getNotReadMsgCount(): number {
    return this._chatPrivateNotReadMsg.length;
  }

  countOf(fid: string): number {
    return this._chatPrivateNotReadMsgMap.get(fid) ?? 0;
  }

  get friends(): string[] {
    return [...this._chatPrivateNotReadMsgMap.keys()].filter((fid) => this.countOf(fid) > 0);
  }

  countOne(fid: string): void {
    // A list that is on its way may not count this message yet.
    this.lists.changed();
    this._chatPrivateNotReadMsgMap.set(fid, this.countOf(fid) + 1);
  }

  readonly getNotReadMsg = mustKnow(() =>
    this.lists.ask(
      () => ask('friend', new C2FS_GetNotReadInfo(), FS2C_GetNotReadInfo_Ack),
      ({ ack: { info } }) => {
        this._chatPrivateNotReadMsg = info;
        this._chatPrivateNotReadMsgMap = new Map(info.map(({ fid, count }) => [fid, count]));
        this.setPrivateChat();
        ChatPrivateNotReadEvent.emit();
      },
    ),
  );

  /** The player has read what a friend wrote. Tells the server until it has confirmed. */
  markSeen(fid: string, seenTime: number): void {
    const tell = this.readings.get(fid)?.tell ?? mustKnow(() => this.tellSeen(fid));
    this.readings.set(fid, { seenTime, isListed: this.lists.watch(), tell });
    void tell();
    this._chatPrivateNotReadMsgMap.delete(fid);
    this._chatPrivateNotReadMsg = this._chatPrivateNotReadMsg.filter((entry) => entry.fid !== fid);
    this.setPrivateChat();
    ChatPrivateSeenEvent.emit(fid);
  }

  private async tellSeen(fid: string): Promise<Answer<FS2C_SeenPrivateMsg_Ack>> {
    const { seenTime, isListed } = this.readings.get(fid)!;
    const answer = await ask('friend', new C2FS_SeenPrivateMsg({ fid, seenTime }), FS2C_SeenPrivateMsg_Ack);
    // A list that is on its way, or has come meanwhile, may still count these messages.
    this.lists.changed();
    if (isListed()) void this.getNotReadMsg();
    return answer;
  }

  private setPrivateChat(): void {
    RedDotManager.instance.setRedDotCount('game,menu,friend,friendMessage', this.getNotReadMsgCount());
  }
}
