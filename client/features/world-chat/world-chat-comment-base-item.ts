import { Component, type Label, type Node } from '#engine';
import type { ChatMsgInfo } from '#messages/chat';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { ChatBubble } from '#ui/chat/chat-bubble';
import type { Piece } from '#ui/chat/flat-list';
import { EWorldChatLayer } from './world-chat-manager';
import type { LayerNodes, WorldChatUserInfo } from './world-chat-user-info';

const layers = Object.values(EWorldChatLayer).filter((layer) => typeof layer === 'number');
/** The distance between the drawing orders of two layers. */
const LAYER = 1_000_000;
/** How far a bubble's light reaches. */
const GLOW = 22;

/** One world message: its sender, and its words in a shining bubble. */
export class WorldChatCommentBaseItem extends Component {
  userInfo!: WorldChatUserInfo;
  bubble!: ChatBubble;
  glow!: Node;
  /** The sparkle on the bubble's far corner. */
  contentCover!: Node;
  /** Nothing in the game fills these two. */
  achievementBoard!: Node;
  achievement!: Label;
  /** The message's number among those of the same second. */
  commentIndex = -1;

  /** All parts of the message, each with its drawing order in the list. */
  get pieces(): Piece[] {
    return layers.flatMap((layer) => {
      const { nodes, order } = this.getNodesByLayer(layer);
      return nodes.map((node): Piece => [node, layer * LAYER + order]);
    });
  }

  init({ fromUser: user, sendTime, content, index }: ChatMsgInfo, atlas: HeadAtlasDialogBase): void {
    this.commentIndex = index;
    this.userInfo
      .setUid(user?.UserId)
      .setFid(user?.fid)
      .setName(user?.Name)
      .setArea(user?.adCode)
      .setDate(sendTime)
      .setAvatar(atlas, user?.Avatar)
      .setHeadBorder(user?.headBorder)
      .setGender(user?.gender)
      .fitLayout();
    const { bubble } = this;
    bubble.setText(content);
    const { x, y, width, height } = bubble.ground;
    this.glow.set({ x, y, width: width + 2 * GLOW, height: height + 2 * GLOW });
    this.contentCover.setPosition(2 * x - Math.sign(x) * 12, -height + 8);
    this.node.height = bubble.label.node.height + 108;
  }

  getNodesByLayer(layer: EWorldChatLayer): LayerNodes {
    const own: Partial<Record<EWorldChatLayer, Node[]>> = {
      [EWorldChatLayer.BaseInfoBoard]: [this.glow],
      [EWorldChatLayer.BubbleBoard]: [this.bubble.ground],
      [EWorldChatLayer.AchievementBoard]: [this.achievementBoard],
      [EWorldChatLayer.FontText]: [this.achievement.node],
      [EWorldChatLayer.SysText]: [this.bubble.label.node],
      [EWorldChatLayer.BubbleCover]: [this.contentCover],
    };
    const { nodes, order } = this.userInfo.getNodesByLayer(layer);
    return { nodes: [...(own[layer] ?? []), ...nodes], order };
  }
}
