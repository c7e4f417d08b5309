import { type Operation, PropType } from '#rules/operation';
import { type Replay, replay } from '#rules/replay';
import type { Game } from '../../services/games';
import { levelOf } from './dealt/deal';
import { inputsOf, logIn } from './play-info';
import { type Progress, progressOf } from './settle';

interface Verdict extends Progress {
  /** Why a game isn't won, although the client says so. */
  fault?: string;
}

/** Plays the last level of a game again: how far its log leads, and whether that is a win if the player says so. */
export function judge(played: Game, playInfo: string, isSaidWon: boolean): Verdict {
  const { game, fault } = replayGame(played, logIn(playInfo));
  const all = game.board.blocks.length;
  const blocks = all - game.getBlockCount() - game.crushArea.blocks.length;
  return { fault: isSaidWon ? fault : undefined, ...progressOf(isSaidWon, blocks, all) };
}

/** Plays a log with the shuffle that the server gave at that point. If the client didn't use it, it made its own. */
function replayGame(game: Game, log: readonly Operation[]): Replay {
  const { mapSeed, shuffle } = game;
  const level = levelOf(game);
  const at = log.findIndex(({ id }) => id === -PropType.random);
  const wasGiven = at >= 0 && shuffle?.after === inputsOf(log.slice(0, at));
  const given = wasGiven ? replay(level, mapSeed, log, shuffle.types) : undefined;
  return given?.isPossible ? given : replay(level, mapSeed, log);
}
