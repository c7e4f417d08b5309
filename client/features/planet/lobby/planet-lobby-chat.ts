import { use } from '#core/feature';
import { bringTypedLetters } from '#core/text/typed-letters';
import { Component, DESIGN, Node, NodePool, type Point, stopTweens, tween } from '#engine';
import { type ChatMsgInfo, EChatChannelT, EChatMsgT, GetHistoryChatMsgAck, SendChatMsgAck } from '#messages/chat';
import { ChatBubble, chatBubble } from '#ui/chat/chat-bubble';
import { Chat, ChatHistoryMsgUpdateEvent, ChatMsgUpdateEvent } from '../../chat/chat.api';
import type { PlanetLobbyState } from './planet-lobby-state';

const { Planet } = EChatChannelT;

const ScreenWidthHalf = DESIGN.width / 2;
const MaxChatBubbleWidth = 300;
/** A bubble's tail keeps this far from the screen's edge. Otherwise it would stick out of the bubble's corner. */
const CORNER = 36;
/** One bubble for each member. */
const ChatBubbleNodeMaxAmount = 20;
/** How many unseen messages are said again. */
const REPLAYED = 5;

const senderOf = (message: ChatMsgInfo): string => message.fromUser?.UserId ?? '';
const isText = ({ msgType }: ChatMsgInfo): boolean => msgType === EChatMsgT.TextMsg;

/** Shows on its node what members write in the guild's chat, in bubbles over their mibos. */
export class PlanetLobbyChat extends Component {
  state!: PlanetLobbyState;

  private readonly pool = new NodePool(newBubble, this);
  /** The bubbles on the screen, by the ids of their speakers. */
  private readonly shown = new Map<string, Node>();
  private hasBegun = false;
  private waitsForHistory = false;

  protected override onLoad(): void {
    bringTypedLetters();
    this.pool.fill(ChatBubbleNodeMaxAmount);
    ChatMsgUpdateEvent.on(this.onMessage, this);
    ChatHistoryMsgUpdateEvent.on(this.onHistory, this);
  }

  /** Lets the mibos repeat what the player hasn't seen, as soon as the history is known. Only the first call counts. */
  begin(): void {
    if (this.hasBegun) return;
    this.hasBegun = true;
    this.waitsForHistory = !use(Chat)?.getMsgListByType(Planet).length;
    if (!this.waitsForHistory) this.replayUnseen();
  }

  getChatBubbleOffsetForMibo({ x, y }: Point): Point {
    return { x: Math.min(x + 38.819, ScreenWidthHalf - CORNER), y: y + 87.422 };
  }

  /** Shows words over a member's mibo, if it is in the lobby. */
  say(userId: string, words: string): void {
    const mibo = this.state.memberMap.get(userId);
    if (mibo) this.showChatBubble(userId, words, this.getChatBubbleOffsetForMibo(mibo.node));
  }

  showChatBubble(userId: string, words: string, { x, y }: Point, seconds = 5): void {
    if (this.state.isDressUping) return;
    const node = this.node.addChild(this.shown.get(userId) ?? this.pool.get());
    this.shown.set(userId, node);
    const bubble = node.get(ChatBubble)!;
    bubble.setText(words);
    const reach = ScreenWidthHalf - bubble.ground.width / 2;
    bubble.ground.x = Math.min(Math.max(x + 9.091, -reach), reach) - x;
    stopTweens(node);
    node.set({ name: `chat_bubble_${userId}`, x, y, scale: 0.1, opacity: 255, siblingIndex: -1 });
    tween(node)
      .to(0.5, { scale: 1 }, { easing: 'elasticOut' })
      .delay(seconds)
      .to(0.3, { opacity: 0 })
      .call(() => this.hideChatBubble(userId))
      .start();
  }

  hideChatBubble(userId: string): void {
    const node = this.shown.get(userId);
    this.shown.delete(userId);
    if (node) this.pool.put(node);
  }

  private onMessage(code: number, channel: EChatChannelT, _updated?: ChatMsgInfo, added?: ChatMsgInfo): void {
    if (code !== SendChatMsgAck.AckCode.Success || channel !== Planet || !added) return;
    this.waitsForHistory = false;
    if (isText(added)) this.say(senderOf(added), added.content);
  }

  private onHistory(code: number, channel: EChatChannelT): void {
    if (code !== GetHistoryChatMsgAck.AckCode.Success || channel !== Planet || !this.waitsForHistory) return;
    this.waitsForHistory = false;
    this.replayUnseen();
  }

  private replayUnseen(): void {
    const chat = use(Chat)!;
    const seen = chat.getMsgSeenTime(Planet);
    const unseen = chat
      .getMsgListByType(Planet)
      .filter((message) => isText(message) && message.sendTime > seen && senderOf(message) !== this.state.selfUserId);
    if (unseen.length === 0) return;
    this.state.pushAni({
      key: 'recent-bubbles',
      target: this,
      startCb: (done) => {
        void this.sayInTurn(unseen.slice(-REPLAYED));
        done();
      },
    });
  }

  private async sayInTurn(messages: readonly ChatMsgInfo[]): Promise<void> {
    for (const [index, message] of messages.entries()) {
      await this.wait(index === 0 ? 0 : 4 + 2 * Math.random());
      this.say(senderOf(message), message.content);
    }
  }
}

function newBubble(): Node {
  const holder = new Node();
  const bubble = Object.assign(chatBubble(holder, 'down', { wrapWidth: MaxChatBubbleWidth }), {
    margin: { x: 60, y: 20 },
  });
  bubble.node.removeFromParent();
  holder.destroy();
  return bubble.node;
}
