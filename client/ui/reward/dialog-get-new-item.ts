import type { Label, Picture, RichText, Sprite } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { popIn } from '#ui/motion';
import { GiftDialog } from './gift-dialog';

/** What a dialog of this kind is opened with. */
export interface GetNewItemData {
  itemName: string;
  /** Its picture, or the path of a picture that may not be loaded yet. */
  sp: Picture | string | null;
  itemCount?: number;
  title?: string;
  desc?: string;
  closeCb?: () => void;
}

/** The player got something that is no item of the inventory. Callers hand over its picture and its words. */
export class DialogGetNewItem extends GiftDialog<GetNewItemData> {
  titleLabel!: Label;
  itemSprite!: Sprite;
  countLabel!: Label;
  nameLabel!: Label;
  descLabel!: RichText;

  override init({ itemName, sp, itemCount = 1, title, desc = '', closeCb }: GetNewItemData): void {
    this.tellWhenClosed(closeCb);
    this.celebrate();
    if (title) this.titleLabel.text = title;
    this.nameLabel.text = itemName;
    this.countLabel.text = itemCount === 1 ? '' : `x${itemCount}`;
    this.descLabel.text = desc;
    if (typeof sp === 'string') void showPicture(this.itemSprite.node, sp);
    else this.itemSprite.picture = sp;
    popIn(this.itemSprite.node, { seconds: 0.2 });
    this.offerConfirm(1, 0.5, 'elasticOut');
  }
}
