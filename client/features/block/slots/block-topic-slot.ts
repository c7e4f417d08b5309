import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import { CollectPage } from '../../collection/collection.api';
import type { SlotPanel } from './slot-panel';

/** The collection's page of blocks: the slots for the board, which the player may save as a plan. */
export class BlockTopicSlot extends CollectPage {
  panel!: SlotPanel;

  protected override onLoad(): void {
    this.panel.defaultBtn.onClick(() => openDialog(ResConfig.blockTopicSlotSavePop));
  }

  init(): Promise<void> {
    return this.panel.init();
  }
}
