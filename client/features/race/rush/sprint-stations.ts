import { reportTACommon } from '#core/analytics/analytics';
import { type Node, type Particles, tween } from '#engine';
import type { ActivityProgress, UserActivityInfo } from '#messages/activity';
import { ItemType } from '#schema/items';
import type { ItemIcon } from '#ui/item/item-icon';
import { bounce, popIn } from '#ui/motion';
import type { Reward } from '#ui/reward/keepers';
import { RaceDataManager } from '../race-data-manager';
import { type Haul, type Stations, xOf } from './stations';

/** How high a block hops to let the runner through. */
const HOP = 70;
const reportActions: Record<number, number> = { 60: 20, 80: 21 };

/** A block of the sprint on the track. */
export interface SprintStation {
  node: Node;
  /** The block with all that lies on it. */
  prize: Node;
  item: ItemIcon;
  /** Hides the block until the day's first run. */
  cover: Node;
  tick: Node;
  rateTxt: Node;
  burst: Particles;
}

/** The two blocks of the day. A day with more shows its first two. */
export class SprintStations implements Stations {
  private readonly goals: ActivityProgress[];

  constructor(
    private readonly views: readonly SprintStation[],
    private readonly day: UserActivityInfo,
  ) {
    const goals = day.activityConfig?.activityConf ?? [];
    this.goals = goals.sort((a, b) => a.conditionValue - b.conditionValue).slice(0, views.length);
    for (const [index, { conditionValue, awardList }] of this.goals.entries()) {
      const { node, item, cover, tick, rateTxt } = views[index]!;
      const isGained = this.isGained(index);
      node.set({ active: true, x: xOf(conditionValue) });
      tick.active = isGained;
      rateTxt.active = !isGained;
      cover.active = day.progress === 0 && !isGained;
      item.init({ id: awardList[0]?.awardId ?? 0, type: awardList[0]?.awardType });
    }
  }

  get hasOpen(): boolean {
    return this.goals.some((_, index) => !this.isGained(index));
  }

  /** Uncovers the blocks: their question marks burst. */
  reveal(): void {
    for (const { cover, burst } of this.views) {
      if (cover.active) sparkle(burst);
      cover.active = false;
    }
  }

  /** Gives one block at a time, and notes it in `day` for the next game's bar. */
  pass(percent: number, haul: Haul): void {
    const index = this.day.awardProgress < 0 ? 0 : this.day.awardProgress + 1;
    const goal = this.goals[index];
    if (!goal || goal.conditionValue > percent) return;
    this.day.awardProgress = index;
    const action = reportActions[goal.conditionValue];
    if (action) reportTACommon('race_click', { action });
    const ids = goal.awardList.map(({ awardId }) => awardId);
    const { sprintPrizes } = RaceDataManager.instance;
    const paid = sprintPrizes.find(({ ItemId: id }) => id === ids[0]) ?? sprintPrizes.find(isNoBlock);
    if (paid) haul.sprint.push(paid);
    for (const id of ids) haul.itemIds.add(id);

    const { prize, cover, tick, rateTxt, burst } = this.views[index]!;
    rateTxt.active = false;
    cover.active = false;
    sparkle(burst);
    tween(prize).to(0.3, { y: HOP }, { easing: 'quadOut' }).to(0.5, { y: 0 }, { easing: 'bounceOut' }).start();
    bounce(prize, { by: 1.4 });
    popIn(tick, { delay: 0.3 });
  }

  private isGained(index: number): boolean {
    return this.day.progress >= this.goals[index]!.conditionValue || this.day.awardProgress >= index;
  }
}

const isNoBlock = ({ ItemType: type }: Reward): boolean => type !== ItemType.block;

function sparkle(burst: Particles): void {
  burst.node.active = true;
  burst.restart();
}
