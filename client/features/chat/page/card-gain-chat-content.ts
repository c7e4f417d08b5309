/*
 * Shows a request for a card inside a chat bubble and leads from its button to the gift.
 * `setContent` asks for the card's configuration with an event, and the answer fills in the
 * picture, the name and the button. Until that answer a tap brings only a notice. A later update
 * of the message gives the button its answered look. The gift itself is handed to the card feature
 * with one event, and another reports its success, which opens the closing dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { Audio } from '#core/sound/audio';
import { Component, Label, type Node, type Picture, type Sprite } from '#engine';
import type { ChatMsgInfo, EChatChannelT } from '#messages/chat';
import type { LitePlayerInfo } from '#messages/common';
import type { CardCfg } from '#schema/cards';
import { isOwn } from '#ui/chat/own-message';
import { openDialog, type UiButton } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { colours } from '#ui/theme';
import { GetCardDataEvent, OpenCardSendToFriendEvent } from '../../card/card.api';
import { Costume } from '../../costume/costume.api';
import { ChatMsgUpdateEvent, PlanetChatSendCardSuccEvent } from '../chat.api';
import { isSame } from '../messages';

/** A member's request for a card, with a button for others to give it. */
export class CardGainChatContent extends Component {
  /** Its `count` is seen only on the copy that the card collection shows. */
  card!: Node;
  cardIcon!: Node;
  cardName!: Label;
  starFrame!: Sprite;
  starFrames: readonly Picture[] = [];
  tipBox!: Node;
  tip!: { node: Node; label: Label };
  giveBtn!: UiButton;
  giveLook!: Button;
  commonCardIcon!: Picture;

  private msg: ChatMsgInfo | null = null;
  private cfg: CardCfg | null = null;
  private sharedCard: Node | null = null;

  /**
   * Reads the message that is held now, so an answer that arrives in an update counts at the next
   * tap.
   */
  private get isAnswered(): boolean {
    return Boolean(this.msg?.toUser?.UserId);
  }

  /**
   * An empty content names no card, so the view then stays as it was built, without handlers.
   */
  setContent(msg: ChatMsgInfo): void {
    if (msg.content === '') return;
    const cardId = Number(msg.content);
    this.msg = msg;
    this.giveBtn.onClick(() => this.onTouchGive(msg));
    this.giveBtn.node.active = !isOwn(msg);
    this.tipBox.y = isOwn(msg) ? 0 : 42;
    // From here on `msg` is set, which `onMsgUpdate` relies on.
    ChatMsgUpdateEvent.on(this.onMsgUpdate, this);
    // The answer may come after the view has gone or may be for another card, so both are checked
    // before anything is drawn.
    GetCardDataEvent.emit(cardId, (cfg) => this.isValid && cfg?.cardId === cardId && this.showCard(cfg));
  }

  private showCard(cfg: CardCfg): void {
    const { tip, starFrame, starFrames } = this;
    this.cfg = cfg;
    // Stars count from 1 and pictures from 0: three stars take `starFrames[2]`. A number without a
    // picture falls back to the first.
    starFrame.picture = starFrames[cfg.cardStar - 1] ?? starFrames[0]!;
    starFrame.node.active = true;
    this.cardName.text = cfg.cardName;
    tip.label.text = `正在求赠${cfg.cardName}卡`;
    // Shrinks a long tip to the width of its box but never enlarges a short one. In a box of 246,
    // a tip of 300 gets the scale 0.82 and one of 200 keeps 1.
    tip.node.scale = Math.min(1, this.tipBox.width / tip.node.width);
    void showPicture(this.cardIcon, `card/image/card/${cfg.cardId}`);
    this.setButton();
  }

  private setButton(): void {
    const { giveLook, isAnswered } = this;
    giveLook.node.active = true;
    giveLook.label.text = isAnswered ? '已赠送' : '赠送';
    paintButton(giveLook, isAnswered ? 'white' : 'coral', 'small');
    if (isAnswered) giveLook.label.node.tint = colours.faded;
  }

  /**
   * Updates are heard for other messages too, so time and sender must match those of this request.
   */
  private onMsgUpdate(_code: number, _channel: EChatChannelT, updated?: ChatMsgInfo): void {
    if (!updated || !isSame(this.msg!, updated.sendTime, updated.fromUser?.UserId)) return;
    this.msg = updated;
    // Without the configuration the button stays hidden. `showCard` calls `setButton` later, which
    // then reads the updated message.
    if (this.cfg) this.setButton();
  }

  /**
   * The order matters: `give` needs the configuration, and a request that has been answered must
   * not be offered again.
   */
  private onTouchGive(ask: ChatMsgInfo): void {
    Audio.playAudioMusic('audio/sound/clickBlock.mp3');
    reportTACommon('card_planet', { action: 3 });
    if (!this.cfg) tell('卡牌数据读取中，请稍后...');
    else if (this.isAnswered) tell('已被其他球员赠送！');
    else this.give(this.cfg.cardId, ask);
  }

  private give(cardId: number, { sendTime, fromUser }: ChatMsgInfo): void {
    const itemNode = this.shareCopy();
    // Removing the earlier listener first keeps repeated taps from opening the success dialog
    // several times for one gift.
    PlanetChatSendCardSuccEvent.off(this.onCardSent, this);
    PlanetChatSendCardSuccEvent.once(this.onCardSent, this);
    OpenCardSendToFriendEvent.emit({
      cardId,
      sendTime,
      fromUid: fromUser?.UserId ?? '',
      itemNode,
      itemSpriteFrame: this.commonCardIcon,
      reqType: 'planet',
      setInfoCb(entry, value) {
        // `entry` is the name of a node within the copy, such as `count`. An unknown name is
        // ignored.
        const count = itemNode.find(entry);
        if (!count) return;
        count.getBelow(Label)!.text = `${value}`;
        count.active = true;
      },
      sendFuncCb: () => reportTACommon('card_planet', { action: 4, count: cardId }),
      closeFuncCb() {},
    });
  }

  private shareCopy(): Node {
    // Repeated taps share one copy, so there is only one to destroy.
    if (this.sharedCard) return this.sharedCard;
    // In the bubble the card is shifted and tilted. The copy starts upright at the origin,
    // wherever it is placed.
    const copy = this.card.clone().set({ x: 0, y: 0, angle: 0 });
    this.sharedCard = copy;
    this.whenGone(() => copy.destroy());
    return copy;
  }

  private onCardSent(cardId: number, receiver?: LitePlayerInfo): void {
    // The event can concern another card, or come without a receiver to show.
    if (!receiver || cardId !== this.cfg?.cardId) return;
    const { userID, nickName, avatar } = getUserData();
    const adCode = AddressDataManager.instance.getSelfAdCode();
    const { fid, nickname, skin } = receiver;
    openDialog(ResConfig.dialogSendToFriendSuccess, {
      itemName: `${this.cfg.cardName}卡`,
      itemSpriteFrame: this.commonCardIcon,
      selfInfo: { userId: userID, nickname: nickName, adCode, avatar, skin: use(Costume)?.getCurrentSkinId() ?? 0 },
      friendInfo: { userId: fid, nickname, adCode: receiver.adCode, avatar: receiver.avatar, skin },
    });
  }
}
