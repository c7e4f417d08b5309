/*
 * Runs the conversation with the friend that `init` receives. `init` ties the composer and the
 * transcript to that friend's `fid`, and `animAfter` starts the connection and asks to join the
 * private channel. A successful join leads to the request for the history, whose answer fills the
 * transcript. The spinner stays until the join is answered or refused, or until `CHAT_PATIENCE`
 * has run out.
 */
import { tell } from '#core/events/tell';
import { bringTypedLetters } from '#core/text/typed-letters';
import type { Label, Node } from '#engine';
import {
  CS2C_GetHistoryPrivateChatMsgAck,
  CS2C_SendPrivateChatMsgAck,
  EChatChannelT,
  JoinChatTypeAck,
} from '#messages/chat';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { CHAT_OFFLINE, CHAT_PATIENCE, ChatJoinedTypeEvent, ChatJoinRefusedEvent } from '#ui/connection/chat-connection';
import { UiDialogCloseable } from '#ui/dialog';
import { type ChatFriend, ChatHistoryPrivateMsgUpdateEvent, ChatPrivateUpdateEvent } from '../chat.api';
import { ChatDataMgr } from '../chat-data-mgr';
import { chatItemOf } from '../page/chat-item-views';
import type { Composer } from '../page/composer';
import { type Transcript, tellRefusal } from '../page/transcript';

/** The chat with one friend. Closing it doesn't quit the channel: the list of friends does that. */
export class DialogFriendPrivate extends UiDialogCloseable<ChatFriend> {
  nameLabel!: Label;
  atlasMgr!: HeadAtlasDialogBase;
  head!: Node;
  transcript!: Transcript;
  composer!: Composer;
  loadNode!: Node;

  private readonly chat = ChatDataMgr.instance;
  private userInfo!: ChatFriend;
  private isFirstReq = true;

  override init(friend: ChatFriend): void {
    const { fid, name, avatar } = friend;
    const chat = this.chat;
    this.userInfo = friend;
    this.isFirstReq = true;
    this.nameLabel.text = name;
    this.atlasMgr.setAvatar(this.head, avatar);
    this.loadNode.active = true;
    this.composer.onSend((text) => chat.reqSendPrivateChatMsg(fid, text));
    this.transcript.follow({
      stored: () => chat.getPrivateMsgList(fid),
      reqHistory: () => chat.reqHistoryPrivateMsgList(fid),
      markSeen: () => chat.reqSeenPrivateMsg(fid),
      createItem: (msg) => chatItemOf(msg)?.init(msg, this.atlasMgr, friend).node,
    });
  }

  override animAfter(): void {
    // The connection isn't awaited: the outcome of the join comes by event, or the timer ends the
    // wait.
    void this.chat.initNet();
    this.chat.reqJoinType(EChatChannelT.Private);
    this.scheduleOnce(this.giveUpLoading, CHAT_PATIENCE);
  }

  protected override onLoad(): void {
    bringTypedLetters();
    ChatJoinedTypeEvent.on(this.onChatJoinedTypeEvent, this);
    // Refusals of other channels arrive here too and must not end this wait.
    ChatJoinRefusedEvent.on((channel) => channel === EChatChannelT.Private && this.giveUpLoading(), this);
    ChatHistoryPrivateMsgUpdateEvent.on(this.onHistoryMsgArrive, this);
    ChatPrivateUpdateEvent.on(this.onNewMsgArrive, this);
  }

  private onChatJoinedTypeEvent(code: number): void {
    if (code === JoinChatTypeAck.AckCode.Success) this.chat.reqHistoryPrivateMsgList(this.userInfo.fid);
    this.endLoading();
  }

  /**
   * An answer without a `fid` counts as this friend's; one for another friend is dropped.
   */
  private onHistoryMsgArrive(code: number, maxNum: number, fid = this.userInfo.fid): void {
    if (code !== CS2C_GetHistoryPrivateChatMsgAck.AckCode.Success || fid !== this.userInfo.fid) return;
    const { transcript } = this;
    // Every successful join asks for the history again, so a later answer can hold messages newer
    // than the rows on show. Those go in before the older ones.
    if (!this.isFirstReq) transcript.showNewer();
    this.isFirstReq = false;
    transcript.pushChatItems();
    // If `maxNum` is 35, 20 stored messages leave paging open and 35 end it.
    transcript.canNotReqHistoryChatItems = this.chat.getPrivateMsgList(fid).length >= maxNum;
  }

  private onNewMsgArrive(code: number): void {
    if (code === CS2C_SendPrivateChatMsgAck.AckCode.Success) this.transcript.showNewer();
    else tellRefusal(code);
  }

  private endLoading(): void {
    this.unschedule(this.giveUpLoading);
    this.loadNode.active = false;
  }

  /**
   * An arrow field is one fixed function, so `unschedule` finds the callback that `scheduleOnce`
   * got. The timer is removed before the message, so a refused join isn't reported a second time.
   */
  private readonly giveUpLoading = (): void => {
    this.endLoading();
    tell(CHAT_OFFLINE);
  };
}
