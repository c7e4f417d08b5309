import type { FortuneStage } from '#messages/seasonal-fortune';

/** A stage as the display plays it. */
export interface SpringFortuneRank {
  level: number;
  /** The cards that are in its bar at first, and those that fill it. */
  start: number;
  target: number;
  rewardDropId: number;
  isClaimed: boolean;
  /** Cards that fly in, and are added to `start`. */
  addCardCount: number;
}

/**
 * The stages to play: those that are reached and unclaimed, then the one that is being filled, or else the last. The
 * player's `fresh` cards are the latest of the count.
 */
export function stagesToPlay(
  table: readonly FortuneStage[],
  claimed: ReadonlySet<number>,
  count: number,
  fresh: number,
): SpringFortuneRank[] {
  const ranks: SpringFortuneRank[] = [];
  let before = 0;
  for (const stage of table) {
    const { rankLevel: level, cardNum, dropId: rewardDropId } = stage;
    const isReached = count >= cardNum;
    const isClaimed = isReached && claimed.has(level);
    const bar = { start: Math.min(count, cardNum) - before, target: cardNum - before };
    if (!isClaimed || stage === table.at(-1)) ranks.push({ level, ...bar, rewardDropId, isClaimed, addCardCount: 0 });
    if (!isReached) break;
    before = cardNum;
  }
  const isComplete = claimed.size === table.length;
  let left = fresh;
  for (const rank of [...ranks].reverse()) {
    rank.addCardCount = isComplete ? left : Math.min(left, rank.start);
    if (!isComplete) rank.start -= rank.addCardCount;
    left -= rank.addCardCount;
  }
  return ranks;
}
