import { Component, type Label, type Node, type ScrollView } from '#engine';
import type { StageAwardInfo } from '#messages/race';
import { CARROTS_A_STAGE } from '#schema/race';
import type { RaceStartProgressItem } from './race-start-progress-item';

/** The width of a stage, the gap behind it, and the room behind the last one. */
const [STAGE, GAP, END] = [100, 4, 50];
/** Signs further from the window's middle aren't drawn. */
const SIGHT = 540;

const lengthOf = (stages: number): number => stages * STAGE + (stages - 1) * GAP;
const within = (value: number, most: number): number => Math.max(0, Math.min(value, most));

/** The carrots of a season, along a furrow with a sign at each stage. */
export class CarrotLadder extends Component {
  scrollView!: ScrollView;
  furrow!: Node;
  bar!: Node;
  totalLabel!: Label;
  /** Adds a sign to the content. */
  makeItem!: () => RaceStartProgressItem;

  private progressItemArray: RaceStartProgressItem[] = [];
  private maxLength = 0;

  generateRewardList(stages: readonly StageAwardInfo[]): void {
    for (const { node } of this.progressItemArray) node.destroy();
    this.maxLength = Math.max(0, lengthOf(stages.length));
    this.furrow.width = this.maxLength + 2 * (this.bar.x - this.furrow.x);
    this.scrollView.content.width = this.maxLength + END;
    this.progressItemArray = stages.map((stage, index) => {
      const item = this.makeItem();
      item.node.x = lengthOf(index + 1);
      item.init(stage);
      return item;
    });
  }

  /** Lights up the stages that the carrots reach. While carrots are being added, `carrots` may be a fraction. */
  setProgress(carrots: number, instant = true): void {
    const stages = carrots / CARROTS_A_STAGE;
    this.totalLabel.text = `${Math.floor(carrots)}`;
    this.bar.width = within(lengthOf(stages), this.maxLength);
    for (const item of this.progressItemArray) item.setStarAmount(carrots, instant);
    // Scrolls by the bar's width, which includes the gaps between the stages. Otherwise its end would leave the window.
    this.scrollView.scrollTo({ x: within(this.bar.width - STAGE, this.scrollView.limit.x) });
  }

  protected override onLateUpdate(): void {
    const middle = this.scrollView.offset.x + this.scrollView.node.width / 2;
    for (const { node } of this.progressItemArray) node.opacity = Math.abs(node.x - middle) > SIGHT ? 0 : 255;
  }
}
