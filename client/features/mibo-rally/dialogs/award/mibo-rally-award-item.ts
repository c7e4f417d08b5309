import { Log } from '#core/log';
import { Component, type Label, type Node } from '#engine';
import { barWidth, bubbleTint, whileClaiming } from '#live/panel/reward-ladder';
import type { FarmScoreRewardCfg } from '#messages/rally';
import { ItemType } from '#schema/items';
import { DynamicItem } from '#ui/item/dynamic-item';
import type { Button } from '#ui/kit';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { reportRally } from '../../rally-res';

const rally = MiboRallyNewManager.instance;

/** Where several things stand, at half their size. */
const SIDE_BY_SIDE = [-32, 32].map((x) => ({ x, y: 0 }));
const GRID = [32, -32].flatMap((y) => SIDE_BY_SIDE.map(({ x }) => ({ x, y })));
const places: Record<number, typeof GRID | undefined> = { 2: SIDE_BY_SIDE, 3: GRID, 4: GRID };

/** One reward for the score: a cart with its load, and the way to it. */
export class MiboRallyAwardItem extends Component {
  claimBtn!: Button;
  getFlag!: Node;
  itemNode!: Node;
  itemNodeContent!: Node;
  proBg!: Node;
  proBar!: Node;
  proBubble!: Node;
  iconBig!: Node;
  iconSmall!: Node;
  scoreTxt!: Label;
  reward!: FarmScoreRewardCfg;

  initData(reward: FarmScoreRewardCfg): void {
    this.reward = reward;
    const hasWay = reward.score > 0;
    this.iconBig.active = !hasWay;
    for (const part of [this.proBg, this.proBar, this.proBubble, this.iconSmall]) part.active = hasWay;
    this.scoreTxt.text = `x${reward.score}`;
    this.claimBtn.button.onClick(() => void this.claim(), 2000);
    if (reward.item.length === 0) Log.Error('MiboRallyAwardItem: 奖励没有物品', reward.id);
    for (const [index, { ItemId: id, ItemType: type, ItemCount: count }] of reward.item.entries()) {
      const node = this.itemNodeContent.addChild(this.itemNode.clone());
      const place = places[reward.item.length]?.[index];
      Object.assign(node, { active: true }, place && { ...place, scale: 0.5 });
      const item = node.get(DynamicItem)!;
      if (type === ItemType.skin) item.showCostume(id);
      else item.init({ id, type: type || ItemType.prop, count, details: true, awardid: id });
    }
  }

  updateData(score: number, claimed: readonly number[], isNext: boolean): void {
    const { id, score: threshold } = this.reward;
    const isClaimed = claimed.includes(id);
    const isReached = score >= threshold;
    const isClaimable = isReached && !isClaimed;
    this.getFlag.active = isClaimed;
    this.claimBtn.node.active = isClaimable;
    this.itemNodeContent.opacity = isClaimable || isNext ? 255 : 100;
    this.proBubble.tint = bubbleTint(isReached);
    this.proBar.width = barWidth(score, threshold, rally.getPreCfg(threshold)?.score ?? 0, isClaimed);
  }

  private async claim(): Promise<void> {
    const { id } = this.reward;
    const { ack } = await whileClaiming(this, this.claimBtn, rally.reqClaimFarmScoreReward(id));
    if (!ack) return;
    this.updateData(rally.ownerScore, ack.gotScoreReward, false);
    reportRally({ reward: id });
  }
}
