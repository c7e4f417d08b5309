import { EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import { ItemId } from '#schema/items';
import type { Clock } from '../frame/clock';
import { Notice } from '../frame/notice';
import type { Calendar } from './calendar/calendar';
import type { Wallet } from './wallet';

/** What the first win of a day is worth in each game. */
const boxes = {
  world: ItemId.AdvancedCardBox,
  worldHelp: ItemId.NormalCardBox,
  zandor: ItemId.NormalCardBox,
  stackCard: ItemId.NormalCardBox,
};

/** Cards that a player got at once. */
export interface CardGain {
  uid: string;
  /** One for each copy. */
  cards: { cardId: number; cardStar: number }[];
  /** The box that held them; the daily game's bags are boxes too. None for a loose card or a gift. */
  box?: ItemId;
  /** The wallet's reason, "daily", or "gift" for what another player gave. */
  reason: string;
}

/** Where games meet the card collection: the boxes that wins drop, and the notice "cards were gained". */
export class CardDrops extends Notice<[gain: CardGain]> {
  constructor(
    private readonly clock: Clock,
    private readonly calendar: Calendar,
    private readonly wallet: Wallet,
  ) {
    super();
  }

  /** Grants the box for the day's first win in a game, and lists it with its cards. Nothing between two seasons. */
  forWin(uid: string, game: string): Item[] {
    const id = boxes[game as keyof typeof boxes];
    if (!id || !this.calendar.effective(EActivityType.CardActivity)) return [];
    return this.wallet.grantOnce(uid, `cards/${game}`, [{ id }], this.clock.day) ?? [];
  }

  hasDroppedToday(uid: string, game: keyof typeof boxes): boolean {
    return this.wallet.granted(uid, `cards/${game}`, this.clock.day) !== undefined;
  }
}
