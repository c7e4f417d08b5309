import { reportTACommon } from '#core/analytics/analytics';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { Share } from '#host/share';
import * as wire from '#messages/card';
import type { Answer } from '#net/ask';
import { askCards, CardRequests } from './card-requests';
import { giveRefusals } from './refusals';

const LINKS_REMEMBERED = 20;
const SHARE_TYPE = 'card_gain';

const { TargetLimit, Repeated, HaveSend, Expire } = wire.LS2C_ShareToSendCard_Ack.AckCode;
/** After these refusals the link never works again. */
const finalRefusals: number[] = [TargetLimit, Repeated, HaveSend, Expire];

/** A link by which somebody asks this player for a card. */
export interface CardLink {
  shareId: string;
  cardId: number;
}

/** Asking friends for a card by a link, and answering the links of friends. */
export class CardLinks extends CardRequests {
  readonly cardShareType = SHARE_TYPE;
  private pendingAnswer?: CardLink;

  /** Whether the player has sent the link to a friend. */
  async reqShareGainCardByIdActivity(cardId: number): Promise<boolean> {
    const message = new wire.C2LS_ShareRequestForCard({ cardId });
    const { ack } = await askCards('reqShareGainCardById', message, wire.LS2C_ShareRequestForCard_Ack, {
      NoActivity: '活动未开启',
      InvalidCard: '无效卡牌',
      ShareCountLimit: '分享次数不足',
      refused: '分享失败',
      unanswered: '',
    });
    const hasAsked = ack !== undefined && (await this.gainCardShare(ack.shareLinkUuid, cardId));
    this.eventMgr.onShareGainCardArrive.emit(hasAsked);
    return hasAsked;
  }

  gainCardShare(shareLinkUuid: string, cardId: number): Promise<boolean> {
    const invitation = Share.shareId;
    Share.shareId = shareLinkUuid;
    try {
      return new Promise((resolve) =>
        Share.initiativeShare({
          ...Share.buildShareParams(`card_share_${cardId}`, `card/${cardId}`),
          query: `shareType=${SHARE_TYPE}&cardId=${cardId}`,
          validate: true,
          success: () => resolve(true),
          fail: () => resolve(false),
        }),
      );
    } finally {
      Share.shareId = invitation;
    }
  }

  /** Reads the query with which the game was opened. True if it is a friend's link that the player can still answer. */
  checkGainCard({ shareType, cardId, shareId }: Record<string, string | undefined>): boolean {
    if (shareType !== SHARE_TYPE || !cardId || !shareId || !this.isValidSendShare(shareId)) return false;
    this.setSendCardInfo(shareId, Number(cardId));
    return true;
  }

  setSendCardInfo(shareId: string, cardId: number): void {
    this.pendingAnswer = { shareId, cardId };
  }

  getSendCardInfo(): CardLink | undefined {
    return this.pendingAnswer;
  }

  clearSendCardInfo(): void {
    this.pendingAnswer = undefined;
  }

  hasSendCardInfo(): boolean {
    return this.pendingAnswer !== undefined;
  }

  /** Whether a friend's link waits for an answer. Links for cards that this version doesn't know are dropped. */
  checkShareCardCanSend(): boolean {
    if (!this.pendingAnswer || !this.cardModuleInfo) return false;
    if (!this.getCardCfg(this.pendingAnswer.cardId)) this.clearSendCardInfo();
    return this.hasSendCardInfo();
  }

  async reqShareSendCard(shareLinkUuid: string, cardId: number): Promise<Answer<wire.LS2C_ShareToSendCard_Ack>> {
    const message = new wire.C2LS_ShareToSendCard({ shareLinkUuid });
    const toasts = { ...giveRefusals, unanswered: '' };
    const answer = await askCards('reqShareSendCard', message, wire.LS2C_ShareToSendCard_Ack, toasts);
    const { ack, failure } = answer;
    if (ack || (failure.kind === 'refused' && finalRefusals.includes(failure.code))) this.sendShareOver(shareLinkUuid);
    this.learnChange();
    if (ack) {
      this.deleteCard(cardId);
      reportTACommon('card_give_succ', { action: cardId, desc: 'popup' });
    }
    this.eventMgr.onShareSendCardArrive.emit(cardId, ack?.recipientInfo ?? undefined);
    return answer;
  }

  sendShareOver(shareLinkUuid: string): void {
    setItem(STORAGEKEY.InvalidShareCacheKey, [...closedLinks(), shareLinkUuid].slice(-LINKS_REMEMBERED));
  }

  isValidSendShare(shareLinkUuid: string): boolean {
    return !closedLinks().includes(shareLinkUuid);
  }
}

const closedLinks = (): string[] => getItem<string[]>(STORAGEKEY.InvalidShareCacheKey) ?? [];
