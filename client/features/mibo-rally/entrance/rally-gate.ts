import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ActMaster } from '#live/act/act-master';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { NO_ANSWER } from '#net/ask';
import { GUILD_LIMIT, Planet } from '../../planet/planet.api';
import { rallyView } from '../rally-res';

/** The way from the hall into the rally. Who has no guild is offered some. Without an answer the guild that was known last counts. */
export async function reqJoinMiboRally(): Promise<void> {
  const planet = use(Planet);
  const isKnown = await planet?.reqPlanetStatus(GUILD_LIMIT);
  // The player may have gone elsewhere meanwhile.
  if (ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN) return;
  if (planet?.inPlanet) NavigateToGameTypeEvent.emit(rallyView);
  else if (isKnown) planet?.openJoinPop();
  else tell(NO_ANSWER);
}
