import { use } from '#core/feature';
import { Component, type Label, stopTweens, tween } from '#engine';
import type { Reward } from '#ui/reward/keepers';
import { StarFleet } from '../star-fleet/star-fleet.api';

/** Tells when a prize completes the player's task in the star fleet. Its node waits outside the screen's left edge. */
export class SlotFleetBanner extends Component {
  taskCompleteTitle!: Label;
  taskCompleteDesc!: Label;

  private isArmed = false;

  protected override onLoad(): void {
    const fleet = use(StarFleet);
    if (fleet && !fleet.hasReqTaskInfo) fleet.reqGetSpaceshipTaskInfo();
  }

  /** The fleet hears of prizes only when the wheel closes, so the earlier ones are added here. */
  check(prize: Reward, earlier: readonly Reward[]): void {
    const fleet = use(StarFleet);
    const task = fleet?.myTask;
    if (!task?.ItemId || task.ItemId !== prize.ItemId) return;
    const sum = earlier.reduce((all, each) => all + (each.ItemId === task.ItemId ? each.ItemCount : 0), task.Progress);
    if (sum >= task.MaxProgress || sum + prize.ItemCount < task.MaxProgress) return;
    this.isArmed = true;
    this.taskCompleteTitle.text = '飞船赛任务完成';
    this.taskCompleteDesc.text = fleet!.getTaskDesc(task);
  }

  showIfArmed(): void {
    if (!this.isArmed) return;
    const { node } = this;
    const hidden = { x: 0, opacity: 0 };
    this.isArmed = false;
    stopTweens(node);
    tween(node).set(hidden).to(0.1, { opacity: 255 }).to(0.2, { x: node.width }).delay(3).to(0.2, hidden).start();
  }
}
