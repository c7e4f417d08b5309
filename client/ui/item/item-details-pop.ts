import { use } from '#core/feature';
import type { Label, RichText } from '#engine';
import { ItemType } from '#schema/items';
import { UiDialogCloseable } from '#ui/dialog';
import { BlockKeeper } from '#ui/reward/keepers';
import type { DynamicItem } from './dynamic-item';
import { ItemDataManager } from './item-data-manager';

/** What `ResConfig.itemDetailsPop` is opened with. */
interface ItemDetailsData {
  id: number;
  type: number;
}

/** Tells what an item is good for, or how players get it. */
export class ItemDetailsPop extends UiDialogCloseable<ItemDetailsData> {
  titleLabel!: Label;
  item!: DynamicItem;
  headingLabel!: Label;
  descLabel!: RichText;

  override init({ id, type }: ItemDetailsData): void {
    this.item.init({ id, type, details: true });
    const block = type === ItemType.block && use(BlockKeeper)?.getOnceBlockCfg(id);
    if (block) this.tell(block.topicName, '获取方式', block.access);
    else if (type === ItemType.skin) this.tell('???', '获取方式', '随机装扮。');
    else {
      const row = ItemDataManager.instance.getItemOnceCf(id);
      this.tell(row?.itemName ?? '', '功能介绍', row?.desc ?? '');
    }
  }

  /** Shows a jumping mibo in a costume in place of the item. */
  setSkin(id: number): void {
    this.item.showCostume(id);
    this.item.spine.play('Jump3', 0);
  }

  private tell(title: string, heading: string, desc: string): void {
    this.titleLabel.text = title;
    this.headingLabel.text = heading;
    this.descLabel.text = desc;
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    itemDetailsPop: ItemDetailsData;
  }
}
