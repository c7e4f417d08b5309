/*
 * Runs the ceremony: it waits for the table of prizes, sets up the drivers by rank, shows what
 * each one gets and claims the player's reward. `init` builds all this from the room in
 * `RaceCarDataMgr`, with delays that grow with the number of lanes. After a claim, the state of
 * that room decides whether the dialog closes.
 */
import { bringJsonData } from '#core/assets/load-utils';
import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import type { Node, Point } from '#engine';
import { rewardedPlace, sortRunways } from '#rules/race-car';
import type { RaceCarRankAward } from '#schema/race-car';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { fadeIn, popIn } from '#ui/motion';
import { CostumeKeeper } from '#ui/reward/keepers';
import { rewardsOf } from '#ui/reward/reward-row';
import { RaceCarDataMgr } from '../race-car-data-mgr';
import { Click, reportClick, type SettlePopData } from '../race-car-res';
import { itemRow, PodiumPlace } from './podium-place';

const data = RaceCarDataMgr.instance;
/** Seconds that the ceremony waits for the table of its prizes. */
const PATIENCE = 5;

/** The ceremony after a race. Claiming the reward closes it. The close button shows only after a failed claim. */
export class RaceCarSettlePop extends UiDialogCloseable<SettlePopData> {
  receiveBtn!: UiButton;
  selfBg!: Node;
  listNode!: Node;
  /** Where the places stand, and the prizes of the first three. */
  positions!: readonly Point[];
  prizePositions!: readonly Point[];
  heads!: HeadAtlasDialogBase;

  protected override onLoad(): void {
    this.receiveBtn.onClick(() => void this.reqGetAward(), 2 * SECOND);
    // Keeps the button out of sight until `init` lets it pop in.
    this.receiveBtn.node.scale = 0;
  }

  override async init({ atlasMgr }: SettlePopData = {}): Promise<void> {
    const table = bringJsonData<RaceCarRankAward>('data/gd_racecar_rank_data');
    // If the table doesn't come, the drivers still stand, only without prizes. Claiming doesn't
    // need the table.
    const awardCfg = (await this.wait(table, PATIENCE)) ?? [];
    const { runWays = [], maxGasoline = 0 } = data.getRoomInfo() ?? {};
    // Never more lanes than positions, so the lookup by index below always finds one.
    const lanes = sortRunways(runWays).slice(0, this.positions.length);
    // Checked after the wait, during which the dialog that lent the atlas may have gone.
    const heads = atlasMgr?.isValid ? atlasMgr : this.heads;
    // 20 lanes give 1.1 seconds, about when the last driver begins to pop in (1.15).
    const allStand = 0.05 * lanes.length + 0.1;
    const places = lanes.map((lane, index) => {
      const place = new PodiumPlace(this.listNode, index, this.positions[index]!, lane.user!, heads);
      // Counts from 1, and the table from 0. A driver in fifth place who has finished is paid as 1
      // and gets the first entry.
      const paidAs = rewardedPlace(lane, index + 1, maxGasoline);
      const rewards = rewardsOf(awardCfg[paidAs - 1]?.dropId ?? []);
      const prizeAt = this.prizePositions[index];
      // The first three keep their prizes on display. Of the others, finishers get the falling row
      // and the rest only the count of their first reward.
      if (prizeAt) fadeIn(itemRow(this.listNode, rewards, prizeAt), { delay: allStand + 0.1 * index, seconds: 0.1 });
      else if (paidAs === 1) place.itemBurst(allStand + 0.3, rewards);
      else if (rewards[0]) place.coinBurst(allStand + 0.3, rewards[0].ItemCount);
      if (lane.user!.userId === getUserData().userID) this.highlight(place, index, allStand);
      return place;
    });
    let dressed = 0;
    for (const [index, { mibo }] of places.entries()) {
      mibo.play('Jump4', 0);
      mibo.setSkin(use(CostumeKeeper)?.getSkinName(lanes[index]!.user!.skin) ?? '', () => {
        // Skins arrive at different times. When the last one is on, all start the jump again, so
        // that they jump in step.
        if (++dressed === places.length) for (const each of places) each.mibo.play('Jump4', 0);
      });
    }
    popIn(this.receiveBtn.node, { delay: 0.1 * lanes.length + 0.7, seconds: 0.1 });
  }

  private highlight({ node, size }: PodiumPlace, index: number, delay: number): void {
    // Raises the glow from the feet towards the body, and sizes it like the driver.
    this.selfBg.set({ x: node.x, y: node.y + (index === 0 ? 50 : 30), scale: size });
    fadeIn(this.selfBg, { delay, seconds: 0.1 });
  }

  private async reqGetAward(): Promise<void> {
    reportClick(Click.RankReward);
    await this.wait(data.reqClaimRankReward());
    // Only an explicit false keeps the dialog open, with its close button. If the room is gone,
    // the comparison fails and the dialog closes.
    if (data.getRoomInfo()?.isSettlement === false) for (const { node } of this.closeBtnArray) node.active = true;
    else this.close();
  }
}
