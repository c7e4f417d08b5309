import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { assets, Component, type Label, type Node, type NodeFields, type Sprite, tween } from '#engine';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import { itemIcon } from '#ui/item/item-views';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** Lets the player begin with an ad card, which brings all props. The choice is remembered. */
export class AdCardChoice extends Component {
  selectBtn!: UiButton;
  itemBg!: Sprite;
  item!: ItemIcon;
  itemNum!: Label;
  /** The tick. */
  select!: Node;
  /** Called when the player has changed the choice. */
  onChoose: () => void = () => {};

  /** 1: the next start costs a card. */
  state = 0;

  /** Shows the choice, but only to players who have a card, and only where cards may be used. */
  show(isUsable = true): boolean {
    const cards = isUsable ? ItemDataManager.instance.getItemCount(ItemId.AdCard) : 0;
    this.node.active = cards > 0;
    this.itemNum.text = `${cards}`;
    this.setState(cards > 0 ? getItem(STORAGEKEY.UseAdItem) : 0);
    return cards > 0;
  }

  protected override onLoad(): void {
    this.item.init({ id: ItemId.AdCard });
    this.selectBtn.onClick(() => {
      setItem(STORAGEKEY.UseAdItem, 1 - this.state);
      this.setState(1 - this.state);
      tween(this.select).set({ scale: 0 }).to(0.1, { scale: 2 }).to(0.3, { scale: 1 }).start();
      this.onChoose();
    }, 0.5 * SECOND);
  }

  private setState(state: number): void {
    this.state = state;
    this.itemBg.picture = assets.picture(state === 1 ? 'ui/square-lilac' : 'ui/square-white');
    this.select.active = state === 1;
    this.itemNum.node.active = state === 0;
  }
}

export function adCardChoice(parent: Node, fields: NodeFields): AdCardChoice {
  const face = picture(parent, 'ui/square-white', { name: 'ad-card', ...fields });
  return face.node.add(AdCardChoice, {
    selectBtn: face.node.add(UiButton),
    itemBg: face,
    item: itemIcon(face.node, 74, { y: 3 }),
    itemNum: text(face.node, '', texts.label, { x: 34, y: -34 }),
    select: picture(face.node, 'ui/tick', { name: 'tick', x: 36, y: -30, width: 64, height: 64 }).node,
  });
}
