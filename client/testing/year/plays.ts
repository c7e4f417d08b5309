/*
 * Takes a board game from its start to its reward without showing the board. The level is loaded
 * for the game type, a solver finds the steps, and `GameManager` records them before the result is
 * uploaded. It throws when no level is loaded or the result is refused, so a chore that calls it
 * stops there.
 */
import { GameManager } from '#core/game/game-manager';
import { ERankState } from '#core/game/game-result';
import type { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { getAndLoadMap } from '#net/level-maps';
import { Solver } from '#rules/solver';
import type { RunningGame } from '#testing';
import { openDialog } from '#ui/dialog';
import { withLevelsFromServer } from '../../features/match/dealt/levels-from-server';
import { recordGame } from '../../features/match/result/game-record';
import { uploadResult } from '../../features/match/result/upload-result';
import { waits } from './time';

/** How long a game takes. */
const SECONDS = 90;

/**
 * Plays a board game without a board: the solver's steps are sent like those of a player. Then the player looks at the
 * result for `patience` seconds.
 */
export async function playsBoard(game: RunningGame, gameType: GAMETYPE, isWon: boolean, patience = 3): Promise<void> {
  const { instance: playing } = GameManager;
  playing.setGameType(gameType);
  playing.gameStart();
  const loaded = await getAndLoadMap(gameType);
  if (!loaded) throw new Error('No game begins');
  const { serverMapInfo, levelDataArray } = withLevelsFromServer(loaded);
  // Only the last of the levels is solved, with the seed that came with the map.
  const { log } = new Solver(levelDataArray.at(-1)!).solve(serverMapInfo.map_seed)!;
  // A lost game stops after 60 % of the steps, rounded down: 31 of 52. A won one keeps them all,
  // since `slice` takes undefined as the end.
  for (const { id, color } of log.slice(0, isWon ? undefined : log.length * 0.6)) playing.addOp(id, color);
  await game.sleeps(SECONDS / 3600);
  const state = isWon ? ERankState.passed : ERankState.failed;
  const result = recordGame(state, serverMapInfo, { seconds: SECONDS, removed: 0, randTimes: 0 });
  // The dialog of a lost game opens before the upload, that of a won one after it, because it
  // shows the grants.
  if (!isWon) openDialog(ResConfig.failPop, { gameType, failType: 2 });
  const grants = await uploadResult(gameType, result);
  if (!grants) throw new Error('The result is refused');
  if (isWon && !grants.isTakenOver) openDialog(ResConfig.winPop, { ...grants, gameType });
  await waits(patience);
}
