import { Label, type Node, tween } from '#engine';
import type { ActivityAward, UserActivityInfo } from '#messages/activity';
import { ItemIcon } from '#ui/item/item-icon';
import { popIn } from '#ui/motion';
import type { ScoreCounter } from './score-counter';
import { type Haul, placeStation, type Stations, xOf } from './stations';

interface Bubble {
  percent: number;
  award: ActivityAward | undefined;
  station: Node;
}

/** Where the lawn ends for bubbles, and the gap between two. */
const [RIGHT_END, GAP] = [338, 2];

const goalsOf = (day: UserActivityInfo) => day.activityConfig?.activityConf ?? [];

/** Bubbles beside the track, for goals beyond the day's old progress. Each bursts when the runner reaches it. */
export abstract class BubbleStations implements Stations {
  /** The nearest first. */
  protected readonly bubbles: Bubble[];

  constructor(template: Node, day: UserActivityInfo, old: number) {
    this.bubbles = goalsOf(day)
      .filter(({ conditionValue }) => conditionValue > old)
      .map(({ conditionValue: percent, awardList: [award] }) => {
        const station = placeStation(template, percent);
        station.find('rateTxt')!.get(Label)!.text = `${percent}%`;
        station.find('con/bubble/txt')!.get(Label)!.text = `${award?.awardCnt ?? 0}`;
        if (award) station.getBelow(ItemIcon)!.init({ id: award.awardId });
        return { percent, award, station };
      })
      .sort((a, b) => a.percent - b.percent);
  }

  /** Lays bubbles with the same percent side by side, and keeps all of them on the lawn. */
  static arrange(activities: readonly BubbleStations[]): void {
    const all = activities.flatMap(({ bubbles }) => bubbles);
    for (const percent of new Set(all.map((bubble) => bubble.percent))) {
      const row = all.filter((bubble) => bubble.percent === percent).map(({ station }) => station.find('con/bubble')!);
      const length = row.reduce((sum, { width }) => sum + width + GAP, -GAP);
      let left = Math.min(-length / 2, RIGHT_END - xOf(percent) - length);
      for (const bubble of row) {
        bubble.x = left + bubble.width / 2;
        left += bubble.width + GAP;
      }
    }
  }

  pass(percent: number, haul: Haul): void {
    while (this.bubbles[0] && this.bubbles[0].percent <= percent) {
      const bubble = this.bubbles.shift()!;
      const { station } = bubble;
      tween(station.find('con/bubble/bg')!).to(0.2, { scale: 3, opacity: 0 }).set({ active: false }).start();
      const shrink = tween(station.find('con/bubble')!).to(0.2, { scale: 0 });
      tween(station).delay(0.5).sequence(shrink).set({ active: false }).start();
      this.take(bubble, haul);
    }
  }

  protected abstract take(bubble: Bubble, haul: Haul): void;
}

/** The points of the celebration or the dragon boats. Only the next bubble is seen. */
export class ScoreStations extends BubbleStations {
  /** @param counter Null for the celebration. */
  constructor(
    template: Node,
    day: UserActivityInfo,
    old: number,
    private readonly counter: ScoreCounter | null,
  ) {
    super(template, day, old);
    for (const { station } of this.bubbles.slice(1)) station.active = false;
    const earned = goalsOf(day).filter(({ conditionValue }) => conditionValue <= old);
    const score = earned.reduce((sum, { awardList }) => sum + (awardList[0]?.awardCnt ?? 0), 0);
    counter?.show(goalsOf(day)[0]?.awardList[0]?.awardId, score);
  }

  protected take({ award, station }: Bubble, haul: Haul): void {
    if (award) {
      haul.itemIds.add(award.awardId);
      this.counter?.flyIcon(station.find('con/bubble/coin')!, award.awardCnt);
    }
    if (this.bubbles[0]) popIn(this.bubbles[0].station);
  }
}

/** The scissors and whatever else the shearing gives. */
export class ShearingStations extends BubbleStations {
  protected take({ award, station }: Bubble, haul: Haul): void {
    if (award) haul.shearing.push(award);
    tween(station.find('con/bubble')!).to(0.2, { y: 58 }).start();
  }
}
