/*
 * Shows one won item with its picture, name and count, and how many gifts from friends can still
 * be taken today. The prefab takes the shared gift layout, adds what `init` relies on and
 * recolours the card. `init` then fills the parts and offers the confirm button.
 */
import { type Label, prefab, type RichText, Sprite } from '#engine';
import type { ItemIcon } from '#ui/item/item-icon';
import { popIn } from '#ui/motion';
import { GiftDialog } from '#ui/reward/gift-dialog';
import { GIFT_ATLAS, itemGift } from '#ui/reward/gift-views';
import { colours } from '#ui/theme';
import type { ItemNewData } from '../../rally-res';

/** Shows the ingots of a pull that the player has won. */
export class DialogMiboRallyItemNew extends GiftDialog<ItemNewData> {
  item!: ItemIcon;
  nameLabel!: Label;
  descLabel!: RichText;

  override init({ item_name, item_count, sp, receive_left = 0, callBack }: ItemNewData): void {
    const { item, descLabel } = this;
    this.tellWhenClosed(callBack);
    this.celebrate();
    item.countLabel.text = `x${item_count}`;
    item.icon.get(Sprite)!.picture = sp;
    popIn(item.node, { seconds: 0.2 });
    this.nameLabel.text = item_name;
    descLabel.text = receive_left > 0 ? `今天还可以接受好友<color=#ffff00> ${receive_left} </color>次赠送` : '';
    // The whole card is hidden with its text, so a count of 0, or none given, leaves no empty box.
    descLabel.node.parent!.active = receive_left > 0;
    this.offerConfirm(1.5);
  }
}

export default prefab(() => {
  const { node, title: _title, ...parts } = itemGift('dialog-mibo-rally-item-new');
  // `init` fetches this Sprite without a null check, so it must be added here.
  parts.item.icon.add(Sprite, { autoSize: false });
  parts.confirm.node.name = 'back-btn';
  parts.confirm.label.text = '确定';
  // The yellow number needs a dark card.
  parts.descLabel.node.parent!.tint = colours.night;
  parts.descLabel.node.tint = colours.white;
  return node.add(DialogMiboRallyItemNew, parts).node;
}, GIFT_ATLAS);
