import { Feature } from '#core/feature';

/** The room in which four players meet for mahjong. */
export const Mahjong = new Feature<MahjongManager>();

export interface MahjongManager {
  /** The player was invited: the game joins this room when it starts. */
  setShareRoomId(roomId: string): void;
}
