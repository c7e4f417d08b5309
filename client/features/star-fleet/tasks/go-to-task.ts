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
  // It is played inside the guild: the hall leads there, and a lobby that is shown already begins it.
  [Type.ESpaceshipZandor]: inGuild(() => {
    if (!PlanetReqEntryGameEvent.emit(EPlanetSubGame.Zandor)) GoToGameTypeEvent.emit(GAMETYPE.GAME_Zandor);
  }),
  [Type.ESpaceshipMahjong]: inGuild(game(GAMETYPE.GAME_Mahjong)),
  [Type.ESpaceshipFennix]: inGuild(game(GAMETYPE.GAME_Fennix)),
  [Type.ESpaceshipStackCard]: inGuild(game(GAMETYPE.GAME_StackCard)),
  [Type.ESpaceshipCard]: cards,
  [Type.ESpaceshipCardBox]: cards,
};

/** Leads to where a kind of task is done. Only the wheel turns above the race. */
export function goToTask(type: Type): void {
  dialogs.close(dialogStarFleetTask);
  // The console opens from there too.
  dialogs.close(StarFleetRewardPop);
  if (type === Type.ESpaceshipWheel) {
    openDialog(ResConfig.dialogPlanetSlot);
    reportTACommon('airship', { roller_show: 1 });
    return;
  }
  dialogs.close(StarFleetRankRaceUI);
  ways[type]?.();
}
