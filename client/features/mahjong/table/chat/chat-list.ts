/*
 * Builds a dimmed full-screen list of phrases and passes the tapped one to `speak`. Choosing a
 * phrase or tapping the shade destroys the list, while the time of the last sent phrase outlives
 * it and limits how often phrases reach the others.
 */
import { Component, machine, Node, TouchBlocker } from '#engine';
import { MahjongPlayingChatListConfig } from '#rules/mahjong/phrases';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/button/ui-button';
import { picture, text, veil } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { fadeIn } from '#ui/motion';
import { texts } from '#ui/theme';
import { speak } from './phrases';

const chatCD = 5 * SECOND;
/** Kept outside the list, because a new one opens each time. */
let lastSendTime = 0;

/** The list of phrases over the whole screen. The first tap closes it. */
export class MahjongPlayingStageChatList extends Component {
  maskBtn!: UiButton;
  /** The phrases' buttons in the order of their chat ids. */
  entries!: UiButton[];

  protected override onLoad(): void {
    this.maskBtn.onClick(() => this.node.destroy());
    for (const [chatId, entry] of this.entries.entries()) entry.onClick(() => this.choose(chatId));
  }

  /**
   * A tap within the pause is still heard by the player, but isn't sent and doesn't restart the
   * pause. After a phrase sent at second 10, one at 12 stays local and one at 15 goes out.
   */
  private choose(chatId: number): void {
    const now = machine().date();
    const isSent = now - lastSendTime >= chatCD;
    if (isSent) lastSendTime = now;
    speak(chatId, isSent);
    this.node.destroy();
  }
}

export function chatList(): Node {
  const node = new Node({ name: 'chat-list', zIndex: 999 });
  const shade = veil(node);
  shade.opacity = 110;
  shade.add(TouchBlocker);
  // The position in this filtered list serves as the chat id, so the listed phrases must come
  // first in the config.
  const listed = MahjongPlayingChatListConfig.filter(({ isInList }) => isInList);
  const entries = listed.map(({ str }, at) => {
    const entry = picture(node, 'ui/bubble-right', { name: 'content', height: 76, y: 420 - 88 * at }).node;
    hug(entry, text(entry, str, texts.line, { name: 'tip', x: -6 }), 35);
    // Comes after `hug`, which settles the width, so bubbles of different lengths line up on the
    // right.
    entry.x = 345 - entry.width / 2;
    fadeIn(entry, { delay: 0.015 * (listed.length - at), seconds: 0.1 });
    return entry.add(UiButton);
  });
  return node.add(MahjongPlayingStageChatList, { maskBtn: shade.add(UiButton, { defaultAnim: false }), entries }).node;
}
