/*
 * Builds and fills one row of the comment list. `commentItem` puts the writer's line and the
 * bubble together for one side, and `init` then fills them from a message and fits the height of
 * the row to the text. The getters hand out the nodes of the row's parts, so that callers needn't
 * know how it is built.
 */
import { Component, type Node } from '#engine';
import type { WishBottleMsg } from '#messages/wish-bottle';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { ChatBubble } from '#ui/chat/chat-bubble';
import { chatRow } from '#ui/chat/sender-line';
import { colours } from '#ui/theme';
import { userSlips, WishingBottleUserInfo } from '../wishing-bottle-user-info';

/** A comment in its bubble, below its writer. The node's origin is the middle of the upper edge. */
export class WishingBottleCommentItem extends Component {
  userInfo!: WishingBottleUserInfo;
  bubble!: ChatBubble;
  /**
   * Stays 0 until `init` has run.
   */
  private _commentIndex = 0;

  get commentIndex(): number {
    return this._commentIndex;
  }

  init({ index, uid, name, adCode, avatar, content }: WishBottleMsg, atlas: HeadAtlasDialogBase): void {
    this._commentIndex = index;
    this.userInfo.setUid(uid).setName(name).setArea(adCode).setAvatar(atlas, avatar);
    this.bubble.setText(content);
    // The label must have its text before this line, because the row grows with it: a label 46
    // high makes a row of 154.
    this.node.height = this.bubble.label.node.height + 108;
  }

  getAllLabelNodes(): Node[] {
    return [...this.userInfo.getLabelNodes(), this.bubble.label.node];
  }

  getHeadNode(): Node {
    return this.userInfo.getHeadNode();
  }
}

/** The player's own comments stand on the right. */
export function commentItem(parent: Node, width: number, isOwn: boolean): WishingBottleCommentItem {
  // Side and colour are settled here and `init` doesn't change them, so a row made for the
  // player's own comments can't serve for someone else's.
  const { node, sender, bubble } = chatRow(
    width,
    isOwn ? 'right' : 'left',
    userSlips,
    isOwn ? colours.mint : undefined,
  );
  node.name = `wishing-bottle-comment-${isOwn ? 'self' : 'other'}`;
  const userInfo = node.add(WishingBottleUserInfo, { line: sender });
  return parent.addChild(node).add(WishingBottleCommentItem, { userInfo, bubble });
}
