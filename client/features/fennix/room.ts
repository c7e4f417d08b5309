import { tell } from '#core/events/tell';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { C2PS_FennixMatch_RoomInfo, MatchRoomInfo, PS2C_FennixMatch_RoomInfo_Ack as Room } from '#messages/planet-game';
import { ask } from '#net/ask';
import { catchUp } from '#ui/reward/catch-up';
import { claim } from '#ui/reward/claim';
import { FennixRoomInfoEvent, getEndTime } from './fennix.api';

export const SERVER_TROUBLE = '服务器异常,请稍后重试';

/** The players by their rank: the higher score first, and of equal ones the earlier. */
export const sortList = (players: readonly MatchRoomInfo[]): MatchRoomInfo[] =>
  [...players].sort((a, b) => b.maxScore - a.maxScore || a.reachTime - b.reachTime);

/** From 1; 0 for who isn't among them. */
export const rankOf = (players: readonly MatchRoomInfo[], userId: string | undefined): number =>
  sortList(players).findIndex((each) => each.userId === userId) + 1;

/** How a room ended is told until the next start, also to who has seen it. */
const wasSeen = ({ isSettle, roomId }: Room): boolean => isSettle && roomId === getFennixData()?.roomId;

/** Gives the room, and tells it by `FennixRoomInfoEvent`. Nothing when it doesn't come, which the player is told. */
export async function reqFennixRoomInfo(): Promise<Room | undefined> {
  const coming = ask('planet', new C2PS_FennixMatch_RoomInfo(), Room);
  const { ack } = await claim(coming, (room) => (wasSeen(room) ? [] : room.items));
  if (!ack) return void tell(SERVER_TROUBLE);
  const room = wasSeen(ack) ? new Room({ historyMaxScore: ack.historyMaxScore }) : ack;
  // An earlier answer, which nobody has seen, may have brought the prize.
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
  // Less than a second would mean for good.
  setItem(STORAGEKEY.FennixData, room, Math.max(1, getEndTime()));
}
