import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import type { Point } from '#engine';
import { MahjongRoomSyncEvent } from '../room/events';
import { MahjongEnterSceneEvent, MahjongPlayingGameOverEvent } from '../table/table-room';
import { MahjongStateName, RoomState } from './room-state';

/** Leaves the screen to the table, which opens the result by itself. */
export class PlayingState extends RoomState {
  readonly stateName = MahjongStateName.PlayingState;

  override onEnter(previous: StateMachineStateBase | undefined, seatPoints?: readonly Point[]): void {
    super.onEnter(previous);
    this.hear(MahjongPlayingGameOverEvent, this.onGameOver);
    this.hear(MahjongEnterSceneEvent, this.onReconnect);
    // If the player has seen the result on another device, the room already waits for the next game.
    this.hear(MahjongRoomSyncEvent, this.followRoom);
    this.scene.changeToPlay(seatPoints);
    if (this.room.lastResult) this.onGameOver();
  }

  override onExit(): void {
    super.onExit();
    this.scene.uiLayer.closeQuestion();
  }

  private onGameOver(): void {
    this.changeState(MahjongStateName.EndState);
  }
}
