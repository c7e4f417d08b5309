import { reportTACommon } from '#core/analytics/analytics';
import { noReenter } from '#core/calls';
import { tell } from '#core/events/tell';
import { checkBackFlowFirstDay, checkUserLastLoginPass7Days } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { watchPlace } from '#live/watch-place';
import { MsgMarkerManager } from '#net/msg-marker-manager';
import { openDialog } from '#ui/dialog';
import { RaceDataManager } from './race-data-manager';
import { NO_NETWORK } from './race-seasons';

/** Leads from the hall to the season, or to its end if the player hasn't seen that. */
export const openMiboRace = noReenter(async () => {
  const races = RaceDataManager.instance;
  const isStillHere = watchPlace();
  reportTACommon('icon_click', { icon_id: 11 });
  if (!(await MsgMarkerManager.instance.getMsgMarker())) return tell(NO_NETWORK);
  const hasEnded = await races.settlement();
  // Players who were away for long don't remember that season.
  const isSpared = hasEnded && (checkBackFlowFirstDay() || checkUserLastLoginPass7Days());
  if (isSpared) await races.onRaceRankEndPopFinish();
  if (!isStillHere()) return;
  if (hasEnded && !isSpared) openDialog(ResConfig.raceRankEndPop);
  // The dialog would close at once, because the old season's end couldn't be read, or isn't marked as seen yet.
  else if (races.checkHasSettleTodo()) tell(NO_NETWORK);
  else {
    reportTACommon('race_click', { action: 1 });
    openDialog(ResConfig.raceStartPop2);
  }
});
