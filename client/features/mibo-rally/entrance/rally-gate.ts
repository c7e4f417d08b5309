import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { watchPlace } from '#live/watch-place';
import { NO_ANSWER } from '#net/ask';
import { GUILD_LIMIT, Planet } from '../../planet/planet.api';
import { rallyView } from '../rally-res';

/** Opens the rally, or offers guilds to players without one. If the server is silent, the last known guild counts. */
export async function reqJoinMiboRally(): Promise<void> {
  const planet = use(Planet);
  const isStillHere = watchPlace();
  const isKnown = await planet?.reqPlanetStatus(GUILD_LIMIT);
  if (!isStillHere()) return;
  if (planet?.inPlanet) NavigateToGameTypeEvent.emit(rallyView);
  else if (isKnown) planet?.openJoinPop();
  else tell(NO_ANSWER);
}
