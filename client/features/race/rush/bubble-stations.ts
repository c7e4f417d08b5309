import { Label, type Node, tween } from '#engine';
import type { ActivityAward, UserActivityInfo } from '#messages/activity';
import { ItemIcon } from '#ui/item/item-icon';
import { popIn } from '#ui/motion';
import type { ScoreCounter } from './score-counter';
import { type Haul, leanOf, placeStation, type Stations } from './stations';

interface Bubble {
  percent: number;
  award: ActivityAward | undefined;
  station: Node;
}

const goalsOf = (day: UserActivityInfo) => day.activityConfig?.activityConf ?? [];

/** Bubbles on the track, from the day's old progress on. Each bursts when the runner reaches it. */
abstract class BubbleStations implements Stations {
  /** The nearest first. */
  protected readonly bubbles: Bubble[];

  constructor(template: Node, day: UserActivityInfo, old: number) {
    this.bubbles = goalsOf(day)
      .filter(({ conditionValue }) => conditionValue > old)
      .map(({ conditionValue: percent, awardList: [award] }) => {
        const station = placeStation(template, percent);
        station.x += leanOf(percent);
        station.find('rateTxt')!.get(Label)!.text = `${percent}%`;
        station.find('con/bubble/txt')!.get(Label)!.text = `${award?.awardCnt ?? 0}`;
        if (award) station.getBelow(ItemIcon)!.init({ id: award.awardId });
        return { percent, award, station };
      })
      .sort((a, b) => a.percent - b.percent);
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
  /** @param counter The celebration has none. */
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
