/*
 * Announces earned fuel in a gift dialog and offers a way to the race. `init` fills in the item
 * and starts the base class's celebration, and the override of `offerConfirm` lets the second
 * button appear together with the inherited one. The detail button starts at scale 0 in `onLoad`
 * and relies on that override to become visible.
 */
import { type Label, type RichText, stopTweens, tween } from '#engine';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import type { Button } from '#ui/kit';
import { popIn } from '#ui/motion';
import { GiftDialog } from '#ui/reward/gift-dialog';
import { type GetGasPopData, raceView } from '../race-car-res';

/** Shows the fuel that a game has earned. */
export class RaceCarGetGasPop extends GiftDialog<GetGasPopData> {
  item!: ItemIcon;
  nameLabel!: Label;
  descLabel!: RichText;
  detailBtn!: Button;

  protected override onLoad(): void {
    super.onLoad();
    this.detailBtn.node.scale = 0;
    this.detailBtn.button.onClick(() => {
      NavigateToGameTypeEvent.emit(raceView);
      PopManagerNew.instance.closeAll();
    }, SECOND);
  }

  override init({ count, callBack }: GetGasPopData): void {
    // Comes before the early return below, so the caller hears of the closing even when the item
    // table has no row for the fuel.
    this.tellWhenClosed(callBack);
    this.celebrate();
    this.offerConfirm(1.5);
    const row = ItemDataManager.instance.getItemOnceCf(ItemId.gas);
    if (!row) return;
    this.nameLabel.text = row.itemName;
    this.descLabel.text = row.desc;
    this.item.init({ id: ItemId.gas, count, details: true });
    popIn(this.item.node, { seconds: 0.2, easing: 'linear' });
  }

  protected override offerConfirm(delay: number, seconds = 0.15): void {
    super.offerConfirm(delay, seconds);
    // A second call would otherwise leave two tweens working on the same scale. With the values
    // from `init`, the button grows from 1.5 to 1.65 seconds.
    stopTweens(this.detailBtn.node);
    tween(this.detailBtn.node).delay(delay).to(seconds, { scale: 1 }).start();
  }
}
