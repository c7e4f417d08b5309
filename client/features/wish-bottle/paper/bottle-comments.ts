import { getUserData } from '#core/save/save';
import { Component, type Node, type ScrollView } from '#engine';
import type { WishBottleMsg } from '#messages/wish-bottle';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { commentItem } from './wishing-bottle-comment-item';

/**
 * The comments of a bottle, oldest first. They grow from a line: the first batch and older ones upward, newer ones
 * downward, so that no item ever moves. Heads and words lie in layers of their own, which draw in one run each.
 */
export class BottleComments extends Component {
  paperView!: ScrollView;
  atlas!: HeadAtlasDialogBase;
  /** Holds the four nodes below. */
  line!: Node;
  oldCommentLayout!: Node;
  newCommentLayout!: Node;
  headLayer!: Node;
  labelLayer!: Node;

  private readonly commentDatas = new Map<number, WishBottleMsg>();
  /** The lowest and the highest index shown; -1 before the first comment. */
  private _currMinIndex = -1;
  private _currMaxIndex = -1;

  get oldest(): number {
    return this._currMinIndex;
  }

  /** Adds the comments that directly follow those that are shown. Others wait until the gap is filled. */
  setComments(comments: readonly WishBottleMsg[]): void {
    const stored = this.commentDatas;
    for (const each of comments) if (each.index > 0 && !stored.has(each.index)) stored.set(each.index, each);
    if (stored.size === 0) return;
    if (this._currMaxIndex === -1) {
      this._currMaxIndex = Math.max(...stored.keys());
      this._currMinIndex = this._currMaxIndex + 1;
    }
    const { paperView, oldCommentLayout: older, newCommentLayout: newer } = this;
    const isAtEnd = paperView.offset.y >= paperView.limit.y - 1;
    const place = paperView.offset.y - older.height;
    while (stored.has(this._currMinIndex - 1)) this.addCommentItem(--this._currMinIndex, older);
    while (stored.has(this._currMaxIndex + 1)) this.addCommentItem(++this._currMaxIndex, newer);
    paperView.content.height = older.height + newer.height;
    this.line.y = -older.height;
    if (isAtEnd) paperView.scrollToBottom();
    else if (place + older.height !== paperView.offset.y) paperView.scrollTo({ y: place + older.height });
  }

  /** The comments that are missing between the shown ones and later ones, because the connection was lost meanwhile. */
  get gap(): { start: number; count: number } | undefined {
    const waiting = [...this.commentDatas.keys()].filter((index) => index > this._currMaxIndex);
    const start = this._currMaxIndex + 1;
    return waiting.length > 0 ? { start, count: Math.min(...waiting) - start } : undefined;
  }

  private addCommentItem(index: number, layout: Node): void {
    const comment = this.commentDatas.get(index)!;
    const item = commentItem(layout, this.node.width, comment.uid === `${getUserData().userID}`);
    item.init(comment, this.atlas);
    item.node.y = layout === this.oldCommentLayout ? layout.height + item.node.height : -layout.height;
    layout.height += item.node.height;
    item.getHeadNode().moveTo(this.headLayer, { keepPlace: true });
    for (const label of item.getAllLabelNodes()) label.moveTo(this.labelLayer, { keepPlace: true });
  }
}
