import { GAMETYPE } from '#core/game/game-type';
import { I18n } from '#core/text/i18n';

/** Which lines a stone may say, by its level from 1 on: the first and the last. */
const ranges = [
  [0, 5],
  [2, 8],
  [3, 10],
  [4, 12],
  [8, 14],
  [10, 16],
  [14, 18],
  [15, 20],
  [15, 21],
  [15, 22],
  [15, 30],
] as const;

/** The last line for players who play for a side, and for all others. */
const LAST = { topic: 14, titles: 29 };

/** What a player's stone says after one more failure. `random` is between 0 and 1. */
export function setupDescMethods(level: number, gameType: GAMETYPE, random = Math.random()): string {
  const [from, to] = ranges[level - 1]!;
  const key = gameType === GAMETYPE.GAMETOPIC ? 'topic' : 'titles';
  return I18n.instance.trans(`${key}${Math.min(LAST[key], Math.round(from + random * (to - from)))}`);
}
