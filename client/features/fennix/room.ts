import { tell } from '#core/events/tell';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { C2PS_FennixMatch_RoomInfo, MatchRoomInfo, PS2C_FennixMatch_RoomInfo_Ack as Room } from '#messages/planet-game';
import { ask } from '#net/ask';
import { catchUp } from '#ui/reward/catch-up';
import { claim } from '#ui/reward/claim';
import { FennixRoomInfoEvent, getEndTime } from './fennix.api';

export const SERVER_TROUBLE = '服务器异常,请稍后重试';

/** Sorts the players by rank: by score, and players with the same score by the time when they reached it. */
export const sortList = (players: readonly MatchRoomInfo[]): MatchRoomInfo[] =>
  [...players].sort((a, b) => b.maxScore - a.maxScore || a.reachTime - b.reachTime);

/** Counts from 1. Players who aren't in the list have 0. */
export const rankOf = (players: readonly MatchRoomInfo[], userId: string | undefined): number =>
  sortList(players).findIndex((each) => each.userId === userId) + 1;

/** The server sends a settled room until the next start, even if the player has seen it. */
const wasSeen = ({ isSettle, roomId }: Room): boolean => isSettle && roomId === getFennixData()?.roomId;

/** Asks for the room, returns it, and emits `FennixRoomInfoEvent`. If it doesn't come, the player is told so. */
export async function reqFennixRoomInfo(): Promise<Room | undefined> {
  const coming = ask('planet', new C2PS_FennixMatch_RoomInfo(), Room);
  const { ack } = await claim(coming, (room) => (wasSeen(room) ? [] : room.items));
  if (!ack) return void tell(SERVER_TROUBLE);
  const room = wasSeen(ack) ? new Room({ historyMaxScore: ack.historyMaxScore }) : ack;
  // The prize may have been booked with an earlier answer, which was lost.
  if (room.items.length > 0) catchUp();
  FennixRoomInfoEvent.emit(room);
  return room;
}

/** The room as the player saw it last in this room day. */
export function getFennixData(): Room | null {
  const kept = getItem<Partial<Room>>(STORAGEKEY.FennixData);
  return kept && new Room({ ...kept, players: (kept.players ?? []).map((player) => new MatchRoomInfo(player)) });
}

export function setFennixData(room: Partial<Room>): void {
  // With less than a second, the room would never expire.
  setItem(STORAGEKEY.FennixData, room, Math.max(1, getEndTime()));
}
