import { EBlockType } from '#rules/block';
import { DayLevels, readMap } from '../../services/day-levels';
import type { GameKind, Outcome } from '../../services/game-ended';
import type { Game } from '../../services/games';
import { coins } from '../../services/gifts';
import type { Services } from '../../services/services';

/** How a game ended, and with it the player's day. */
export const passed = 1;
export const failed = 2;

export type Progress = Pick<Outcome, 'percent' | 'blocks' | 'size'>;

interface Result extends Progress {
  won: boolean;
  seconds: number;
  /** The costume in which the player is ranked, if they have it; else it stays the one before. */
  skin: number;
}

/** How far a game came in its last level. Only a win has 100 percent. */
export function progressOf(won: boolean, blocks: number, size: number): Progress {
  if (won) return { percent: 100, blocks: size, size };
  return { percent: Math.min(99, Math.floor((100 * blocks) / size)), blocks, size };
}

/** Books a judged game in the day's ranking, and tells all features that count games. Keeps the reply for repeats. */
export function settle(services: Services, id: string, game: Game, result: Result): object {
  const { clock, today, games, gameEnded, costumes } = services;
  const { uid, kind, map, stake = '' } = game;
  const { seconds, skin, ...outcome } = result;
  const { played } = today.change(uid, (row) => {
    row.played[kind] = (row.played[kind] ?? 0) + 1;
    if (kind !== 'daily') return;
    if (costumes.has(uid, skin)) row.skin = skin;
    if (!outcome.won) row.fail++;
    // A day that was won stays won.
    if (row.state === passed) return;
    row.time = clock.now;
    row.state = outcome.won ? passed : failed;
  });
  const { reply: forStake, ...countsAs } = games.stakesOf(kind)?.settle(uid, stake, outcome.won) ?? {};
  const reply = {
    ...forStake,
    use_seconds: seconds,
    today_challenge_times: played[kind],
    ...(outcome.won && payBoard(services, game)),
    ...gameEnded.tell({ uid, kind: kind as GameKind, map, ...outcome, ...countsAs }),
  };
  games.end(id, { reply });
  return reply;
}

/** The winner gets the coins that lay on the day's board, once in each kind of game. A confirmed game has none. */
function payBoard({ wallet, clock }: Services, { uid, kind, map, mode }: Game): object | undefined {
  const isOfDay = !mode && DayLevels.of(clock.day).maps.includes(map);
  const coin = isOfDay ? 3 * (readMap(map).blockTypeData[EBlockType.Coin] ?? 0) : 0;
  return coin && wallet.grantOnce(uid, `board/${kind}`, [coins(coin)], clock.day) ? { coin } : undefined;
}
