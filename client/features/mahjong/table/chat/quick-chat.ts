import { getUserData } from '#core/save/save';
import { bringTypedLetters } from '#core/text/typed-letters';
import { Component, type Label, Layout, Node, type NodeFields, scenes } from '#engine';
import type { MahjongGameOver } from '#messages/mahjong';
import { chatIdOf, finishPhrases, MahjongPlayingChatListConfig, type PhraseKey } from '#rules/mahjong/phrases';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/button/ui-button';
import { picture, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { popIn } from '#ui/motion';
import { texts } from '#ui/theme';
import { chatList } from './chat-list';
import { speak } from './phrases';

/** The speak button, and the row of phrases that fit the moment. */
export class MahjongPlayingQuickChatComp extends Component {
  speakBtn!: UiButton;
  eventQuickChatContainerNode!: Node;
  offers!: { button: UiButton; label: Label }[];
  private list: Node | undefined;

  showFinishQuickChat({ winnerIds, dianpaoLoserId }: MahjongGameOver): void {
    const { userID } = getUserData();
    const part = dianpaoLoserId === userID ? 'discarder' : winnerIds.includes(userID) ? 'winner' : 'other';
    this.showEventQuickChat(finishPhrases[part]);
  }

  showEventQuickChat(keys: readonly PhraseKey[]): void {
    this.eventQuickChatContainerNode.active = true;
    for (const [at, { button, label }] of this.offers.entries()) {
      const key = keys[at];
      button.node.active = !!key;
      if (!key) continue;
      const chatId = chatIdOf(key);
      label.text = MahjongPlayingChatListConfig[chatId]!.str;
      popIn(label.node.parent!, { delay: 0.2 * at, easing: 'elasticOut' });
      button.onClick(() => {
        this.hideEventQuickChat();
        speak(chatId);
      });
    }
  }

  hideEventQuickChat(): void {
    this.eventQuickChatContainerNode.active = false;
  }

  /** Hides the offered phrases, and closes an open list. */
  close(): void {
    this.hideEventQuickChat();
    this.list?.destroy();
  }

  protected override onLoad(): void {
    // The font that loads with the game lacks some letters of the phrases.
    bringTypedLetters();
    this.speakBtn.onClick(() => {
      this.list = scenes.root!.addChild(chatList());
    }, SECOND);
  }

  protected override onDisable(): void {
    this.list?.destroy();
  }
}

/** Builds the speak button. The row of phrases ends at its left, or at `row`. Needs the atlas `mahjong-table`. */
export function quickChat(
  parent: Node,
  fields?: NodeFields,
  row: NodeFields = { x: -50 },
): MahjongPlayingQuickChatComp {
  const node = parent.addChild(new Node({ name: 'quick-chat', ...fields }));
  const speakBtn = picture(node, 'mahjong/speak', { name: 'speak' }).node.add(UiButton);
  const phrases = node.addChild(new Node({ name: 'phrases', anchorX: 1, height: 64, active: false, ...row }));
  phrases.add(Layout, { spacingX: 8 });
  const offers = Array.from({ length: 4 }, () => {
    // The ground pops up inside a place that keeps its size.
    const place = phrases.addChild(new Node({ name: 'phrase', height: 64 }));
    const ground = picture(place, 'ui/pill', { height: 64 }).node;
    const label = text(ground, '', texts.note, { name: 'tip' });
    for (const each of [place, ground]) hug(each, label, 20);
    return { button: place.add(UiButton), label };
  });
  return node.add(MahjongPlayingQuickChatComp, { speakBtn, eventQuickChatContainerNode: phrases, offers });
}
