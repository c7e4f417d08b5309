import { TEvent } from '#core/events/t-event';
import { DateManager } from '#core/time/date-manager';
import type { PS2C_FennixMatch_RoomInfo_Ack } from '#messages/planet-game';
import type { FennixGameInfo } from '#rules/fennix/fennix-data';

/** What a game costs outside the free hour, in coins. */
export const FennixPrice = 200;

/** No game can begin in the last seconds of a room day. This is how many. */
export const SETTLING = 300;

/** The five players whose best scores are ranked from noon to noon. */
export type FennixRoom = PS2C_FennixMatch_RoomInfo_Ack;

/** Options that `GoToGameTypeEvent` may carry. */
export interface FennixLaunch {
  /** The player came to play in the free hour. */
  quickPlay?: boolean;
}

/** Emitted after each try to start a game, whether it worked or not. */
export const FennixStartEvent = new TEvent<[ok: boolean, info?: FennixGameInfo]>();
export const FennixRoomInfoEvent = new TEvent<[room: FennixRoom]>();

/** Seconds until the room day ends at noon, or -1 in its last second. */
export function getEndTime(): number {
  const now = DateManager.instance.serverTime;
  const end = new Date(now);
  if (end.getHours() >= 12) end.setDate(end.getDate() + 1);
  return Math.floor((end.setHours(11, 59, 59, 999) - now) / 1000) || -1;
}
