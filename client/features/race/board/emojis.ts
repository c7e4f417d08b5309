import type { RaceRankEntry } from '#schema/race';

const [WORRIED, CRYING, AMAZED, SMUG] = ['13Expression1', '13Expression2', '13Expression3', '13Expression4'];
/** A gain of this many percent amazes the player. */
const LEAP = 30;

/** The faces that the player and the two neighbours make when their places have changed, by seat. */
export function emojisOf(
  list: readonly RaceRankEntry[],
  hisList: readonly RaceRankEntry[],
  seat: number,
): Map<number, string> {
  const emojis = new Map<number, string>();
  const own = list[seat]!;
  const before = hisList[seat] ?? own;
  for (const beside of [seat - 1, seat + 1]) {
    const [other, earlier] = [list[beside], hisList[beside]];
    if (!other) continue;
    const hasMoved = earlier ? other.rank !== earlier.rank : other.percent !== 0;
    if (other.rank > own.rank && own.rank !== before.rank) emojis.set(beside, CRYING).set(seat, SMUG);
    else if (other.rank < own.rank && hasMoved && !emojis.has(seat)) emojis.set(seat, WORRIED);
  }
  if (own.percent - before.percent >= LEAP) emojis.set(seat, AMAZED);
  return emojis;
}
