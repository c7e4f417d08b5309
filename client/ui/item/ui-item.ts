import { ItemId } from '#schema/items';
import { ItemDataManager, ItemDataReset, ItemDataUpdate } from './item-data-manager';
import { ItemIcon } from './item-icon';

/** Shows how many of an item the player has, and follows each change. Without an item its owner says what it shows. */
export class UiItem extends ItemIcon {
  itemId = ItemId.None;
  /** Whether its picture is the large one. */
  showDetails = false;
  /** Whether an x stands before the number. */
  showX = false;

  protected override onEnable(): void {
    if (!this.itemId) return;
    ItemDataUpdate.on(this.update, this);
    ItemDataReset.on(this.write, this);
    this.init({ id: this.itemId, showBg: true, details: this.showDetails });
    this.write();
  }

  protected override onDisable(): void {
    ItemDataUpdate.off(this.update, this);
    ItemDataReset.off(this.write, this);
  }

  private update(id: number): void {
    if (id === this.itemId) this.write();
  }

  private write(): void {
    this.countLabel.text = `${this.showX ? 'x' : ''}${ItemDataManager.instance.getItemCount(this.itemId)}`;
  }
}
