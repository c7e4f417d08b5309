import { ERankState, ETodayWinState } from '#core/game/game-result';
import { UndefinedAreaId } from '#core/player/address-data-manager';
import { player, type RankUserInfo, todayIsWin } from '#core/player/player';
import { RankUser } from '#messages/hall';
import { AreaLevel, type RankedArea, sortCityArray } from '#net/area-rankings';
import { miboAmountInEachFlock } from '../geometry';
import type { Whereabouts } from '../whereabouts';

/** The place straight above the board. */
const bestMiboPosIndex = 13;
/** Servers may give the player this uid in place of the real one. */
const SELF = 1;

export const isSelf = ({ uid }: RankUser): boolean => uid === SELF || uid === player.rankUserInfo?.uid;

/**
 * Writes the player's latest result into the ranking, which may be minutes old. Returns 'joined' if the player wasn't
 * listed yet, and 'changed' if the listed result was older.
 */
export function joinSelfInFlock(where: Whereabouts): 'joined' | 'changed' | undefined {
  const { entries = [] } = where;
  const own = entries[where.getSelfFlockIndex()];
  const row = player.rankUserInfo;
  // The player's row may be from yesterday.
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
  // A full list holds only some of the players. The counts include all of them, so this player is counted already.
  if (list.length >= miboAmountInEachFlock) list.push(...list.splice(bestMiboPosIndex, 1, user));
  else {
    list.push(user);
    area.allScore++;
    area[state === ERankState.passed ? 'winScore' : 'failScore']++;
  }
}

/** Brings the player's row in the list up to date. False if it was already. A win is never taken back. */
function follow(area: RankedArea, listed: RankUser, { state, fail, skin }: RankUserInfo): boolean {
  if (listed.state === ERankState.passed || (state === listed.state && fail <= listed.fail)) return false;
  if (state === ERankState.passed) {
    area.winScore++;
    area.failScore--;
  }
  Object.assign(listed, { state, fail, skin });
  return true;
}
