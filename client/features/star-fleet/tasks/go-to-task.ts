import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { ESpaceshipTaskType as Type } from '#messages/star-fleet';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { CardCollection } from '../../card/card.api';
import { EPlanetSubGame, MainPlanetClickEvent, Planet, PlanetReqEntryGameEvent } from '../../planet/planet.api';
import { dialogStarFleetTask, StarFleetRankRaceUI, StarFleetRewardPop } from '../dialogs';

const dialogs = PopManagerNew.instance;

const game = (type: GAMETYPE) => () => GoToGameTypeEvent.emit(type);
const inGuild = (go: () => unknown) => () => (use(Planet)?.inPlanet ? go() : MainPlanetClickEvent.emit());
const cards = () => use(CardCollection)?.openSeason();

const ways: Partial<Record<Type, () => unknown>> = {
  [Type.ESpaceshipMainGame]: game(GAMETYPE.GAMEDAILY),
  [Type.ESpaceshipWorldGame]: game(GAMETYPE.GAME_WORLD),
  [Type.ESpaceshipWorldHelp]: game(GAMETYPE.GAME_WORLD),
  // Zandor is played in the guild's lobby. If that is open, Zandor starts at once. Otherwise the lobby opens first.
  [Type.ESpaceshipZandor]: inGuild(() => {
    if (!PlanetReqEntryGameEvent.emit(EPlanetSubGame.Zandor)) GoToGameTypeEvent.emit(GAMETYPE.GAME_Zandor);
  }),
  [Type.ESpaceshipMahjong]: inGuild(game(GAMETYPE.GAME_Mahjong)),
  [Type.ESpaceshipFennix]: inGuild(game(GAMETYPE.GAME_Fennix)),
  [Type.ESpaceshipStackCard]: inGuild(game(GAMETYPE.GAME_StackCard)),
  [Type.ESpaceshipCard]: cards,
  [Type.ESpaceshipCardBox]: cards,
};

/** Leads to the place where tasks of a kind are done. The race closes, except for the wheel, which opens above it. */
export function goToTask(type: Type): void {
  dialogs.close(dialogStarFleetTask);
  // The player may have opened the console from this dialog.
  dialogs.close(StarFleetRewardPop);
  if (type === Type.ESpaceshipWheel) {
    openDialog(ResConfig.dialogPlanetSlot);
    reportTACommon('airship', { roller_show: 1 });
    return;
  }
  dialogs.close(StarFleetRankRaceUI);
  ways[type]?.();
}
