import { reportTACommon } from '#core/analytics/analytics';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { gated } from '#live/entrance/gate';
import { UiDialogCloseable } from '#ui/dialog';
import type { MultiTabBase } from '#ui/tabs/multi-tab-base';
import { type TopicCollectData, TopicCollectTab } from './collection.api';

/** The collection: a board with a tab each for costumes, blocks and cards. */
export class TopicCollectPop extends UiDialogCloseable<TopicCollectData> {
  tabs!: MultiTabBase;

  protected override onLoad(): void {
    const switches = GameModelDataManager.instance;
    const { tabList } = this.tabs;
    gated(tabList[TopicCollectTab.Block]!.node, () => switches.isOpen('blockOpen'));
    gated(tabList[TopicCollectTab.Card]!.node, () => Boolean(switches.getActivityServerInfo('card_collection_tab')));
    this.tabs.onTabClick = (tab) => {
      if (tab === TopicCollectTab.Block) reportTACommon('brick_click', { action: 1 });
      return true;
    };
  }

  /** Pages wait until the board has opened: making one would let its animation stutter. */
  override animAfter({ index }: TopicCollectData): void {
    this.tabClickEvent(index);
  }

  tabClickEvent(tab = TopicCollectTab.Skin): void {
    this.tabs.tabClickEvent(tab);
  }
}
