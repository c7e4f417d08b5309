import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import type { Contributor } from './score-split';

/** A boat or a fleet, in a room or in the record of the room as the player saw it last. */
interface Team {
  id: number;
  playerList: readonly Contributor[];
}

export const isOwnUser = (userID: string): boolean => userID === `${getUserData().userID}`;

export const hasOwnUser = ({ playerList }: Team): boolean => playerList.some(({ userID }) => isOwnUser(userID));

/** Puts teams into their lanes: by id, but the player's in the middle. False when the player is in none. */
export function sortBoatsData(teams: Team[]): boolean {
  teams.sort((one, other) => one.id - other.id);
  const [own, middle] = [teams.findIndex(hasOwnUser), Math.floor(teams.length / 2)];
  if (own < 0) return false;
  [teams[own], teams[middle]] = [teams[middle]!, teams[own]!];
  return true;
}

/** Whether all teams and members of the record are still in the room. Only then can their gain be told. */
export function recordFitsRoom(room: readonly Team[], record: readonly Team[]): boolean {
  const flaw = flawOf(room, record);
  if (flaw) Log.Warn(flaw);
  return !flaw;
}

function flawOf(room: readonly Team[], record: readonly Team[]): string | undefined {
  if (record.length > room.length) return '缓存数据船只多余当前船只，缓存无效';
  for (const { id, playerList } of record) {
    const crew = room.find((team) => team.id === id)?.playerList.map(({ userID }) => userID);
    if (!crew) return '缓存船在当前房间找不到，缓存无效';
    if (playerList.some(({ userID }) => !crew.includes(userID)))
      return '缓存船员在当前对应的船的船员里找不到，缓存无效';
  }
  return undefined;
}
