import { LitePlayerInfo } from '#messages/common';
import { Daily } from '../../frame/daily';
import type { Table } from '../../frame/store';
import type { Card } from '../../services/cards';
import type { Services } from '../../services/services';
import type { Albums } from './albums';
import { cardOf, type Seasons } from './seasons';

export const limits = { maxSendCount: 5, maxReceiveCount: 5 };
const MOST_WAITING = 20;
/** How many claimed gifts stay on the list. */
const CLAIMED_KEPT = 10;

interface CardGift {
  giftId: string;
  cardId: number;
  from: string;
  isReceived: boolean;
}

/** Whether a card was given. The answers of all three ways to give have a code of this name. */
export type GiveResult = 'Success' | 'Fail' | 'NoActivity' | 'LessCard' | 'SendCountLimit' | 'TargetLimit';

/** Somebody as the giver or the receiver of a card. */
export const partyOf = (who: Card | undefined): LitePlayerInfo =>
  new LitePlayerInfo(
    who && { fid: who.fid, nickname: who.name, avatar: who.avatar, adCode: who.adCode, skin: who.skin },
  );

/** Cards on their way from one player to another. */
export class GiftBoxes {
  readonly today: Daily<{ sentCount: number; receivedCount: number }>;
  /** The newest first. */
  private readonly table: Table<CardGift[]>;
  private readonly counts: Table<number>;

  constructor(
    private readonly services: Services,
    private readonly seasons: Seasons,
    private readonly albums: Albums,
  ) {
    const { store, clock } = services;
    this.today = new Daily(store, clock, 'cardGiftDay', { sentCount: 0, receivedCount: 0 });
    this.table = store.table('cardGifts');
    this.counts = store.table('cardGiftCounts');
  }

  of(uid: string): CardGift[] {
    return this.table.get(uid) ?? [];
  }

  /** Moves a spare copy from a player's album into another's gift box. Residents can give any card, and keep none. */
  give(from: string, to: string, cardId: number): GiveResult {
    const { players } = this.services;
    if (!this.seasons.current) return 'NoActivity';
    if (from === to || !this.seasons.isCurrentCard(cardId)) return 'Fail';
    if (players.has(from)) {
      if (this.albums.count(from, cardId) < 2) return 'LessCard';
      if (this.today.get(from).sentCount >= limits.maxSendCount) return 'SendCountLimit';
    }
    const gifts = this.of(to);
    if (gifts.filter(({ isReceived }) => !isReceived).length >= MOST_WAITING) return 'TargetLimit';
    if (players.has(from)) {
      this.albums.take(from, cardId);
      this.today.change(from, (day) => day.sentCount++);
    }
    const giftId = `gift-${this.counts.update('given', (count = 0) => count + 1)}`;
    if (players.has(to)) this.table.set(to, [{ giftId, cardId, from, isReceived: false }, ...gifts]);
    return 'Success';
  }

  claim(uid: string, giftId: string): 'Success' | 'Fail' | 'NoActivity' | 'AlreadyReceived' | 'ReceiveCountLimit' {
    if (!this.seasons.current) return 'NoActivity';
    const gifts = this.of(uid);
    const gift = gifts.find((each) => each.giftId === giftId);
    if (!gift) return 'Fail';
    if (gift.isReceived) return 'AlreadyReceived';
    if (this.today.get(uid).receivedCount >= limits.maxReceiveCount) return 'ReceiveCountLimit';
    const old = gifts.filter(({ isReceived }) => isReceived).slice(CLAIMED_KEPT - 1);
    this.book(uid, gift);
    this.today.change(uid, (day) => day.receivedCount++);
    this.table.set(
      uid,
      gifts.filter((each) => !old.includes(each)),
    );
    return 'Success';
  }

  /** At a season's end all waiting gifts go into the albums. */
  emptyAll(): void {
    for (const [uid, gifts] of [...this.table.entries()]) {
      for (const gift of gifts) if (!gift.isReceived) this.book(uid, gift);
      this.table.delete(uid);
    }
  }

  private book(uid: string, gift: CardGift): void {
    gift.isReceived = true;
    this.albums.add({ uid, cards: [cardOf(gift.cardId)!], reason: 'gift' });
  }
}
