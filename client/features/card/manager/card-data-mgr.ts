import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { GetRaceRushActResItemsEvent, OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import type { CardGift } from '#messages/card';
import { cardBoxes, ItemType } from '#schema/items';
import { openDialog, PopManagerNew } from '#ui/dialog';
import type { Reward } from '#ui/reward/keepers';
import { PlanetChatAskForCardEvent, PlanetChatToSendCardEvent } from '../../chat/chat.api';
import { CheckFlyItemToCollectionIconEvent, Hall, ShareCardInEvent } from '../../hall/hall.api';
import { type CardManager, GetCardDataEvent, OpenCardGainEvent, OpenCardSendToFriendEvent } from '../card.api';
import { popConfig } from '../pop-config';
import { CardChat } from './card-chat';
import { CARD_QUEUE } from './card-requests';

/** The flags of a season's mask. */
export enum ECardActivityMaskValue {
  isWelcomeShow,
  isCheckFullAni,
  /** A returning player has gained a card, and so sees the entrance. */
  isReturnPlayerGetResItem,
}

/** The card collection. This layer shows gained cards in bags, and then lets them fly to their button in the hall. */
export class CardDataMgr extends CardChat implements CardManager {
  private static made?: CardDataMgr;
  readonly popConfig = popConfig;
  readonly mainPop = popConfig.seasonMainPop;

  static get instance(): CardDataMgr {
    CardDataMgr.made ??= new CardDataMgr();
    return CardDataMgr.made;
  }

  /** Whether this app has links by which players can ask friends. */
  static get cardCanShare(): boolean {
    return [Platform.wx, Platform.qq, Platform.tt].some((app) => isPlatform(app));
  }

  private constructor() {
    super();
    // Files can't be loaded yet. The tables load with the hall, unless a season or a card needs them sooner.
    CheckFlyItemToCollectionIconEvent.once(this.loadCfg, this);
    GetCardDataEvent.on((cardId, answer) => {
      const card = this.getCardCfg(cardId);
      if (card) answer(card);
      else void this.loadCfg().then(() => answer(this.getCardCfg(cardId)));
    });
    OnDayPassedEvent.on(this.beginDay, this);
    OpenCardSendToFriendEvent.on(this.onOpenCardSendToFriendEvent, this);
    OpenCardGainEvent.on(this.onOpenCardGainEvent, this);
    PlanetChatAskForCardEvent.on(this.planetChatAskCardCallback, this);
    PlanetChatToSendCardEvent.on(this.planetChatSendCardCallback, this);
    CheckFlyItemToCollectionIconEvent.on(this.checkFlyCardToCollectionIcon, this);
    // The cards are the player's, also when their bag can't be shown.
    PopManagerNew.instance.whenUnshown(ResConfig.getCard, ({ cards, closeCb }) => {
      this.reqReportNewCard(cards);
      closeCb?.();
    });
    // A link that starts the game arrives before the season's act listens, so it is kept here.
    ShareCardInEvent.on((query, isStart) => isStart && this.checkGainCard(query));
  }

  openSeason(): void {
    if (ActivityDataMgr.instance.isStillOpen(this.activityType)) openDialog(this.mainPop);
    else tell('活动已结束');
  }

  openCardBoxPop(box: number, rewards: (Reward | null | undefined)[], closed?: () => void, queue?: string): number[] {
    const { tier, size } = cardBoxes[box] ?? { tier: 1, size: 3 };
    const taken: number[] = [];
    for (const [place, reward] of rewards.entries()) {
      if (taken.length >= size) break;
      if (reward?.ItemType !== ItemType.Card || !reward.ItemCount) continue;
      taken.push(...Array.from({ length: reward.ItemCount }, () => reward.ItemId));
      rewards[place] = null;
    }
    if (taken.length > 0) this.openCardGetPop(taken, closed, tier, queue);
    else closed?.();
    return taken;
  }

  expectBag(cards: readonly number[]): void {
    for (const cardId of cards) this.signCardIsNew(cardId);
    this.learnChange();
  }

  openCardGetPop(cards: readonly number[], closeCb?: () => void, type = 1, queue = CARD_QUEUE): void {
    this.expectBag(cards);
    GetRaceRushActResItemsEvent.emit([...cards]);
    openDialog(ResConfig.getCard, { cards, type, closeCb }, { inTurn: true, queue, jumpQueue: true });
  }

  checkFlyCardToCollectionIcon(): void {
    if (this.cardsToFly.length === 0) return;
    const tarNode = use(Hall)?.getCollectionBtnNode();
    // A flight also ends when its whole scene goes, and then nothing can be opened there.
    const cb = () => void Promise.resolve().then(() => tarNode?.isValid && this.celebrateFullSet());
    const dataList = this.cardsToFly.splice(0);
    openDialog(ResConfig.flyItemPop, { pfName: 'fly-card', dataList, tarNode, cb }, { inTurn: true });
  }

  /** Whether a gift has come since the player last saw the list. */
  checkHasNewGift(giftList?: readonly CardGift[]): boolean {
    if (!giftList) return false;
    const seen = getItem<string[]>(STORAGEKEY.CardLastGiftCacheKey) ?? [];
    const waiting = giftList.flatMap(({ giftId, isReceived }) => (isReceived ? [] : giftId));
    setItem(STORAGEKEY.CardLastGiftCacheKey, waiting);
    return waiting.some((giftId) => !seen.includes(giftId));
  }

  private celebrateFullSet(): void {
    if (!this.isFirstGetAllCard()) return;
    this.finishPlayGetAllCard();
    reportTACommon('card_mainpanel_show', { action: 3 });
    openDialog(this.mainPop, { isNewGetAllCard: true });
  }
}
