import type { DifficultyConf, GoldBlockData, Node } from '#messages/level-map';
import { readLevelMap } from '#schema/level-map';
import { GAMETYPE } from './game-type';

/** What the server knows about a kind of board game. */
export interface BoardGame {
  /** The paths that begin it, tell its real seed, and take its result. */
  mapUrl: string;
  mapSeedUrl: string;
  gameOverUrl: string;
  /** The number under which it is given up. */
  giveUpMode?: number;
}

const seeds = '/mibo/v1/game/map_info_ex_seed';
const levels = (folder: string, giveUpMode?: number): BoardGame => ({
  mapUrl: `/mibo/v1/game/${folder}/game_start`,
  mapSeedUrl: seeds,
  gameOverUrl: `/mibo/v1/game/${folder}/game_over`,
  giveUpMode,
});

/** Other games have no board that the server deals. */
export const boardGames: Partial<Record<GAMETYPE, BoardGame>> = {
  [GAMETYPE.GAMEDAILY]: {
    mapUrl: '/mibo/v1/game/map_info_ex',
    mapSeedUrl: seeds,
    gameOverUrl: '/mibo/v1/game/game_over_ex',
    giveUpMode: 0,
  },
  [GAMETYPE.GAMETOPIC]: levels('topic'),
  [GAMETYPE.GAMEFOLD]: {
    mapUrl: '/mibo/v1/game/tag/game/start',
    mapSeedUrl: seeds,
    gameOverUrl: '/mibo/v1/game/tag/game/over',
    giveUpMode: 2,
  },
  [GAMETYPE.GAME_WORLD]: levels('world', 3),
  [GAMETYPE.REFLUX]: levels('limited', 4),
  [GAMETYPE.GAME_Zodiac]: levels('zodiac', 5),
  [GAMETYPE.GAME_ReturnLevel]: levels('back_flow', 6),
  [GAMETYPE.GAME_ThemeLevel]: levels('theme_act', 7),
  [GAMETYPE.GAME_StackCard]: {
    mapUrl: '/mibo/v1/game/stack_card/map_info',
    mapSeedUrl: '/mibo/v1/game/stack_card/map_info_ex_seed',
    gameOverUrl: '/mibo/v1/game/stack_card/game_over',
  },
};

/** How the server deals a game. */
export interface ServerMapInfo {
  /** The names of the levels' files, in the order in which they are played. */
  map_md5: string[];
  /** Four numbers for the generator that fills and shuffles the boards. */
  map_seed: number[];
  /** Names the game to the server. */
  map_seed_2: string;
  /** Both seeds stand for others, which must be asked for. */
  need_seed?: boolean;
  /** The result must be enciphered. */
  need_wx_encrypt?: boolean;
  /** An ad card was spent: the player begins with three props. */
  user_item?: boolean;
  /** This game ends one that the player has left open on another device. */
  is_device_changed?: boolean;
  /** Boards as the server left them, for players who came back. */
  match_data?: string;
  mibo_out?: number;
  /** The server confirms every step. */
  sync_match_step_to_server?: boolean;
  title?: string;
}

/** The server shuffles the boards itself. */
export const isUseBackflowAlgorithm = ({ match_data }: ServerMapInfo): boolean => Boolean(match_data?.length);

/** With so many blocks left the player's costumes come to the party. */
export const miboOutCount = ({ mibo_out = 0 }: ServerMapInfo): number => (mibo_out > 0 ? mibo_out : 21);

/** One level as its file describes it. */
export interface LevelMap {
  /** In blocks. */
  widthNum: number;
  /** For each type of block a third of its count. */
  blockTypeData: Record<number, number>;
  /** The blocks of each layer; a higher one lies on top. */
  levelData: Record<number, Node[]>;
  goldBlockData?: GoldBlockData;
  difficultyConf: DifficultyConf[];
}

/** Throws when the file is no level. */
export function decodeBinGameMap(file: Uint8Array): LevelMap {
  const { widthNum, blockTypeData, levelData, goldBlockData, difficultyConf } = readLevelMap(file);
  const layers = Object.entries(levelData).map(([layer, { list }]) => [layer, list]);
  return { widthNum, blockTypeData, levelData: Object.fromEntries(layers), goldBlockData, difficultyConf };
}
