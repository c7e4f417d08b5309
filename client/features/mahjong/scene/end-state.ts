import { OnDialogCloseEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { MahjongEnterRoomAck, type MahjongGameOver, MahjongKickAck } from '#messages/mahjong';
import { openDialog } from '#ui/dialog';
import { MahjongEnterRoomAckEvent, MahjongKickAckEvent, MahjongQuickStartAckEvent } from '../room/events';
import { entryRefusals, MahjongStateName, RoomState } from './room-state';

/** How many seconds the server has to begin another game. */
const PATIENCE = 5;

/** Waits until the player chooses what to do after a game. */
export class EndState extends RoomState {
  readonly stateName = MahjongStateName.EndState;

  /** @param data The result, if the table hasn't shown the end of the game. */
  override onEnter(previous: StateMachineStateBase | undefined, data?: MahjongGameOver): void {
    super.onEnter(previous);
    this.scene.changeToEnd();
    const { path: result } = ResConfig.mahjongResult;
    this.addClearAction(OnDialogCloseEvent.on(({ path }) => path === result && this.onResultClosed(), this));
    this.hear(MahjongQuickStartAckEvent, (code) => this.followStart(code) || this.startOver());
    this.hear(MahjongEnterRoomAckEvent, this.onEnterRoom);
    this.hear(MahjongKickAckEvent, this.onKick);
    if (!data) return;
    this.scene.playingStage.hide();
    openDialog(ResConfig.mahjongResult, { data }, { retryLoadPopName: '结算' });
  }

  override onExit(): void {
    super.onExit();
    this.unschedule(this.startOver);
  }

  /** The player wants another game, or the result's dialog never loaded. */
  private onResultClosed(): void {
    this.room.handPrizes();
    this.scheduleOnce(this.startOver, PATIENCE);
  }

  private startOver(): void {
    this.changeState(MahjongStateName.LoginState);
  }

  private onEnterRoom(code: number): void {
    const refusal = entryRefusals[code];
    if (refusal) {
      tell(refusal);
      this.startOver();
    } else if (code === MahjongEnterRoomAck.AckCode.NoPlanet) this.leaveForGuild();
    else this.followRoom();
  }

  private onKick({ code }: MahjongKickAck, selfOut: boolean): void {
    if (selfOut && code === MahjongKickAck.AckCode.Success) tell('您已被踢出房间');
  }
}
