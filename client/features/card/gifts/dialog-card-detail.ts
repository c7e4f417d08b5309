/*
 * Runs the dialog of a single card and talks to the server about giving it or asking for it. init
 * copies the card's data, and showButtons derives the buttons from that copy and the day's limits,
 * again after a gift is answered and when a new day begins. A gift goes from chooseFriend through
 * the friend list to send, which books it locally. The opener learns of the gifts only when close
 * hands them to finishCb.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { Label, Node } from '#engine';
import { LS2C_SendCardAck as SendAck } from '#messages/card';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { colours } from '#ui/theme';
import type { GiftParty } from '../../friends/friends.api';
import type { CardItem } from '../face/card-item';
import { CardDataMgr } from '../manager/card-data-mgr';
import { replyIn } from '../manager/card-requests';
import { ANSWER_WAIT } from '../manager/refusals';
import type { CardDetailData } from '../pop-config';
import { cardAsGift, showGiven } from './given';

const { LessCard, NoActivity, SendCountLimit, TargetLimit } = SendAck.AckCode;
const refusals: Record<number, string> = {
  [LessCard]: '卡牌不足',
  [NoActivity]: '活动未开启',
  [SendCountLimit]: '赠送次数已达上限',
  [TargetLimit]: '目标领取次数已达上限',
};

/** One card, shown large. The player can give a spare copy to a friend, and ask for a missing card. */
export class DialogCardDetail extends UiDialogCloseable<CardDetailData> {
  cancelBtnNode!: Node;
  sendBtn!: Button;
  gainBtn!: UiButton;
  cardItem!: CardItem;
  sendWaitingCover!: Node;
  tipTxt!: Label;

  private card!: CardDetailData;
  /**
   * One id for each copy that is gone, so two gifts of card 7 give [7, 7]. A lone -1 means that
   * the outcome is unknown.
   */
  private given: number[] = [];

  /** Why the card can't be given now. */
  private get obstacle(): string | undefined {
    if (CardDataMgr.instance.givesLeft <= 0) return '今日赠送次数已达上限！';
    // The last copy can't be given away, so it takes at least 2.
    return this.card.amount > 1 ? undefined : '您没有多余卡牌可赠送！';
  }

  protected override onLoad(): void {
    this.sendBtn.button.onClick(() => this.chooseFriend(), SECOND);
    this.gainBtn.onClick(() => void this.ask(), SECOND);
    // The day's limit may have changed. While a gift is on its way the buttons are left alone,
    // since send draws them again after the answer.
    OnDayPassedEvent.on(() => {
      if (!this.sendWaitingCover.active) this.showButtons();
    }, this);
  }

  override init(data: CardDetailData): void {
    const { cardId, amount } = data;
    // A copy, because bookGive lowers the amount and the caller's object shouldn't change under
    // it.
    this.card = { ...data };
    this.cardItem.setData(cardId, amount);
    this.showButtons();
    if (!CardDataMgr.instance.getCardCfg(cardId)) return;
    this.closeCallBack = () =>
      reportTACommon(amount > 0 ? 'card_click_card_get' : 'card_click_card_noget', {
        desc: 'click_return',
        action: cardId,
      });
  }

  override close(): void {
    this.card.finishCb?.(this.given);
    super.close();
  }

  private showButtons(): void {
    const { sendBtn, gainBtn, obstacle } = this;
    const isCurrent = CardDataMgr.instance.isCurrentActivityCard(this.card.cardId);
    const isOwned = this.card.amount > 0;
    this.tipTxt.text = !isCurrent ? '' : isOwned ? '卡牌数量大于1张时才可以赠送' : '常规关卡通关或向好友求赠获得';
    sendBtn.node.active = isCurrent && isOwned;
    gainBtn.node.active = isCurrent && !isOwned && CardDataMgr.cardCanShare;
    // Neither button shows for a card outside the current activity, or for a missing one while
    // sharing is off. The confirm button then takes their place.
    if (!sendBtn.node.active && !gainBtn.node.active) this.cancelBtnNode.y = sendBtn.node.y;
    paintButton(sendBtn, obstacle ? 'white' : 'coral', 'large');
    sendBtn.label.text = '赠送';
    // Grey but not disabled: a tap must still reach chooseFriend, which tells the player what the
    // obstacle is.
    sendBtn.face.grey = Boolean(obstacle);
    if (obstacle) sendBtn.label.node.tint = colours.faded;
  }

  private chooseFriend(): void {
    const { cardId } = this.card;
    const cards = CardDataMgr.instance;
    reportTACommon('card_click_card_get', { desc: 'click_give', action: cardId });
    if (this.obstacle) {
      tell(this.obstacle);
      return;
    }
    reportTACommon('card_give_choosetarget');
    openDialog(ResConfig.dialogSendToFriend, {
      ...cardAsGift(cardId),
      maxSendTimes: cards.giftsToday.maxSendCount,
      // A getter, so that each read gives the count of that moment. A plain value would keep the
      // number from when the friend list was opened.
      get currentSendTimes() {
        return cards.giftsToday.sentCount;
      },
      sendItemNode: this.cardItem.copy(0.8),
      sendFuncCb: ({ fid, name, adCode, avatar, skin }) =>
        void this.send({ userId: fid, nickname: name, adCode, avatar, skin }),
      closeFuncCb: () => reportTACommon('card_givepanel_active', { desc: 'click_cancel', action: cardId }),
    });
  }

  private async send(friend: GiftParty): Promise<void> {
    const { card, sendBtn, sendWaitingCover: cover } = this;
    // The friend list may call back after this dialog is gone, or while an earlier gift is
    // waiting. The cover doubles as the busy flag, so two gifts can't be under way at once.
    if (!this.isValid || cover.active) return;
    const { cardId } = card;
    cover.active = true;
    paintButton(sendBtn, 'white', 'large');
    sendBtn.label.text = '赠送中...';
    const coming = CardDataMgr.instance.reqSendGift(cardId, friend.userId);
    reportTACommon('card_givepanel_active', { desc: 'click_give', action: cardId });
    const answer = await this.wait(coming, ANSWER_WAIT);
    // The limit ran out, which is different from a refusal: a refusal is an answer, and leaves the
    // dialog open with its buttons redrawn.
    if (!answer) return this.giveUp();
    cover.active = false;
    const code = replyIn(answer)?.code ?? -1;
    if (answer.ack) {
      this.bookGive();
      // The count on the card swells and shrinks in 0.15 + 0.15 seconds, so it has come to rest
      // before this appears.
      this.scheduleOnce(() => showGiven(cardId, friend), 0.5);
    } else tell(refusals[code] ?? '赠送失败');
    // The server has no spare copy: the player has given the others on another device.
    while (code === LessCard && card.amount > 1) this.bookGive();
    this.showButtons();
  }

  /**
   * Takes one copy off the local count and notes its id for the opener. When the server says that
   * no spare is left, send repeats this until one copy remains: an amount of 4 is booked three
   * times and ends at 1.
   */
  private bookGive(): void {
    const { card } = this;
    card.amount--;
    this.given.push(card.cardId);
    this.cardItem.updateCount(card.amount, true);
  }

  /** Without an answer nobody knows if the card was given. */
  private giveUp(): void {
    // Replaces the ids booked so far instead of joining them, and must be set before close, which
    // passes the list on.
    this.given = [-1];
    this.close();
    tell('网络超时');
  }

  private async ask(): Promise<void> {
    const { cardId } = this.card;
    reportTACommon('card_click_card_noget', { desc: 'click_ask', action: cardId });
    // Off until the answer or the end of ANSWER_WAIT, whichever comes first, so that impatient
    // taps don't send more requests.
    this.gainBtn.setState(false);
    // The promise is kept because it is waited for twice, first with a limit to free the button,
    // then without one for the result.
    const asking = CardDataMgr.instance.reqShareGainCardByIdActivity(cardId);
    await this.wait(asking, ANSWER_WAIT);
    this.gainBtn.setState(true);
    // The player needn't wait any longer, but a late yes still counts.
    if (!(await this.wait(asking))) return;
    this.close();
    tell('分享成功');
  }
}
