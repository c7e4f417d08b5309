import { GAMETYPE } from '#core/game/game-type';
import { gamePaths } from '#schema/paths';

/** The paths of a board game on our servers. */
interface BoardGame {
  start: string;
  over: string;
  seed: string;
  /** The folder of its level maps, if it isn't the common one. */
  maps?: string;
}

const boardGames: Partial<Record<GAMETYPE, BoardGame>> = {
  [GAMETYPE.GAMEDAILY]: gamePaths.daily,
  [GAMETYPE.GAMETOPIC]: gamePaths.topic,
  [GAMETYPE.GAMEFOLD]: gamePaths.fold,
  [GAMETYPE.GAME_WORLD]: gamePaths.world,
  [GAMETYPE.REFLUX]: gamePaths.limited,
  [GAMETYPE.GAME_Zodiac]: gamePaths.zodiac,
  [GAMETYPE.GAME_ReturnLevel]: gamePaths.returning,
  [GAMETYPE.GAME_ThemeLevel]: gamePaths.theme,
  [GAMETYPE.GAME_StackCard]: { ...gamePaths.stackCard, maps: 'maps_stack_card/' },
};

export function boardGame(type: GAMETYPE): BoardGame {
  const game = boardGames[type];
  if (!game) throw new Error(`${GAMETYPE[type]} is no board game`);
  return game;
}

const modes = [
  GAMETYPE.GAMEDAILY,
  GAMETYPE.GAMETOMB,
  GAMETYPE.GAMEFOLD,
  GAMETYPE.GAME_WORLD,
  GAMETYPE.REFLUX,
  GAMETYPE.GAME_Zodiac,
  GAMETYPE.GAME_ReturnLevel,
  GAMETYPE.GAME_ThemeLevel,
];

/** The server's number for a game that the player gives up. Some games have none. */
export const giveUpMode = (type: GAMETYPE): number | undefined =>
  modes.includes(type) ? modes.indexOf(type) : undefined;
