import { Component, type Label, type Node, type ScrollView } from '#engine';
import type { FarmScoreRewardCfg } from '#messages/rally';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { barProW, MiboRallyAwardItem } from './mibo-rally-award-item';

const rally = MiboRallyNewManager.instance;

/** How many rows lie left of the player's progress when the list opens. */
const LEAD = 1.5;

/** The train of rewards, which opens where the player's score stands. */
export class MiboRallyAwardPanel extends Component {
  scoreNode!: Node;
  scoreTxt!: Label;
  scrollView!: ScrollView;
  listContent!: Node;
  autoLayer!: AutoLayerContainerParentShowNotUpdate;
  item!: Node;
  rows: MiboRallyAwardItem[] = [];
  /** The list that the rows were made of; none before the dialog stands. */
  private shownList: readonly FarmScoreRewardCfg[] | null = null;

  /** The rewards were answered. A list that comes after the dialog stands takes the place of the kept one. */
  init(): void {
    this.scoreTxt.text = `${rally.ownerScore}`;
    if (this.shownList && this.shownList !== rally.rewardList) this.animAfter();
  }

  animAfter(): void {
    const { rewardList, redeemedList, ownerScore: score } = rally;
    const { width } = this.item;
    const next = rally.getNextCfg(score);
    this.shownList = rewardList;
    this.autoLayer.exportNodeAll();
    for (const { node } of this.rows) node.destroy();
    this.rows = rewardList.map((reward, index) => {
      const node = this.listContent.addChild(this.item.clone());
      Object.assign(node, { name: `item${index}`, x: width / 2 + width * index, active: true });
      const row = node.get(MiboRallyAwardItem)!;
      row.initData(reward);
      row.updateData(score, redeemedList, reward.score === next?.score);
      this.autoLayer.importNode(node);
      return row;
    });
    this.scoreTxt.text = `${score}`;
    this.listContent.width = rewardList.length * width;
    const x = this.placeOf(score) - LEAD * width;
    this.scrollView.scrollTo({ x: Math.max(0, Math.min(x, this.scrollView.limit.x)) });
  }

  protected override onLoad(): void {
    this.item.active = false;
    this.scoreNode.zIndex = 1;
  }

  /** Where a score lies along the rows. */
  private placeOf(score: number): number {
    const { rewardList: list } = rally;
    const { width } = this.item;
    const middleOf = (index: number) => width / 2 + width * index;
    const index = list.findIndex((reward) => reward.score > score);
    if (index < 0) return middleOf(list.length - 1);
    if (index === 0) return middleOf(0);
    const [from, to] = [list[index - 1]!.score, list[index]!.score];
    if (from === score) return middleOf(index - 1);
    return middleOf(index) + this.item.get(MiboRallyAwardItem)!.proBar.x + (barProW * (score - from)) / (to - from);
  }
}
