/*
 * Turns a friend's link that the manager holds into a question to the player and, on a yes, into a
 * gift. tryOpenSendShareCardPop checks the copies and opens the confirmation, whose callback runs
 * send; that waits for the server and reports the card through onGiven.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { Component, type Node } from '#engine';
import { openDialog } from '#ui/dialog';
import { copiesIn } from '../album/counts';
import type { CardItem } from '../face/card-item';
import { cardAsGift, showGiven } from '../gifts/given';
import { CardDataMgr } from '../manager/card-data-mgr';
import type { CardLink } from '../manager/card-links';
import { ANSWER_WAIT } from '../manager/refusals';
import type { CardModuleInfo } from '../pop-config';

/** Lets a panel answer the link by which a friend asks for a card. */
export class LinkGive extends Component {
  /** Hidden: the confirmation shows a copy. */
  card!: CardItem;
  sendWaitingMask!: Node;
  /** Hook: the player has given a card. */
  onGiven: (cardId: number) => void = () => {};

  /** Opens the confirmation if a friend's link waits for an answer. True if it opens. */
  tryOpenSendShareCardPop(info: CardModuleInfo): boolean {
    const manager = CardDataMgr.instance;
    const link = manager.checkShareCardCanSend() && manager.getSendCardInfo();
    if (!link) return false;
    const { cardId } = link;
    const copies = copiesIn(info, cardId);
    const taken = () => manager.clearSendCardInfo();
    // The last copy is kept: with 1 copy the link is dropped and the player told, from 2 on the
    // question opens.
    if (copies <= 1) {
      taken();
      tell('您没有多余卡牌可赠送！');
      return false;
    }
    this.card.setData(cardId, copies);
    const question = {
      ...cardAsGift(cardId),
      itemNode: this.card.copy(1),
      sendTimesLimit: manager.givesLeft,
      sendFuncCb: () => void this.send(link),
      closeFuncCb: () => reportTACommon('card_givepanel_popup', { desc: 'click_cancel', action: cardId }),
    };
    // The link is cleared only once the confirmation is seen, so one that fails to load leaves it
    // for the next opening.
    openDialog(ResConfig.dialogSendToFriendConfirm, question, { onSeen: taken });
    return true;
  }

  /**
   * The request goes out even if the panel has closed; only the mask and the outcome need a living
   * panel.
   */
  private async send({ shareId, cardId }: CardLink): Promise<void> {
    const coming = CardDataMgr.instance.reqShareSendCard(shareId, cardId);
    reportTACommon('card_givepanel_popup', { desc: 'click_give', action: cardId });
    if (!this.isValid) return;
    this.sendWaitingMask.active = true;
    // The same promise is awaited twice: this wait decides how long the mask stays, the next one
    // takes the answer.
    await this.wait(coming, ANSWER_WAIT);
    this.sendWaitingMask.active = false;
    const recipient = (await this.wait(coming)).ack?.recipientInfo;
    if (!recipient) return;
    const { fid, nickname, adCode, avatar, skin } = recipient;
    this.onGiven(cardId);
    showGiven(cardId, { userId: fid, nickname, adCode, avatar, skin });
  }
}
