/*
 * Draws one reward step of the ladder and claims it. The dialog that owns the row calls initData
 * once when it builds the row, and updateData whenever the missions may have changed. A claim goes
 * out through LinkageTaskMgr, whose event then leads back to updateData.
 */
import { tell } from '#core/events/tell';
import { LadderStep, whileClaiming } from '#live/panel/reward-ladder';
import type { JumpMissionInfo } from '#messages/seasonal-linkage';
import { ItemType } from '#schema/items';
import type { DynamicItem } from '#ui/item/dynamic-item';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { isReached, LinkageTaskMgr } from '../linkage-task-mgr';

/** One step of the ladder: its reward, its target, and the bar that leads to it. */
export class LinkageTaskScrollActivityItem extends LadderStep {
  dragonItem!: DynamicItem;

  private gameId = 0;
  private mission!: JumpMissionInfo;
  private index = 0;

  initData(gameId: number, mission: JumpMissionInfo, index: number): void {
    Object.assign(this, { gameId, mission, index });
    const { dropId, maxParam } = mission;
    const drop = ItemDataManager.instance.getDropCfg(dropId);
    if (drop) {
      // A drop of exactly one item shows that item with its count, so itemId [7] and itemValue [3]
      // give item 7 times 3. Other drops are shown under the drop's own id.
      const thing = drop.itemId.length === 1 ? { id: drop.itemId[0]!, count: drop.itemValue[0] } : { id: dropId };
      this.dragonItem.init({ ...thing, type: ItemType.prop, details: true, awardid: dropId });
    }
    this.setGoal(maxParam);
  }

  /** @param next The first target of the ladder that isn't reached. */
  updateData(mission: JumpMissionInfo, previous: number, next: number): void {
    // A new answer from the server brings new mission objects, so the row must take over the
    // current one; claim reads it.
    this.mission = mission;
    const isDue = this.paint(mission.param, mission.maxParam, previous, mission.isGot);
    // With targets 10, 20, 30 and a progress of 12, next is 20. The step at 20 passes both tests
    // (12 >= 10) and is fully opaque, while the one at 30 fails both.
    const isNext = mission.param >= previous && mission.maxParam === next;
    this.dragonItem.node.opacity = isDue || isNext ? 255 : 100;
  }

  protected async claim(): Promise<void> {
    if (!isReached(this.mission)) return tell('任务未完成');
    const { instance: tasks } = LinkageTaskMgr;
    await whileClaiming(this, this.claimBtn, tasks.reqClaimJumpReward(this.gameId, this.mission.missionId, this.index));
  }
}
