import { tell } from '#core/events/tell';
import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { cardAt } from '../album/block-card';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { recipeCard } from './block-collocation-atlas-item';

/** The three places for plans. A tap on one keeps the slots there. */
export class BlockTopicSlotSavePop extends UiDialogCloseable {
  board!: Node;
  loadNode!: Node;

  protected override onLoad(): void {
    super.onLoad();
    void this.layPlans();
  }

  private async layPlans(): Promise<void> {
    const plans = await this.wait(BlockSlotDataManager.instance.plans.getCollocationData());
    this.loadNode.active = false;
    if (plans.length === 0) tell('加载失败，请重试');
    for (const plan of plans) {
      const card = recipeCard(this.board, cardAt(plan.id));
      card.initCollocation(plan, () => card.onclickSavePop());
    }
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    blockTopicSlotSavePop: NoData;
  }
}
