/*
 * Keeps the prices of both cards up to date. It fills them from the goods already known, while
 * `init` asks the server for the goods and the player's card, and the two update events fill them
 * again.
 */
import { use } from '#core/feature';
import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { CommodityListUpdateEvent, MonthlyCardUpdateEvent, Pay } from '../../pay/pay.api';
import { fillCards, type MonthlyCardItem } from './monthly-card-item';

/** The two cards in a dialog of their own. */
export class DialogMonthlyCard extends UiDialogCloseable {
  card1!: MonthlyCardItem;
  card2!: MonthlyCardItem;
  load!: Node;

  protected override onLoad(): void {
    fillCards(this);
    for (const event of [CommodityListUpdateEvent, MonthlyCardUpdateEvent]) event.on(() => fillCards(this), this);
  }

  override init(): void {
    void use(Pay)?.reqCardList();
    void use(Pay)?.reqUserCardInfo();
  }
}
