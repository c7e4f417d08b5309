import { tell } from '#core/events/tell';
import type { Node } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';
import { MultiTabBase, MultiTabContent } from '#ui/tabs/multi-tab-base';
import { StarFleetTaskLoadEvent } from '../events';
import { StarFleetRankDataManager } from '../rank-data-manager';

/** Whether tasks can be taken now. If not, the player is told. */
export function checkTasksOpen(): boolean {
  const isOpen = StarFleetRankDataManager.instance.activityIsOpen();
  if (!isOpen) tell('任务未开启');
  return isOpen;
}

/** Keeps players from opening the tasks when the week is over. */
export class StarFleetTaskMultiTab extends MultiTabBase {
  override onTabClick(index = 0): boolean {
    return index !== 0 || checkTasksOpen();
  }
}

/** A page that builds its list when it is first shown. Only then does the list ask the server. */
export class StarFleetTaskTab extends MultiTabContent {
  build!: (page: Node) => void;

  override init(): void {
    StarFleetTaskLoadEvent.emit(true);
    if (this.node.children.length === 0) this.build(this.node);
    StarFleetTaskLoadEvent.emit(false);
  }
}

/** The ship's console: the guild's tasks, and who has earned how much by them. */
export class DialogStarFleetTask extends UiDialog<{ index?: number }> {
  loadingNode!: Node;
  multiTab!: MultiTabBase;
  closeBtn!: UiButton;

  protected override onLoad(): void {
    this.closeBtn.onClick(() => this.close());
    StarFleetTaskLoadEvent.on((isLoading = false) => {
      this.loadingNode.active = isLoading;
    }, this);
  }

  override animAfter({ index }: { index?: number } = {}): void {
    this.closeBtn.node.active = true;
    this.multiTab.init(index);
  }
}
