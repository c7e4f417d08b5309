import { GAMETYPE } from '#core/game/game-type';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { assets, Component, type Label, type Node, type Sprite, tween } from '#engine';
import { ItemId } from '#schema/items';
import type { UiButton } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';

/** Lets the player begin anew with an ad card, which brings all props. The choice is remembered. */
export class AdCardChoice extends Component {
  ground!: Sprite;
  button!: UiButton;
  item!: ItemIcon;
  count!: Label;
  tick!: Node;

  /** 1: a card is spent on the next start. */
  state = 0;

  /** Only players of the daily game who have a card see it. */
  show(gameType: GAMETYPE): boolean {
    const cards = gameType === GAMETYPE.GAMEDAILY ? ItemDataManager.instance.getItemCount(ItemId.AdCard) : 0;
    this.node.active = cards > 0;
    this.count.text = `${cards}`;
    this.setState(cards > 0 ? getItem(STORAGEKEY.UseAdItem) : 0);
    return cards > 0;
  }

  protected override onLoad(): void {
    this.item.init({ id: ItemId.AdCard });
    this.button.onClick(() => {
      setItem(STORAGEKEY.UseAdItem, 1 - this.state);
      this.setState(1 - this.state);
      tween(this.tick).set({ scale: 0 }).to(0.1, { scale: 2 }).to(0.3, { scale: 1 }).start();
    }, 500);
  }

  private setState(state: number): void {
    this.state = state;
    this.ground.picture = assets.picture(state === 1 ? 'ui/square-lilac' : 'ui/square-white');
    this.tick.active = state === 1;
    this.count.node.active = state === 0;
  }
}
