/*
 * Decides what a tap on the guild button leads to: the guild, the offer to join one, or a toast
 * that says why neither is possible. The answers it needs may take a while, so it checks
 * afterwards that the player is still in the same place.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { inTime } from '#core/calls';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { watchPlace } from '#live/watch-place';
import { NO_ANSWER } from '#net/ask';
import { GUILD_LIMIT, Planet, type PlanetJoinPopOptions } from '../../planet/planet.api';

const CLOSED = '星球维护中';

/** Leads members into their guild, and offers guilds to other players. */
export async function planetBtnClick(options?: PlanetJoinPopOptions): Promise<void> {
  const guilds = use(Planet);
  if (!guilds) return tell(CLOSED);
  const isStillHere = watchPlace();
  // The hall may not know yet whether guilds are open.
  if (guilds.getOpenStatus('planetStatus') === undefined) await guilds.reqOpenStatus();
  // A failure or a timeout counts as having no tables, so it ends in a toast and not in an
  // exception.
  const hasTables = () => inTime(GUILD_LIMIT, guilds.loadCfg()).catch(() => false);
  // The order saves requests: while guilds are closed, neither the tables nor the player's status
  // are asked for.
  const isKnown = guilds.planetOpenStatus && (await hasTables()) && (await guilds.reqPlanetStatus(GUILD_LIMIT));
  if (!isStillHere()) return;
  if (!isKnown) return tell(guilds.getOpenStatus('planetStatus') === false ? CLOSED : NO_ANSWER);
  if (!guilds.inPlanet) return guilds.openJoinPop(options);
  if (options?.from === 'card_gain') reportTACommon('card_planet', { action: 5 });
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Planet);
}
