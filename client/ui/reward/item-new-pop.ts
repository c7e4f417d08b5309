import { use } from '#core/feature';
import { I18n } from '#core/text/i18n';
import { type Label, type RichText, tween } from '#engine';
import { ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import type { Button } from '#ui/kit';
import { popIn } from '#ui/motion';
import type { ItemNewData } from './dialog-data';
import { GiftDialog } from './gift-dialog';
import { BlockKeeper } from './keepers';

type Prize = NonNullable<ItemNewData['prize']>;

/** The player got something: it shines, and says what it is good for. */
export class ItemNewPop extends GiftDialog<ItemNewData> {
  titleLabel!: Label;
  item!: ItemIcon;
  nameLabel!: Label;
  descLabel!: RichText;
  prizeBtn!: Button;

  override init({ item_id, item_count, title, desc, prize, callBack }: ItemNewData): void {
    this.callBack = callBack;
    this.celebrate();
    this.confirm.label.text = I18n.instance.trans('common_confirm');
    this.showItem(item_id, item_count);
    if (title) this.titleLabel.text = title;
    this.describe(desc || this.descLabel.text);
    this.confirm.node.active = !prize;
    this.prizeBtn.node.active = false;
    if (prize) this.offerPrize(prize);
    else this.offerConfirm(1.5);
  }

  private showItem(id: number, count: number): void {
    const row = ItemDataManager.instance.getItemOnceCf(id);
    this.item.node.active = row !== undefined;
    if (!row) return;
    const isBlock = row.itemType === ItemType.block;
    this.item.init({ id, type: row.itemType, count: isBlock ? 0 : count, details: true });
    popIn(this.item.node, { seconds: 0.2 });
    this.nameLabel.text = isBlock ? nameOf(id) : row.itemName;
    this.descLabel.text = row.desc;
  }

  private describe(words: string): void {
    this.descLabel.text = words;
    this.descLabel.node.parent!.active = words !== '';
  }

  private offerPrize(prize: Prize): void {
    const { node, button } = this.prizeBtn;
    // The button scales itself under the finger: it may not come back when it is on its way out.
    button.defaultAnim = false;
    button.onClick(() => void this.reveal(prize));
    popIn(node, { delay: 1.5, seconds: 0.15 });
  }

  /** The item swells, is gone, and the prize stands in its place. */
  private async reveal({ id, type }: Prize): Promise<void> {
    const { node } = this.item;
    this.prizeBtn.button.onClick(() => {});
    this.describe('');
    await tween(this.prizeBtn.node)
      .to(5 / 30, { scale: 0 })
      .set({ active: false })
      .start();
    await tween(node)
      .to(0.4, { scale: 1.3 }, { easing: 'cubicOut' })
      .to(0.4, { scale: 0 }, { easing: 'quartIn' })
      .start();
    this.item.init({ id, type });
    this.nameLabel.text = nameOf(id);
    this.light.shine();
    Object.assign(this.confirm.node, { active: true, scale: 0 });
    this.offerConfirm(0.5);
    tween(node).delay(0.1).to(0.4, { scale: 1 }, { easing: 'backOut' }).start();
  }
}

/** Blocks go by the name of their theme. */
const nameOf = (id: number): string =>
  use(BlockKeeper)?.getOnceBlockCfg(id)?.topicName ?? ItemDataManager.instance.getItemOnceCf(id)?.itemName ?? '';
