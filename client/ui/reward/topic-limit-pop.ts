import type { Label } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { UiDialogCloseable } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import type { Button } from '#ui/kit';
import type { TopicLimitData } from './dialog-data';

/** What each card is called, and where it leads. */
const cards: Record<number, [title: string, way: string]> = {
  [ItemId.LimitSkinCard]: ['限定装扮兑换卡', '前往兑换装扮'],
  [ItemId.LimitBlockCard]: ['限定砖块兑换卡', '前往兑换砖块'],
};

/** Shows the card that the player exchanges for what is shown next. */
export class TopicLimitPop extends UiDialogCloseable<TopicLimitData> {
  titleLabel!: Label;
  item!: ItemIcon;
  confirm!: Button;

  override init({ limitId, count = 0 }: TopicLimitData): void {
    const [title, way] = cards[limitId] ?? ['兑换卡', '确定'];
    this.titleLabel.text = title;
    this.confirm.label.text = way;
    const cardsPaid = { [ItemId.LimitSkinCard]: 1, [ItemId.LimitBlockCard]: count }[limitId];
    this.item.init({ id: limitId, type: ItemType.prop, count: cardsPaid, details: true });
  }
}
