import { ItemId, ItemType } from '#schema/items';
import { DynamicItem, type DynamicItemData } from '#ui/item/dynamic-item';
import { ItemDataManager } from '#ui/item/item-data-manager';

/** In a drop, ids below this are costumes. */
const FIRST_BLOCK = 10000;
/** Items with ids above this are exchange cards. */
const CARDS = 80000;

const likeAnyItem: number[] = [ItemType.block, ItemType.blockRandom, ItemType.advanceSkin];
const props: number[] = [ItemType.prop, ItemType.package, ItemType.randomSkinAndBlock];

/** A reward at the side of the road. */
export class RaceCarItem extends DynamicItem {
  /** The drop that is shown; 0 for none. */
  levelAward = 0;

  override init({ levelAward = 0, ...data }: DynamicItemData & { levelAward?: number }): void {
    this.levelAward = levelAward;
    super.init(data);
    if (this.bg) this.bg.active = data.showBg ?? false;
  }

  /** Coins and cards have icons of their own. For other rewards the drop tells which costume or block to show. */
  setPropBlock(id: number, count: number, dropId: number): void {
    this.clear();
    const [first] = ItemDataManager.instance.getDropCfg(dropId)?.itemId ?? [];
    if (id === ItemId.PlanetCoin || id > CARDS) {
      this.setCount(count);
      this.setIcon(id);
    } else if (first && first < FIRST_BLOCK) this.showCostume(first);
    else this.setBlockIcon(first ?? 0, count);
  }

  protected override show(id: number, type: number, count: number): void {
    this.clear();
    if (type === ItemType.skin) this.setSkin(this.levelAward);
    else if (props.includes(type)) this.setProp(id, count);
    else if (likeAnyItem.includes(type)) super.show(id, type, count);
    else this.setPropBlock(id, count, this.levelAward);
  }
}
