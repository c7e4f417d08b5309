import { tell } from '#core/events/tell';
import { Component, type Label, type Node } from '#engine';
import { barWidth, bubbleTint, whileClaiming } from '#live/panel/reward-ladder';
import type { JumpMissionInfo } from '#messages/seasonal-linkage';
import { ItemType } from '#schema/items';
import type { DynamicItem } from '#ui/item/dynamic-item';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Button } from '#ui/kit';
import { isReached, LinkageTaskMgr } from '../linkage-task-mgr';

/** One step of the ladder: its reward, its target, and the bar that leads to it. */
export class LinkageTaskScrollActivityItem extends Component {
  claimBtn!: Button;
  getFlag!: Node;
  dragonItem!: DynamicItem;
  proBg!: Node;
  proBar!: Node;
  proBubble!: Node;
  iconBig!: Node;
  iconSmall!: Node;
  scoreTxt!: Label;

  private gameId = 0;
  private mission!: JumpMissionInfo;
  private index = 0;

  protected override onLoad(): void {
    this.claimBtn.button.onClick(() => void this.claim(), 2000);
  }

  initData(gameId: number, mission: JumpMissionInfo, index: number): void {
    Object.assign(this, { gameId, mission, index });
    const { dropId, maxParam } = mission;
    const drop = ItemDataManager.instance.getDropCfg(dropId);
    if (drop) {
      const thing = drop.itemId.length === 1 ? { id: drop.itemId[0]!, count: drop.itemValue[0] } : { id: dropId };
      this.dragonItem.init({ ...thing, type: ItemType.prop, details: true, awardid: dropId });
    }
    this.iconBig.active = maxParam === 0;
    for (const node of [this.proBg, this.proBar, this.proBubble, this.iconSmall, this.scoreTxt.node]) {
      node.active = maxParam > 0;
    }
    this.scoreTxt.text = `x${maxParam}`;
  }

  /** @param next The first target of the ladder that isn't reached. */
  updateData(mission: JumpMissionInfo, previous: number, next: number): void {
    this.mission = mission;
    const isDue = isReached(mission) && !mission.isGot;
    const isNext = mission.param >= previous && mission.maxParam === next;
    this.getFlag.active = mission.isGot;
    this.claimBtn.node.active = isDue;
    this.dragonItem.node.opacity = isDue || isNext ? 255 : 100;
    this.proBubble.tint = bubbleTint(isReached(mission));
    this.proBar.width = barWidth(mission.param, mission.maxParam, previous, mission.isGot);
  }

  private async claim(): Promise<void> {
    if (!isReached(this.mission)) return tell('任务未完成');
    const { instance: tasks } = LinkageTaskMgr;
    await whileClaiming(this, this.claimBtn, tasks.reqClaimJumpReward(this.gameId, this.mission.missionId, this.index));
  }
}
