import { GAMETYPE } from '#core/game/game-type';

/** What a board game has on the game server, below `/mibo/v1/game/`. */
interface BoardGame {
  /** Begins a game. */
  start: string;
  /** Takes its result. */
  over: string;
  /** Gives the real seed. */
  seed: string;
  /** Where its level maps lie. */
  maps: string;
  /** What the server calls it when the player gives up. */
  mode?: number;
}

const seed = 'map_info_ex_seed';
const maps = 'maps/';

const boardGames: Partial<Record<GAMETYPE, BoardGame>> = {
  [GAMETYPE.GAMEDAILY]: { start: 'map_info_ex', over: 'game_over_ex', seed, maps, mode: 0 },
  [GAMETYPE.GAMETOPIC]: { start: 'topic/game_start', over: 'topic/game_over', seed, maps },
  [GAMETYPE.GAMEFOLD]: { start: 'tag/game/start', over: 'tag/game/over', seed, maps, mode: 2 },
  [GAMETYPE.GAME_WORLD]: { start: 'world/game_start', over: 'world/game_over', seed, maps, mode: 3 },
  [GAMETYPE.REFLUX]: { start: 'limited/game_start', over: 'limited/game_over', seed, maps, mode: 4 },
  [GAMETYPE.GAME_Zodiac]: { start: 'zodiac/game_start', over: 'zodiac/game_over', seed, maps, mode: 5 },
  [GAMETYPE.GAME_ReturnLevel]: { start: 'back_flow/game_start', over: 'back_flow/game_over', seed, maps, mode: 6 },
  [GAMETYPE.GAME_ThemeLevel]: { start: 'theme_act/game_start', over: 'theme_act/game_over', seed, maps, mode: 7 },
  [GAMETYPE.GAME_StackCard]: {
    start: 'stack_card/map_info',
    over: 'stack_card/game_over',
    seed: 'stack_card/map_info_ex_seed',
    maps: 'maps_stack_card/',
  },
};

export function boardGame(type: GAMETYPE): BoardGame {
  const game = boardGames[type];
  if (!game) throw new Error(`${GAMETYPE[type]} is no board game`);
  return game;
}

/** The path of one of its parts. */
export const gamePath = (type: GAMETYPE, part: 'start' | 'over' | 'seed'): string =>
  `/mibo/v1/game/${boardGame(type)[part]}`;
