import { Log } from '#core/log';
import { clamp } from '#core/numbers';
import { Component, type Label, type Node, stage } from '#engine';
import { ItemType } from '#schema/items';
import type { RaceCarAward } from '#schema/race-car';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { popIn, pulse } from '#ui/motion';
import { colours } from '#ui/theme';
import { RaceCarDataMgr } from '../race-car-data-mgr';
import type { RaceCarItem } from './race-car-item';

const data = RaceCarDataMgr.instance;
const lightGreenColor = 0x82fc4d;
/** Rewards up to this far beyond the screen's edges count as seen. */
const MARGIN = 100;
const FAR_AWAY = -2000;
/** Half the width of a reward's signpost. */
const POST = 63;

function showAward(item: RaceCarItem, { icon, digital, levelAwardId }: RaceCarAward): void {
  item.init({ id: icon, type: ItemType.ClientShow, count: digital, showBg: true, levelAward: levelAwardId });
}

/** The strip along the road: the player's fuel, the reward in sight, and an earlier one that wasn't claimed yet. */
export class RaceCarMainProgressManager extends Component {
  progressNode!: Node;
  fuelNumNode!: Node;
  fuelNumLabel!: Label;
  targetNode!: Node;
  targetLabelArray!: Label[];
  targetLightNodeArray!: Node[];
  targetLineNode!: Node;
  alreadyGetTipNode!: Node;
  startLineNode!: Node;
  endLineNode!: Node;
  rewardItem!: RaceCarItem;
  preRewardItem!: RaceCarItem;
  /** Shows the earlier reward. */
  preRewardNode!: Node;
  getRewardBtn!: UiButton;
  getPreRewardBtn!: UiButton;

  private readonly alreadyGetRewardMap = new Set<number>();
  private currentItemId = -1;
  private currentUserScore = 0;
  /** Rewards for less fuel than this have left the screen on the left. */
  private leftScore = 0;

  protected override onLoad(): void {
    this.getRewardBtn.onClick(() => this.claim('领奖:', this.currentItemId), SECOND);
    this.getPreRewardBtn.onClick(() => this.claim('领前面的奖:', this.getNotGetPreReward()?.id ?? -1), SECOND);
    for (const { node } of [this.getRewardBtn, this.getPreRewardBtn]) pulse(node.parent!, { by: 1.1, seconds: 0.3 });
  }

  /** `scale` is the length of road for a point of fuel. Nothing can be claimed before `isEnd`. */
  updateCurrentDistance(camera: number, fuel: number, scale: number, isEnd: boolean): void {
    const { width } = stage.visible;
    const reach = width / 2 + MARGIN;
    const xOf = (score: number): number => score * scale - camera;
    const rows = data.getAwardCfgList();
    this.node.active = true;
    this.currentUserScore = fuel;
    this.leftScore = (camera - reach) / scale;
    this.fuelNumLabel.text = `${Math.round(fuel)}`;
    this.fuelNumNode.x = xOf(fuel);
    this.progressNode.x = -width / 2;
    this.progressNode.width = clamp(xOf(fuel) + width / 2, 0, width);
    this.startLineNode.x = xOf(0);
    this.endLineNode.x = rows.length > 0 ? xOf(data.maxScore) : FAR_AWAY;

    const row = rows.find(({ fuelNum }) => Math.abs(xOf(fuelNum)) <= reach);
    this.targetNode.x = row ? xOf(row.fuelNum) : FAR_AWAY;
    this.targetLineNode.x = this.targetNode.x;
    if (row) {
      this.showTarget(row, isEnd);
      this.targetLineNode.active = row !== rows[0] && row !== rows.at(-1);
      const gap = this.fuelNumNode.width / 2 + POST;
      if (Math.abs(fuel - row.fuelNum) * scale < gap) this.fuelNumNode.x = this.targetNode.x + gap;
    }
    if (isEnd) this.tryShowPreReward();
  }

  /** Shows the earlier reward, if there is one. `refresh` first reads from the room which ones were claimed. */
  tryShowPreReward(refresh = false): void {
    if (!this.isValid) return;
    if (refresh) for (const id of data.getRoomInfo()?.claimedList ?? []) this.alreadyGetRewardMap.add(id);
    const row = this.getNotGetPreReward();
    if (!row) {
      this.preRewardNode.active = false;
      this.preRewardItem.levelAward = 0;
    } else if (row.levelAwardId !== this.preRewardItem.levelAward) {
      popIn(this.preRewardNode);
      showAward(this.preRewardItem, row);
    }
  }

  private showTarget(row: RaceCarAward, isEnd: boolean): void {
    const isReached = Math.round(this.currentUserScore) >= row.fuelNum;
    const isTaken = this.alreadyGetRewardMap.has(row.id);
    this.currentItemId = row.id;
    for (const label of this.targetLabelArray) label.text = `${row.fuelNum}m`;
    for (const light of this.targetLightNodeArray) light.tint = isReached ? lightGreenColor : colours.white;
    this.getRewardBtn.node.active = isReached && isEnd && !isTaken;
    this.alreadyGetTipNode.active = isReached && isTaken;
    if (row.levelAwardId !== this.rewardItem.levelAward) showAward(this.rewardItem, row);
  }

  /** The nearest reward that has left the screen and can still be claimed. */
  private getNotGetPreReward(): RaceCarAward | undefined {
    const claimed = data.getRoomInfo()?.claimedList;
    const isDue = ({ id, fuelNum }: RaceCarAward) =>
      fuelNum < this.leftScore && fuelNum <= this.currentUserScore && !claimed?.includes(id);
    return claimed && data.getAwardCfgList().findLast(isDue);
  }

  private async claim(what: string, id: number): Promise<void> {
    if (id < 0) return;
    Log.Info(what, id);
    await data.reqClaimReward(id);
    this.tryShowPreReward(true);
  }
}
