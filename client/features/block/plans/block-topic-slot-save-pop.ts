import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { layPlans } from './block-collocation-atlas-item';

/** The three places for plans. A tap on one saves the slots there. */
export class BlockTopicSlotSavePop extends UiDialogCloseable {
  board!: Node;

  protected override onLoad(): void {
    void layPlans(this, this.board, 0, (card) => card.onclickSavePop());
  }
}
