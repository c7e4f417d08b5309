/*
 * Shows a gift and the reason why the player can't play for it, chosen in init from the player's
 * state and the gift's owner.
 */
import type { Dialogs } from '#core/res-config';
import type { Label, Node } from '#engine';
import { UserActiveData } from '#messages/world';
import { GiftType } from '#schema/world';
import { UiDialogCloseable } from '#ui/dialog';
import type { PrizeView } from './prize-view';

const { Free, BindGift, Complete } = UserActiveData.State;

const reasons: Record<number, string> = {
  [BindGift]: '通关后获得。',
  [Complete]: '※你今天已经挑战过了，可以寻找并帮助其他玩家通关。',
};

/** Shows a gift that the player can't take, and says why. */
export class WorldGiftPreviewPop extends UiDialogCloseable<Dialogs['worldGiftPreviewPop']> {
  prize!: PrizeView;
  realMark!: Node;
  descLabel!: Label;

  override init({ gift, state = Free }: Dialogs['worldGiftPreviewPop']): void {
    this.prize.show(gift);
    this.realMark.active = gift?.giftType === GiftType.Item;
    // The player's state goes before the owner: with Complete, its text shows even if somebody
    // else holds the gift. With Free the owner decides, and without an owner the label stays as it
    // was.
    if (gift) this.descLabel.text = reasons[state] ?? (gift.owner ? '该奖励已被其他玩家挑战。' : this.descLabel.text);
  }
}
