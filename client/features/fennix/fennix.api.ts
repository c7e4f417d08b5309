import { TEvent } from '#core/events/t-event';
import { DateManager } from '#core/time/date-manager';
import type { PS2C_FennixMatch_RoomInfo_Ack } from '#messages/planet-game';
import type { FennixGameInfo } from '#rules/fennix/fennix-data';

/** In coins, outside the free hour. */
export const FennixPrice = 200;

/** In so many seconds before a room day ends no game begins. */
export const SETTLING = 300;

/** The five players whose best scores are ranked from noon to noon. */
export type FennixRoom = PS2C_FennixMatch_RoomInfo_Ack;

/** What `GoToGameTypeEvent` may bring along. */
export interface FennixLaunch {
  /** The player came for the free hour. */
  quickPlay?: boolean;
}

/** Each start and what came of it, for others than who asked. */
export const FennixStartEvent = new TEvent<[ok: boolean, info?: FennixGameInfo]>();
export const FennixRoomInfoEvent = new TEvent<[room: FennixRoom]>();

/** Seconds until the room day ends, at noon; -1 in its last one. */
export function getEndTime(): number {
  const now = DateManager.instance.serverTime;
  const end = new Date(now);
  if (end.getHours() >= 12) end.setDate(end.getDate() + 1);
  return Math.floor((end.setHours(11, 59, 59, 999) - now) / 1000) || -1;
}
