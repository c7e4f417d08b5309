/*
 * Provides the shared services of the small games and registers them as the manager of
 * `SmallGames` at start. Other features reach them through `use(SmallGames)`, so they don't import
 * this code directly.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE, MODULETYPE } from '#core/game/game-type';
import { events } from '#engine';
import type { FeatureFile } from '#live/feature-file';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { MainPlanetClickEvent, Planet } from '../planet/planet.api';
import { Shop } from '../shop/shop.api';
import { rewardedGrant } from './rewarded-grant';
import { SmallGames, type SmallGamesManager, startRefusals } from './small-games.api';

const exits = { fennix: 'exitFennix', stackCard: 'exitStackCard', mahjong: 'exitMahjong' } as const;

const manager: SmallGamesManager = {
  rewardedGrant,

  refuseStart(codeName = '', offer = undefined) {
    const words = startRefusals[codeName];
    if (words) tell(words);
    // The comparison is by text, not by code. `LessEnergy` has the same words as `LessCoin`, so it
    // leads to the coin offer as well, except on the platform `xhs`.
    if (words === startRefusals.LessCoin && !isPlatform(Platform.xhs)) use(Shop)?.popAddPlanetCoinPop(offer);
  },

  leave(game) {
    const planet = use(Planet);
    // The planet leaves the game first, and `inPlanet` is read after that. Without a planet the
    // player goes to the hall.
    planet?.[exits[game]]();
    if (planet?.inPlanet) GoToGameTypeEvent.emit(GAMETYPE.GAME_Planet);
    else events.emit(EMITKEY.SHOWTRANSITLAYER, offerGuildInHall);
  },
};

function offerGuildInHall(): void {
  events.emit(EMITKEY.SHOWTRANSITLAYER_MIDDLE);
  events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);
  MainPlanetClickEvent.emit();
}

export const smallGames: FeatureFile = {
  start() {
    SmallGames.manager = manager;
  },
};
