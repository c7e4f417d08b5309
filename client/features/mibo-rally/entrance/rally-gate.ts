import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ActMaster } from '#live/act/act-master';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { ActivityMask } from '#live/activity-mask';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { NO_ANSWER } from '#net/ask';
import { Planet, STATUS_LIMIT } from '../../planet/planet.api';
import { rallyView } from '../rally-res';

export enum EMiboRallyActivityMaskValue {
  isWelcomeShow = 0,
}

/** The way from the hall into the rally. It stands apart from the manager, which loads only with the rally itself. */
export class RallyGate {
  activityId = 0;
  /** None before the rally has opened. */
  maskValueMgr: ActivityMask | undefined;

  maskValueInit(): void {
    const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.RallyActivity);
    if (!info) return;
    const isKnown = this.maskValueMgr && this.activityId === info.activityId;
    if (!isKnown && info.status === EActivityStatus.Effective)
      this.maskValueMgr = new ActivityMask(info.mask, EActivityType.RallyActivity, info.activityId);
    this.activityId = info.activityId;
  }

  /** Who has no guild is offered some. Without an answer the guild that was known last counts. */
  async reqJoinMiboRally(): Promise<void> {
    const planet = use(Planet);
    const isKnown = await planet?.reqPlanetStatus(STATUS_LIMIT);
    // The player may have gone elsewhere meanwhile.
    if (ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN) return;
    if (planet?.inPlanet) NavigateToGameTypeEvent.emit(rallyView);
    else if (isKnown) planet?.openJoinPop();
    else tell(NO_ANSWER);
  }
}
