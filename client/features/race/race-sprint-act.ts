import { EActState, EActType } from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import { ResultCountedEvent } from '../match/match.api';
import { RaceDataManager } from './race-data-manager';

/** Keeps the days of the sprint at hand, for the bar at the end of a game. It has no entrance. */
export class RaceSprintAct extends DynamicAct {
  readonly actType = EActType.RaceSprint;
  readonly activityType = EActivityType.SprintActivity;

  override initAct(): Promise<void> {
    // The player gets the blocks here. The bar only shows them, and it may never run.
    ResultCountedEvent.on(({ sprint_items = [] }: { sprint_items?: Reward[] }) => {
      ItemDataManager.instance.book(sprint_items);
      RaceDataManager.instance.sprintPrizes.push(...sprint_items);
    }, this);
    return super.initAct();
  }

  protected override getActCurState(): EActState {
    return this.status === EActivityStatus.Settle ? EActState.Inactive : super.getActCurState();
  }

  protected override onActInfoStatusToEffective(): void {
    this.requestDays();
  }

  /** When the sprint is closed, this request makes the game forget its days. */
  protected override onActInfoStatusToClose(): void {
    this.requestDays();
  }

  /** Yesterday's progress must not be taken for today's. */
  protected override onCrossDay(): void {
    super.onCrossDay();
    ActivityDataMgr.instance.gameRaceData = undefined;
    RaceDataManager.instance.sprintPrizes = [];
  }

  private requestDays(): void {
    void ActivityDataMgr.instance.reqActivityInfo(this.activityType);
  }
}
