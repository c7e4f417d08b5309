import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import type { Point } from '#engine';
import { MahjongEnterSceneEvent, MahjongPlayingGameOverEvent } from '../table/table-room';
import { MahjongStateName, RoomState } from './room-state';

/** Leaves the screen to the table, which opens the result by itself. */
export class PlayingState extends RoomState {
  readonly stateName = MahjongStateName.PlayingState;

  override onEnter(previous: StateMachineStateBase | undefined, seatPoints?: readonly Point[]): void {
    super.onEnter(previous);
    this.hear(MahjongPlayingGameOverEvent, this.onGameOver);
    this.hear(MahjongEnterSceneEvent, this.onReconnect);
    this.scene.changeToPlay(seatPoints);
    if (this.room.lastResult) this.onGameOver();
  }

  private onGameOver(): void {
    this.changeState(MahjongStateName.EndState);
  }
}
