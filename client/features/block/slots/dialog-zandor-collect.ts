import { Component } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { askSure, tellChange } from '../questions/asking';
import type { SlotPanel } from './slot-panel';

/** The slots of the block-moving game, which the player may reset to the usual pictures. */
export class BlockMoveSlot extends Component {
  panel!: SlotPanel;

  protected override onLoad(): void {
    this.panel.defaultBtn.onClick(() => askSure('所有砖块将恢复默认花色', () => void this.reset()));
  }

  init(): Promise<void> {
    return this.panel.init();
  }

  private async reset(): Promise<void> {
    const isDone = await BlockSlotDataManager.instance.reqResetZandorSlot();
    tellChange(isDone);
    if (isDone && this.isValid) this.panel.refreshBox();
  }
}

/** Where players of the block-moving game choose its pictures. */
export class DialogZandorCollect extends UiDialogCloseable {
  blockTopicSlot!: BlockMoveSlot;

  override init(): void {
    void this.blockTopicSlot.init();
  }
}
