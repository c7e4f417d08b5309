/*
 * Shows the blocks of one plan and lets the player use or delete it. init wires both buttons, then
 * fills the grid, and fills it again on each change of the plans. A deletion doesn't close the
 * dialog itself: fill does that, once it finds the plan's place empty.
 */
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { Label } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { BlockGrid } from '../album/block-grid';
import { EBlockCollocationState, FACES } from '../block.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { planName } from './block-collocation-atlas-item';

interface PlanData {
  /** Which plan, from 0. */
  slotId: number;
  /** Called when the player wants to use the plan. */
  callBack: () => void;
}

const { plans } = BlockSlotDataManager.instance;

/** One plan, to use or to delete. */
export class BlockTopicDetailsCollocationPop extends UiDialogCloseable<PlanData> {
  title!: Label;
  grid!: BlockGrid;
  useBtn!: UiButton;
  deleteBtn!: UiButton;

  /**
   * Blocks both buttons while the server handles a deletion, so the plan can't be used or deleted
   * again meanwhile.
   */
  private isDeleting = false;

  override init({ slotId, callBack }: PlanData): void {
    this.title.text = planName(slotId);
    this.useBtn.onClick(() => {
      if (this.isDeleting) return;
      callBack();
      this.close();
    });
    this.deleteBtn.onClick(() => void this.delete(slotId));
    // The player may have deleted the plan, and opened it again before the server's answer.
    plans.changed.on(() => void this.fill(slotId), this);
    void this.fill(slotId);
  }

  private async fill(index: number): Promise<void> {
    const plan = (await this.wait(plans.getCollocationData()))[index];
    // A missing plan, as when the list comes back empty, doesn't close the dialog but goes on to
    // show an empty grid.
    if (plan?.state === EBlockCollocationState.Empty) return this.close();
    const ids = plan?.blockList ?? [];
    if (ids.length < FACES) Log.Warn('planList is null or index out of bounds');
    this.grid.show(ids);
  }

  private async delete(index: number): Promise<void> {
    if (this.isDeleting) return;
    this.isDeleting = true;
    if (!(await this.wait(plans.requireDeleteBlockCollocation(index)))) tell('删除失败');
    this.isDeleting = false;
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    blockTopicDetailsCollocationPop: PlanData;
  }
}
