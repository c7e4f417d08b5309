import { ResConfig } from '#core/res-config';
import { ESlotType } from '#messages/costume';
import { openDialog } from '#ui/dialog';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { cardAt } from '../album/block-card';
import { DEFAULT_THEME } from '../block.api';
import { layPlans, recipeCard } from './block-collocation-atlas-item';

/** The album's page of plans, with the default theme as the first of its cards. */
export class BlockTopicCollocation extends MultiTabContent {
  private hasPlans = false;

  protected override onLoad(): void {
    const data = { topicId: DEFAULT_THEME, slotType: ESlotType.Normal };
    recipeCard(this.node, cardAt(0)).init({
      topicId: DEFAULT_THEME,
      selectFunc: () => openDialog(ResConfig.blockTopicDetailsPop, data),
    });
  }

  /** Asks again for plans that couldn't be loaded. */
  override async init(): Promise<void> {
    if (this.hasPlans) return;
    this.hasPlans = true;
    this.hasPlans = await layPlans(this, this.node, 1, (card) => card.onclickCollocationPop());
  }
}
