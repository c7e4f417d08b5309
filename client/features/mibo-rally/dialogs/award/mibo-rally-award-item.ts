/*
 * Fills one cart with the items of its reward, paints the progress towards it and claims it. The
 * panel calls initData once for a fresh clone, and updateData after that whenever the score or the
 * claimed rewards change.
 */
import { Log } from '#core/log';
import type { Node } from '#engine';
import { LadderStep, whileClaiming } from '#live/panel/reward-ladder';
import type { FarmScoreRewardCfg } from '#messages/rally';
import { ItemType } from '#schema/items';
import { DynamicItem } from '#ui/item/dynamic-item';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { reportRally } from '../../rally-res';

const rally = MiboRallyNewManager.instance;

/** Where the items of a reward stand, if there are several. Then they have half their size. */
const SIDE_BY_SIDE = [-32, 32].map((x) => ({ x, y: 0 }));
/**
 * Goes row by row from the upper left: (-32, 32), (32, 32), (-32, -32), (32, -32). The third of
 * three items thus stands at the lower left.
 */
const GRID = [32, -32].flatMap((y) => SIDE_BY_SIDE.map(({ x }) => ({ x, y })));
const places: Record<number, typeof GRID | undefined> = { 2: SIDE_BY_SIDE, 3: GRID, 4: GRID };

/** One reward for the score: a cart with its load, and the progress towards it. */
export class MiboRallyAwardItem extends LadderStep {
  itemNode!: Node;
  itemNodeContent!: Node;
  reward!: FarmScoreRewardCfg;

  /**
   * Adds items without removing earlier ones, so it must run once for each clone.
   */
  initData(reward: FarmScoreRewardCfg): void {
    this.reward = reward;
    this.setGoal(reward.score);
    if (reward.item.length === 0) Log.Error('MiboRallyAwardItem: 奖励没有物品', reward.id);
    for (const [index, { ItemId: id, ItemType: type, ItemCount: count }] of reward.item.entries()) {
      const node = this.itemNodeContent.addChild(this.itemNode.clone());
      const place = places[reward.item.length]?.[index];
      // A single item has no entry in places, and keeps the template's place and full size.
      node.set({ active: true, ...(place && { ...place, scale: 0.5 }) });
      const item = node.get(DynamicItem)!;
      if (type === ItemType.skin) item.showCostume(id);
      else item.init({ id, type: type || ItemType.prop, count, details: true, awardid: id });
    }
  }

  updateData(score: number, claimed: readonly number[], isNext: boolean): void {
    const { id, score: threshold } = this.reward;
    // The bar starts from the threshold of the reward before. The first reward has none before it.
    const isDue = this.paint(score, threshold, rally.getPreCfg(threshold)?.score, claimed.includes(id));
    // The load is bright if it can be claimed or is the next goal, and dim if it is taken or
    // further away.
    this.itemNodeContent.opacity = isDue || isNext ? 255 : 100;
  }

  protected async claim(): Promise<void> {
    const { id } = this.reward;
    const { ack } = await whileClaiming(this, this.claimBtn, rally.reqClaimFarmScoreReward(id));
    // Without an answer the row stays as it was, and the reward can be claimed again.
    if (!ack) return;
    // A reward that was claimed lies within the score, so it can't be the next goal.
    this.updateData(rally.ownerScore, ack.gotScoreReward, false);
    reportRally({ reward: id });
  }
}
