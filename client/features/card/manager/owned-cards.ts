import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import * as wire from '#messages/card';
import type { LitePlayerInfo } from '#messages/common';
import type { CardCfg } from '#schema/cards';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { CardModuleInfo } from '../pop-config';
import { CardTables } from './card-tables';

/** The cards that the player has. Only the server's list has all copies. Until the next one, changes are noted here. */
export class OwnedCards extends CardTables {
  /** Events for the views. When no answer has come, `ack` and `info` are undefined. */
  readonly eventMgr = {
    onModuleInfoArrive: new TEvent<[info?: CardModuleInfo]>(),
    onCardGiftInfoArrive: new TEvent<[ack?: wire.LS2C_GetCardGiftListAck]>(),
    onExchangeInfoArrive: new TEvent<[ack: wire.LS2C_ExchangeRewardByCardBagIdAck | undefined, bagId: number]>(),
    onReceiveInfoArrive: new TEvent<[ack: wire.LS2C_ReceiveCardAck | undefined, giftId: string]>(),
    onSendCardInfoArrive: new TEvent<[ack?: wire.LS2C_SendCardAck]>(),
    onShareGainCardArrive: new TEvent<[hasAsked: boolean]>(),
    /** Without a recipient the give has failed. */
    onShareSendCardArrive: new TEvent<[cardId: number, recipient?: LitePlayerInfo]>(),
    onCheckShareCardArrive: new TEvent(),
    /** For these two, `ack` is undefined after a refusal, too. */
    onCardBoxInfoArrive: new TEvent<[ack?: wire.LS2C_CardExchangeGiftBoxInfo_Ack]>(),
    onOpenCardBoxArrive: new TEvent<[ack?: wire.LS2C_CardExchangeGiftBox_Ack]>(),
    onReadCardBag: new TEvent<[bagId: number]>(),
    onAllCollectRewardArrive: new TEvent<[ack?: wire.LS2C_GetCardBagCollectReward_Ack]>(),
    onActSeasonChange: new TEvent(),
  };

  protected cardModuleInfo?: CardModuleInfo;
  protected readonly cardsToFly: number[] = [];
  private readonly newCards = new Set<number>();
  /** New cards that the server has listed, and no bag has shown yet. */
  private readonly unshownCards = new Set<number>();
  private hasJustCompleted = false;

  getCardModuleInfo(): CardModuleInfo | undefined {
    return this.cardModuleInfo;
  }

  /** How many gifts of cards the player has given and taken today, and how many the day allows. */
  get giftsToday() {
    const { sentCount = 0, receivedCount = 0, config } = this.cardModuleInfo ?? {};
    return { maxSendCount: 0, maxReceiveCount: 0, ...config, sentCount, receivedCount };
  }

  get givesLeft(): number {
    const { maxSendCount, sentCount } = this.giftsToday;
    return maxSendCount - sentCount;
  }

  /** A copy whose cards and claimed bags can be changed. */
  cloneModuleInfo(info: CardModuleInfo): CardModuleInfo {
    return new wire.LS2C_GetCardModuleInfoAck({
      ...info,
      cardList: info.cardList.map((card) => new wire.CardData(card)),
      config: new wire.CardLimits(info.config ?? {}),
      exchangedCardBagList: [...info.exchangedCardBagList],
    });
  }

  getAllHasCardId(): wire.CardData[] | undefined {
    return this.cardModuleInfo?.cardList;
  }

  getAllExchangedCardBag(): number[] | undefined {
    return this.cardModuleInfo?.exchangedCardBagList;
  }

  countCopies(cardId: number): number {
    return this.cardModuleInfo?.cardList.filter((card) => card.cardId === cardId).length ?? 0;
  }

  hasCardById(cardId: number): boolean {
    return this.countCopies(cardId) > 0;
  }

  getBagCardCfg(bagId: number): CardCfg[] {
    return this.getBagsCardCfg([bagId]);
  }

  getBagsCardCfg(bagIds: readonly number[] = []): CardCfg[] {
    return this.cardModuleInfo ? this.cards.filter(({ cardBagId }) => bagIds.includes(cardBagId)) : [];
  }

  getCurrentActivityAllCardCfg(): CardCfg[] {
    return this.cards.filter(({ cardBagId }) => this.isCurrentSeasonBag(cardBagId));
  }

  getCurrentSeasonActivityBagIds(): number[] {
    return this.cardModuleInfo?.currentCardBagIds ?? [];
  }

  isCurrentSeasonBag(bagId: number): boolean {
    return bagId === this.cardModuleInfo?.currentCardBagId || this.getCurrentSeasonActivityBagIds().includes(bagId);
  }

  isCurrentActivityCard(cardId: number): boolean {
    const card = this.getCardCfg(cardId);
    return card !== undefined && this.isCurrentSeasonBag(card.cardBagId);
  }

  /** Counts the cards that a bag shows. */
  reqReportNewCard(cardIds: readonly number[]): void {
    for (const cardId of cardIds) {
      const card = this.getCardCfg(cardId);
      if (card) reportTACommon('card_click', { action: card.slot });
      this.addCard(cardId);
    }
  }

  /** Counts a card that the player is being shown. */
  addCard(cardId: number): void {
    if (!this.cardModuleInfo) return;
    const wasComplete = this.isSeasonComplete();
    this.signCardIsNew(cardId);
    this.unshownCards.delete(cardId);
    this.cardsToFly.push(cardId);
    if (!this.hasCardById(cardId)) this.cardModuleInfo.cardList.push(new wire.CardData({ cardId }));
    if (!wasComplete && this.isSeasonComplete()) this.hasJustCompleted = true;
  }

  /** Removes a copy that the player has given away. */
  deleteCard(cardId: number): void {
    if (!this.cardModuleInfo) return;
    const { cardList } = this.cardModuleInfo;
    const last = cardList.map((card) => card.cardId).lastIndexOf(cardId);
    if (last >= 0) cardList.splice(last, 1);
    this.cardModuleInfo.sentCount++;
  }

  /** Only a card that the player hasn't had is new. */
  signCardIsNew(cardId: number): void {
    if (!this.cardModuleInfo || this.hasCardById(cardId)) return;
    this.newCards.add(cardId);
    this.showNewCount();
  }

  isNewCard(cardId: number): boolean {
    return this.newCards.has(cardId);
  }

  readNewCard(cardId: number): void {
    this.newCards.delete(cardId);
    this.unshownCards.delete(cardId);
    this.showNewCount();
  }

  readNewCardByBag(bagId: number): void {
    for (const { cardId } of this.getCardCfgList(bagId)) this.readNewCard(cardId);
    this.eventMgr.onReadCardBag.emit(bagId);
  }

  readAllNewCard(): void {
    this.newCards.clear();
    this.unshownCards.clear();
    this.showNewCount();
  }

  /** True when a card has completed the season, and the panel hasn't celebrated that yet. */
  isFirstGetAllCard(): boolean {
    return this.hasJustCompleted;
  }

  finishPlayGetAllCard(): void {
    this.hasJustCompleted = false;
  }

  /** Resets the day's counts at once. The server's list for the new day comes later. */
  protected beginDay(): void {
    if (this.cardModuleInfo) Object.assign(this.cardModuleInfo, { sentCount: 0, receivedCount: 0 });
  }

  /** Takes the server's list, and marks cards that the player didn't have. Perhaps no bag has shown them yet. */
  protected keep(info: CardModuleInfo): void {
    for (const { cardId } of this.cardModuleInfo ? info.cardList : []) {
      if (this.hasCardById(cardId)) continue;
      this.signCardIsNew(cardId);
      this.unshownCards.add(cardId);
    }
    this.cardModuleInfo = this.cloneModuleInfo(info);
  }

  private isSeasonComplete(): boolean {
    const cards = this.getCurrentActivityAllCardCfg();
    return cards.length > 0 && cards.every(({ cardId }) => this.hasCardById(cardId) && !this.unshownCards.has(cardId));
  }

  private showNewCount(): void {
    RedDotManager.instance.setRedDotCount('game,collect,card', this.newCards.size);
  }
}
