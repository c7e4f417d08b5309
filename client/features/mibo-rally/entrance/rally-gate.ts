import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { watchPlace } from '#live/watch-place';
import { NO_ANSWER } from '#net/ask';
import { GUILD_LIMIT, Planet } from '../../planet/planet.api';
import { rallyView } from '../rally-res';

/** The way from the hall into the rally. Who has no guild is offered some. Without an answer the guild that was known last counts. */
export async function reqJoinMiboRally(): Promise<void> {
  const planet = use(Planet);
  const isStillHere = watchPlace();
  const isKnown = await planet?.reqPlanetStatus(GUILD_LIMIT);
  if (!isStillHere()) return;
  if (planet?.inPlanet) NavigateToGameTypeEvent.emit(rallyView);
  else if (isKnown) planet?.openJoinPop();
  else tell(NO_ANSWER);
}
