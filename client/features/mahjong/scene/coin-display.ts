/*
 * Shows how many planet coins the inventory holds, and draws the number again whenever the
 * inventory reports an update or a reset. Callers can also set a number directly or send coins
 * flying to the counter, after which the inventory's count is read once more. The builder at the
 * end makes the counter and hands its label to the component.
 */
import { ResConfig } from '#core/res-config';
import { Align, Component, type Label, type Node } from '#engine';
import { ItemId } from '#schema/items';
import { openDialog } from '#ui/dialog';
import { ItemDataManager, ItemDataReset, ItemDataUpdate } from '#ui/item/item-data-manager';
import { counter } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';

/** The player's planet coins, in the same place over the room and over its result. */
export class CoinDisplay extends Component {
  amountTip!: Label;

  updateGold(count: number): void {
    this.amountTip.text = `${count}`;
  }

  /** Coins fly to the counter. The inventory has counted them already. */
  fly(amount: number): void {
    // The callback may come after the scene is gone, so a destroyed component skips the refresh.
    const finishCb = () => this.isValid && this.refresh();
    const data = { targetNode: this.node, labelCompPath: 'amountTip', coinPath: 'goldIcon', amount, finishCb };
    openDialog(ResConfig.collectCoinPop, data);
  }

  protected override onLoad(): void {
    ItemDataUpdate.on(this.refresh, this);
    ItemDataReset.on(this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    this.updateGold(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin));
  }
}

export function coinDisplay(parent: Node): CoinDisplay {
  const { node, icon, label } = counter(parent, 'coin', '', { name: 'goldTip' });
  // The flight finds the icon and the label by these names, so they must match the strings in fly.
  icon.node.name = 'goldIcon';
  label.node.name = 'amountTip';
  node.add(Align, { to: 'screen', left: 136, top: BELOW_VERSION });
  return node.add(CoinDisplay, { amountTip: label });
}
