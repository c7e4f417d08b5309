/*
 * Fills the bubble with the prizes of a division's row, pops it up and hides it again after about
 * 1.4 seconds; a step without a row shows nothing.
 */
import { ResConfig } from '#core/res-config';
import { Component, stopTweens, tween } from '#engine';
import { openDialog, type UiButton } from '#ui/dialog';
import type { RewardRow } from '#ui/reward/reward-row';
import { RaceDataManager } from '../race-data-manager';

/** The bubble that tells for a moment what a division pays at the season's end. */
export class RaceStartReward extends Component {
  helpBtn!: UiButton;
  itemBox!: RewardRow;

  init(step: number): void {
    const row = RaceDataManager.instance.getOnceRankCfg(step);
    if (!row) return;
    const { node } = this;
    node.active = true;
    this.itemBox.show(row.awardId);
    // Another press may come while the bubble is open. The earlier tween would then shrink and
    // hide it too soon.
    stopTweens(node);
    tween(node).set({ scale: 0 }).to(0.2, { scale: 1 }).delay(1).to(0.2, { scale: 0 }).set({ active: false }).start();
  }

  protected override onLoad(): void {
    this.helpBtn.onClick(() => openDialog(ResConfig.raceHelpPop, { index: 1 }));
  }
}
