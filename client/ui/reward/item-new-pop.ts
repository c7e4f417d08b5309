/*
 * Shows one item that the player got, and takes one of three ways from there. A plain item brings
 * the confirm button after a moment. An item with a prize inside brings the prize button, whose
 * tap swaps the item for the prize and then brings the confirm button. An optional chest also
 * brings the prize button, but its tap plays the chest and hands over to another dialog. `init`
 * can run again on a dialog that is already open, so it sets the buttons and the chest anew.
 */
import { AssetHandler } from '#core/assets/asset-handler';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { type Label, type Playing, Prefab, type RichText, tween } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import type { Button } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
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
  private chest: Spine | null = null;

  override init({ item_id, item_count, title, desc, prize, callBack }: ItemNewData): void {
    // This comes first, so that the caller of a gift that is being replaced hears of it before the
    // new one shows.
    this.tellWhenClosed(callBack);
    this.celebrate();
    this.confirm.label.text = I18n.instance.trans('common_confirm');
    this.showItem(item_id, item_count);
    if (title) this.titleLabel.text = title;
    // `showItem` has just written the item's own description into the label, so the caller's words
    // win and the item's are the fallback.
    this.describe(desc || this.descLabel.text);
    const isChest = item_id === ItemId.OptionalTreasure;
    // A tap on the backdrop only scales this button. Inactive, it stays out of sight until the
    // prize has been taken.
    this.confirm.node.active = !prize && !isChest;
    this.prizeBtn.node.active = false;
    this.chest?.node.destroy();
    if (isChest) this.offerChest(item_id);
    else if (prize) this.offerPrize(1.5, () => this.reveal(prize));
    else this.offerConfirm(1.5);
  }

  private showItem(id: number, count: number): void {
    const row = ItemDataManager.instance.getItemOnceCf(id);
    // An id without a row hides the icon, but the dialog still opens and can be closed.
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
    // The label's parent is the card, which would otherwise stand there empty.
    this.descLabel.node.parent!.active = words !== '';
  }

  private offerPrize(delay: number, take: () => Promise<void>): void {
    const { node, button } = this.prizeBtn;
    // Buttons scale themselves under the finger. This one would grow again while it is being hidden.
    button.defaultAnim = false;
    button.onClick(() => {
      // The button can still be tapped while it shrinks, so the first tap disarms it and the prize
      // is taken once.
      button.onClick(() => {});
      this.describe('');
      void take();
    });
    popIn(node, { delay, seconds: 0.15 });
  }

  private hidePrizeBtn(): Playing {
    return tween(this.prizeBtn.node)
      .to(5 / 30, { scale: 0 })
      .set({ active: false })
      .start();
  }

  /** The chest's picture stands in until its figure has loaded. */
  private offerChest(itemId: number): void {
    // The prize button doesn't wait for this, so `openChest` must cope with a chest whose figure
    // isn't there yet.
    new AssetHandler(`item/receive-prefab/${itemId}`, Prefab, this).loadOnComplete((figure) => {
      this.item.node.active = false;
      this.chest = this.item.node.parent!.addChild(figure.instantiate()).get(Spine);
      this.chest?.play('2Box', 0);
    });
    this.offerPrize(1, () => this.openChest(itemId));
  }

  private async openChest(itemId: number): Promise<void> {
    this.hidePrizeBtn();
    this.chest?.play('Chest2');
    await this.wait(2.5);
    const turn = { inTurn: true, queue: this.independentQueue, isSequel: true } as const;
    // A chest that isn't opened now comes up again only in the game's next run.
    openDialog(ResConfig.optionalGift, { itemId, preview: false }, { ...turn, retryLoadPopName: '自选宝箱' });
    // This runs the caller's callback, after the next dialog has been asked for but without
    // waiting for it to close.
    this.close();
  }

  /** The item swells and disappears, and the prize stands in its place. */
  private async reveal({ id, type }: Prize): Promise<void> {
    const { node } = this.item;
    await this.hidePrizeBtn();
    await tween(node)
      .to(0.4, { scale: 1.3 }, { easing: 'cubicOut' })
      .to(0.4, { scale: 0 }, { easing: 'quartIn' })
      .start();
    this.item.init({ id, type });
    this.nameLabel.text = nameOf(id);
    this.light.shine();
    // `offerConfirm` grows the button from whatever scale it has, and an earlier tap on the
    // backdrop may have left it at 1.
    this.confirm.node.set({ active: true, scale: 0 });
    // The button starts to grow at 0.5 seconds, just when the prize has reached its size after 0.1
    // + 0.4.
    this.offerConfirm(0.5);
    tween(node).delay(0.1).to(0.4, { scale: 1 }, { easing: 'backOut' }).start();
  }
}

/** Blocks have the name of their theme. */
const nameOf = (id: number): string =>
  use(BlockKeeper)?.getOnceBlockCfg(id)?.topicName ?? ItemDataManager.instance.getItemOnceCf(id)?.itemName ?? '';
