import type { MatchRoomInfo } from '#messages/planet-game';
import type { FennixRoom } from '../fennix.api';
import { rankOf, sortList } from '../room';

export const PLACES = 5;

/** The player in a place when the table is opened, with the old rank and score. Ranks count from 1; 0 is none. */
export interface Seat {
  player: MatchRoomInfo | undefined;
  rank: number;
  oldRank: number;
  oldScore: number;
}

/** The five places, the champion's first. Players who were shown the last time sit where they did then. */
export function seatsOf({ roomId, players }: FennixRoom, old: FennixRoom | null | undefined): Seat[] {
  const before = old?.roomId === roomId ? sortList(old.players) : [];
  const known = before.map(({ userId }) => players.find((player) => player.userId === userId));
  const order = [...known, ...players.filter((player) => !known.includes(player))];
  if (!old?.players.length && players.length > 0) swapFirst(order, order.indexOf(sortList(players)[0]));
  return Array.from({ length: PLACES }, (_, place) => {
    const player = order[place];
    const oldRank = rankOf(before, player?.userId);
    return { player, rank: rankOf(players, player?.userId), oldRank, oldScore: before[oldRank - 1]?.maxScore ?? 0 };
  });
}

function swapFirst<Each>(list: Each[], other: number): void {
  [list[0], list[other]] = [list[other]!, list[0]!];
}

/** Picks at most two places whose players talk. Those with news have the first chance. */
export function pickTalkers(hasNews: ReadonlyMap<number, boolean>, random = Math.random): number[] {
  const places = [...hasNews.keys()].sort((a, b) => Number(hasNews.get(b)) - Number(hasNews.get(a)) || a - b);
  return places.filter(() => random() < 0.3).slice(0, 2);
}
