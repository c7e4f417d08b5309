import { ItemType } from '#schema/items';
import { DynamicItem } from '#ui/item/dynamic-item';
import type { ItemIconData } from '#ui/item/item-icon';

interface RaceItemData extends ItemIconData {
  /** The ids of the things in the stage's drop. */
  dropid?: readonly number[];
}

const { skin, block, prop, randomSkinAndBlock, blockRandom, advanceSkin } = ItemType;
/** These look as the table of items says. */
const plain: number[] = [prop, ItemType.package, randomSkinAndBlock, blockRandom, advanceSkin];

/** Ids of pictures. Those of blocks lie between the two bounds. */
const [goldStar, coinStar] = [80003, 80004];
const BLOCKS = { from: 10_000, to: 80_000 };

/** The prize of a carrot stage. A mibo wears a costume, and a block shows its own picture. */
export class RaceItem extends DynamicItem {
  private dropid: readonly number[] = [];

  override init({ dropid = [], ...data }: RaceItemData): void {
    this.dropid = dropid;
    super.init(data);
  }

  protected override show(id: number, type: number, count: number): void {
    const [first = 0, second = 0] = this.dropid;
    if (plain.includes(type)) {
      super.show(id, type, count);
      return;
    }
    this.clear();
    if (type === skin) this.showCostume(first);
    else if (type === block) this.setBlockIcon(first, count);
    else if (first > BLOCKS.to) this.setIcon(first === goldStar ? coinStar : first);
    else if (first < BLOCKS.from) this.setIcon(second || first);
    else this.setBlockIcon(id, 0);
  }
}
