/*
 * Runs the offer from opening to a running card. `init` first checks that the offer is still open,
 * then fills in the price and starts a timer that refreshes the remaining time once a second. A
 * change of the player's card leads back to `setDown`, and a change of the goods to `fillPrice`,
 * so a purchase shows up without opening the dialog again.
 */
import { use } from '#core/feature';
import { Log } from '#core/log';
import { PayState } from '#core/player/pay-state';
import { inYuan } from '#core/text/price';
import { DateManager } from '#core/time/date-manager';
import type { Label, Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { Packages } from '../../packages/packages.api';
import { CommodityListUpdateEvent, MonthlyCardUpdateEvent, Pay } from '../../pay/pay.api';
import { cardTimeLeft, cardTimeText } from './card-time';
import type { MonthlyCardItem } from './monthly-card-item';

function isOnOffer(): boolean {
  const info = use(Packages)?.UaWeekCardInfo;
  if (!info?.canBuy || !info.skuId || !PayState.instance.payOpen) return false;
  // The end itself no longer counts: with an end of 100, the offer is open at second 99 and over
  // at 100.
  const hasEnded = info.expireBuyTime <= DateManager.instance.serverSeconds;
  if (hasEnded) Log.Info('限时周卡已过期');
  return !hasEnded;
}

/** Offers the week card at a lower price, and shows its time once it is bought. */
export class DialogWeeklyCardPackage extends UiDialogCloseable {
  cardItem!: MonthlyCardItem;
  amountLabel!: Label;
  amountOriginalLabel!: Label;
  timeLabel!: Label;
  /** Shown in place of the button while a card is running. */
  takeBtn!: Node;
  buyBtn!: Node;

  protected override onLoad(): void {
    MonthlyCardUpdateEvent.on(this.setDown, this);
    CommodityListUpdateEvent.on(this.fillPrice, this);
  }

  override init(): void {
    if (!isOnOffer()) {
      this.close();
      return;
    }
    // An empty list means that the goods haven't arrived. The call to `fillPrice` below may then
    // find nothing, and the update event repeats it.
    if (use(Pay)?.getCommodityList().length === 0) void use(Pay)?.reqCardList();
    this.fillPrice();
    this.setDown();
  }

  setDown(): void {
    // Called at once, as otherwise the time and the button would wait a second for the first tick.
    this.onTimer();
    this.schedule(this.onTimer, 1);
  }

  onTimer(): void {
    const isRunning = cardTimeLeft(true) !== undefined;
    this.timeLabel.text = cardTimeText();
    this.takeBtn.active = isRunning;
    this.buyBtn.active = !isRunning;
  }

  private fillPrice(): void {
    const sku = use(Pay)?.getCommodityDataOnce(use(Packages)?.UaWeekCardInfo?.skuId ?? 0);
    // Without the goods the labels keep their text, so the button goes on saying that the card
    // isn't for sale.
    if (!sku) return;
    this.amountLabel.text = inYuan(sku.price);
    this.amountOriginalLabel.text = inYuan(sku.oldPrice);
    // Gives the item the sku it will buy, and puts the price on its button.
    this.cardItem.init(sku);
  }
}
