import { ERankState, ETodayWinState } from '#core/game/game-result';
import { UndefinedAreaId } from '#core/player/address-data-manager';
import { player, type RankUserInfo, todayIsWin } from '#core/player/player';
import { RankUser } from '#messages/hall';
import { AreaLevel, type RankedArea, sortCityArray } from '#net/area-rankings';
import { miboAmountInEachFlock } from '../geometry';
import type { Whereabouts } from '../whereabouts';

/** Straight above the board. */
const bestMiboPosIndex = 13;
/** What servers may call the player in place of the number. */
const SELF = 1;

export const isSelf = ({ uid }: RankUser): boolean => uid === SELF || uid === player.rankUserInfo?.uid;

/**
 * Rankings are kept for minutes, so the player's latest result is written into them. Gives whether the player stands
 * among the others anew, or otherwise than before.
 */
export function joinSelfInFlock(where: Whereabouts): 'joined' | 'changed' | undefined {
  const { entries = [] } = where;
  const own = entries[where.getSelfFlockIndex()];
  const row = player.rankUserInfo;
  // A row may be from yesterday.
  if (!own || !row || row.state === ERankState.none || todayIsWin() === ETodayWinState.none) return undefined;
  const listed = own.list.find(isSelf);
  if (listed && !follow(own, listed, row)) return undefined;
  if (!listed) join(own, row);
  sortCityArray(entries);
  if (where.level === AreaLevel.provincesRank && own.adCode !== UndefinedAreaId) {
    const homeless = entries.find(({ adCode }) => adCode === UndefinedAreaId);
    if (homeless) homeless.list = homeless.list.filter((user) => !isSelf(user));
  }
  return listed ? 'changed' : 'joined';
}

function join(area: RankedArea, { uid, fid, avatar, skin, state, fail }: RankUserInfo): void {
  const user = new RankUser({ uid, fid, avatar, skin, state, fail });
  const { list } = area;
  // A full flock is only a part of those who were counted.
  if (list.length >= miboAmountInEachFlock) list.push(...list.splice(bestMiboPosIndex, 1, user));
  else {
    list.push(user);
    area.allScore++;
    area[state === ERankState.passed ? 'winScore' : 'failScore']++;
  }
}

/** True when the list was behind. A day that was won stays won. */
function follow(area: RankedArea, listed: RankUser, { state, fail, skin }: RankUserInfo): boolean {
  if (listed.state === ERankState.passed || (state === listed.state && fail <= listed.fail)) return false;
  if (state === ERankState.passed) {
    area.winScore++;
    area.failScore--;
  }
  Object.assign(listed, { state, fail, skin });
  return true;
}
