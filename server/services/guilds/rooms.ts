import type { Guild } from './guild';

/**
 * Puts guilds into rooms with others of the nearest size. The last room is filled up from `others`, as far as there are
 * enough. The rest of `others` get no room.
 */
export function intoRooms(guilds: readonly Guild[], others: readonly Guild[], roomSize: number): Guild[][] {
  const sorted = [...guilds].sort((one, other) => other.members.length - one.members.length);
  const rooms = Array.from({ length: Math.ceil(sorted.length / roomSize) }, (_, room) =>
    sorted.slice(room * roomSize, (room + 1) * roomSize),
  );
  const last = rooms.at(-1);
  if (!last) return rooms;
  const distance = ({ members }: Guild) => Math.abs(members.length - last[0]!.members.length);
  last.push(...[...others].sort((one, other) => distance(one) - distance(other)).slice(0, roomSize - last.length));
  return rooms;
}
