/*
 * Fills two cards and a line with the remaining time, and does both again when the commodity list
 * or the monthly card changes. Opening the page and both events lead to refresh, which also sets
 * the one-second tick going.
 */
import { use } from '#core/feature';
import type { Label } from '#engine';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { CommodityListUpdateEvent, MonthlyCardUpdateEvent, Pay } from '../../pay/pay.api';
import { cardTimeText } from './card-time';
import { fillCards, type MonthlyCardItem } from './monthly-card-item';

/** The store's page of cards. It also shows how long the player's own card still runs. */
export class VipShop extends MultiTabContent {
  card1!: MonthlyCardItem;
  card2!: MonthlyCardItem;
  timeLabel!: Label;

  override init(): void {
    this.refresh();
    // Nothing waits for this request, so the page is filled without it.
    void use(Pay)?.supplementOrder();
  }

  setDown(): void {
    this.onTimer();
    this.schedule(this.onTimer, 1);
  }

  onTimer(): void {
    this.timeLabel.text = cardTimeText();
  }

  protected override onLoad(): void {
    for (const event of [CommodityListUpdateEvent, MonthlyCardUpdateEvent]) event.on(this.refresh, this);
  }

  private refresh(): void {
    fillCards(this);
    this.setDown();
  }
}
