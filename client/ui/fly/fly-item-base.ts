import { Component, type Node } from '#engine';
import { ItemType } from '#schema/items';
import type { ItemIcon } from '#ui/item/item-icon';
import { showPicture } from '#ui/loaded-picture';

/** A thing that flies to its place in the hall. `setData` says which thing it is. */
export abstract class FlyItemBase<Data> extends Component {
  abstract setData(data: Data): void;
}

/** Something that an activity collects, by the path of its picture. */
export class FlyItemActResource extends FlyItemBase<string> {
  itemIcon!: Node;

  setData(path: string): void {
    void showPicture(this.itemIcon, path);
  }
}

/** A block, by its number. */
export class FlyItemBlock extends FlyItemBase<number> {
  item!: ItemIcon;

  setData(id: number): void {
    this.item.init({ id, type: ItemType.block, count: 0, details: true });
  }
}
