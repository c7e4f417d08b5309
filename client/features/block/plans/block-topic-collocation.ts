import { ResConfig } from '#core/res-config';
import { ESlotType } from '#messages/costume';
import { openDialog } from '#ui/dialog';
import { lateSpinner } from '#ui/loading/spinner';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { cardAt } from '../album/block-card';
import { DEFAULT_THEME } from '../block.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { recipeCard } from './block-collocation-atlas-item';

/** The album's page of plans, with the default theme as the first of its cards. */
export class BlockTopicCollocation extends MultiTabContent {
  protected override onLoad(): void {
    const data = { topicId: DEFAULT_THEME, slotType: ESlotType.Normal };
    recipeCard(this.node, cardAt(0)).init({
      topicId: DEFAULT_THEME,
      selectFunc: () => openDialog(ResConfig.blockTopicDetailsPop, data),
    });
    void this.layPlans();
  }

  private async layPlans(): Promise<void> {
    const waiting = Object.assign(lateSpinner(this.node), { y: cardAt(2).y });
    const plans = await this.wait(BlockSlotDataManager.instance.plans.getCollocationData());
    waiting.destroy();
    for (const plan of plans) {
      const card = recipeCard(this.node, cardAt(plan.id + 1));
      card.initCollocation(plan, () => card.onclickCollocationPop());
    }
  }
}
