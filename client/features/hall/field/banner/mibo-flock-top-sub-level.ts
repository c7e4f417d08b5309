import type { Label, Node } from '#engine';
import type { AreaLevel } from '#net/area-rankings';
import { colours } from '#ui/theme';
import { AreaRankTopNode, type TopInfo } from './area-rank-top-node';

const areaNameColor = [colours.ink, 0xe56a5a, colours.lilacEdge];
const levelText = ['全国', '全省', '全市'];

/** The signpost over a province's or a city's page: its name, and its place among its neighbours. */
export class MiboFlockTopSubLevel extends AreaRankTopNode {
  areaNameLabel!: Label;
  levelLabel!: Label;
  /** Only the number. Its parent is the whole line. */
  rankLabel!: Label;
  /** The land beyond the last page. */
  outterNode!: Node[];

  override init(level: AreaLevel, lastLevel: AreaLevel): void {
    for (const node of this.outterNode) node.active = level === lastLevel;
  }

  override setInfo({ areaName, areaRank, level }: TopInfo): void {
    if (areaName) {
      this.areaNameLabel.text = areaName;
      this.areaNameLabel.node.tint = areaNameColor[level ?? 0]!;
    }
    if (level) this.levelLabel.text = [...`${levelText[level - 1]}排行`].join(' ');
    if (areaRank) this.showRank(areaRank, true);
  }

  override clearInfo(): void {
    this.areaNameLabel.text = '';
    this.levelLabel.text = '';
    this.showRank(1, false);
    this.showMsg('');
  }

  private showRank(rank: number, isShown: boolean): void {
    this.rankLabel.text = `${rank}`;
    this.rankLabel.node.parent!.active = isShown;
  }
}
