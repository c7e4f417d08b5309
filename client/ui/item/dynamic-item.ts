import { use } from '#core/feature';
import { Log } from '#core/log';
import type { Node } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { BlockKeeper, CostumeKeeper } from '#ui/reward/keepers';
import { ItemDataManager } from './item-data-manager';
import { ItemIcon, type ItemIconData } from './item-icon';

export interface DynamicItemData extends ItemIconData {
  /** The drop that the item stands for; 0 for none. */
  awardid?: number;
}

/** Types of items that may stand for all that a drop holds. */
const wrappings: number[] = [ItemType.prop, ItemType.package, ItemType.randomSkinAndBlock];
/** Items above this number always show their own picture. */
const FIRST_OWN = 10000;
/** The picture of the card for a block, where it stands for a drop. */
const BLOCK_CARD = 80002;

/** How large a block is in the icon's box: alone, and among others. */
const ALONE = 0.66;
const AMONG = 0.42;

/** Where up to four blocks stand. The unit is the size of a block. */
const places: readonly (readonly [x: number, y: number])[][] = [
  [[0, 0]],
  [
    [-0.5, 0],
    [0.5, 0],
  ],
  [
    [-0.5, 0.5],
    [0.5, 0.5],
    [0, -0.5],
  ],
  [
    [-0.5, 0.5],
    [0.5, 0.5],
    [-0.5, -0.5],
    [0.5, -0.5],
  ],
];

/** An item that shows what is inside: a mibo in the costume, or the blocks. */
export class DynamicItem extends ItemIcon {
  /** Four small pictures. */
  iconList!: Node[];
  spine!: ScatteredSpineSetter;
  private drop = 0;

  override init({ awardid = 0, ...data }: DynamicItemData): void {
    this.drop = awardid;
    super.init({ ...data, showBg: false });
  }

  /** Shows a mibo in place of a picture. */
  showCostume(id: number): void {
    this.clear();
    this.setCount(0);
    this.spine.node.active = true;
    this.spine.setSkin(use(CostumeKeeper)?.getSkinName(id) ?? '');
  }

  /** Without a type a thing is shown as the table draws it, whatever is inside. */
  protected override typeOf(): number {
    return ItemType.ClientShow;
  }

  protected override show(id: number, type: number, count: number): void {
    this.clear();
    if (wrappings.includes(type)) this.showInside(id, count);
    else super.show(id, type, count);
  }

  /** Takes picture, blocks and mibo away. */
  protected clear(): void {
    this.setIcon();
    this.spine.node.active = false;
    for (const icon of this.iconList) {
      icon.active = false;
      void this.load(icon, '');
    }
  }

  private showInside(id: number, count: number): void {
    const { instance: items } = ItemDataManager;
    const drop = items.getDropCfg(this.drop);
    this.setCount(count);
    if (drop?.itemType[0] === ItemType.skin) this.showCostume(drop.itemId[0]!);
    else if (!this.drop || id === ItemId.PlanetCoin || id > FIRST_OWN) {
      // Some rows name a picture that is no item.
      this.setIcon(this.drop && id === ItemId.LimitBlockCard ? BLOCK_CARD : (items.getItemOnceCf(id)?.icon ?? id));
    } else {
      if (!drop) Log.Error(`========非法PropItem[${id}]，请检查Item表`);
      this.showBlocks(drop?.itemId ?? []);
    }
  }

  private showBlocks(ids: readonly number[]): void {
    if (this.bg) this.bg.active = true;
    const shown = ids.slice(0, this.iconList.length);
    for (const [index, id] of shown.entries()) {
      const icon = this.iconList[index]!;
      const [x, y] = places[shown.length - 1]![index]!;
      const size = this.size * (shown.length === 1 ? ALONE : AMONG);
      icon.setSize(size, size);
      icon.setPosition(x * size * 1.1, y * size * 1.1);
      icon.active = true;
      void this.load(icon, use(BlockKeeper)?.getBlockPath(id) ?? '', index === 0 ? this.loadedCb : undefined);
    }
  }
}
