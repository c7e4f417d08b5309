/*
 * Shows one reward of the theme panel and offers it once enough levels are passed. The panel talks
 * to the row, which passes the reward, the progress and the claim callback on to its item. Changes
 * of state end in the item's `updateProgress`, which works out button, flag and gray cover afresh
 * from the stored progress and `IsClaimed`.
 */
import { Component, type Label, type Node, stopTweens, tween } from '#engine';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import type { DynamicItem } from '#ui/item/dynamic-item';
import { ItemDataManager } from '#ui/item/item-data-manager';

/** A reward as the panel shows it. */
export interface RewardView {
  Id: number;
  DropId: number;
  Target: number;
  IsClaimed: boolean;
}

type Claim = (reward: RewardView) => void;

/** What a reward holds, and whether it can be claimed. */
export class ThemeRewardItem extends Component {
  getBigButton!: UiButton;
  getButton!: UiButton;
  grayNode!: Node;
  gotFlag!: Node;
  item!: DynamicItem;

  private reward: RewardView | undefined;
  private progress = 0;

  init(reward: RewardView, progress: number, claim: Claim): void {
    this.reward = reward;
    for (const button of [this.getBigButton, this.getButton]) {
      // Both values are read at the tap, so the handler needs no renewal when progress changes.
      // The check also keeps the big button, which is not hidden, from claiming too early or
      // twice.
      button.onClick(() => this.progress >= reward.Target && !reward.IsClaimed && claim(reward), SECOND);
    }
    this.RefreshStatus(reward.DropId, progress);
  }

  RefreshStatus(dropId: number, progress: number): void {
    const drop = ItemDataManager.instance.getDropCfg(dropId);
    // A reward of items has no picture of its own, so its first item is shown.
    if (drop?.itemType[0] === ItemType.prop) this.item.init({ id: drop.itemId[0]!, count: drop.itemValue[0] });
    else this.item.init({ id: dropId, awardid: dropId, type: ItemType.randomSkinAndBlock });
    this.updateProgress(progress);
  }

  updateProgress(progress: number): void {
    const {
      reward,
      getButton: { node: button },
    } = this;
    this.progress = progress;
    if (!reward) return;
    // For a target of 3, 2 passes show neither button nor flag, 3 passes show the button, and a
    // claim replaces it with the flag and the gray cover.
    const isReached = progress >= reward.Target;
    this.gotFlag.active = isReached && reward.IsClaimed;
    this.grayNode.active = reward.IsClaimed;
    // This runs many times for a row. Without the stop, each run would add another endless beat,
    // and the scale is reset because a beat may be cut off halfway.
    stopTweens(button);
    button.set({ active: isReached && !reward.IsClaimed, scale: 1 });
    const beat = tween(button)
      .to(0.3, { scale: 1.1 }, { easing: 'cubicOut' })
      .to(0.3, { scale: 1 }, { easing: 'cubicIn' });
    if (button.active) tween(button).forever(beat).start();
  }

  updateClaimed(): void {
    // The panel marks all claimed rows again after each claim, so repeated calls have to leave the
    // same state.
    if (!this.isValid || !this.reward) return;
    this.reward.IsClaimed = true;
    this.updateProgress(this.progress);
  }
}

/** A row of the panel: how many passes a reward takes, and the reward. */
export class ThemeRewardConditionItem extends Component {
  rewardItem!: ThemeRewardItem;
  conditionNumComp!: Label;
  conditionNumRootNode!: Node;

  get RewardNode(): Node {
    return this.rewardItem.node;
  }

  get ConditionNode(): Node {
    return this.conditionNumRootNode;
  }

  init(reward: RewardView, progress: number, claim: Claim): void {
    this.node.active = true;
    this.rewardItem.init(reward, progress, claim);
    this.conditionNumComp.text = `通关 ${reward.Target} 次`;
  }

  updateProgress(progress: number): void {
    this.rewardItem.updateProgress(progress);
  }

  SetReceived(): void {
    this.rewardItem.updateClaimed();
  }
}
