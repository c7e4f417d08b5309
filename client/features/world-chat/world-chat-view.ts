/*
 * Connects the world chat's list, input and send button to the manager and the feed. Pages and new
 * messages both arrive through onCommentUpdate, go into the feed, and leave it in groups that
 * onUpdate spreads over frames. History requests go out one at a time, guarded by _inReqHistory. A
 * sent text is not added here: it comes back from the server like any other message.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { throttlingRun } from '#core/calls';
import { tell } from '#core/events/tell';
import { Component, type Label, type Node } from '#engine';
import { type ChatMsgInfo, EChatChannelT } from '#messages/chat';
import { chatLengths } from '#schema/chat';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { EMPTY_TEXT, FADED } from '#ui/chat/chat-input';
import type { FlatList } from '#ui/chat/flat-list';
import { LostText } from '#ui/chat/lost-text';
import { isOwn } from '#ui/chat/own-message';
import { CHAT_OFFLINE, CHAT_PATIENCE } from '#ui/connection/chat-connection';
import type { UiButton } from '#ui/dialog';
import type { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { WorldChatCommentBaseItem } from './world-chat-comment-base-item';
import { WorldChatFeed } from './world-chat-feed';
import { TOO_FAST, WorldChatManager } from './world-chat-manager';

/** Frames without new items after each group, and seconds without sending after each text. */
const FRAME_CREATED_DELAY = 3;
const SEND_COOL_DOWN = 3;

/** Shows the latest world messages, fetches older ones at the top, and sends what the player writes. */
export class WorldChatView extends Component {
  view!: FlatList;
  fullCommentTip!: Node;
  atlas!: HeadAtlasDialogBase;
  selfCommentItem!: () => WorldChatCommentBaseItem;
  otherCommentItem!: () => WorldChatCommentBaseItem;
  commentInput!: EditBoxCtrl;
  commentSendBtn!: UiButton;
  commentSendText!: Label;
  loadingFlag!: Node;

  private readonly manager = WorldChatManager.instance;
  private readonly feed = new WorldChatFeed();
  /**
   * Frames still to wait before the next group. Set to 3, it reaches 0 in three updates, and the
   * fourth shows a group.
   */
  private _frameHasCreatedCount = 0;
  private _inReqHistory = false;
  private _inSending = false;
  private _sendCd = 0;
  private readonly lostText = new LostText(1);

  /** Ends the wait for the first messages, and tells the player that the chat is offline. */
  readonly giveUpLoading = (): void => {
    this.unschedule(this.giveUpLoading);
    this.loadingFlag.active = false;
    tell(CHAT_OFFLINE);
  };

  protected override onLoad(): void {
    const { msgEvent } = this.manager;
    this.view.piecesOf = (row) => row.get(WorldChatCommentBaseItem)!.pieces;
    this.view.scroll.events.on(
      'top',
      throttlingRun(() => this.onScrollToTop(), SECOND),
      this,
    );
    this.commentSendBtn.onClick(() => void this.onClickCommentBtn(), 0.5 * SECOND);
    this.commentInput.inputTxt.events.on('change', this.onTextChange, this);
    this.commentInput.bindCompleteCb(() => this.onTextChange());
    this.onTextChange();
    msgEvent.onCommentUpdate.on(this.onCommentUpdate, this);
    msgEvent.onJoinChatSuccess.on(this.onJoinChatSuccess, this);
    if (this.loadingFlag.active) this.scheduleOnce(this.giveUpLoading, CHAT_PATIENCE);
    // Does nothing while the line is still being opened; onJoinChatSuccess then asks for the first
    // page.
    void this.reqHistoryComment();
  }

  protected override onUpdate(seconds: number): void {
    if (this._sendCd > 0) this.coolDown(this._sendCd - seconds);
    if (this._frameHasCreatedCount > 0) this._frameHasCreatedCount--;
    else this.showNextGroup();
  }

  private onJoinChatSuccess(channel: EChatChannelT): void {
    if (channel !== EChatChannelT.World) return;
    // This must come before the request: it makes feed.oldest undefined, so the newest page is
    // asked for and not the one before the oldest shown message.
    this.feed.catchUp();
    void this.reqHistoryComment();
  }

  private onScrollToTop(): void {
    if (!this.feed.isFull) void this.reqHistoryComment();
  }

  private async reqHistoryComment(): Promise<void> {
    if (this._inReqHistory || !this.manager.inConnected) return;
    this._inReqHistory = true;
    // After a success the flag is left alone. onCommentUpdate clears it, and may have set it again
    // for the next page of a catch-up.
    if (!(await this.wait(this.manager.reqHistoryComment(this.feed.oldest)))) this._inReqHistory = false;
  }

  private onCommentUpdate(list?: ChatMsgInfo[]): void {
    const feed = this.feed;
    this._inReqHistory = false;
    this.loadingFlag.active = false;
    this.unschedule(this.giveUpLoading);
    if (!list) return;
    // Read before receive adds the list. A used-up batch stays queued until the next take, so this
    // is also false in the pause after its last group, and the pause is kept.
    const isNext = !feed.hasWaiting;
    feed.receive(list);
    // The page did not reach back to the shown messages yet, so the one before it is needed as
    // well.
    if (feed.isCatchingUp) void this.reqHistoryComment();
    else if (isNext) this.showNextGroup();
  }

  private showNextGroup(): void {
    const group = this.feed.take();
    if (!group) return;
    const { view, fullCommentTip } = this;
    // Read before the rows are added, since new rows below would change the answer.
    const follows = view.isAtBottom;
    // Equal lengths mean that nothing was shown before this group. The list then jumps to the
    // bottom instead of gliding.
    const isFirst = this.feed.shown.length === group.msgs.length;
    const rows = group.msgs.map((msg) => this.createComment(msg));
    if (group.isNew) view.append(rows);
    else view.prepend(rows);
    // With 99 shown and 2 new ones, surplus is 2 and the two top rows go.
    view.trim(group.surplus);
    fullCommentTip.active = this.feed.isFull;
    view.setHeadroom(fullCommentTip.active ? fullCommentTip.height : 0);
    if (group.isNew && follows) view.scrollToBottom(isFirst ? 0 : 0.2);
    this._frameHasCreatedCount = FRAME_CREATED_DELAY;
  }

  private createComment(msg: ChatMsgInfo): Node {
    const item = isOwn(msg) ? this.selfCommentItem() : this.otherCommentItem();
    item.init(msg, this.atlas);
    return item.node;
  }

  private async onClickCommentBtn(): Promise<void> {
    const content = this.commentInput.myString;
    if (this._inSending || this._sendCd > 0) tell(TOO_FAST);
    else if (content.length < 1) tell(EMPTY_TEXT);
    else if (content.length > chatLengths.world) tell('最多只能输入50个字哦~');
    else {
      this._inSending = true;
      // Without a lose function the text counts as sent and no request goes out, so a text whose
      // answer was lost isn't posted twice.
      const lose = this.lostText.send(content, this.feed.shown);
      const isSent = !lose || (await this.wait(this.manager.reqSendTextContent(content)));
      this._inSending = false;
      // The text stays in the input for another try, and no cool-down starts.
      if (!isSent) return lose?.();
      this.commentInput.myString = '';
      this.coolDown(SEND_COOL_DOWN);
      this.view.scrollToBottom(0.2);
      reportTACommon('world_chat');
    }
  }

  /**
   * Stops at exactly 0, which onTextChange compares with. The label rounds up: 2.98 seconds left
   * still reads 3s.
   */
  private coolDown(seconds: number): void {
    this._sendCd = Math.max(0, seconds);
    this.commentSendText.text = this._sendCd > 0 ? `${Math.ceil(this._sendCd)}s` : '发送';
    this.onTextChange();
  }

  /** A faded button still takes taps, and says what is wrong. */
  private onTextChange(): void {
    this.commentSendBtn.node.opacity = this._sendCd === 0 && this.commentInput.myString ? 255 : FADED;
  }
}
