/*
 * Shows the wish of one bottle with its comments, and lets the player like it and answer it.
 * `init` fills the paper and unrolls it; after that `_bottle` holds the state that likes, comments
 * and pushed updates change. New comments reach the paper through `addNewest`, which also asks for
 * a range that was skipped, while scrolling to the top asks for older ones; both requests share
 * `askFor`. A sent comment takes one of two paths, depending on whether the same words went out
 * before without an answer.
 */
import { tell } from '#core/events/tell';
import { getUserData } from '#core/save/save';
import type { Label, Node, ScrollView } from '#engine';
import type { WishBottleInfo } from '#messages/wish-bottle';
import { mustKnow } from '#net/must-know';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { EMPTY_TEXT, FADED } from '#ui/chat/chat-input';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { type Button, paintButton } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { fadeIn } from '#ui/motion';
import type { BottleFigure } from '../bottle-figure';
import type { BottlePaperData } from '../pop-config';
import { COMMENT_PAGE, WishingBottleManager } from '../wishing-bottle-manager';
import type { WishingBottleUserInfo } from '../wishing-bottle-user-info';
import type { BottleComments } from './bottle-comments';

const bottles = WishingBottleManager.instance;

/** The height of owner, wish and comments together, and of the owner alone. */
export const PAGE = 950;
export const HEADER = 106.6;

/** The paper of one bottle: its wish on ruled lines, and the comments on it. */
export class DialogWishingBottlePaper extends UiDialog<BottlePaperData> {
  mask!: Node;
  bottleSpine!: BottleFigure;
  /** Everything on the paper. */
  writing!: Node;
  userInfo!: WishingBottleUserInfo;
  mibo!: ScatteredSpineSetter;
  atlas!: HeadAtlasDialogBase;
  bottleText!: Label;
  /** The first ruled line; the others are copies. */
  bottleTextLine!: Node;
  paperView!: ScrollView;
  comments!: BottleComments;
  closeBtn!: UiButton;
  commentButtonArea!: Node;
  commentBtn!: UiButton;
  likeBtn!: Button;
  getAgainBtn!: UiButton;
  commentInputArea!: Node;
  closeCommentBtn!: UiButton;
  commentInput!: EditBoxCtrl;
  commentSendBtn!: UiButton;
  blockMask!: Node;

  private _bottle!: WishBottleInfo;
  private _inReqHistory = false;
  /** The last comment, if it got no answer, and the index of the newest comment before it. */
  private unheard: { words: string; last: number } | undefined;

  /**
   * Without a bottle, or without its owner's comment, the dialog closes at once and still calls
   * `closeCb`, so that the opener can tidy up as after a normal close.
   */
  override init({ bottle, isPop, againCb, closeCb }: BottlePaperData): void {
    const owner = bottle && bottles.getOwnerComment(bottle);
    if (!owner) {
      this.closeWith(closeCb);
      return;
    }
    this._bottle = bottle;
    this.closeBtn.onClick(() => this.closeWith(closeCb), SECOND);
    this.getAgainBtn.onClick(() => this.closeWith(againCb), SECOND);
    this.mask.active = this.bottleSpine.node.active = isPop;
    this.showInput(false);
    this.userInfo.setUid(owner.uid).setName(owner.name).setArea(owner.adCode).setAvatar(this.atlas, owner.avatar);
    this.setBottleText(owner.content);
    this.comments.setComments(bottle.comments);
    this.setLikeButton(bottle.isLiked, bottle.likeNum);
    this.mibo.wear(bottle.ownerSkinId, 'Jump4');
    void this.unroll(isPop);
  }

  protected override onLoad(): void {
    this.likeBtn.button.onClick(() => void this.like(), SECOND);
    this.commentBtn.onClick(() => this.showInput(true), SECOND);
    this.closeCommentBtn.onClick(() => this.showInput(false), SECOND);
    // This handler returns the promise of `sendComment` instead of dropping it with `void`, so the
    // button is able to tell when the sending has ended.
    this.commentSendBtn.onClick(() => this.sendComment(), SECOND, { single: true });
    this.commentInput.inputTxt.events.on('change', this.onTextChange, this);
    this.commentInput.bindCompleteCb(() => this.onTextChange());
    this.paperView.events.on('top', this.onScrollToTop, this);
    bottles.msgEvent.onSyncBottleInfo.on(this.onSyncBottleInfo, this);
  }

  private closeWith(then?: () => void): void {
    this.close();
    then?.();
  }

  /**
   * The writing stays invisible until the paper is open, and `blockMask` is active until then. If
   * `isPop` is false there is no animation to wait for, and the writing fades in at once.
   */
  private async unroll(isPop: boolean): Promise<void> {
    this.blockMask.active = true;
    this.writing.opacity = 0;
    if (isPop) await this.bottleSpine.playOnce('open_paper');
    fadeIn(this.writing, { seconds: 0.2 });
    this.blockMask.active = false;
  }

  /**
   * Draws a ruled line for each line of text, at least three copies, and gives the rest of the
   * page to the comments. With a line height of 50 and a text 230 high, `count` is 4: the copies
   * lie 50, 100, 150 and 200 below the first line, and the view gets 950 - 106.6 - 200 = 643.4.
   * The last copy is as wide as its parent and closes the block. The text must be set before the
   * height is read.
   */
  private setBottleText(words: string): void {
    const { bottleText, bottleTextLine: first } = this;
    bottleText.text = words;
    const pitch = bottleText.lineHeight;
    const count = Math.max(3, Math.floor(bottleText.node.height / pitch));
    for (let line = 1; line <= count; line++) {
      const copy = first.parent!.addChild(first.clone());
      copy.y -= pitch * line;
      if (line === count) copy.width = first.parent!.width;
    }
    this.paperView.node.height = PAGE - HEADER - count * pitch;
  }

  private setLikeButton(isLiked: boolean, count: number): void {
    // This changes the very object that `init` received, so other holders of that object see the
    // new count too.
    Object.assign(this._bottle, { isLiked, likeNum: count });
    this.likeBtn.button.setState(!isLiked);
    this.likeBtn.face.grey = false;
    paintButton(this.likeBtn, isLiked ? 'lilac' : 'white', 'small');
    this.likeBtn.label.text = isLiked ? `${count}` : '点赞';
  }

  private async like(): Promise<void> {
    if (this._bottle.isLiked) {
      tell('您已经点赞过了');
      return;
    }
    const { ack } = await this.wait(bottles.reqLikeBottle(this._bottle.id));
    // Without an answer, or with a count of 0, `isLiked` stays false and the player can try again.
    if (ack?.currLikeNum) this.setLikeButton(true, ack.currLikeNum);
  }

  private showInput(isShown: boolean): void {
    this.commentInputArea.active = isShown;
    this.commentButtonArea.active = !isShown;
    this.onTextChange();
  }

  private onTextChange(): void {
    this.commentSendBtn.node.opacity = this.commentInput.myString ? 255 : FADED;
  }

  private async sendComment(): Promise<void> {
    const words = this.commentInput.myString;
    if (!words) {
      tell(EMPTY_TEXT);
      return;
    }
    // The same words as in `unheard` are looked up on the server first. Other words are a new
    // comment and go out directly. If no bottle comes back, the input stays open with its text,
    // ready for another attempt.
    const bottle = await this.wait(this.unheard?.words === words ? this.sendAgain(words) : this.send(words));
    if (!bottle) return;
    this.addNewest(bottle);
    this.paperView.scrollToBottom();
    this.setLikeButton(bottle.isLiked, bottle.likeNum);
    this.commentInput.myString = '';
    this.showInput(false);
  }

  private async send(words: string): Promise<WishBottleInfo | undefined> {
    // `comments` is taken before the request. If the player's own comment 31 is pushed while the
    // answer is missing, `addNewest` replaces the list in `_bottle`, but `last` still becomes 30,
    // and `sendAgain` recognises 31 as the lost comment.
    const { id, comments } = this._bottle;
    const { ack, failure } = await bottles.reqBottleComment(id, words);
    const last = Math.max(...comments.map(({ index }) => index));
    this.unheard = failure?.kind === 'unanswered' ? { words, last } : undefined;
    return ack?.bottle ?? undefined;
  }

  /** For a comment that got no answer. If the bottle has it already, it isn't sent again. */
  private async sendAgain(words: string): Promise<WishBottleInfo | undefined> {
    const bottle = (await bottles.reqBottleView(this._bottle.id)).ack?.bottle;
    const { last } = this.unheard!;
    const own = `${getUserData().userID}`;
    // The index matters because the player may have said the same words earlier: with `last` at
    // 30, an equal comment 12 doesn't count, but 31 does. If the bottle couldn't be fetched,
    // nothing is sent and `unheard` stays, so the next attempt checks again.
    if (!bottle?.comments.some(({ uid, content, index }) => uid === own && content === words && index > last))
      return bottle ? this.send(words) : undefined;
    this.unheard = undefined;
    return bottle;
  }

  private onSyncBottleInfo(bottle: WishBottleInfo): void {
    if (bottle.id !== this._bottle.id) return;
    this.addNewest(bottle);
    // The count comes from the update, but whether this player likes the bottle is kept from the
    // paper's own state.
    this.setLikeButton(this._bottle.isLiked, bottle.likeNum);
    void this.markSeen();
  }

  /** Comments that come while the player reads the paper shouldn't count as news afterwards. */
  private readonly markSeen = mustKnow(() => bottles.reqMarkSeen(this._bottle.id), this);

  private addNewest({ comments }: WishBottleInfo): void {
    this._bottle.comments = comments;
    this.comments.setComments(comments);
    const { gap } = this.comments;
    if (gap) void this.askFor(gap.start, gap.count);
  }

  /**
   * Asks for the page before the oldest comment. With pages of 12 and 19 as the oldest, it asks
   * for 12 from 7 on; then for 6 from 1 on; then the count is 0 and `askFor` does nothing.
   */
  private onScrollToTop(): void {
    const start = Math.max(1, this.comments.oldest - COMMENT_PAGE);
    void this.askFor(start, this.comments.oldest - start);
  }

  private async askFor(start: number, count: number): Promise<void> {
    // A request that comes while another is running is dropped, not queued. The next scroll to the
    // top or the next update works out its range afresh.
    if (this._inReqHistory || count <= 0) return;
    this._inReqHistory = true;
    const { ack } = await this.wait(bottles.reqBottleView(this._bottle.id, start, count));
    this._inReqHistory = false;
    if (ack?.bottle) this.comments.setComments(ack.bottle.comments);
  }
}
