import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The room in which four players meet for mahjong. */
export const Mahjong = new Feature<MahjongManager>();

export interface MahjongManager {
  /** Keeps the room that the player was invited to, until they enter the pavilion. An empty id forgets it. */
  setShareRoomId(roomId: string): void;
  getShareRoomId(): string;
  /** Leads to the room that the player was invited to, or back to a game that is still running. */
  checkMahjongShare(): Promise<void>;
  checkPlaying(): boolean;
  /** Whether the server plays for the player. */
  readonly trusteeship: boolean;
  /** Switches `trusteeship` on or off. `MahjongTrusteeshipUpdateEvent` follows. */
  reqTrusteeship(): void;
}

export const MahjongTrusteeshipUpdateEvent = new TEvent();
