import { Component, type Label, type Node, type ScrollView } from '#engine';
import { ladderOffset, WAY } from '#live/panel/reward-ladder';
import type { FarmScoreRewardCfg } from '#messages/rally';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyAwardItem } from './mibo-rally-award-item';

const rally = MiboRallyNewManager.instance;

/** The train of rewards. It opens at the player's score. */
export class MiboRallyAwardPanel extends Component {
  scoreNode!: Node;
  scoreTxt!: Label;
  scrollView!: ScrollView;
  listContent!: Node;
  autoLayer!: AutoLayerContainerParentShowNotUpdate;
  item!: Node;
  rows: MiboRallyAwardItem[] = [];
  /** The list that the rows show. Null until the dialog has opened. */
  private shownList: readonly FarmScoreRewardCfg[] | null = null;

  /** The server has sent the rewards. If the open dialog shows an older list, the new one replaces it. */
  init(): void {
    this.scoreTxt.text = `${rally.ownerScore}`;
    if (this.shownList && this.shownList !== rally.rewardList) this.animAfter();
  }

  animAfter(): void {
    const { rewardList, ownerScore: score } = rally;
    const { width } = this.item;
    this.shownList = rewardList;
    this.autoLayer.exportNodeAll();
    for (const { node } of this.rows) node.destroy();
    this.rows = rewardList.map((reward, index) => {
      const node = this.listContent.addChild(this.item.clone());
      node.set({ name: `item${index}`, x: width / 2 + width * index, active: true });
      const row = node.get(MiboRallyAwardItem)!;
      row.initData(reward);
      this.autoLayer.importNode(node);
      return row;
    });
    this.showScore();
    this.listContent.width = rewardList.length * width;
    const goals = rewardList.map((reward) => reward.score);
    this.scrollView.scrollTo({ x: Math.min(ladderOffset(goals, score, -WAY), this.scrollView.limit.x) });
  }

  protected override onLoad(): void {
    this.item.active = false;
    this.scoreNode.zIndex = 1;
    // A pull may be won while the dialog is open.
    rally.event.awardSettled.on(this.showScore, this);
  }

  private showScore(): void {
    const { redeemedList, ownerScore: score } = rally;
    const next = rally.getNextCfg(score);
    this.scoreTxt.text = `${score}`;
    for (const row of this.rows) row.updateData(score, redeemedList, row.reward.score === next?.score);
  }
}
