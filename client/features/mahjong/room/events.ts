import { TEvent } from '#core/events/t-event';
import type {
  MahjongEnterRoomAck,
  MahjongKickAck,
  MahjongPlayer,
  MahjongQuickStartAck,
  MahjongReadyAck,
} from '#messages/mahjong';

// Events for the states of the room scene. Those for the table are in `table/table-room.ts`.

export const MahjongGuideEndEvent = new TEvent();
/** The player wants to begin, or says that they are ready. */
export const MahjongBeginClickEvent = new TEvent();
export const MahjongQuickStartAckEvent = new TEvent<[code: MahjongQuickStartAck['code']]>();
export const MahjongEnterRoomAckEvent = new TEvent<[code: MahjongEnterRoomAck['code']]>();
export const MahjongReadyAckEvent = new TEvent<[code: MahjongReadyAck['code']]>();
export const MahjongKickAckEvent = new TEvent<[ack: MahjongKickAck, selfOut: boolean]>();
export const MahjongPlayerSyncEvent = new TEvent<[MahjongPlayer]>();
export const MahjongRoomSyncEvent = new TEvent();
