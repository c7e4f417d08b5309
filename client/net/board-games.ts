import { GAMETYPE } from '#core/game/game-type';
import { gamePaths } from '#schema/paths';

/** What a board game has on our servers. */
interface BoardGame {
  start: string;
  over: string;
  seed: string;
  /** The folder of its level maps, where it isn't the common one. */
  maps?: string;
  /** What the server calls it when the player gives up. */
  mode?: number;
}

const boardGames: Partial<Record<GAMETYPE, BoardGame>> = {
  [GAMETYPE.GAMEDAILY]: { ...gamePaths.daily, mode: 0 },
  [GAMETYPE.GAMETOPIC]: gamePaths.topic,
  [GAMETYPE.GAMEFOLD]: { ...gamePaths.fold, mode: 2 },
  [GAMETYPE.GAME_WORLD]: { ...gamePaths.world, mode: 3 },
  [GAMETYPE.REFLUX]: { ...gamePaths.limited, mode: 4 },
  [GAMETYPE.GAME_Zodiac]: { ...gamePaths.zodiac, mode: 5 },
  [GAMETYPE.GAME_ReturnLevel]: { ...gamePaths.returning, mode: 6 },
  [GAMETYPE.GAME_ThemeLevel]: { ...gamePaths.theme, mode: 7 },
  [GAMETYPE.GAME_StackCard]: { ...gamePaths.stackCard, maps: 'maps_stack_card/' },
};

export function boardGame(type: GAMETYPE): BoardGame {
  const game = boardGames[type];
  if (!game) throw new Error(`${GAMETYPE[type]} is no board game`);
  return game;
}
