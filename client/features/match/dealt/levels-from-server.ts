import { GameMap } from '#messages/level-map';
import type { LoadedGame } from '#net/level-maps';
import { gameStateWrapLevelDataMap, JsonToFirstGameStateSyncV0 } from '#rules/shared-index';
import type { Values } from '#schema/message';

/** The server has dealt the boards of this game, and may shuffle them too. */
export const isUseBackflowAlgorithm = ({ serverMapInfo }: LoadedGame): boolean => Boolean(serverMapInfo.match_data);

/** Gives a dealt game the server's boards in place of its level maps. Other games stay as they are. */
export function withLevelsFromServer(game: LoadedGame): LoadedGame {
  if (!isUseBackflowAlgorithm(game)) return game;
  const states = JsonToFirstGameStateSyncV0(game.serverMapInfo.match_data);
  const levels = gameStateWrapLevelDataMap(states, game.levelDataArray);
  return { ...game, levelDataArray: levels.map((level) => new GameMap(level as Values<GameMap>)) };
}
