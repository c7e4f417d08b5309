import type { MatchRoomInfo } from '#messages/planet-game';
import type { FennixRoom } from '../fennix.api';
import { rankOf, sortList } from '../room';

export const PLACES = 5;

/** Who sits in a place as the table is shown, and how they stood before. Ranks count from 1; 0 is none. */
export interface Seat {
  player: MatchRoomInfo | undefined;
  rank: number;
  oldRank: number;
  oldScore: number;
}

/** The five places, the champion's first. Those who were seen before sit where they did then. */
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

/** Of the places that may talk, two at most do. Those with news have the first chance. */
export function pickTalkers(hasNews: ReadonlyMap<number, boolean>, random = Math.random): number[] {
  const places = [...hasNews.keys()].sort((a, b) => Number(hasNews.get(b)) - Number(hasNews.get(a)) || a - b);
  return places.filter(() => random() < 0.3).slice(0, 2);
}
