import { use } from '#core/feature';
import { I18n } from '#core/text/i18n';
import type { Label, RichText } from '#engine';
import { ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import type { ItemNewData } from './dialog-data';
import { GiftDialog } from './gift-dialog';
import { BlockKeeper } from './keepers';

/** The player got something: it shines, and says what it is good for. */
export class ItemNewPop extends GiftDialog<ItemNewData> {
  titleLabel!: Label;
  item!: ItemIcon;
  nameLabel!: Label;
  descLabel!: RichText;

  override init({ item_id, item_count, title, desc, callBack }: ItemNewData): void {
    this.callBack = callBack;
    this.celebrate();
    this.confirm.label.text = I18n.instance.trans('common_confirm');
    this.showItem(item_id, item_count);
    if (title) this.titleLabel.text = title;
    if (desc) this.descLabel.text = desc;
    this.descLabel.node.parent!.active = this.descLabel.text !== '';
    this.offerConfirm(1.5);
  }

  private showItem(id: number, count: number): void {
    const row = ItemDataManager.instance.getItemOnceCf(id);
    this.item.node.active = row !== undefined;
    if (!row) return;
    const isBlock = row.itemType === ItemType.block;
    this.item.init({ id, type: row.itemType, count: isBlock ? 0 : count, details: true });
    this.grow(this.item.node);
    this.nameLabel.text = (isBlock && use(BlockKeeper)?.getOnceBlockCfg(id)?.topicName) || row.itemName;
    this.descLabel.text = row.desc;
  }
}
