import { seatAfter } from '#rules/mahjong/tiles';
import type { MahjongPlayingStagePlayer, SeatRecord } from './player';

/** The voice of each position, no matter who sits there. */
const VOICES = ['female-1', 'male-1', 'female-1', 'male-2'];

export const voiceOf = (pos: number): string => VOICES[pos]!;

/** The four seats of a table, and who sits where. */
export class Seats {
  /** The seats in the order of their positions. */
  playersArray: readonly MahjongPlayingStagePlayer[];

  /** Takes the seats in the order of their turns, the player's own first. */
  constructor(private readonly toolPlayersArray: readonly MahjongPlayingStagePlayer[]) {
    this.playersArray = toolPlayersArray;
  }

  get own(): MahjongPlayingStagePlayer {
    return this.toolPlayersArray[0]!;
  }

  at(pos: number): MahjongPlayingStagePlayer {
    return this.playersArray[pos]!;
  }

  of(userId: string): MahjongPlayingStagePlayer | undefined {
    return this.playersArray.find((seat) => seat.userId === userId);
  }

  initPlayers(players: readonly SeatRecord[], ownPos: number): void {
    for (const [turns, seat] of this.toolPlayersArray.entries()) {
      const pos = seatAfter(ownPos, turns);
      seat.init(
        players.find((each) => each.pos === pos) ?? { pos, userId: '', fid: '', name: '', avatar: '', skin: 1 },
      );
    }
    this.playersArray = [...this.toolPlayersArray].sort((one, other) => one.pos - other.pos);
  }

  playersAniShow(): void {
    for (const seat of this.toolPlayersArray) seat.playMiboMoveAni();
  }

  /** Tiles that fly from this seat are drawn over the other seats. */
  setTopPlayer(pos: number): void {
    for (const seat of this.playersArray) seat.node.zIndex = seat.pos === pos ? 2 : 1;
  }

  setCurPlayerMiboJump(pos: number): void {
    for (const { figure } of this.playersArray) figure.idlePlayerMibo();
    this.at(pos).figure.jumpPlayerMibo();
  }
}
