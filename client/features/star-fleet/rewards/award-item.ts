/*
 * Builds and updates one row of the points list, with its goal, its chest and a tag for a prize
 * that is due or taken. `awardItem` lays out the nodes, then `init` has to bind the reward before
 * the first `refresh`, which reads it. `refresh` stores whether the prize is due, and the tap
 * handler from `init` looks at that later to choose between claiming and previewing.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import type { StarFleetPointRewardConfig, StarFleetSegmentConfig } from '#schema/star-fleet';
import { UiButton } from '#ui/dialog';
import { picture, row, tag, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { FOLDER, part } from '../race/parts';
import { StarFleetRankDataManager } from '../rank-data-manager';
import { CHEST_PAUSE, preview } from './chests';

const grounds = { beyond: 0xc5c5c5, due: 0xfff000, plain: colours.white };

/** A chest for points in the list. It may belong to a higher segment. */
export class DialogStarFleetRankAwardItem extends Component {
  button!: UiButton;
  goalLabel!: Label;
  boxIcon!: Sprite;
  dueTag!: Node;
  takenTag!: Node;
  award!: StarFleetPointRewardConfig;
  isReachable = false;

  private isDue = false;

  init(segment: StarFleetSegmentConfig, award: StarFleetPointRewardConfig, ownLevel: number): void {
    this.award = award;
    // Segment 3 is out of reach for a fleet in segment 2, so its row names the segment that opens
    // it instead of the points.
    this.isReachable = segment.rankLevel <= ownLevel;
    this.node.name = `award_${award.box}`;
    this.goalLabel.text = this.isReachable ? `${award.pointNum}` : `${segment.rankName}开启`;
    this.button.onClick(() => {
      if (this.isDue) void StarFleetRankDataManager.instance.reqClaimScoreReward(award);
      else preview(this.node, award.dropId);
    }, CHEST_PAUSE);
  }

  refresh(points: number, isClaimed: boolean): void {
    const isOpen = this.isReachable && isClaimed;
    // The goal itself is enough: at a goal of 300, 300 points make the chest due and 299 do not.
    this.isDue = this.isReachable && !isClaimed && points >= this.award.pointNum;
    this.node.tint = grounds[this.isDue ? 'due' : this.isReachable ? 'plain' : 'beyond'];
    this.boxIcon.picture = assets.picture(`${FOLDER}/box-${isOpen ? 'open' : 'close'}`);
    this.dueTag.active = this.isDue;
    this.takenTag.active = isOpen;
  }
}

export function awardItem(parent: Node): DialogStarFleetRankAwardItem {
  const node = row(parent, parent.width, 112);
  part(node, 'score', { x: -236 });
  return node.add(DialogStarFleetRankAwardItem, {
    button: node.add(UiButton, { clickScale: 0.97 }),
    goalLabel: text(node, '', texts.body, { x: -200, anchorX: 0 }),
    boxIcon: picture(node, `${FOLDER}/box-close`, { name: 'box', x: 20, y: 6 }),
    dueTag: tag(node, '领取', 'coral', { x: 196, scale: 1.25 }).node,
    takenTag: tag(node, '已获取', 'mint', { x: 196 }).node,
  });
}
