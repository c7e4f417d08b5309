import { MatchPlayInfo } from '#messages/match';
import { Game as Rules } from '#rules/game';
import type { Operation } from '#rules/operation';
import { replay } from '#rules/replay';
import { fromBase64 } from '#schema/base64';
import { readMap } from '../../services/day-levels';
import type { Game } from '../../services/games';
import { type Progress, progressOf } from './settle';

export interface Verdict extends Progress {
  /** Why a game that is said to be won is not. */
  fault?: string;
}

/** Plays the last level of a game again: how far its log leads, and whether that is a win if the player says so. */
export function judge({ kind, map, mapSeed }: Game, playInfo: string, isSaidWon: boolean): Verdict {
  // It has rules of its own.
  if (kind === 'stackCard') return {};
  const level = readMap(map);
  const { game, fault } = replay(level, mapSeed, logIn(playInfo));
  const all = new Rules([level], mapSeed).getBlockCount();
  const blocks = all - game.getBlockCount() - game.crushArea.blocks.length;
  return { fault: isSaidWon ? fault : undefined, ...progressOf(isSaidWon, blocks, all) };
}

/** A log that can't be read clears nothing. */
function logIn(playInfo: string): Operation[] {
  try {
    const { stepInfoList } = MatchPlayInfo.decode(fromBase64(playInfo) ?? new Uint8Array());
    return stepInfoList.map(({ chessIndex, timeTag }) => ({ id: chessIndex, color: timeTag }));
  } catch {
    return [];
  }
}
