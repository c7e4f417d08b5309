import { use } from '#core/feature';
import { DoneBanner } from '#live/panel/done-banner';
import type { Reward } from '#ui/reward/keepers';
import { StarFleet } from '../star-fleet/star-fleet.api';

/** Tells when a prize completes the player's task in the star fleet. */
export class SlotFleetBanner extends DoneBanner {
  protected override onLoad(): void {
    const fleet = use(StarFleet);
    if (fleet && !fleet.hasReqTaskInfo) fleet.reqGetSpaceshipTaskInfo();
  }

  /** The fleet counts prizes only when the wheel closes, so add the `earlier` ones here. */
  check(prize: Reward, earlier: readonly Reward[]): void {
    const fleet = use(StarFleet);
    const task = fleet?.myTask;
    if (!task?.ItemId || task.ItemId !== prize.ItemId) return;
    const sum = earlier.reduce((all, each) => all + (each.ItemId === task.ItemId ? each.ItemCount : 0), task.Progress);
    if (sum >= task.MaxProgress || sum + prize.ItemCount < task.MaxProgress) return;
    this.arm('飞船赛任务完成', fleet!.getTaskDesc(task));
  }
}
