import { tell } from '#core/events/tell';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { C2PS_FennixMatch_RoomInfo, MatchRoomInfo, PS2C_FennixMatch_RoomInfo_Ack as Room } from '#messages/planet-game';
import { ask } from '#net/ask';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { FennixRoomInfoEvent, getEndTime } from './fennix.api';

export const SERVER_TROUBLE = '服务器异常,请稍后重试';

/** The players by their rank: the higher score first, and of equal ones the earlier. */
export const sortList = (players: readonly MatchRoomInfo[]): MatchRoomInfo[] =>
  [...players].sort((a, b) => b.maxScore - a.maxScore || a.reachTime - b.reachTime);

/** From 1; 0 for who isn't among them. */
export const rankOf = (players: readonly MatchRoomInfo[], userId: string | undefined): number =>
  sortList(players).findIndex((each) => each.userId === userId) + 1;

/** Tells the room by `FennixRoomInfoEvent`. False when it doesn't come, which the player is told. */
export async function reqFennixRoomInfo(): Promise<boolean> {
  const { ack } = await ask('planet', new C2PS_FennixMatch_RoomInfo(), Room);
  if (!ack) tell(SERVER_TROUBLE);
  else {
    // The stall may be left by now, and nobody there to show the room's prize.
    ItemDataManager.instance.book(ack.items);
    FennixRoomInfoEvent.emit(ack);
  }
  return ack !== undefined;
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
